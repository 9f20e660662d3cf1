/*
 * Reads from a reply what a sweep gave and lays it out as rows that fade in one after the other.
 * The reply is read strictly in order, the rounds first and the extras behind them.
 * createSweepRows() carries a running start time from row to row; each row schedules its own fades
 * from it, and the caller gets the same time along with the node.
 */
#include "campaign/SweepRows.h"

#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "net/Package.h"
#include "player/Amounts.h"
#include "player/Numbers.h"
#include "ui/Colors.h"
#include "ui/Effects.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr Size ROW{433, 175};
constexpr int ICONS = 5; // in a row with room around them; more move closer together
constexpr float ICON_SCALE = 0.8f;
// Extras have no line of gold and experience above them, so their icons stand higher: at 95
// instead of 55.
constexpr float ROUND_ICONS_Y = 55, EXTRA_ICONS_Y = ROW.height - 80;
constexpr float GAINS_Y = 118;

// Seconds.
constexpr float FADE = 0.15f;
constexpr float PAUSE = 0.75f;

const TextStyle TITLE{.color = Colors::PLAIN};
const TextStyle GAIN{.size = 22, .color = Colors::PLAIN};

void addTitle(Node* row, const std::string& text, float start)
{
    Node* bar =
        row->add(Sprite::create("ui_saodang_biaoti.png"), {.at = {ROW.width / 2, ROW.height}, .anchor = TOP_CENTER});
    bar->add(Label::create(text, TITLE), {.at = bar->size().center()});
    fadeInAfter(bar, start);
}

void addGain(Node* row, const char* picture, float scale, float x, int amount, float start)
{
    Node* gain = row->add(Node::create(), {.at = {x, GAINS_Y}});
    const Node* icon = gain->add(Sprite::create(picture), {.anchor = MIDDLE_LEFT, .scale = scale});
    gain->add(Label::create(IntToStr(amount), GAIN), {.at = {icon->width() + 3, 0}, .anchor = MIDDLE_LEFT});
    fadeInAfter(gain, start);
}

void addIcons(Node* row, const ValueVector& items, float y, float start)
{
    const int count = items.size() / 2;
    // One step is also left free at either end, so the icons stay inside the row. Up to five stand
    // 433 / 6, about 72, apart; eight stand 433 / 9, about 48, apart.
    const float step = ROW.width / float(std::max(ICONS, count) + 1);
    Node* icons = row->add(createRewardIcons(items, {.step = {step, 0}, .scale = ICON_SCALE}), {.at = {step, y}});
    // The time is moved on before it is used, so the first icon follows the title by 0.15 s: in a
    // row that starts at 0.9, icons appear at 1.05, 1.2 and so on.
    for (const Ref<Node>& icon : icons->children())
        fadeInAfter(icon, start += FADE);
}

Node* createRound(const SweepRound& round, int number, float start)
{
    Node* row = Node::create(ROW);
    addTitle(row, formatText(lang("fbxt052"), number), start);
    addGain(row, "ui_expicon.png", 1, 90, round.exp, start);
    addGain(row, "ui_public_ziyuan_03.png", 0.8f, 212, round.gold, start);
    addIcons(row, round.items, ROUND_ICONS_Y, start);
    return row;
}

Node* createEnd(float start)
{
    Node* row = Node::create(ROW);
    Node* sign = row->add(Node::create(), {.at = ROW.center(), .scale = 2});
    sign->add(playForever("suzhanwancheng_", 0.05f));
    fadeInAfter(sign, start);
    return row;
}

Node* createExtras(const ValueVector& extras, float start)
{
    Node* row = Node::create(ROW);
    addTitle(row, lang("fbxt053"), start);
    addIcons(row, extras, EXTRA_ICONS_Y, start);
    return row;
}

int countIn(const ValueVector& items, int item)
{
    int count = 0;
    // Amounts are added up, so an item that is listed twice counts with both.
    for (const auto& [id, amount] : amountsIn(items))
        if (id == item)
            count += amount;
    return count;
}
}

Sweep readSweep(Package& reply)
{
    Sweep sweep;
    reply.getList([&] {
        // This reference holds only until the next round is added, which may move the vector's
        // contents; each run takes its own.
        SweepRound& round = sweep.rounds.emplace_back();
        round.gold = reply.getInt();
        round.exp = reply.getInt();
        round.items = readRewards(reply);
    });
    sweep.extras = readRewards(reply);
    return sweep;
}

int countInSweep(const Sweep& sweep, int item)
{
    int count = countIn(sweep.extras, item);
    for (const SweepRound& round : sweep.rounds)
        count += countIn(round.items, item);
    return count;
}

std::vector<SweepRow> createSweepRows(const Sweep& sweep)
{
    std::vector<SweepRow> rows;
    float start = 0;
    for (const SweepRound& round : sweep.rounds)
    {
        // Only rounds are in the list so far, so its size before the push gives the number,
        // counted from 1.
        rows.push_back({createRound(round, int(rows.size()) + 1, start), start});
        // Two rounds start at 0 and 0.9, the closing sign at 1.8 and the extras at 1.95.
        start += FADE + PAUSE;
    }
    rows.push_back({createEnd(start), start});
    start += FADE;
    if (!sweep.extras.empty())
        rows.push_back({createExtras(sweep.extras, start), start});
    return rows;
}
