/*
 * Grows two pets and an artifact through the local server and checks that the client's own
 * counting agrees with what the server says. The training requests are sent without a screen, so
 * the test logs in again before it opens one. A rebirth is then made by taps, and the bag is
 * compared with a sum worked out from the preview beforehand. Both tests end with a new login,
 * which must bring back the same state.
 */
#include "LocalPlay.h"
#include "pets/ChongShengLayer.h"
#include "pets/RebirthPet.h"
#include "player/Amounts.h"
#include "training/ArtifactControls.h"
#include "training/ShenQiLayer.h"

// What the game counts by itself must be what the server says.
namespace
{
constexpr int BEAR = 1000004, LION = 1000006;
constexpr int PET_SIDE = 21, EQUIPMENT_SIDE = 22, ALL = 15;

class LocalTraining : public LocalPlay
{
protected:
    LocalTraining() : LocalPlay("veteran") {}
    void SetUp() override
    {
        LocalPlay::SetUp();
        logIn();
    }

    template <class Builder> void grow(Builder builder) { EXPECT_EQ(refusalOf(builder), ""); }

    // Everything that the preview promises, item by item, and nothing else.
    void rebear(int pet, Rebirth kind, Returns returns)
    {
        SCOPED_TRACE(kind);
        const std::string petID = std::to_string(pet);
        const RebirthOffer offer = rebirthOf(grownPet(petID), kind, returns, rebirthTables(petID));
        ASSERT_FALSE(offer.items.empty());
        // Key "2" holds diamonds and starts with the fee taken off: 500 diamonds and a fee of 20
        // give 480. If the offer also returns item 2, its count is added to that 480 and not to
        // the bag's number.
        ValueMap promised{{"2", user->diamond - offer.diamonds}};
        for (const auto& [id, count] : amountsIn(offer.items))
        {
            const std::string key = std::to_string(id);
            // The bag has to be read here, before the taps, as the rebirth changes it.
            promised[key] = count + (promised.has(key) ? promised[key].asInt() : user->getItemNumberInBag(id));
        }

        stage.show(ChongShengLayer::createChongSheng(petID));
        // The kind's number is also the tag of its button, which is tapped after its side has been
        // chosen.
        tap(kind < REBIRTH_STRENGTH ? PET_SIDE : EQUIPMENT_SIDE);
        tap(int(kind));
        if (returns == Returns::ALL)
            tap(ALL);
        tap("确定");
        tap("确定");
        stage.wait(1);
        takeRewards();
        for (const auto& [id, count] : promised)
            EXPECT_EQ(user->getItemNumberInBag(std::stoi(id)), count.asInt()) << id;
    }
};
}

TEST_F(LocalTraining, ARebirthGivesBackWhatItsPreviewShows)
{
    for (int level = 1; level < 5; ++level)
        for (const int slot : {1, 3})
        {
            if (level == 1)
                grow([=] { message->sendPetAoyiActivity(LION, slot); });
            grow([=] { message->sendPetAoyiUpdata(LION, slot); });
        }
    for (const int slot : {1, 2})
    {
        grow([=] { message->sendPetEquipSP(BEAR, 1); });
        grow([=] { message->sendPetEquipSX(BEAR, slot); });
    }
    logInAgain();

    // Each call reads the pet anew, so a preview starts from what the rebirth before it has left.
    rebear(LION, REBIRTH_SECRET_SKILLS, Returns::ALL);
    rebear(LION, REBIRTH_LEVEL, Returns::A_PART);
    rebear(BEAR, REBIRTH_EVOLUTION, Returns::ALL);
    rebear(BEAR, REBIRTH_STRENGTH, Returns::ALL);
    rebear(BEAR, REBIRTH_QUALITY, Returns::A_PART);
    rebear(BEAR, REBIRTH_STARS, Returns::A_PART);

    const GrownPet lion = grownPet(std::to_string(LION)), bear = grownPet(std::to_string(BEAR));
    expectTheSameAtTheNextLogin();
    EXPECT_TRUE(grownPet(std::to_string(LION)) == lion);
    EXPECT_TRUE(grownPet(std::to_string(BEAR)) == bear);
}

TEST_F(LocalTraining, ArtifactsKeepWhatWasSaved)
{
    stage.show(ShenQiLayer::create());
    tap(ArtifactControls::UNLOCK);
    for (const int answer : {ArtifactControls::SAVE, ArtifactControls::CANCEL, ArtifactControls::SAVE})
    {
        tap(ArtifactControls::TRAIN_ONCE);
        tap(answer);
        stage.wait(0.5f);
    }
    tap(ArtifactControls::TRAIN_ONCE); // is left there
    const ValueMap artifacts = user->getUserShenQiMap();
    // Without this check two untouched maps would pass as equal.
    EXPECT_NE(artifacts["1"][0].asInt(), 0);
    expectTheSameAtTheNextLogin();
    EXPECT_EQ(user->getUserShenQiMap(), artifacts);
}
