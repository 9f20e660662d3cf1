/*
 * Drives the screen where a pet grows, through its five tabs: food, stars, evolution, skills and
 * secret skills. A test sets the player's goods, opens a tab, taps by tag or text and checks the
 * bytes sent; then it feeds in a reply and checks the record, the purse and the labels. Refusals
 * and replies that break off are played too, and they must leave the player's goods as they were.
 * Goods and levels are written straight to the user, so several tests open the screen anew to have
 * it show them.
 */
#include "pets/PetLvup.h"
#include "Stage.h"
#include "guide/BlockLayer.h"
#include "guide/Tutorial.h"
#include "items/ItemGetQuickly.h"
#include "local/replies/Pets.h"
#include "pets/FragmentExchange.h"
#include "pets/PetEvoUpdata.h"
#include "player/Amounts.h"
#include "player/GlobalSchedule.h"
#include "player/GrowthRules.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

#include <climits>

namespace
{
const std::string CAT = "1000008", BEAR = "1000004";
constexpr int FRAGMENT = 1130008;
constexpr int UNIVERSAL = 1137001;
constexpr int SWEET = 1112003; // 2000 points
constexpr int STAR_UP = 50, EVOLVE = 51, SECRET_SKILL = 52, EXCHANGE = 53, SKILL_ONE = 56, SKILL_TEN = 58;

// Starts the global schedule, then gives a cat at level 10 with two stars and a bear at level 12
// with three. The gold is ample, so a test about lack of gold must lower it first.
class Growth : public testing::Test
{
protected:
    Growth()
    {
        GlobalSchedule::start();
        user->gold = 1'000'000;
        stage.givePet(CAT, 10, 2);
        stage.givePet(BEAR, 12, 3);
    }

    // Each call builds a new screen on a new layer, so a test may call it again after changing the
    // user.
    PetLvup* open(PetUpdataType tab)
    {
        PetLvup* growth = PetLvup::create();
        growth->openWithPet(CAT, tab);
        stage.show(make<BaseLayer>())->openScreen(growth);
        stage.tick();
        return growth;
    }

    // Returned by value: call it again after a reply to see the new record.
    const Value cat() const { return user->userPetsMap[CAT]; }

    Stage stage;
};
}

// --- The bench

TEST_F(Growth, ATapOnAHeadChangesThePetAndKeepsTheTab)
{
    const PetLvup* growth = open(PET_STARS);
    stage.tapTag(StrToInt(BEAR));
    EXPECT_EQ(growth->petID(), BEAR);
    EXPECT_TRUE(stage.find(STAR_UP));

    const Node* head = stage.find(StrToInt(CAT));
    const Vec2 at = head->toWorld(head->size().center());
    // The drag starts on the cat's head and ends 60 higher, which makes it a scroll and not a
    // choice.
    stage.drag(at, at + Vec2{0, 60});
    EXPECT_EQ(growth->petID(), BEAR) << "after a drag";
}

TEST_F(Growth, ALockedTabGivesWayToOneThatIsOpen)
{
    user->level = 5;
    // Level 5 is too low for skills, so the screen tells when they open and shows the evolution
    // tab instead.
    open(PET_SKILL);
    EXPECT_TRUE(stage.shows(lang("kaiqi_19")));
    EXPECT_TRUE(stage.find(EVOLVE));
    stage.tap(lang("jineng"));
    EXPECT_TRUE(stage.find(EVOLVE));

    user->level = 20; // on the way to what an evolution lacks
    // The level was changed behind the screen's back, so it has to be told before the tab unlocks.
    stage.find<PetLvup>()->updataUserInfo();
    stage.tap(lang("jineng"));
    EXPECT_TRUE(stage.find(SKILL_ONE));
}

// By their way through the tags.
TEST_F(Growth, TheGuideFindsItsButtons)
{
    constexpr struct
    {
        PetUpdataType tab;
        int pane, button;
    } CASES[] = {{PET_LEVEL, 13, 1112001},
                 {PET_STARS, 15, STAR_UP},
                 {PET_EVOLUTION, 16, EVOLVE},
                 {PET_SKILL, 19, SKILL_ONE},
                 {PET_SECRET_SKILLS, 17, SECRET_SKILL}};
    PetLvup* growth = open(PET_EVOLUTION);
    for (const auto& c : CASES)
    {
        // The tab buttons hang under tag 9. A pane is looked up only after its tab has been
        // pressed.
        EXPECT_TRUE(BlockLayer::getDeepNode(ValueVector{9, c.tab}, growth));
        growth->press(c.tab);
        EXPECT_TRUE(BlockLayer::getDeepNode(ValueVector{c.pane, c.button}, growth)) << c.tab;
    }
}

