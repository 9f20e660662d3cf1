/*
 * Builds the popup that tells what the ranks of the league earn, daily or for the season. The
 * bands of ranks come from a JSON table, and the kind of reward chooses the column and the title.
 * First stand the player's rank and what it earns, then for daily rewards the rules, and last the
 * whole list of bands.
 */
#include "arena/LeagueRewards.h"

#include "items/RewardIcons.h"
#include "net/JSONTools.h"
#include "player/Numbers.h"
#include "ui/Line.h"
#include "ui/RulesDialog.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr float GAP = 5;
constexpr float NAMES = 16;
const TextStyle HEADING{.size = 28, .color = {255, 204, 51}};
const TextStyle RANK{.size = 26};
const TextStyle RULE{.size = 25, .color = {205, 183, 135}};

struct Band
{
    int from, to; // ranks
    ValueVector rewards;
    // Both ends belong to the band: one from 4 to 10 has ranks 4 and 10, but not 11.
    bool has(int rank) const { return from <= rank && rank <= to; }
};

std::vector<Band> readBands(LeagueReward kind)
{
    // Both kinds share the same bands of ranks and differ only in the column that holds the
    // rewards.
    const char* column = kind == LeagueReward::DAILY ? "daily_items" : "first_items";
    std::vector<Band> bands;
    for (const auto& [id, row] : JSONTools::getInstance()->readJsonFromFile("ElfLeague.json"))
        bands.push_back({row["rank_up"].asInt(), row["rank_down"].asInt(), rewardsIn(row[column])});
    return bands;
}

Node* createOwnRank(int rank)
{
    Node* row = Node::create({RulesDialog::WIDTH, 45});
    row->add(createLine({{Label::create(lang("jlls012"), HEADING)}, {Label::create(IntToStr(rank), RANK), 8}}),
             {.at = row->size().center()});
    return row;
}

Node* createOwnBand(const std::vector<Band>& bands, int rank)
{
    // The first band that has the rank counts. A rank outside all bands still gets its row, with
    // an empty list of rewards.
    const auto own = std::ranges::find_if(bands, [rank](const Band& band) { return band.has(rank); });
    return RulesDialog::createBand(formatText(lang("jjcts009"), rank),
                                   own == bands.end() ? ValueVector{} : own->rewards, NAMES);
}

Node* createBand(const Band& band)
{
    // A band of one rank, such as 1 to 1, takes the text with a single number; 4 to 10 takes the
    // one with two.
    return RulesDialog::createBand(band.from == band.to ? formatText(lang("tggzjm008"), band.from)
                                                        : formatText(lang("tggzjm009"), band.from, band.to),
                                   band.rewards, NAMES);
}
}

BaseLayer* createLeagueRewards(int ownRank, LeagueReward kind)
{
    const bool isDaily = kind == LeagueReward::DAILY;
    const std::vector<Band> bands = readBands(kind);
    std::vector<Node*> rows{createOwnRank(ownRank), createOwnBand(bands, ownRank)};
    if (isDaily)
    {
        rows.push_back(RulesDialog::createHeading("jjcts010"));
        for (const char* rule : {"jlls013", "jlls014", "jlls015", "jlls016"})
            rows.push_back(RulesDialog::createText(rule, RULE));
    }
    rows.push_back(RulesDialog::createHeading("jjcts011"));
    for (const Band& band : bands)
        rows.push_back(createBand(band));
    return RulesDialog::create(rows, GAP, isDaily ? "ui_biaotizi_meirijiangli.png" : "ui_biaotizi_saijijiangli.png");
}
