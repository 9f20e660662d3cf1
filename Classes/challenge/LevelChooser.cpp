#include "challenge/LevelChooser.h"

#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "ui/Panel.h"
#include "ui/Texts.h"

namespace
{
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
    levelTable = table("ChallengeBattle");
    TitledPanel* panel =
        addPanel(this, {.size = PANEL, .title = "ui_xbiaoti_nanduxuanz.png", .titleDrop = 35, .shift = {0, -20}});
    list = panel->add(ScrollView::create(LIST.size(), Scroll::HORIZONTAL), {.at = LIST.origin()});
    std::vector<Node*> cards;
    for (int place = 0; place < levels.size(); ++place)
        cards.push_back(createCard(place));
    list->stack(cards, CARD_GAP, 0);
    takeTouches({this, &LevelChooser::touched});
    return true;
}

Node* LevelChooser::createCard(int place) const
{
    const Value& level = levelTable[levels[place].asString()];
    Node* card = Sprite::create(level["icon"].asString());
    card->setTag(place);
    if (!whyClosed(level).empty())
    {
        card->setGray(true);
        card->add(Sprite::create("ui_tansuo_tiaozhansuo.png"), {.at = card->size().center()});
    }
    return card;
}

std::string LevelChooser::whyClosed(const Value& level) const
{
    const int before = level["condition_battle"].asInt(), least = level["in_lv"].asInt();
    if (before > 0 && !cleared.contains(before))
        return lang("xtts103");
    return user->level < least ? formatText(lang("fbxt034"), least) : "";
}

void LevelChooser::touched(const Touch& touch)
{
    const Node* card = list->tappedRow(touch);
    if (!card)
        return;
    const std::string reason = whyClosed(levelTable[levels[card->tag()].asString()]);
    if (reason.empty())
        fight(card->tag());
    else
        showTips(reason);
}

void LevelChooser::fight(int place)
{
    chosen = place;
    ask([] { message->sendChallengeBattle(); });
}

void LevelChooser::answered(Package& reply)
{
    if (!takeBattleToken(reply))
        return;
    const Value level = levelTable[levels[chosen].asString()];
    const Value content = table("ResourcesBattle")[level["battle_ID"].asString()];
    Director::replaceScene(BattleScene::createSceneWithChallenge(level.asMap(), content.asMap()));
}