// --- Food

TEST_F(Growth, AFingerThatStaysFeedsAndTheServerDecides)
{
    stage.giveItem(SWEET, 7);
    open(PET_LEVEL);
    const Vec2 at = stage.find(SWEET)->toWorld(stage.find(SWEET)->size().center());
    // Seven sweets are tried out on the screen while the finger is down, and one request for all
    // of them goes out when it lifts. The bytes are the pet 1000008, the food 1112003 and the
    // number 7.
    const auto hold = [&] {
        Director::touchDown(at);
        stage.wait(4);
        EXPECT_TRUE(stage.shows("16级")) << stage.texts();
        EXPECT_EQ(stage.sent(), "") << "while the finger stays";
        Director::touchUp({});
        EXPECT_EQ(stage.sent(), "151: 00 0F 42 48 00 10 F7 C3 00 00 00 07");
        EXPECT_TRUE(Log::has("使用物品:3 数量:7"));
    };
    hold();
    // After a refusal the trial is undone, so the next hold starts from level 10 with seven sweets
    // again.
    stage.refuse("xtts005");
    EXPECT_TRUE(stage.showsWhole("10级")) << "what was only tried";
    hold();
    stage.replyCutShort(petFed(16, 5));
    EXPECT_TRUE(stage.showsWhole("10级"));
    EXPECT_EQ(user->getItemNumberInBag(SWEET), 7);

    hold();
    const int power = cat()["petPower"].asInt();
    // The screen had counted up to 16, but the reply says 17 and that is what stands.
    stage.reply(petFed(17, 5));
    EXPECT_TRUE(stage.showsWhole("17级"));
    EXPECT_EQ(cat()["petExp"].asInt(), 5);
    EXPECT_GT(cat()["petPower"].asInt(), power);
    EXPECT_EQ(user->getItemNumberInBag(SWEET), 0);
}

TEST_F(Growth, TheNextTapFeedsAsSoonAsTheServerHasAnswered)
{
    stage.giveItem(SWEET, 7);
    open(PET_LEVEL);
    const Vec2 middle = stage.find(SWEET)->toWorld(stage.find(SWEET)->size().center());
    const auto tapAgain = [middle](float beside = 0) {
        Director::touchDown(middle + Vec2{beside, 0}, 0, true);
        Director::touchUp(middle + Vec2{beside, 0});
    };
    // A tap 60 beside the middle feeds nothing, and it mustn't keep the next one from being taken.
    tapAgain(60); // a miss
    tapAgain();
    // Counting also clears what was sent, so the 0 after the second tap means that nothing new
    // went out, not that the first request was lost.
    EXPECT_EQ(stage.countSent(PET_LV_UP), 1);
    tapAgain();
    EXPECT_EQ(stage.countSent(PET_LV_UP), 0) << "it waits";
    stage.reply(petFed(10, 2000));
    tapAgain();
    EXPECT_EQ(stage.countSent(PET_LV_UP), 1);
}

TEST_F(Growth, ThePetThatOvertakesOthersStaysInView)
{
    // With the other pets at level 20 the cat stands behind them, until the reply lifts it to 60
    // and above them all.
    for (const auto& [pet, row] : user->getBasePetDataMap())
        if (pet != CAT)
            stage.givePet(pet, 20);
    stage.giveItem(SWEET, 7);
    open(PET_LEVEL);
    stage.tapTag(SWEET);
    stage.reply(petFed(60, 0));
    // The head must still be within reach after the new sorting; this tap is the check.
    stage.tapTag(StrToInt(CAT));
}

TEST_F(Growth, TheLevelThatItBringsMayBeAnything)
{
    stage.giveItem(SWEET, 2);
    open(PET_LEVEL);
    // The lowest value has to come first: after INT_MAX the pet would be far above its trainer and
    // wouldn't take the second sweet. Both sweets being gone shows that both replies were taken
    // in.
    for (const int level : {INT_MIN, INT_MAX})
    {
        stage.tapTag(SWEET);
        stage.reply(petFed(level, 0));
    }
    EXPECT_EQ(user->getItemNumberInBag(SWEET), 0);
}

