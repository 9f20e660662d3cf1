#include "net/Message.h"

#include "engine/Engine.h"
#include "net/BattleCipher.h"
#include "net/HttpConn.h"
#include "net/Package.h"
#include "player/GameUser.h"
#include "shell/Configuration.h"
#include "shell/Utils.h"

#include <cinttypes>

namespace
{
// The fields of a request by their width on the wire; an int, a uint64_t and a text are written as they are.
struct Byte
{
    int value;
};
struct Short
{
    int value;
};
struct Slots // position and pet of every place that is taken
{
    const ValueMap& positions;
};
struct Formation // its strength, and the stats of its pets
{
    const ValueMap& formation;
};
struct Formations
{
    const ValueVector& all;
};
struct Ids
{
    const ValueVector& ids;
};
struct PetHps
{
    const ValueMap& hps;
};

constexpr const char* PET_STATS[] = {"petHp",         "petAp",          "petDef",
                                     "petMdef",       "petCrit",        "petTenacity",
                                     "petCritForce",  "petDamageDeep",  "petDamageReduction",
                                     "petFirstValue", "petSkillCDRatio"};

// The server trusts a result only together with the battle's (or the formations') token.
std::string block(const std::string& text)
{
    return xxtea_encrypt(text, Configuration::resultKey());
}
std::string block(const std::string& token, int value)
{
    return block(token + IntToStr(value));
}

void put(Package& packet, int value)
{
    packet.putInt(value);
}
void put(Package& packet, uint64_t value)
{
    packet.putLong(value);
}
void put(Package& packet, const std::string& text)
{
    packet.putUTF8(text);
}
void put(Package& packet, Byte field)
{
    packet.putByte(field.value);
}
void put(Package& packet, Short field)
{
    packet.putShort(field.value);
}

void put(Package& packet, Slots field)
{
    for (const auto& [pet, position] : field.positions)
    {
        if (position.asInt() <= 0)
            continue;
        packet.putByte(position.asInt());
        packet.putInt(StrToInt(pet));
    }
}

void put(Package& packet, Formation field)
{
    const ValueMap& formation = field.formation;
    packet.putUTF8(block(user->embattleToken, formation["power"].asInt()));
    packet.putUTF8(block(user->embattleToken, formation["firstValue"].asInt()));
    packet.putShort(formation["embattleCount"].asInt());
    for (const auto& [pet, stats] : formation["embattle"].asMap())
    {
        packet.putInt(StrToInt(pet));
        for (const char* stat : PET_STATS)
            packet.putInt(stats[stat].asInt());
    }
}

void put(Package& packet, Formations field)
{
    packet.putShort(field.all.size());
    for (const Value& formation : field.all)
    {
        packet.putByte(formation["embattleType"].asInt());
        put(packet, Formation{formation.asMap()});
    }
}

void put(Package& packet, Ids field)
{
    packet.putShort(field.ids.size());
    for (const Value& id : field.ids)
        packet.putInt(id.asInt());
}

void put(Package& packet, PetHps field)
{
    for (const auto& [pet, hp] : field.hps)
    {
        if (hp.isNone())
            continue;
        packet.putInt(StrToInt(pet));
        packet.putInt(hp.asInt());
    }
}

template <class... Fields> void sendWithoutIdentity(HttpOrder order, const Fields&... fields)
{
    Package packet(order);
    (put(packet, fields), ...);
    HttpConn::CreateHttpRequest(&packet);
}

template <class... Fields> void send(HttpOrder order, const Fields&... fields)
{
    Package packet(order);
    packet.makeUserInfo();
    (put(packet, fields), ...);
    HttpConn::CreateHttpRequest(&packet);
}
}

void Message::sendSyncData()
{
    send(SYNC_DATA);
}

void Message::sendCrytalBuyNeed(int kind)
{
    send(CRYSTAL_BUY_NEED, Byte{kind});
}

void Message::sendCrystalToGold(int times)
{
    logLine("金币购买 次数:%i", times);
    send(CRYSTAL_TO_GOLD, times);
}

void Message::sendCrystalToPower()
{
    send(CRYSTAL_TO_POWER);
}

void Message::sendVipBuyItem(int item)
{
    logLine("购买VIP物品:%i", item);
    send(VIP_BUY_ITEM, item);
}

