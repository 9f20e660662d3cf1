/*
 * Lays out the hub's buttons from one table that gives each its tag, picture, row, red tip and
 * condition. build walks the table, leaves out the buttons whose condition fails and gives the
 * others the next place in their row, so what is left out makes no gap. Conditions are looked at
 * while building, so a change in the player's record shows at the next build; only the first
 * recharge can be hidden in between, by hideBoughtOffer. The tags let the other methods find a
 * button again.
 */
#include "city/HubMenu.h"

#include "guide/BlockLayer.h"
#include "player/GameUser.h"
#include "player/LayerRedTips.h"
#include "player/RedTips.h"
#include "ui/Screens.h"
#include "ui/SpineFile.h"
#include "ui/Utils.h"

#include <cmath>

namespace
{
constexpr Size BUTTON{72, 80};
constexpr float STEP = 87; // from one button to the next

constexpr int HINT = 1000;
constexpr Vec2 HINT_PLACE{36, 55};

constexpr int WEEK = 7; // days

bool hasFirstWeekGifts()
{
    return user->sevenDayLoginCount < WEEK;
}

// The seventh day still counts: 7 shows these events, 8 doesn't.
bool isServerNew()
{
    return user->openServerDay <= WEEK;
}

// The event is a template argument so that each one has a plain function of its own, which isShown
// can point to. isOn<'1'> reads the entry "1" of the map.
template <char event> bool isOn()
{
    return user->getActiveButtonMap()[std::string(1, event)].asInt() == 1;
}

// The values index the counters in build, so they must run from 0 without gaps, and LEFT must stay
// the last.
enum Row
{
    BOTTOM, // from the left
    TOP,    // from the right, like the next
    EVENTS,
    CORNER, // the campaign, alone at the right
    LEFT    // the mail, alone below the player's panel
};

struct Button
{
    int tag;
    const char* picture;
    Row row;
    const char* redTip = nullptr;
    bool (*isShown)() = nullptr; // always
};

// In the order of their rows.
constexpr Button BUTTONS[] = {
    {HubButton::TRAINING, "ui_zhujiem_xunlian", BOTTOM},
    {HubButton::PETS, "ui_zhujiem_jingling", BOTTOM, "KEY_RED_PET_MENU"},
    {HubButton::TALENTS, "ui_zhujiem_zuheji", BOTTOM, "KEY_RED_TALENT_MENU"},
    {HubButton::DRAWS, "ui_zhujiem_zhaohuan", BOTTOM, "KEY_RED_CHOUJIANG"},
    {HubButton::SHOP, "ui_zhujiem_shangcheng", BOTTOM, "KEY_RED_ZB_CJ"},
    {HubButton::BAG, "ui_zhujiem_beibao", BOTTOM},
    {HubButton::TASKS, "ui_zhujiem_renwu", BOTTOM, "KEY_RED_MISSION_MENU"},
    {HubButton::GUILD, "ui_zhujiem_gonghui", BOTTOM},
    {HubButton::ARENAS, "ui_zhujiem_jingji", BOTTOM, "KEY_RED_JJC"},
    {HubButton::CHALLENGES, "ui_zhujiem_tiaozhan", BOTTOM, "KEY_RED_CHALLENGE_MENU"},
    {HubButton::CAMPAIGN, "ui_zhujiem_maoxian", CORNER},

    {HubButton::RANKINGS, "ui_zhujiem_paihang", TOP},
    {HubButton::SIGN_IN, "ui_zhujiem_qiandao", TOP, "KEY_RED_SIGN"},
    {HubButton::ACTIVITIES, "ui_zhujiem_huodng", TOP, "KEY_RED_HUODONG_MENU"},
    {HubButton::RECHARGE, "ui_zhujiem_chongz", TOP},
    {HubButton::GIFT_PACKS, "ui_meirichongzhi_vip", TOP},
    {HubButton::FIRST_RECHARGE, "ui_zhujiem_shouc", TOP, nullptr, HubMenu::canBuyFirstGift},

    {HubButton::FIRST_WEEK, "ui_zhujiem_dljl", EVENTS, "KEY_RED_SIGN_7DAY", hasFirstWeekGifts},
    {HubButton::OPENING_EVENT, "ui_zhujiem_kfkh", EVENTS, "KEY_RED_KF_MENU", isServerNew},
    {HubButton::RECHARGE_DAYS, "ui_zhujiem_mrmb", EVENTS, "KEY_RED_CZ_MENU", isServerNew},
    {HubButton::CAMPAIGN_RACE, "ui_zhujiem_chongguanzhiwang", EVENTS, nullptr, isServerNew},
    {HubButton::POWER_RACE, "ui_zhujiem_zhanlizhiwang", EVENTS, nullptr, isServerNew},
    {HubButton::LIMITED_DRAW, "ui_zhujiem_xssc", EVENTS, nullptr, isOn<'1'>},
    {HubButton::GROUP_BUYING, "ui_zhujiem_tghd", EVENTS, nullptr, isOn<'2'>},
    {HubButton::PET_OFFER, "ui_zhujiem_czjl", EVENTS, nullptr, isOn<'3'>},
    {HubButton::LUCKY_CAT, "ui_zhujiem_zcm", EVENTS, nullptr, isOn<'4'>},

    {HubButton::MAIL, "ui_zhujiem_youjian", LEFT, "KEY_RED_MAIL"},
};

Vec2 placeIn(Row row, int index)
{
    const Size window = Director::windowSize();
    const float margin = float(iPhoneXOffsetWidth());
    // The first button of such a row stands 103 from the right edge, each further one 87 more to
    // the left: in a window 1136 wide without a margin, at 1033 and 946.
    const float fromRight = std::trunc(window.width - 103 - STEP * float(index) - margin);
    switch (row)
    {
    case BOTTOM:
        return {50 + STEP * float(index), 3};
    case TOP:
        return {fromRight, std::trunc(window.height - 125)};
    case EVENTS:
        return {fromRight, std::trunc(window.height - 210)};
    case CORNER:
        return {std::trunc(window.width - 147), 3};
    // Placed after the switch, so that each way through the function returns a value.
    case LEFT:
        break;
    }
    return {20 + margin, std::trunc(window.height - 255)};
}

Node* createButton(const Button& button, LayerRedTips& redTips)
{
    Node* node = Node::create(BUTTON);
    SpineFile* picture = node->add(SpineFile::createSpine(button.picture), {.at = {BUTTON.width / 2, 0}});
    picture->setScale(-1, 1);
    picture->playSpineAnimLoop("button1");
    if (button.redTip)
        node->add(redTips.create(button.redTip), {.at = {62, button.row == TOP ? 60.f : 70.f}});
    return node;
}
}

