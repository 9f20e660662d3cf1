#pragma once

#include "net/QuickSDK.h"

#include <string>
#include <vector>

// The channel service of the local game: it has one account, which is logged in at once, and every payment succeeds.
// A test says where it is to be otherwise. Results come with the next tick, never inside the call. The game server
// hears of payments, too, behind the game's back.
namespace ChannelService
{
enum Result
{
    SUCCESS,
    CANCELLED,
    FAILED,
    // Payments that succeed, but
    LATE,   // the game server hears of it only at deliver()
    TWICE,  // everybody hears of it twice
    UNHEARD // the game doesn't: it was closed meanwhile, or the report got lost
};

// How the next login, log-out or payment ends; those after it succeed again.
void nextLogin(Result result);
void nextLogout(Result result); // it can't be cancelled
void nextPayment(Result result);
void deliver();
void workFor(const std::string& gameServer); // its address; by default that in the game's settings

void switchAccount(const std::string& userID); // as the player would, in the service's own window

struct RoleReport
{
    GameRoleInfo role;
    bool isNew;
};
const std::vector<RoleReport>& roles(); // what the game has told about its player
const std::vector<OrderInfo>& orders();

void reset(); // forgets everything, the notifiers too
}
