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

void start();    // a new player: from the splash to the first steps, then another account
void guide();    // leads through the first chapter
void beginner(); // the first reward, and what is still locked
void hub();      // what opens from there
void shops();    // stamina, gold, daily tasks and the shops
void bag();
void side();       // sign-in, player, mail, rankings, chat
void growth();     // raising a pet
void draws();      // of pets and items
void roster();     // all pets, and one of them in full
void gear();       // what pets wear, talents, presents
void formation();  // who fights, and where
void campaign();   // its map, sweeps, boxes of stars
void tower();      // of trials, floor by floor
void challenges(); // the timed ones, and a sweep through the tower
void modes();      // world boss, pet park, endless battle
void arena();
void rivals(); // their ring and the throne
void league();
void training();        // artifacts, and the rebirth of a pet
void payments();        // with real money, and the activities
void goals();           // the events of a new server and some others
void guild();           // founds one, leads it, joins another
void guildActivities(); // research, red packets, training, the raid
void battle();          // all ten kinds
void results();         // of battles
void badConnections();

// --- Ways that several of them share
void enter(const char* account); // right after the start
void logIn();                    // from the notice to the hub, with an advertisement above it
void returnToHub();              // the same without it
void joinGuild();                // from the hub to its grounds
void finishBattle();             // from its loading to its result
}
