/*
 * Runs the campaign map: the tabs for the modes, the chapters, the list of a chapter's levels and
 * the panel of one level. A new map is empty until the player's records arrive; showRecords() then
 * picks a mode and a level. From there a touch leads from chapter to list to panel, through
 * openLevels() and openLevel(), and closeLevels() undoes both. The present mode is shared by all:
 * it decides which chapters, newest level and star boxes count. Buttons, those of the panel
 * included, end in clickButton().
 */
#include "campaign/RaidMap.h"

#include "campaign/BattleQuickly.h"
#include "campaign/ChapterMap.h"
#include "campaign/ChapterStars.h"
#include "campaign/LevelList.h"
#include "campaign/LevelPanel.h"
#include "campaign/RaidStarAward.h"
#include "guide/Tutorial.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "ui/Effects.h"
#include "ui/Locks.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag // by which guided steps find the buttons
{
    BACK = 10,
    STAR_AWARDS = 11,
    MENU = 14,
    LEVELS = 15,
    PANEL = 16,
    BACK_MENU = 42
};
constexpr float STRIP = 150; // under the tabs
constexpr float TABS_DROP = 117, TAB_STEP = 76;
constexpr Size TAB{159, 63};
const TextStyle TAB_CAPTION{.color = {248, 210, 153}, .outline = {{51, 31, 24}, 1}};
const TextStyle CHOSEN_CAPTION{.outline = {{106, 66, 42}, 1}};
constexpr Vec2 CHEST{25, 25};

constexpr float CLOUDS = 0.5f; // seconds for each way

// Seconds before a level's panel pops in.
constexpr float AFTER_CHAPTER = 0.15f, AFTER_MODE = 0.25f, AFTER_MAP = 0.5f;

// Empty when elite levels are open, otherwise the reason why not. The tab takes it as its lock,
// and showMode() as its test.
std::string eliteLock()
{
    return user->getOpenLvLimit(Feature::ELITE_LEVELS).empty() ? "" : lang("xtts104");
}
}

RaidMap* RaidMap::createWithLevel(int levelID)
{
    auto* map = make<RaidMap>();
    // Only noted here. showRecords() opens the level when the first answer has come.
    map->firstLevel = levelID;
    return map;
}

RaidMap* RaidMap::createWithMode(RaidMode mode)
{
    auto* map = make<RaidMap>();
    map->firstMode = mode;
    return map;
}

bool RaidMap::init()
{
    setTag(TAG);
    // The order sets what covers what: the world lies lowest, then the controls with the shade,
    // then the list and the panel above it.
    world = add(ChapterMap::create());
    addControls();
    // The list's middle. In a window 1136 wide it is at 893.5, which leaves 20 to the right edge.
    const Vec2 place{width() - LevelList::MARGIN - LevelList::SIZE.width / 2, (height() - 53) / 2};
    levels = add(LevelList::create({this, &RaidMap::levelTapped}), {.at = place, .tag = LEVELS});
    // Half of each width, 413.5 in all, so that the panel's right edge meets the list's left one.
    const float besideList = (LevelList::SIZE.width + LevelPanel::SIZE.width) / 2;
    panel = add(LevelPanel::create(), {.at = place - Vec2{besideList, 0}, .tag = PANEL});
    takeTouches({this, &RaidMap::touched});
    keepCurrent([] { message->sendRaidRefresh(); });
    return true;
}

void RaidMap::addControls()
{
    add(NineSlice::create("ui_jingllbdihei.png", {STRIP, height()}), {.anchor = BOTTOM_LEFT});
    Menu* menu = add(Menu::create(), {.tag = MENU});
    tabs.fill(menu, {{RAID_NORMAL, "putongfuben"}, {RAID_ELITE, "jingyingfuben", eliteLock()}},
              {.at = {float(iPhoneXOffsetWidth()), height() - TABS_DROP},
               .anchor = TOP_LEFT,
               .step = {0, -TAB_STEP},
               .normal = "ui_zdayeqian_down.png",
               .selected = "ui_zdayeqian_up.png",
               .size = TAB,
               .normalCaption = TAB_CAPTION,
               .selectedCaption = CHOSEN_CAPTION});
    chest = menu->add(MenuItem::create(Sprite::create("ui_fuben_3.png"), button(this, &RaidMap::clickButton)),
                      {.at = CHEST, .anchor = BOTTOM_LEFT, .tag = STAR_AWARDS});
    shade = add(ColorLayer::create({0, 0, 0, 102}), {.visible = false});
    addScreenFrame(this, {.title = "ui_biaotizi_fuben.png",
                          .ground = "",
                          .back = button(this, &RaidMap::clickButton),
                          .menuTag = BACK_MENU,
                          .backTag = BACK});
}

