/*
 * Raises one pet through the real screens against a running test server and checks that the totals
 * counted by the game match what a new login brings. Each step waits until the pet's record
 * changes, notes what the player owns, logs in again and compares. The steps build on each other,
 * because the account goes on from one to the next.
 */
#include "LocalGame.h"
#include "pets/FragmentExchange.h"
#include "pets/PetEvoUpdata.h"
#include "pets/PetLvup.h"

#include <gtest/gtest.h>

namespace
{
const std::string CAT = "1000008";

class RaisedPets : public LocalGame
{
protected:
    RaisedPets() : LocalGame("veteran") {}

    void enter()
    {
        logIn();
        user->initPetAttr();
        user->orderPetVec();
        user->updatePetTipsForItem();
    }

    static std::vector<Value> possessions()
    {
        return {user->getUserPetsMap(), user->getUserItemMap(), user->gold, user->arenaCoin, user->trialCoin};
    }
};
}

// The game counts what each step brings by its own rules, the server by its own.
TEST_F(RaisedPets, AreTheSameAtTheNextLogin)
{
    constexpr struct
    {
        PetUpdataType tab;
        int button;
    } STEPS[] = {{PET_LEVEL, 1112001}, {PET_STARS, 50},         {PET_EVOLUTION, 51},
                 {PET_SKILL, 58},      {PET_SECRET_SKILLS, 52}, {PET_SECRET_SKILLS, 52}};
    enter();
    EXPECT_EQ(refusalOf([] { message->sendUpdataStarClip(1130008, 10); }), "");
    EXPECT_EQ(refusalOf([] { message->sendUpdataStarClip(1130008, 10); }), "");
    EXPECT_EQ(refusalOf([] { message->sendUpdataStarClip(1130008, 10); }), "");
    // The second login starts the steps from the server's figures, fragments included.
    enter();

    for (const auto& step : STEPS)
    {
        PetLvup* growth = PetLvup::create();
        growth->openWithPet(CAT, step.tab);
        screen->openScreen(growth);
        const Value before = user->userPetsMap[CAT];
        growth->press(step.button);
        EXPECT_TRUE(TestServer::tickUntil([&] { return Value(user->userPetsMap[CAT]) != before; })) << step.button;
        growth->close();
        // Noted before enter(), since the login puts the server's figures in the place of those
        // counted here.
        const std::vector<Value> counted = possessions();
        enter();
        EXPECT_EQ(counted, possessions()) << "after step " << step.button;
    }
}
