#pragma once

#include <span>

// A route is a walk through some screens and their pictures: a function in a file of this folder, and a line in the
// table in Routes.cpp. Each has a game and a server of its own, so no route sees what another one did.
//
//     void Routes::mail()
//     {
//         tapIn(HubMenu::TAG, HubButton::MAIL);
//         see("发件人：镇长");
//         shoot("letters"); // "mail 01 letters.png"
//         leave();
//     }
struct Route
{
    const char* name;
    const char* account; // who is in the hub when the walk begins; none: it begins with the splash
    void (*walk)();
};

namespace Routes
{
std::span<const Route> all();

void start(); // a new player: from the splash to the first reward, then another account
void hub();   // what opens from there
void shops(); // stamina, gold and daily tasks
void side();  // sign-in, player, mail, rankings, chat
void growth(); // raising a pet
void formation(); // who fights, and where
void battle(); // all ten kinds
void results(); // of battles
void badConnections();

// --- Ways that several of them share
void enter(const char* account); // right after the start
void logIn();                    // from the notice to the hub, with an advertisement above it
void returnToHub();              // the same without it
}