void Message::sendLoginGame(int server, const std::string& channel, const std::string& account)
{
    logLine("登录服务器:%i 帐号:%s 渠道:%s", server, account.c_str(), channel.c_str());
    sendWithoutIdentity(LOGIN_GAME, server, channel, account, Byte{1});
}

void Message::sendRandomName(uint64_t, int)
{
    send(RANDOM_NAME);
}

void Message::sendCreateName(uint64_t account, int index, const std::string& name, int image)
{
    logLine("创建名称 帐号:%" PRIu64 " 索引:%i 名称:%s 形象:%i", account, index, name.c_str(), image);
    send(CREATE_NAME, image, name);
}

void Message::sendChangeName(const std::string& name)
{
    send(CHANGE_NAME, name);
}

void Message::sendChangeHead(int head)
{
    send(CHANGE_HEAD, head);
}

void Message::sendSaveTutorial(int step)
{
    logLine("保存教学步骤:%i", step);
    send(SAVE_TUTORIAL, step);
}

void Message::sendEmbattle(int type, int value, const ValueMap& slots)
{
    send(EMBATTLE, Byte{type}, Short{value}, Slots{slots});
}

void Message::sendEmbattle(int type, int value, const ValueMap& slots, const ValueMap& formation)
{
    send(EMBATTLE, Byte{type}, Short{value}, Slots{slots}, Formation{formation});
}

void Message::sendEmbattleSync(const ValueVector& formations)
{
    send(EMBATTLE_SYNC, Formations{formations});
}

void Message::sendRaidRefresh()
{
    send(RAID_REFRESH);
}

void Message::sendBattleQuickly(int level, int times)
{
    logLine("快速战斗:%i 次数:%i", level, times);
    send(BATTLE_QUICKLY, level, times);
}

void Message::sendBattleReady(int level)
{
    logLine("战斗准备验证:%i", level);
    send(BATTLE_READY, level);
}

void Message::sendBattleFinish(int level, int stars)
{
    send(BATTLE_FINISH, block(user->battleToken, level), block(user->battleToken, stars));
}

void Message::sendLevelBuyNeed(int level)
{
    send(LEVEL_BUY_NEED, level);
}

void Message::sendLevelBuy(int level)
{
    send(LEVEL_BUY, level);
}

void Message::sendRaidAwardBox(int chapter)
{
    logLine("关卡:%i", chapter);
    send(RAID_AWARD_BOX, chapter);
}

void Message::sendItemBuyQuickly(int item, int count)
{
    logLine("物品快卖:%i 数量:%i", item, count);
    send(ITEM_BUY_QUICKLY, item, count);
}

void Message::sendItemUse(int item, int count)
{
    logLine("物品使用:%i 数量:%i", item, count);
    send(ITEM_USE, item, count);
}

void Message::sendExchangeItem(int id, bool flag)
{
    logLine("兑换ID:%i", id);
    send(EXCHANGE_ITEM, id, Byte{flag});
}

void Message::sendUpdataStarClip(int pet, int count)
{
    logLine("兑换碎片 宠物:%i 数量:%i", pet, count);
    send(UPDATE_STAR_CHIP, pet, count);
}

void Message::sendLuckyBoxItems(int box)
{
    send(LUCKY_BOX_ITEMS, box);
}

void Message::sendLuckyBoxGet(int box, int choice, int count)
{
    logLine("开启宝箱:%i x %i 选择:%i", box, count, choice);
    send(LUCKY_BOX_GET, box, Byte{choice}, count);
}

void Message::sendPetStarUp(int pet)
{
    logLine("宠物升星:%i", pet);
    send(PET_STAR_UP, pet);
}

void Message::sendPetLvUp(int pet, int item, int count)
{
    logLine("宠物升级:%i 道具:%i 数量:%i", pet, item, count);
    send(PET_LV_UP, pet, item, count);
}

void Message::sendPetEvoUp(int pet)
{
    logLine("宠物进化:%i", pet);
    send(PET_EVO_UP, pet);
}

void Message::sendSkillLvUp(int pet, int levels)
{
    logLine("宠物技能升级:%i 次数 %d", pet, levels);
    send(SKILL_LV_UP, pet, levels);
}

void Message::sendPetCombo(int pet)
{
    logLine("宠物合成:%i", pet);
    send(PET_COMBO, pet);
}

void Message::sendPetAoyiActivity(int pet, int slot)
{
    logLine("宠物奥义:%i 位置:%i", pet, slot);
    send(PROFOUND_OPEN, pet, Byte{slot});
}

