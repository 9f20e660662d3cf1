#pragma once

#include "engine/base/Object.h"
#include "engine/base/Value.h"
#include "net/HttpOrder.h"

#include <string>

// One builder for each request of the game protocol. It writes the player's identity and its arguments, and sends the
// packet in the name of the current receiver: a screen calls it through HttpDelegate::ask. Positions on the screen
// count from 0; the server's count from 1 is made here.
class Message : public Object
{
public:
    bool init() { return true; }

    // Session, purchases of gold and stamina
    void sendSyncData();
    void sendCrytalBuyNeed(int kind);
    void sendCrystalToGold(int times);
    void sendCrystalToPower();
    void sendVipBuyItem(int item);

    // Login, name and head
    void sendLoginGame(int server, const std::string& channel, const std::string& account);
    void sendRandomName(uint64_t, int);
    void sendCreateName(uint64_t account, int index, const std::string& name, int image);
    void sendChangeName(const std::string& name);
    void sendChangeHead(int head);

    // Tutorial and formations
    void sendSaveTutorial(int step);
    void sendEmbattle(int type, int value, const ValueMap& slots);
    void sendEmbattle(int type, int value, const ValueMap& slots, const ValueMap& formation);
    void sendEmbattleSync(const ValueVector& formations);

    // Campaign
    void sendRaidRefresh();
    void sendBattleQuickly(int level, int times);
    void sendBattleReady(int level);
    void sendBattleFinish(int level, int stars);
    void sendLevelBuyNeed(int level);
    void sendLevelBuy(int level);
    void sendRaidAwardBox(int chapter);

    // Items
    void sendItemBuyQuickly(int item, int count);
    void sendItemUse(int item, int count);
    void sendExchangeItem(int id, bool flag);
    void sendUpdataStarClip(int pet, int count);
    void sendLuckyBoxItems(int box);
    void sendLuckyBoxGet(int box, int choice, int count);

    // Pet growth
    void sendPetStarUp(int pet);
    void sendPetLvUp(int pet, int item, int count);
    void sendPetEvoUp(int pet);
    void sendSkillLvUp(int pet, int levels);
    void sendPetCombo(int pet);
    void sendPetAoyiActivity(int pet, int slot);
    void sendPetAoyiUpdata(int pet, int slot);
    void sendIntimacyLvUp(int pet, int item, int count);
    void sendHuiShou(int pet, int returnKind, int rebirthKind);

    // Pet equipment
    void sendPetEquipQH(int pet, int slot, int times);
    void sendPetEquipSX(int pet, int slot);
    void sendPetEquipSP(int pet, int slot);

    // Mail
    void sendMailList();
    void sendMailRead(int mail);
    void sendMailGet(int mail);
    void sendMailGetAll();

    // Shops
    void sendShopEnter(int shop);
    void sendShopRefush(int shop);
    void sendShopBuy(int shop, int goods);

    // Sign-in
    void sendSignEnter();
    void sendSignDay();
    void sendSignAward(int id);
    void sendSign7Enter();
    void sendSign7Award();

    // Tasks
    void sendMissionRefresh();
    void sendMissionCompalte(int mission);
    void sendMissionCompalte(const ValueVector& missions);

    // Arena
    void sendPvpInfo();
    void sendPvpChange();
    void sendPvpBattle(int rank);
    void sendPvpBattleResult(int win);
    void sendPvpReset();
    void sendPvpBuyBattle();
    void sendPvpReward(int kind, int id);
    void sendPvpRank();

    // Challenges
    void sendChallengeRaidInfo();
    void sendChallengeBattle();
    void sendChallengeLevelResult(int damage, int challenge, int win);

    // Draws
    void sendExploreEnter();
    void sendExploreShop();
    void sendExplore(int pool, int count);

    // Talents
    void sendComboLvUp(int element);
    void sendTalentLvUp(int element, int slot);
    void sendTalentReset(int element);

    // Trial tower
    void sendTrialInfo(int power);
    void sendTrialLevelInfo();
    void sendTrialToBattle(int robot);
    void sendTrialResult(int score, int elements, int count, const ValueMap& pets);
    void sendTrialBuyBuff(int index);
    void sendTrialBox();
    void sendTrialAuto();
    void sendTrialAutoBuyBuff(int floor, int slot);
    void sendTrialAutoBuffOver(int floor);
    void sendTrialAutoOver();
    void sendTrialAutoBox();
    void sendTrialReward(int stage);

