/*
 * Checks the rebirth of a pet, which takes back its growth for diamonds and returns materials. The
 * first half feeds small tables to the pure functions: canBeReborn decides, rebirthOf names items
 * and price, and bringBack resets the pet. The second half drives the screen through taps and raw
 * replies, where level, diamonds and bag may change only after a complete reply that agrees.
 */
#include "Stage.h"
#include "local/replies/Pets.h"
#include "pets/ChongShengLayer.h"
#include "pets/RebirthOffer.h"

#include <gtest/gtest.h>

// --- What comes back, by small tables of its own

namespace
{
// Small round numbers, so that each expected result can be worked out by hand. Rows are keyed by
// text, as in "30" for level 30. Lists of returns hold an item and its count in turn: {7, 1, 8, 7}
// is one of item 7 and seven of item 8.
const RebirthTables RULES{
    .pet = ValueMap{{"quality", 2}, {"exp_cost", 0.5}, {"evolution_return", 10}, {"equip1", "1"}, {"equip2", "2"}},
    .secretSkills = ValueMap{{"cost_type", ValueVector{3, 4, 3, 4}},
                             {"cost_num", ValueVector{2, 2, 2, 2}},
                             {"cost_gold", ValueVector{10, 10, 10, 10}}},
    .levels = {{"30", ValueMap{{"normal_return", ValueVector{7, 1, 8, 7}},
                               {"higher_return", ValueVector{7, 20}},
                               {"lv_normal_cost", 50},
                               {"lv_higher_cost", 90}}}},
    .evolutionReturns = {{"16", ValueMap{{"normal_return", ValueVector{7, 3}}, {"normal_cost", 9}}}},
    .equipment = {{"1", ValueMap{{"cost_gold", 1.5}, {"evolution_start", 1}, {"star_start", 1}}},
                  {"2", ValueMap{{"cost_gold", 1.0}, {"evolution_start", 1}, {"star_start", 1}}}},
    .strengths = {{"4", ValueMap{{"normal_gold_return", 100}, {"higher_gold_return", 300}}}},
    .refinementReturns = {{"2", ValueMap{{"higher_return", ValueVector{7, 3}}, {"higher_cost", 15}}}},
    .starReturns = {{"2", ValueMap{{"normal_return", ValueVector{8, 4}}, {"normal_cost", 5}}}},
    .settings = {{"vestari_profound_parameter", ValueVector{3, 4, 10}},
                 {"vestari_profound_Return_parameter", ValueVector{0.5, 1.0}},
                 {"vestari_profound_normal_cost", 50},
                 {"vestari_profound_Return_gold", 0.1},
                 {"equip_refine_normal_cost", 20},
                 {"equip_refine_Return_gold", 0.01}}};

// A pet, the kind and extent of its rebirth, and the expected offer. The items are a flat list of
// item and count in turn, and their order counts in the comparison.
struct Case
{
    const char* what;
    GrownPet pet;
    Rebirth kind;
    Returns returns;
    ValueVector items;
    int diamonds;
};
}

TEST(RebirthOffer, ReturnsWhatTheGrowthHasTaken)
{
    // A secret skill has taken 3 + 4 + 10 units for its second level, and 12 + 8 + 10 for its third.
    const Case cases[] = {
        {"one stays one", {.level = 30}, REBIRTH_LEVEL, Returns::A_PART, {7, 1, 8, 3}, 50},
        {"never cheaper", {.level = 30}, REBIRTH_LEVEL, Returns::ALL, {7, 10}, 50},
        {"by its steps", {.quality = 9}, REBIRTH_EVOLUTION, Returns::A_PART, {7, 3}, 9},
        {"a skill", {.secretSkills = {2, 1, 0, 0}}, REBIRTH_SECRET_SKILLS, Returns::A_PART, {1, 85, 3, 17}, 50},
        {"one material of two",
         {.secretSkills = {3, 1, 2, 0}},
         REBIRTH_SECRET_SKILLS,
         Returns::ALL,
         {1, 640, 3, 128},
         50 + 32},
        {"strength",
         {.equipment = {{{.strength = 4}, {.strength = 4}}}},
         REBIRTH_STRENGTH,
         Returns::ALL,
         {1, 750},
         20 + 5},
        {"piece by piece",
         {.equipment = {{{.quality = 2}, {.quality = 2}}}},
         REBIRTH_QUALITY,
         Returns::ALL,
         {7, 3, 7, 3},
         30},
        {"stars, always all", {.equipment = {{{.stars = 2}}}}, REBIRTH_STARS, Returns::ALL, {8, 4}, 5},
    };
    // Each case is priced first, then carried out on a copy.
    for (const Case& test : cases)
    {
        const RebirthOffer offer = rebirthOf(test.pet, test.kind, test.returns, RULES);
        EXPECT_EQ(offer.items, test.items) << test.what;
        EXPECT_EQ(offer.diamonds, test.diamonds) << test.what;

        // After bringBack the pet must offer no more than one that has not grown at all; otherwise
        // the same materials could be had twice.
        GrownPet reborn = test.pet;
        bringBack(reborn, test.kind, RULES);
        EXPECT_EQ(rebirthOf(reborn, test.kind, test.returns, RULES).items,
                  rebirthOf({}, test.kind, test.returns, RULES).items)
            << "comes back again: " << test.what;
    }
    // Opened skills fall back to level 1, while the unopened one stays at 0 and is not opened by
    // the rebirth.
    GrownPet pet{.secretSkills = {3, 1, 2, 0}};
    bringBack(pet, REBIRTH_SECRET_SKILLS, RULES);
    EXPECT_EQ(pet.secretSkills, (std::array{1, 1, 1, 0})) << "what is open stays open";
}

