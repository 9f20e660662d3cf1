/*
 * Draws the bar of resource slots, keeps its numbers in step with the global user and opens the
 * ways to buy more. AddToLayer() makes a bar with stamina and a timer, AddToLayerWithGH() one with
 * guild coins and no timer; both lay out their slots from a table through addSlots().
 * updataUserInfo() writes the values into labels that it finds by tag, and the timer calls it
 * through updataPowerTime() when the stamina has changed. A tap on a button ends in clickButton(),
 * which tells the buttons apart by tag.
 */
#include "items/TopLayer.h"

#include "items/DialogBuyRes.h"
#include "items/ItemDialog.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <span>

namespace
{
enum Tag
{
    GOLD_VALUE = 41,
    DIAMOND_VALUE = 42,
    STAMINA_VALUE = 43,
    STAMINA_MAXIMUM = 44,
    GUILD_VALUE = 45,

    STAMINA_FRAME = 37,
    NEXT_POINT = 39, // in the panel, like the next two
    FULL_STAMINA = 40,
    // The same number as GOLD_VALUE. They don't meet, because showTimes() looks in the panel and
    // updataUserInfo() in the bar.
    SECONDS_PER_POINT = 41
};

// The slots hang below the bar's own place, side by side. What is in them is placed from their centres.
constexpr Vec2 FIRST_SLOT{84, -18};
constexpr Vec2 NEXT_SLOT{190, 0};
constexpr Vec2 ICON{-62, 2};
constexpr Vec2 BUTTON{70, 0};
constexpr Vec2 VALUE{51, -12}; // its lower right corner

struct Slot
{
    const char* icon;
    const char* glint; // the icon's pictures when light runs over it
    int value;
    // Without a tag no button is made, as for the guild coins.
    int button = NO_TAG;
    // Given for stamina alone, whose frame initUI() finds again as the place to touch.
    int frame = NO_TAG;
};
constexpr Slot SLOTS[] = {
    {"jinbi_saoguang_1.png", "jinbi_saoguang_", GOLD_VALUE, TopLayer::BUY_GOLD_BUTTON},
    {"zuanshi_saoguang_1.png", "zuanshi_saoguang_", DIAMOND_VALUE, TopLayer::BUY_DIAMONDS_BUTTON},
    {"jitui_saoguang_1.png", "jitui_saoguang_", STAMINA_VALUE, TopLayer::BUY_STAMINA_BUTTON, STAMINA_FRAME},
};
// Without a glint the icons stay still, and without a stamina label updataUserInfo() returns
// before it lines up the maximum.
constexpr Slot GUILD_SLOTS[] = {
    {"ui_public_ziyuan_03.png", nullptr, GOLD_VALUE, TopLayer::BUY_GOLD_BUTTON},
    {"ui_public_ziyuan_01.png", nullptr, DIAMOND_VALUE, TopLayer::BUY_DIAMONDS_BUTTON},
    {"ui_public_ziyuan_08.png", nullptr, GUILD_VALUE},
};

constexpr Size PANEL_SIZE{320, 140};
constexpr struct
{
    const char* title;
    int value;
} PANEL_ROWS[] = {{"tljm005", SECONDS_PER_POINT}, {"tljm004", FULL_STAMINA}, {"tljm003", NEXT_POINT}}; // upwards

constexpr float REFILL_CHECK = 0.8f; // seconds
constexpr int LONG_NUMBER = 1'000'000;

constexpr Color LIGHT{255, 246, 218};
constexpr Color ABOVE_MAXIMUM{0, 201, 100};
const TextStyle AMOUNT{.color = LIGHT, .outline = {{70, 46, 29}, 1}};
const TextStyle PANEL_TITLE{.color = Colors::HEADING};
const TextStyle PANEL_VALUE{.color = Colors::VALUE};

void addSlots(TopLayer* bar, std::span<const Slot> slots)
{
    Menu* menu = Menu::create();
    Vec2 center = FIRST_SLOT;
    for (const Slot& slot : slots)
    {
        bar->add(Sprite::create("ui_public_ziyuan_kuang.png"), {.at = center, .tag = slot.frame});
        Sprite* icon = bar->add(Sprite::create(slot.icon), {.at = center + ICON});
        if (slot.glint)
            icon->run(forever({animate(createAnimation(slot.glint, 1, 0.04f)), delay(4)}));
        bar->add(Label::create("", AMOUNT), {.at = center + VALUE, .anchor = BOTTOM_RIGHT, .tag = slot.value});
        if (slot.button != NO_TAG)
            menu->add(MenuItem::create(Sprite::create("ui_public_ziyuan_anniou.png"), {bar, &TopLayer::clickButton}),
                      {.at = center + BUTTON, .tag = slot.button});
        // The centres come to x = 84, 274 and 464, all at y = -18.
        center += NEXT_SLOT;
    }
    bar->add(menu);
}

std::string timeUntil(uint64_t second)
{
    const uint64_t now = TimeNow();
    // The times are unsigned, so a moment that has passed must not be subtracted: it would wrap to
    // a huge number. With now at 940, 1000 gives 60 seconds and 900 gives 0.
    return convertSecToHMS(second > now ? int(second - now) : 0);
}

// Runs once when the panel is made and then every 0.8 seconds, so the times count down while it is
// open. The seconds for one point depend on the VIP level; at or above the maximum a text stands
// in their place.
void showTimes(Node* panel)
{
    const int seconds = user->getBaseVipMap()[IntToStr(user->vipLevel)]["strength_restore"].asInt();
    const bool full = user->stamina >= user->staminaMax;
    SetLabelText(panel, NEXT_POINT, timeUntil(user->staminaNextTime));
    SetLabelText(panel, FULL_STAMINA, timeUntil(user->staminaFullTime));
    SetLabelText(panel, SECONDS_PER_POINT, full ? lang("xtts021") : IntToStr(seconds) + lang("miao"));
}

// When the next point of stamina comes, when the last, and how long one takes.
Node* createStaminaPanel()
{
    Node* panel = Node::create(PANEL_SIZE);
    panel->add(
        NineSlice::create("ui_jinglguanli_kuang.png", PANEL_SIZE, {.top = 21, .bottom = 42, .left = 20, .right = 40}),
        {.anchor = BOTTOM_LEFT});
    panel->add(NineSlice::create("ui_neirdi.png", {300, 120}, Rect{14, 14, 2, 2}),
               {.at = {10, 10}, .anchor = BOTTOM_LEFT});

    // Three rows share a height of 100 above a margin of 20. Their middles lie at about 36.7, 70
    // and 103.3, so the last entry of PANEL_ROWS is at the top.
    constexpr float ROW = 100.f / 3;
    float y = 20 + ROW / 2;
    for (const auto& row : PANEL_ROWS)
    {
        const Label* title =
            panel->add(Label::create(lang(row.title), PANEL_TITLE), {.at = {20, y}, .anchor = MIDDLE_LEFT});
        panel->add(Label::create("", PANEL_VALUE),
                   {.at = {title->x() + title->width() + 5, y}, .anchor = MIDDLE_LEFT, .tag = row.value});
        y += ROW;
    }
    showTimes(panel);
    panel->every(REFILL_CHECK, "times", [panel](float) { showTimes(panel); });
    return panel;
}

Vec2 usualPlace()
{
    const Size window = Director::windowSize();
    return {window.width - 680, window.height - 10};
}
}