void Message::sendPetAoyiUpdata(int pet, int slot)
{
    logLine("宠物奥义:%i 位置:%i", pet, slot);
    send(PROFOUND_LV_UP, pet, Byte{slot});
}

void Message::sendIntimacyLvUp(int pet, int item, int count)
{
    send(INTIMACY_LV_UP, pet, item, count);
}

void Message::sendHuiShou(int pet, int returnKind, int rebirthKind)
{
    send(RECYCLE, pet, Byte{returnKind}, Byte{rebirthKind});
}

void Message::sendPetEquipQH(int pet, int slot, int times)
{
    logLine("装备强化 宠物:%i 位置:%i 次数:%i", pet, slot, times);
    send(EQUIP_STRENGTHEN, pet, Byte{slot}, times);
}

void Message::sendPetEquipSX(int pet, int slot)
{
    logLine("装备升星 宠物:%i 位置:%i", pet, slot);
    send(EQUIP_STAR_UP, pet, Byte{slot});
}

void Message::sendPetEquipSP(int pet, int slot)
{
    logLine("装备升品 宠物:%i 位置:%i", pet, slot);
    send(EQUIP_REFINE, pet, Byte{slot});
}

void Message::sendMailList()
{
    send(MAIL_LIST);
}

void Message::sendMailRead(int mail)
{
    logLine("邮件阅读:%d", mail);
    send(MAIL_READ, mail);
}

void Message::sendMailGet(int mail)
{
    logLine("邮件领取:%d", mail);
    send(MAIL_GET, mail);
}

void Message::sendMailGetAll()
{
    logLine("邮件全领取");
    send(MAIL_GET_ALL);
}

void Message::sendShopEnter(int shop)
{
    logLine("商店类型:%i", shop);
    send(SHOP_ENTER, Byte{shop});
}

void Message::sendShopRefush(int shop)
{
    logLine("商店刷新:%i", shop);
    send(SHOP_REFRESH, Byte{shop});
}

void Message::sendShopBuy(int shop, int goods)
{
    logLine("购买商品:%i", goods);
    send(SHOP_BUY, Byte{shop}, goods);
}

void Message::sendSignEnter()
{
    send(SIGN_ENTER);
}

void Message::sendSignDay()
{
    send(SIGN_DAY);
}

void Message::sendSignAward(int id)
{
    logLine("签到累积奖励:%i", id);
    send(SIGN_AWARD, id);
}

void Message::sendSign7Enter()
{
    send(SIGN7_ENTER);
}

void Message::sendSign7Award()
{
    send(SIGN7_AWARD);
}

void Message::sendMissionRefresh()
{
    send(MISSION_REFRESH);
}

void Message::sendMissionCompalte(int mission)
{
    logLine("任务完成:%i", mission);
    send(MISSION_COMPLETE, mission);
}

void Message::sendMissionCompalte(const ValueVector& missions)
{
    logLine("任务数量:%i", missions.size());
    for (const Value& mission : missions)
        logLine("任务完成:%i", mission.asInt());
    send(MISSION_COMPLETE_ALL, Ids{missions});
}

void Message::sendPvpInfo()
{
    send(PVP_INFO);
}

void Message::sendPvpChange()
{
    send(PVP_CHANGE);
}

void Message::sendPvpBattle(int rank)
{
    send(PVP_BATTLE, rank);
}

void Message::sendPvpBattleResult(int win)
{
    send(PVP_BATTLE_RESULT, block(user->battleToken, win));
}

void Message::sendPvpReset()
{
    send(PVP_RESET);
}

void Message::sendPvpBuyBattle()
{
    send(PVP_BUY_BATTLE);
}

void Message::sendPvpReward(int kind, int id)
{
    send(PVP_REWARD, Byte{kind}, id);
}

void Message::sendPvpRank()
{
    send(PVP_RANK);
}

void Message::sendChallengeRaidInfo()
{
    send(CHALLENGE_RAID_INFO);
}

void Message::sendChallengeBattle()
{
    send(CHALLENGE_BATTLE);
}

void Message::sendChallengeLevelResult(int damage, int challenge, int win)
{
    send(CHALLENGE_LEVEL_RESULT, block(user->battleToken, damage), block(user->battleToken, challenge),
         block(user->battleToken, win));
}

