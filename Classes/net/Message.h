/*
 * Hands a command and a list of typed fields to the private static send. The short methods do so
 * right here, and the type of each entry decides its alternative in Field: a Byte cast, a plain
 * int, a uint64_t or a text. The order of the list and those types are all that send gets, so
 * changing either changes the request. Results of battles pass through proof or proofOfDamage
 * first and travel as text. The sending methods return nothing, so a caller learns here neither
 * the reply nor whether the request went out.
 */
#pragma once

#include "engine/base/Object.h"
#include "engine/base/Value.h"
#include "net/HttpOrder.h"

#include <cstdint>
#include <initializer_list>
#include <string>
#include <variant>

// One builder for each request of the game protocol. It writes the player's identity and its arguments, and sends the
// packet in the name of the current receiver: a screen calls it through HttpDelegate::ask. Positions on the screen
// count from 0; the server's count from 1 is made here.
class Message : public Object
{
public:
    bool init() { return true; }

    // Session, purchases of gold and stamina
    void sendSyncData() { send(SYNC_DATA); }
    // The cast picks the one-byte alternative of Field; a bare kind would be stored as an int. It
    // keeps the low 8 bits, so 3 stays 3, while 256 would silently become 0.
    void sendCrytalBuyNeed(int kind) { send(CRYSTAL_BUY_NEED, {Byte(kind)}); }
    void sendCrystalToGold(int times);
    void sendCrystalToPower() { send(CRYSTAL_TO_POWER); }
    void sendVipBuyItem(int vipLevel);

    // Login, name and head
    void sendLoginGame(int server, const std::string& channel, const std::string& account);
    // Both parameters are unnamed and unused: whatever a caller passes, just the command goes to
    // send.
    void sendRandomName(uint64_t, int) { send(RANDOM_NAME); }
    void sendCreateName(uint64_t account, int index, const std::string& name, int image);
    void sendChangeName(const std::string& name) { send(CHANGE_NAME, {name}); }
    void sendChangeHead(int head) { send(CHANGE_HEAD, {head}); }

    // Tutorial and formations
    void sendSaveTutorial(int step);
    void sendEmbattle(int type, int value, const ValueMap& slots);
    void sendEmbattle(int type, int value, const ValueMap& slots, const ValueMap& formation);
    void sendEmbattleSync(const ValueVector& formations);
    // A formation of the player, with all that its kind wants.
    //
    //     ask([] { message->sendFormation(Formation::RIVALS); });
    void sendFormation(const std::string& formation);

    // Campaign
    void sendRaidRefresh() { send(RAID_REFRESH); }
    void sendBattleQuickly(int level, int times);
    void sendBattleReady(int level);
    // Level and stars are wrapped one by one, so the request has two text fields, level first. The
    // bare numbers would compile as well, since Field also takes an int, but they would change the
    // types of the fields and leave out the proof.
    void sendBattleFinish(int level, int stars) { send(BATTLE_FINISH, {proof(level), proof(stars)}); }
    void sendLevelBuyNeed(int level) { send(LEVEL_BUY_NEED, {level}); }
    void sendLevelBuy(int level) { send(LEVEL_BUY, {level}); }
    void sendRaidAwardBox(int chapter);

    // Items
    void sendItemBuyQuickly(int item, int count);
    void sendItemUse(int item, int count);
    void sendExchangeItem(int id, bool flag);
    void sendUpdataStarClip(int fragment, int count);
    void sendLuckyBoxItems(int box) { send(LUCKY_BOX_ITEMS, {box}); }
    void sendLuckyBoxGet(int box, int choice, int count);

