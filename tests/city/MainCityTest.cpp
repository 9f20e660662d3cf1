/*
 * Exercises the hub as the scene that the rest of the game comes back to: its timer, the screens
 * it opens by a code, the guild, the news and the pets of the main formation. Tests prepare the
 * shared user and let enter() build a new hub; setCurrVisit(false) and setCurrVisit(true) then
 * stand for leaving it and coming back. Replacing a hub is covered too, because getInstance() and
 * the reports of red dots are shared between the old and the new one.
 */
#include "city/MainCity.h"
#include "Opened.h"
#include "Stage.h"
#include "city/Advertising.h"
#include "city/HubMenu.h"
#include "city/HubPets.h"
#include "city/MyInfo.h"
#include "city/NewUser.h"
#include "city/SignLayer.h"
#include "draws/Explore.h"
#include "engine/scene/Stagehand.h"
#include "equipment/PetEquip.h"
#include "guide/BlockLayer.h"
#include "guide/Tutorial.h"
#include "items/Rewards.h"
#include "local/replies/City.h"
#include "local/replies/Draws.h"
#include "local/replies/Guild.h"
#include "pets/PetLvup.h"
#include "player/Formation.h"
#include "player/GlobalSchedule.h"
#include "player/Report.h"
#include "ui/Screens.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
class City : public testing::Test
{
protected:
    City() { user->headImage = 1; }

    MainCity* enter(int code = 0)
    {
        Director::replaceScene(MainCity::createScene(code));
        // The tick lets the change of scene take place, so that the instance returned is the new
        // hub.
        stage.tick();
        return MainCity::getInstance();
    }

    bool isHidden(MainCity* city) { return !city->child(HubMenu::TAG)->visible(); }

    // The keys are pet IDs and the values their places. The player is given each pet before the
    // formation that names it is stored.
    void place(const ValueMap& formation)
    {
        for (const auto& [petID, position] : formation)
            stage.givePet(petID, 7);
        user->setUserEmbattleMapByKey(Formation::MAIN, formation);
    }

    Stage stage;
};
}

TEST_F(City, KeepsTheSessionAlive)
{
    enter();
    EXPECT_EQ(stage.countSent(SYNC_DATA), 1);
    stage.wait(40);
    enter();
    // countSent() counts what was sent since it was last asked. The second hub syncs on entering
    // and starts a new minute: the timer of the first would have fired 20 seconds later, so the 0
    // after 59 seconds shows that it ended with its hub. Two seconds more make 61, and the next
    // sync is out.
    EXPECT_EQ(stage.countSent(SYNC_DATA), 1);
    stage.wait(59);
    EXPECT_EQ(stage.countSent(SYNC_DATA), 0);
    stage.wait(2);
    EXPECT_EQ(stage.countSent(SYNC_DATA), 1);
}

TEST_F(City, WhatIsReceivedThereDecidesAboutUpgradesOfPets)
{
    constexpr const char* PET = "1000001";
    place({{PET, 1}});
    ValueMap pets = user->getUserPetsMap();
    pets[PET]["KEY_PET_TIPS_STAR_NEED"] = ValueVector{MONEY_GOLD, 4000};
    user->setUserPetsMap(pets);
    // The gold received is exactly the 4000 that the star needs, so an equal amount has to count
    // as enough. The flag must be updated by receiving, without the hub being entered again.
    receiveRewards(enter(), {MONEY_GOLD, 4000});
    EXPECT_TRUE(user->getUserPetsMap()[PET]["KEY_PET_TIPS_STAR"].asBool());
}

TEST_F(City, TellsTheServerOnceThatFormationsHaveChanged)
{
    user->embattleSyncPending = true;
    MainCity* city = enter();
    EXPECT_EQ(stage.countSent(EMBATTLE_SYNC), 1);
    user->embattleSyncPending = true;
    // Leaving the hub sends nothing and keeps the flag. Coming back sends the request and clears
    // the flag, so the updateSync() after it adds no second one.
    city->setCurrVisit(false);
    EXPECT_EQ(stage.countSent(EMBATTLE_SYNC), 0);
    city->setCurrVisit(true);
    city->updateSync();
    EXPECT_EQ(stage.countSent(EMBATTLE_SYNC), 1);

    city->openPopup(make<BaseLayer>());
    user->embattleSyncPending = true; // a screen that the popup has led to
    user->rechargeBoughtMap["1"] = 1;
    // Closing a popup counts as coming back too: it sends what is pending and builds the menu
    // anew.
    openedOver(city)->close();
    EXPECT_EQ(stage.countSent(EMBATTLE_SYNC), 1);
    EXPECT_FALSE(stage.find(HubButton::FIRST_RECHARGE)) << "it has been bought";
}

