/*
 * Stacks the rows of a rules dialog: six plain texts, a heading, then a band with the name and
 * stay rewards of each level, from the throne downwards.
 */
#include "arena/RivalRules.h"

#include "items/RewardIcons.h"
#include "player/Numbers.h"
#include "ui/RulesDialog.h"
#include "ui/Texts.h"

namespace
{
constexpr float NAMES = 16;
}

BaseLayer* createRivalRules(const RivalRing& ring)
{
    std::vector<Node*> rows;
    for (const char* rule : {"ltwz14", "ltwz15", "ltwz16", "ltwz17", "ltwz18", "ltwz19"})
        rows.push_back(RulesDialog::createText(rule, {.size = 24, .color = {228, 218, 178}}));
    rows.push_back(RulesDialog::createHeading("ltwz20"));
    // Counts down to 1, so a level 0 would get no band.
    for (int level = RivalRing::THRONE; level > 0; --level)
    {
        const Value& row = ring.levels[IntToStr(level)];
        rows.push_back(RulesDialog::createBand(lang(row["name"].asString()), rewardsIn(row["stay_rewards"]), NAMES));
    }
    return RulesDialog::create(rows, 10);
}
