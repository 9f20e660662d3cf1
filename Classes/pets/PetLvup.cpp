/*
 * Supplies PetBench with what is special about the growth screen: its look, its tabs and a pane
 * for each. All of it hangs on one table, from which createTabs() makes the tab bar and
 * createPane() the matching pane. Choosing pets and switching tabs stay with the base class.
 */
#include "pets/PetLvup.h"

#include "pets/GrowthPanes.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int BACK = 77;

// One row holds all that the two methods need, so a further tab takes no more than a further row.
struct GrowthTab
{
    PetUpdataType tag;
    const char* caption;
    const char* feature; // must be open; none: always
    const char* redTip;  // or none
    BenchPane* (*create)();
    int pane; // its tag
};
// The rows' order is the tabs' order, and a row's position is also the index of its red dot.
constexpr GrowthTab TABS[] = {
    {PET_EVOLUTION, "jinhua", nullptr, "KEY_RED_PET_QUALITY", createEvolutionPane, 16},
    {PET_LEVEL, "shengji", Feature::PET_LEVELS, nullptr, createLevelPane, 13},
    {PET_STARS, "shengxing", nullptr, "KEY_RED_PET_STAR", createStarPane, 15},
    {PET_SKILL, "jineng", Feature::PET_SKILLS, nullptr, createSkillPane, 19},
    {PET_SECRET_SKILLS, "aoyi", Feature::SECRET_SKILLS, "KEY_RED_PET_AOYI", createSecretSkillPane, 17},
};
}

PetLvup::PetLvup()
    : PetBench({.tag = TAG,
                .backTag = BACK,
                .title = "ui_biaotizi_jinglpy.png",
                .redTips = "PetLvup",
                .headTip = "KEY_RED_PET_TRAIN_MENU",
                .shift = float(iPhoneXOffsetWidth()),
                .figure = 412,
                .tabs = {9, -3},
                .tabStep = 140,
                .pane = {407, 12, 488, 488}})
{
}

std::vector<TabBar::Tab> PetLvup::createTabs()
{
    std::vector<TabBar::Tab> tabs;
    // tabs.size() is read before the tab is added, so it is the row's own position: 2 for the
    // stars. Tabs without a feature get an empty lock.
    for (const GrowthTab& tab : TABS)
        tabs.push_back({.tag = tab.tag,
                        .caption = tab.caption,
                        .lock = tab.feature ? user->getOpenLvLimit(tab.feature) : "",
                        .dot = tab.redTip ? redTips.create(petID(), int(tabs.size()), tab.redTip) : nullptr});
    return tabs;
}

BenchPane* PetLvup::createPane(int tag)
{
    // The tag must be one from TABS, as the result of the search is used without a check; tags
    // made by createTabs() are.
    const GrowthTab& tab = *std::ranges::find(TABS, PetUpdataType(tag), &GrowthTab::tag);
    BenchPane* pane = tab.create();
    // The pane's tag differs from the tab's, and guided steps look for this one.
    pane->setTag(tab.pane);
    return pane;
}