// --- On a screen

void TopLayer::AddToLayer(BaseLayer* parent)
{
    AddToLayer(parent, usualPlace());
}

void TopLayer::AddToLayer(BaseLayer* parent, Vec2 position)
{
    TopLayer* bar = create();
    bar->initUI();
    bar->every(REFILL_CHECK, "refill", [bar](float elapsed) { bar->updataPowerTime(elapsed); });
    parent->add(bar, {.at = position, .tag = TOP_LAYER_TAG});
}

void TopLayer::AddToLayerWithGH(BaseLayer* parent)
{
    // This bar shows no stamina and gets no timer, so its numbers change only when
    // updataUserInfo() is called.
    TopLayer* bar = create();
    bar->initUIWithGH();
    parent->add(bar, {.at = usualPlace(), .tag = TOP_LAYER_TAG});
}

void TopLayer::initUI()
{
    addSlots(this, SLOTS);
    Node* stamina = child(STAMINA_FRAME);
    // This label has to exist before updataUserInfo() runs, which reads its place and width as
    // soon as it finds a stamina value.
    add(Label::create("", {.color = LIGHT}),
        {.at = stamina->position() + VALUE, .anchor = BOTTOM_RIGHT, .tag = STAMINA_MAXIMUM});
    // The flag is read at the touch, not here, so it can still be set once the bar is built. While
    // it is false no panel is made.
    showOnTouch(stamina, [this] { return staminaInfoEnabled ? createStaminaPanel() : nullptr; });
    updataUserInfo();
}

