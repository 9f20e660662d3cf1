#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/PetAttribute.h"

#include <algorithm>
#include <vector>

// An artifact as it is when it has just been activated.
ValueVector GameUser::initShenQiVec() const
{
    ValueVector values;
    for (int i = 0; i < PET_ATTRIBUTES; ++i)
        values.push_back(0);
    return values;
}

// Where the artifact's list of values keeps a slot. Slots count from 1.
int GameUser::getShenQiAttrType(int artifact, int slot) const
{
    return baseShenQiDataMap[std::to_string(artifact)]["attribute"][slot - 1].asInt() - 1;
}

// Keeps what a training has changed. The keys of the changes are slots from 0; each value stays between 0 and its
// ceiling, and every pet gains or loses the difference.
void GameUser::updatePetAttrForShenQi(int artifact, ValueMap changes)
{
    struct Step
    {
        int index;
        float before;
        float after;
    };
    std::vector<Step> steps;

    const std::string id = std::to_string(artifact);
    ValueVector values = userShenQiMap[id].asVector();
    for (const auto& [key, change] : changes)
    {
        const int slot = StrToInt(key);
        const int index = getShenQiAttrType(artifact, slot + 1);
        if (!isPetAttribute(index + 1))
            continue;
        const int ceiling = baseShenQiDataMap[id]["attribute_ceiling"][slot].asInt();
        const int before = values[index].asInt();
        const int after = std::min(std::max(before + change.asInt(), 0), ceiling);
        steps.push_back({index, artifactBonus(index + 1, before), artifactBonus(index + 1, after)});
        values[index] = after;
    }

    for (const auto& [petID, pet] : userPetsMap)
    {
        for (const Step& step : steps)
        {
            const char* key = PET_ATTRIBUTE_KEYS[step.index];
            userPetsMap[petID][key] = userPetsMap[petID][key].asFloat() - step.before + step.after;
        }
        updatePetPower(petID);
    }
    userShenQiMap[id] = std::move(values);
}