void Message::sendExploreEnter()
{
    send(EXPLORE_ENTER);
}

void Message::sendExploreShop()
{
    send(EXPLORE_SHOP);
}

void Message::sendExplore(int pool, int count)
{
    send(EXPLORE, pool, count);
}

void Message::sendComboLvUp(int element)
{
    send(COMBO_LV_UP, Byte{element});
}

void Message::sendTalentLvUp(int element, int slot)
{
    send(TALENT_LV_UP, Byte{element}, Byte{slot});
}

void Message::sendTalentReset(int element)
{
    send(TALENT_RESET, Byte{element});
}

void Message::sendTrialInfo(int power)
{
    send(TRIAL_INFO, power);
}

void Message::sendTrialLevelInfo()
{
    send(TRIAL_LEVEL_INFO);
}

void Message::sendTrialToBattle(int robot)
{
    send(TRIAL_TO_BATTLE, robot);
}

void Message::sendTrialResult(int score, int elements, int count, const ValueMap& pets)
{
    logLine("count %d ", count);
    for (const auto& [id, hp] : pets)
        logLine("petID %s hp %d", id.c_str(), hp.asInt());
    send(TRIAL_RESULT, block(user->battleToken, score), elements, Short{count}, PetHps{pets});
}

void Message::sendTrialBuyBuff(int index)
{
    send(TRIAL_BUY_BUFF, Byte{index + 1});
}

void Message::sendTrialBox()
{
    send(TRIAL_BOX);
}

void Message::sendTrialAuto()
{
    send(TRIAL_AUTO);
}

void Message::sendTrialAutoBuyBuff(int floor, int slot)
{
    send(TRIAL_AUTO_BUY_BUFF, floor, Byte{slot + 1});
}

void Message::sendTrialAutoBuffOver(int floor)
{
    send(TRIAL_AUTO_OVER, floor);
}

void Message::sendTrialAutoOver()
{
    sendTrialAutoBuffOver(0);
}

void Message::sendTrialAutoBox()
{
    send(TRIAL_AUTO_BOX);
}

void Message::sendTrialReward(int stage)
{
    send(TRIAL_REWARD, stage);
}

void Message::sendChatContent(uint64_t system, uint64_t world, uint64_t guild)
{
    send(CHAT_POLL, system, world, guild);
}

void Message::sendChat(int channel, uint64_t id, const std::string& words)
{
    send(CHAT_SEND, Byte{channel}, id, words);
}

void Message::sendGHQuit()
{
    send(GUILD_QUIT);
}

void Message::sendGHInto()
{
    send(GUILD_INTO);
}

void Message::sendGHList(int page)
{
    send(GUILD_LIST, page);
}

void Message::sendGHRequest()
{
    send(GUILD_REQUEST);
}

void Message::sendGHJoin(int64_t guild)
{
    send(GUILD_JOIN, uint64_t(guild));
}

void Message::sendGHCreate(const std::string& name, int icon)
{
    send(GUILD_CREATE, icon, name);
}

void Message::sendGHIconChange(int icon)
{
    send(GUILD_ICON_CHANGE, icon);
}

void Message::sendGHSetting(int kind, int level)
{
    send(GUILD_SETTING, Byte{kind}, level);
}

void Message::sendGHRequestOption(uint64_t player, int option)
{
    send(GUILD_REQUEST_OPTION, player, Byte{option});
}

void Message::sendGHRefuseAll()
{
    send(GUILD_REFUSE_ALL);
}

void Message::sendGHInfo()
{
    send(GUILD_INFO);
}

void Message::sendGHPriv(uint64_t member, int operation)
{
    send(GUILD_MEMBER_ACTION, member, Byte{operation});
}

void Message::sendGHNotice()
{
    send(GUILD_NOTICE);
}

void Message::sendGHEditNotice(const std::string& notice)
{
    send(GUILD_EDIT_NOTICE, notice);
}

void Message::sendGHFuLiInfo()
{
    send(GUILD_BENEFIT_INFO);
}

void Message::sendGHTiLiInfo()
{
    send(GUILD_STAMINA_INFO);
}

void Message::sendGHSignStar(uint64_t member)
{
    send(GUILD_SIGN_STAR, member);
}

void Message::sendGHSendTili(uint64_t member)
{
    send(GUILD_STAMINA_SEND, member);
}

void Message::sendGHLqTili()
{
    send(GUILD_STAMINA_TAKE);
}

