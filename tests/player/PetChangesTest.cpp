/*
 * Checks that a pet gained or changed during play ends up as a new login would have it. Pets takes
 * a snapshot of the records and both orders from the global user, and expectSame compares two of
 * them. The other tests cover extreme levels from the server, what else follows a change, such as
 * red dots and the formation, and the facts shown for a pet that isn't owned.
 */
#include "Stage.h"
#include "local/replies/Pets.h"
#include "player/Formation.h"
#include "player/LayerRedTips.h"
#include "player/PetRecord.h"
#include "ui/Screens.h"

#include <gtest/gtest.h>

#include <climits>

namespace
{
constexpr const char* PET = "1000001"; // stronger beside FRIEND, and the other way round
constexpr const char* FRIEND = "1000009";
constexpr int STAR_FRAGMENT = 1130001;

// What the player's pets would be after a new login.
struct Pets
{
    // These initialisers read user at the moment a Pets is made, so the time of its construction
    // decides what it holds.
    ValueMap records = user->getUserPetsMap();
    ValueVector order = user->getOwnerOrderPetVec(), missing = user->getNoneOrderPetVec();

    // Rebuilds the records inside user itself and then takes the snapshot, so the state before is
    // gone afterwards. Attributes come before the order, since owned pets are sorted by the power
    // that initPetAttr writes.
    static Pets afterLogin()
    {
        for (const auto& [id, pet] : user->getUserPetsMap())
            user->userPetsMap[id] = user->withUpgradeNeeds(pet.asMap());
        user->initPetAttr();
        user->orderPetVec();
        return {};
    }
};

void expectSame(const Pets& now, const Pets& then)
{
    // Goes by the fields of the second snapshot; a field that only the first one has goes
    // unnoticed.
    for (const auto& [id, pet] : then.records)
        for (const auto& [field, value] : pet.asMap())
            EXPECT_EQ(now.records[id][field], value) << id << ' ' << field;
    EXPECT_EQ(now.order, then.order);
    EXPECT_EQ(now.missing, then.missing);
}

// Turns a whole reply into the record that readPet makes of it. The first 11 bytes are dropped, so
// that reading starts at the pet's own data.
ValueMap petIn(Package reply)
{
    Package body(reply.command, bytesOf(reply).substr(11)); // behind the reply's head
    return readPet(body);
}
}

TEST(PetChanges, AGainedPetIsWhatTheNextLoginBrings)
{
    Stage stage;
    stage.givePet(FRIEND, 9);
    Pets::afterLogin();
    const int powerAlone = user->getUserPetsMap()[FRIEND]["petPower"].asInt();

    // Slots count from 1, so slot 3 lands at index 2. Slot 9 is beyond the six pieces, and the
    // list must not grow for it.
    const OwnedPet pet{.level = 12, .star = 3, .quality = 4, .equipment = {{.slot = 3, .grade = 1}, {.slot = 9}}};
    user->gainPet(petIn(petMade(1000001, pet)));
    const Pets gained;
    EXPECT_EQ(gained.records[PET]["petEquip"][2]["petEquipAwake"].asInt(), 1);
    EXPECT_EQ(gained.records[PET]["petEquip"].asVector().size(), 6);
    EXPECT_GT(gained.records[FRIEND]["petPower"].asInt(), powerAlone) << "the bond doesn't count yet";
    expectSame(gained, Pets::afterLogin());

    user->gainPet(petIn(petMade(1000001, pet))); // once more
    EXPECT_EQ(user->getOwnerOrderPetVec(), gained.order);
}

TEST(PetChanges, LevelsMayBeAnything)
{
    Stage stage;
    // Nothing is compared here: it is enough that gaining the pet and showing its screen get
    // through with both ends of int.
    for (const int level : {INT_MIN, INT_MAX})
    {
        user->gainPet(petIn(petMade(1000001, {.level = level,
                                              .skillLevel = level,
                                              .equipment = {{.slot = 1, .strength = level}},
                                              .profound = {level, level, level, level},
                                              .intimacy = level})));
        stage.show(Screens::petDetail(PET));
    }
}

TEST(PetChanges, AChangedPetIsSeenEverywhere)
{
    Stage stage;
    LayerRedTips redTips{"Test"};
    Node* head = stage.show(Node::create({80, 80}));
    stage.givePet(PET, 5);
    stage.givePet(FRIEND, 6);
    stage.giveItem(STAR_FRAGMENT, 10'000);
    // A place in the main formation is needed for the change of power below to set
    // embattleSyncPending.
    user->setUserEmbattleMapByKey(Formation::MAIN, {{PET, 2}});
    user->orderPetVec();
    redTips.mark(head, {.key = "KEY_RED_PET_STAR", .owner = PET});
    const Ref<Node> dot = head->children().front();
    EXPECT_FALSE(dot->visible()) << "the record has no needs yet";

    user->changePet(PET, [](ValueMap& pet) { pet["petLv"] = 20; });
    EXPECT_EQ(user->getOwnerOrderPetVec(), (ValueVector{PET, FRIEND}));
    EXPECT_TRUE(user->embattleSyncPending);
    EXPECT_TRUE(dot->visible());
    expectSame({}, Pets::afterLogin());
    // PET_STRONGER moves a pet only forward, so a falling level needs more than that step to bring
    // PET behind FRIEND.
    user->changePet(PET, [](ValueMap& pet) { pet["petLv"] = 1; }); // reborn
    EXPECT_EQ(user->getOwnerOrderPetVec(), (ValueVector{FRIEND, PET}));

    redTips.follow(PET, "1000002", {"KEY_RED_PET_STAR"});
    EXPECT_FALSE(dot->visible()) << "of a pet that the player doesn't own";
    // A change to a pet that isn't owned must not create a record for it.
    user->changePet("1000002", [](ValueMap& pet) { pet["petLv"] = 20; });
    EXPECT_FALSE(user->isUserHasPet("1000002"));
}

TEST(PetChanges, APetThatIsMissingIsAsTheTablesHaveIt)
{
    Stage stage;
    stage.givePet(PET, 7, 4);
    const int power = user->getBasePetDataMap()[PET]["star_battle"].asInt();
    EXPECT_EQ(petFacts(PET).level, 7);
    EXPECT_EQ(petFacts(PET).stars, 4);
    // The flag asks for the table's values even though PET is owned at level 7; FRIEND gets them
    // because it has no record.
    for (const PetFacts& pet : {petFacts(PET, true), petFacts(FRIEND)})
    {
        EXPECT_EQ(pet.level, 1);
        EXPECT_EQ(pet.stars, 1);
        EXPECT_EQ(pet.quality, 1);
    }
    EXPECT_EQ(petFacts(PET, true).power, power);
    EXPECT_FALSE(petFacts(FRIEND).owned);
}