TEST_F(Growth, APetAboveItsTrainerWaitsForThem)
{
    // One below the cat's 10, so the meal must change no text and send nothing, however long the
    // finger stays.
    user->level = 9;
    stage.giveItem(SWEET, 7);
    open(PET_LEVEL);
    const std::string before = stage.texts();
    Director::touchDown(stage.find(SWEET)->toWorld(stage.find(SWEET)->size().center()));
    stage.wait(3);
    EXPECT_EQ(stage.texts(), before);
    Director::touchUp({});
    EXPECT_EQ(stage.sent(), "");
    EXPECT_TRUE(stage.shows(formatText(lang("xtts017"), 10))) << "its own level is enough";
}

TEST_F(Growth, TheHighestLevelIsTheEndOfTheMeal)
{
    const int highest = user->baseSystemMap["user_lv_limit"].asInt();
    user->level = highest;
    // One level short of the end, with a trainer who is there already, so that only the general
    // limit can stop the meal.
    stage.givePet(CAT, highest - 1, 2);
    stage.giveItem(1112006, 9);
    open(PET_LEVEL);
    const int need = expToNextLevel(user->basePetExpMap[IntToStr(highest - 1)], user->basePetDataMap[CAT]);
    Director::touchDown(stage.find(1112006)->toWorld(stage.find(1112006)->size().center()));
    stage.wait(4);
    // The bar stops one point short of full, measured by the price of the level before, since no
    // further level can follow.
    EXPECT_TRUE(stage.shows(formatText("%i/%i", need - 1, need))) << stage.texts();
    Director::touchUp({});
    stage.reply(petFed(highest, 0));
    EXPECT_TRUE(stage.shows(lang("xtts011")));
    // The request of the first meal hasn't been read, and it would be mistaken for one from the
    // next tap.
    stage.forgetSent();
    stage.tapTag(1112006);
    EXPECT_TRUE(stage.shows(lang("xtts005")));
    EXPECT_EQ(stage.sent(), "");
}

TEST_F(Growth, FoodThatIsMissingIsOfferedForSale)
{
    // No sweets are in the bag in either case. A pet above its trainer couldn't eat them, so they
    // are offered only to the trainer at 20.
    constexpr struct
    {
        int trainer;
        bool offered;
    } CASES[] = {{9, false}, {20, true}};
    for (const auto& c : CASES)
    {
        user->level = c.trainer;
        open(PET_LEVEL);
        stage.tapTag(SWEET);
        EXPECT_EQ(stage.find<ItemGetQuickly>() != nullptr, c.offered);
        EXPECT_EQ(stage.sent(), "");
    }
}

TEST_F(Growth, TheGuideFeedsOneOfWhatLiesThere)
{
    user->baseSystemMap["pet_uplv_items"] = ValueVector{SWEET, 1112001, 1112002, 1112004, 1112005, 1112006};
    stage.giveItem(SWEET, 3);
    // The guide presses the tag of 1112001, but only SWEET is in the bag, so one of that is fed,
    // as the last four bytes tell.
    open(PET_LEVEL)->press(1112001);
    EXPECT_EQ(stage.sent(), "151: 00 0F 42 48 00 10 F7 C3 00 00 00 01");
    stage.reply(petFed(10, 2000));
    EXPECT_EQ(user->getItemNumberInBag(SWEET), 2);
}

TEST_F(Growth, AMealEndsNoGuideThatWaits)
{
    // The guide looks for tag 404, which the screen doesn't have, so it is still waiting when the
    // meal is over. No progress may be saved then.
    const ValueVector missing{404, 0, 0, 0, "", 1, 0, 0, 0, ValueVector{}, 0};
    user->baseTutorialMap = {
        {"1", ValueMap{{"ID", 1}, {"type", GuideStep::JUMP}, {"scenarios", PetLvup::TAG}, {"parameter", missing}}}};
    tutorial->loadData(1);
    stage.giveItem(SWEET, 1);
    open(PET_LEVEL);
    stage.tapTag(SWEET);
    stage.reply(petFed(10, 2000));
    EXPECT_EQ(stage.countSent(SAVE_TUTORIAL), 0);
}

// --- Stars