TEST_F(City, ANewHubTakesOverFromTheOldOne)
{
    const Weak<MainCity> old = enter();
    MainCity* city = enter();
    EXPECT_FALSE(old);
    EXPECT_EQ(MainCity::getInstance(), city);

    user->setSyncRedTipsMap(Report::MAIL, true);
    // The dot is the last child of its button.
    EXPECT_TRUE(city->child(HubMenu::TAG)->child(HubButton::MAIL)->children().back()->visible())
        << "the end of the old hub took the new one's red dots";

    stage.show(Node::create());
    EXPECT_FALSE(MainCity::getInstance());
}

TEST_F(City, OpensWhereThePlayerComesFrom)
{
    place({{"1000001", 2}});
    using enum ChallengeButton::Tag;
    constexpr int CODES[] = {HubButton::CAMPAIGN, HubButton::DRAWS, ARENA,    RIVALS,     LEAGUE,
                             ACTIVITIES,          TRIAL_TOWER,      PET_PARK, WORLD_BOSS, ENDLESS_BATTLE,
                             PetEquip::TAG,       PetLvup::TAG};
    // A code opens its screen over a hidden hub, and closing that screen must bring back a hub
    // that can be used, whether or not the newest level was being played.
    for (const int code : CODES)
        for (const bool newestLevel : {true, false})
        {
            SCOPED_TRACE(code);
            user->raidIsTopLevel = newestLevel;
            user->raidLevelID = 1'900'101;
            MainCity* city = enter(code);
            EXPECT_TRUE(isHidden(city));
            openedOver(city)->close();
            EXPECT_FALSE(isHidden(city));
            EXPECT_TRUE(city->buttonsEnabled);
        }
    enter();
    EXPECT_FALSE(stage.shows(lang("xtts070"))) << "from nowhere is no unknown place";
}

TEST_F(City, LeadsToThePlayersGuildOrToAllOfThem)
{
    // The hub locks its buttons while it waits for the answer. Each case below ends the wait in
    // another way, and each starts from a new hub.
    const auto askForGuild = [this] {
        MainCity* city = enter();
        stage.tapTag(HubButton::GUILD);
        EXPECT_FALSE(city->buttonsEnabled);
        return city;
    };
    MainCity* city = askForGuild();
    stage.reply(acceptedReply(GUILD_INTO)); // without its field
    EXPECT_TRUE(city->buttonsEnabled);
    EXPECT_FALSE(isHidden(city));

    city = askForGuild();
    stage.refuse("xtts002");
    EXPECT_TRUE(stage.shows(lang("xtts002")));
    EXPECT_TRUE(city->buttonsEnabled);

    // The answer to some other request arrives through the same hub and must not be read as an
    // entry into a guild.
    city->ask([] { message->sendExplore(2, 1); }); // as a guided step may
    stage.reply(drawResult({}));
    EXPECT_EQ(user->guildState, 0);

    city = askForGuild();
    stage.reply(guildEntry(0));
    // With state 0 a screen opens over the hidden hub. With state 3 the player has a guild, and
    // its scene replaces the hub, which leaves no instance behind.
    EXPECT_TRUE(isHidden(city));

    askForGuild();
    stage.reply(guildEntry(3));
    EXPECT_EQ(user->guildState, 3);
    EXPECT_FALSE(MainCity::getInstance());
}

TEST_F(City, AsksNewPlayersForTheirNameBeforeItGuidesThem)
{
    user->baseTutorialMap = {{"1", ValueMap{{"ID", 1}, {"type", GuideStep::TALK}, {"scenarios", 0}}}};
    tutorial->loadData(1);
    // Head 0 marks a player who has not chosen a name yet. The guide's blocking layer must not lie
    // over that question, so it appears just in the second round.
    for (const int head : {0, 2})
    {
        user->headImage = head;
        enter();
        EXPECT_EQ(stage.find<NewUser>() != nullptr, head == 0);
        EXPECT_EQ(stage.find<BlockLayer>() != nullptr, head != 0);
    }
}

