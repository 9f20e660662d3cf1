/*
 * Builds a battle's column of buttons and decides which of them the player may use. RIGHTS holds
 * the fixed rules for each kind of battle, while campaign battles and the speed and exit buttons
 * depend on the player's own progress. isOpen() serves both the lock drawn on a button and the
 * answer to a press, so the two follow the same rule. A new speed is stored for the account, shown
 * by rebuilding the buttons and then passed to the scene. The static methods about auto battle
 * work without a menu.
 */
#include "battle/BattleMenu.h"

#include "battle/BattleScene.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/UDIDHelpertql.h"
#include "ui/Texts.h"

namespace
{
// What each kind of battle allows. Empty texts: always.
struct Rights
{
    // Asked only where skipsWithVip is empty, and not for the campaign, where stars decide.
    bool canSkip = true;
    const char* skipsWithVip = ""; // the field of the VIP level's row
    const char* whyNoSkip = "gnts31";
    bool canSwitchAuto = true;
    bool remembersAuto = false;
    bool isAuto = false; // at first, where it isn't remembered
    bool canLeave = false;
};

// Indexed by BattleType, so the rows must keep the order of its values; a row out of place would
// give its rights to another kind of battle.
constexpr Rights RIGHTS[BATTLE_TYPES] = {
    {},
    {.remembersAuto = true, .canLeave = true},                                                       // campaign
    {.skipsWithVip = "pvp_pass", .whyNoSkip = "xtts013", .canSwitchAuto = false, .isAuto = true},    // arena
    {.canSkip = false, .remembersAuto = true},                                                       // challenge
    {.skipsWithVip = "trial_pass", .whyNoSkip = "xtts013", .remembersAuto = true, .canLeave = true}, // trial
    {},                                                                                              // park
    {.remembersAuto = true},                                                                         // world boss
    {},                                                                                              // rival
    {},                                                                                              // guild raid
    {.canLeave = true},                                                                              // endless
    {.skipsWithVip = "elfLeague_pass", .whyNoSkip = "xtts277"},                                      // league
};

constexpr int ALL_STARS = 3;
// A higher limit needs a picture for each new speed, as icon() puts the number into the name: 2
// gives ui_zhandouann_2bei.png.
constexpr int FASTEST = 2;

// getOpenLvLimit() returns the reason why a feature is still closed, so an empty text means that
// it is open.
bool isOpenFor(const char* feature)
{
    return user->getOpenLvLimit(feature).empty();
}

// Settings are kept for each account on each server.
std::string accountKey(const char* name)
{
    // With another format, settings that are already saved would no longer be found.
    return formatText("%s%s%d", name, user->loginName.c_str(), user->serverID);
}

// The type's number goes last, so kinds of battle remember auto separately: login "ann" on server
// 3 with type 1 gives a key ending in "ann31".
std::string autoKey(BattleType type)
{
    return accountKey("KEY_LOCAL_USER_AUTO_BATTLE") + IntToStr(type);
}
}

bool BattleMenu::init()
{
    if (!Menu::init())
        return false;
    // Reads the scene's order and size, so both must be set before the menu is created.
    refresh();
    return true;
}

void BattleMenu::refresh()
{
    // Icons and locks are chosen while a button is built, so a change shows only after building
    // them anew.
    removeChildren();
    addButton(SKIP, 350);
    addButton(SPEED, 280);
    addButton(AUTO, 210);
    if (RIGHTS[scene->order.type].canLeave)
        addButton(EXIT, scene->height() - 80);
}

void BattleMenu::addButton(Button button, float y)
{
    Sprite* plate = Sprite::create("ui_zhandouanndi.png");
    plate->add(Sprite::create(icon(button)), {.at = plate->size().center()});
    if (!isOpen(button))
        plate->add(Sprite::create("ui_zhandou_zdzhandousuo.png"), {.at = {0, plate->height()}, .anchor = TOP_LEFT});
    // pressed() learns from this tag which button it was.
    add(MenuItem::create(plate, {this, &BattleMenu::pressed}),
        {.at = {scene->width(), y}, .anchor = MIDDLE_RIGHT, .tag = button});
}