void Message::sendGHTechInfo()
{
    send(GUILD_TECH_INFO);
}

void Message::sendGHTechJX(int tech, int kind)
{
    send(GUILD_TECH_DONATE, Byte{tech + 1}, Byte{kind + 1});
}

void Message::sendGHHbInfo()
{
    send(GUILD_PACKET_INFO);
}

void Message::sendGHHbGain(int kind)
{
    send(GUILD_PACKET_TAKE, Byte{kind});
}

void Message::sendGHHbDetails(int kind)
{
    send(GUILD_PACKET_DETAILS, Byte{kind});
}

void Message::sendGHRushHBInfo()
{
    send(GUILD_RUSH_INFO);
}

void Message::sendGHSendHB(int packetKind)
{
    send(GUILD_PACKET_SEND, packetKind);
}

void Message::sendGHRushHB(int packet)
{
    send(GUILD_RUSH, packet);
}

void Message::sendGHRushHBDetails(int packet)
{
    send(GUILD_RUSH_DETAILS, packet);
}

void Message::sendGHRaidInfo()
{
    send(GUILD_RAID_INFO);
}

void Message::sendGHRaidBattle(int stage)
{
    send(GUILD_RAID_BATTLE, stage);
}

void Message::sendGHRaidBattleResult(int raid, int damage)
{
    send(GUILD_RAID_BATTLE_RESULT, block(user->battleToken, raid), block(user->battleToken, damage));
}

void Message::sendGHRaidReward(int stage)
{
    send(GUILD_RAID_REWARD, stage);
}

void Message::sendGHGJInfo()
{
    send(GUILD_TRAINING_INFO);
}

void Message::sendGHGJOpen(int index)
{
    send(GUILD_TRAINING_OPEN, index + 1);
}

void Message::sendGHGJSpeed(uint64_t member)
{
    send(GUILD_TRAINING_SPEED, member);
}

void Message::sendGHGJGain()
{
    send(GUILD_TRAINING_GAIN);
}

void Message::sendGHGJPet(int index, int pet)
{
    send(GUILD_TRAINING_PET, index + 1, pet);
}

void Message::sendWorldBossInfo()
{
    send(WORLD_BOSS_INFO);
}

void Message::sendWorldBossFlush()
{
    send(WORLD_BOSS_REFRESH);
}

void Message::sendSetAutoBattle()
{
    send(SET_AUTO_BATTLE);
}

void Message::sendToWorldBossBattle()
{
    send(TO_WORLD_BOSS_BATTLE);
}

void Message::sendWorldBossResult(int damage)
{
    send(WORLD_BOSS_RESULT, block(user->battleToken, damage));
}

void Message::sendWorldBossDamageReward(int threshold)
{
    send(WORLD_BOSS_DAMAGE_REWARD, threshold);
}

void Message::sendPetParkInfo()
{
    send(PET_PARK_INFO);
}

void Message::sendPetParkBattle()
{
    send(PET_PARK_BATTLE);
}

void Message::sendPetParkResult(int target)
{
    send(PET_PARK_RESULT, block(user->battleToken, target));
}

void Message::sendPetParkBox(int target, int choice)
{
    send(PET_PARK_BOX, target, Byte{choice});
}

void Message::sendHuoDongItemGet(int activity, int index)
{
    logLine("获取活动[%i]的物品[%i]", activity, index);
    send(ACTIVITY_ITEM_GET, activity, index + 1);
}

void Message::sendHuoDongItemCharge(int activity, int index)
{
    logLine("兑换活动[%i]的物品[%i]", activity, index);
    send(ACTIVITY_ITEM_EXCHANGE, activity, index + 1);
}

void Message::sendHuoDongJijinGet(int level)
{
    logLine("领取%i级基金奖励", level);
    send(ACTIVITY_FUND_GET, level);
}

void Message::sendHuoDongYueKaGet(int days)
{
    logLine("%i天月卡奖励", days);
    send(ACTIVITY_MONTH_CARD_GET, days);
}

void Message::sendGiftCode(const std::string& code)
{
    logLine("兑换码:%s", code.c_str());
    send(GIFT_CODE, code);
}

void Message::sendHuoDongSpecial(int id)
{
    send(ACTIVITY_SPECIAL, id);
}

void Message::sendHappyCZ(int id)
{
    logLine("获取活动[%i]的物品", id);
    send(RECHARGE_DAY_ITEM, id);
}

