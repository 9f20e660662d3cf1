/*
 * Shows the rivals of one level beside the throne and leads from there to rewards, formation and
 * battle. The ring is filled from a whole reply before the screen exists. After that the screen
 * asks for a level whenever it becomes visible or another open tab is pressed, and answered()
 * redraws tabs, powers and cards from what the ring then holds. The screens opened from the throne
 * and before a battle refer to this very ring, so it has to outlive them.
 */
#include "arena/RivalLayer.h"

#include "arena/Opponents.h"
#include "arena/RivalEmbattleLayer.h"
#include "arena/RivalReadyLayer.h"
#include "arena/RivalRewardLayer.h"
#include "arena/RivalRules.h"
#include "arena/RivalThrone.h"
#include "items/MoneyTag.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/Line.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
// Tags by which the last throne and the last line of powers are found and removed before new ones
// are drawn. This THRONE is a child of the screen; RivalRing::THRONE is a level number, 12 + 1 =
// 13, and the two must not be mixed up.
enum Tag
{
    THRONE = 8,
    POWERS = 6
};

constexpr Size PANEL{796, 424};
constexpr float MARGIN = 20, BOTTOM = 60; // of both panels
constexpr Rect LIST{23, 45, 750, 332};

constexpr Size TABS{780, 60};
constexpr float TAB_STEP = 117;
constexpr int TABS_BEFORE = 2; // the selected one, where there are so many
constexpr float ARROWS_RISE = 25;

constexpr float POWERS_DROP = 25;
constexpr const char* DIGITS = "ui_changci_ditu";

constexpr float GAP = 8, CARD_FRAME = 14;

const TextStyle HINT{.size = 24, .color = {0, 255, 0}};
const TextStyle TAB_TEXT{.size = 20, .outline = {BLACK, 1}};
const TextStyle TEXT{.size = 24};
const TextStyle PRICE{.size = 24, .outline = {BLACK, 1}};

Node* createCard(const RivalRing& ring, const ValueMap& rival)
{
    Node* card = Sprite::create("ui_wangzuo_listbg.png");
    const float middle = card->width() / 2, right = card->width() - CARD_FRAME;
    const Node* sign = card->add(Sprite::create("ui_zhandoulitu.png"), {.at = {30, card->height() - 20}});
    const Vec2 behind = sign->position() + Vec2{sign->width() / 2, 0};
    // The number may reach from the sign's right edge to the inner edge of the frame.
    shrinkToWidth(card->add(createSpriteTTF(rival["power"].asInt(), DIGITS), {.at = behind, .anchor = MIDDLE_LEFT}),
                  right - behind.x, 0.6f);
    card->add(createFigure(ring.bodyOf(rival)), {.at = {middle, 135}, .scale = 0.9f});
    // One frame is already off in right, so the name gets the card's width less 2 * 14 = 28.
    shrinkToWidth(card->add(Label::create(rival["name"].asString(), TEXT), {.at = {middle, 100}}), right - CARD_FRAME);
    card->add(Label::create(formatText(lang("zzwzjm01"), rival["serverID"].asInt()), TEXT), {.at = {middle, 75}});
    // Nobody can challenge themselves, so the player's own card bears a sign where others show the
    // price. That price belongs to ring.level, which must therefore be set before the cards are
    // made.
    if (RivalRing::isSelf(rival))
        card->add(Sprite::create("ui_wangzuo_zijiicon.png"), {.anchor = BOTTOM_LEFT});
    else
        card->add(MoneyTag::create(MONEY_GOLD, ring.price(ring.level), {.text = PRICE}), {.at = {middle, 30}});
    return card;
}
}

// --- What is seen

BaseLayer* RivalLayer::createRival(Package& reply)
{
    // The screen copies this ring into its own member, so the local one may end here.
    RivalRing ring;
    return ring.readInfo(reply) ? make<RivalLayer>(ring) : nullptr;
}

bool RivalLayer::init()
{
    addScreenFrame(this, {.title = "ui_biaotizi_jinglwz.png"});
    // The order matters: the tabs are put into the panel, and showAll() needs tabs, panel and
    // list.
    initPanel();
    initTabs();
    takeTouches({this, &RivalLayer::touched});
    showAll();
    return true;
}

