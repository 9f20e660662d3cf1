#include "challenge/TrialTower.h"

#include "items/Rewards.h"
#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/PetAttribute.h"

#include <algorithm>

namespace
{
constexpr int BOARD_TILES = 9;
constexpr float PERCENT = 100;

ValueMap table(const char* name)
{
    return JSONTools::getInstance()->readJsonFromFile(std::string(name) + ".json");
}

Value setting(const char* name)
{
    return user->getBaseSystemMap()[name];
}

struct PetHealth
{
    int pet, percent;
};

std::vector<PetHealth> readHealth(Package& reply)
{
    std::vector<PetHealth> pets;
    reply.getList([&] {
        const int pet = reply.getInt();
        pets.push_back({pet, reply.getInt()});
    });
    return pets;
}

template <class ReadOffer> std::map<int, std::vector<BuffOffer>> readOffers(Package& reply, ReadOffer readOffer)
{
    std::map<int, std::vector<BuffOffer>> offers;
    reply.getList([&] {
        std::vector<BuffOffer>& floor = offers[reply.getInt()];
        reply.getList([&] { floor.push_back(readOffer()); });
    });
    return offers;
}

void logState(const std::vector<int>& buffs, const std::vector<PetHealth>& pets,
              const std::map<int, std::vector<BuffOffer>>& floors)
{
    for (const int buff : buffs)
        logLine("320 buffSize:%d buffID:%d", int(buffs.size()), buff);
    for (const PetHealth& pet : pets)
        logLine("320 petSize:%d petID:%d petHp:%d", int(pets.size()), pet.pet, pet.percent);
    for (const auto& [floor, offers] : floors)
    {
        logLine("320 buffLevelCount:%d level:%d", int(floors.size()), floor);
        for (const BuffOffer& offer : offers)
            logLine("320 buffSize:%d buffID:%d state:%d", int(offers.size()), offer.buff, int(offer.bought));
    }
}

// Whom the server doesn't name is whole, also who joins the player on the way.
void keepHealth(const std::vector<PetHealth>& wounded)
{
    user->trialStateMap["trialPetHp"] = ValueMap();
    for (const auto& [petID, pet] : user->getBasePetDataMap())
        user->setTrialPetHp(petID, 1);
    for (const PetHealth& pet : wounded)
        user->setTrialPetHp(IntToStr(pet.pet), float(pet.percent) / PERCENT);
}
}

TrialTower::TrialTower()
    : floorTable(table("TrialData")), buffTable(table("TrialBuffs")), rewardTable(table("TrialRewards"))
{
    floors = int(floorTable.size());
    unlockRewards();
}

// --- What the server says

std::optional<SweepRecord> TrialTower::readState(Package& reply)
{
    const int match = reply.getInt(), current = reply.getInt(), top = reply.getInt(), stars = reply.getInt();
    const std::vector<int> claimed = reply.getInts();
    const std::vector<int> buffs = reply.getInts();
    const std::vector<PetHealth> health = readHealth(reply);
    SweepRecord left;
    left.offers = readOffers(reply, [&] {
        const int buff = reply.getInt();
        return BuffOffer{buff, reply.getByte() == 1};
    });
    if (!reply.complete())
        return {};

    logLine("215 currLevel:%d trialMaxLevel:%d currStar:%d", current, top, stars);
    logState(buffs, health, left.offers);
    matchValue = match;
    floor = current;
    user->trialTopFloor = top;
    user->trialStar = stars;
    rewards.clear();
    for (const int row : claimed)
        rewards[row] = ClaimState::CLAIMED;
    unlockRewards();
    countBuffs(buffs);
    keepHealth(health);
    isCertain = true;
    return left;
}

std::optional<SweepRecord> TrialTower::readSweep(Package& reply)
{
    SweepRecord sweep;
    sweep.floor = reply.getInt();
    const int stars = reply.getInt();
    sweep.rewards = readRewardGroups(reply);
    sweep.offers = readOffers(reply, [&] { return BuffOffer{reply.getInt()}; });
    if (!reply.complete())
        return {};

    floor = sweep.floor;
    user->trialStar = stars;
    for (int passed = 1; passed < std::min(floor, floors + 1); ++passed)
        if (kind(passed) == BOX)
            sweep.boxes.push_back(passed);
    unlockRewards();
    return sweep;
}

void TrialTower::climb()
{
    ++floor;
    unlockRewards();
}

void TrialTower::unlockRewards()
{
    for (const auto& [row, reward] : rewardTable)
        if (ClaimState& state = rewards[StrToInt(row)]; state != ClaimState::CLAIMED && reward["layer"].asInt() < floor)
            state = ClaimState::CLAIMABLE;
}

// --- Floors

TrialTower::Kind TrialTower::kind(int floor) const
{
    return Kind(floorTable[IntToStr(floor)]["type"].asInt());
}

std::array<int, TrialTower::CHOICES> TrialTower::buffPrices(int floor) const
{
    const Value& row = floorTable[IntToStr(floor)];
    return {row["buff1_cost"].asInt(), row["buff2_cost"].asInt(), row["buff3_cost"].asInt()};
}

std::array<float, TrialTower::CHOICES> TrialTower::difficulties(int floor) const
{
    const Value& row = floorTable[IntToStr(floor)];
    return {row["difficulty1"].asFloat(), row["difficulty2"].asFloat(), row["difficulty3"].asFloat()};
}

// Of lines that each reach up to a match value, the last one for all above.
float TrialTower::matchRatio() const
{
    const ValueVector lines = setting("trial_match_parameter").asVector();
    const float match = float(matchValue);
    for (int i = 0; i < lines.size(); ++i)
        if (const Value& line = lines[i]; line[0].asFloat() >= match || i + 1 == lines.size())
            return line[1].asFloat() * match + line[2].asFloat();
    return 0;
}

// A VIP level names the floor, or by how much the player stays below the best one so far.
int TrialTower::sweepTarget() const
{
    const int limit = user->getBaseVipMap()[IntToStr(user->vipLevel)]["trial_automatic"].asInt();
    return limit < 1 ? user->trialTopFloor + limit : std::min(user->trialTopFloor, limit);
}

bool TrialTower::canSweep() const
{
    return floor == 1 && sweepTarget() >= setting("trial_level_limit").asInt();
}

int TrialTower::boxPrice(int opened)
{
    const Value price = setting("trial_open_box_parameter");
    return price[0].asInt() + opened / std::max(1, price[1].asInt()) * price[2].asInt();
}

// --- Buffs

void TrialTower::applyBuff(int buff) const
{
    const Value& row = buffTable[IntToStr(buff)];
    const int type = row["type"].asInt();
    if (isPetAttribute(type))
        user->setTrialBuff(type, row["value"].asFloat(), row["buff_power"].asFloat());
    else if (type == HEAL)
        user->restoreTrialPetHP(row["value"].asFloat());
    else if (type == FULL_BOARD)
        user->setTrialElement(BOARD_TILES);
}

// What heals or fills the board did so when it was bought.
void TrialTower::countBuffs(const std::vector<int>& bought) const
{
    user->trialStateMap["trialPetBuff"] = ValueMap();
    user->trialStateMap["trialPowerRatio"] = 0;
    for (const int buff : bought)
        if (isPetAttribute(buffTable[IntToStr(buff)]["type"].asInt()))
            applyBuff(buff);
}
