#pragma once

#include "engine/Engine.h"
#include "net/Package.h"

struct ListedPlayer // as lists of players begin
{
    uint64_t id = 0;
    int server = 0;
    std::string name;
    int head = 0;
    int level = 0;
};
ListedPlayer readListedPlayer(Package& reply);
bool isSelf(const std::string& name, int server);

// What lists say about a player.
//
//     row->add(createPlayerHead(player.head, player.level), {.at = {145, 40}, .scale = 0.7f});
//     row->add(createPlace(1), {.at = {65, 40}});
//     row->add(createPower(power, 0.6f), {.at = {208, 25}, .anchor = MIDDLE_LEFT});
Node* createPlayerHead(int head, int level = 0);                           // with the level in its corner, if any
Node* createPlace(int place, const char* medal = "ui_ppb_jiangpai%d.png"); // medals for the first three
Node* createPower(int power, float digits = 0.5f);                         // behind its sign
