/*
 * Plays a timed popup over the whole window that reveals rewards page by page. Create builds the
 * layer, lets initUI fill it and opens it on the screen. initUI starts one sequence: the first
 * page after 0.3 seconds, the buttons unlocked 0.7 seconds later, even if further pages are still
 * to come. Meanwhile playOnePage schedules itself again until shownCount has reached the end of
 * the list. The panel is found again by its tag, so addPanel has to run before a page is played.
 */
#include "items/ItemGetEffect.h"

#include "items/ItemLabels.h"
#include "player/GameUser.h"
#include "ui/Backdrop.h"
#include "ui/Effects.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag // the guide finds the button through them
{
    PANEL = 4,
    CONFIRM = 7,
    MENU = 8,
    TO_HUB = 9, // pressed by the guide alone
    REWARD = 23
};

constexpr int Z = 100;
constexpr uint8_t SHADE = 216;
constexpr Size PANEL_SIZE{980, 205};
constexpr float PANEL_DROP = 198; // below the upper edge of the window
constexpr float TITLE_DROP = 170;

constexpr int PAGE = 5;
constexpr int STEP = 105; // from one reward to the next
constexpr int GAP = 5;
constexpr float REWARD_Y = 55;
constexpr float REVEAL = 0.2f; // seconds from one reward to the next
constexpr float PAGE_PAUSE = 0.4f;
constexpr float NAME_SIZE = 16;
constexpr int CURRENCY_QUALITY = 1;

Label* createName(int id)
{
    // A currency takes its name from its own lookup and has a fixed quality here, so it doesn't go
    // through createItemName.
    if (!user->isMoneyTypeByID(id))
        return createItemName(id, NAME_SIZE);
    return Label::create(lang(user->getMoneyName(MoneyType(id))),
                         {.size = NAME_SIZE, .color = user->getColorByItemQuality(CURRENCY_QUALITY)});
}
}

void ItemGetEffect::Create(BaseLayer* screen, const ValueVector& rewards)
{
    ItemGetEffect* display = make<ItemGetEffect>();
    display->initUI(screen, rewards);
    screen->openPopup(display);
}

bool ItemGetEffect::init()
{
    setTag(TAG);
    setZ(Z);
    return true;
}

// It covers the window wherever the screen stands.
void ItemGetEffect::initUI(BaseLayer* screen, const ValueVector& list)
{
    // Kept in the layer because the pages are played later, when the caller's list may be gone.
    rewards = amountsIn(list);
    // Taps are ignored until playAllFinished turns the buttons on again.
    setEnableAllButtons(false);
    setPosition(screen->toLocal({}));

    add(Backdrop::create(SHADE));
    addPanel();
    addTitle();
    run({delay(0.3f), call(this, &ItemGetEffect::playOnePage), delay(0.7f),
         call(this, &ItemGetEffect::playAllFinished)});
}

void ItemGetEffect::addPanel()
{
    // Starts at scale 0 and grows within 0.2 seconds; the anchor keeps its upper edge in place, so
    // it unfolds from there.
    Node* panel = add(Node::create(PANEL_SIZE),
                      {.at = {width() / 2, height() - PANEL_DROP}, .anchor = TOP_CENTER, .tag = PANEL, .scale = 0});
    panel->run(scaleTo(0.2f, 1));

    const Vec2 top{PANEL_SIZE.width / 2, PANEL_SIZE.height};
    panel->add(Sprite::create("gongxihuode_beijing2_1.png"), {.at = top, .scale = 2});
    panel->add(Sprite::create("jinhuachenggongbeijing_1.png"), {.at = top, .scale = 2})->run(forever(rotateBy(3, 180)));
    panel->add(Sprite::create("ui_dunpaidi.png"), {.at = top});

    panel->add(createBanner(PANEL_SIZE.height));

    panel->add(Menu::create(), {.tag = MENU})
        ->add(createTextButton("queding", ORANGE_BUTTON, {this, &ItemGetEffect::clickButton}),
              {.at = {PANEL_SIZE.width / 2, -80}, .tag = CONFIRM});
}

void ItemGetEffect::addTitle()
{
    Sprite* title = add(Sprite::create("ui_gongxhdzi.png"), {.at = {width() / 2, height() - TITLE_DROP}, .scale = 3});
    // Invisible at first and three times its size: after 0.15 seconds it fades in quickly while it
    // springs back to normal size.
    title->setOpacity(0);
    title->run({delay(0.15f), together({fadeIn(0.05f), elasticOut(scaleTo(0.8f, 1), 1)})});
}

// --- The rewards

void ItemGetEffect::playOnePage()
{
    Node* panel = child(PANEL);
    // The icons of a page share one tag, so removal is repeated until none answers to it.
    while (panel->child(REWARD))
        panel->remove(REWARD);

    const int left = int(rewards.size()) - shownCount;
    const int count = std::min(left, PAGE);
    // The gap after the last icon doesn't count, which centres the row: five rewards are 105 * 5 -
    // 5 = 520 wide and start at 490 - 260 = 230.
    const int row = STEP * count - GAP;
    Vec2 at{PANEL_SIZE.width / 2 - float(row / 2), REWARD_Y};
    // shownCount moves on with the loop, so the next page continues where this one stops: twelve
    // rewards come as 5, 5 and 2.
    for (int i = 0; i < count; ++i, ++shownCount, at.x += STEP)
        addReward(rewards[shownCount], at, REVEAL * float(i));

    // left was taken before the loop, so it still includes this page. A full page stays for 0.2 *
    // 5 + 0.4 = 1.4 seconds before the next call clears it.
    if (left > count)
        run({delay(REVEAL * float(count) + PAGE_PAUSE), call(this, &ItemGetEffect::playOnePage)});
}

void ItemGetEffect::addReward(const Amount& reward, Vec2 at, float wait)
{
    Node* icon = user->getItemSpirte(IntToStr(reward.id), reward.count);
    icon->add(createName(reward.id), {.at = {icon->width() / 2, -10}, .anchor = TOP_CENTER});
    child(PANEL)->add(fadeInAfter(icon, wait, 0.1f), {.at = at, .anchor = BOTTOM_LEFT, .tag = REWARD});

    Sprite* flash =
        child(PANEL)->add(Sprite::createFromFile("gongxihuode_baiguang_1.png"), {.at = at, .anchor = BOTTOM_LEFT});
    flash->setOpacity(0);
    // The flash carries no REWARD tag, so clearing the page would miss it; it removes itself
    // instead.
    flash->run({delay(wait), fadeIn(0.1f), fadeOut(0.1f), removeSelf()});
}

void ItemGetEffect::playAllFinished()
{
    checkTutorial();
    setEnableAllButtons(true);
}

// --- Leaving

void ItemGetEffect::clickButton(Node* sender)
{
    if (!buttonsEnabled)
        return;
    if (sender->tag() == CONFIRM)
        close();
    else if (sender->tag() == TO_HUB)
        Screens::refreshHub();
}
