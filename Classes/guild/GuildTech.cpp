/*
 * Keeps the guild's level and experience in six subjects as read from a reply, and looks up in a
 * table what a level needs and gives. The table is loaded once by the constructor and keyed by the
 * level as text.
 */
#include "guild/GuildTech.h"

#include "net/JSONTools.h"
#include "player/Numbers.h"
#include "ui/Meter.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
// In the order of the subjects, which serve as the index.
constexpr const char* NAMES[GuildTech::SUBJECTS] = {"ghjm65", "ghjm72", "ghjm73", "ghjm80", "ghjm81", "ghjm146"};
}

GuildTech::GuildTech() : levels(JSONTools::getInstance()->readJsonFromFile("GuildData.json")) {}

bool GuildTech::read(Package& reply)
{
    const int sign = reply.getInt();
    const int made = reply.getInt();
    // Filled apart from the members, which are set only when the reply is complete. A subject that
    // the reply leaves out falls back to level 0.
    std::array<State, SUBJECTS> states;
    reply.getList([&] {
        // The reply counts from 1, the arrays from 0.
        const int subject = reply.getByte() - 1;
        const int level = reply.getInt(), exp = reply.getInt();
        // Level and experience are read even for an unknown subject, so that the next entry starts
        // at the right place.
        if (subject >= 0 && subject < SUBJECTS)
            states[subject] = {level, exp};
    });
    if (!reply.complete())
        return false;
    icon = sign;
    donated = made;
    subjects = states;
    return true;
}

int GuildTech::donationsLeft() const
{
    // Two made leave 3; a count of 7 leaves 0, not -2.
    return DONATIONS - std::clamp(donated, 0, DONATIONS);
}

void GuildTech::showExp(int subject, Meter* meter) const
{
    const auto& [level, exp] = subjects[subject];
    // A need of 0 marks the highest level, where the meter is shown full.
    if (const int needed = levels[IntToStr(level)]["up_exp"][subject].asInt(); needed > 0)
        meter->show(exp, needed);
    else
        meter->showFull(lang("yimanji"));
}

std::vector<int> GuildTech::effects(int subject, int level) const
{
    const Value& row = levels[IntToStr(level)];
    if (row.isNone())
        return {};
    if (subject < FIRST_OF_PACKETS)
        return {level};
    // The numbers of all packets lie in one row, two to a subject: subject 4 takes entries 2 and
    // 3.
    const int first = 2 * (subject - FIRST_OF_PACKETS);
    return {row["red_packet"][first].asInt(), row["red_packet"][first + 1].asInt()};
}

std::string guildTechName(int subject)
{
    return lang(NAMES[subject]);
}

std::string guildTechIcon(int subject)
{
    return formatText("tech_icon_%d.png", subject);
}