void RivalLayer::initPanel()
{
    panel = Utils::CreateBG(this, {width() - MARGIN - PANEL.width, BOTTOM}, PANEL);
    addField(panel, 40, 342);
    panel->add(Label::create(lang("ltwz25"), HINT), {.at = {PANEL.width / 2, 22}});
    list = panel->add(ScrollView::create(LIST.size(), Scroll::HORIZONTAL), {.at = LIST.origin()});
    panel->add(
        MenuItem::create(Sprite::create("ui_tanhao.png"), button(this, [this] { openPopup(createRivalRules(ring)); })),
        {.at = {PANEL.width - 25, PANEL.height - POWERS_DROP}});
}

void RivalLayer::initTabs()
{
    ScrollView* strip = panel->add(ScrollView::create(TABS, Scroll::HORIZONTAL), {.at = {0, PANEL.height - 9}});
    // Twelve tabs of 117 make 1404, of which 780 are in view; hence the scrolling.
    strip->setContentSize({RivalRing::LEVELS * TAB_STEP, TABS.height});
    std::vector<TabBar::Tab> levels;
    // A tab's tag is its level, counted from 1; markTab() and chooseLevel() rely on it.
    for (int level = 1; level <= RivalRing::LEVELS; ++level)
        levels.push_back({.tag = level, .caption = ring.levels[IntToStr(level)]["name"].asString()});
    tabs.fill(strip->container()->add(Menu::create()), levels,
              {.step = {TAB_STEP, 0},
               .normal = "ui_wangzuo_xuanzhongudown.png",
               .selected = "ui_wangzuo_xuanzhongup.png",
               .normalCaption = TAB_TEXT,
               .pressed = button(this, [this](Node* tab) { chooseLevel(tab->tag()); })});
    for (int level = 1; level <= RivalRing::LEVELS; ++level)
        markTab(level);
    // Brings the listed level into view with two tabs before it: level 3 gives 0, level 5 gives
    // 117 * (3 - 5) = -234, which leaves tabs 3 and 4 on its left.
    strip->setOffset({TAB_STEP * float(TABS_BEFORE + 1 - ring.level), 0});

    const float y = PANEL.height + ARROWS_RISE;
    panel->add(Sprite::create("ui_wangzuo_fanye.png"), {.at = {0, y}, .anchor = MIDDLE_RIGHT});
    panel->add(Sprite::create("ui_wangzuo_fanye.png"), {.at = {PANEL.width - 15, y}, .anchor = MIDDLE_RIGHT})
        ->setScale(-1, 1);
}

// With three levels cleared, tabs 1 to 3 get the sign, 4 stays plain and 5 to 12 turn grey. Once
// is enough, since cleared is set only by readInfo(), before the screen is made; a second call
// would add a second sign.
void RivalLayer::markTab(int level)
{
    MenuItem* tab = tabs.item(level);
    if (level <= ring.cleared)
        tab->add(Sprite::create("ui_wangzuo_yitongguan.png"),
                 {.at = {0, tab->height() + 8}, .anchor = TOP_LEFT, .z = 1, .scale = 0.7f});
    else if (!ring.isOpen(level))
        grayOut(tab);
}

void RivalLayer::showAll()
{
    tabs.select(ring.level);
    showThrone();
    showPowers();
    showRivals();
}

void RivalLayer::showThrone()
{
    remove(THRONE);
    RivalThrone* throne = RivalThrone::create(ring, button(this, &RivalLayer::pressedAtThrone));
    add(throne, {.at = {MARGIN, BOTTOM}, .tag = THRONE});
    // The button belongs to the throne just made, so the mark has to be set again after each
    // rebuilding.
    redTips.mark(throne->button(RivalThrone::REWARDS), {"KEY_RED_RIVAL"});
}