void Message::sendHappyKFgetItem(int activity, int index)
{
    logLine("获取开服活动[%i]的物品[%i]", activity, index);
    send(OPEN_SERVICE_ITEM, activity, index + 1);
}

void Message::sendHappyZhanLi()
{
    send(OPEN_SERVICE_POWER);
}

void Message::sendHappyChongGuan()
{
    send(OPEN_SERVICE_LEVELS);
}

void Message::sendRivalInfo()
{
    send(RIVAL_INFO);
}

void Message::sendRivalTabInfo(int ringLevel)
{
    send(RIVAL_TAB_INFO, ringLevel);
}

void Message::sendRivalReward()
{
    send(RIVAL_REWARD);
}

void Message::sendRivalBattle(int ringLevel)
{
    send(RIVAL_BATTLE, ringLevel);
}

void Message::sendRivalResult(int ringLevel, int win)
{
    send(RIVAL_RESULT, block(user->battleToken, ringLevel), block(user->battleToken, win));
}

void Message::sendRechargeList()
{
    send(RECHARGE_LIST);
}

void Message::sendRechargeRMB(int goods)
{
    logLine("购买充值商品:%i", goods);
    send(RECHARGE_RMB, goods);
}

void Message::sendRechargeOrder(int tier)
{
    send(RECHARGE_ORDER, tier, Byte{user->payPlatform});
}

void Message::sendRechargeResult(const std::string& order)
{
    send(RECHARGE_RESULT, order, Byte{user->payPlatform});
}

void Message::sendRechargeGiftInfo()
{
    send(RECHARGE_GIFT_INFO);
}

void Message::sendRechargeGiftResult(const std::string& order)
{
    send(RECHARGE_GIFT_RESULT, order, Byte{user->payPlatform});
}

void Message::sendShowPlayer(uint64_t player)
{
    send(SHOW_PLAYER, player);
}

void Message::sendRankList(int kind)
{
    logLine("请求排行类型:%i ", kind);
    send(RANK_LIST, Byte{kind});
}

void Message::sendTimeVest()
{
    send(TIME_PET);
}

void Message::sendTimeVestRefresh()
{
    send(TIME_PET_REFRESH);
}

void Message::sendTimeVestBuy(int count)
{
    send(TIME_PET_BUY, count);
}

void Message::sendTimeVestRewards(int index)
{
    send(TIME_PET_REWARDS, index + 1);
}

void Message::sendTuanGou()
{
    send(GROUP_BUYING);
}

void Message::sendTuanGouBuy(int goods, int amount)
{
    send(GROUP_BUYING_BUY, goods, amount);
}

void Message::sendShenQiActivity(int id)
{
    send(ARTIFACT_OPEN, id);
}

void Message::sendShenQiTrain(int artifact, int times, int kind)
{
    send(ARTIFACT_TRAIN, artifact, times, Byte{kind});
}

void Message::sendShenQiSave(int id)
{
    send(ARTIFACT_SAVE, id);
}

void Message::sendZCMInfo()
{
    send(LUCKY_CAT_INFO);
}

void Message::sendZCMBuy()
{
    send(LUCKY_CAT_BUY);
}

void Message::sendInfiniteInfo()
{
    send(INFINITE_INFO);
}

void Message::sendInfiniteBattle()
{
    send(INFINITE_BATTLE);
}

void Message::sendInfiniteBattleResult()
{
    send(INFINITE_BATTLE_RESULT, block(user->battleToken));
}

void Message::sendInfiniteFlush()
{
    send(INFINITE_REFRESH);
}

void Message::sendInfiniteExchange(int entry, int quantity)
{
    send(INFINITE_EXCHANGE, entry, quantity);
}

void Message::sendLeagueInfo()
{
    send(LEAGUE_INFO);
}

void Message::sendLeagueFlush()
{
    send(LEAGUE_REFRESH);
}

void Message::sendLeagueBattle()
{
    send(LEAGUE_BATTLE);
}

void Message::sendLeagueBattleResult(const std::string& result)
{
    send(LEAGUE_BATTLE_RESULT, block(user->battleToken + result));
}

void Message::sendLeagueBox(int box)
{
    send(LEAGUE_BOX, block(user->battleToken, box));
}

void Message::sendOneOrder(HttpOrder command)
{
    send(command);
}