bool HubMenu::canBuyFirstGift()
{
    return user->rechargeBoughtMap["1"].asInt() == 0;
}

bool HubMenu::init()
{
    setSize(Director::windowSize());
    return true;
}

void HubMenu::build(LayerRedTips& redTips)
{
    removeChildren();
    // One counter for each row, raised only for buttons that are shown. Once the first week's
    // gifts are over, for example, the opening event moves from place 1 to place 0 of its row.
    int counts[LEFT + 1] = {};
    for (const Button& button : BUTTONS)
        if (!button.isShown || button.isShown())
            add(createButton(button, redTips), {.at = placeIn(button.row, counts[button.row]++), .tag = button.tag});
}

void HubMenu::hideBoughtOffer()
{
    // The button may be missing, as build leaves it out once the gift is bought. Here it is hidden
    // and not removed, so its neighbours keep their places until the next build.
    if (Node* offer = child(HubButton::FIRST_RECHARGE); offer && !canBuyFirstGift())
        offer->setVisible(false);
}

void HubMenu::showHint(bool shown)
{
    // Needs build to have run: the campaign has no condition, so from then on its button is there.
    Node* campaign = child(HubButton::CAMPAIGN);
    if (!shown)
        campaign->remove(HINT);
    else if (!campaign->child(HINT))
        campaign->add(BlockLayer::createHalo(), {.at = HINT_PLACE, .tag = HINT});
}

Node* HubMenu::buttonAt(const Touch& touch) const
{
    // Hidden buttons are still among the children and must not catch a touch.
    for (const Ref<Node>& button : children())
        if (button->visible() && isTouchInNode(touch, button))
            return button;
    return nullptr;
}
