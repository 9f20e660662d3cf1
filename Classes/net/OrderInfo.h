#pragma once

#include <string>

// One purchase, as the channel service takes it.
struct OrderInfo
{
    std::string goodsID;
    std::string goodsName;
    std::string goodsDesc;
    std::string quantifier;
    std::string cpOrderID; // the game server's order
    std::string callbackUrl;
    std::string extrasParams;
    double price = 0;
    double amount = 0; // yuan
    int count = 0;
};
