/*
 * Answers questions about artifacts by joining two sources held by the user object: the base table
 * with each artifact's conditions, ceilings and prices, and the map of artifacts the player owns.
 * Being in that second map is what counts as unlocked. The results are computed anew on each call.
 */
#include "training/ArtifactRules.h"

#include "items/RewardIcons.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "player/PetAttribute.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
Value rowOf(int artifact)
{
    return user->getBaseShenQiDataMap()[IntToStr(artifact)];
}

ArtifactNeed needPets(const Value& limit)
{
    // The limit holds a count, then the lowest quality that counts: {3, 4} asks for three pets of
    // quality 4 or better.
    const int count = limit[0].asInt(), quality = limit[1].asInt();
    int good = 0;
    for (const auto& [id, pet] : user->getUserPetsMap())
        good += pet["quality"].asInt() >= quality;
    const std::string name = lang(user->getColorStringByQuality(quality, false)) + user->getPetQualityStr(quality);
    return {formatText(lang("sqjs04"), count, name), good >= count};
}
}

int countArtifacts()
{
    return user->getBaseShenQiDataMap().size();
}

bool isUnlocked(int artifact)
{
    return user->getUserShenQiMap().has(IntToStr(artifact));
}

std::vector<ArtifactNeed> needsOf(int artifact)
{
    const Value row = rowOf(artifact);
    const int level = row["lv_limit"].asInt(), pets = row["num_limit"].asInt();
    std::vector<ArtifactNeed> needs{{formatText(lang("sqjs01"), level), user->level >= level},
                                    {formatText(lang("sqjs02"), pets), user->getUserPetsMap().size() >= pets},
                                    {formatText(lang("sqjs03"), lang(row["battle_id_name"].asString())),
                                     user->getUserLevelMap().has(row["battle_limit"].asString())},
                                    needPets(row["evolution_limit"])};
    // Artifacts open in order, so each but the first also needs the one before it.
    if (artifact > 1)
        needs.push_back({lang("sqjs05"), isUnlocked(artifact - 1)});
    return needs;
}

std::vector<ArtifactValue> valuesOf(int artifact)
{
    const Value row = rowOf(artifact);
    const Value& owned = user->getUserShenQiMap()[IntToStr(artifact)];
    std::vector<ArtifactValue> values;
    // Ceilings go by place in the list, owned values by attribute number: for attributes {2, 5}
    // the second entry takes owned[4] and ceiling 1.
    for (const Value& attribute : row["attribute"].asVector())
        values.push_back({attribute.asInt(), owned[attribute.asInt() - 1].asInt(),
                          row["attribute_ceiling"][int(values.size())].asInt()});
    return values;
}

bool isPerfect(int artifact)
{
    return std::ranges::all_of(valuesOf(artifact),
                               [](const ArtifactValue& value) { return value.value >= value.ceiling; });
}

ValueVector trainingPrice(int artifact, Training kind)
{
    constexpr const char* COLUMNS[] = {"simple_wash", "normal_wash", "hard_wash"};
    // Kinds start at 1, and the columns must stay in the order of Training.
    return rewardsIn(rowOf(artifact)[COLUMNS[int(kind) - 1]]);
}

std::string artifactText(int attribute, int value)
{
    if (!isRate(attribute))
        return IntToStr(value);
    // Rates are kept in hundredths of a percent and lose idle zeros: 200 gives 2%, 250 gives 2.5%,
    // 1234 gives 12.34%.
    const char* format = value % 100 == 0 ? "%.0f%%" : value % 10 == 0 ? "%.1f%%" : "%.2f%%";
    return formatText(format, double(value) / 100);
}
