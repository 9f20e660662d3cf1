/*
 * Offers some opponents for a league battle and starts the battle with the chosen one. Opening the
 * layer or pressing the refresh button asks the server for opponents, and its answer replaces the
 * list. A challenge is first checked here for a team and enough tickets, then asked of the server.
 * The tickets are paid only when the battle's token has arrived, just before the scene changes.
 */
#include "arena/LeagueSelectLayer.h"

#include "arena/LeagueRow.h"
#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "city/PlayerCard.h"
#include "items/Payment.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int CHALLENGE = 5; // on a row

constexpr Size PANEL{686, 450};
constexpr float FIELD_BOTTOM = 80;
constexpr Size LIST{650, 305};
constexpr float GAP = 15, EDGE = 17;
constexpr float FOOT_Y = 40;

constexpr LeagueColumns COLUMNS{.head = 65, .score = 370};
constexpr float PRICE = 466, BUTTON = LeagueRow::SIZE.width - 70;
constexpr float PRICE_DROP = 14;

const TextStyle NOTE{.size = 18};
const TextStyle PRICE_TEXT{.size = 22, .outline = {BLACK, 1}};
}

bool LeagueSelectLayer::init()
{
    TitledPanel* panel =
        addPanel(this, {.size = PANEL, .title = "ui_biaotizi_xuanzeduishou.png", .growth = 0, .shift = {0, -10}});
    addField(panel, FIELD_BOTTOM, LIST.height);
    list = panel->add(ScrollView::create(LIST), {.at = {(PANEL.width - LIST.width) / 2, FIELD_BOTTOM}});
    panel->add(Label::create(lang("jlls007"), NOTE), {.at = {20, FOOT_Y}, .anchor = MIDDLE_LEFT});
    panel->menu()->add(createTextButton("shuaxin", ORANGE_BUTTON, button(this, &LeagueSelectLayer::refresh)),
                       {.at = {PANEL.width - 80, FOOT_Y}});
    takeTouches({this, &LeagueSelectLayer::touched});
    // The list starts empty and is filled by the same request that the button sends.
    refresh();
    return true;
}

void LeagueSelectLayer::refresh()
{
    ask([] { message->sendLeagueFlush(); });
}

void LeagueSelectLayer::showOpponents()
{
    std::vector<Node*> rows;
    for (const LeagueOpponent& opponent : opponents)
    {
        rows.push_back(createRow(opponent));
        // The index of the opponent, by which touched() finds it again. Rows and opponents must
        // therefore be replaced together.
        rows.back()->setTag(int(rows.size()) - 1);
    }
    list->stack(rows, GAP, EDGE);
}

Node* LeagueSelectLayer::createRow(const LeagueOpponent& opponent) const
{
    Node* row = createLeagueRow(opponent.player, COLUMNS);
    const float middle = row->height() / 2;
    row->add(Sprite::createFromFile("liansaimenpiao.png"), {.at = {PRICE, middle}, .scale = 0.6f});
    row->add(Label::create(IntToStr(price), PRICE_TEXT), {.at = {PRICE, middle - PRICE_DROP}});
    row->add(createMenuSprite("tiaozhan", ORANGE_BUTTON), {.at = {BUTTON, middle}, .tag = CHALLENGE});
    return row;
}

// --- What the player does

void LeagueSelectLayer::touched(const Touch& touch)
{
    const auto [row, part] = list->tapped(touch);
    if (!row)
        return;
    const LeagueOpponent& opponent = opponents[row->tag()];
    if (part == LeagueRow::HEAD)
        showPlayerCard(this, opponent.player.player.id);
    else if (part == CHALLENGE)
        challenge(opponent);
}

void LeagueSelectLayer::challenge(const LeagueOpponent& opponent)
{
    // An opponent without pets can't be fought; the player gets a tip and nothing is sent.
    if (opponent.record["embattle"].asMap().empty())
        return showTips(lang("xtts084"));
    // Only checks the price. startBattle() takes it, so a request that fails costs no tickets.
    if (!canPay(this, {tickets.item, price}, "jlls009"))
        return;
    // A copy, because the battle begins only with the answer, and a new list may have replaced the
    // opponents by then.
    chosen = opponent.record;
    ask([] { message->sendLeagueBattle(); });
}

// --- What the server answers

void LeagueSelectLayer::answered(Package& reply)
{
    // Both requests of this layer are answered here, and the command tells them apart before
    // anything is read.
    if (reply.command == LEAGUE_BATTLE)
        return startBattle(reply);
    // Read into a local list first, so that a reply cut short leaves the opponents and their rows
    // as they were.
    std::vector<LeagueOpponent> others = readLeagueOpponents(reply);
    if (!reply.complete())
        return;
    opponents = std::move(others);
    showOpponents();
}

void LeagueSelectLayer::startBattle(Package& reply)
{
    if (!takeBattleToken(reply))
        return;
    // Has to be done before the scene is replaced, as this layer belongs to the old one.
    pay({tickets.item, price});
    updataUserInfo();
    Director::replaceScene(BattleScene::createSceneWithLeague(chosen));
}