    // Pet growth
    void sendPetStarUp(int pet);
    void sendPetLvUp(int pet, int item, int count);
    void sendPetEvoUp(int pet);
    void sendSkillLvUp(int pet, int levels);
    void sendPetCombo(int pet);
    void sendPetAoyiActivity(int pet, int slot);
    void sendPetAoyiUpdata(int pet, int slot);
    void sendIntimacyLvUp(int pet, int item, int count) { send(INTIMACY_LV_UP, {pet, item, count}); }
    // The pet keeps the whole int, while both kinds are cut to a byte. The kinds stand side by
    // side as ints, so swapping them in a call compiles and asks for something else.
    void sendHuiShou(int pet, int returnKind, int rebirthKind)
    {
        send(RECYCLE, {pet, Byte(returnKind), Byte(rebirthKind)});
    }

    // Pet equipment
    void sendPetEquipQH(int pet, int slot, int times);
    void sendPetEquipSX(int pet, int slot);
    void sendPetEquipSP(int pet, int slot);

    // Mail
    void sendMailList() { send(MAIL_LIST); }
    void sendMailRead(int mail);
    void sendMailGet(int mail);
    void sendMailGetAll();

    // Shops
    void sendShopEnter(int shop);
    void sendShopRefush(int shop);
    void sendShopBuy(int shop, int goods);

    // Sign-in
    void sendSignEnter() { send(SIGN_ENTER); }
    void sendSignDay() { send(SIGN_DAY); }
    void sendSignAward(int id);
    void sendSign7Enter() { send(SIGN7_ENTER); }
    void sendSign7Award() { send(SIGN7_AWARD); }

    // Tasks
    void sendMissionRefresh() { send(MISSION_REFRESH); }
    void sendMissionCompalte(int mission);
    void sendMissionCompalte(const ValueVector& missions);

    // Arena
    void sendPvpInfo() { send(PVP_INFO); }
    void sendPvpChange() { send(PVP_CHANGE); }
    void sendPvpBattle(int rank) { send(PVP_BATTLE, {rank}); }
    void sendPvpBattleResult(int opponentRank) { send(PVP_BATTLE_RESULT, {proof(opponentRank)}); }
    void sendPvpReset() { send(PVP_RESET); }
    void sendPvpBuyBattle() { send(PVP_BUY_BATTLE); }
    void sendPvpReward(int kind, int id) { send(PVP_REWARD, {Byte(kind), id}); }
    void sendPvpRank() { send(PVP_RANK); }

    // Challenges
    void sendChallengeRaidInfo() { send(CHALLENGE_RAID_INFO); }
    void sendChallengeBattle() { send(CHALLENGE_BATTLE); }
    void sendChallengeLevelResult(int damage, int challenge, int win)
    {
        // Damage has its own helper, so that its lower limit applies; the other two take the plain
        // proof. Damage leads here, while sendGHRaidBattleResult puts it last, so the two lists
        // can't be copied from each other.
        send(CHALLENGE_LEVEL_RESULT, {proofOfDamage(damage), proof(challenge), proof(win)});
    }

    // Draws
    void sendExploreEnter() { send(EXPLORE_ENTER); }
    void sendExploreShop() { send(EXPLORE_SHOP); }
    void sendExplore(int pool, int count) { send(EXPLORE, {pool, count}); }

    // Talents
    void sendComboLvUp(int element) { send(COMBO_LV_UP, {Byte(element)}); }
    // Both numbers go out as given. The slot isn't raised by 1 here, unlike in
    // sendTrialAutoBuyBuff, so the caller must already hold the number that is to be sent.
    void sendTalentLvUp(int element, int slot) { send(TALENT_LV_UP, {Byte(element), Byte(slot)}); }
    void sendTalentReset(int element) { send(TALENT_RESET, {Byte(element)}); }