TEST_F(Growth, AStarTakesFragmentsAndGold)
{
    const int need = user->checkPetStarNeedItem(CAT, 2)[1].asInt();
    stage.giveItem(FRAGMENT, need - 1);
    open(PET_STARS);
    stage.tapTag(STAR_UP);
    EXPECT_TRUE(stage.shows(lang("xtts015")));

    // The gift sets the amount and doesn't add to it: need + 2 less the price leaves the 2
    // expected below.
    stage.giveItem(FRAGMENT, need + 2);
    // The star costs 10,000, so one coin less brings the offer of gold in place of the request.
    user->gold = 9'999;
    stage.tapTag(STAR_UP);
    EXPECT_EQ(stage.sent(), "106: 01") << "gold is offered";
    stage.refuse("xtts001");

    user->gold = 10'000;
    open(PET_STARS);
    stage.tapTag(STAR_UP);
    EXPECT_EQ(stage.sent(), "150: 00 0F 42 48");
    stage.replyCutShort(petStars(3, 77));
    EXPECT_EQ(cat()["petStar"].asInt(), 2);
    stage.tapTag(STAR_UP);
    // The reply carries the star and the gold that is left. The purse shows its 77, although
    // paying 10,000 out of 10,000 would leave 0.
    stage.reply(petStars(3, 77));
    EXPECT_EQ(cat()["petStar"].asInt(), 3);
    EXPECT_EQ(user->gold, 77);
    EXPECT_EQ(user->getItemNumberInBag(FRAGMENT), 2);
    EXPECT_TRUE(stage.shows(formatText("/%i", user->checkPetStarNeedItem(CAT, 3)[1].asInt())));
}

TEST_F(Growth, UniversalFragmentsBecomeThoseOfThePet)
{
    stage.giveItem(UNIVERSAL, 13);
    const PetLvup* growth = open(PET_STARS);
    stage.tapTag(EXCHANGE);
    stage.wait(0.5f);
    // Of 13 fragments at most ten go at a time: ten, then three, then nothing. The id in the bytes
    // is 1130008, the pet's own fragment and not the universal one.
    constexpr const char* REQUESTS[] = {"143: 00 11 3E 18 00 00 00 0A", "143: 00 11 3E 18 00 00 00 03", ""};
    for (const char* request : REQUESTS)
    {
        stage.tap(lang("jlsxjm07"));
        EXPECT_EQ(stage.sent(), request);
        // The last request is empty, as nothing is left to exchange, so there is no reply to give
        // either.
        if (*request)
            stage.reply(acceptedReply(UPDATE_STAR_CHIP));
    }
    EXPECT_TRUE(stage.shows(lang("jlsxjm08")));
    EXPECT_EQ(user->getItemNumberInBag(FRAGMENT), 13);
    // The screen below counts along while the dialog is open, but its buttons stay off until the
    // dialog closes.
    EXPECT_TRUE(stage.showsWhole("13")) << "behind the dialog";
    EXPECT_FALSE(growth->buttonsEnabled);
    stage.find<FragmentExchange>()->close();
    EXPECT_TRUE(growth->buttonsEnabled);
}

// --- Evolution

TEST_F(Growth, AnEvolutionTakesLevelThenMaterialsThenGold)
{
    const Value form = user->basePetEvolutionMap[user->getEvolIDByPetID(CAT)];
    const ValueVector needs = user->checkPetQualityNeedItem(CAT, cat()["quality"].asInt());
    open(PET_EVOLUTION);
    // Level, materials and gold are all open questions at first, and the level is named first.
    stage.tapTag(EVOLVE);
    EXPECT_TRUE(stage.shows(formatText(lang("xtts095"), form["lv_limit"].asInt())));

    stage.givePet(CAT, 20, 2);
    open(PET_EVOLUTION);
    stage.tapTag(EVOLVE);
    EXPECT_TRUE(stage.shows(lang("xtts088")));

    // One more than needed of each, so that a single one remains after the evolution. An id of 0
    // stands for no item.
    for (const auto& [id, count] : amountsIn(needs))
        if (id != 0)
            stage.giveItem(id, count + 1);
    const PetLvup* growth = open(PET_EVOLUTION);
    stage.tapTag(EVOLVE);
    EXPECT_EQ(stage.sent(), "152: 00 0F 42 48");
    const int quality = cat()["quality"].asInt();
    // The reply is built from the gold alone; the quality goes up by one and the materials leave
    // the bag on the game's side.
    stage.reply(petEvolved(500));
    EXPECT_EQ(cat()["quality"].asInt(), quality + 1);
    EXPECT_EQ(user->getItemNumberInBag(needs[0].asInt()), 1);
    EXPECT_EQ(user->gold, 500);

    stage.wait(0.5f);
    ASSERT_TRUE(stage.find<PetEvoUpdata>());
    EXPECT_FALSE(growth->buttonsEnabled);
    stage.tap(lang("queding"));
    EXPECT_TRUE(growth->buttonsEnabled);
}

