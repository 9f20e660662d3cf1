/*
 * Plays single steps of pet growth, equipment, talents and presents against a server and compares
 * what the game counted with what a new login tells. Each step opens its own screen, presses its
 * buttons and passes through one shared check. The steps of a test build on each other, because
 * the account keeps what earlier ones changed.
 */
#include "LocalGame.h"
#include "equipment/PetEquip.h"
#include "pets/PetList.h"
#include "pets/PetLvup.h"
#include "talents/IntimacyLayer.h"
#include "talents/TalentLayer.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
const std::string CAT = "1000008";

class LocalPets : public LocalGame
{
protected:
    LocalPets() : LocalGame("veteran") {}

    void enter()
    {
        logIn();
        user->updatePetTipsForItem();
    }

    // The snapshot holds pets, items, talents and currencies, so a step is noticed whichever of
    // them it spends or brings.
    static std::vector<Value> possessions()
    {
        return {user->getUserPetsMap(), user->getUserItemMap(),        user->gold,        user->arenaCoin,
                user->trialCoin,        user->getUserComboTalentVec(), user->talentPoint, user->diamond};
    }

    // Presses a button and waits for what it brings. Then a new login must tell the same.
    void expectSameAtNextLogin(BaseLayer* opened, const std::function<void()>& press)
    {
        screen->openScreen(opened);
        const std::vector<Value> before = possessions();
        press();
        // Waiting for a difference makes a step that changes nothing fail here, instead of passing
        // because both logins agree.
        EXPECT_TRUE(TestServer::tickUntil([&] { return possessions() != before; }));
        stage.wait(1.5f); // it celebrates
        opened->close();
        // Counted before the new login, which brings the server's figures in place of the game's
        // own.
        const std::vector<Value> counted = possessions();
        enter();
        EXPECT_EQ(counted, possessions());
    }
};
}

// The game counts what each step brings by its own rules, the server by its own.
TEST_F(LocalPets, AreTheSameAtTheNextLogin)
{
    constexpr struct
    {
        PetUpdataType tab;
        int button;
    } STEPS[] = {{PET_LEVEL, 1112001}, {PET_STARS, 50},         {PET_EVOLUTION, 51},
                 {PET_SKILL, 58},      {PET_SECRET_SKILLS, 52}, {PET_SECRET_SKILLS, 52}};
    enter();
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(refusalOf([] { message->sendUpdataStarClip(1130008, 10); }), "");
    // The fragments were asked for by message, without a screen, so a fresh login lets the game
    // start from what the server now holds.
    enter();

    for (const auto& step : STEPS)
    {
        SCOPED_TRACE(step.button);
        // A new screen for each step, as the check closes the one it is given and logs in again.
        PetLvup* growth = PetLvup::create();
        growth->openWithPet(CAT, step.tab);
        expectSameAtNextLogin(growth, [&] { growth->press(step.button); });
    }
    expectSameAtNextLogin(PetList::create(), [this] { stage.tap(lang("hecheng")); });
}

TEST_F(LocalPets, AreTheSameWithWhatTheyWear)
{
    constexpr struct
    {
        PetEquipType tab;
        int button;
    } STEPS[] = {{EQUIP_QUALITY, 27}, {EQUIP_STRENGTH, 28}, {EQUIP_STRENGTH, 29}, {EQUIP_STARS, 30}};
    enter();
    for (const auto& step : STEPS)
    {
        SCOPED_TRACE(step.button);
        PetEquip* equipment = PetEquip::create();
        equipment->openWithPet(CAT, step.tab, 0);
        expectSameAtNextLogin(equipment, [&] { equipment->press(step.button); });
    }
}

TEST_F(LocalPets, AreTheSameWithTalentsAndPresents)
{
    constexpr int TALENT = 1, COMBO = 21, RAISE = 17;
    constexpr int PEACH = 1124003;
    enter();
    for (const int button : {TALENT, COMBO})
    {
        SCOPED_TRACE(button);
        TalentLayer* talents = TalentLayer::create();
        expectSameAtNextLogin(talents, [&] {
            // Runs after the check has opened the screen. The element comes first, then the node
            // within it, and RAISE acts on that choice.
            talents->selectElement(6);
            talents->press(button);
            talents->press(RAISE);
        });
    }
    TalentLayer* talents = TalentLayer::create();
    expectSameAtNextLogin(talents, [&] {
        talents->selectElement(6);
        stage.tap(lang("jjcjm004"));
        stage.wait(0.5f);
        stage.tap(lang("queding"));
    });
    IntimacyLayer* intimacy = IntimacyLayer::create();
    expectSameAtNextLogin(intimacy, [&] {
        stage.tap(lang("lei"));
        stage.tap(Sight::find([](const Node& node) { return node.name() == CAT; }));
        stage.tapTag(PEACH);
    });

    // The balance is read with element 6 freshly reset by the step above. Otherwise the second
    // reset would give back more than the one level bought here, and the totals would differ.
    const int points = user->talentPoint;
    ask([] { message->sendTalentLvUp(6, 1); });
    EXPECT_EQ(ask([] { message->sendTalentReset(6); }).getInt(), points) << "what was spent comes back";
}