    // Trial tower
    void sendTrialInfo(int power) { send(TRIAL_INFO, {power}); }
    void sendTrialLevelInfo() { send(TRIAL_LEVEL_INFO); }
    void sendTrialToBattle(int robot) { send(TRIAL_TO_BATTLE, {robot}); }
    void sendTrialResult(int score, int elements, int count, const ValueMap& pets);
    // The sum is made as an int and then cut to a byte: index 0 is sent as 1 and index 2 as 3,
    // while 255 would wrap round to 0. A caller that adds 1 as well would pick the next entry.
    void sendTrialBuyBuff(int index) { send(TRIAL_BUY_BUFF, {Byte(index + 1)}); }
    void sendTrialBox() { send(TRIAL_BOX); }
    void sendTrialAuto() { send(TRIAL_AUTO); }
    // Only the slot moves from a count from 0 to one from 1; the floor goes unchanged. Floor 12
    // with slot 0 sends the int 12 and the byte 1.
    void sendTrialAutoBuyBuff(int floor, int slot) { send(TRIAL_AUTO_BUY_BUFF, {floor, Byte(slot + 1)}); }
    void sendTrialAutoBuffOver(int floor) { send(TRIAL_AUTO_OVER, {floor}); }
    // Shares the command of sendTrialAutoBuffOver and differs just in the floor, which is fixed at
    // 0. That 0 alone tells the two requests apart, so sendTrialAutoBuffOver called with floor 0
    // sends this one.
    void sendTrialAutoOver() { sendTrialAutoBuffOver(0); }
    void sendTrialAutoBox() { send(TRIAL_AUTO_BOX); }
    void sendTrialReward(int stage) { send(TRIAL_REWARD, {stage}); }

    // Chat
    void sendChatContent(uint64_t system, uint64_t world, uint64_t guild) { send(CHAT_POLL, {system, world, guild}); }
    void sendChat(int channel, uint64_t id, const std::string& words) { send(CHAT_SEND, {Byte(channel), id, words}); }

    // Guild
    void sendGHQuit() { send(GUILD_QUIT); }
    void sendGHInto() { send(GUILD_INTO); }
    void sendGHList(int page) { send(GUILD_LIST, {page}); }
    void sendGHRequest() { send(GUILD_REQUEST); }
    // Field has no signed 64-bit alternative, and a bare int64_t wouldn't compile in the list. The
    // cast keeps all 64 bits: numbers from 0 up stay as they are, and -1 would become the largest
    // uint64_t.
    void sendGHJoin(int64_t guild) { send(GUILD_JOIN, {uint64_t(guild)}); }
    // The list turns the parameters round: the icon goes first, then the name. Putting them in the
    // order of the signature would still compile, but the request would then begin with a text
    // instead of a number.
    void sendGHCreate(const std::string& name, int icon) { send(GUILD_CREATE, {icon, name}); }
    void sendGHIconChange(int icon) { send(GUILD_ICON_CHANGE, {icon}); }
    void sendGHSetting(int kind, int level) { send(GUILD_SETTING, {Byte(kind), level}); }
    void sendGHRequestOption(uint64_t player, int option) { send(GUILD_REQUEST_OPTION, {player, Byte(option)}); }
    void sendGHRefuseAll() { send(GUILD_REFUSE_ALL); }
    void sendGHInfo() { send(GUILD_INFO); }
    void sendGHPriv(uint64_t member, int operation) { send(GUILD_MEMBER_ACTION, {member, Byte(operation)}); }
    void sendGHNotice() { send(GUILD_NOTICE); }
    void sendGHEditNotice(const std::string& notice) { send(GUILD_EDIT_NOTICE, {notice}); }
    void sendGHFuLiInfo() { send(GUILD_BENEFIT_INFO); }
    void sendGHTiLiInfo() { send(GUILD_STAMINA_INFO); }
    void sendGHSignStar(uint64_t member) { send(GUILD_SIGN_STAR, {member}); }
    void sendGHSendTili(uint64_t member) { send(GUILD_STAMINA_SEND, {member}); }
    void sendGHLqTili() { send(GUILD_STAMINA_TAKE); }
    void sendGHTechInfo() { send(GUILD_TECH_INFO); }
    // Both indexes move to a count from 1, each before its cut to a byte: tech 0 with kind 2 goes
    // out as the bytes 1 and 3.
    void sendGHTechJX(int tech, int kind) { send(GUILD_TECH_DONATE, {Byte(tech + 1), Byte(kind + 1)}); }
    void sendGHHbInfo() { send(GUILD_PACKET_INFO); }
    void sendGHHbGain(int kind) { send(GUILD_PACKET_TAKE, {Byte(kind)}); }
    void sendGHHbDetails(int kind) { send(GUILD_PACKET_DETAILS, {Byte(kind)}); }
    void sendGHRushHBInfo() { send(GUILD_RUSH_INFO); }
    void sendGHSendHB(int packetKind) { send(GUILD_PACKET_SEND, {packetKind}); }
    void sendGHRushHB(int packet) { send(GUILD_RUSH, {packet}); }
    void sendGHRushHBDetails(int packet) { send(GUILD_RUSH_DETAILS, {packet}); }
    void sendGHRaidInfo() { send(GUILD_RAID_INFO); }
    void sendGHRaidBattle(int stage) { send(GUILD_RAID_BATTLE, {stage}); }
    void sendGHRaidBattleResult(int raid, int damage)
    {
        send(GUILD_RAID_BATTLE_RESULT, {proof(raid), proofOfDamage(damage)});
    }
    void sendGHRaidReward(int stage) { send(GUILD_RAID_REWARD, {stage}); }
    void sendGHGJInfo() { send(GUILD_TRAINING_INFO); }
    // Raised by 1 as well, but sent as a whole int, so index 255 goes out as 256 and doesn't wrap
    // as it would in sendTrialBuyBuff.
    void sendGHGJOpen(int index) { send(GUILD_TRAINING_OPEN, {index + 1}); }
    void sendGHGJSpeed(uint64_t member) { send(GUILD_TRAINING_SPEED, {member}); }
    void sendGHGJGain() { send(GUILD_TRAINING_GAIN); }
    void sendGHGJPet(int index, int pet) { send(GUILD_TRAINING_PET, {index + 1, pet}); }

