#pragma once

// What may wait for the player, by the numbers under which each sync reply of the server reports it. It lights red dots
// until the player has been there:
//
//     user->setSyncRedTipsMap(Report::MAIL, false);
namespace Report
{
enum Number : int
{
    MAIL = 1,
    ARENA,
    DRAWS,
    STAR_UP_CHEST,
    TOWER,
    PARK,
    CHALLENGES,
    SIGN_IN,
    FIRST_WEEK,
    TASKS,
    ACTIVITIES,
    RECHARGE_DAYS,
    OPENING_EVENT,
    RIVALS,
    STAMINA_GIFT,
    GROWTH_FUND,
    MONTH_CARDS,
    END // a new one stands before it
};
}
