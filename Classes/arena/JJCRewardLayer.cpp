/*
 * Supplies the stage reward popup with its stages, made from the claim states in the arena state
 * and the rows of the PVP table, and sends the claim for a single stage.
 */
#include "arena/JJCRewardLayer.h"

#include "items/RewardIcons.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

#include <ranges>

bool JJCRewardLayer::init()
{
    build({.title = "ui_biaotizi_jingjichang.png", .caption = "jjcjm014", .reached = state.bestRank, .height = 440});
    return true;
}

std::vector<StageRewards::Stage> JJCRewardLayer::stages() const
{
    const ValueMap table = user->getBasePvpMap();
    std::vector<Stage> stages;
    // Walks forRank from its end, so its last entry becomes the first stage of the list.
    for (const auto& [id, claimState] : std::views::reverse(state.forRank))
    {
        const Value& row = table[IntToStr(id)];
        stages.push_back({id, row["base_map"].asString(), formatText(lang("jjcjm008"), row["rank_down"].asInt()),
                          rewardsIn(row["first_items"]), claimState});
    }
    return stages;
}

void JJCRewardLayer::claim(int stage)
{
    constexpr int FOR_RANK = 1;
    ask([stage] { message->sendPvpReward(FOR_RANK, stage); });
}