void RivalLayer::showPowers()
{
    panel->remove(POWERS);
    Node* line = panel->add(Node::create(), {.at = {20, PANEL.height - POWERS_DROP}, .tag = POWERS});
    const auto addPower = [line](const char* caption, const std::string& power, float x) {
        Sprite* digits = createSpriteTTF(power, DIGITS);
        digits->setScale(0.6f);
        line->add(createLine({{Sprite::create(caption)}, {digits, 10}}), {.at = {x, 0}, .anchor = MIDDLE_LEFT});
    };
    addPower("ui_wangzuo_zhanliqujian.png", formatText("%d-%d", ring.powerFrom, ring.powerTo), 0);
    addPower("ui_wangzuo_wodezhanli.png", IntToStr(user->getPetTotalPower(Formation::RIVALS)), 420);
}

// A card's tag is the index of its rival from 0, and touched() looks the rival up by it. Whenever
// ring.rivals is replaced, the cards must be drawn anew, or a tap would challenge somebody else.
void RivalLayer::showRivals()
{
    std::vector<Node*> cards;
    for (const ValueMap& rival : ring.rivals)
    {
        cards.push_back(createCard(ring, rival));
        cards.back()->setTag(int(cards.size()) - 1);
    }
    list->stack(cards, GAP, 0);
}

// The formation may have changed.
void RivalLayer::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    showThrone();
    showPowers();
}

// --- What the player does

void RivalLayer::setCurrVisit(bool visible)
{
    HttpDelegate::setCurrVisit(visible);
    // Coming back from another screen asks for the same level again, so the list follows what has
    // changed on the server.
    if (visible)
        askForLevel(ring.level);
}

void RivalLayer::close()
{
    user->setSyncRedTipsMap(Report::RIVALS, false);
    HttpDelegate::close();
}

// With three levels cleared and level 4 listed, tab 5 brings only a tip, tab 4 does nothing and
// tab 2 asks the server. ring.level itself moves only once a whole answer has been read.
void RivalLayer::chooseLevel(int level)
{
    if (!ring.isOpen(level))
        showTips(lang(Texts::EARLIER_LEVELS_FIRST));
    else if (level != ring.level)
        askForLevel(level);
}

void RivalLayer::askForLevel(int level)
{
    // The reply doesn't say which level it is for, so the number is kept here for answered().
    askedLevel = level;
    ask([level] { message->sendRivalTabInfo(level); });
}

void RivalLayer::pressedAtThrone(Node* button)
{
    switch (button->tag())
    {
    case RivalThrone::CHALLENGE:
        // The holder is fought at level 13, which also decides the price.
        return challenge(ring.holder, RivalRing::THRONE);
    case RivalThrone::REWARDS:
        return openScreen(RivalRewardLayer::create(ring));
    case RivalThrone::TEAM:
        return openScreen(RivalEmbattleLayer::create(ring));
    }
}

void RivalLayer::touched(const Touch& touch)
{
    // A tap beside the cards finds none and does nothing.
    if (const Node* card = list->tappedRow(touch))
        challenge(ring.rivals[card->tag()], ring.level);
}

// Cards and throne both come through here. The throne needs all twelve levels: with 11 cleared it
// is refused, with 12 it is open. Other levels need no such check, as only open ones get listed.
// Whether the gold suffices is asked later, in RivalReadyLayer::fight().
void RivalLayer::challenge(const ValueMap& rival, int level)
{
    if (RivalRing::isSelf(rival))
        return showTips(lang("ltwz24"));
    if (level == RivalRing::THRONE && ring.cleared < RivalRing::LEVELS)
        return showTips(lang("ltwz13"));
    if (user->getEmbattleCount(Formation::RIVALS) == 0)
        return showTips(lang("ltwz10"));
    openScreen(RivalReadyLayer::create(ring, rival, level));
}

// --- What the server answers

void RivalLayer::answered(Package& reply)
{
    // Must be taken before readLevel() overwrites it, to tell a renewed list from that of another
    // level.
    const int before = ring.level;
    // A reply cut short leaves the ring as it was, so what is on the screen still fits it.
    if (!ring.readLevel(reply, askedLevel))
        return;
    tabs.select(ring.level);
    showPowers();
    if (ring.level == before)
        list->refill([this] { showRivals(); });
    else
        showRivals();
}
