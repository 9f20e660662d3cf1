#pragma once

#include "shell/RedTipsPool.h"

// The red dots of one screen: the player's record keeps them up to date, and they are given up with this object. By
// then the player may have left, or a newer screen may use the name.
//
//     LayerRedTips redTips{"MainCity"};
//     mailButton->add(redTips.create("KEY_RED_MAIL"), {.at = {62, 70}});
class LayerRedTips
{
public:
    explicit LayerRedTips(std::string layer) : layer(std::move(layer)) {}
    LayerRedTips(const LayerRedTips&) = delete;
    LayerRedTips& operator=(const LayerRedTips&) = delete;
    ~LayerRedTips() { clear(); }

    RedTips* create(const std::string& key);
    RedTips* create(const std::string& owner, int index, const std::string& key); // see RedTips.h
    void clear();                                                                 // before a list is built anew

private:
    bool isFiled() const;
    void fileOnce();

    std::string layer;
    Ref<RedTipsPool> pool;
};
