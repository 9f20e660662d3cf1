#pragma once

#include "engine/Engine.h"

struct RewardLook
{
    Vec2 step{80, 80}; // to the next icon, to the next line
    float scale = 0.9f;
    float width = 0; // of each, in place of a scale
    int columns = 100;
    bool counts = true;
    float names = 0;   // size of a name under each; 0: none
    bool tells = true; // what each is, when it is touched
};

// What can be won, icon by icon. Placed by the middle of the first. An icon's tag is its id.
//
//     card->add(createRewardIcons(rewardsIn(row["rewards"]), {.columns = 2}), {.at = {63, 180}});
Node* createRewardIcons(const ValueVector& rewards, const RewardLook& look = {});

// The same in a box of its own, a line each: its picture, its name and how many. For what tells of it when touched.
//
//     showOnTouch(pack, [rewards] { return createRewardLines(rewards); });
Node* createRewardLines(const ValueVector& rewards);

// What a column of a table lists: tables write ids and counts in turn, or as [id, count].
ValueVector rewardsIn(const Value& column);
