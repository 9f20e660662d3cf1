#pragma once

#include "engine/Engine.h"

constexpr Size VIP_PAGE{846, 408};
constexpr int VIP_GIFT = 15; // the button that buys a level's gift
constexpr Vec2 VIP_GIFT_PLACE{VIP_PAGE.width - 72, 27};

// What one VIP level brings: its privileges, and a gift at a special price.
//
//     view->add(createVipPage(3, button(this, &VipPages::buyGift)));
Node* createVipPage(int level, MenuItem::Pressed buy);
bool hasVipGift(int level); // it is bought
