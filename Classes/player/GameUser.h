#pragma once

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include "engine/base/Value.h"
#include "player/GameTables.h"
#include "player/MoneyType.h"
#include "player/Quality.h"

#include <array>
#include <functional>
#include <map>
#include <string>
#include <vector>

class Node;
class RedTips;
class RedTipsPool;
class Sprite;

// The one record of the logged-in player and of all that the client knows about the game: who plays, what they own, how
// far they are, and the game tables. Replies of the server are read into it.
//
// Getters hand out copies, which cost nothing (see Value.h); a screen changes its copy and hands it back. Records
// inside the maps are keyed by ids as decimal text. Each group of functions stands in a source file named after its
// subject.
class GameUser : public Object, public GameTables
{
public:
    GameUser();
    ~GameUser() override;
    bool init() { return true; }
    int initUserData();  // what a new login starts with
    int clearBaseData(); // that, without anything of the player or the tables

    // --- Who plays, and where
    int coreVersion = 4;
    int serverID = 0;
    int serverGroupID = 0;
    bool isMergedServer = false;
    uint64_t serverOpenTime = 0; // ms
    int openServerDay = 0;       // 1 on the day the server opened
    std::string serverUniqueID;  // with playerID it proves every request: never logged whole
    uint64_t playerID = 0;
    std::string nickName;
    int headImage = 0; // 0 until the player has a name
    uint64_t roleCreateTime = 0;
    std::string loginName = "tql";
    std::string channelName = "V-O-ZAVO";
    std::string sdkToken;
    int payPlatform = 1;
    int nameRequestType = 0;
    std::string noticeText;
    bool netErrorShown = false;
    ValueVector adList;
    ValueMap systemSwitchMap;
    int getSystemConfig(const std::string& key) const;

    // --- What they own
    int gold = 0;
    int diamond = 0;
    int arenaCoin = 0;
    int trialCoin = 0;
    int guildCoin = 0;
    int talentPoint = 0;
    int refineStone = 0;
    int battlePoint = 0;
    int stamina = 0;
    int staminaMax = 0;
    uint64_t staminaTime = 0;     // milliseconds; when the wait for the next point began
    uint64_t staminaNextTime = 0; // seconds; 0 when stamina is full
    uint64_t staminaFullTime = 0;
    ValueMap rechargeBoughtMap; // VIP level -> 1 where its gift was bought; only the login reply and reply 109 write it

    // --- How far they are
    int level = 0;
    int exp = 0;
    int vipLevel = 0;
    int vipExp = 0;
    int arenaWinCount = 0;
    int arenaRank = 0;
    int trialTopFloor = 0;
    int trialStar = 0;
    ValueMap trialStateMap;
    int sevenDayLoginCount = 0;
    bool signAutoOpened = false;
    std::map<int, Value> chapterStarMap; // star awards taken in each chapter
    bool raidIsTopLevel = true;          // the level last started was the newest open one
    int raidLevelID = 0;
    int targetItemID = -1; // what the player is gathering

    // --- Guild
    std::string guildName;
    int guildState = 0; // the guild's level; 0 without a guild
    int guildJob = 0;

    // --- Battle and formations (Formation.h): which one -> pet id -> position
    std::string battleToken;
    std::string embattleToken;
    ValueMap embattleMap;
    bool embattleSyncPending = false; // the hub must tell the server the formations' new strength

    // --- Chat and marquee
    uint64_t chatNewestID = 0;
    uint64_t chatLastIDs[4] = {};
    uint64_t lastChatSendTime = 0; // server second before which no message may go out
    ValueVector chatAllList;
    ValueVector chatChannelLists[3];
    ValueVector marqueeList;
    uint64_t marqueeTime = 0;

    // --- The server's time, as the last login or sync reply gave it. The running clock: getLocalTime
    uint64_t serverTime = 0;
    uint64_t backgroundTime = 0;
    bool wasInBackground = false;

    // --- Settings of this device
    int battleSpeed = 1;
    bool musicOn = false;
    bool soundOn = false;

    // --- Lists in the order in which screens show them
    ValueVector sortedItemVec;
    ValueVector ownedPetOrderVec;
    ValueVector unownedPetOrderVec;

    // --- Red dots
    std::map<std::string, Ref<RedTipsPool>> redTipsPoolMap; // by screen
    ValueMap syncRedTipsMap;

