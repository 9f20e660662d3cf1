/*
 * Checks how a pet's nine attributes are added up from its record and the tables. playerWithPet
 * builds a player whose tables each give a small, distinct share, so a wrong total points to the
 * source that was missed or counted twice. updatePetBaseAttr returns the list for one pet;
 * initPetAttr goes on to add what the account as a whole gives and writes the result and the power
 * into the record. The last two tests replace single tables to look at columns and bonds alone.
 */
#include "player/GameUser.h"

#include <gtest/gtest.h>

namespace
{
// The tables number attributes from 1, so their type 1 is index 0 here and their type 5 is index
// 4.
enum Index
{
    HP = 0,
    CRIT = 4
}; // in lists of all nine attributes

// Pet 101 at level 5, with three stars and one piece of equipment worth mentioning.
Ref<GameUser> playerWithPet()
{
    Ref<GameUser> player = make<GameUser>();
    // Pet 102 is empty but must be there: bond 1 holds only while it is owned.
    player->userPetsMap = {
        {"101", ValueMap{{"petLv", 5},
                         {"petStar", 3},
                         {"quality", 4},
                         {"petIntimacyLv", 2},
                         {"petAoyi", ValueVector{3, 4, 5, 6}},
                         {"petEquip",
                          ValueVector{ValueMap{{"petEquipStreng", 3}, {"petEquipAwake", 2}, {"petEquipSgtar", 1}}}}}},
        {"102", ValueMap()}};
    player->basePetDataMap = {{"101", ValueMap{{"hp", 100},
                                               {"hp_up", 10},
                                               {"crit_lv", 0.05},
                                               {"start_id", 3001},
                                               {"quality", 2},
                                               {"equip1", 11},
                                               {"skill_probability", 20},
                                               {"element_type", ValueVector{2, 5}},
                                               {"yuanfen_id", ValueVector{1, 2}}}}};
    // Three stars add 0.2 to the growth factor. The row for "0" is a trap, since no stars must add
    // nothing.
    player->basePetStarMap = {{"0", ValueMap{{"value", 9}}}, {"3", ValueMap{{"value", 0.2}}}};
    // The row is start_id plus the steps in quality since the table's own: 3001 + (4 - 2) = 3003.
    // The skill "0" stands for none.
    player->basePetEvolutionMap = {
        {"3003", ValueMap{{"property", ValueVector{30, 0, 0, 0}}, {"skill", ValueVector{"0", "501"}}}}};
    player->basePetSkillMap = {{"501", ValueMap{{"skill_id", ValueVector{601, 602}}}}};
    // A skill can give a share and points at once: 601 adds 0.05 to the HP factor and 5 HP. For
    // the rate in category 5 only the 0.02 counts, not the 700.
    player->baseSubSkillMap = {{"601", ValueMap{{"category", 1}, {"value_float", 0.05}, {"value_int", 5}}},
                               {"602", ValueMap{{"category", 5}, {"value_float", 0.02}, {"value_int", 700}}}};
    // Value type 2 is a share and 1 is points. Points are cut to whole numbers, so 5.9 adds 5.
    player->basePetLotteryMap = {
        {"1", ValueMap{{"condition_type", 1}, {"condition1", 102}, {"type", 1}, {"value_tpye", 2}, {"value", 0.05}}},
        {"2", ValueMap{{"type", 1}, {"value_tpye", 1}, {"value", 5.9}}}};
    // HP of this piece is 10 + 3 * 2 for strength, 2 * 1 for petEquipAwake and 2 from its star
    // row, 20 in all. The 900 are points for a rate and must not show up.
    player->baseEquipMap = {{"11", ValueMap{{"property_type1", 1},
                                            {"property_value_type1", 1},
                                            {"property_value1", 10},
                                            {"property_value_add1", 2},
                                            {"property_type2", 5},
                                            {"property_value_type2", 2},
                                            {"property_value2", 0.01},
                                            {"property_value_add2", 0.01},
                                            {"metallurgy_type1", 1},
                                            {"metallurgy_value_type1", 1},
                                            {"metallurgy_value_add1", 1},
                                            {"metallurgy_type2", 5},
                                            {"metallurgy_value_type2", 1},
                                            {"metallurgy_value_add2", 900},
                                            {"start_id", 70}}}};
    // Only the row of the present star counts, here 70 + 1 = 71; the 4 of row 70 are not added to
    // it. The second property of row 71 is the share of 0.1 that raises the piece's 20 HP to 22.
    player->baseEquipStarMap = {
        {"70", ValueMap{{"properties_type1", 1}, {"properties_value_type1", 1}, {"properties_num1", 4}}},
        {"71", ValueMap{{"properties_type1", 1},
                        {"properties_value_type1", 1},
                        {"properties_num1", 2},
                        {"properties_type2", 1},
                        {"properties_value_type2", 2},
                        {"properties_num2", 0.1}}}};
    return player;
}
}

