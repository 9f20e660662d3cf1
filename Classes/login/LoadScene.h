#pragma once

#include "net/HttpDelegate.h"

// The way into the game: from the connectivity check to a filled player record.
class LoadScene : public HttpDelegate
{
public:
    static Scene* createScene();
    static Scene* createSceneWithSwitch(const char* userID,
                                        const char* token); // another account of the channel service
    static LoadScene* getInstance();                        // null once the player is in

    LoadScene();
    ~LoadScene() override;
    void sendServerList();
};
