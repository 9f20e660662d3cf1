/*
 * Answers what players ask of guilds: finding, founding and leaving one, running it, and giving
 * each other stars and stamina. Most handlers get the guild through Guild::of, which refuses
 * outsiders, or guildAsOfficer, which also demands a title; the ones for players without a guild
 * use Guild::find. What members share is changed in the Guild, what is counted for one player in
 * Player. A refusal at any point is undone as a whole by Game::attempt.
 */
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "guild/GuildIconDialog.h"
#include "local/replies/Guild.h"
#include "local/server/Commands.h"
#include "local/server/Guild.h"
#include "local/server/People.h"

#include <algorithm>

// Finding a guild, and what its members do in its hall.
namespace
{
constexpr int PAGE = 10;
constexpr int FOUNDING_PRICE = 300; // diamonds
constexpr int LONGEST_NAME = 10, LONGEST_NOTICE = 100;
constexpr int FIRST_GUESTS = 3; // who ask to join a new guild at once

constexpr const char* FULL = "ghjm52";
constexpr const char* LEVEL_TOO_LOW = "ghjm53";
constexpr const char* PRESIDENT_STAYS = "ghjm50";
constexpr const char* OFFICERS_ONLY = "xtts206";
constexpr const char* HAS_LEFT = "xtts254";
constexpr const char* TOO_MANY_STARS = "xtts220";
// Seats for elites are 2 plus the guild's level, see Guild::eliteLimit.
constexpr const char* NO_MORE_ELITES = "精英名额已满，公会等级越高，名额越多";

// Throws for someone who isn't a member, so the guild has to come from Guild::of or a like check.
Guild::Member& self(Guild& guild, const Player& player)
{
    return guild.members.at(player.id);
}

// Compares titles by size, which relies on their constants rising from member to elite to
// president.
Guild& guildAsOfficer(const Player& player, int lowestTitle = ELITE)
{
    Guild& guild = Guild::of(player);
    check(self(guild, player).title >= lowestTitle, OFFICERS_ONLY);
    return guild;
}

// --- Finding one

std::vector<ListedGuild> pageFor(const Player& player, int page)
{
    std::vector<ListedGuild> guilds;
    // Pages count from 1 and hold 10 guilds in order of id: page 2 has places 10 to 19. A page out
    // of range is empty.
    for (int place = 0; const auto& [id, guild] : Guild::all())
        if (place++ / PAGE == page - 1)
            guilds.push_back({.id = id,
                              .server = guild.server,
                              .name = guild.name,
                              .icon = guild.icon,
                              .level = guild.level(),
                              .joinRule = guild.joinRule,
                              .levelLimit = guild.levelLimit,
                              .members = int(guild.members.size()),
                              .memberLimit = guild.memberLimit(),
                              .isAsked = guild.requests.contains(player.id)});
    return guilds;
}

// Officers of the sample world have had the time to think about it. Others decide for themselves.
void hearAnswer(const Player& player)
{
    for (auto& [id, guild] : Guild::all())
    {
        const auto isSampleOfficer = [](const auto& member) {
            return member.first >= People::FIRST_SAMPLE && member.second.title >= ELITE;
        };
        // The first guild by id that has room and a sample officer takes the player. It has to
        // return at once: add ends the other requests, and a player belongs to one guild.
        if (guild.requests.contains(player.id) && !guild.isFull() &&
            std::ranges::any_of(guild.members, isSampleOfficer))
            return guild.add(player.id);
    }
}

Package enter(Player& player, Package&)
{
    if (!Guild::find(player.id))
        hearAnswer(player);
    // Looked up again, since hearAnswer may just have let the player in.
    Guild* guild = Guild::find(player.id);
    if (!guild)
        return guildEntry(0, pageFor(player, 1));
    // Reached through find, as Guild::of would set the last visit to now and welcome would then
    // see no time away.
    guild->welcome(player.id);
    return guildEntry(guild->level());
}

Package listGuilds(Player& player, Package& request)
{
    return guildPage(pageFor(player, request.getInt()));
}

Package join(Player& player, Package& request)
{
    const auto entry = Guild::all().find(request.getLong());
    check(entry != Guild::all().end() && !Guild::find(player.id));
    Guild& guild = entry->second;
    check(guild.joinRule != Guild::NOBODY);
    check(player.level >= guild.levelLimit, LEVEL_TOO_LOW);
    check(!guild.isFull(), FULL);
    // From here on the id may stand in the guild's lists, which others see through People::listed.
    People::remember(player);
    if (guild.joinRule == Guild::EVERYBODY)
    {
        guild.add(player.id);
        return guildJoined(guild.level());
    }
    // Asking again just renews the time. The level 0 in the reply tells that the player isn't in
    // yet.
    guild.requests[player.id] = Clock::now();
    return guildJoined(0);
}

Package found(Player& player, Package& request)
{
    const int icon = request.getInt();
    const std::string name = request.getUTF8();
    check(!Guild::find(player.id) && icon >= 1 && icon <= GuildIconDialog::ICONS);
    // Counts characters, not bytes, so ten Chinese ones fit as well.
    check(!name.empty() && utf8::length(name) <= LONGEST_NAME);
    check(std::ranges::none_of(Guild::all(), [&](const auto& other) { return other.second.name == name; }),
          Refusal::NAME_TAKEN);
    player.pay(MONEY_DIAMOND, FOUNDING_PRICE);

    // The map is sorted by id, so the last key is the highest: after 107 comes 108.
    const uint64_t id = Guild::all().rbegin()->first + 1;
    Guild& guild = Guild::all()[id];
    guild.id = id;
    guild.server = player.server;
    guild.name = name;
    guild.icon = icon;
    // The level sets the limits for members and elites; the other subjects stay at 0.
    guild.subjects[0].level = 1;
    guild.add(player.id, PRESIDENT);
    // The guild has no sample members yet, so liveOn does nothing but let a stranger ask to join.
    // The founder finds three requests waiting.
    for (int i = 0; i < FIRST_GUESTS; ++i)
        guild.liveOn();
    return guildFounded(player.money[MONEY_DIAMOND], id);
}

Package leave(Player& player, Package&)
{
    Guild& guild = Guild::of(player);
    // Without this the guild would be left with nobody to run it; the president has to hand over
    // first.
    check(self(guild, player).title != PRESIDENT, PRESIDENT_STAYS);
    guild.members.erase(player.id);
    // Stars are given to members of this guild and mean nothing in the next one.
    player.guild.stars.clear();
    return acceptedReply(GUILD_QUIT);
}

// --- Its hall

Package describe(Player& player, Package&)
{
    const Guild& guild = Guild::of(player);
    // Filled by position, so the order has to follow the fields of GuildRecord.
    GuildRecord record{
        {guild.id, guild.server, guild.name, guild.icon, guild.level(), guild.joinRule, guild.levelLimit},
        guild.memberLimit(),
        guild.eliteLimit(),
        {}};
    for (const auto& [id, member] : guild.members)
        record.members.push_back(
            {People::listed(id), member.title, member.lastSeen, member.credits, member.creditsTotal});
    return guildInfo(record);
}

Package listRequests(Player& player, Package&)
{
    std::vector<GuildRequest> requests;
    // Any member may read the requests; answering them takes an officer.
    for (const auto& [id, time] : Guild::of(player).requests)
        requests.push_back({People::listed(id), time});
    return guildRequests(requests);
}

Package answerRequest(Player& player, Package& request)
{
    const uint64_t applicant = request.getLong();
    const bool isAccepted = request.getByte() == 1;
    Guild& guild = guildAsOfficer(player);
    // The request may be gone by now, because another officer has answered it or the applicant has
    // joined elsewhere.
    check(guild.requests.contains(applicant));
    check(!isAccepted || !guild.isFull(), FULL);
    if (isAccepted)
        guild.add(applicant);
    // For a refusal; after an acceptance add has already removed it.
    guild.requests.erase(applicant);
    return acceptedReply(GUILD_REQUEST_OPTION);
}

Package refuseAll(Player& player, Package&)
{
    guildAsOfficer(player).requests.clear();
    return acceptedReply(GUILD_REFUSE_ALL);
}

Package setRules(Player& player, Package& request)
{
    const int rule = request.getByte();
    const int level = request.getInt();
    Guild& guild = guildAsOfficer(player);
    check(rule >= Guild::EVERYBODY && rule <= Guild::NOBODY);
    check(level >= 0 && level <= Samples::table("SystemData")["user_lv_limit"].asInt());
    // Holds for those who come later. Requests that already wait stay, even if nobody may join any
    // more.
    guild.joinRule = rule;
    guild.levelLimit = level;
    return acceptedReply(GUILD_SETTING);
}

Package setIcon(Player& player, Package& request)
{
    const int icon = request.getInt();
    check(icon >= 1 && icon <= GuildIconDialog::ICONS);
    guildAsOfficer(player, PRESIDENT).icon = icon;
    return acceptedReply(GUILD_ICON_CHANGE);
}

Package treatMember(Player& player, Package& request)
{
    const uint64_t id = request.getLong();
    const MemberAction action = MemberAction(request.getByte());
    Guild& guild = guildAsOfficer(player, PRESIDENT);
    const auto member = guild.members.find(id);
    check(member != guild.members.end(), HAS_LEFT);
    // Presidents can't expel or demote themselves, which keeps one in the guild.
    check(id != player.id);
    int& title = member->second.title;
    switch (action)
    {
    case MemberAction::MAKE_ELITE:
        check(title == MEMBER);
        check(guild.count(ELITE) < guild.eliteLimit(), NO_MORE_ELITES);
        title = ELITE;
        break;
    case MemberAction::END_ELITE:
        check(title == ELITE);
        title = MEMBER;
        break;
    case MemberAction::HAND_OVER:
        // Swapping keeps exactly one president and the number of elites: handing over to an elite
        // makes the old president an elite.
        std::swap(title, self(guild, player).title);
        break;
    case MemberAction::EXPEL:
        // The title above refers into this entry, so nothing may use it after the erasure.
        guild.members.erase(member);
        break;
    default:
        check(false);
    }
    return acceptedReply(GUILD_MEMBER_ACTION);
}

Package showNotice(Player& player, Package&)
{
    Guild& guild = Guild::of(player);
    // The flag follows the same rule as writeNotice: elites and the president may edit.
    return guildNotice(guild.notice, self(guild, player).title >= ELITE);
}

Package writeNotice(Player& player, Package& request)
{
    const std::string notice = request.getUTF8();
    check(utf8::length(notice) <= LONGEST_NOTICE);
    guildAsOfficer(player).notice = notice;
    return acceptedReply(GUILD_EDIT_NOTICE);
}

Package giveWelfare(Player& player, Package&)
{
    const int level = Guild::of(player).level();
    // At level 3 these are 60 guild coins, 15000 gold and 3 of the item.
    const Rewards rewards{{MONEY_GUILD, 20 * level}, {MONEY_GOLD, 5000 * level}, {1112002, level}};
    // Marks the day's welfare as taken and learns whether it was before. A second request isn't
    // refused: it gets the same list back, marked as taken, and nothing is given.
    const bool isTaken = std::exchange(player.today.guild.hasWelfare, true);
    if (!isTaken)
        player.give(rewards);
    return guildWelfare(isTaken, rewards);
}

// --- Stamina for each other

Package listMates(Player& player, Package&)
{
    Guild& guild = Guild::of(player);
    const std::set<uint64_t>& sentTo = player.today.guild.staminaSentTo;
    std::vector<GuildMate> mates;
    for (const auto& [id, member] : guild.members)
        mates.push_back({People::listed(id), player.guild.stars.contains(id), !sentTo.contains(id)});
    // The number of gifts still free today comes first, then the stamina that waits for this
    // player.
    return guildStamina(GuildLife::STAMINA_GIFTS - int(sentTo.size()), self(guild, player).staminaWaiting, mates);
}

uint64_t mateIn(const Player& player, Package& request)
{
    const uint64_t mate = request.getLong();
    // Rules out the player too, so neither a star nor stamina can go to oneself.
    check(mate != player.id && Guild::of(player).members.contains(mate), HAS_LEFT);
    return mate;
}

Package giveStar(Player& player, Package& request)
{
    const uint64_t mate = mateIn(player, request);
    std::set<uint64_t>& stars = player.guild.stars;
    // A second request for the same mate takes the star back. This comes before the limit, so that
    // it also works when all stars are given.
    if (stars.erase(mate) > 0)
        return guildStar(false);
    // Stars of mates who have left would otherwise still count towards the limit.
    std::erase_if(stars, [&](uint64_t other) { return !Guild::of(player).members.contains(other); });
    check(int(stars.size()) < GuildMates::MOST_STARS, TOO_MANY_STARS);
    stars.insert(mate);
    return guildStar(true);
}

Package sendStamina(Player& player, Package& request)
{
    const uint64_t mate = mateIn(player, request);
    std::set<uint64_t>& sentTo = player.today.guild.staminaSentTo;
    check(int(sentTo.size()) < GuildLife::STAMINA_GIFTS, Refusal::NO_MORE_TODAY);
    // Inserting fails if this mate has had stamina from the player today, which refuses a second
    // gift.
    check(sentTo.insert(mate).second);
    // It waits in the guild's record until the mate collects it with takeStamina.
    Guild::of(player).members[mate].staminaWaiting += Guild::STAMINA_GIFT;
    return staminaSent(false);
}

Package takeStamina(Player& player, Package&)
{
    // Emptied while it is read, so the same gifts can't be collected twice. With nothing waiting
    // the request is refused.
    const int gained = std::exchange(self(Guild::of(player), player).staminaWaiting, 0);
    check(gained > 0);
    player.stamina += gained;
    return staminaTaken(gained, player.stamina, player.staminaTime);
}
}

const Commands GUILD_COMMANDS{
    {GUILD_INTO, enter},
    {GUILD_LIST, listGuilds},
    {GUILD_JOIN, join},
    {GUILD_CREATE, found},
    {GUILD_QUIT, leave},
    {GUILD_INFO, describe},
    {GUILD_REQUEST, listRequests},
    {GUILD_REQUEST_OPTION, answerRequest},
    {GUILD_REFUSE_ALL, refuseAll},
    {GUILD_SETTING, setRules},
    {GUILD_ICON_CHANGE, setIcon},
    {GUILD_MEMBER_ACTION, treatMember},
    {GUILD_NOTICE, showNotice},
    {GUILD_EDIT_NOTICE, writeNotice},
    {GUILD_BENEFIT_INFO, giveWelfare},
    {GUILD_STAMINA_INFO, listMates},
    {GUILD_SIGN_STAR, giveStar},
    {GUILD_STAMINA_SEND, sendStamina},
    {GUILD_STAMINA_TAKE, takeStamina},
};
