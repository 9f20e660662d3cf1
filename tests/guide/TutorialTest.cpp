/*
 * Tests how the tutorial moves through its steps, mostly on a bare screen with tables of a few
 * steps. A table is written to the user, loadData picks the first step, and checkTutorial lets the
 * screen play it if its tag fits. The results are read from the overlay, from the screen's
 * buttonsEnabled and from the messages sent, where 119 carries the saved step as four hex bytes.
 * The last two tests go through the sample tables instead and check that what is saved agrees with
 * them.
 */
#include "guide/Tutorial.h"
#include "Stage.h"
#include "battle/BattleGuide.h"
#include "battle/BattleResultLayer.h"
#include "guide/BlockLayer.h"

#include <gtest/gtest.h>

#include <set>

namespace
{
constexpr int SCREEN = 5;
// A step for this number stays hidden on Screen until a test gives the screen this tag.
constexpr int OTHER_SCREEN = 6;

struct Screen : HttpDelegate
{
    static Screen* create() { return make<Screen>(); }
    bool init() override
    {
        setTag(SCREEN);
        return true;
    }
};

// A storage of 0 saves nothing when the player moves on. Any other number is sent when the step is
// left, not when it appears.
ValueMap talk(int id, int screen, int next, int storage = 0)
{
    return {{"ID", id}, {"type", GuideStep::TALK}, {"scenarios", screen}, {"next", next}, {"storage", storage}};
}

// Such a step needs no tap. The first entry of its parameter says what to do, and the rest are its
// arguments, as in {SAVE_TUTORIAL, 50}.
ValueMap action(int id, ValueVector parameter, int next)
{
    return {{"ID", id}, {"type", GuideStep::ACTION}, {"scenarios", SCREEN}, {"next", next}, {"parameter", parameter}};
}

// A player in the middle of a guide of the test's own.
class Guide : public testing::Test
{
protected:
    // The step must be loaded before the screen is checked. Steps that run by themselves have
    // already sent their messages when this returns.
    void begin(const ValueMap& steps, int first = 1)
    {
        user->baseTutorialMap = steps;
        tutorial->loadData(first);
        screen = stage.show(Screen::create());
        screen->checkTutorial();
    }

    Stage stage;
    // Null until begin has run; a test that shows a screen of its own leaves it so.
    Screen* screen = nullptr;
};
}

TEST_F(Guide, GoesFromStepToStepAndSavesWhatIsWorthIt)
{
    begin({{"1", talk(1, SCREEN, 2)}, {"2", talk(2, SCREEN, 3, 20)}, {"3", talk(3, OTHER_SCREEN, 0, 30)}});
    // Leaves step 1, whose storage is 0, so nothing is sent. The next tap leaves step 2 and sends
    // its 20, which is hex 14.
    stage.tapTag(BlockLayer::TAG);
    EXPECT_EQ(stage.sent(), "");
    EXPECT_EQ(tutorial->currentStepID(), 2);

    stage.tapTag(BlockLayer::TAG);
    EXPECT_EQ(stage.sent(), "119: 00 00 00 14");
    EXPECT_TRUE(tutorial->isActiveByTag(OTHER_SCREEN));
    EXPECT_FALSE(stage.find(BlockLayer::TAG)) << "the third step belongs to another screen";
    EXPECT_TRUE(screen->buttonsEnabled);

    // With its new tag the same screen counts as the one step 3 waits for. It has to be checked
    // again to notice.
    screen->setTag(OTHER_SCREEN);
    screen->checkTutorial();
    stage.tapTag(BlockLayer::TAG);
    EXPECT_EQ(stage.sent(), "119: 00 00 00 1E");
    EXPECT_FALSE(tutorial->isActive());
    EXPECT_EQ(tutorial->previousStepID(), 3);
}

