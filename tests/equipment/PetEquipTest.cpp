/*
 * Tests the equipment screen of a pet by tapping its buttons, reading the requests it sends and
 * feeding it the server's replies. The fixture gives a player of level 30 two pets; wear sets up a
 * piece directly in the player's data, and open then shows a new screen on it. Nodes are found by
 * tag: a piece has FIRST_PIECE plus its slot, a pet the number of its ID. The tests cover choosing
 * pets and pieces, locked tabs, and the costs and limits of quality, strength and stars.
 */
#include "equipment/PetEquip.h"
#include "Stage.h"
#include "guide/BlockLayer.h"
#include "items/ItemGetChannel.h"
#include "local/replies/Pets.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
const std::string CAT = "1000008", BEAR = "1000004";
const std::string SWORD = "1210002"; // the cat's first piece
constexpr int REFINE = 27, ONE = 28, TEN = 29, RAISE = 30;
constexpr int FIRST_PIECE = 21, FIRST_TREASURE = 25;
constexpr int STONE = 1122001, SHARD = 1122011, STAR_STONE = 1123001;
constexpr float EFFECT_SECONDS = 1;

class PetEquipment : public testing::Test
{
protected:
    PetEquipment()
    {
        user->level = 30;
        user->gold = 1'000'000;
        stage.givePet(CAT, 10, 2);
        stage.givePet(BEAR, 12, 3);
    }

    PetEquip* open(PetEquipType tab, int slot = 0)
    {
        PetEquip* equipment = PetEquip::create();
        equipment->openWithPet(CAT, tab, slot);
        stage.show(make<BaseLayer>())->openScreen(equipment);
        stage.tick();
        return equipment;
    }

    // Changes the player's data without a request or a reply. Call it before open, so that the new
    // screen is built from the changed piece.
    void wear(const char* field, int value, int slot = 0)
    {
        user->changePet(CAT, [=](ValueMap& pet) { pet["petEquip"][slot][field] = value; });
    }
    int worn(const char* field, int slot = 0) const { return user->userPetsMap[CAT]["petEquip"][slot][field].asInt(); }

    Stage stage;
};
}

TEST_F(PetEquipment, AnotherPetShowsItsFirstPieceUnderTheSameTab)
{
    const PetEquip* equipment = open(EQUIP_STRENGTH);
    stage.tapTag(FIRST_PIECE + 3);
    EXPECT_EQ(equipment->slot(), 3);
    stage.tapTag(StrToInt(BEAR));
    EXPECT_EQ(equipment->petID(), BEAR);
    // The slot goes back to 0, while the button for ten levels shows that the strength tab has
    // stayed.
    EXPECT_EQ(equipment->slot(), 0);
    EXPECT_TRUE(stage.find(TEN));
}

TEST_F(PetEquipment, EachPetShowsItsOwnPiecesUnderLockedTabs)
{
    user->level = 1;
    // Only the cat's piece has +7, so the text has to vanish with the change of pet, although no
    // tab is open at level 1.
    wear("petEquipStreng", 7);
    open(EQUIP_QUALITY);
    EXPECT_TRUE(stage.showsWhole("+7"));
    stage.tapTag(StrToInt(BEAR));
    EXPECT_FALSE(stage.showsWhole("+7"));
}

TEST_F(PetEquipment, APieceCanBeChosenUnderLockedTabs)
{
    user->level = 1;
    open(EQUIP_QUALITY);
    // The frame is one more child of the piece it surrounds, so the chosen piece has more children
    // than the other.
    const auto parts = [this](int slot) { return stage.find(FIRST_PIECE + slot)->children().size(); };
    EXPECT_GT(parts(0), parts(2)) << "no frame around the first piece";
    stage.tapTag(FIRST_PIECE + 2);
    EXPECT_GT(parts(2), parts(0)) << "the frame hasn't moved";
    EXPECT_FALSE(stage.find(REFINE));
}

