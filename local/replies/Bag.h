#pragma once

#include "local/replies/Reply.h"

// What items turn into. The game itself takes away what was used.

Package packOpened(int currency, int balance);
Package experienceUsed(int level, int exp);
Package staminaUsed(int stamina, uint64_t staminaTime);
Package vipExperienceUsed(int vip, int exp);
Package boxOpened(const Reward& gift);
Package boxesOpened(const Rewards& gifts);

Package exchanged(const Reward& made);

Package giftChoices(const Rewards& choices); // of one box
Package giftChosen(const Reward& gift);      // from all that were opened
