/*
 * Turns the level ids it is given into a row of cards that scrolls sideways, and a tap on a card
 * into a battle. The tag of a card carries the id from the drawing to the tap, and whyClosed
 * decides both the grey look and the refusal. An open level goes on to fight, which stores the id
 * and asks the server; answered then uses the stored id to find the level and the content of its
 * battle.
 */
#include "challenge/LevelChooser.h"

#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "challenge/ChallengeLayer.h"
#include "guide/Tutorial.h"
#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Panel.h"
#include "ui/Texts.h"

namespace
{
constexpr int FRAME = 9, CARDS = 10; // tags on the way of guided steps to a level

constexpr Size PANEL{930, 396};
constexpr Rect LIST{20, 15, 900, 320};
constexpr float CARD_GAP = 8;

ValueMap table(const char* name)
{
    return JSONTools::getInstance()->readJsonFromFile(std::string(name) + ".json");
}
}

bool LevelChooser::init()
{
    // Read before the cards are built, since createCard looks up each level here.
    levelTable = table("ChallengeBattle");
    // The steps that point here belong to the screen below.
    TitledPanel* panel =
        addPanel(this, {.size = PANEL,
                        .title = "ui_xbiaoti_nanduxuanz.png",
                        .titleDrop = 35,
                        .growth = tutorial->isActiveByTag(ChallengeLayer::TAG) ? 0 : PanelLook{}.growth,
                        .shift = {0, -20}});
    panel->setTag(FRAME);
    list = panel->add(ScrollView::create(LIST.size(), Scroll::HORIZONTAL), {.at = LIST.origin(), .tag = CARDS});
    std::vector<Node*> cards;
    for (const Value& level : levels)
        cards.push_back(createCard(level.asInt()));
    list->stack(cards, CARD_GAP, 0);
    takeTouches({this, &LevelChooser::touched});
    return true;
}

Node* LevelChooser::createCard(int id) const
{
    const Value& level = levelTable[IntToStr(id)];
    Node* card = Sprite::create(level["icon"].asString());
    card->setTag(id);
    if (!whyClosed(level).empty())
    {
        card->setGray(true);
        card->add(Sprite::create("ui_tansuo_tiaozhansuo.png"), {.at = card->size().center()});
    }
    return card;
}

std::string LevelChooser::whyClosed(const Value& level) const
{
    // An earlier level that isn't cleared is reported first, then the player's own level. A
    // condition_battle of 0 asks for no earlier level. With in_lv 30, a player at level 30 gets
    // in, and one at 29 gets the text with 30 filled in.
    const int before = level["condition_battle"].asInt(), least = level["in_lv"].asInt();
    if (before > 0 && !cleared.contains(before))
        return lang(Texts::EARLIER_LEVELS_FIRST);
    return user->level < least ? formatText(lang("fbxt034"), least) : "";
}

void LevelChooser::touched(const Touch& touch)
{
    const Node* card = list->tappedRow(touch);
    if (!card)
        return;
    const std::string reason = whyClosed(levelTable[IntToStr(card->tag())]);
    if (reason.empty())
        fight(card->tag());
    else
        showTips(reason);
}

void LevelChooser::fight(int level)
{
    // Set before the question goes out, because answered looks up the level by it.
    chosen = level;
    ask([] { message->sendChallengeBattle(); });
}

void LevelChooser::answered(Package& reply)
{
    if (!takeBattleToken(reply))
        return;
    const Value level = levelTable[IntToStr(chosen)];
    const Value content = table("ResourcesBattle")[level["battle_ID"].asString()];
    Director::replaceScene(BattleScene::createSceneWithChallenge(level.asMap(), content.asMap()));
}
