#pragma once

#include "guide/GuidedMap.h"
#include "player/CampaignProgress.h"
#include "ui/HttpDelegate.h"
#include "ui/Screens.h"
#include "ui/TabBar.h"

class ChapterMap;
class LevelList;
class LevelPanel;

// The campaign: a world that scrolls, and on it the chapters of one mode. A chapter opens the list of its levels, from
// which they are fought, and a level the panel from which it is swept.
class RaidMap : public HttpDelegate, public GuidedMap
{
public:
    static constexpr int TAG = HubButton::CAMPAIGN; // by which guided steps find it
    static constexpr const char* GROUND = "ui_shijiebg_1.png";
    static RaidMode modeOf(int chapterID) { return isEliteChapter(chapterID) ? RAID_ELITE : RAID_NORMAL; }

    static RaidMap* createWithLevel(int levelID); // opened on that level
    static RaidMap* createWithMode(RaidMode mode);
    bool init() override;

    void close() override;
    void clickButton(Node* sender) override;
    void updataUserInfo() override;

    // --- By the guide
    bool openPanelWithLevel(int levelID) override;
    Node* levelCell(int index) override;
    void startBattle(int index) override;

    // --- What the server answers (RaidBattles.cpp)
    void buyResCallBack(MoneyType type, int amount) override;

private:
    void answered(Package& reply) override;
    void addControls();
    void showChest(); // it shines when a box of stars can be opened
    void openStarAwards();

    // --- Modes
    void switchMode(RaidMode newMode); // behind clouds
    void addCloud(const char* picture, bool isLeft);
    bool showMode(RaidMode newMode);

    // --- Chapters and levels
    void touched(const Touch& touch);
    void levelTapped(const Tapped& tapped);
    bool openLevels(int chapterID, bool popsIn);
    void openLevel(int index, float wait);
    void closeLevels();
    bool showLevel(int levelID, float wait);
    void openNextLevel();    // the one to play next
    int newestLevel() const; // of this mode that is open; 0: none
    void goBack();

    // --- Battles and sweeps (RaidBattles.cpp)
    void sweep(bool several);
    bool hasBattlesLeft(int levelID);
    void showRecords(Package& reply);
    void showSweep(Package& reply);
    void enterBattle(Package& reply);

    SpriteSheets sheets{"raid.plist", "fubenbaoxiang.plist"};
    ChapterMap* world = nullptr;
    LevelList* levels = nullptr;
    LevelPanel* panel = nullptr;
    Node* shade = nullptr; // behind the panel
    TabBar tabs;
    MenuItem* chest = nullptr;
    bool chestShines = false;

    int mode = NO_TAG;  // a RaidMode, once the records are there
    int firstLevel = 0; // what is shown then; 0: the level to play next
    RaidMode firstMode = RAID_NORMAL;
    int askedLevel = 0;        // of the battle or the sweep that the server was asked for
    bool askedSeveral = false; // rounds of it
};
