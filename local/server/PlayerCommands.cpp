/*
 * Handles the commands about the player's own identity (first sync, tutorial step, name, head,
 * gift codes) and those that look at other players. Each handler reads its arguments from the
 * request in the order the game sent them, changes the Player it is given and returns the reply. A
 * Refusal thrown on the way ends the command instead. The handlers sit in an unnamed namespace, so
 * the table at the end is how other files reach them.
 */
#include "local/replies/Players.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "local/server/Commands.h"
#include "local/server/People.h"
#include "player/Report.h"

#include <algorithm>
#include <cctype>

// Who the player is, and who the others are.
namespace
{
constexpr int NAMES_AT_ONCE = 5;
constexpr size_t LONGEST_NAME = 32; // bytes

// Collects one tip for every place where something waits for the player. The last two loops may
// add several, since activities and events each bring a list of their own.
Package synchronise(Player& player, Package&)
{
    std::vector<int> tips;
    if (std::ranges::find(player.letters, MAIL_UNREAD, &Letter::state) != player.letters.end())
        tips.push_back(Report::MAIL);
    if (player.arena.hasReward(player.today.arena))
        tips.push_back(Report::ARENA);
    if (player.draws.hasFreeDraw())
        tips.push_back(Report::DRAWS);
    if (player.draws.boxes.one == DrawOffer::FREE)
        tips.push_back(Report::STAR_UP_CHEST);
    if (player.tower.hasReward())
        tips.push_back(Report::TOWER);
    if (!player.today.park.isSeen)
        tips.push_back(Report::PARK);
    if (!player.today.challenges.isSeen)
        tips.push_back(Report::CHALLENGES);
    if (!player.today.isSigned)
        tips.push_back(Report::SIGN_IN);
    if (player.weekGiftIsOpen())
        tips.push_back(Report::FIRST_WEEK);
    if (player.rivals.hasReward())
        tips.push_back(Report::RIVALS);
    if (canClaimTask(player))
        tips.push_back(Report::TASKS);
    for (const int tip : activityTips(player))
        tips.push_back(tip);
    for (const int tip : eventTips(player))
        tips.push_back(tip);
    return syncReply(Clock::now(), tips);
}

Package saveTutorial(Player& player, Package& request)
{
    player.tutorialStep = request.getInt();
    return acceptedReply(SAVE_TUTORIAL);
}

// --- Name and head

bool isTaken(const std::string& name)
{
    // Compares whole names byte by byte, so two names that differ in upper and lower case count as
    // different.
    return std::ranges::any_of(Samples::world("players").asMap(),
                               [&](const auto& other) { return other.second["name"].asString() == name; });
}

// All checks come before the assignment, so a refused name leaves the old one in place. The length
// counts bytes: at three bytes a Chinese character, ten fit (30) and eleven do not (33).
void setName(Player& player, const std::string& name)
{
    if (name.empty())
        throw Refusal{Refusal::NO_NAME};
    if (name.size() > LONGEST_NAME)
        throw Refusal{Refusal::NOT_POSSIBLE};
    if (isTaken(name))
        throw Refusal{Refusal::NAME_TAKEN};
    player.name = name;
}

Package suggestNames(Player&, Package&)
{
    const ValueVector all = Samples::world("names").asVector();
    std::vector<std::string> names;
    // The walk starts anywhere in the list and goes round its end: with 8 names and a start that
    // falls on 6 it takes 6, 7, 0, 1, 2. An empty list never enters the loop, so there is no
    // division by zero.
    const uint32_t first = Random::next();
    for (int i = 0; i < std::min(NAMES_AT_ONCE, all.size()); ++i)
        names.push_back(all[int((first + i) % uint32_t(all.size()))].asString());
    return randomNames(names);
}

bool isPortrait(int head)
{
    return !Samples::row("TrainerImage", head).isNone();
}

Package createPlayer(Player& player, Package& request)
{
    const int head = request.getInt();
    if (player.head != 0) // the game never heard that it was accepted
        throw Refusal{Refusal::LOG_IN_AGAIN};
    if (!isPortrait(head))
        throw Refusal{Refusal::NOT_POSSIBLE};
    setName(player, request.getUTF8());
    // The head also marks that the player has been created, so it is set last. If setName refuses,
    // it is still 0 and the game can try again with another name.
    player.head = head;
    return acceptedReply(CREATE_NAME);
}

// The name is checked before anything is paid, so a name that is taken, empty or too long costs no
// diamonds.
Package rename(Player& player, Package& request)
{
    setName(player, request.getUTF8());
    player.pay(MONEY_DIAMOND, Samples::table("SystemData")["change_user_name_cost"].asInt());
    return renamed(player.money[MONEY_DIAMOND]);
}

Package changeHead(Player& player, Package& request)
{
    const int head = request.getInt();
    // A head is either the id of a pet the player owns or a row of the portrait table.
    if (!player.pets.contains(head) && !isPortrait(head))
        throw Refusal{Refusal::NOT_POSSIBLE};
    player.head = head;
    return acceptedReply(CHANGE_HEAD);
}

Package redeemCode(Player& player, Package& request)
{
    std::string code = request.getUTF8();
    // Codes match in whatever case they are typed, provided the table holds them in capitals. The
    // lambda takes an unsigned char because toupper is undefined for negative values, which bytes
    // beyond ASCII may be.
    std::ranges::transform(code, code.begin(), [](unsigned char letter) { return std::toupper(letter); });
    const Value& gifts = Samples::world("gift_codes")[code];
    // The order matters: an unknown code stops at the first test and is not remembered. For a
    // known one, insert both tests and records the use, and says false the second time.
    if (gifts.isNone() || !player.codesUsed.insert(code).second)
        throw Refusal{Refusal::WRONG_CODE};
    const Rewards rewards = rewardsOf(gifts);
    player.giveClosed(rewards);
    return giftCodeRewards(rewards);
}

// --- The others

Package rankPlayers(Player& player, Package& request)
{
    constexpr const char* LISTS[] = {"power", "stars", "floors"};
    // The game counts lists from 1. A 0 wraps round to the largest unsigned number, so the one
    // check below refuses it as well as anything above 3.
    const size_t list = request.getByte() - 1u;
    check(list < std::size(LISTS));
    People::remember(player);
    const std::vector<RankedPlayer> ranks = People::ranking(player, LISTS[list]);
    // The guild sent along is that of whoever leads the list, so the ranking must hold at least
    // one player.
    return rankList(People::card(ranks.front().id).guild, ranks);
}

Package showPlayer(Player&, Package& request)
{
    return playerCard(People::card(request.getLong()));
}
}

const Commands PLAYER_COMMANDS{
    {SYNC_DATA, synchronise},    {SAVE_TUTORIAL, saveTutorial}, {RANDOM_NAME, suggestNames},
    {CREATE_NAME, createPlayer}, {CHANGE_NAME, rename},         {CHANGE_HEAD, changeHead},
    {GIFT_CODE, redeemCode},     {RANK_LIST, rankPlayers},      {SHOW_PLAYER, showPlayer},
};
