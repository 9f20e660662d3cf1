/*
 * Writes a player's record to the log in four parts: identity, belongings, element combos and
 * progress. Apart from the tutorial step, which the caller has to hand over, everything is read
 * from the record, and nothing in it is changed. The login reply calls this last, when the derived
 * values such as the greatest stamina have been filled in.
 */
#include "login/LoginLog.h"

#include "engine/base/Log.h"
#include "player/GameUser.h"
#include "player/LevelRecords.h"
#include "player/PetRecord.h"

#include <cinttypes>

namespace
{
void logWhoPlays(const GameUser& player, int tutorialStep)
{
    logLine("服务器时间:%" PRIu64, player.serverTime);
    logLine("是否合服:%d", player.isMergedServer);
    // An empty mark is logged as nothing and a present one as three stars, so the log still tells
    // whether the server has sent one.
    logLine("服务器唯一标识:%s", player.serverUniqueID.empty() ? "" : "***");
    logLine("玩家ID:%" PRIu64
            ",昵称:%s,形象:%i,教学索引:%i,VIP等级:%i,VIP经验:%i,等级:%i,经验:%i,体力:%i/%i,体力时间:%" PRIu64,
            player.playerID, player.nickName.c_str(), player.headImage, tutorialStep, player.vipLevel, player.vipExp,
            player.level, player.exp, player.stamina, player.staminaMax, player.staminaTime);
}

void logBelongings(const GameUser& player)
{
    int index = 0;
    logLine("宠物数量:%i", player.getUserPetsMap().size());
    for (const auto& [id, pet] : player.getUserPetsMap())
        logPet(index++, pet);

    index = 0;
    logLine("普通道具数量:%i", player.getUserItemMap().size());
    for (const auto& [id, item] : player.getUserItemMap())
        logLine("  [%i]物品ID:%i 数量:%i", index++, item["itemID"].asInt(), item["itemCount"].asInt());

    index = 0;
    logLine("阵型数量:%i", player.embattleMap.size());
    for (const auto& [type, pets] : player.embattleMap)
    {
        // The pets of one formation share its index, because it rises only after the inner loop;
        // lines with the same number belong together.
        for (const auto& [pet, position] : pets.asMap())
            logLine("  [%i]类型：%s, 位置:%i 宠物ID:%s", index, type.c_str(), position.asInt(), pet.c_str());
        ++index;
    }
    // This needs the currencies to be numbered without gaps from MONEY_GOLD on; MONEY_END only
    // marks the end and isn't logged.
    for (int type = MONEY_GOLD; type < MONEY_END; ++type)
        logLine("货币类型:%d 数量:%d", type, player.getMoneyValueByType(MoneyType(type)));
}

void logCombos(const ValueVector& combos)
{
    logLine("comboCount:%d", combos.size());
    // The place in the list is the element type, just as the login reply fills it.
    for (int type = 0; type < combos.size(); ++type)
        logLine("type:%d point:%d lv:%d", type, combos[type]["elementComboPoint"].asInt(),
                combos[type]["elementComboLv"].asInt());

    logLine("talentCount:%d", combos.size());
    for (int type = 0; type < combos.size(); ++type)
    {
        const ValueVector talents = combos[type]["elementComboTalent"].asVector();
        logLine("type:%d valueCount:%d", type, talents.size());
        for (int position = 0; position < talents.size(); ++position)
            logLine("pos:%d lv:%d", position, talents[position].asInt());
    }
}

void logProgress(const GameUser& player)
{
    logLevels(player.getUserLevelMap());
    logLine("星奖数量:%zu", player.chapterStarMap.size());
    for (const auto& [chapter, awards] : player.chapterStarMap)
        logLine("  篇章:%i 星级:%i", chapter, awards.asInt());
    logLine("广告:%i", player.adList.size());
    for (const Value& advert : player.adList)
        logLine(" %s", advert.asString().c_str());
}
}

void logLogin(const GameUser& player, int tutorialStep)
{
    logWhoPlays(player, tutorialStep);
    logBelongings(player);
    logCombos(player.getUserComboTalentVec());
    logProgress(player);
}
