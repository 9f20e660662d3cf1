/*
 * Builds the row for a league player that several lists share. The caller gives the middles of the
 * head and score columns, and name and power are placed from them. The row is returned without a
 * tag, so that the caller can number it.
 */
#include "arena/LeagueRow.h"

#include "player/GameUser.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr float MIDDLE = LeagueRow::SIZE.height / 2;
constexpr float UPPER = 55, LOWER = 25;
constexpr float TEXTS = 53; // from the middle of the head
constexpr float SCORE_ROOM = 95;
constexpr Size POWER_BOX{150, 30};
constexpr float POWER_SIGN = 17; // half of it stands before the box

const TextStyle NAME{.size = 22};
const TextStyle HEADING{.size = 24, .outline = {BLACK, 1}};
const TextStyle SCORE{.size = 22, .color = {241, 91, 91}};
}

Node* createLeagueRow(const LeaguePlayer& entry, const LeagueColumns& columns)
{
    const ListedPlayer& player = entry.player;
    Node* row = createListRow(LeagueRow::SIZE);
    row->add(createPlayerHead(player.head, player.level),
             {.at = {columns.head, MIDDLE}, .tag = LeagueRow::HEAD, .scale = 0.7f});

    const float left = columns.head + TEXTS;
    Label* name = row->add(Label::create(user->getShowPlayerName(player.name, player.server), NAME),
                           {.at = {left, UPPER}, .anchor = MIDDLE_LEFT});
    // The name may reach to the left edge of the score column. With head 145 and score 550 it
    // starts at 198 and has 550 - 47.5 - 198 = 304.5 for itself.
    shrinkToWidth(name, columns.score - SCORE_ROOM / 2 - left);
    // Added before the power, so that the power is drawn over it.
    row->add(NineSlice::create("ui_shurukuang.png", POWER_BOX),
             {.at = {left + POWER_SIGN, LOWER}, .anchor = MIDDLE_LEFT});
    row->add(createPower(entry.power, 0.6f), {.at = {left, LOWER}, .anchor = MIDDLE_LEFT});

    row->add(Label::create(lang("jlls001"), HEADING), {.at = {columns.score, UPPER}});
    row->add(Label::create(IntToStr(entry.score), SCORE), {.at = {columns.score, LOWER}});
    return row;
}