    // Chat
    void sendChatContent(uint64_t system, uint64_t world, uint64_t guild);
    void sendChat(int channel, uint64_t id, const std::string& words);

    // Guild
    void sendGHQuit();
    void sendGHInto();
    void sendGHList(int page);
    void sendGHRequest();
    void sendGHJoin(int64_t guild);
    void sendGHCreate(const std::string& name, int icon);
    void sendGHIconChange(int icon);
    void sendGHSetting(int kind, int level);
    void sendGHRequestOption(uint64_t player, int option);
    void sendGHRefuseAll();
    void sendGHInfo();
    void sendGHPriv(uint64_t member, int operation);
    void sendGHNotice();
    void sendGHEditNotice(const std::string& notice);
    void sendGHFuLiInfo();
    void sendGHTiLiInfo();
    void sendGHSignStar(uint64_t member);
    void sendGHSendTili(uint64_t member);
    void sendGHLqTili();
    void sendGHTechInfo();
    void sendGHTechJX(int tech, int kind);
    void sendGHHbInfo();
    void sendGHHbGain(int kind);
    void sendGHHbDetails(int kind);
    void sendGHRushHBInfo();
    void sendGHSendHB(int packetKind);
    void sendGHRushHB(int packet);
    void sendGHRushHBDetails(int packet);
    void sendGHRaidInfo();
    void sendGHRaidBattle(int stage);
    void sendGHRaidBattleResult(int raid, int damage);
    void sendGHRaidReward(int stage);
    void sendGHGJInfo();
    void sendGHGJOpen(int index);
    void sendGHGJSpeed(uint64_t member);
    void sendGHGJGain();
    void sendGHGJPet(int index, int pet);

    // World boss
    void sendWorldBossInfo();
    void sendWorldBossFlush();
    void sendSetAutoBattle();
    void sendToWorldBossBattle();
    void sendWorldBossResult(int damage);
    void sendWorldBossDamageReward(int threshold);

    // Pet park
    void sendPetParkInfo();
    void sendPetParkBattle();
    void sendPetParkResult(int target);
    void sendPetParkBox(int target, int choice);

    // Activities
    void sendHuoDongItemGet(int activity, int index);
    void sendHuoDongItemCharge(int activity, int index);
    void sendHuoDongJijinGet(int level);
    void sendHuoDongYueKaGet(int days);
    void sendGiftCode(const std::string& code);
    void sendHuoDongSpecial(int id);
    void sendHappyCZ(int id);
    void sendHappyKFgetItem(int activity, int index);
    void sendHappyZhanLi();
    void sendHappyChongGuan();

    // Rivals
    void sendRivalInfo();
    void sendRivalTabInfo(int ringLevel);
    void sendRivalReward();
    void sendRivalBattle(int ringLevel);
    void sendRivalResult(int ringLevel, int win);

    // Recharge
    void sendRechargeList();
    void sendRechargeRMB(int goods);
    void sendRechargeOrder(int tier);
    void sendRechargeResult(const std::string& order);
    void sendRechargeGiftInfo();
    void sendRechargeGiftResult(const std::string& order);

    // Other players
    void sendShowPlayer(uint64_t player);
    void sendRankList(int kind);

    // Limited pet draw
    void sendTimeVest();
    void sendTimeVestRefresh();
    void sendTimeVestBuy(int count);
    void sendTimeVestRewards(int index);

    // Group buying, artifacts, lucky cat
    void sendTuanGou();
    void sendTuanGouBuy(int goods, int amount);
    void sendShenQiActivity(int id);
    void sendShenQiTrain(int artifact, int times, int kind);
    void sendShenQiSave(int id);
    void sendZCMInfo();
    void sendZCMBuy();

    // Endless battle
    void sendInfiniteInfo();
    void sendInfiniteBattle();
    void sendInfiniteBattleResult();
    void sendInfiniteFlush();
    void sendInfiniteExchange(int entry, int quantity);

    // League
    void sendLeagueInfo();
    void sendLeagueFlush();
    void sendLeagueBattle();
    void sendLeagueBattleResult(const std::string& result);
    void sendLeagueBox(int box);

    // Any command that has no fields of its own
    void sendOneOrder(HttpOrder command);
};

extern Ref<Message> message; // null until loading has begun