TEST_F(PetEquipment, TheGuidePressesItsTabsAndButtons)
{
    constexpr int BACK = 26;
    PetEquip* equipment = open(EQUIP_QUALITY);
    // The guide names a button by the tags on the way down to it, so these numbers must stay valid
    // when the screen is rebuilt.
    EXPECT_TRUE(BlockLayer::getDeepNode(ValueVector{9, EQUIP_STRENGTH}, equipment));
    EXPECT_TRUE(BlockLayer::getDeepNode(ValueVector{FIRST_PIECE}, equipment));
    equipment->press(EQUIP_STRENGTH);
    EXPECT_TRUE(BlockLayer::getDeepNode(ValueVector{11, 9, ONE}, equipment));
    equipment->press(ONE);
    // 00 0F 42 48 is 1000008, the cat. Then comes the piece, counted from 1, and in the last four
    // bytes the number of levels.
    EXPECT_EQ(stage.sent(), "160: 00 0F 42 48 01 00 00 00 01");
    stage.refuse("xtts001");
    equipment->press(BACK);
    EXPECT_FALSE(stage.find<PetEquip>());
}

TEST_F(PetEquipment, TreasuresMayBeLocked)
{
    user->level = 15;
    // Slot 5 is asked for, but treasures are still locked at level 15, so the screen falls back to
    // the first piece.
    const PetEquip* equipment = open(EQUIP_QUALITY, 5);
    EXPECT_EQ(equipment->slot(), 0);
    stage.tapTag(FIRST_TREASURE);
    EXPECT_EQ(equipment->slot(), 0);
    EXPECT_TRUE(stage.shows(lang("kaiqi_22")));
}

// A share of 0.005 a level: what single precision makes of it lies just below 2.5 %.
TEST_F(PetEquipment, OnlyTheFirstBonusHasADecimal)
{
    for (const char* place : {"1", "2"})
    {
        user->baseEquipMap[SWORD][std::string("metallurgy_type") + place] = 5;
        user->baseEquipMap[SWORD][std::string("metallurgy_value_type") + place] = 2;
        user->baseEquipMap[SWORD][std::string("metallurgy_value_add") + place] = 0.005f;
    }
    // Five levels of 0.005 make 2.5 %, shown as +2.5% for the first bonus and as +2% without a
    // decimal. Six levels would make 3 %.
    wear("petEquipAwake", 5);
    open(EQUIP_QUALITY);
    for (const char* value : {"+2.5%", "+2%", "+3%"})
        EXPECT_TRUE(stage.showsWhole(value)) << value << "\n" << stage.texts();
}

TEST_F(PetEquipment, BetterQualityTakesItemsAndACurrency)
{
    open(EQUIP_QUALITY);
    stage.tapTag(REFINE);
    // With an empty bag the tap leads to a tip.
    EXPECT_TRUE(stage.shows(lang("xtts088")));

    stage.giveItem(STONE, 5);
    stage.giveItem(SHARD, 1);
    open(EQUIP_QUALITY);
    stage.tapTag(REFINE);
    EXPECT_EQ(stage.sent(), "162: 00 0F 42 48 01");
    // The 500 is the gold that remains, but the items are the numbers used up: 5 stones less 2
    // leave 3.
    const Package reply = equipmentRefined(1, MONEY_GOLD, 500, {{STONE, 2}, {SHARD, 1}});
    // A reply that breaks off must not be applied in part: neither the piece nor the bag may
    // change.
    stage.replyCutShort(reply);
    EXPECT_EQ(worn("petEquipAwake"), 0);
    EXPECT_EQ(user->getItemNumberInBag(STONE), 5);

    const int power = user->userPetsMap[CAT]["petPower"].asInt();
    stage.tapTag(REFINE);
    stage.reply(reply);
    EXPECT_EQ(worn("petEquipAwake"), 1);
    EXPECT_EQ(user->gold, 500);
    EXPECT_EQ(user->getItemNumberInBag(STONE), 3);
    EXPECT_GT(user->userPetsMap[CAT]["petPower"].asInt(), power);

    // Drops the request of the tap above, so that whatever is sent next comes from the second tap.
    stage.forgetSent();
    stage.tapTag(REFINE);
    EXPECT_EQ(stage.sent(), "") << "while the old piece is still shown";
    stage.wait(EFFECT_SECONDS);
    stage.tapTag(REFINE);
    // The only shard is used up, so the button works again but ends in the tip.
    EXPECT_TRUE(stage.shows(lang("xtts088")));
}

