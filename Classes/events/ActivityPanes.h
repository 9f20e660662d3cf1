#pragma once

#include "events/ActivityState.h"
#include "ui/Pane.h"

// What the tabs of the activities screen show, each in a source file of its own. They note in the given record what the
// player takes. An activity is named by its id in the table OperatingData.
constexpr Size ACTIVITY_PANE{638, 460};

Pane* createStaminaGift(ActivityReport& report);
Pane* createMonthCards(ActivityReport& report);
Pane* createGrowthFund(ActivityReport& report);
Pane* createGoalList(int activity, ActivityRecord& state); // rewards for what the player has reached
Pane* createExchangeList(int activity);
Pane* createActivityPoster(int activity);

// A reply that tells the player's diamonds and nothing else. What they have gained is shown as a reward. False: cut
// short.
bool receiveDiamonds(BaseLayer* screen, Package& reply);
