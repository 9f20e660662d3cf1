/*
 * Shows the next stage of the endless battle beside its point shop and starts the fight. init
 * builds the window and asks the server; until a complete answer comes, stage is 0 and the stage
 * field stays empty. Replies are shared with the shop: the layer keeps the one about the battle,
 * reads the head of the info reply itself, and passes on the rest. Starting a battle checks the
 * price here, sends the order, and changes to the battle scene only when the server's reply brings
 * a token.
 */
#include "challenge/InfiniteBattleLayer.h"

#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "challenge/PointShop.h"
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "player/Progress.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/ScreenFrame.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag
{
    PRICE = 1,
    START = 2
};

constexpr Size WINDOW{888, 546};
constexpr Vec2 STAGE{20, WINDOW.height - 30};
constexpr Vec2 SHOP{388, 46};
constexpr Vec2 START_PLACE{200, 74};
constexpr float PRICE_X = 280;
constexpr float TOP_LINE = 498;
constexpr float POINTS_X = 415;

constexpr float INSET = 25, DROP = 28; // of the stage's texts, from its edges
constexpr float FIGURE_Y = 95;
constexpr Vec2 POWER{-15, -75}; // from the upper right corner

const TextStyle NUMBER{.size = 30, .outline = {BLACK, 1}};
const TextStyle TEXT{.size = 24, .outline = {BLACK, 1}};
const TextStyle HINT{.size = 22, .outline = {BLACK, 1}};
}

bool InfiniteBattleLayer::init()
{
    setTag(TAG);
    stages = JSONTools::getInstance()->readJsonFromFile("InfiniteBattle.json");
    window = addScreenFrame(this, {.title = "ui_biaotizi_lanse.png", .window = WINDOW}).window;
    addField(window, 40, 486);
    field = window->add(Sprite::create("ui_wuxianzhandoutu.png"), {.at = STAGE, .anchor = TOP_LEFT});
    window->add(Sprite::create(user->getMoneyIconSmall(MONEY_BATTLE)), {.at = {POINTS_X, TOP_LINE}, .scale = 0.85f});
    points = window->add(Label::create("", TEXT), {.at = {POINTS_X + 20, TOP_LINE}, .anchor = MIDDLE_LEFT});
    window->add(Label::create(lang("wuxianzhandou07"), HINT), {.at = {STAGE.x, 22}, .anchor = MIDDLE_LEFT});
    addStart();
    // The shop has to exist before touches are passed to it and before the first reply arrives.
    shop = window->add(PointShop::create(), {.at = SHOP});
    takeTouches({this, [this](const Touch& touch) { shop->touched(touch); }});

    // Fills the label that was created empty above, so it cannot come before it.
    updataUserInfo();
    askStage();
    return true;
}

void InfiniteBattleLayer::addStart()
{
    window->add(createTextButton("wuxianzhandou08", ORANGE_BUTTON, button(this, &InfiniteBattleLayer::start)),
                {.at = START_PLACE, .tag = START});
}

void InfiniteBattleLayer::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    points->setText(formatText(lang("wuxianzhandou03"), user->battlePoint));
}

// --- The stage

void InfiniteBattleLayer::askStage()
{
    ask([] { message->sendInfiniteInfo(); });
}

int InfiniteBattleLayer::shownStage() const
{
    // Once all stages are won, the last stays on show: with 50 stages, a stage of 51 shows 50.
    return std::min(stage, stages.size());
}

ValueMap InfiniteBattleLayer::row() const
{
    return stages[IntToStr(shownStage())].asMap();
}

void InfiniteBattleLayer::showStage()
{
    // A copy of the row, named like the method, which is why the call needs this.
    const ValueMap row = this->row();
    const float top = field->height() - DROP, right = field->width() - INSET;
    // The texts and the figure belong to the field and go with it; the price hangs on the window
    // and is removed by its tag further down.
    field->removeChildren();
    field->add(Label::create(formatText(lang("wuxianzhandou01"), shownStage()), NUMBER),
               {.at = {INSET, top}, .anchor = MIDDLE_LEFT});
    field->add(Label::create(formatText(lang("wuxianzhandou02"), row["score"].asInt()), TEXT),
               {.at = {right, top}, .anchor = MIDDLE_RIGHT});

    Node* power = createSpriteTTF(row["power"].asInt(), "ui_zhenr_");
    power->setScale(0.7f);
    field->add(createLine({{Sprite::create("ui_zr_zongzli.png")}, {power, 8}}),
               {.at = Vec2{field->width(), field->height()} + POWER, .anchor = MIDDLE_RIGHT});
    field->add(SpineFile::createSpine(row["body_id"].asString()), {.at = {field->width() / 2, FIGURE_Y}})
        ->playSpineAnimLoop("load");

    window->remove(PRICE);
    // The first entry is the currency, the second the amount. An empty cost means a free stage,
    // which shows no price.
    if (const ValueVector cost = row["cost"].asVector(); !cost.empty())
        window->add(MoneyTag::create(cost[0].asInt(), cost[1].asInt(), {.text = HINT, .tooMuch = Colors::TOO_MUCH}),
                    {.at = {PRICE_X, START_PLACE.y}, .anchor = MIDDLE_LEFT, .tag = PRICE});
}

void InfiniteBattleLayer::start()
{
    // Asks again instead of starting; the player can press once more when the answer is there.
    if (stage == 0) // the server has failed to tell
        return askStage();
    // Behind the last stage there is no row to take a cost from, so this must come before the
    // payment check.
    if (stage > stages.size())
        return showTips(lang("wuxianzhandou10"));
    if (canPay(this, row()["cost"].asVector(), "xtts073"))
        ask([] { message->sendInfiniteBattle(); });
}

// --- What the server answers

void InfiniteBattleLayer::answered(Package& reply)
{
    // The battle reply is handled here, the info reply is split between layer and shop, and all
    // others belong to the shop.
    if (reply.command == INFINITE_BATTLE)
        return startBattle(reply);
    if (reply.command != INFINITE_INFO)
        return shop->answered(reply);
    // This number stands ahead of the shop's part in the reply, so it must be read first. Only
    // after the shop has read its part can complete judge the whole.
    const int cleared = reply.getInt();
    shop->answered(reply);
    if (!reply.complete())
        return;
    // The next stage is one above the last cleared: 12 gives 13, and with 50 stages 50 gives 51,
    // which start takes as all won. The clamp keeps the result at 1 or more, so 0 still means not
    // known.
    stage = std::clamp(cleared, 0, stages.size()) + 1;
    showStage();
}

// Without a currency nothing was paid.
void InfiniteBattleLayer::startBattle(Package& reply)
{
    // The balance comes before the token in the reply, so it is read first, but it is applied only
    // once the token has been taken.
    const Balance left = readBalance(reply);
    if (!takeBattleToken(reply))
        return;
    if (left.type != 0)
        user->setMoneyValueByType(left.type, left.amount);
    // Brings the shown points up to date with the new balance before the scene changes.
    updataUserInfo();
    Director::replaceScene(BattleScene::createSceneWithInfinite(row()));
}