    // World boss
    void sendWorldBossInfo() { send(WORLD_BOSS_INFO); }
    void sendWorldBossFlush() { send(WORLD_BOSS_REFRESH); }
    void sendSetAutoBattle() { send(SET_AUTO_BATTLE); }
    void sendToWorldBossBattle() { send(TO_WORLD_BOSS_BATTLE); }
    void sendWorldBossResult(int damage) { send(WORLD_BOSS_RESULT, {proofOfDamage(damage)}); }
    void sendWorldBossDamageReward(int threshold) { send(WORLD_BOSS_DAMAGE_REWARD, {threshold}); }

    // Pet park
    void sendPetParkInfo() { send(PET_PARK_INFO); }
    void sendPetParkBattle() { send(PET_PARK_BATTLE); }
    void sendPetParkResult(int target) { send(PET_PARK_RESULT, {proof(target)}); }
    // Target and choice go as plain numbers, without proof, whereas sendLeagueBox wraps its box.
    // The choice isn't raised by 1 here either.
    void sendPetParkBox(int target, int choice) { send(PET_PARK_BOX, {target, Byte(choice)}); }

    // Activities
    void sendHuoDongItemGet(int activity, int index);
    void sendHuoDongItemCharge(int activity, int index);
    void sendHuoDongJijinGet(int level);
    void sendHuoDongYueKaGet(int cardPrice);
    void sendGiftCode(const std::string& code);
    void sendHuoDongSpecial(int id) { send(ACTIVITY_SPECIAL, {id}); }
    void sendHappyCZ(int id);
    void sendHappyKFgetItem(int activity, int index);
    void sendHappyZhanLi() { send(OPEN_SERVICE_POWER); }
    void sendHappyChongGuan() { send(OPEN_SERVICE_LEVELS); }

    // Rivals
    void sendRivalInfo() { send(RIVAL_INFO); }
    void sendRivalTabInfo(int ringLevel) { send(RIVAL_TAB_INFO, {ringLevel}); }
    void sendRivalReward() { send(RIVAL_REWARD); }
    void sendRivalBattle(int ringLevel) { send(RIVAL_BATTLE, {ringLevel}); }
    void sendRivalResult(int ringLevel, int opponentPlace)
    {
        send(RIVAL_RESULT, {proof(ringLevel), proof(opponentPlace)});
    }

