/*
 * Compares the replies of the local server with byte sequences written out by hand. Each reply is
 * built from known values, stripped of its head and read field by field along its stored text,
 * whose words say both what comes next and how wide it is. A reply passes only if each word
 * matches and nothing is left over, so a field that is moved, widened, added or dropped is
 * noticed.
 */
#include "engine/base/Text.h"
#include "local/replies/Arena.h"
#include "local/replies/Bag.h"
#include "local/replies/Battles.h"
#include "local/replies/Guild.h"
#include "local/replies/Items.h"
#include "local/replies/League.h"
#include "local/replies/Recharge.h"
#include "local/replies/Session.h"

#include <gtest/gtest.h>

#include <sstream>

// What servers send, byte by byte. All other tests read what local/replies writes: a field that changes its place there
// and in the game alike makes only this one fail. The bytes are given; what must follow them is our code.
namespace
{
// Stored are numbers in hexadecimal, as wide as they are, and texts: "0000002A 'Ann'". Four digits are a list's length.
void expectFields(const Package& reply, const std::string& stored)
{
    // Four bytes of length, four of command and two more make ten; the byte behind them is the
    // eleventh.
    constexpr size_t HEAD = 11; // ends with the byte that says "accepted"
    // The content is wrapped in a package of its own, so that positions count from the first field
    // and the reads go through the same getters that the game uses.
    Package fields(reply.command, bytesOf(reply).substr(HEAD));
    std::istringstream words(stored);
    // Words are divided at white space, so a stored text must not contain a blank, and the line
    // breaks between the pieces of a long entry need a blank before them to keep two numbers
    // apart.
    for (std::string word; words >> word;)
    {
        // A quote announces a text, which is read by its own length. For a number the word sets
        // the width: "0000002A" has eight digits and takes four bytes, "06" takes one. When the
        // reply runs out, getByte gives 0, so the loop still ends and the gap shows in complete().
        std::string field;
        if (word.starts_with('\''))
            field = "'" + fields.getUTF8() + "'";
        else
            while (field.size() < word.size())
                field += formatText("%02X", fields.getByte());
        // Stops at the first difference, since the fields behind it would be read from the wrong
        // place and only add noise. It leaves this function alone; the caller goes on with the
        // next reply.
        ASSERT_EQ(field, word) << "in reply " << reply.command;
    }
    // Both halves are needed: complete() finds a reply that is too short, and the position finds
    // bytes at the end that the stored text doesn't mention.
    EXPECT_TRUE(fields.complete() && fields.postion() == fields.getSize()) << "length of reply " << reply.command;
}
}

