/*
 * Builds the rows of the ranking from the players' results, and the prizes for the places from the
 * event's table. A place isn't stored anywhere: it follows from the position in the list, so both
 * lists must come with the best first. The nodes are returned loose, for the caller to lay out.
 */
#include "events/DrawRanking.h"

#include "items/PlayerLabels.h"
#include "items/RewardIcons.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size ROW{290, 42};
constexpr float PLACE = 40, NAME = 142, SCORE = 240; // centres of the columns
constexpr float NAME_WIDTH = 140;
constexpr int HONOURED = 3; // the first ones
constexpr float MEDAL = 0.5f;

constexpr Size PRIZE{112, 110};
constexpr float ICON = 0.8f, ICON_Y = 36, CAPTION_Y = 83;

const TextStyle PLAIN{.size = 22, .outline = {BLACK, 1}};
const TextStyle HONOUR{.size = 22, .color = Colors::HEADING, .outline = {BLACK, 1}};
const TextStyle PLACES{.size = 18, .color = {255, 208, 73}, .outline = {{160, 20, 10}, 1}};

// Place counts from 1. The first three get a medal and the heading colour, and the two backgrounds
// take turns.
Node* createRow(const EventResult& player, int place)
{
    const TextStyle& style = place <= HONOURED ? HONOUR : PLAIN;
    const float middle = ROW.height / 2;
    Node* row = createListRow(ROW, place % 2 == 1 ? "ui_xianssc_lieb1.png" : "ui_xianssc_lieb2.png");
    if (place <= HONOURED)
        row->add(createPlace(place), {.at = {PLACE, middle}, .scale = MEDAL});
    else
        row->add(Label::create(IntToStr(place), PLAIN), {.at = {PLACE, middle}});
    // Centred at 142 and at most 140 wide, a name reaches from 72 to 212 and so keeps clear of
    // place and score.
    shrinkToWidth(
        row->add(Label::create(user->getShowPlayerName(player.name, player.server), style), {.at = {NAME, middle}}),
        NAME_WIDTH);
    row->add(Label::create(IntToStr(player.value), style), {.at = {SCORE, middle}});
    return row;
}
}

std::vector<Node*> createDrawRanking(const std::vector<EventResult>& players)
{
    std::vector<Node*> rows;
    for (const EventResult& player : players)
        rows.push_back(createRow(player, int(rows.size()) + 1));
    return rows;
}

std::vector<Node*> createPlacePrizes(const Value& event)
{
    std::vector<Node*> prizes;
    for (const Value& places : event["rank"].asVector())
    {
        // The number of prizes made so far is the index into the rewards, so each round must add
        // exactly one.
        const ValueVector rewards = rewardsIn(event["rank_rewards"][int(prizes.size())]);
        Node* prize = Node::create(PRIZE);
        // Only the first reward is shown, as item and count; the list must hold at least these two
        // values.
        prize->add(createRewardIcons({rewards[0], rewards[1]}, {.scale = ICON}), {.at = {PRIZE.width / 2, ICON_Y}});
        if (prizes.empty())
            prize->add(createPlace(1), {.at = {PRIZE.width / 2, CAPTION_Y}, .scale = MEDAL});
        else
            prize->add(Label::create(captionOfPlaces(places), PLACES), {.at = {PRIZE.width / 2, CAPTION_Y}});
        prizes.push_back(prize);
    }
    return prizes;
}

std::string captionOfPlaces(const Value& places)
{
    // [4, 10] gives a text with both numbers, [2, 2] one with a single number.
    const int first = places[0].asInt(), last = places[1].asInt();
    return first == last ? formatText(lang("tggzjm008"), first) : formatText(lang("xssc002"), first, last);
}
