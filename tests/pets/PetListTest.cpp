/*
 * Drives the list of pets through taps and server replies: making a pet from fragments, opening
 * the screens behind a card, red dots and the guide. A shared fixture gives the player two pets
 * and opens the list on a plain layer. What the list should show from the start, such as fragments
 * or a guide, has to be set before it opens.
 */
#include "pets/PetList.h"
#include "Stage.h"
#include "draws/PetComboResult.h"
#include "guide/BlockLayer.h"
#include "guide/Tutorial.h"
#include "local/replies/Pets.h"
#include "pets/PetDetailLayer.h"
#include "pets/PetListCard.h"
#include "pets/PetLvup.h"
#include "player/Feature.h"
#include "player/Formation.h"
#include "player/RedTips.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int RABBIT = 1000009, RABBIT_FRAGMENT = 1130009; // ten of them make it
constexpr int CAT = 1000008, CAT_FRAGMENT = 1130008, BEAR = 1000004;

class Roster : public testing::Test
{
protected:
    Roster()
    {
        stage.givePet(std::to_string(CAT), 10, 2);
        stage.givePet(std::to_string(BEAR), 12, 3);
    }

    void open()
    {
        below = stage.show(make<BaseLayer>());
        below->openScreen(PetList::create());
        stage.tick();
    }

    // The first parameter is the way to the button through the tags: the pet's card, then its GROW
    // button. Loaded before the list opens, so the guide is already waiting for it.
    void guideToGrowthOf(int pet)
    {
        const ValueVector parameter{ValueVector{pet, PetListCard::GROW}, 0, 0, 0, "", 1, 0, 0, 0, ValueVector{}, -2};
        user->baseTutorialMap = {{"200103", ValueMap{{"ID", 200103},
                                                     {"type", GuideStep::JUMP},
                                                     {"scenarios", PetList::TAG},
                                                     {"parameter", parameter}}}};
        tutorial->loadData(200103);
    }

    // The card must be in the list, since the result of the search is used unchecked.
    Node* part(int pet, int tag) const { return stage.find(pet)->child(tag); }
    // Looks at the first RedTips on the GROW button. One that is there but hidden counts as no
    // dot.
    bool hasDot(int pet) const
    {
        for (const Ref<Node>& node : part(pet, PetListCard::GROW)->children())
            if (dynamic_cast<RedTips*>(node.get()))
                return node->visible();
        return false;
    }

    Stage stage;
    BaseLayer* below = nullptr;
};
}

TEST_F(Roster, FragmentsMakeAPet)
{
    stage.giveItem(RABBIT_FRAGMENT, 12);
    open();
    stage.tap(lang("hecheng"));
    // The bytes are the pet's id with the highest first: 0x0F4249 is 1000009.
    EXPECT_EQ(stage.sent(), "154: 00 0F 42 49");
    // A reply that breaks off must cost nothing: all 12 fragments stay, and the same button can be
    // tapped again.
    stage.replyCutShort(petMade(RABBIT, {}));
    EXPECT_EQ(user->getItemNumberInBag(RABBIT_FRAGMENT), 12);

    stage.tap(lang("hecheng"));
    stage.reply(petMade(RABBIT, {.profound = {0, 2}, .intimacy = 3, .intimacyExp = 40}));
    EXPECT_TRUE(Log::has("  奥义[2]:2"));
    EXPECT_TRUE(Log::has("  亲密度等级：3 经验：40"));
    // Ten of the twelve are used up.
    EXPECT_EQ(user->getItemNumberInBag(RABBIT_FRAGMENT), 2);
    stage.wait(1.5f);
    ASSERT_TRUE(stage.find<PetComboResult>());
    stage.tap(lang("queding"));
    EXPECT_TRUE(part(RABBIT, PetListCard::GROW)) << "it is the player's now";
    EXPECT_TRUE(stage.find<PetList>()->buttonsEnabled);
}

TEST_F(Roster, LeadsToAllThatCanBeDoneWithAPet)
{
    open();
    PetList* list = stage.find<PetList>();
    // The pointer is never read; a null one of the right type just tells the template which screen
    // to expect. An ASSERT in here leaves the lambda, not the whole test.
    const auto leadsTo = [&]<class Screen>(Screen*, int pet, int tag) {
        stage.tap(part(pet, tag));
        ASSERT_TRUE(stage.find<Screen>()) << tag;
        stage.find<Screen>()->close();
        EXPECT_TRUE(list->buttonsEnabled);
    };
    leadsTo((PetLvup*)nullptr, BEAR, PetListCard::GROW);
    leadsTo((PetDetailLayer*)nullptr, BEAR, PetListCard::HEAD);

    // At level 1 the equipment is still locked, so the tap gives the hint about the level and must
    // leave the list usable.
    user->level = 1;
    stage.tap(part(BEAR, PetListCard::EQUIP));
    EXPECT_TRUE(stage.shows(user->getOpenLvLimit(Feature::EQUIP_QUALITY)));
    EXPECT_TRUE(list->buttonsEnabled);
}

TEST_F(Roster, EachPetHasRedDotsOfItsOwn)
{
    for (const int pet : {CAT, BEAR})
        user->changePet(std::to_string(pet), [](ValueMap& record) {
            record["petAoyi"] = ValueVector{1, 1, 1, 1}; // nothing else to open
        });
    open();
    EXPECT_FALSE(hasDot(CAT) || hasDot(BEAR));
    // The second row has 0 for the other pet, as the cat keeps the dot it got in the first.
    for (const auto& [fragment, pet, other] : {std::tuple{CAT_FRAGMENT, CAT, BEAR}, {1130004, BEAR, 0}})
    {
        stage.giveItem(fragment, 500);
        user->gold = 1'000'000;
        user->updatePetTipsForItem();
        EXPECT_TRUE(hasDot(pet));
        EXPECT_FALSE(other && hasDot(other));
    }
}

TEST_F(Roster, AGuidePointsAtAnyPetThatFights)
{
    user->setUserEmbattleMapByKey(Formation::MAIN, {{std::to_string(CAT), 2}});
    stage.giveItem(RABBIT_FRAGMENT, 12);
    // No pet has this id; the guide takes it for any pet in the main formation, which is the cat
    // here.
    guideToGrowthOf(1000000);
    open();
    // With 12 fragments the rabbit could be made, but its card would push the guide's target down.
    EXPECT_FALSE(stage.shows(lang("hecheng"))) << "nothing stands above the player's own";
    ASSERT_TRUE(stage.find(BlockLayer::TAG));
    const Node* button = part(CAT, PetListCard::GROW);
    // Tapped by its place on the screen, so the touch meets the guide's layer as a finger would.
    stage.tap(button->toWorld(button->size().center()));
    ASSERT_TRUE(stage.find<PetLvup>());
    EXPECT_EQ(stage.find<PetLvup>()->petID(), std::to_string(CAT));
}

TEST_F(Roster, AGuideWaitsForAPetThatCanBeMade)
{
    stage.giveItem(RABBIT_FRAGMENT, 12);
    // The rabbit isn't owned yet, so the guide finds its target only once the pet is made and the
    // result is dismissed.
    guideToGrowthOf(RABBIT);
    open();
    stage.tap(lang("hecheng"));
    stage.reply(petMade(RABBIT, {}));
    stage.wait(1.5f);
    stage.tap(lang("queding"));
    stage.tick();
    EXPECT_TRUE(stage.find(BlockLayer::TAG));
}