TEST_F(City, OpensNewsByItselfOnceAndNotDuringAGuide)
{
    stage.givePictures({"spring.png"}, {800, 400});
    user->adList = {"spring"};
    user->systemSwitchMap["KEY_LOAD_ISFIRSTLOGIN"] = 1;
    user->baseTutorialMap = {{"1", ValueMap{{"ID", 1}, {"scenarios", 99}}}};
    // The loaded step keeps the guide running until stop() is called, and the news have to wait
    // that long.
    tutorial->loadData(1);
    MainCity* city = enter();
    const auto newsIsOpen = [&](bool expected) {
        EXPECT_EQ(stage.find<Advertising>() != nullptr, expected);
        EXPECT_EQ(stage.find<SignLayer>() != nullptr, expected);
    };
    newsIsOpen(false);
    tutorial->stop();
    city->refreshUI();
    newsIsOpen(true);
    // Both open together, and the pictures must be closed before the layer beneath them can be
    // used.
    EXPECT_TRUE(Stagehand::inFront(*stage.find<Advertising>(), *stage.find<SignLayer>()));
    city->setCurrVisit(false);
    city->refreshUI();
    // After the hub has been left, a refresh must neither keep the news nor open them a second
    // time, and no lock may remain on the buttons.
    newsIsOpen(false);
    EXPECT_TRUE(city->buttonsEnabled);
}

TEST_F(City, NewsWaitForAScreenToWhichALinkLeads)
{
    stage.givePictures({"spring.png"}, {800, 400});
    user->adList = {"spring"};
    user->systemSwitchMap["KEY_LOAD_ISFIRSTLOGIN"] = 1;
    MainCity* city = enter(HubButton::DRAWS);
    const auto* news = stage.find<Advertising>();
    ASSERT_TRUE(stage.find<Explore>());
    // The draws were asked for by the code, so they come first; closing them is what opens the
    // news.
    EXPECT_FALSE(news);
    stage.find<Explore>()->close();
    ASSERT_TRUE(stage.find<Advertising>());
    ASSERT_TRUE(stage.find<SignLayer>());
    stage.find<Advertising>()->close();
    stage.find<SignLayer>()->close();
    EXPECT_TRUE(city->buttonsEnabled);
}

TEST_F(City, ShowsThePlayerAndTheServersTime)
{
    MainCity* city = enter();
    EXPECT_TRUE(stage.shows("06:13"));
    // The time is given in milliseconds, so 60'000 more turns 06:13 into 06:14. The wait lets the
    // clock on the screen catch up.
    GlobalSchedule::setServerTime(SceneStage::DATE + 60'000);
    stage.wait(1);
    EXPECT_TRUE(stage.shows("06:14"));

    user->nickName = "Ann";
    user->gold = 7531;
    city->updataUserInfo();
    EXPECT_TRUE(stage.shows("7531"));
    stage.tap("Ann");
    EXPECT_TRUE(stage.find<MyInfo>());
}

TEST_F(City, ShowsThePetsOfTheMainFormation)
{
    place({{"1000001", 2}, {"1000002", 5}});
    MainCity* city = enter();
    Node* pets = city->child(HubPets::TAG);
    // There is one child for each of six places, named by the number of the place. A taken place
    // has the pet's ID as its tag.
    EXPECT_EQ(pets->childCount(), 6);
    EXPECT_EQ(pets->child("2")->tag(), 1000001);
    stage.tap(pets->child("1"));
    EXPECT_TRUE(stage.shows(lang("xtts027"))) << "nobody is left to be placed";

    stage.givePet("1000003");
    // The hub has been left, yet its pets are still brought up to date. They must stay hidden
    // while that happens.
    city->setCurrVisit(false);
    city->updataUserInfo();
    EXPECT_EQ(pets->child("4")->tag(), 144) << "it could stand there";
    EXPECT_FALSE(pets->visible());

    // Holding a reference keeps the old node in memory. Otherwise a new node could get the same
    // address and the comparisons below would prove nothing.
    const Ref<Node> shown = pets->child("2");
    user->gold = 9;
    city->updataUserInfo();
    EXPECT_EQ(pets->child("2"), shown) << "what hasn't changed goes on moving";
    user->changePet("1000001", [](ValueMap& pet) { pet["petLv"] = 8; });
    city->updataUserInfo();
    EXPECT_NE(pets->child("2"), shown);

    city->setCurrVisit(true);
    stage.tap(pets->child("4"));
    openedOver(city)->close();
    stage.tap(pets->child("5"));
    openedOver(city)->close();
}