    // Recharge
    void sendRechargeList() { send(RECHARGE_LIST); }
    void sendRechargeRMB(int goods);
    void sendRechargeOrder(int tier);
    void sendRechargeResult(const std::string& order);
    void sendRechargeGiftInfo() { send(RECHARGE_GIFT_INFO); }
    void sendRechargeGiftResult(const std::string& order);

    // Other players
    void sendShowPlayer(uint64_t player) { send(SHOW_PLAYER, {player}); }
    void sendRankList(int kind);

    // Limited pet draw
    void sendTimeVest() { send(TIME_PET); }
    void sendTimeVestRefresh() { send(TIME_PET_REFRESH); }
    void sendTimeVestBuy(int count) { send(TIME_PET_BUY, {count}); }
    void sendTimeVestRewards(int index) { send(TIME_PET_REWARDS, {index + 1}); }

    // Group buying, artifacts, lucky cat
    void sendTuanGou() { send(GROUP_BUYING); }
    void sendTuanGouBuy(int goods, int amount) { send(GROUP_BUYING_BUY, {goods, amount}); }
    void sendShenQiActivity(int id) { send(ARTIFACT_OPEN, {id}); }
    void sendShenQiTrain(int artifact, int times, int kind) { send(ARTIFACT_TRAIN, {artifact, times, Byte(kind)}); }
    void sendShenQiSave(int id) { send(ARTIFACT_SAVE, {id}); }
    void sendZCMInfo() { send(LUCKY_CAT_INFO); }
    void sendZCMBuy() { send(LUCKY_CAT_BUY); }

    // Endless battle
    void sendInfiniteInfo() { send(INFINITE_INFO); }
    void sendInfiniteBattle() { send(INFINITE_BATTLE); }
    // Without an argument only the overload for texts fits, through its default. The request still
    // has one field: the proof goes along although there is no value to report.
    void sendInfiniteBattleResult() { send(INFINITE_BATTLE_RESULT, {proof()}); }
    void sendInfiniteFlush() { send(INFINITE_REFRESH); }
    void sendInfiniteExchange(int entry, int quantity) { send(INFINITE_EXCHANGE, {entry, quantity}); }

    // League
    void sendLeagueInfo() { send(LEAGUE_INFO); }
    void sendLeagueFlush() { send(LEAGUE_REFRESH); }
    void sendLeagueBattle() { send(LEAGUE_BATTLE); }
    void sendLeagueBattleResult(const std::string& opponent) { send(LEAGUE_BATTLE_RESULT, {proof(opponent)}); }
    void sendLeagueBox(int box) { send(LEAGUE_BOX, {proof(box)}); }

    // Any command that has no fields of its own
    void sendOneOrder(HttpOrder command) { send(command); }

private:
    // What follows the player's identity, each by the room that it takes on the wire.
    using Byte = uint8_t;
    using Field = std::variant<Byte, int, uint64_t, std::string>;
    // Fields are variants so that one signature serves any mix of these types; without a list the
    // command goes alone. The list doesn't own its elements: they are temporaries that end with
    // the calling statement, so whatever has to outlast the call must be copied out of it.
    static void send(HttpOrder order, std::initializer_list<Field> fields = {});

    // A result of the running battle. The server takes it only together with the token that it gave for the battle.
    static std::string proof(const std::string& result = "");
    // Chosen for int arguments as an exact match. A literal 0 needs it too: with the text overload
    // alone, it would be taken as a null pointer and not as the number 0.
    static std::string proof(int result);
    // Takes the place of proof for the damage of challenges, guild raids and the world boss. A new
    // request that reports damage needs it too if the same lower limit is to hold.
    static std::string proofOfDamage(int damage); // at least 1: whoever fought has done some
};

extern Ref<Message> message; // null until loading has begun
