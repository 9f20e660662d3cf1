/*
 * Shows what a new level brings, as values before and after, and then leads the player on. initUI
 * builds the panel and adjusts the stamina limit and the guide to the new level. Where close leads
 * depends on the guide first and on returnMode second: without an active guide, the popup either
 * gives way to the campaign or is just removed. With one, closeByTutorial chooses between the
 * screen below, the hub and the campaign.
 */
#include "city/UserLvUpdata.h"

#include "city/MainCity.h"
#include "guide/Tutorial.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int TAG = 10016; // by which a guided step finds this popup
constexpr float PANEL_HEIGHT = 210;
constexpr float FIRST_ROW = 160;
constexpr float ROW_STEP = 40;

// Columns of the panel.
constexpr float CAPTION = 490 - 171;
constexpr float BEFORE = 490 - 42;
constexpr float ARROW = 490 + 53;
constexpr float AFTER = 490 + 114;

const TextStyle STRONG{.color = Colors::HEADING};
const TextStyle PLAIN{.color = Colors::MESSAGE};

// Steps of the guide that go on in the campaign.
constexpr int CAMPAIGN_STEPS[] = {100205, 100503, 100803, 200301, 101102, 101103};

void addRow(Node* panel, int row, const char* caption, int before, int after)
{
    // Rows run downwards: row 0 is at 160, row 2 at 80, and the new features follow at 40 as a
    // fourth row.
    const float y = FIRST_ROW - ROW_STEP * float(row);
    panel->add(Label::create(lang(caption), STRONG), {.at = {CAPTION, y}, .anchor = MIDDLE_LEFT});
    panel->add(Label::create(IntToStr(before), PLAIN), {.at = {BEFORE, y}, .anchor = MIDDLE_LEFT});
    panel->add(Sprite::create("ui_jinglljiantou.png"), {.at = {ARROW, y}});
    panel->add(Label::create(IntToStr(after), STRONG), {.at = {AFTER, y}, .anchor = MIDDLE_LEFT});
}

// Of all levels that were gained.
void addFeatures(Node* panel, const ValueMap& levels, int from, int to)
{
    std::string names;
    // The old level is left out: from 9 to 11, levels 10 and 11 are read. The first level missing
    // from the table ends the search.
    for (int level = from + 1; level <= to && levels.has(IntToStr(level)); ++level)
        for (const Value& feature : levels[IntToStr(level)]["user_lv_newfunc"].asVector())
            names += (names.empty() ? "" : ",") + lang(feature.asString());
    if (names.empty())
        return;

    const float y = FIRST_ROW - 3 * ROW_STEP;
    panel->add(Label::create(lang("xlssj04"), STRONG), {.at = {CAPTION, y}, .anchor = MIDDLE_LEFT});
    panel->add(Label::create(names, PLAIN), {.at = {BEFORE, y}, .anchor = MIDDLE_LEFT});
}

Node* createPanel(int oldLevel, int newLevel)
{
    Node* panel = createBanner(PANEL_HEIGHT);
    const ValueMap levels = user->getBaseTrainerExpMap();
    // The player's stamina is taken to include the grant already, so what was there before is
    // found by subtracting it: with 70 now and 20 granted, the row reads 50 and 70. If less is
    // left than was granted, it begins at 0.
    const int staminaBefore = std::max(0, user->stamina - user->staminaGranted(oldLevel, newLevel));
    addRow(panel, 0, "xlssj01", oldLevel, newLevel);
    addRow(panel, 1, "xlssj02", staminaBefore, user->stamina);
    addRow(panel, 2, "xlssj03", user->mostStamina(oldLevel), user->mostStamina(newLevel));
    addFeatures(panel, levels, oldLevel, newLevel);
    return panel;
}
}

bool UserLvUpdata::init()
{
    setTag(TAG);
    return true;
}

void UserLvUpdata::initUI(int oldLevel, int newLevel)
{
    celebrate({.burst = "xunlianshishengji_", .title = "ui_xunlianshisji.png", .shade = 127, .top = 251, .button = 252},
              createPanel(oldLevel, newLevel));

    user->staminaMax = user->mostStamina(newLevel);
    user->checkPowerTime();
    tutorial->checkTutorialByUserLv(user->level);
    user->updateRoleInfo(false);
}

void UserLvUpdata::close()
{
    // The branches that replace the scene don't remove the popup here, so its buttons are disabled
    // first to keep a second tap from closing it again.
    setEnableAllButtons(false);
    if (BaseLayer* screen = screenOf(this))
    {
        // The screen below becomes usable again and shows the new values, whichever way is taken
        // next.
        screen->setEnableAllButtons(true);
        screen->updataUserInfo();
    }

    if (tutorial->isActive())
        closeByTutorial();
    else if (returnMode == TO_CAMPAIGN)
        Director::replaceScene(MainCity::createScene(HubButton::CAMPAIGN));
    else
        removeFromParent();
}

// The guide goes on in the hub, or in the campaign where it was there before.
void UserLvUpdata::closeByTutorial()
{
    // It can also be called from outside, without the check that close makes.
    if (!tutorial->isActive())
        return;
    if (returnMode == TO_SCREEN)
    {
        closeWithScreen();
        // The hub is looked up after the screen has closed, and there may be none; the guide's
        // check is then skipped.
        if (MainCity* city = MainCity::getInstance())
            city->checkTutorial();
    }
    else if (returnMode == TO_CAMPAIGN && std::ranges::count(CAMPAIGN_STEPS, tutorial->previousStepID()))
    {
        closeWithScreen();
        // After any other previous step, TO_CAMPAIGN falls through to the last branch and ends in
        // the plain hub.
        Director::replaceScene(MainCity::createScene(HubButton::CAMPAIGN));
    }
    else if (MainCity* city = MainCity::getInstance(); city && returnMode == TO_SWEEP)
        city->refreshUI();
    else
        Director::replaceScene(MainCity::createScene());
}

void UserLvUpdata::closeWithScreen()
{
    // Looked up while the popup is still in its place, and held by the Ref until close has
    // returned. The popup itself may be gone after removeFromParent, so from there on only this
    // local is used, and the callers touch no member afterwards either.
    const Ref<BaseLayer> screen = screenOf(this);
    removeFromParent();
    if (screen)
        screen->close();
}
