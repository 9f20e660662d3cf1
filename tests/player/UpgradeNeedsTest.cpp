/*
 * Checks what upgrades cost and whether the player can pay. The check functions turn table rows
 * into flat lists of item and number pairs, an empty list meaning that the highest value is
 * reached; getNeedItemTips compares such a list with the player's stock. withUpgradeNeeds writes
 * lists and answers into a pet's record, and updatePetTipsForItem later renews the answers from
 * the stored lists, without the tables.
 */
#include "player/GameUser.h"

#include <gtest/gtest.h>

namespace
{
Ref<GameUser> newPlayer()
{
    Ref<GameUser> player = make<GameUser>();
    // Pets end at quality 20 and star 6, equipment at quality 19 and star 5; asking at those
    // values gives an empty list.
    player->baseSystemMap = {{"Vestari_limit", ValueVector{20, 6}},
                             {"equip_limit", ValueVector{0, 19, 5}},
                             {"vestari_profound_star_limit", ValueVector{1, 3, 5, 7}}};
    player->basePetDataMap = {
        {"101",
         ValueMap{{"start_id", 3001}, {"quality", 2}, {"chip_id", 1101}, {"star_parameter", 1.33}, {"equip4", 14}}}};
    return player;
}
}

TEST(UpgradeNeeds, ComeFromTheTablesUntilTheHighestValue)
{
    const Ref<GameUser> player = newPlayer();
    // The row is start_id 3001 + quality 3 - first quality 2, so 3002. Cost 3 is absent and
    // becomes 0, 0, which keeps cost 4 in its place.
    player->basePetEvolutionMap = {{"3002", ValueMap{{"cost_type1", 1},
                                                     {"cost_num1", 500},
                                                     {"cost_type2", 3001},
                                                     {"cost_num2", 2},
                                                     {"cost_type4", 3002},
                                                     {"cost_num4", 9}}}};
    EXPECT_EQ(player->checkPetQualityNeedItem("101", 3), (ValueVector{1, 500, 3001, 2, 0, 0, 3002, 9}));
    EXPECT_TRUE(player->checkPetQualityNeedItem("101", 20).empty());

    player->basePetStarMap = {{"2", ValueMap{{"chip_num", 10}}}};
    // 10 fragments times the pet's star_parameter of 1.33 are 13.3, cut to 13.
    EXPECT_EQ(player->checkPetStarNeedItem("101", 2), (ValueVector{1101, 13}));
    EXPECT_TRUE(player->checkPetStarNeedItem("101", 6).empty());

    player->baseEquipQualityMap = {
        {"4",
         ValueMap{{"treasure1_type", 3001}, {"treasure1_num", 3}, {"treasure1_type_3", 3002}, {"treasure1_num_3", 4}}}};
    // Slot 0 reads the columns without a suffix and slot 3 those ending in _3. The last argument
    // multiplies the number: 3 * 2.5 = 7.5, left as a fraction.
    EXPECT_EQ(player->checkEquipQualityNeedItem(4, 0, 2.5), (ValueVector{3001, 7.5f, 0, 0.f, 0, 0.f, 0, 0.f}));
    EXPECT_EQ(player->checkEquipQualityNeedItem(4, 3, 2.5), (ValueVector{3002, 10.f, 0, 0.f, 0, 0.f, 0, 0.f}));
    EXPECT_TRUE(player->checkEquipQualityNeedItem(19, 0, 1).empty());

    player->baseEquipMap = {{"14", ValueMap{{"start_id", 70}}}};
    player->baseEquipStarMap = {{"72", ValueMap{{"cost_type1", 5}, {"cost_num1", 6}, {"cost_type2", 7}}}};
    // Slots count from 0 and columns from 1, so slot 3 reads equip4, which is 14. Its start_id 70
    // plus star 2 gives row 72.
    EXPECT_EQ(player->checkEquipStarNeedItem("101", 2, 3), (ValueVector{5, 6, 7, 0}));
    EXPECT_TRUE(player->checkEquipStarNeedItem("101", 5, 3).empty());
}

TEST(UpgradeNeeds, ArePaidFromCurrenciesExperienceAndTheBag)
{
    const Ref<GameUser> player = newPlayer();
    player->gold = 400;
    player->exp = 30;
    player->userItemMap = {{"3001", ValueMap{{"itemID", 3001}, {"itemCount", 7}}}};

    struct Case
    {
        ValueVector needs;
        bool paid;
    };
    // 1 draws on gold and 700 on experience, other numbers on the bag. Having exactly enough will
    // do, and item 0 costs nothing whatever its number. 7.5 is paid by 7 pieces because the
    // fraction is dropped.
    const Case cases[] = {
        {{}, false}, // there is no such upgrade
        {{0, 0, 0, 99}, true}, {{1, 400, 3001, 7}, true}, {{1, 500, 3001, 2}, false}, {{3001, 7.5f}, true},
        {{3001, 8}, false},    {{700, 30}, true},         {{700, 31}, false},
    };
    for (const Case& test : cases)
        EXPECT_EQ(player->getNeedItemTips(test.needs), test.paid) << &test - cases;
}