    // --- The player's own maps
    ValueMap getUserPetsMap() const { return userPetsMap; }
    void setUserPetsMap(ValueMap pets) { userPetsMap = std::move(pets); }
    ValueMap getUserItemMap() const { return userItemMap; }
    void setUserItemMap(ValueMap items) { userItemMap = std::move(items); }
    ValueMap getUserLevelMap() const { return userLevelMap; }
    void setUserLevelMap(ValueMap levels) { userLevelMap = std::move(levels); }
    ValueMap getUserMissionMap() const { return userMissionMap; }
    void setUserMissionMap(ValueMap missions) { userMissionMap = std::move(missions); }
    ValueVector getUserComboTalentVec() const { return userComboTalentVec; }
    void setUserComboTalentVec(ValueVector combos) { userComboTalentVec = std::move(combos); }
    ValueMap getUserShenQiMap() const { return userShenQiMap; }
    void setUserShenQiMap(ValueMap artifacts) { userShenQiMap = std::move(artifacts); }
    void setUserEmbattleMapByKey(const std::string& formation, ValueMap pets);
    ValueMap getUserEmbattleMapByKey(const std::string& formation) const;

    // --- Settings, sound and texts (PlayerSettings.cpp)
    void initLocationData(); // once serverID is known
    float getBattleSpeed() const;
    void setMusic(bool on);
    void setSound(bool on);
    bool getMusic() const { return musicOn; }
    bool getSound() const { return soundOn; }
    void playMusic(const std::string& file);
    void playSound(const std::string& file);
    std::string getLanguageByKey(const std::string& key) const; // the key itself where there is no text

    // --- Clock texts and count-downs (ClockTexts.cpp)
    void setLocalTime();
    uint64_t getLocalTime() const; // ms
    int getHourTime() const;
    int getHourTime(uint64_t ms) const;
    int getMinuteTime() const;
    int getMinuteTime(uint64_t ms) const;
    std::string getHMTIMEStr() const;
    int getCountDownDay(uint64_t ms) const;
    std::string getCountDownHMSStr(int seconds) const;
    std::string getCountDownDayToHMSStr(int seconds) const;
    std::string getCountDownSecondStr(int seconds) const;

    void updateRoleInfo(bool isCreate); // to the channel service (RoleReport.cpp)

    // --- Pets: levels and attributes (PetLevels.cpp, PetAttributes.cpp)
    bool addPetExp(int petID, int amount);
    void updatePetAttr(const std::string& petID);
    void initPetAttr();
    ValueVector updatePetBaseAttr(const std::string& petID) const;
    ValueVector updatePetBaseAttr(const std::string& petID, int petLevel, const std::string& star,
                                  ValueVector equips) const;

    // --- A pet gained or changed, with all that follows from it: attributes, power, its place in the lists, what its
    // next steps need, red dots, the hub (PetChanges.cpp)
    //
    //     user->gainPet(readPet(reply));
    //     user->changePet(petID, [stars](ValueMap& pet) { pet["petStar"] = stars; });
    void gainPet(const ValueMap& pet);
    void changePet(const std::string& petID, const std::function<void(ValueMap& pet)>& change = {});
    void changePets(const std::vector<std::string>& petIDs, const std::function<void(ValueMap& pet)>& change = {});

    // --- Artifacts (Artifacts.cpp)
    ValueVector initShenQiVec() const;
    int getShenQiAttrType(int artifact, int slot) const;
    void updatePetAttrForShenQi(int artifact, ValueMap changes);

    // --- Power and the order of pets (PetPower.cpp)
    void updatePetPower(const std::string& petID);
    int getPetTotalPower(const std::string& formation) const;
    int getPetTotalFirstValue() const;
    int getPetTotalFirstValue(const std::string& formation) const;
    enum PetOrderMode : int
    {
        PET_STRONGER = 1,      // an owned pet's power changed
        PET_OBTAINED = 2,      // it is new
        PET_MORE_FRAGMENTS = 3 // the bag holds more of what a missing pet is made of
    };
    void updatePetOrder(const std::string& petID, int mode);

    // --- Pets in the trial tower (TrialPets.cpp)
    void setTrialPetHp(const std::string& petID, float share);
    void restoreTrialPetHP(float share);
    void setTrialBuff(int buff, float value, float powerRatio);
    void setTrialElement(int count);
    float getTrialPetHp(const std::string& petID) const;
    float getTrialBuff(int buff) const;
    int getTrialElement() const;
    float getTrialPowerRatio() const;

    ValueMap initPvpInfoMap(const std::string& formation) const; // what other players meet (ArenaRecord.cpp)

    // --- Which features and activities are open (FeatureRules.cpp)
    ValueMap getActiveButtonMap() const;
    std::string getHuoDongEndTime(int activityID) const;
    uint64_t getHuoDongStarTime(int activityID, uint64_t end) const;
    std::string getOpenLvLimit(const std::string& key) const; // empty when open, else what to tell the player

