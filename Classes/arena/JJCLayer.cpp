/*
 * Shows the arena and turns taps and guided steps into requests, whose replies all arrive in
 * answered. A challenge may take several rounds: challenge keeps the opponent in chosen, then asks
 * to buy a battle if none is left, or to end the rest if it still runs, and fights when neither
 * applies. Once something is paid for, paid updates the state and, if fightsNext is set, goes
 * through challenge again. The list, the plate and the bar are drawn from state, which the reward
 * screens opened from here share.
 */
#include "arena/JJCLayer.h"

#include "arena/ArenaBar.h"
#include "arena/ArenaCard.h"
#include "arena/ArenaRules.h"
#include "arena/JJCCCLayer.h"
#include "arena/JJCRankLayer.h"
#include "arena/JJCRewardLayer.h"
#include "arena/Opponents.h"
#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/Colors.h"
#include "ui/CountDown.h"
#include "ui/Line.h"
#include "ui/Panel.h"
#include "ui/Question.h"
#include "ui/ScreenFrame.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag
{
    RANKING = 1,
    SHOP = 2,
    RANK_REWARDS = 3,
    RULES = 4,
    BATTLE_REWARDS = 10, // also pressed by the guide,
    FIGHT_NEXT = 13,     // which challenges whoever stands before the player
    OWN_RANK = 5,        // on the plate
    BAR = 7
};

constexpr int FRAME = 2, TOP_MENU = 3; // tags on the way of guided steps to a button

// The buttons stand from left to right in this order, 80 apart, from x 560 to 880 in a window 928
// wide. A sixth would end up at 960, outside it. Where dot is null, the button gets no red dot.
constexpr struct
{
    const char* picture;
    int tag;
    const char* dot = nullptr;
} TOP_BUTTONS[] = {{"ui_jjc_icon_paihang.png", RANKING},
                   {"ui_jjc_icon_shangdian.png", SHOP},
                   {"ui_jjc_icon_changci.png", BATTLE_REWARDS, "KEY_RED_JJC_CC"},
                   {"ui_jjc_icon_jiangli.png", RANK_REWARDS, "KEY_RED_JJC_JL"},
                   {"ui_jjc_icon_guize.png", RULES}};

constexpr Size WINDOW{928, 457};
constexpr Rect FIELD{20, 50, 888, 387};
constexpr Rect LIST{30, 55, 865, 380};
// Two cards with their gaps, 2 * (173 + 5) = 356, so two opponents fit in front of the player's
// own card.
constexpr float OWN_CARD = 356; // from the left end of the list, where it reaches that far
constexpr Vec2 TOP_BUTTON{560, 495};
constexpr float TOP_BUTTON_STEP = 80;

constexpr int TOP_TEN = 10, NEAR_THE_TOP = 20; // only those fight the first ten

const TextStyle CAPTION{.size = 25, .color = Colors::PLAIN};

constexpr Size CARD{455, 200};
const QuestionLook QUESTION{.size = {470, 280}, .title = "ui_xbiaoti_xiaochucd.png"};

const char* noMoreToBuy()
{
    // The number of purchases depends on the VIP level, so a player below the highest level is
    // told something else than one who has reached it.
    return user->vipLevel < user->vipLimitFromSystem ? "jjcts007" : "xtts190";
}
}

// --- What is seen

bool JJCLayer::init()
{
    setTag(TAG);
    initUI();
    takeTouches({this, &JJCLayer::touched});
    keepCurrent([] { message->sendPvpInfo(); });
    return true;
}

void JJCLayer::initUI()
{
    window = addScreenFrame(this, {.title = "ui_biaotizi_jingjichang.png", .window = WINDOW, .windowDrop = 60}).window;
    window->setTag(FRAME);
    addField(window, FIELD);
    window->add(NineSlice::create("ui_jjc_icondi.png", {WINDOW.width - 26, 76}),
                {.at = {WINDOW.width / 2, WINDOW.height}, .anchor = BOTTOM_CENTER});
    plate = window->add(Sprite::create("ui_jjc_zhujue.png"), {.at = {0, WINDOW.height}, .anchor = BOTTOM_LEFT});
    // This line stays as it is; only the rank above it carries a tag and is replaced by showState.
    addNumber("zhandouli", user->getPetTotalPower(Formation::MAIN), 20);
    list = window->add(ScrollView::create(LIST.size(), Scroll::HORIZONTAL), {.at = LIST.origin()});
    addTopButtons();
}

void JJCLayer::addTopButtons()
{
    Menu* menu = window->add(Menu::create(), {.tag = TOP_MENU});
    Vec2 at = TOP_BUTTON;
    for (const auto& [picture, tag, dot] : TOP_BUTTONS)
    {
        Node* item = menu->add(MenuItem::create(Sprite::create(picture), button(this, &JJCLayer::openFromTop)),
                               {.at = at, .tag = tag});
        if (dot)
            redTips.mark(item, {dot});
        at.x += TOP_BUTTON_STEP;
    }
}

