#include "battle/StoredTeams.h"
#include "Stage.h"
#include "battle/BattleToken.h"
#include "local/replies/Teams.h"
#include "net/BattleCipher.h"
#include "net/Configuration.h"

#include <gtest/gtest.h>

TEST(StoredTeams, AreReadAsTheyWereSent)
{
    const Team team{{.id = 101,
                     .position = 5,
                     .level = 31,
                     .star = 4,
                     .quality = 7,
                     .skillLevel = 9,
                     .strengths = {5000, 300, 20, 30},
                     .rates = {1250, 0, 10'000, 0, 500},
                     .firstValue = 77,
                     .skillChance = 2500},
                    {.id = 102, .position = 1}};
    const struct
    {
        StoredPet kind;
        int level, star, attack;
        float crit;
    } cases[] = {{StoredPet::WHOLE, 31, 4, 300, 0.125f},
                 {StoredPet::STAR, 0, 4, 300, 0.125f},
                 {StoredPet::PLACE_ONLY, 0, 0, 0, 0}};
    for (const auto& c : cases)
    {
        Package reply;
        putTeam(reply, team, c.kind);
        putComboLevels(reply, {5, 6, 7});
        putComboLevels(reply, {1, 2, 3, 4, 5, 6, 7, 8, 9});
        reply.reset();

        const ValueMap pets = readStoredPets(reply, c.kind);
        EXPECT_EQ(pets.size(), 2);
        const Value& pet = pets["101"];
        EXPECT_EQ(pet["pos"].asInt(), 5);
        EXPECT_EQ(pet["petLv"].asInt(), c.level);
        EXPECT_EQ(pet["petStar"].asInt(), c.star);
        EXPECT_EQ(pet["petAp"].asInt(), c.attack);
        EXPECT_EQ(pet["petCrit"].asFloat(), c.crit);
        EXPECT_EQ(readComboLevels(reply), (ValueVector{0, 5, 6, 7, 0, 0, 0, 0}));
        EXPECT_EQ(readComboLevels(reply), (ValueVector{0, 1, 2, 3, 4, 5, 6, 7}));
        EXPECT_TRUE(reply.complete());
        EXPECT_EQ(reply.postion(), reply.getSize());
    }
}

TEST(BattleToken, OnlyAReadableOneIsTaken)
{
    Stage stage;
    const struct
    {
        std::string sent;
        const char* kept;
    } cases[] = {{xxtea_encrypt("fight7", Configuration::setupKey()), "fight7"}, {"garbage", "old"}, {"", "old"}};
    for (const auto& [sent, kept] : cases)
    {
        user->battleToken = "old";
        Package reply;
        reply.putUTF8(sent);
        reply.reset();
        const bool taken = takeBattleToken(reply);
        EXPECT_EQ(taken, user->battleToken != "old") << sent;
        EXPECT_EQ(user->battleToken, kept);
    }
    Package empty(PVP_BATTLE, "");
    EXPECT_FALSE(takeBattleToken(empty));
    EXPECT_TRUE(Log::has("192 allows no battle"));
}