    // --- Formations and evolution (Formations.cpp)
    bool isUserHasPet(const std::string& petID) const;
    std::string getEvolIDByPetID(const std::string& petID) const;
    std::string getEvolIDByPetID(const std::string& petID, int quality) const;
    int getEmbattleCount(const std::string& formation) const;
    int checkPetInEmBattle(const std::string& formation, const std::string& petID) const;
    std::string getInEmbattlePetID(const std::string& formation, int position) const;
    std::string getFirstPetIDInEmbattle(const std::string& formation) const;
    bool getAbleEmbattle(const std::string& formation) const;
    std::vector<std::string> petsFromFormation(const std::string& formation) const; // its own first, then the others
    std::array<int, 8> countElements(const std::string& formation) const;           // by element, from 1 on
    int getComboSkillType(int element, int count) const;

    // --- Campaign (CampaignProgress.cpp)
    bool getLevelIsActivity(const std::string& levelID) const;
    bool getRaidIsActivity(const std::string& raidID) const;
    std::string getMaxActivityRaidID(int kind) const; // see chapterKind
    std::string getLevelFullName(int levelID) const;

    // --- Qualities: colours and pictures (Qualities.cpp)
    int getBaseQuality(int petQuality) const;
    std::string getPetQualityStr(int petQuality) const;
    std::string getEquipQualityStr(int equipQuality) const;
    std::string getColorStringByQuality(int quality, bool equipment) const;
    Color getColorByPetQuality(PetQuality quality) const;
    Color getColorByPetQuality(const ValueMap& pet) const;
    Color getColorByEquipQuality(EquipQuality quality) const;
    Color getColorByItemQuality(int quality) const;
    Color getColorByItemID(const std::string& itemID) const;
    std::string getFileNameByPetQuality(PetQuality quality) const;
    std::string getFileNameByItemQuality(int quality) const;

    // --- Bag and currencies (Bag.cpp)
    int getMoneyValueByType(MoneyType type) const;
    void setMoneyValueByType(MoneyType type, int value);
    void addMoneyValueByType(MoneyType type, int delta);
    bool isMoneyEnough(MoneyType type, int need) const;
    bool getMoneyIsFull(MoneyType type, int need) const;
    bool isMoneyTypeByID(int id) const;
    int getItemNumberInBag(int id) const;
    void setItemNumberChange(int id, int delta);
    void setItemNumber(int id, int count);
    int getPetByClip(int itemID) const;
    void addItemToBag(int id, int count);

    // --- What an upgrade needs (UpgradeNeeds.cpp)
    ValueVector checkPetQualityNeedItem(const std::string& petID, int quality) const;
    ValueVector checkPetStarNeedItem(const std::string& petID, int star) const;
    ValueVector checkEquipQualityNeedItem(int quality, int slot, float costFactor) const;
    ValueVector checkEquipStarNeedItem(const std::string& petID, int star, int slot) const;
    bool getNeedItemTips(const ValueVector& needs) const;
    bool getPetAoyiTips(const ValueVector& aoyiLevels, int star) const;
    bool getPetQualityLvLimit(const std::string& petID) const;
    bool getPetCompTips() const;
    ValueMap withUpgradeNeeds(ValueMap pet) const;
    void updatePetTipsForItem(const std::string& petID);
    void updatePetTipsForItem(); // of all pets, and the red dots: after any change of the bag or the currencies

    // --- Order of items and pets (Ordering.cpp)
    void sortBaseItem();
    ValueVector getSortBaseItem() const { return sortedItemVec; }
    void orderPetVec();
    ValueVector getOwnerOrderPetVec() const { return ownedPetOrderVec; }
    ValueVector getNoneOrderPetVec() const { return unownedPetOrderVec; }
    int getMaxPowerInEmbattleID() const;

    // --- Skills and the conditions of a level's stars (SkillLookups.cpp)
    std::string getPetSkill(const std::string& petID) const;
    std::string getPetSkill(const std::string& petID, int stars) const;
    std::string getStringByLevelCondtion(int condition, int value) const;

    // --- Stamina (Stamina.cpp)
    void checkPowerTime();                                // gives what has come due
    void applyStamina(int points, uint64_t time);         // as a reply tells it
    int mostStamina(int level) const;                     // that comes back by itself
    int staminaGranted(int oldLevel, int newLevel) const; // on the way from one level to the other

