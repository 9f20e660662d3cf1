/*
 * Answers for the campaign map: the records of levels, sweeping, and the boxes that a chapter's
 * stars open. Sweeping is left to sweepLevel, while the boxes are counted here from the stars in
 * the player's records and compared with those already taken.
 */
#include "campaign/ChapterStars.h"
#include "local/server/Campaign.h"
#include "local/server/Commands.h"

// The campaign's map. Its battles begin and end with the others.
namespace
{
Package listLevels(Player& player, Package&)
{
    return levelRecords(player.levels);
}

Package sweep(Player& player, Package& request)
{
    constexpr int MOST_ROUNDS = 10;
    const int level = request.getInt();
    const int rounds = amountIn(request, MOST_ROUNDS);
    return sweepResult(sweepLevel(player, level, rounds));
}

int boxesOpened(const Player& player, int chapter)
{
    ChapterStars stars;
    // Every level of the chapter adds 3 to the possible stars, but one never won adds none to
    // those won.
    for (const auto& [key, level] : Samples::table("Battle"))
        if (level["campaign"].asInt() == chapter)
        {
            const auto won = player.levels.find(std::stoi(key));
            stars.won += won == player.levels.end() ? 0 : won->second.stars;
            stars.all += 3;
        }
    return stars.opened();
}

// All boxes that the chapter's stars suffice for.
Package openStarBoxes(Player& player, Package& request)
{
    const int id = request.getInt();
    const Value& chapter = Samples::row("Campaign", id);
    std::vector<int>& taken = player.starAwards[id];
    const int opened = boxesOpened(player, id);
    check(!chapter.isNone() && opened > int(taken.size()));

    Rewards rewards;
    // The size of the list is the number of the last box taken. With 1 taken and 3 opened, this
    // adds 2 and 3 and gives star_reward2 and star_reward3; the push has to come before the column
    // is named.
    while (int(taken.size()) < opened)
    {
        taken.push_back(int(taken.size()) + 1);
        add(rewards, rewardsOf(chapter["star_reward" + std::to_string(taken.size())]));
    }
    player.give(rewards);
    return starBoxesOpened(taken, rewards);
}
}

const Commands CAMPAIGN_COMMANDS{
    {RAID_REFRESH, listLevels},
    {BATTLE_QUICKLY, sweep},
    {RAID_AWARD_BOX, openStarBoxes},
};
