/*
 * Lists the tower's rewards by stage and lets the player claim them, with their states held in the
 * shared tower.
 */
#include "challenge/TrialRewardLayer.h"

#include "items/RewardIcons.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

bool TrialRewardLayer::init()
{
    // The current floor isn't passed yet: whoever stands on floor 5 has reached 4.
    build(
        {.title = "ui_biaotizi_daoguanshil.png", .caption = "tgjm046", .reached = tower.floor - 1, .hint = "tgjm043"});
    return true;
}

std::vector<StageRewards::Stage> TrialRewardLayer::stages() const
{
    std::vector<Stage> stages;
    // A stage without a row in the table is left out.
    for (const auto& [id, state] : tower.rewards)
        if (const Value& row = tower.rewardTable[IntToStr(id)]; !row.isNone())
            stages.push_back({id, row["background"].asString(), formatText(lang("tgjm037"), row["layer"].asInt()),
                              rewardsIn(row["rewards"]), state});
    return stages;
}

void TrialRewardLayer::claim(int stage)
{
    ask([stage] { message->sendTrialReward(stage); });
}

void TrialRewardLayer::claimed(int stage)
{
    // Written to the tower, so the state outlives this screen.
    tower.rewards[stage] = ClaimState::CLAIMED;
}
