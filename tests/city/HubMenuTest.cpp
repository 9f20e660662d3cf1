/*
 * Checks which buttons the hub's menu holds for a given player, where they stand, what they open
 * and when the campaign button carries its hint. Tests set up the shared user and then call
 * enter(); a later change shows once the menu is built again, by initMenuUI() or by closing what a
 * button has opened.
 */
#include "city/HubMenu.h"
#include "Opened.h"
#include "Stage.h"
#include "city/FirstBlood.h"
#include "city/MainCity.h"
#include "guide/Tutorial.h"
#include "player/Feature.h"
#include "ui/Screens.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace
{
constexpr int HALO = 1000;

class HubButtons : public testing::Test
{
protected:
    // With a head of 0 the hub would ask for a new player's name.
    HubButtons() { user->headImage = 1; }

    void enter() { city = stage.show(MainCity::create()); }

    void tap(int button) { stage.tap(city->child(HubMenu::TAG)->child(button)); }

    // The buttons of a row, from the right.
    std::string rowAt(float y)
    {
        std::vector<Ref<Node>> buttons = city->child(HubMenu::TAG)->children();
        // A row is recognised by its exact height, so a button moved by a single point drops out
        // of the result.
        std::erase_if(buttons, [y](Node* button) { return button->y() != y; });
        std::ranges::sort(buttons, std::greater(), [](Node* button) { return button->x(); });
        std::string row;
        for (Node* button : buttons)
            row += formatText("%i:%i ", button->tag(), int(button->x()));
        return row;
    }
    std::string topRow() { return rowAt(515); }
    std::string events() { return rowAt(430); }

    bool showsHint() { return city->child(HubMenu::TAG)->child(HubButton::CAMPAIGN)->child(HALO); }

    Stage stage;
    MainCity* city = nullptr;
};
}

TEST_F(HubButtons, HoldsWhatThePlayerCanUseNow)
{
    user->baseActiveButtonMap = {};
    user->openServerDay = 7;
    user->sevenDayLoginCount = 6;
    enter();
    EXPECT_EQ(topRow(), "27:1033 23:946 25:859 22:772 49:685 21:598 ");
    EXPECT_EQ(events(), "40:1033 35:946 36:859 42:772 43:685 ");

    const auto event = [](const char* type) {
        return ValueMap{
            {"type", type}, {"server_id", ValueVector{0, 9}}, {"start_time", "0"}, {"end_time", "9999999999999"}};
    };
    // The first state lies just inside its limits, with day 7 and six logins. Now day 8, a seventh
    // login and a recharge take away 21 and the five old events, and the two running ones add 47
    // and 48. Each row fills from the right in steps of 87, from 1033 to 946 and so on.
    user->baseActiveButtonMap = {{"1", event("3")}, {"2", event("4")}};
    user->openServerDay = 8;
    user->sevenDayLoginCount = 7;
    user->rechargeBoughtMap["1"] = 1;
    city->initMenuUI();
    EXPECT_EQ(topRow(), "27:1033 23:946 25:859 22:772 49:685 ");
    EXPECT_EQ(events(), "47:1033 48:946 ");
}

TEST_F(HubButtons, EachButtonOpensSomethingThatLeadsBack)
{
    user->level = 99;
    enter();
    // Tags are kept instead of nodes, because closing a popup can rebuild the menu while the loop
    // below is still running.
    std::vector<int> tags;
    for (const Ref<Node>& button : city->child(HubMenu::TAG)->children())
        if (button->tag() > 0 && button->tag() != HubButton::GUILD) // the server knows where that leads
            tags.push_back(button->tag());
    EXPECT_GT(tags.size(), 20u);
    for (const int tag : tags)
    {
        SCOPED_TRACE(tag);
        const int before = city->childCount();
        city->press(tag);
        ASSERT_GT(city->childCount(), before);
        EXPECT_FALSE(city->buttonsEnabled);
        openedOver(city)->close();
        EXPECT_TRUE(city->buttonsEnabled);
        EXPECT_EQ(city->childCount(), before);
        EXPECT_TRUE(city->child(HubMenu::TAG)->visible());
    }
}

TEST_F(HubButtons, SaysWhyAFeatureIsClosed)
{
    user->level = 5;
    enter();
    // Entering the hub sends requests of its own. They are dropped here, so that the empty result
    // below speaks for the taps alone.
    stage.forgetSent();
    for (const auto& [button, feature] : {std::pair{HubButton::SHOP, Feature::SHOP},
                                          {HubButton::TALENTS, Feature::TALENTS},
                                          {HubButton::GUILD, Feature::GUILD}})
    {
        tap(button);
        EXPECT_TRUE(stage.shows(user->getOpenLvLimit(feature)));
        EXPECT_TRUE(city->buttonsEnabled);
    }
    EXPECT_EQ(stage.sent(), "");
    city->press(26);
    EXPECT_TRUE(stage.shows(lang("xtts070")));
}

TEST_F(HubButtons, TheFirstRechargeLeadsToTheGiftThatItHasEarned)
{
    enter();
    tap(HubButton::FIRST_RECHARGE);
    ASSERT_TRUE(stage.find<FirstBlood>());
    stage.find<FirstBlood>()->close();

    // The same button now leads to the gift of VIP1. Once the purchase is recorded, closing that
    // screen rebuilds the menu without the button.
    user->vipExp = 60;
    tap(HubButton::FIRST_RECHARGE);
    EXPECT_TRUE(stage.shows("VIP1"));
    user->rechargeBoughtMap["1"] = 1;
    openedOver(city)->close();
    EXPECT_FALSE(stage.find(HubButton::FIRST_RECHARGE));
}

TEST_F(HubButtons, BeginnersAreLedToTheCampaign)
{
    user->level = 18;
    enter();
    EXPECT_TRUE(showsHint());
    city->initMenuUI();
    EXPECT_TRUE(showsHint()) << "lost with the old buttons";

    user->baseTutorialMap = {{"1", ValueMap{{"ID", 1}, {"scenarios", 99}}}};
    tutorial->loadData(1);
    // The waits end 61, 121 and 181 seconds after the start, each just past a full minute, so a
    // check made once a minute has run before each look at the hint.
    stage.wait(61);
    EXPECT_FALSE(showsHint()) << "a guide leads the player now";
    tutorial->stop();
    stage.wait(60);
    EXPECT_TRUE(showsHint());

    user->level = 19;
    stage.wait(60);
    EXPECT_FALSE(showsHint());
}
