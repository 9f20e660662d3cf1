/*
 * Feeds login replies to readLoginReply() and checks what they leave in the global user and the
 * tutorial. A PlayerState is turned into bytes by fieldsOf(), and read() wraps them in a Package
 * and parses them. A Stage has to exist first, since it provides the record that is filled. The
 * tests cover a full reply, entries out of range, replies cut short and values worked out from
 * several fields.
 */
#include "login/LoginReply.h"
#include "Stage.h"
#include "guide/Tutorial.h"
#include "local/replies/Session.h"
#include "net/BattleCipher.h"
#include "net/Configuration.h"
#include "player/Formation.h"

#include <gtest/gtest.h>

namespace
{
// Cuts off the head of the reply, measured as the length of an accepted reply without fields,
// because read() gives Package the command and the fields separately.
std::string fieldsOf(const PlayerState& player)
{
    return bytesOf(loginReply(player)).substr(bytesOf(acceptedReply(LOGIN_GAME)).size());
}

bool read(const std::string& fields)
{
    Package reply(LOGIN_GAME, fields);
    return readLoginReply(reply);
}

// Mixes good entries with some that have no place: equipment slots 0 and 7, formation 9, combo 8
// and its neighbour's talent 5. The initialisers must keep the order in which PlayerState declares
// its fields, or this does not compile.
PlayerState ann()
{
    return {
        .serverTime = Stage::DATE,
        .mark = "secret-mark",
        .formationToken = xxtea_encrypt("token", Configuration::setupKey()),
        .id = 9,
        .name = "Ann",
        .head = 2,
        .tutorialStep = 100101,
        .vipGifts = {1, 3},
        .level = 7,
        .pets = {{1000001, {.star = 2, .equipment = {{.slot = 3, .star = 1, .strength = 8}, {.slot = 0}, {.slot = 7}}}},
                 {1000002, {}}},
        .items = {{1, 5}},
        .formations = {{0, {{1, 1000002}}}, {1, {{5, 1000001}}}, {4, {{3, 1000002}}}, {9, {{1, 1000001}}}},
        .money = {{MONEY_GOLD, 500}, {MONEY_BATTLE, 6}, {99, 1}},
        .combos = {{2, {.level = 4, .points = 3, .talents = {{1, 6}, {5, 9}}}}, {8, {.level = 1}}},
        .artifacts = {{1, {{1, 30}, {99, 1}}}},
        .levels = {{1800101, {.stars = 2, .clearsToday = 1}}},
        .starAwards = {{1800100, {1, 2}}},
        .sevenDays = 4,
        .adverts = {"a", "b"},
        .switches = {5, 0}};
}
}

TEST(LoginReply, FillsThePlayersRecord)
{
    Stage stage;
    ASSERT_TRUE(read(fieldsOf(ann())));

    EXPECT_EQ(user->playerID, 9u);
    // Sent encrypted with the setup key, so the plain word proves that it was decrypted.
    EXPECT_EQ(user->embattleToken, "token");
    EXPECT_EQ(user->staminaMax, user->getBaseTrainerExpMap()["7"]["strength_max"].asInt());
    EXPECT_TRUE(user->rechargeBoughtMap.has("3"));
    EXPECT_EQ(user->gold, 500);
    EXPECT_EQ(user->battlePoint, 6);
    // The bag lists 5 of item 1, but the 500 gold count instead:
    EXPECT_EQ(user->getItemNumberInBag(1), 500) << "a currency";
    EXPECT_EQ(user->chapterStarMap[1800100].asInt(), 2);
    EXPECT_EQ(user->getUserLevelMap()["1800101"]["levelStar"].asInt(), 2);
    EXPECT_EQ(user->adList.size(), 2);
    EXPECT_EQ(user->getSystemConfig("KEY_CODE_OPEN"), 1);
    EXPECT_EQ(tutorial->currentStepID(), 100101);
    EXPECT_FALSE(Log::has("secret-mark"));
}

