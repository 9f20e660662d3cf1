#pragma once

#include "engine/base/Value.h"

#include <optional>
#include <string>
#include <vector>

class Node;
class Package;

// What the login gateway answers: the servers, the player's roles on them, and which versions of the game they want.
struct ServerList
{
    enum State
    {
        CLOSED = 0 // for maintenance
    };
    enum Flag
    {
        ORDINARY = 1,
        NEW = 2,
        CROWDED = 3,
        RECOMMENDED = 4
    };

    std::string notice;
    int minCoreVersion = 0;
    std::vector<int> folderVersions; // of the resource folders; 0: not offered
    ValueMap servers;                // by id: KEY_SERVER_ID, _GROUP_ID, _NAME, _STATE, _FLAG
    ValueMap roles;                  // by server: KEY_SERVER_USER_NAME, _USER_LV

    static std::optional<ServerList> read(Package& reply); // none when it is cut short

    ValueMap defaultServer() const;
    ValueMap lastServer() const; // that the player has entered; empty when there is none, or it is gone
    static void rememberServer(const ValueMap& server);
};

std::string serverName(const ValueMap& server);

// On the box that stands for a server: its name, and a badge that overhangs the corner.
void addServerLabel(Node* box, const ValueMap& server, float nameX);
