/*
 * Composes the rules dialog as one flat list of rows: the best rank so far, the daily reward of
 * the present rank, the rule texts and a band of rewards for each of the first ten ranks. Rewards
 * come from the base PvP table, texts from the language table.
 */
#include "arena/ArenaRules.h"

#include "items/RewardIcons.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Line.h"
#include "ui/RulesDialog.h"
#include "ui/Texts.h"

namespace
{
constexpr int RULES = 6;
constexpr int TOP_TEN = 10;
constexpr float LEFT = 40;
constexpr float ICONS = 75, ICON_STEP = 85, ICON_SCALE = 0.7f;
const TextStyle HEADING{.size = 28, .color = {255, 204, 51}};
const TextStyle BEST{.size = 26};
const TextStyle TEXT{.size = 25, .color = {205, 183, 135}};

Node* createBestRank(int rank)
{
    Node* row = Node::create({RulesDialog::WIDTH, 45});
    row->add(createLine({{Label::create(lang("jjcts008"), HEADING)}, {Label::create(IntToStr(rank), BEST), 5}}),
             {.at = row->size().center()});
    return row;
}

// The rows of the table go from the best rank down.
Value bracketOf(int rank)
{
    // Both bounds belong to the bracket, and "rank_up" is the smaller number: a row from 11 to 20
    // takes in 11 as well as 20. A rank outside all rows gives an empty value, which
    // createOwnRewards turns into a null row.
    for (const auto& [id, row] : user->getBasePvpMap())
        if (rank >= row["rank_up"].asInt() && rank <= row["rank_down"].asInt())
            return row;
    return {};
}

Node* createOwnRewards(int rank)
{
    const Value bracket = bracketOf(rank);
    if (bracket.isNone())
        return nullptr;
    // Within the first ten the caption names the rank itself, further down both ends of the
    // bracket.
    const std::string caption =
        rank > TOP_TEN ? formatText(lang("jjcts012"), bracket["rank_up"].asInt(), bracket["rank_down"].asInt())
                       : formatText(lang("jjcts009"), rank);
    Node* row = Node::create({RulesDialog::WIDTH, 115});
    row->add(Label::create(caption, TEXT), {.at = {LEFT, row->height()}, .anchor = TOP_LEFT});
    row->add(createRewardIcons(rewardsIn(bracket["daily_items"]), {.step = {ICON_STEP, 0}, .scale = ICON_SCALE}),
             {.at = {ICONS, 40}});
    return row;
}
}

BaseLayer* createArenaRules(const ArenaState& state)
{
    std::vector<Node*> rows{createBestRank(state.bestRank), createOwnRewards(state.rank),
                            RulesDialog::createHeading("jjcts010")};
    // The keys run from jjcgz001 to jjcgz006. The two zeros are fixed, so the pattern holds for
    // one digit only.
    for (int i = 1; i <= RULES; ++i)
        rows.push_back(RulesDialog::createText(formatText("jjcgz00%d", i), TEXT, LEFT));
    rows.push_back(RulesDialog::createHeading("jjcts011"));
    const ValueMap ranks = user->getBasePvpMap();
    // These rows are looked up by key, not by bounds as in bracketOf, so the table needs keys "1"
    // to "10" that stand for those ranks.
    for (int rank = 1; rank <= TOP_TEN; ++rank)
        rows.push_back(RulesDialog::createBand(formatText(lang("tggzjm008"), rank),
                                               rewardsIn(ranks[IntToStr(rank)]["daily_items"])));
    return RulesDialog::create(rows, 5);
}