TEST(UpgradeNeeds, StandInThePetsRecord)
{
    const Ref<GameUser> player = newPlayer();
    player->gold = 9;
    player->basePetEvolutionMap = {{"3002", ValueMap{{"cost_type1", 1}, {"cost_num1", 10}}}};
    player->basePetStarMap = {{"2", ValueMap{{"chip_num", 10}}}};
    player->baseEquipMap = {{"14", ValueMap{{"start_id", 70}, {"refine_cost", 3}}}};
    player->baseEquipQualityMap = {{"4", ValueMap{{"treasure1_type_3", 1}, {"treasure1_num_3", 3}}}};
    player->baseEquipStarMap = {{"71", ValueMap{{"cost_type1", 1}, {"cost_num1", 10}}}};

    const ValueMap piece{{"petEquipAwake", 4}, {"petEquipSgtar", 1}};
    // With 9 gold the quality upgrade for 10 is out of reach, while the fourth piece asks for 3 *
    // refine_cost 3 = 9 and can be paid. Its star row is 70 + 1 = 71, again for 10.
    const ValueMap pet = player->withUpgradeNeeds({{"petID", 101},
                                                   {"petStar", 2},
                                                   {"quality", 3},
                                                   {"petAoyi", ValueVector{0, 0, 0, 0}},
                                                   {"petEquip", ValueVector{piece, piece, piece, piece}}});
    EXPECT_EQ(pet["KEY_PET_TIPS_QUALITY_NEED"], Value(ValueVector{1, 10, 0, 0, 0, 0, 0, 0}));
    EXPECT_FALSE(pet["KEY_PET_TIPS_QUALITY"].asBool());
    EXPECT_EQ(pet["KEY_PET_TIPS_STAR_NEED"], Value(ValueVector{1101, 13}));
    EXPECT_TRUE(pet["KEY_PET_TIPS_AOYI"].asBool());

    const Value& equip = pet["petEquip"][3];
    EXPECT_EQ(equip["KEY_PET_TIPS_EQUIP_QUALITY_NEED"], Value(ValueVector{1, 9.f, 0, 0.f, 0, 0.f, 0, 0.f}));
    EXPECT_TRUE(equip["KEY_PET_TIPS_EQUIP_QUALITY"].asBool());
    EXPECT_EQ(equip["KEY_PET_TIPS_EQUIP_STAR_NEED"], Value(ValueVector{1, 10, 0, 0}));
    EXPECT_FALSE(equip["KEY_PET_TIPS_EQUIP_STAR"].asBool());
}

TEST(UpgradeNeeds, PetsRememberWhatCanBePaid)
{
    const Ref<GameUser> player = newPlayer();
    const ValueMap equip{{"petEquipStreng", 2},
                         {"KEY_PET_TIPS_EQUIP_QUALITY_NEED", ValueVector{1, 100}},
                         {"KEY_PET_TIPS_EQUIP_STAR_NEED", ValueVector{1, 300}}};
    player->userPetsMap = {{"101", ValueMap{{"petEquip", ValueVector{equip, equip}},
                                            {"KEY_PET_TIPS_QUALITY_NEED", ValueVector{1, 300}},
                                            {"KEY_PET_TIPS_STAR_NEED", ValueVector{1, 100}}}}};
    // 200 lies between the stored prices of 100 and 300, so each pair of flags has to come out
    // different.
    player->gold = 200;
    player->updatePetTipsForItem();
    // An unknown pet must not gain an entry by being looked up, hence the check of the size.
    player->updatePetTipsForItem("102"); // not theirs

    EXPECT_EQ(player->userPetsMap.size(), 1);
    const ValueMap pet = player->userPetsMap["101"].asMap();
    EXPECT_FALSE(pet["KEY_PET_TIPS_QUALITY"].asBool());
    EXPECT_TRUE(pet["KEY_PET_TIPS_STAR"].asBool());
    EXPECT_TRUE(pet["petEquip"][1]["KEY_PET_TIPS_EQUIP_QUALITY"].asBool());
    EXPECT_FALSE(pet["petEquip"][1]["KEY_PET_TIPS_EQUIP_STAR"].asBool());
    EXPECT_EQ(pet["petEquip"][1]["petEquipStreng"].asInt(), 2);
}

TEST(UpgradeNeeds, SecretSkillsOpenOneAfterTheOther)
{
    const Ref<GameUser> player = newPlayer();
    // The first skill still closed counts, against its own star limit of 1, 3, 5 or 7. At star 4
    // the second may open (3), the third not yet (5); with all four open, nothing is left.
    EXPECT_TRUE(player->getPetAoyiTips({2, 0, 0, 0}, 4));
    EXPECT_FALSE(player->getPetAoyiTips({2, 1, 0, 0}, 4));
    EXPECT_FALSE(player->getPetAoyiTips({0, 0, 0, 0}, 0));
    EXPECT_FALSE(player->getPetAoyiTips({1, 1, 1, 1}, 9));
}
