/*
 * Checks when the red dots that call for a player's attention show. A dot is filed with the player
 * under screen, number and key and works out its visibility when it is created; after that,
 * reports and update calls reach it there until its screen is cleared. EagerPlayer starts one step
 * short of the dots in the case table, and an Event supplies that step. LayerRedTips looks after
 * the dots of one screen and gives them up with it.
 */
#include "SceneStage.h"
#include "player/GameUser.h"
#include "player/LayerRedTips.h"
#include "player/Report.h"
#include "player/UDIDHelpertql.h"

#include <gtest/gtest.h>

#include <array>
#include <functional>
#include <memory>

namespace
{
using Event = std::function<void(GameUser& player)>;

constexpr const char* PET = "1002";
constexpr int GIFT = 802;     // for pets of its grade
constexpr int FRAGMENT = 603; // of a pet that is missing

// The events keep their keys as bare pointers, so pass string literals or others that outlive
// them.
Event reported(const char* key)
{
    return [key](GameUser& player) { player.syncRedTipsMap[key] = true; };
}

Event pet(const char* field, Value value = true)
{
    return [=](GameUser& player) { player.userPetsMap[PET][field] = value; };
}

// The slot must be 0 to 5, as EagerPlayer gives PET six empty pieces to write into.
Event piece(int slot, const char* upgrade)
{
    return [=](GameUser& player) { player.userPetsMap[PET]["petEquip"][slot][upgrade] = true; };
}

Event combo(int element, const char* field, int value)
{
    return [=](GameUser& player) { player.userComboTalentVec[element][field] = value; };
}

Event item(int id, int count)
{
    return [=](GameUser& player) { player.setItemNumber(id, count); };
}

// Has to hold each feature that a case names. One that is absent here would keep its dot hidden in
// the loop whichever feature was closed, and the check would prove nothing.
const ValueVector ALL_FEATURES{"3", "4", "6", "7", "8", "12", "13", "14", "15", "16", "20", "22"};

// Lacks one last thing for each red dot.
class EagerPlayer : public GameUser
{
public:
    // The numbers stop one short: 9 of 10 fragments, level 9 of 10, 9 of 10 talent points, 99 of
    // 100 combo points. New data must leave the dots of the case table dark, or the first check of
    // a case fails.
    EagerPlayer()
    {
        basePetDataMap = {
            {"1001", ValueMap{{"latent", "S"}}},
            {PET, ValueMap{{"latent", "A"}, {"start_id", 1}, {"quality", 1}}},
            {"1003", ValueMap{{"latent", "B"}, {"chip_id", FRAGMENT}, {"chip_num", 10}}},
        };
        // PET's row is start_id 1 + quality 1 - first quality 1, so "1". Its lv_limit of 10 holds
        // back a pet of level 9, although KEY_PET_TIPS_QUALITY is true already.
        basePetEvolutionMap = {{"1", ValueMap{{"lv_limit", 10}}}};
        const ValueMap plain;
        userPetsMap = {
            {"1001", ValueMap{{"petIntimacyLv", 2}}}, // the highest
            {PET, ValueMap{{"petIntimacyLv", 1},
                           {"quality", 1},
                           {"petLv", 9},
                           {"KEY_PET_TIPS_QUALITY", true},
                           {"petEquip", ValueVector{plain, plain, plain, plain, plain, plain}}}},
        };
        unownedPetOrderVec = {"1003"};
        setItemNumber(FRAGMENT, 9);

        // Three levels, 0 to 2, put pet 1001 at the top and PET one below it.
        baseIntimacyMap = {{"0", plain}, {"1", plain}, {"2", plain}};
        // 801 and 803 are in the bag but light nothing: 1001 can't come closer and 1003 isn't
        // owned. PET's class A likes 899 and GIFT, and the bag has neither until the event. GIFT
        // stands second, so looking at the first item alone would miss it.
        baseIntimacyItemMap = {{"7", ValueMap{{"S_vestari", ValueVector{1001}},
                                              {"S_item", ValueVector{801}},
                                              {"A_vestari", ValueVector{1002}},
                                              {"A_item", ValueVector{899, GIFT}},
                                              {"B_vestari", ValueVector{1003}},
                                              {"B_item", ValueVector{803}}}}};
        setItemNumber(801, 1);
        setItemNumber(803, 1);

        talentPoint = 9;
        // Level 5 is the limit, and level 4 asks for 100 points: combo 2 lacks one point, while
        // combo 3 has 999 but no level left to rise to.
        baseSystemMap = {{"group_skill_parameter", ValueVector{5, 100, 0, 0, 0, 1}}};
        baseComboTalentMap = {{"0", ValueMap{{"groupskill_num_1", 10}}}};
        userComboTalentVec[2] = ValueMap{{"elementComboLv", 4}, {"elementComboPoint", 99}};
        userComboTalentVec[3] = ValueMap{{"elementComboLv", 5}, {"elementComboPoint", 999}};
    }

