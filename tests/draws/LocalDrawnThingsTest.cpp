/*
 * Draws on every kind of button against the local server, and makes a pet from fragments, to see
 * whether game and server count alike. Each action is followed by a new login, which replaces what
 * the game had worked out by what the server has stored.
 */
#include "LocalGame.h"
#include "draws/Explore.h"
#include "pets/PetList.h"
#include "pets/PetListCard.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
class LocalDrawnThings : public LocalGame
{
protected:
    LocalDrawnThings() : LocalGame("veteran") {}

    // The tips are worked out after each login, so that both sides of a comparison have been
    // through it.
    void enter()
    {
        logIn();
        user->updatePetTipsForItem();
    }

    // The game counts what came by its own rules, the server by its own.
    template <class Act> void expectSameAtNextLogin(const char* what, Act act)
    {
        const std::vector<Value> before = possessions();
        act();
        // Waits for the reply by watching for a change, so the action has to change something that
        // possessions() holds.
        EXPECT_TRUE(TestServer::tickUntil([&] { return possessions() != before; })) << what;
        const std::vector<Value> counted = possessions();
        enter();
        EXPECT_EQ(counted, possessions()) << what;
    }

    static std::vector<Value> possessions()
    {
        return {user->getUserPetsMap(), user->getUserItemMap(), user->gold, user->diamond};
    }
};
}

TEST_F(LocalDrawnThings, AreTheSameAtTheNextLogin)
{
    // Some buttons come twice, so that things the player already owns can be drawn again.
    constexpr int DRAWS[] = {71, 72, 72, 74, 75, 82, 74};
    enter();
    for (const int button : DRAWS)
    {
        Explore* draws = Explore::create();
        screen->openScreen(draws);
        // The buttons appear only once the server has told about the pools.
        EXPECT_TRUE(TestServer::tickUntil([&] { return stage.find(button) != nullptr; }));
        expectSameAtNextLogin(std::to_string(button).c_str(), [&] { draws->press(button); });
        draws->close();
    }
}

TEST_F(LocalDrawnThings, AndPetsMadeFromFragments)
{
    enter();
    screen->openScreen(PetList::create());
    expectSameAtNextLogin("made", [this] { stage.tap(lang("hecheng")); });
}