TEST(PetAttributes, GrowFromLevelStarEvolutionSkillsBondsAndEquipment)
{
    const Ref<GameUser> player = playerWithPet();

    const ValueVector now = player->updatePetBaseAttr("101");
    ASSERT_EQ(now.size(), 9);
    // (100 + 4 * 10) * (1 + 0.2 + 0.05 + 0.05) + 30 + 5 + 5 + 20 * 1.1
    EXPECT_FLOAT_EQ(now[HP].asFloat(), 244);
    // 0.05 + 0.02 + 0.01 + 3 * 0.01: points don't count for a rate
    EXPECT_FLOAT_EQ(now[CRIT].asFloat(), 0.11);

    // One level more without a star, and every piece as when it was new: 150 * 1.1 + 40 + 14
    const ValueVector bare = player->updatePetBaseAttr("101", 6, "0", {});
    EXPECT_FLOAT_EQ(bare[HP].asFloat(), 219);
    EXPECT_FLOAT_EQ(bare[CRIT].asFloat(), 0.08);
}

TEST(PetAttributes, TheRecordHoldsWhatTheWholeAccountAdds)
{
    const Ref<GameUser> player = playerWithPet();
    // The pet has the elements 2 and 5, whose talents are at levels 3 and 1 in this list.
    player->userComboTalentVec[2] = ValueMap{{"elementComboTalent", ValueVector{1, 3, 0, 0, 1}}};
    const auto pair = [](int attribute, double value) { return ValueVector{attribute, value}; };
    // The pair is picked by level and element: row 3 gives its first pair, 50 HP, to element 2,
    // and row 1 gives its last, 0.01, to element 5. Each 1000 belongs to another element or level
    // and would show at once if it were added.
    player->baseComboTalentMap = {
        {"1",
         ValueMap{{"groupskill_value_2", ValueVector{pair(1, 1000), pair(1, 1000), pair(1, 1000), pair(5, 0.01)}}}},
        {"3", ValueMap{{"groupskill_value_2", ValueVector{pair(1, 50), pair(1, 1000), pair(1, 1000), pair(1, 1000)}}}}};
    // Each entry is multiplied by the level at the same place in petAoyi, 3, 4, 5 and 6: the
    // cooldown ratio for PvE, HP, the ratio for PvP and the HP for PvP, 10 * 6 = 60.
    player->basePetAoyiMap = {{"101", ValueMap{{"up", ValueVector{2, 1.5, 0.5, 10}}}}};
    player->baseIntimacyMap = {
        {"2", ValueMap{{"first_hand", 7}, {"add_attribute", ValueVector{pair(1, 10), pair(5, 0.02)}}}}};
    // The list is in the order of the nine attributes. HP takes the 150 as they are, while a rate
    // takes them as ten-thousandths, 0.015.
    player->userShenQiMap = {{"1", ValueVector{150, 0, 0, 0, 150, 0, 0, 0, 0}}};
    player->baseSystemMap = {{"hp_parameter", 1}};

    player->initPetAttr();

    const ValueMap pet = player->userPetsMap["101"].asMap();
    EXPECT_FLOAT_EQ(pet["petHp"].asFloat(), 244 + 50 + 4 * 1.5 + 10 + 150);
    EXPECT_FLOAT_EQ(pet["petCrit"].asFloat(), 0.11 + 0.01 + 0.02 + 0.015);
    EXPECT_EQ(pet["petPveSkillCDRatio"], Value(2 * 3 + 20));
    EXPECT_EQ(pet["petPvpSkillCDRatio"], Value(0.5f * 5 + 20));
    EXPECT_EQ(pet["petPvpHp"], Value(60.f));
    EXPECT_EQ(pet["petFirstValue"], Value(7));
    // Only HP has a weight, so the power is 244 + 50 + 6 + 10 + 150 = 460. The 60 HP for PvP stay
    // out of it. The power is a whole number made from floats, hence the tolerance of 1.
    EXPECT_NEAR(pet["petPower"].asInt(), 460, 1);
}