// Caption and digits on the player's plate.
Node* JJCLayer::addNumber(const char* caption, int number, float y)
{
    return plate->add(
        createLine({{Label::create(lang(caption), CAPTION)}, {createSpriteTTF(number, "ui_xianshouzhi_"), 10}}),
        {.at = {30, y}, .anchor = MIDDLE_LEFT});
}

void JJCLayer::showState()
{
    // The old line goes before the new one gets the same tag. Otherwise ranks would pile up on the
    // plate with every reply.
    plate->remove(OWN_RANK);
    addNumber("jjcph003", state.rank, 54)->setTag(OWN_RANK);
    showList();
    showBar();
}

void JJCLayer::showDots()
{
    const auto waits = [](const auto& rewards) {
        return std::ranges::any_of(rewards, [](const auto& reward) { return reward.second == ClaimState::CLAIMABLE; });
    };
    // The keys must be those in TOP_BUTTONS. Both are set each time, to false as well, so that a
    // dot doesn't outlast the last claimable reward.
    user->setRedTip("KEY_RED_JJC_CC", waits(state.forBattles));
    user->setRedTip("KEY_RED_JJC_JL", waits(state.forRank));
}

void JJCLayer::showList()
{
    std::vector<Node*> cards;
    const Node* own = nullptr;
    for (const ValueMap& opponent : state.opponents)
    {
        Node* card = ArenaCard::create(opponent, state.isSelf(opponent));
        // Taken before the card is added, so the first gets 0. The tag is the index into
        // state.opponents that touched uses, so the cards have to be built again whenever the
        // opponents change.
        card->setTag(int(cards.size()));
        cards.push_back(card);
        if (state.isSelf(opponent))
            own = card;
    }
    list->stack(cards, ArenaCard::GAP, ArenaCard::EDGE);
    list->reveal(own, OWN_CARD);
}

void JJCLayer::showBar()
{
    // The bar is replaced as a whole, so whatever changes battles, purchases or rest in state has
    // to end up here. It also gets this method as a callback and can have itself replaced.
    window->remove(BAR);
    window->add(ArenaBar::create(state, {WINDOW.width, FIELD.y}, button(this, &JJCLayer::pressedInBar),
                                 {this, &JJCLayer::showBar}),
                {.tag = BAR});
}

// --- What the player does

// Battles and rewards, ranks and prices may have changed meanwhile.
void JJCLayer::setCurrVisit(bool visible)
{
    HttpDelegate::setCurrVisit(visible);
    if (visible)
        ask([] { message->sendPvpInfo(); });
}

void JJCLayer::close()
{
    user->setSyncRedTipsMap(Report::ARENA, false);
    HttpDelegate::close();
}

void JJCLayer::openFromTop(Node* button)
{
    switch (button->tag())
    {
    case RANKING:
        return openScreen(JJCRankLayer::create());
    case SHOP:
        return openScreen(Screens::shop(SHOP_ARENA));
    case RANK_REWARDS:
        return openScreen(JJCRewardLayer::create(state));
    case BATTLE_REWARDS:
        return openBattleRewards();
    case RULES:
        return openPopup(createArenaRules(state));
    }
}

void JJCLayer::openBattleRewards()
{
    openScreen(JJCCCLayer::create(state));
}

void JJCLayer::pressedInBar(Node* button)
{
    // Any button other than these two ends the rest. The false says that no battle follows: here
    // the player only pays, whereas challenge passes true.
    if (button->tag() == ArenaBar::CHANGE)
        ask([] { message->sendPvpChange(); });
    else if (button->tag() == ArenaBar::BUY)
        buyBattle("jjcts014", false);
    else
        endRest("jjcts013", false);
}

void JJCLayer::touched(const Touch& touch)
{
    const auto [card, part] = list->tapped(touch);
    if (!card)
        return;
    const ValueMap& opponent = state.opponents[card->tag()];
    // The player's own card carries neither tag, so a tap on it falls through.
    if (part == ArenaCard::CHALLENGE)
        challenge(opponent);
    else if (part == ArenaCard::FIGURE)
        showCard(opponent);
}

void JJCLayer::showCard(const ValueMap& opponent)
{
    const auto number = [&opponent](const char* key) { return opponent[key].asInt(); };
    auto* card = make<BaseLayer>();
    addPanel(card, {.size = CARD})
        ->add(createPlayerCard({.server = number("serverID"),
                                .name = opponent["name"].asString(),
                                .head = number("head"),
                                .level = number("lv"),
                                .vip = number("vip"),
                                .power = number("power"),
                                .firstValue = number("firstValue"),
                                .pets = petsOf(opponent, user->getBaseMonsterMap())},
                               lang("jjcjm011") + IntToStr(number("rank"))),
              {.at = CARD.center()});
    openPopup(card);
}