    // Replaces the whole set, so features opened earlier are closed again.
    void open(const ValueVector& features)
    {
        baseSystemOpenMap.clear();
        for (const Value& feature : features)
            baseSystemOpenMap[feature.asString()] = ValueMap{{"switch", 1}};
    }
    // Asking again under the same screen, number and key makes a new dot, so each call judges the
    // player's present state.
    bool shows(const std::string& key, const std::string& owner, int index)
    {
        return createRedTips("Screen", owner, index, key)->visible();
    }
};

constexpr const char* INTIMACY_SETTING = "KEY_LOCAL_USER_INTIMACY_TIPS";
}

TEST(RedTips, ShowWhenThereIsSomethingToTellAndItsFeaturesAreOpen)
{
    // For a single piece the index is its slot. Slots 4 and 5 need feature 22 on top of what the
    // others need, except for KEY_RED_PET_ONE_EQUIP_QUALITY, where 22 replaces 6.
    const struct
    {
        Event event;
        const char* key;
        const char* owner;
        int index;
        ValueVector features; // without any of these it stays hidden; no others are needed
    } cases[] = {
        {reported("KEY_RED_MAIL"), "KEY_RED_MAIL", "", 0, {}},
        {reported("KEY_RED_JJC"), "KEY_RED_JJC", "", 0, {"3"}},
        {reported("KEY_RED_ZB_CJ"), "KEY_RED_ZB_CJ", "", 0, {"15"}},
        {reported("KEY_RED_MISSION_EVERY"), "KEY_RED_MISSION_EVERY", "", 0, {"14"}},
        {reported("KEY_RED_TRIAL"), "KEY_RED_CHALLENGE_MENU", "", 0, {"4"}},
        {reported("KEY_RED_PARK"), "KEY_RED_CHALLENGE_MENU", "", 0, {"20"}},
        {reported("KEY_RED_CHALLENGE"), "KEY_RED_CHALLENGE_MENU", "", 0, {"13"}},

        {item(FRAGMENT, 10), "KEY_RED_PET_MENU", "", 31, {}},
        {pet("petLv", 10), "KEY_RED_PET_QUALITY", PET, 1, {}},
        {pet("petLv", 10), "KEY_RED_PET_TRAIN_MENU", PET, 11, {}},
        {pet("KEY_PET_TIPS_STAR"), "KEY_RED_PET_STAR", PET, 2, {}},
        {pet("KEY_PET_TIPS_STAR"), "KEY_RED_PET_EMBATTLE", PET, 1002, {}},
        {pet("KEY_PET_TIPS_AOYI"), "KEY_RED_PET_AOYI", PET, 3, {"16"}},
        {pet("KEY_PET_TIPS_AOYI"), "KEY_RED_PET_TRAIN_MENU", PET, 11, {"16"}},

        {piece(1, "KEY_PET_TIPS_EQUIP_STAR"), "KEY_RED_PET_EQUIP_MENU", PET, 12, {"7"}},
        {piece(1, "KEY_PET_TIPS_EQUIP_STAR"), "KEY_RED_PET_EQUIP_STAR", PET, 8, {"7"}},
        {piece(3, "KEY_PET_TIPS_EQUIP_QUALITY"), "KEY_RED_PET_ONE_EQUIP", PET, 3, {"6"}},
        {piece(3, "KEY_PET_TIPS_EQUIP_QUALITY"), "KEY_RED_PET_ONE_EQUIP_QUALITY", PET, 3, {"6"}},
        {piece(4, "KEY_PET_TIPS_EQUIP_QUALITY"), "KEY_RED_PET_EMBATTLE", PET, 1002, {"6", "22"}},
        {piece(4, "KEY_PET_TIPS_EQUIP_QUALITY"), "KEY_RED_PET_EQUIP_QUALITY", PET, 6, {"6", "22"}},
        {piece(4, "KEY_PET_TIPS_EQUIP_QUALITY"), "KEY_RED_PET_ONE_EQUIP", PET, 4, {"6", "22"}},
        {piece(4, "KEY_PET_TIPS_EQUIP_QUALITY"), "KEY_RED_PET_ONE_EQUIP_QUALITY", PET, 4, {"22"}},
        {piece(5, "KEY_PET_TIPS_EQUIP_STAR"), "KEY_RED_PET_ONE_EQUIP_STAR", PET, 5, {"7", "22"}},

        {[](GameUser& player) { player.talentPoint = 10; }, "KEY_RED_TALENT_MENU", "", 32, {"8"}},
        {combo(2, "elementComboPoint", 100), "KEY_RED_COMBO", "2", 3, {"8"}},
        {combo(3, "elementComboLv", 4), "KEY_RED_COMBO_MENU", "", 3, {"8"}},

        {item(GIFT, 1), "KEY_RED_INTIMACY_TAB", "", 7, {}},
        {item(GIFT, 1), "KEY_RED_INTIMACY_PET", "7", 1002, {}},
        {item(GIFT, 1), "KEY_RED_INTIMACY_MENU", "", 0, {"12"}},
    };
    SceneStage stage;
    // KEY_RED_INTIMACY_MENU obeys this local setting too, so it has to be on before the dots are
    // made.
    UDIDHelpertql::saveDataForBool(INTIMACY_SETTING, true);
    for (const auto& [event, key, owner, index, features] : cases)
    {
        SCOPED_TRACE(formatText("%s of '%s' %d", key, owner, index));
        // A new player for each case keeps one event from lighting the dot of the next.
        EagerPlayer player;
        player.open(ALL_FEATURES);
        // With all features open, only the missing event can keep the dot dark.
        EXPECT_FALSE(player.shows(key, owner, index)) << "nothing has happened yet";

        event(player);
        for (const Value& feature : features)
        {
            player.open(ALL_FEATURES);
            player.baseSystemOpenMap.erase(feature.asString());
            EXPECT_FALSE(player.shows(key, owner, index)) << "feature " << feature.asString() << " is closed";
        }
        // Just the listed features are open now, which shows that the dot needs no others.
        player.open(features);
        EXPECT_TRUE(player.shows(key, owner, index));
    }
}