std::string BattleMenu::icon(Button button) const
{
    switch (button)
    {
    case SKIP:
        return "ui_zhandouann_tiaoguo.png";
    case SPEED:
        return formatText("ui_zhandouann_%dbei.png", user->battleSpeed);
    case AUTO:
        return scene->isAuto ? "ui_zhandouann_zidonganx.png" : "ui_zhandouann_zidong.png";
    default:
        return "ui_zhandouann_tuichu.png";
    }
}

bool BattleMenu::isOpen(Button button) const
{
    const BattleType type = scene->order.type;
    switch (button)
    {
    case SKIP:
        // One or two stars are not enough to skip a campaign level.
        if (type == BATTLE_CAMPAIGN)
            return user->getUserLevelMap()[scene->order.levelId]["levelStar"].asInt() == ALL_STARS;
        // The first character of an empty text is 0, which counts as false. Where a field is
        // named, the row of the player's VIP level decides alone.
        if (*RIGHTS[type].skipsWithVip)
            return user->getBaseVipMap()[IntToStr(user->vipLevel)][RIGHTS[type].skipsWithVip].asInt() == 1;
        return RIGHTS[type].canSkip;
    case SPEED:
        return isOpenFor(Feature::FAST_BATTLE);
    case AUTO:
        return canSwitchAuto(type);
    default:
        return isOpenFor(Feature::LEAVE_BATTLE);
    }
}

std::string BattleMenu::whyLocked(Button button) const
{
    switch (button)
    {
    case SKIP:
        return lang(RIGHTS[scene->order.type].whyNoSkip);
    case SPEED:
        return lang("gnts27");
    case AUTO:
        return lang("gnts11");
    default:
        return user->getOpenLvLimit(Feature::LEAVE_BATTLE);
    }
}

void BattleMenu::pressed(Node* item)
{
    const auto button = Button(item->tag());
    // Such a press is dropped without a tip, even on a locked button.
    if (scene->battleStage == Battle::NOT_STARTED || scene->outcome != Battle::OPEN)
        return;
    if (!isOpen(button))
        return scene->showTips(whyLocked(button));
    if (button == SKIP)
        scene->skipRest();
    else if (button == SPEED)
        changeSpeed();
    else if (button == AUTO)
        scene->setAuto();
    else
        scene->leaveBattle();
}

void BattleMenu::changeSpeed()
{
    // Goes from 1 to 2 and back to 1; a stored value above 2 also returns to 1.
    user->battleSpeed = user->battleSpeed >= FASTEST ? 1 : user->battleSpeed + 1;
    UDIDHelpertql::saveDataForInt(accountKey("KEY_LOCAL_USER_SPEED").c_str(), user->battleSpeed);
    refresh();
    scene->resetSpeed();
}

// --- Auto battle

bool BattleMenu::canSwitchAuto(BattleType type)
{
    // For the campaign the player's progress decides, and canSwitchAuto in its row is not read.
    return type == BATTLE_CAMPAIGN ? isOpenFor(Feature::AUTO_BATTLE) : RIGHTS[type].canSwitchAuto;
}

bool BattleMenu::startsOnAuto(BattleType type)
{
    if (!RIGHTS[type].remembersAuto)
        return RIGHTS[type].isAuto;
    // A saved "on" counts only while the player may switch; otherwise the battle would begin on
    // auto with the button locked.
    return canSwitchAuto(type) && UDIDHelpertql::getDataForBool(autoKey(type).c_str());
}

void BattleMenu::rememberAuto(BattleType type, bool isAuto)
{
    UDIDHelpertql::saveDataForBool(autoKey(type).c_str(), isAuto);
}