void RaidMap::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    // The player's level may have risen, which can open the elite levels.
    tabs.setLock(RAID_ELITE, eliteLock());
    showChest();
}

// --- Boxes of stars

void RaidMap::showChest()
{
    const auto all = ChapterStars::count();
    // The chest shines if any chapter of this mode has a box to claim. The chapters of the other
    // mode do not count.
    const bool canOpen = std::ranges::any_of(all, [this](const auto& entry) {
        const auto& [chapter, stars] = entry;
        return modeOf(chapter) == mode && stars.isBegun && stars.canClaim();
    });
    // The picture is replaced only when the answer changes, so that a shining chest does not start
    // over with each update.
    if (std::exchange(chestShines, canOpen) != canOpen)
        chest->setNormalNode(canOpen ? playForever("fubenbaoxiang_", 0.05f) : Sprite::create("ui_fuben_3.png"));
}

void RaidMap::openStarAwards()
{
    if (!panel->isOpen())
        openPopup(RaidStarAward::create(RaidMode(mode)));
}

// --- Modes

// The new one is there when the clouds part again.
void RaidMap::switchMode(RaidMode newMode)
{
    if (panel->isOpen() || newMode == mode)
        return;
    // Forgets the level last fought. openNextLevel() would otherwise go back to it, and to its
    // mode.
    user->raidLevelID = 0;
    if (newMode == RAID_ELITE && !canEnter(this, Feature::ELITE_LEVELS, "xtts104"))
        return;
    // Off for the whole second in which the clouds close and part.
    setEnableAllButtons(false);
    addCloud("sx_yun2.png", true);
    addCloud("sx_yun1.png", false);
    const auto change = [this, newMode] {
        if (showMode(newMode))
            openNextLevel();
    };
    const auto end = [this] {
        setEnableAllButtons(true);
        checkTutorial();
    };
    // The mode changes after half a second, when the clouds have come all the way in. The guide is
    // asked only at the end, when the buttons work again.
    run({delay(CLOUDS), call(this, change), delay(CLOUDS), call(this, end)});
}

void RaidMap::addCloud(const char* picture, bool isLeft)
{
    Sprite* cloud = add(Sprite::createFromFile(picture), {.at = {isLeft ? 0 : width(), 0}});
    // The cloud begins just outside the window, its inner edge on the window's border.
    cloud->setAnchor(isLeft ? BOTTOM_RIGHT : BOTTOM_LEFT);
    if (cloud->found())
        cloud->setScale(height() / cloud->height());
    // The box has the scaled width: a picture 800 wide at scale 1.25 must travel 1000.
    const Vec2 way{isLeft ? cloud->box().width : -cloud->box().width, 0};
    cloud->run({moveBy(CLOUDS, way), moveBy(CLOUDS, way * -1), removeSelf()});
}

// True only if the mode has really changed. It is false for the mode already shown and for locked
// elite levels, and then everything stays as it was.
bool RaidMap::showMode(RaidMode newMode)
{
    if (newMode == mode || (newMode == RAID_ELITE && !eliteLock().empty()))
        return false;
    closeLevels();
    // Set before showChest(), which counts only chapters of the present mode.
    mode = newMode;
    tabs.setLock(RAID_ELITE, eliteLock());
    tabs.select(mode);
    world->show(newMode);
    showChest();
    return true;
}

// --- Chapters and levels

void RaidMap::touched(const Touch& touch)
{
    if (levels->isOpen())
    {
        // A touch beside the list and the panel only closes them. It does not also reach a tab or
        // chapter below.
        if (!levels->contains(touch) && !(panel->isOpen() && panel->contains(touch)))
            closeLevels();
    }
    else if (const int tab = tabs.chosenAt(touch); tab != NO_TAG)
        switchMode(RaidMode(tab));
    else if (tabs.item(RAID_ELITE)->contains(touch))
        return; // it is locked, and has told why
    else if (const Node* chapter = world->tappedRow(touch); chapter && openLevels(chapter->tag(), true))
        openLevel(levels->lastOpen(), AFTER_CHAPTER);
}

