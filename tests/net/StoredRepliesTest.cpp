#include "Stage.h"
#include "arena/ArenaState.h"
#include "arena/LeagueRecords.h"
#include "guild/GuildRecord.h"
#include "local/replies/Arena.h"
#include "local/replies/Bag.h"
#include "local/replies/Battles.h"
#include "local/replies/Guild.h"
#include "local/replies/Items.h"
#include "local/replies/Pets.h"
#include "local/replies/Recharge.h"
#include "login/LoginReply.h"
#include "login/Tutorial.h"
#include "net/BattleCipher.h"
#include "net/Configuration.h"
#include "ui/CountDown.h"

#include <gtest/gtest.h>

#include <cmath>
#include <sstream>

// What servers send, byte by byte. Only here does a field that has changed its place on both sides make a test fail:
// all other tests read what local/replies writes.
namespace
{
// --- "0000002A 'Ann'": numbers in hexadecimal as wide as they are, and texts. Four digits are the length of a list.

std::string bytesIn(const std::string& stored)
{
    Package fields;
    std::istringstream words(stored);
    for (std::string word; words >> word;)
        if (word.starts_with('\''))
            fields.putUTF8(word.substr(1, word.size() - 2));
        else
            for (size_t at = 0; at < word.size(); at += 2)
                fields.putByte(uint8_t(std::stoi(word.substr(at, 2), nullptr, 16)));
    return fields.getBuf();
}

std::string valuesIn(const std::string& stored) // "42 Ann "
{
    std::string values;
    std::istringstream words(stored);
    for (std::string word; words >> word;)
        if (word.starts_with('\''))
            values += word.substr(1, word.size() - 2) + " ";
        else if (word.size() != 4)
            values += std::to_string(std::stoull(word, nullptr, 16)) + " ";
    return values;
}

// --- What the game has read, in the same way

std::string valueOf(uint64_t number)
{
    return std::to_string(number) + " ";
}
std::string valueOf(const std::string& text)
{
    return text + " ";
}
std::string valueOf(const Value& value)
{
    constexpr int WHOLE = 10'000; // rates come as whole numbers
    const bool isRate = value.type() == Value::Type::FLOAT;
    return isRate ? valueOf(uint64_t(std::lround(value.asFloat() * WHOLE))) : valueOf(value.asString());
}
std::string valueOf(const ValueVector& list)
{
    std::string values;
    for (const Value& value : list)
        values += valueOf(value);
    return values;
}
template <class... Fields> std::string values(const Fields&... fields)
{
    return (valueOf(fields) + ...);
}
std::string under(const std::string& keys, const Value& record)
{
    std::string values;
    std::istringstream words(keys);
    for (std::string key; words >> key;)
        values += valueOf(record[key]);
    return values;
}

const std::string STRENGTH = "petSkillLv petHp petAp petDef petMdef petCrit petTenacity petCritForce petDamageDeep "
                             "petDamageReduction petFirstValue petSkillCDRatio";

int claimedIn(const std::map<int, ClaimState>& rewards)
{
    for (const auto& [id, state] : rewards)
        if (state == ClaimState::CLAIMED)
            return id;
    return 0;
}

std::string first(const ValueMap& map)
{
    return map.empty() ? "" : (*map.begin()).first;
}

std::string readLogin(Package& reply)
{
    EXPECT_TRUE(readLoginReply(reply));
    const Value pet = user->getUserPetsMap()["1000001"], equip = pet["petEquip"][4];
    const ValueMap places = user->getUserEmbattleMapByKey("1");
    const Value combo = user->getUserComboTalentVec()[2], otherCombo = user->getUserComboTalentVec()[3];
    const ValueMap artifacts = user->getUserShenQiMap(), levels = user->getUserLevelMap();
    return values(user->serverOpenTime, user->serverTime, user->isMergedServer, user->serverUniqueID,
                  xxtea_encrypt(user->embattleToken, Configuration::setupKey()), user->playerID, user->nickName,
                  user->headImage, tutorial->currentStepID(), user->roleCreateTime, user->vipLevel, user->vipExp,
                  first(user->rechargeBoughtMap), user->level, user->exp, user->stamina, user->staminaTime) +
           under("petID petLv petExp petStar quality petSkillLv", pet) +
           under("petEquipIndex petEquipSgtar petEquipAwake petEquipStreng", equip) +
           values(pet["petAoyi"].asVector(), pet["petIntimacyLv"], pet["petIntimacyExp"]) +
           under("itemID itemCount", user->getUserItemMap()["1112003"]) +
           values(1, places["1000001"], first(places), MONEY_BATTLE, user->battlePoint) +
           values(2, combo["elementComboLv"], combo["elementComboPoint"], 3, 4, otherCombo["elementComboTalent"][4]) +
           values(first(artifacts), 2, artifacts["1"][1]) +
           under("levelID levelStar levelReset levelBattleCount", levels[first(levels)]) +
           values(71, user->chapterStarMap[71], user->sevenDayLoginCount, user->adList);
}

std::string readGuildInfo(Package& reply)
{
    const GuildRecord guild = readGuild(reply).value();
    const GuildMember& member = guild.members.at(0);
    const ListedPlayer& player = member.player;
    return values(guild.id, guild.server, guild.name, guild.icon, guild.level, guild.joinRule, guild.levelLimit,
                  guild.memberLimit, guild.eliteLimit) +
           values(player.id, player.server, player.name, player.head, player.level, member.title, member.lastLogin,
                  member.credits, member.creditsTotal);
}

std::string readArena(Package& reply)
{
    ArenaState state;
    EXPECT_TRUE(state.readInfo(reply));
    const ValueMap& opponent = state.opponents.at(0);
    return values(state.rank, state.bestRank, secondsUntil(state.restEnd), state.battles, state.changes, state.bought,
                  claimedIn(state.forBattles), claimedIn(state.forRank)) +
           under("rank type lv vip serverID name head power firstValue", opponent) +
           values(opponent["petComboLvVec"][1]) +
           under("pos petID petLv petStar quality " + STRENGTH, opponent["embattle"]["1000001"]);
}

std::string readLeague(Package& reply)
{
    const LeagueInfo info = readLeagueInfo(reply).value();
    const auto& [player, score, power] = info.ranking.at(0);
    return values(secondsUntil(info.seasonEnd), info.rank, info.score, info.ticketsBought, info.price) +
           values(player.id, player.server, player.name, player.head, player.level, score, power);
}

std::string readLeagueTeams(Package& reply)
{
    const ValueMap opponent = readLeagueOpponents(reply).at(0).record;
    return under("playerID serverID name head lv score power", opponent) + values(opponent["petComboLvVec"][1]) +
           under("pos petID petStar " + STRENGTH, opponent["embattle"]["1000001"]);
}
}

