#pragma once

#include "draws/DrawOffer.h"
#include "engine/base/Clock.h"

#include <cstdint>

// What the next draws cost a player.
struct Draws
{
    static constexpr int FREE_GOLD = 5;    // a day
    static constexpr int GOLD_PAUSE = 600; // seconds between two of them

    DrawOffer gold{.pool = GOLD_POOL}, crystals{.pool = CRYSTAL_POOL}, pets{.pool = PET_POOL}, boxes{.pool = BOX_POOL};
    int freeGold = 0;
    int64_t goldReady = 0; // ms: when the next free one may be drawn

    bool hasFreeDraw() const { return crystals.one == DrawOffer::FREE || (freeGold > 0 && Clock::now() >= goldReady); }

    void beginDay()
    {
        freeGold = FREE_GOLD;
        gold.one = crystals.one = boxes.one = DrawOffer::FREE;
        crystals.tenAtHalf = boxes.tenAtHalf = true;
    }
};