TEST(PetAttributes, EachHasColumnsOfItsOwn)
{
    struct Case
    {
        const char* attribute;
        const char* start;
        const char* perLevel;
        int atLevelTwo;
    };
    // The first four grow with each level after the first, 50 + 1 * 2 = 52. The rates have no such
    // column and stay at 50.
    constexpr Case cases[] = {
        {"petHp", "hp", "hp_up", 52},
        {"petAp", "ap", "ap_up", 52},
        {"petDef", "dp0", "dp0_up", 52},
        {"petMdef", "dp1", "dp1_up", 52},
        {"petCrit", "crit_lv", "", 50},
        {"petTenacity", "tenacity_lv", "", 50},
        {"petCritForce", "critintensity_lv", "", 50},
        {"petDamageDeep", "damagedeep_lv", "", 50},
        {"petDamageReduction", "damagereduction_lv", "", 50},
    };
    const Ref<GameUser> player = make<GameUser>();
    player->userPetsMap = {{"101", ValueMap{{"petLv", 2}}}};
    for (const auto& [attribute, start, perLevel, atLevelTwo] : cases)
    {
        // Just the columns of this attribute are filled, so reading those of another one can't
        // give the expected number.
        player->basePetDataMap = {{"101", ValueMap{{start, 50}, {perLevel, 2}}}};
        player->updatePetAttr("101");
        EXPECT_EQ(player->userPetsMap["101"][attribute].asInt(), atLevelTwo) << attribute;
    }
}

TEST(PetAttributes, BondsHoldWithOtherPetsOrStarredEquipment)
{
    struct Case
    {
        const char* what;
        ValueMap bond;
        bool holds;
    };
    // Type 1 asks for owned pets, type 2 for stars on the pet's own pieces, where the number of
    // the condition is the place of the piece. There is no third piece here, and the 9 asked of it
    // doesn't stop the bond.
    const Case cases[] = {
        {"both pets owned", {{"condition_type", 1}, {"condition1", 101}, {"condition3", 102}}, true},
        {"one pet missing", {{"condition_type", 1}, {"condition1", 101}, {"condition6", 103}}, false},
        {"enough stars on the second piece", {{"condition_type", 2}, {"condition2", 3}, {"condition3", 9}}, true},
        {"too few stars", {{"condition_type", 2}, {"condition2", 4}}, false},
        {"no condition", {{"condition_type", 0}, {"condition1", 103}}, true},
    };
    const Ref<GameUser> player = playerWithPet();
    player->userPetsMap["101"]["petEquip"] = ValueVector{ValueMap(), ValueMap{{"petEquipSgtar", 3}}};

    // Taken by value, because the bond is completed inside the loop.
    for (Case test : cases)
    {
        test.bond["type"] = 2;
        test.bond["value_tpye"] = 1;
        test.bond["value"] = 2.9;
        // The pet still lists bond 2, but this table no longer has it, so the result comes from
        // bond 1 alone.
        player->basePetLotteryMap = {{"1", test.bond}};
        EXPECT_EQ(player->countLotteryAttr("101")["lotteryValue"][1].asInt(), test.holds ? 2 : 0) << test.what;
    }
}
