/*
 * Turns rows of the skill tables into the lines that screens show. skillEffects walks the parts of
 * a skill and has effectValue reckon each for the level, while the other two functions stand
 * alone.
 */
#include "pets/SkillTexts.h"

#include "engine/base/Text.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

namespace
{
// A share, a number of points, or both: "12.0%+40".
std::string effectValue(const Value& part, int level)
{
    // Level 1 has the base values, so growth counts from level 2. With 0.1 growing by 0.005 and 20
    // growing by 5, level 5 adds four steps: 0.12 and 40. A part whose growth is zero yields
    // nothing, even if it has a base value, and skillEffects then drops its line.
    const int levels = level - 1;
    std::string value;
    if (const float growth = part["value_float_up"].asFloat(); growth > 0)
        value = formatText("%.1f%%", (part["value_float"].asFloat() + float(levels) * growth) * 100);
    if (const int growth = part["value_int_up"].asInt(); growth > 0)
        value +=
            formatText(value.empty() ? "%d" : "+%d", clampToInt(part["value_int"].asInt() + int64_t(levels) * growth));
    return value;
}
}

std::vector<std::string> skillEffects(const std::string& skillID, int level)
{
    std::vector<std::string> lines;
    const ValueMap parts = user->getBaseSubSkillMap();
    for (const Value& id : user->getBasePetSkillMap()[skillID]["skill_id"].asVector())
    {
        const Value& part = parts[id.asString()];
        if (const std::string value = effectValue(part, level); !value.empty())
            lines.push_back(formatText(lang(part["desc"].asString()), value));
    }
    return lines;
}

std::string skillChance(int hundredths)
{
    if (hundredths % 100 == 0)
        return formatText("%d%%", hundredths / 100);
    return formatText("%.3f%%", float(hundredths) / 100);
}

bool isSkillAwake(const std::string& petID)
{
    // An awake_skill of 0 means that the pet has none to change to.
    const Value& awake = user->getBasePetDataMap()[petID]["awake_skill"];
    return awake.asInt() != 0 && user->getPetSkill(petID) == awake.asString();
}