TEST_F(PetEquipment, TreasuresTakeCoinsThatAreNotForSale)
{
    // The items are all there, which leaves the coins as the one thing lacking. The tip differs
    // between the two treasures, and no request may go out.
    stage.giveItem(STONE, 5);
    stage.giveItem(1122021, 1);
    stage.giveItem(1122022, 1);
    constexpr struct
    {
        int slot;
        const char* tip;
    } CASES[] = {{4, "xtts043"}, {5, "xtts042"}};
    for (const auto& c : CASES)
    {
        open(EQUIP_QUALITY, c.slot);
        stage.tapTag(REFINE);
        EXPECT_TRUE(stage.shows(lang(c.tip)));
        EXPECT_EQ(stage.sent(), "");
    }
}

TEST_F(PetEquipment, IsAsStrongAsItsPetOrElseItsTrainer)
{
    constexpr struct
    {
        int strength;
        int button;
        // The pet's level of 10 limits the button for ten: from 0 it asks for 10 levels, from 7
        // for 3, and at 10 it gives a tip. Single levels go on up to 30, the level of the player.
        const char* result; // a request or a tip
    } CASES[] = {
        {0, TEN, "160: 00 0F 42 48 01 00 00 00 0A"},
        {7, TEN, "160: 00 0F 42 48 01 00 00 00 03"},
        {10, TEN, "xtts097"},
        {10, ONE, "160: 00 0F 42 48 01 00 00 00 01"},
        {30, ONE, "zbts002"},
    };
    for (const auto& c : CASES)
    {
        wear("petEquipStreng", c.strength);
        open(EQUIP_STRENGTH);
        stage.tapTag(c.button);
        const std::string sent = stage.sent();
        // If nothing was sent, this compares the result with itself and passes; the next line then
        // looks for the tip.
        EXPECT_EQ(sent.empty() ? c.result : sent, c.result);
        EXPECT_TRUE(!sent.empty() || stage.shows(lang(c.result))) << c.result;
    }
}

// From 7 to 10: 620 + 680 + 740.
TEST_F(PetEquipment, SeveralLevelsCostWhatIsReallyBought)
{
    wear("petEquipStreng", 7);
    // Exactly the price of three levels. If the screen reckoned with ten, it would find too little
    // gold and send no request.
    user->gold = 2040;
    open(EQUIP_STRENGTH);
    EXPECT_TRUE(stage.showsWhole("2040"));
    stage.tapTag(TEN);
    EXPECT_EQ(stage.sent(), "160: 00 0F 42 48 01 00 00 00 03");
    stage.reply(equipmentStrengthened(0, 10));
    stage.wait(EFFECT_SECONDS);
    EXPECT_EQ(worn("petEquipStreng"), 10);
    stage.tapTag(ONE);
    // The gold is spent, so the tap sends this request and not one for a further level.
    EXPECT_EQ(stage.sent(), "106: 01") << "gold is offered";
}

TEST_F(PetEquipment, AStarTakesItemsAndGoldUntilTheLastOne)
{
    // One stone short of the ten that a star takes.
    stage.giveItem(STAR_STONE, 9);
    open(EQUIP_STARS, 2);
    stage.tapTag(RAISE);
    EXPECT_TRUE(stage.shows(lang("xtts088")));
    stage.tapTag(STAR_STONE);
    ASSERT_TRUE(stage.find<ItemGetChannel>());
    // Sets the number in the bag and doesn't add to it: 10 less the 10 used leaves the 0 expected
    // below.
    stage.giveItem(STAR_STONE, 10);
    stage.find<ItemGetChannel>()->close();

    stage.tapTag(RAISE);
    // The last byte is the piece counted from 1, so slot 2 is sent as 3.
    EXPECT_EQ(stage.sent(), "161: 00 0F 42 48 03");
    stage.reply(equipmentStars(1, MONEY_GOLD, 7, {{STAR_STONE, 10}}));
    stage.wait(EFFECT_SECONDS);
    EXPECT_EQ(worn("petEquipSgtar", 2), 1);
    EXPECT_EQ(user->getItemNumberInBag(STAR_STONE), 0);

    // Five stars are the most a piece can have: a text takes the place of the button.
    wear("petEquipSgtar", 5, 2);
    open(EQUIP_STARS, 2);
    EXPECT_TRUE(stage.shows(lang("xtts020")));
    EXPECT_FALSE(stage.find(RAISE));
}