TEST(LoginReply, SkipsWhatHasNoPlace)
{
    Stage stage;
    ASSERT_TRUE(read(fieldsOf(ann())));

    // Six slots come out however many were sent, numbered from 1. Slot 3 with its strength of 8 is
    // therefore at index 2, and the others have strength 0.
    const ValueVector equips = user->getUserPetsMap()["1000001"]["petEquip"].asVector();
    ASSERT_EQ(equips.size(), 6);
    for (int i = 0; i < equips.size(); ++i)
    {
        EXPECT_EQ(equips[i]["petEquipIndex"].asInt(), i + 1);
        EXPECT_EQ(equips[i]["petEquipStreng"].asInt(), i == 2 ? 8 : 0);
    }
    // Formations 0, 1 and 4 remain, under "", MAIN and RIVALS. Each pair is turned round: place 5
    // with pet 1000001 becomes pet 1000001 with the value 5.
    EXPECT_EQ(user->embattleMap.size(), 3);
    EXPECT_EQ(user->getUserEmbattleMapByKey(Formation::MAIN)["1000001"].asInt(), 5);
    EXPECT_EQ(user->getUserEmbattleMapByKey("")["1000002"].asInt(), 1);
    EXPECT_EQ(user->getUserEmbattleMapByKey(Formation::RIVALS)["1000002"].asInt(), 3);
    // Unlike equipment, combos and talents count from 0: combo 2 is at index 2, and its talent 1
    // with the value 6 at index 1. Combo 8 and talent 5 fall just behind the ends of lists of 8
    // and 5.
    const ValueVector combos = user->getUserComboTalentVec();
    EXPECT_EQ(combos.size(), 8);
    EXPECT_EQ(combos[2]["elementComboLv"].asInt(), 4);
    EXPECT_EQ(combos[2]["elementComboTalent"], Value(ValueVector{0, 6, 0, 0, 0}));
}

// Bag and currencies come behind the pets.
TEST(LoginReply, KnowsWhichUpgradesThePlayerCanPay)
{
    for (const int gold : {0, 10'000'000})
    {
        Stage stage;
        PlayerState player = ann();
        player.pets = {{1000001, {.star = 1, .quality = 1}}};
        // Every item that the next star needs gets the same amount, none or ten million, so
        // nothing else differs between the two rounds.
        player.items.clear();
        for (const Value& need : user->checkPetStarNeedItem("1000001", 1))
            player.items[need.asInt()] = gold;
        ASSERT_TRUE(read(fieldsOf(player)));
        EXPECT_EQ(user->getUserPetsMap()["1000001"]["KEY_PET_TIPS_STAR"].asBool(), gold > 0);
    }
}

TEST(LoginReply, CutShortChangesNothing)
{
    Stage stage;
    const std::string whole = fieldsOf(ann());
    // One stage takes all the lengths, from nothing to one byte short, so whatever a single cut
    // had written would still show in the checks below.
    for (size_t size = 0; size < whole.size(); ++size)
        ASSERT_FALSE(read(whole.substr(0, size))) << size;

    EXPECT_EQ(user->playerID, 1u);
    EXPECT_EQ(user->nickName, "Player");
    EXPECT_EQ(user->gold, 0);
    EXPECT_TRUE(user->getUserPetsMap().empty());
    EXPECT_TRUE(user->rechargeBoughtMap.empty());
    EXPECT_EQ(user->serverTime, uint64_t(Stage::DATE));
    EXPECT_FALSE(tutorial->isActive());
}

TEST(LoginReply, CountsTheServersDays)
{
    constexpr uint64_t MINUTE = 60'000, HOUR = 60 * MINUTE;
    // Times are in milliseconds. Read as UTC+8, 16 h is midnight and 21 h is five in the morning.
    // The opening day goes by midnight, but the count rises at five: at 21 h, a server opened just
    // before 16 h is on day 2, and one opened at 16 h still on day 1.
    const struct
    {
        uint64_t opened, now;
        int day;
    } cases[] = {
        {0, 0, 1},
        {30 * HOUR, 0, 1}, // it has not opened yet
        {0, 21 * HOUR - 1, 1},
        {0, 21 * HOUR, 2},
        {16 * HOUR - 1, 21 * HOUR, 2},
        {16 * HOUR, 21 * HOUR, 1},
    };
    for (const auto& [opened, now, day] : cases)
    {
        Stage stage;
        ASSERT_TRUE(read(fieldsOf({.serverOpenTime = opened, .serverTime = now})));
        EXPECT_EQ(user->openServerDay, day) << opened << " " << now;
    }
}
