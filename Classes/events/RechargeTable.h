#pragma once

#include "engine/base/Value.h"

// What is sold for real money: rows of the table Recharge.
ValueVector rechargeTiers(); // diamonds, by their ids
ValueVector giftPacks();     // with rewards, the dearest first