TEST(StoredReplies, AreReadFieldByField)
{
    const struct
    {
        const char* what;
        std::string (*read)(Package& reply);
        const char* stored;
    } cases[] = {
        {"login", readLogin,
         "0000000000000001 0000000000000002 01 'mark' 'c/UvmV5ZiuYySZt2' 0000000000000003 'Ann' 00000004 00018705 "
         "0000000000000005 00000006 00000007 0001 00000008 00000009 0000000A 0000000B 000000000000000C "
         "0001 000F4241 00000011 00000012 13 14 00000015 0001 05 16 17 00000018 00000019 0000001A 0000001B 0000001C "
         "0000001D 0000001E 0001 0010F7C3 00000021 0001 01 0001 06 000F4241 0001 08 00000022 "
         "0001 02 00000023 00000024 0001 03 0001 04 00000025 0001 00000001 0001 00000002 00000026 "
         "0001 00000031 32 00000033 00000034 0001 00000047 0001 01 00000035 0001 'advert' 0000"},
        {"guild", readGuildInfo,
         "0000000000000001 00000002 'Dawn' 00000003 00000004 05 00000006 00000007 00000008 "
         "0001 0000000000000009 0000000A 'Ann' 0000000B 0000000C 0D 000000000000000E 0000000F 00000010"},
        {"arena", readArena,
         "00000001 00000002 00000063 00000004 00000005 00000006 0001 00000003 0001 00000011 "
         "0001 00000007 00 00000008 00000009 0000000A 'Ann' 0000000B 0000000C 0000000D 0001 0000000E "
         "0001 0F 000F4241 00000011 12 13 00000014 00000015 00000016 00000017 00000018 00000019 0000001A 0000001B "
         "0000001C 0000001D 0000001E 0000001F"},
        {"league", readLeague,
         "00000063 00000002 00000003 00000004 00000005 "
         "0001 0000000000000006 00000007 'Ann' 00000008 00000009 0000000A 0000000B"},
        {"opponents in the league", readLeagueTeams,
         "0001 0000000000000001 00000002 'Ann' 00000003 00000004 00000005 00000006 0001 00000007 "
         "0001 08 000F4241 09 0000000A 0000000B 0000000C 0000000D 0000000E 0000000F 00000010 00000011 00000012 "
         "00000013 00000014 00000015"},
    };
    for (const auto& [what, read, stored] : cases)
    {
        const Stage stage;
        Package reply(HttpOrder(0), bytesIn(stored));
        EXPECT_EQ(read(reply), valuesIn(stored)) << what;
        EXPECT_EQ(reply.postion(), reply.getSize()) << what;
    }
}