// Tests each limit from both sides, such as level 29 against 30 and quality 8 against 9.
TEST(RebirthOffer, NeedsSomeGrowth)
{
    const auto can = [](const GrownPet& pet, Rebirth kind) { return canBeReborn(pet, kind, RULES); };
    EXPECT_FALSE(can({.level = 29}, REBIRTH_LEVEL));
    EXPECT_TRUE(can({.level = 30}, REBIRTH_LEVEL));
    EXPECT_FALSE(can({.quality = 8}, REBIRTH_EVOLUTION));
    EXPECT_TRUE(can({.quality = 9}, REBIRTH_EVOLUTION));
    // Both sets have a skill at level 4; what differs is their sum, 9 here and 10 in the next
    // line.
    EXPECT_FALSE(can({.secretSkills = {1, 1, 3, 4}}, REBIRTH_SECRET_SKILLS));
    EXPECT_TRUE(can({.secretSkills = {1, 1, 4, 4}}, REBIRTH_SECRET_SKILLS));
    // One strengthened piece is enough, even if it is not the first, but it counts for strength
    // alone and not for quality.
    const GrownPet strong{.equipment = {{{}, {.strength = 1}}}};
    EXPECT_TRUE(can(strong, REBIRTH_STRENGTH));
    EXPECT_FALSE(can(strong, REBIRTH_QUALITY));
    // A number outside the kinds used here is refused, not treated as one of them.
    EXPECT_FALSE(can(strong, Rebirth(9)));
}

// --- The screen

namespace
{
const std::string PET = "1000001";
constexpr int PET_SIDE = 21;
constexpr int CAKE = 1112004;

// Starts with a pet just at the level limit and a player one diamond short, so that the first
// attempt fails on the price alone.
class RebirthScreen : public testing::Test
{
protected:
    RebirthScreen()
    {
        stage.givePet(PET, 30);
        // Experience that the rebirth has to leave as it is.
        user->userPetsMap[PET]["petExp"] = 77;
        user->diamond = 49; // a rebirth at level 30 costs 50
        stage.show(ChongShengLayer::createChongSheng(PET));
    }
    // Goes from the pet to the request. Two confirmations follow each other, and the wait lets the
    // second one appear before it is tapped.
    void askForLevel()
    {
        stage.tapTag(PET_SIDE);
        stage.tapTag(REBIRTH_LEVEL);
        stage.tap("确定");
        stage.wait(0.4f);
        stage.tap("确定");
    }
    int level() const { return user->userPetsMap[PET]["petLv"].asInt(); }

    Stage stage;
};
}

TEST_F(RebirthScreen, NothingChangesBeforeTheServerHasAgreed)
{
    askForLevel();
    EXPECT_TRUE(stage.shows("钻石不足"));
    EXPECT_EQ(stage.sent(), "");
    // The confirmation is still open after the shortage, so with enough diamonds a second tap on
    // it sends the request. Its first four bytes, 00 0F 42 41, are the pet's number 1000001.
    user->diamond = 50;
    stage.tap("确定");
    EXPECT_EQ(stage.sent(), "158: 00 0F 42 41 01 01");
    stage.refuse("xtts001");
    // An empty reply and one that breaks off must both leave everything as it was. The second
    // carries real cakes, so a reader that booked items before reaching the end would be noticed.
    for (const auto& fail : {std::function([&] { stage.replyEmpty(); }), std::function([&] {
                                 stage.replyCutShort(petReborn(0, {{CAKE, 5}}));
                             })})
    {
        askForLevel();
        EXPECT_EQ(stage.sent(), "158: 00 0F 42 41 01 01");
        fail();
        EXPECT_EQ(level(), 30);
        EXPECT_EQ(user->diamond, 50);
        EXPECT_EQ(user->getItemNumberInBag(CAKE), 0);
    }

    askForLevel();
    stage.reply(petReborn(0, {{CAKE, 5}}));
    // Only now do the changes show: level 30 becomes 1, the 50 diamonds are spent and five cakes
    // arrive.
    EXPECT_EQ(level(), 1);
    EXPECT_EQ(user->userPetsMap[PET]["petExp"].asInt(), 77);
    EXPECT_EQ(user->diamond, 0);
    EXPECT_EQ(user->getItemNumberInBag(CAKE), 5);
    stage.wait(2);
    stage.tap("确定");
    // At level 1 the same button names the level it needs instead of offering another rebirth.
    stage.tapTag(PET_SIDE);
    stage.tapTag(REBIRTH_LEVEL);
    EXPECT_TRUE(stage.shows("精灵达到30级"));
}