    // --- Names of players (PlayerNames.cpp)
    std::string getShowPlayerName(const std::string& name, int serverID) const;

    // --- Icons and names of items and currencies (ItemIcons.cpp)
    Node* getItemSpirte(const std::string& id) const { return getItemSpirte(id, true); }
    Node* getItemSpirte(const std::string& id, bool showCount) const;
    Node* getItemSpirte(const std::string& id, int count) const;
    Node* getMoneySprite(int type, int amount, bool showAmount) const;
    std::string getMoneyIconBig(int type, int amount) const;
    std::string getMoneyIconSmall(MoneyType type) const;
    std::string getMoneyIconSmall(int type) const { return getMoneyIconSmall(MoneyType(type)); }
    std::string getMoneyName(MoneyType type) const;
    std::string getItemNameByID(const std::string& id) const; // the text
    std::string getDamageStr(int value) const;

    // --- Icons and names of pets and their equipment (PetIcons.cpp)
    Node* getPetSpritePure(const std::string& petID) const;
    Node* getPetSpritePure(const ValueMap& pet, int quality) const;
    Node* getPetSprite(const std::string& petID) const;
    Node* getPetSprite(const std::string& petID, int petLevel, int stars, int quality) const;
    Node* getEvolSprite(const std::string& petID) const;
    Node* getEvolSprite(const ValueVector& elements) const;
    std::string getPetName(const std::string& petID) const; // its language key
    std::string getPetHeadFile(const std::string& petID) const;
    std::string getPetBodyFile(const std::string& petID) const;
    std::string getPetVocationPng(const std::string& petID) const;
    ValueVector getPetElementVec(const std::string& petID) const;
    Sprite* getUserHead(int headID) const;
    Node* getEquipSpirte(const std::string& petID, int slot) const;
    Node* getEquipSpirte(const std::string& petID, const std::string& slotKey, int slot) const;
    Node* getEquipSpirte(const std::string& petID, const std::string& slotKey, int quality, int petLevel,
                         int stars) const;
    std::string getEquipName(const std::string& petID, int slot) const;
    std::string getBaseEquipName(const std::string& petID, int slot) const;
    float getRefineCost(const std::string& petID, int slot) const;

    // --- Red dots: which there are (RedTipsBook.cpp) and when they show (RedTipsRules.cpp)
    RedTips* createRedTips(const std::string& layer, const std::string& owner, int index, const std::string& key);
    RedTips* createRedTips(const std::string& layer, const std::string& key);
    void clearCurrLayerRedTips(const std::string& layer);
    void updateRedTips(RedTips* tips);
    void updateAllPetRedTips();
    void updateCurrLayerRedTips(const std::string& layer);
    void updateRedTipsForKey(const std::string& key);
    void setRedTip(const std::string& key, bool on);
    void changePetRedTips(const std::string& layer, const std::string& oldOwner, const std::string& newOwner,
                          const std::string& key);
    void setSyncRedTipsMap(int type, bool on);

    // --- What each pet has
    static constexpr int SECRET_SKILLS = 4;
    static constexpr int EQUIP_SLOTS = 6;
    static constexpr const char* equipSlotKeys[EQUIP_SLOTS] = {"equip1", "equip2",    "equip3",
                                                               "equip4", "treasure1", "treasure2"};

    // --- What stands behind the getters, for this folder and for tests
    ValueMap userPetsMap;
    ValueMap userItemMap;
    ValueMap userLevelMap;
    ValueMap userMissionMap;
    ValueVector userComboTalentVec;
    ValueMap userShenQiMap;

    // --- Kept for code that knows them by these names. The game itself uses those above
    const char* getLanguageCStrByKey(const std::string& key) const;
    uint64_t getLocalTimeSecond() const;
    int getSecondTime() const;
    int getCountDownSecond(uint64_t ms) const;
    std::string getCountDownHMSStr(uint64_t ms) const;
    std::string getCountDownMSStr(uint64_t ms) const;
    ValueMap countPassiveAttr(const ValueVector& skills) const;
    ValueMap countLotteryAttr(const std::string& petID) const;
    int getPetTotalAp(const std::string& formation) const;
    std::string getFileNameByPetQuality(const ValueMap& pet) const;
    std::string getFileNameByPetStar(const ValueMap& pet) const;
    std::string getFileNameByItemID(int itemID) const;
    bool getPetTips(const std::string& petID) const;
    bool getEquipTips(const std::string& petID, int slot) const;
    void updateSyncRedTips(const std::string& layer, const std::string& poolKey);
    void updateAllSyncRedTips();
};

extern Ref<GameUser> user; // null while nobody plays