TEST_F(Growth, AnEvolutionMayTakeCoins)
{
    stage.givePet(CAT, 20, 2);
    // Changed as a copy and written back before the screen opens. Setting the other three costs to
    // 0 leaves 30 arena coins as the price besides gold, so 40 become 10.
    ValueMap form = user->basePetEvolutionMap[user->getEvolIDByPetID(CAT)].asMap();
    form["cost_type1"] = MONEY_ARENA;
    form["cost_num1"] = 30;
    for (const char* other : {"cost_type2", "cost_type3", "cost_type4"})
        form[other] = 0;
    user->basePetEvolutionMap[user->getEvolIDByPetID(CAT)] = form;
    user->arenaCoin = 40;
    open(PET_EVOLUTION);
    stage.tapTag(EVOLVE);
    stage.reply(petEvolved(0));
    EXPECT_EQ(user->arenaCoin, 10);
}

TEST_F(Growth, TheLastFormHasNoButton)
{
    // Puts the cat at the limit itself, where the tab has a text to show but no button.
    user->changePet(CAT, [](ValueMap& pet) { pet["quality"] = user->baseSystemMap["Vestari_limit"][0].asInt(); });
    open(PET_EVOLUTION);
    EXPECT_TRUE(stage.shows(lang("xtts020")));
    EXPECT_FALSE(stage.find(EVOLVE));
}

// --- Skills

TEST_F(Growth, ASkillStaysBehindItsPet)
{
    open(PET_SKILL);
    stage.tapTag(SKILL_TEN);
    EXPECT_EQ(stage.sent(), "153: 00 0F 42 48 00 00 00 0A");
    stage.reply(petSkill(10, 5));
    EXPECT_EQ(cat()["petSkillLv"].asInt(), 10);
    EXPECT_EQ(user->gold, 5);
    // The skill has reached level 10, the same as the pet, so even one more level is refused
    // without a request.
    stage.tapTag(SKILL_ONE);
    EXPECT_TRUE(stage.shows(lang("xtts006")));
    EXPECT_EQ(stage.sent(), "");

    stage.givePet(CAT, 2, 2);
    // Exactly the gold for the step from level 1 to 2. The request still says ten, but the nine
    // levels beyond the pet's own mustn't be counted in the price.
    user->gold = skillPrice(user->basePetExpMap["1"], user->basePetSkillMap[user->getPetSkill(CAT)]);
    open(PET_SKILL);
    stage.tapTag(SKILL_TEN);
    EXPECT_EQ(stage.sent(), "153: 00 0F 42 48 00 00 00 0A") << "the one level that can be had is paid for";
}

TEST_F(Growth, SkillLevelsMayCostMoreThanAnybodyHas)
{
    // Two such rows make 4,000,000,000, more than a 32-bit int can hold. A sum that wrapped round
    // to a negative number would pass as affordable.
    for (const char* level : {"1", "2"})
        user->basePetExpMap[level]["skill_cost_gold"] = 2'000'000'000;
    open(PET_SKILL);
    stage.tapTag(SKILL_TEN);
    EXPECT_EQ(stage.sent(), "106: 01") << "gold is offered";
}

TEST_F(Growth, ASecretSkillOpensForNothingAndIsThenPaidTwice)
{
    // Opening must work with an empty purse; only raising the skill afterwards has a price.
    user->gold = 0;
    open(PET_SECRET_SKILLS);
    stage.tapTag(SECRET_SKILL);
    EXPECT_EQ(stage.sent(), "155: 00 0F 42 48 01");
    const int power = cat()["petPveSkillCDRatio"].asInt();
    stage.reply(acceptedReply(PROFOUND_OPEN));
    EXPECT_EQ(cat()["petAoyi"][0].asInt(), 1);
    EXPECT_GT(cat()["petPveSkillCDRatio"].asInt(), power);

    user->gold = 1000;
    stage.tapTag(SECRET_SKILL);
    // Gold alone isn't enough: without arena coins the tap ends in a message, and the request goes
    // out once both are there.
    EXPECT_TRUE(stage.shows(lang("xtts043")));
    user->arenaCoin = 1000;
    stage.tapTag(SECRET_SKILL);
    // The request counts skills from one, while petAoyi counts from zero.
    EXPECT_EQ(stage.sent(), "156: 00 0F 42 48 01");
    stage.reply(secretSkillRaised(900, MONEY_ARENA, 800));
    EXPECT_EQ(cat()["petAoyi"][0].asInt(), 2);
    EXPECT_EQ(user->gold, 900);
    EXPECT_EQ(user->arenaCoin, 800);
    EXPECT_TRUE(Log::has("金币:900"));

    stage.tapTag(1); // the second skill wants a third star
    EXPECT_FALSE(stage.find(SECRET_SKILL));
}