void TopLayer::initUIWithGH()
{
    addSlots(this, GUILD_SLOTS);
    updataUserInfo();
}

void TopLayer::setEnableAllButtons(bool enabled)
{
    buttonsEnabled = enabled;
}

void TopLayer::clickButton(Node* sender)
{
    BaseLayer* screen = screenOf(this);
    if (!buttonsEnabled || !screen)
        return;
    // Gold and stamina open a dialog over the current screen. Diamonds lead to the recharge
    // screen, except from that screen itself, where the button does nothing.
    if (sender->tag() == BUY_GOLD_BUTTON)
        DialogBuyRes::CreateByType(screen, BUY_GOLD, false);
    else if (sender->tag() == BUY_STAMINA_BUTTON)
        DialogBuyRes::CreateByType(screen, BUY_STAMINA, false);
    else if (sender->tag() == BUY_DIAMONDS_BUTTON && screen->tag() != HubButton::RECHARGE)
        screen->openScreen(Screens::recharge());
}

// --- What it shows

void TopLayer::updataUserInfo()
{
    // Remembered so that updataPowerTime() can tell whether the label is out of date. Neither bar
    // has all of the labels below, so SetLabelText() also gets tags that the bar lacks.
    shownStamina = user->stamina;
    SetLabelText(this, GOLD_VALUE, getNumberString(user->gold));
    SetLabelText(this, DIAMOND_VALUE, getNumberString(user->diamond));
    SetLabelText(this, GUILD_VALUE, IntToStr(user->guildCoin));
    SetLabelText(this, STAMINA_VALUE, IntToStr(user->stamina));
    SetLabelText(this, STAMINA_MAXIMUM, formatText("/%i", user->staminaMax));

    auto* stamina = child<Label>(STAMINA_VALUE);
    if (!stamina)
        return;
    const Node* maximum = child(STAMINA_MAXIMUM);
    // Both labels are placed by their right edge. The value ends where the maximum begins, so the
    // two read as one, such as 80/120: with the maximum at x = 515 and 40 wide, the value ends at
    // 475.
    stamina->setX(maximum->x() - maximum->width());
    stamina->setColor(user->stamina > user->staminaMax ? ABOVE_MAXIMUM : LIGHT);
}

std::string TopLayer::getNumberString(int value)
{
    if (value < LONG_NUMBER)
        return IntToStr(value);
    // Whole ten thousands and one more digit, cut off and not rounded: 1'234'567 passes 123 and 4.
    // Up to 999'999 the number is written in full.
    return formatText(lang("huobidanwei01"), value / 10'000, value % 10'000 / 1'000);
}

// Stamina grows on every screen that has the bar. All else that it shows waits until a screen tells it.
void TopLayer::updataPowerTime(float)
{
    user->checkPowerTime();
    // Any difference counts, a spent point as well as a new one, and it refreshes the other labels
    // along with the stamina.
    if (user->stamina != shownStamina)
        updataUserInfo();
}