TEST_F(Guide, StartsWithAClearedLevelOrANewPlayerLevel)
{
    begin({{"1", talk(1, SCREEN, 0)},
           {"7", talk(7, SCREEN, 0, 70)},
           {"8", talk(8, SCREEN, 0)},
           {"TutorialByLevel", ValueMap{{"1900105", 7}}},
           {"TutorialByUserLv", ValueMap{{"10", 8}, {"11", 404}}}});
    // Neither 1900104 nor 9 has an entry, so the guide stays at step 1 and nothing is saved.
    EXPECT_FALSE(tutorial->checkTutorialByLevel(1900104));
    EXPECT_FALSE(tutorial->checkTutorialByUserLv(9));
    EXPECT_EQ(tutorial->currentStepID(), 1);
    EXPECT_EQ(stage.sent(), "");

    EXPECT_TRUE(tutorial->checkTutorialByLevel(1900105));
    EXPECT_EQ(tutorial->currentStepID(), 7);
    // Unlike a step reached by a tap, one started this way is saved at once: 70 is hex 46. The
    // step for level 10 has no storage, and its 0 is sent as well.
    EXPECT_EQ(stage.sent(), "119: 00 00 00 46");

    EXPECT_TRUE(tutorial->checkTutorialByUserLv(10));
    EXPECT_EQ(stage.sent(), "119: 00 00 00 00");

    EXPECT_FALSE(tutorial->checkTutorialByUserLv(11)) << "there is no such step";
    EXPECT_FALSE(tutorial->isActive());
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(Guide, SavesAndDrawsAPetByItself)
{
    begin({{"1", action(1, {SAVE_TUTORIAL, 50}, 2)}, {"2", action(2, {EXPLORE}, 3)}, {"3", talk(3, OTHER_SCREEN, 0)}});
    EXPECT_EQ(stage.sent(), "119: 00 00 00 32");
    EXPECT_EQ(stage.sent(), "207: 00 00 00 02 00 00 00 01");
    // Both actions ran without a tap, so the guide already stands at step 3. The buttons stay
    // locked all the same until the draw is answered.
    EXPECT_EQ(tutorial->currentStepID(), 3);
    EXPECT_FALSE(screen->buttonsEnabled);
    stage.replyEmpty(); // to the draw: it is the screen's own
    EXPECT_TRUE(screen->buttonsEnabled);

    // Here the guide ends with the draw, and even then the screen must wait for the reply.
    begin({{"1", action(1, {SAVE_TUTORIAL, 50}, 2)}, {"2", action(2, {EXPLORE}, 0)}});
    EXPECT_FALSE(screen->buttonsEnabled) << "who left now would miss the pet";
}

TEST_F(Guide, LeavesAScreenUsableOnWhichNothingFollows)
{
    begin({{"1", action(1, {SAVE_TUTORIAL, 50}, 2)}, {"2", talk(2, OTHER_SCREEN, 0)}});
    EXPECT_TRUE(screen->buttonsEnabled);
    // Locks the buttons by hand, so that the check has to free them itself when the step belongs
    // to another screen.
    screen->setEnableAllButtons(false);
    tutorial->loadData(1);
    screen->checkTutorial();
    EXPECT_TRUE(screen->buttonsEnabled);
}

TEST_F(Guide, PointsAtWhatLiesInAList)
{
    constexpr int CARD = 77, BUTTON = 3, OPEN = 9;
    struct Shop : Screen
    {
        // Keeps the tag that arrives, which tells the guide's button from the node's own.
        void clickButton(Node* sender) override { pressed = sender->tag(); }
        int pressed = 0;
    };
    ValueVector parameter{0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0};
    // The path skips the nodes between: the card lies in a list inside a plain node, and neither
    // of these is named.
    parameter[0] = ValueVector{CARD, BUTTON};
    parameter[10] = OPEN;
    user->baseTutorialMap = {
        {"1", ValueMap{{"ID", 1}, {"type", GuideStep::JUMP}, {"scenarios", SCREEN}, {"parameter", parameter}}}};
    tutorial->loadData(1);

    auto* shop = stage.show(make<Shop>());
    ScrollView* list = shop->add(Node::create())->add(ScrollView::create({300, 300}), {.at = {100, 100}});
    Node* card = Node::create({300, 100});
    card->setTag(CARD);
    Node* button = card->add(Node::create({80, 40}), {.at = {200, 30}, .tag = BUTTON});
    list->stack({card});
    EXPECT_TRUE(shop->checkTutorial());
    // The middle of the 80 by 40 button. The tap lands on node 3, yet the shop is told 9, the
    // button from index 10.
    stage.tap(button->toWorld({40, 20}));
    EXPECT_EQ(shop->pressed, OPEN);
}

TEST_F(Guide, WaitsForWhatIsntThereYet)
{
    constexpr int BUTTON = 3;
    begin({{"1", ValueMap{{"ID", 1},
                          {"type", GuideStep::JUMP},
                          {"scenarios", SCREEN},
                          {"parameter", ValueVector{BUTTON, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}}}}});
    EXPECT_FALSE(tutorial->isActive()) << "the player is free";
    EXPECT_TRUE(screen->buttonsEnabled);
    screen->add(Node::create({80, 40}), {.at = {200, 200}, .tag = BUTTON});
    // The request has nothing to do with the guide. Even its refusal must be enough for the
    // waiting step to find the node that has come meanwhile.
    screen->ask([] { message->sendMailList(); });
    stage.refuse("xtts001");
    stage.tick(0.1f);
    EXPECT_TRUE(stage.find(BlockLayer::TAG)) << "no answer has to bring it";

    // The first screen gives up its tag, so the step now belongs to the screens opened in the
    // loop.
    screen->setTag(OTHER_SCREEN);
    tutorial->loadData(1);
    for (const bool hasButton : {false, true}) // the player comes back
    {
        Screen* other = Screen::create();
        if (hasButton)
            other->add(Node::create({80, 40}), {.at = {200, 200}, .tag = BUTTON});
        screen->openScreen(other);
        other->checkTutorial();
        EXPECT_EQ(other->child(BlockLayer::TAG) != nullptr, hasButton);
        other->close();
    }
}

TEST_F(Guide, ShowsAStepOnce)
{
    begin({{"1", talk(1, SCREEN, 2)}, {"2", talk(2, OTHER_SCREEN, 0)}});
    // A second check must not add a second overlay: one tap would then leave the other behind.
    screen->checkTutorial();
    stage.tapTag(BlockLayer::TAG);
    EXPECT_FALSE(stage.find(BlockLayer::TAG));
}

// The victory may have been told before, by an answer that was lost: then it saves nothing by itself.
TEST(SampleGuide, LeadsToNoLevelAgainWhoseResultWasClosed)
{
    Stage stage;
    for (const auto& [id, step] : user->baseTutorialMap)
    {
        const int saved = BattleGuide::stepAfterLevel(step["parameter"][1].asInt());
        if (step["type"].asInt() != GuideStep::RAID || saved == 0)
            continue;
        tutorial->loadData(std::stoi(id));
        // Goes on to the step that plays on the battle result, or to the end of the guide if there
        // is none.
        while (tutorial->isActive() && !tutorial->isActiveByTag(BattleResultLayer::TAG))
            tutorial->nextStep();
        // Drops what was saved on the way, so that the message read below comes from leaving the
        // result.
        stage.forgetSent();
        tutorial->nextStep();
        // The first byte is fixed at 00, which holds for ids below 2 to the power of 24. A saved
        // 70 would read "119: 00 00 00 46".
        EXPECT_EQ(stage.sent(), formatText("119: 00 %02X %02X %02X", saved >> 16, saved >> 8 & 255, saved & 255)) << id;
    }
}

// Whoever leaves in the middle begins in the hub again.
TEST(SampleGuide, GoesOnInTheHubAfterALogin)
{
    const Stage stage;
    std::set<int> saved;
    for (const auto& [id, step] : user->baseTutorialMap)
        saved.insert(step["storage"].asInt());
    for (const auto& [id, level] : user->baseLevelMap)
        saved.insert(BattleGuide::stepAfterLevel(std::stoi(id)));
    // Numbers without a step of their own, as 0 may be, are passed over.
    for (const int id : saved)
        if (const Value& step = user->baseTutorialMap[std::to_string(id)]; !step.isNone())
        {
            EXPECT_EQ(step["scenarios"].asInt(), 0) << id;
        }
}