TEST(RedTips, StayHiddenWithoutASubject)
{
    SceneStage stage;
    EagerPlayer player;
    player.open(ALL_FEATURES);
    player.setItemNumber(GIFT, 1);
    // The second number drops from 100 to 0, so a lack of points can't be what hides the combo's
    // dot.
    player.baseSystemMap = {{"group_skill_parameter", ValueVector{5, 0}}};

    EXPECT_FALSE(player.shows("KEY_RED_UNKNOWN", "", 0));
    // Item 803 is in the bag and suits this pet, so ownership alone decides.
    EXPECT_FALSE(player.shows("KEY_RED_INTIMACY_PET", "7", 1003)) << "a pet that the player doesn't own";
    EXPECT_FALSE(player.shows("KEY_RED_COMBO", "8", 0)) << "there are eight combos, from 0 on";
    // The gift is there and feature 12 is open; the test saves no setting, and that alone keeps
    // the dot away.
    EXPECT_FALSE(player.shows("KEY_RED_INTIMACY_MENU", "", 0)) << "switched off in the settings";
}

TEST(RedTips, FollowWhatTheServerReports)
{
    SceneStage stage;
    GameUser player;
    player.baseSystemOpenMap = {{"3", ValueMap{{"switch", 1}}}, {"4", ValueMap{{"switch", 1}}}};
    RedTips* arena = player.createRedTips("MainCity", "KEY_RED_JJC");
    RedTips* challenges = player.createRedTips("MainCity", "KEY_RED_CHALLENGE_MENU");
    RedTips* activities = player.createRedTips("MainCity", "KEY_RED_HUODONG_MENU");

    // A report changes the dots that exist and is also stored, so the TrialLayer dot made
    // afterwards starts out visible.
    player.setSyncRedTipsMap(Report::ARENA, true);
    player.setSyncRedTipsMap(Report::TOWER, true);
    EXPECT_TRUE(arena->visible());
    EXPECT_TRUE(challenges->visible());
    EXPECT_TRUE(player.createRedTips("TrialLayer", "KEY_RED_TRIAL")->visible()) << "a screen that opens later";
    player.setSyncRedTipsMap(Report::ARENA, false);
    EXPECT_FALSE(arena->visible());

    // Two reports feed this dot. It goes out only when both are withdrawn, so taking back the
    // first must not hide it.
    player.setSyncRedTipsMap(Report::ACTIVITIES, true);
    player.setSyncRedTipsMap(Report::GROWTH_FUND, true);
    player.setSyncRedTipsMap(Report::ACTIVITIES, false);
    EXPECT_TRUE(activities->visible()) << "the fund still waits";
    player.setSyncRedTipsMap(Report::GROWTH_FUND, false);
    EXPECT_FALSE(activities->visible());

    // 0 and END lie just outside the valid reports, and neither may leave a key in the map.
    const ValueMap before = player.syncRedTipsMap;
    player.setSyncRedTipsMap(0, true);
    player.setSyncRedTipsMap(Report::END, true);
    EXPECT_EQ(player.syncRedTipsMap, before);
}