void RaidMap::levelTapped(const Tapped& tapped)
{
    // The touch was in the list but on no row.
    if (!tapped.row)
        return;
    const int index = tapped.row->tag();
    if (index == NO_TAG)
        showTips(lang(Texts::EARLIER_LEVELS_FIRST));
    else if (tapped.part == LevelRow::FIGHT)
        startBattle(index);
    else
        openLevel(index, 0);
}

bool RaidMap::openLevels(int chapterID, bool popsIn)
{
    const std::string key = IntToStr(chapterID);
    const int limit = user->getBaseRaidMap()[key]["lv_limit"].asInt();
    const bool isOpen = user->getRaidIsActivity(key);
    if (isOpen)
        levels->open(chapterID, popsIn);
    else
        showTips(user->level < limit ? formatText(lang("fbxt034"), limit) : lang("fbxt028"));
    return isOpen;
}

void RaidMap::openLevel(int index, float wait)
{
    if (!levels->row(index))
        return;
    levels->choose(index);
    const Value level = levels->level(index);
    // A tap on the level already shown must not make the panel pop in again.
    if (level["levelID"].asInt() == panel->levelID())
        return;
    // While the panel is open the map below is dimmed and has no touch of its own. closeLevels()
    // must take back both.
    world->setOwnTouch(false);
    shade->setVisible(true);
    panel->open(level, wait);
}

void RaidMap::closeLevels()
{
    levels->close();
    panel->close();
    shade->setVisible(false);
    world->setOwnTouch(true);
}

// Opens a level of the present mode without a tap. True means that its chapter's list is open; if
// the level itself is locked, openLevel() leaves the panel alone.
bool RaidMap::showLevel(int levelID, float wait)
{
    const int chapter = user->getBaseLevelMap()[IntToStr(levelID)]["campaign"].asInt();
    if (modeOf(chapter) != mode)
        return false;
    world->moveTo(chapter);
    if (!openLevels(chapter, false))
        return false;
    const int index = levels->indexOf(levelID);
    // open() has scrolled to the last open level, which need not be this one.
    levels->reveal(index);
    openLevel(index, wait);
    return true;
}

// Who comes back from an older level sees that one again.
void RaidMap::openNextLevel()
{
    // If that level can't be shown, the newest one is tried instead.
    if (user->raidLevelID != 0 && !user->raidIsTopLevel && openPanelWithLevel(user->raidLevelID))
        return;
    const int newest = newestLevel();
    const int chapter = user->getBaseLevelMap()[IntToStr(newest)]["campaign"].asInt();
    logLine("已打篇章:%i 关卡:%i 跳转篇章:%i 关卡:%i", chapter, newest, chapter, newest);
    if (newest != 0)
        showLevel(newest, AFTER_MODE);
}

// The open level with the highest id in an open chapter of the present mode, or 0. Ids are
// compared as numbers, since as text 10 would come before 9.
int RaidMap::newestLevel() const
{
    int newest = 0;
    for (const auto& [key, level] : user->getBaseLevelMap())
    {
        const int id = StrToInt(key);
        const std::string chapter = level["campaign"].asString();
        if (id > newest && modeOf(StrToInt(chapter)) == mode && user->getRaidIsActivity(chapter) &&
            user->getLevelIsActivity(key))
            newest = id;
    }
    return newest;
}

// --- By the guide

bool RaidMap::openPanelWithLevel(int levelID)
{
    // The result is of no use here: it is also false when the mode is already the right one.
    // showLevel() checks the mode itself.
    showMode(modeOf(user->getBaseLevelMap()[IntToStr(levelID)]["campaign"].asInt()));
    return showLevel(levelID, AFTER_MAP);
}

Node* RaidMap::levelCell(int index)
{
    return levels->row(index);
}

// --- Buttons

void RaidMap::clickButton(Node* sender)
{
    // Holds for the panel's buttons too, as they come through here.
    if (!buttonsEnabled)
        return;
    // Buttons from several places meet in this switch, so their tags must differ.
    switch (sender->tag())
    {
    case BattleQuickly::SWEEP_ONCE:
        return sweep(false);
    case BattleQuickly::SWEEP_SEVERAL:
        return sweep(true);
    case BACK:
        return goBack();
    case STAR_AWARDS:
        return openStarAwards();
    case RAID_ELITE:
        return switchMode(RAID_ELITE);
    }
}

void RaidMap::goBack()
{
    // The first press closes the list and the panel, the next one leaves the map.
    if (levels->isOpen())
        closeLevels();
    else
        close();
}

void RaidMap::close()
{
    user->targetItemID = -1;
    leave();
}
