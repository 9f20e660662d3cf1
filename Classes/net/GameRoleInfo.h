#pragma once

#include <string>

// The player's role, as the channel service wants to know it. All texts.
struct GameRoleInfo
{
    std::string serverID;
    std::string serverName;
    std::string roleName;
    std::string roleID;
    std::string balance; // diamonds
    std::string vipLevel;
    std::string userLevel;
    std::string partyName;
    std::string createTime; // seconds since 1970
    std::string partyID;
    std::string gender;
    std::string stamina;
    std::string partyRoleID;
    std::string partyRoleName;
    std::string professionID;
    std::string profession;
    std::string friends;
};
