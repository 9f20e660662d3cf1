/*
 * Follows rewards from the server's reply to the player. receiveRewards reads them, adds them to
 * gold and bag, shows ItemGetEffect and calls back; whether packs of currency are opened on the
 * way is the caller's choice. The other tests cover the two forms in which tables list rewards,
 * the grid of icons and the sign that offers them.
 */
#include "items/Rewards.h"
#include "Stage.h"
#include "items/ClaimSign.h"
#include "items/ItemGetEffect.h"
#include "items/RewardIcons.h"
#include "local/replies/Players.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int FOOD = 1112002;
constexpr int PACK = 1141001; // of 10,000 gold

// Takes a reward and notes that it has.
struct Claimer : HttpDelegate
{
    static Claimer* create() { return make<Claimer>(); }
    void answered(Package& reply) override
    {
        receiveRewards(
            this, reply, [this] { claimed = true; }, packs);
    }
    // Has to be set before the question is sent, as it is read when the reply comes.
    Packs packs = Packs::OPENED;
    bool claimed = false;
};
}

TEST(Rewards, PacksOfCurrencyAreOpenedOrLieInTheBag)
{
    for (const Packs packs : {Packs::OPENED, Packs::KEPT})
    {
        Stage stage;
        user->gold = 5;
        auto* screen = stage.show(Claimer::create());
        screen->packs = packs;
        screen->ask([] { message->sendGiftCode("x"); });
        // A reply that ends too early must change nothing, not even the gold that stands at its
        // beginning. The buttons come back, so the player can ask again.
        stage.replyCutShort(giftCodeRewards({{MONEY_GOLD, 100}, {PACK, 3}, {FOOD, 2}}));
        EXPECT_FALSE(screen->claimed);
        EXPECT_EQ(user->gold, 5);
        EXPECT_TRUE(screen->buttonsEnabled);

        screen->ask([] { message->sendGiftCode("x"); });
        stage.reply(giftCodeRewards({{MONEY_GOLD, 100}, {PACK, 3}, {FOOD, 2}}));
        EXPECT_TRUE(screen->claimed);
        const bool opened = packs == Packs::OPENED;
        // Opened, three packs add 3 * 10,000 to 5 + 100; otherwise they go to the bag and the gold
        // stays at 105.
        EXPECT_EQ(user->gold, opened ? 30'105 : 105);
        EXPECT_EQ(user->getItemNumberInBag(PACK), opened ? 0 : 3);
        EXPECT_EQ(user->getItemNumberInBag(FOOD), 2);
        EXPECT_TRUE(stage.find(ItemGetEffect::TAG));
    }
}

TEST(Rewards, TablesListThemInTwoWays)
{
    const ValueVector rewards{1, 500, FOOD, 3};
    EXPECT_EQ(rewardsIn(rewards), rewards);
    // Pairs in lists of their own come out as the same flat list.
    EXPECT_EQ(rewardsIn(ValueVector{ValueVector{1, 500}, ValueVector{FOOD, 3}}), rewards);
    EXPECT_TRUE(rewardsIn({}).empty());

    Stage stage;
    Node* icons =
        stage.show(createRewardIcons({1, 500, FOOD, 3, 2, 9}, {.step = {100, 120}, .columns = 2, .names = 16}));
    EXPECT_EQ(icons->child(FOOD)->position(), (Vec2{100, 0}));
    // With two columns the third icon begins the second row: no step to the right, and one of 120
    // down, which is negative as y grows upwards.
    EXPECT_EQ(icons->child(2)->position(), (Vec2{0, -120}));
    EXPECT_TRUE(stage.shows(lang("wp_jingyan2")));
}

TEST(Rewards, ASignSaysWhetherTheyCanBeTaken)
{
    Stage stage;
    int taken = NO_TAG;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    ClaimSign* sign = screen->add(ClaimSign::create(ClaimState::IN_PROGRESS, {.progress = "28/30"},
                                                    {screen, [&](Node* item) { taken = item->tag(); }}),
                                  {.at = {500, 300}, .tag = 7});
    EXPECT_TRUE(stage.shows("28/30"));
    sign->show(ClaimState::CLAIMABLE);
    stage.tap(lang("mrltjm03"));
    // The callback gets the sign itself, so its tag tells which reward was meant.
    EXPECT_EQ(taken, 7);
    sign->show(ClaimState::CLAIMED);
    EXPECT_FALSE(stage.shows(lang("mrltjm03")));
}