// So the screens that are tested with these replies read what other servers send, too.
TEST(StoredReplies, AreWhatTheLocalServerAnswers)
{
    const Rewards items{{3, 4}};
    const struct
    {
        Package reply;
        const char* stored;
    } cases[] = {
        // Pets
        {petFed(1, 2), "00000001 00000002"},
        {petStars(1, 2), "01 00000002"},
        {petSkill(1, 2), "00000001 00000002"},
        {secretSkillRaised(1, 2, 3), "00000001 02 00000003"},
        {petCloser(1, 2), "00000001 00000002"},
        {petReborn(1, items), "00000001 0001 00000003 00000004"},
        {equipmentStrengthened(1, 2), "00000001 00000002"},
        {equipmentRefined(1, 2, 5, items), "01 02 00000005 0001 00000003 00000004"},
        {equipmentStars(1, 2, 5, items), "01 02 00000005 0001 00000003 00000004"},
        // The bag
        {packOpened(2, 3), "01 02 00000003"},
        {experienceUsed(1, 3), "02 00000001 00000003"},
        {staminaUsed(1, 2), "03 00000001 0000000000000002"},
        {vipExperienceUsed(1, 2), "04 00000001 00000002"},
        {boxOpened({1, 2}), "05 00000001 00000002"},
        {boxesOpened(items), "06 0001 00000003 00000004"},
        {exchanged({1, 2}), "00000001 00000002"},
        // Purchases
        {goldBought(1, 2, 3), "00000001 00000002 00000003"},
        {staminaBought(1, 2, 3), "00000001 00000002 0000000000000003"},
        {itemBought(1, 2), "01 00000002"},
        {diamondsBought(1, 2, 3, 4), "01 00000002 00000003 00000004"},
        {packBought(1, items), "00000001 0001 00000003 00000004"},
        {vipGiftBought(1, items), "00000001 0001 00000003 00000004"},
        // Battles
        {levelResult({true, 2, 3, 4, 5, 6, 7, 8, items, {{9, 10, 11}}}),
         "01 00000002 00000003 00000004 00000005 0000000000000006 00000007 00000008 0001 00000003 00000004 "
         "0001 00000009 0000000A 0000000B"},
        // Arena and guild
        {arenaChanged(1, 2, {}), "00000001 00000002 0000"},
        {guildFounded(1, 2), "00000001 0000000000000002"},
        {staminaTaken(1, 2, 3), "00000001 00000002 0000000000000003"},
    };
    constexpr size_t HEAD = 11;
    for (const auto& [reply, stored] : cases)
        EXPECT_EQ(bytesOf(reply).substr(HEAD), bytesIn(stored)) << reply.command;
}
