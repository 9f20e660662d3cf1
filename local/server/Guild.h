#pragma once

#include "guild/GuildRecord.h"
#include "local/replies/Chat.h"
#include "local/server/GuildPackets.h"
#include "local/server/GuildRaid.h"

#include <array>
#include <map>

struct Player;

// A guild as the server knows it. All of its members share it: what one does, the others find done. Members of the
// sample world do something too, the more the longer a player was away.
//
//     Guild& guild = Guild::of(player); // refuses who is in none
//     guild.members[player.id].gain(20);
struct Guild
{
    static constexpr int STAMINA_GIFT = 5;

    struct Member
    {
        int title = MEMBER;
        uint64_t lastSeen = 0;
        int credits = 0, creditsTotal = 0;
        int staminaWaiting = 0; // from the others
        int trainingHelps = 0;  // by the others, for pets in the training pool

        void gain(int amount) // of credits
        {
            credits += amount;
            creditsTotal += amount;
        }
    };
    struct Subject // of what donations raise
    {
        int level = 0;
        int exp = 0;
    };

    uint64_t id = 0;
    int server = 1;
    std::string name;
    int icon = 1;
    int joinRule = ON_REQUEST, levelLimit = 0;
    std::string notice;
    std::map<uint64_t, Member> members;    // by player
    std::map<uint64_t, uint64_t> requests; // of players who want to join: when they asked
    std::array<Subject, 6> subjects;       // the first one is the guild itself
    ChatLines said;
    GuildRaid raid;
    GuildPackets packets;  // see GuildActivities::packetsOf
    int deeds = 0;         // of the sample members so far
    int lastDonations = 0; // theirs, by the number of the day

    enum JoinRule
    {
        EVERYBODY = 1,
        ON_REQUEST = 2,
        NOBODY = 3
    };

    int level() const { return subjects[0].level; }
    int memberLimit() const { return 10 + 5 * level(); }
    int eliteLimit() const { return 2 + level(); }
    int count(int title) const;
    bool isFull() const { return int(members.size()) >= memberLimit(); }
    void add(uint64_t player, int title = MEMBER); // whose other requests end
    void say(ChatLine line);                       // for all members to hear
    void liveOn();                                 // a sample member does the next thing: see the list in Guild.cpp
    void welcome(uint64_t player);                 // who finds what the others have done meanwhile

    static std::map<uint64_t, Guild>& all(); // by id. A command that is refused changes none of them
    static Guild* find(uint64_t player);     // whose guild; null: they are in none
    static Guild& of(const Player& player);
};