// Neighbours differ in value, so that none can take the place of another.
TEST(StoredReplies, AreWhatTheLocalServerAnswers)
{
    // One reward, item 3 four times or in whatever amount its second number gives, appears in many
    // replies as "0001 00000003 00000004": the length of the list, then the pair.
    const Rewards items{{3, 4}};
    // Each entry pairs a call with its bytes. The order of the named values in a call is that of
    // the struct and need not be the order on the wire: a pet in the arena is given by id and
    // position but stored as "0F 000F4241", with the position first. In the login reply the
    // talents don't stand inside their combo either; they follow in a list of their own, "0001 02
    // 0001 04 00000025", which names combo 2 again.
    const struct
    {
        // Built when the table is set up, from fixed values only, so the bytes are the same on
        // each run.
        Package reply;
        // The width is part of the promise: staminaUsed(1, 2) is "03 00000001 0000000000000002",
        // one byte, then four, then eight. Replies for using things from the bag begin with a byte
        // from 01 to 06 that tells them apart. To change a width here is to say that servers send
        // something else, so a failing entry is no reason by itself to adapt this text.
        const char* stored;
    } cases[] = {
        {loginReply({.serverOpenTime = 1,
                     .serverTime = 2,
                     .mergedServer = true,
                     .mark = "mark",
                     .formationToken = "c/UvmV5ZiuYySZt2",
                     .id = 3,
                     .name = "Ann",
                     .head = 4,
                     .tutorialStep = 0x18705,
                     .createTime = 5,
                     .vip = 6,
                     .vipExp = 7,
                     .vipGifts = {8},
                     .level = 9,
                     .exp = 0xA,
                     .stamina = 0xB,
                     .staminaTime = 0xC,
                     .pets = {{0xF4241,
                               {.level = 0x11,
                                .exp = 0x12,
                                .star = 0x13,
                                .quality = 0x14,
                                .skillLevel = 0x15,
                                .equipment = {{.slot = 5, .star = 0x16, .grade = 0x17, .strength = 0x18}},
                                .profound = {0x19, 0x1A, 0x1B, 0x1C},
                                .intimacy = 0x1D,
                                .intimacyExp = 0x1E}}},
                     .items = {{0x10F7C3, 0x21}},
                     .formations = {{1, {{6, 0xF4241}}}},
                     .money = {{8, 0x22}},
                     .combos = {{2, {.level = 0x23, .points = 0x24, .talents = {{4, 0x25}}}}},
                     .artifacts = {{1, {{2, 0x26}}}},
                     .levels = {{0x31, {.stars = 0x32, .resetsToday = 0x33, .clearsToday = 0x34}}},
                     .starAwards = {{0x47, {1}}},
                     .sevenDays = 0x35,
                     .adverts = {"advert"}}),
         "0000000000000001 0000000000000002 01 'mark' 'c/UvmV5ZiuYySZt2' 0000000000000003 'Ann' 00000004 00018705 "
         "0000000000000005 00000006 00000007 0001 00000008 00000009 0000000A 0000000B 000000000000000C "
         "0001 000F4241 00000011 00000012 13 14 00000015 0001 05 16 17 00000018 00000019 0000001A 0000001B 0000001C "
         "0000001D 0000001E 0001 0010F7C3 00000021 0001 01 0001 06 000F4241 0001 08 00000022 "
         "0001 02 00000023 00000024 0001 02 0001 04 00000025 0001 00000001 0001 00000002 00000026 "
         "0001 00000031 32 00000033 00000034 0001 00000047 0001 01 00000035 0001 'advert' 0000"},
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
        // Arena and league
        {arenaInfo({.rank = 1,
                    .bestRank = 2,
                    .rest = 0x63,
                    .battles = 4,
                    .changes = 5,
                    .bought = 6,
                    .battleRewards = {3},
                    .rankRewards = {0x11},
                    .opponents = {{.rank = 7,
                                   .level = 8,
                                   .vip = 9,
                                   .server = 0xA,
                                   .name = "Ann",
                                   .head = 0xB,
                                   .power = 0xC,
                                   .firstValue = 0xD,
                                   .comboLevels = {0xE},
                                   .team = {{.id = 0xF4241,
                                             .position = 0xF,
                                             .level = 0x11,
                                             .star = 0x12,
                                             .quality = 0x13,
                                             .skillLevel = 0x14,
                                             .strengths = {0x15, 0x16, 0x17, 0x18},
                                             .rates = {0x19, 0x1A, 0x1B, 0x1C, 0x1D},
                                             .firstValue = 0x1E,
                                             .skillChance = 0x1F}}}}}),
         "00000001 00000002 00000063 00000004 00000005 00000006 0001 00000003 0001 00000011 "
         "0001 00000007 00 00000008 00000009 0000000A 'Ann' 0000000B 0000000C 0000000D 0001 0000000E "
         "0001 0F 000F4241 00000011 12 13 00000014 00000015 00000016 00000017 00000018 00000019 0000001A 0000001B "
         "0000001C 0000001D 0000001E 0000001F"},
        {arenaChanged(1, 2, {}), "00000001 00000002 0000"},
        {leagueStanding(
             {.secondsLeft = 0x63,
              .rank = 2,
              .score = 3,
              .ticketsBought = 4,
              .price = 5,
              .ranking = {{.id = 6, .server = 7, .name = "Ann", .head = 8, .level = 9, .score = 0xA, .power = 0xB}}}),
         "00000063 00000002 00000003 00000004 00000005 "
         "0001 0000000000000006 00000007 'Ann' 00000008 00000009 0000000A 0000000B"},
        {leagueOpponents(
             {{.player = {.id = 1, .server = 2, .name = "Ann", .head = 3, .level = 4, .score = 5, .power = 6},
               .comboLevels = {7},
               .team = {{.id = 0xF4241,
                         .position = 8,
                         .star = 9,
                         .skillLevel = 0xA,
                         .strengths = {0xB, 0xC, 0xD, 0xE},
                         .rates = {0xF, 0x10, 0x11, 0x12, 0x13},
                         .firstValue = 0x14,
                         .skillChance = 0x15}}}}),
         "0001 0000000000000001 00000002 'Ann' 00000003 00000004 00000005 00000006 0001 00000007 "
         "0001 08 000F4241 09 0000000A 0000000B 0000000C 0000000D 0000000E 0000000F 00000010 00000011 00000012 "
         "00000013 00000014 00000015"},
        // Guild
        {guildInfo({{.id = 1, .server = 2, .name = "Dawn", .icon = 3, .level = 4, .joinRule = 5, .levelLimit = 6},
                    7,
                    8,
                    {{.player = {.id = 9, .server = 0xA, .name = "Ann", .head = 0xB, .level = 0xC},
                      .title = 0xD,
                      .lastLogin = 0xE,
                      .credits = 0xF,
                      .creditsTotal = 0x10}}}),
         "0000000000000001 00000002 'Dawn' 00000003 00000004 05 00000006 00000007 00000008 "
         "0001 0000000000000009 0000000A 'Ann' 0000000B 0000000C 0D 000000000000000E 0000000F 00000010"},
        {guildFounded(1, 2), "00000001 0000000000000002"},
        {staminaTaken(1, 2, 3), "00000001 00000002 0000000000000003"},
    };
    // The replies don't depend on each other. The command in a failure's message tells which one
    // is meant, though replies to the same command share that number.
    for (const auto& [reply, stored] : cases)
        expectFields(reply, stored);
}