TEST(RedTips, AreFiledByScreenNumberAndKey)
{
    SceneStage stage;
    GameUser player;
    player.userPetsMap = {{"1", ValueMap{}}, {"2", ValueMap{{"KEY_PET_TIPS_STAR", true}}}};
    // The Ref keeps the first dot alive after the second has taken its place, so the test can see
    // that updates pass it by.
    const Ref<RedTips> replaced = player.createRedTips("PetLvup", "1", 7, "KEY_RED_PET_STAR");
    const Ref<RedTips> dot = player.createRedTips("PetLvup", "1", 7, "KEY_RED_PET_STAR");
    const Ref<RedTips> neighbour = player.createRedTips("PetLvup", "1", 8, "KEY_RED_PET_TRAIN_MENU");
    const auto shown = [&] { return std::array{replaced->visible(), dot->visible(), neighbour->visible()}; };

    // Pet 2 has the star flag and pet 1 doesn't: the filed dot lights up with its new pet, and the
    // neighbour under number 8 stays with pet 1.
    player.changePetRedTips("PetLvup", "1", "2", "KEY_RED_PET_STAR");
    EXPECT_EQ(shown(), (std::array{false, true, false}));

    player.userPetsMap["1"]["KEY_PET_TIPS_STAR"] = true;
    // Neither call finds the neighbour: the first gives no number, the second names another
    // screen. It stays dark, although pet 1 now has the flag.
    player.updateSyncRedTips("PetLvup", "KEY_RED_PET_TRAIN_MENU"); // it is filed under its number too
    player.updateCurrLayerRedTips("PetList");
    EXPECT_EQ(shown(), (std::array{false, true, false}));
    player.updateAllPetRedTips();
    EXPECT_EQ(shown(), (std::array{false, true, true}));

    // Cleared dots are no longer filed, so they keep their last state even when the pets are gone.
    player.clearCurrLayerRedTips("PetLvup");
    player.userPetsMap.clear();
    player.updateAllPetRedTips();
    EXPECT_EQ(shown(), (std::array{false, true, true})) << "a screen that has closed";
}

TEST(LayerRedTips, AreGivenUpWithTheirScreenOnly)
{
    SceneStage stage;
    user = new GameUser;
    auto old = std::make_unique<LayerRedTips>("MainCity");
    old->create("KEY_RED_MAIL");
    LayerRedTips current("MainCity");
    const RedTips* mail = current.create("KEY_RED_MAIL");

    // The newer screen has filed its own dot under the same key, and the older one must leave that
    // in place when it is destroyed.
    old.reset();
    user->setSyncRedTipsMap(Report::MAIL, true);
    EXPECT_TRUE(mail->visible()) << "the older screen took the newer one's dots along";

    current.clear();
    user->setSyncRedTipsMap(Report::MAIL, false);
    EXPECT_TRUE(mail->visible());
    current.create("KEY_RED_MAIL");
    // The destructor of current runs after this, with a dot still held and no player to give it
    // back to.
    user = nullptr; // the player leaves before the screen
}
