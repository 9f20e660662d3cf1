/*
 * Finds the card of a player by id and ranks a player among the samples. Ids of strangers are
 * turned into made-up players, other ids are sought among the remembered players and then in the
 * sample world. Cards of samples and strangers are worked out anew for each call, while those of
 * real players are snapshots that remember writes. The guild isn't part of a snapshot but is added
 * by card on every request.
 */
#include "local/server/People.h"

#include "local/server/Guild.h"
#include "local/server/Opponents.h"
#include "local/server/Player.h"
#include "local/server/Refusal.h"
#include "local/server/Samples.h"

#include <algorithm>

namespace
{
std::map<uint64_t, PlayerCard>& players()
{
    // One map for the whole process, made on first use. It isn't written anywhere here, so it is
    // empty after a start.
    static std::map<uint64_t, PlayerCard> known;
    return known;
}

void addPet(PlayerCard& card, int id)
{
    const Value& row = Samples::row("VestariData", id);
    card.pets.push_back({.id = id,
                         .position = int(card.pets.size()) + 1,
                         .level = card.level,
                         .star = row["initial_star"].asInt(),
                         .quality = row["quality"].asInt()});
}

PlayerCard cardOf(const Value& other)
{
    const Team team = teamOf(other);
    PlayerCard card{.name = other["name"].asString(),
                    .head = other["head"].asInt(),
                    .level = other["level"].asInt(),
                    .vip = other["vip"].asInt(),
                    .power = powerOf(team),
                    .firstValue = firstValueOf(team)};
    for (const Value& pet : other["pets"].asVector())
        addPet(card, pet.asInt());
    return card;
}

// As the sample world has its players.
Value stranger(int number)
{
    constexpr int PETS = 4;
    ValueVector all, pets;
    for (const auto& [id, row] : Samples::table("VestariData"))
        all.push_back(std::stoi(id));
    // Everything follows from the number. Number 2 gets the pets at indexes 10, 12, 14 and 16,
    // wrapped to the table's size, level 12 + 14 = 26 and vip 2. Levels stay within 12 and 44.
    for (int i = 0; i < PETS; ++i)
        pets.push_back(all[(number * 5 + i * 2) % all.size()]);
    return ValueMap{{"name", strangerName(number)},
                    {"head", pets[0]},
                    {"level", 12 + number * 7 % 33},
                    {"vip", number % 5},
                    {"pets", pets}};
}

PlayerCard find(uint64_t id)
{
    constexpr uint64_t STRANGERS = 1'000'000;
    // 30001 is stranger 0. The upper end keeps the difference small enough for an int.
    if (id >= People::FIRST_STRANGER && id < People::FIRST_STRANGER + STRANGERS)
        return cardOf(stranger(int(id - People::FIRST_STRANGER)));
    // Remembered players come before the samples, so a card kept under a sample's id would be the
    // one found.
    if (const auto known = players().find(id); known != players().end())
        return known->second;
    const Value& sample = Samples::world("players")[std::to_string(id)];
    if (sample.isNone())
        throw Refusal{Refusal::NOT_POSSIBLE};
    return cardOf(sample);
}

int starsOf(const Player& player)
{
    int stars = 0;
    for (const auto& [id, level] : player.levels)
        stars += level.stars;
    return stars;
}
}

void People::remember(const Player& player)
{
    PlayerCard card{.server = player.server,
                    .name = player.name,
                    .head = player.head,
                    .level = player.level,
                    .vip = player.vip,
                    .power = player.power,
                    .firstValue = player.firstValue};
    // Only formation 1 is shown. Without it the card has no pets, and places naming a pet that
    // isn't owned are skipped.
    if (const auto main = player.formations.find(1); main != player.formations.end())
        for (const auto& [position, id] : main->second)
            if (const auto pet = player.pets.find(id); pet != player.pets.end())
                card.pets.push_back({id, position, pet->second.level, pet->second.star, pet->second.quality});
    // Replaces the last snapshot. Later changes to the player show only after the next call.
    players()[player.id] = card;
}

PlayerCard People::card(uint64_t id)
{
    PlayerCard card = find(id);
    if (const Guild* guild = Guild::find(id))
    {
        card.guildServer = guild->server;
        card.guild = guild->name;
    }
    return card;
}

ListedPlayer People::listed(uint64_t id)
{
    const PlayerCard card = People::card(id);
    return {id, card.server, card.name, card.head, card.level};
}

std::vector<RankedPlayer> People::ranking(const Player& player, const std::string& by)
{
    // Anything but "power" and "stars" counts floors. bestFloor is the floor after the highest one
    // climbed, hence one less.
    const int own = by == "power" ? player.power : by == "stars" ? starsOf(player) : player.tower.bestFloor - 1;
    std::vector<RankedPlayer> ranks{{player.id, 1, player.name, player.head, player.level, own}};
    for (const auto& [id, other] : samplePlayers())
        ranks.push_back({std::stoull(id), 1, other["name"].asString(), other["head"].asInt(), other["level"].asInt(),
                         other[by].asInt()});
    // The player was put in first and the sort is stable, so they stand before samples with the
    // same value.
    std::ranges::stable_sort(ranks, std::greater(), &RankedPlayer::value);
    return ranks;
}
