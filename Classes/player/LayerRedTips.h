#pragma once

#include "player/RedTipsPool.h"

struct Dot
{
    std::string key;
    std::string owner = {}; // a pet, a tab
    int index = 0;
    float inset = 10; // from the upper right corner
};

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

    // In the corner of a button or a head:
    //
    //     redTips.mark(mailButton, {"KEY_RED_MAIL"});
    //     redTips.mark(head, {.key = "KEY_RED_PET_STAR", .owner = petID, .inset = 20});
    void mark(Node* node, const Dot& dot);

    // The dots under these keys now speak of another pet.
    //
    //     redTips.follow(shownPet, petID, {"KEY_RED_PET_STAR", "KEY_RED_PET_SKILL"});
    void follow(const std::string& oldOwner, const std::string& newOwner, std::initializer_list<const char*> keys);

private:
    bool isFiled() const;
    void fileOnce();

    std::string layer;
    Ref<RedTipsPool> pool;
};
