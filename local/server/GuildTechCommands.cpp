/*
 * Lists a guild's research subjects and takes donations for them. donate checks the request,
 * charges the player, pays them guild coins and only then adds to the subject, which belongs to
 * the whole guild. Subject and kind count from 1 in the request and from 0 here.
 */
#include "local/replies/GuildActivities.h"
#include "local/server/Commands.h"
#include "local/server/GuildActivities.h"

// What a guild researches, and the donations that pay for it.
namespace
{
constexpr const char* NO_DONATIONS_LEFT = "ghjm87";
constexpr const char* HIGHEST_LEVEL = "xtts020";

// Indexed by kind: a byte of 3 becomes kind 2, paid in diamonds and open from VIP 7 on.
constexpr struct
{
    MoneyType money;
    int vip; // from this level on
} KINDS[] = {{MONEY_GOLD, 0}, {MONEY_DIAMOND, 1}, {MONEY_DIAMOND, 7}};

Package describeTech(Player& player, Package&)
{
    const Guild& guild = Guild::of(player);
    std::vector<GuildTech::State> subjects;
    for (const auto& [level, exp] : guild.subjects)
        subjects.push_back({level, exp});
    return guildTech(guild.icon, player.today.donations, subjects);
}

Package donate(Player& player, Package& request)
{
    using namespace GuildActivities;
    const int subject = request.getByte() - 1;
    const int kind = request.getByte() - 1;
    Guild& guild = Guild::of(player);
    check(subject >= 0 && subject < int(guild.subjects.size()));
    check(kind >= 0 && kind < int(std::size(KINDS)) && player.vip >= KINDS[kind].vip);
    check(player.today.donations < GuildTech::DONATIONS, NO_DONATIONS_LEFT);
    check(!isFinished(guild, subject), HIGHEST_LEVEL);

    const MoneyType money = KINDS[kind].money;
    player.pay(money, donation(kind)[PRICE].asInt());
    ++player.today.donations;
    player.give({MONEY_GUILD, donation(kind)[COINS].asInt()});
    // The qualifier is needed: donate alone would find the handler in this file.
    GuildActivities::donate(guild, player.id, subject, kind);
    // Read after the donation, so the reply carries the new level and experience.
    const auto& [level, exp] = guild.subjects[subject];
    return techDonated(money, player.money[money], player.money[MONEY_GUILD], {level, exp});
}
}

const Commands GUILD_TECH_COMMANDS{
    {GUILD_TECH_INFO, describeTech},
    {GUILD_TECH_DONATE, donate},
};