// --- Battles

void JJCLayer::challenge(const ValueMap& opponent)
{
    // From rank 21 on, the first ten are out of reach; rank 20 may still challenge them. Coming
    // first, this spares the player paying for a battle that would then be refused.
    if (opponent["rank"].asInt() <= TOP_TEN && state.rank > NEAR_THE_TOP)
        return showTips(lang("jjcts004"));
    // A copy, because a new reply may replace the list while a question or a request is open. When
    // paid calls, the argument is chosen itself.
    chosen = opponent;
    // The order decides which question comes first. With 5 free battles, 1 bought and 6 fought, 5
    // + 1 - 6 = 0 are left, so buying comes before any rest.
    if (state.battlesLeft() <= 0)
        buyBattle("jjcts003", true);
    else if (secondsUntil(state.restEnd) > 0)
        endRest("jjcts002", true);
    else
        fight();
}

void JJCLayer::fight()
{
    // The opponent is named by rank alone, as it stood when chosen was filled.
    ask([this] { message->sendPvpBattle(chosen["rank"].asInt()); });
}

void JJCLayer::buyBattle(const char* question, bool thenFight)
{
    if (!state.canBuy())
        return showTips(lang(noMoreToBuy()));
    const auto buy = [this, thenFight] {
        // Set only once the player agrees, so a declined question leaves it alone. Both payments
        // set it right before their request, so paid finds the value that belongs to its reply.
        // The price asked below rises by 10 each time: 5, 15, 25.
        fightsNext = thenFight;
        ask([] { message->sendPvpBuyBattle(); });
    };
    askFirst(this, formatText(lang(question), state.battlePrice()), {this, buy}, QUESTION);
}

void JJCLayer::endRest(const char* question, bool thenFight)
{
    const auto end = [this, thenFight] {
        fightsNext = thenFight;
        // The rest may run out while the question is open. It is checked again so that nobody pays
        // for nothing, and the battle can then start at once.
        if (secondsUntil(state.restEnd) > 0)
            ask([] { message->sendPvpReset(); });
        else if (thenFight)
            fight();
    };
    askFirst(this, lang(question), {this, end}, QUESTION);
}

// --- What the server answers

void JJCLayer::answered(Package& reply)
{
    switch (reply.command)
    {
    case PVP_INFO:
        if (!state.readInfo(reply))
            return;
        showDots();
        showState();
        break;
    case PVP_CHANGE:
        if (!state.readChange(reply))
            return;
        // A change may have cost diamonds, so their display is renewed. Rewards are untouched by
        // it, hence no showDots here.
        updataUserInfo();
        showState();
        break;
    case PVP_BATTLE:
        startBattle(reply);
        break;
    default:
        paid(reply);
    }
}

// Who has bought a battle may still have to rest.
void JJCLayer::paid(Package& reply)
{
    const int diamonds = reply.getInt();
    if (!reply.complete())
        return;
    // Both payments answer with just the diamonds left, so the command tells them apart. The state
    // must be updated before challenge runs below, or it would ask for the same payment again.
    if (reply.command == PVP_RESET)
        state.restEnd = 0;
    else
        ++state.bought;
    user->diamond = diamonds;
    updataUserInfo();
    showBar();
    if (fightsNext)
        challenge(chosen);
}

void JJCLayer::startBattle(Package& reply)
{
    // Without a token the arena stays open and the scene isn't replaced.
    if (!takeBattleToken(reply))
        return;
    checkTutorial(); // what it saves here comes before its steps in the battle
    Director::replaceScene(BattleScene::createSceneWithPvP(chosen["rank"].asInt(), chosen));
}

// --- The guide

// Whoever stands right before the player; longer ways lead to buttons.
const Node* JJCLayer::meantByGuide(const Value& path)
{
    if (path.asVector().size() != 1)
        return HttpDelegate::meantByGuide(path);
    // The distance from the start of the vector is the index, which showList has given the card as
    // its tag. With the player at index 2, the card tagged 1 is meant. If nobody stands before
    // them, the result is null.
    const ValueMap* next = state.before();
    const Node* card = next ? list->container()->child(int(next - state.opponents.data())) : nullptr;
    return card ? card->child(ArenaCard::CHALLENGE) : nullptr;
}

void JJCLayer::clickButton(Node* sender)
{
    if (sender->tag() == BATTLE_REWARDS)
        return openBattleRewards();
    const ValueMap* next = state.before();
    if (sender->tag() != FIGHT_NEXT || !next)
        return;
    // fight reads chosen, so it has to be filled first. This way leads past challenge, with its
    // limit on ranks and its questions.
    chosen = *next;
    fight();
}
