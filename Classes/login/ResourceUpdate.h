#pragma once

#include "engine/scene/Node.h"
#include "engine/system/Updater.h"

#include <string>
#include <vector>

class Label;
class LoadBar;

// Fetches the resource folders that are out of date, one after the other, and shows how far it is.
class ResourceUpdate : public Node
{
public:
    // Below the writable path, in the order in which the server names their versions.
    static constexpr const char* FOLDERS[] = {"effect",   "half", "huodong", "item",  "json",
                                              "maincity", "map",  "pet",     "skill", "UI"};

    using Ended = Callback<void(UpdateError)>; // at the first failure, else with NONE after the last folder

    // The folders that this device has in another version than the server. Those that the server offers no more are
    // deleted at once.
    static std::vector<std::string> outdatedFolders(const std::vector<int>& serverVersions);

    // After an update that has brought this file broken: what came with the game serves until the next one. False: it
    // is from no update.
    static bool dropFolderOf(const std::string& file);

    static ResourceUpdate* create(std::vector<std::string> folders, Ended ended);
    ResourceUpdate(std::vector<std::string> folders, Ended ended);
    bool init() override;

private:
    void fetch();
    void showProgress(int64_t got, int64_t total);
    void fetched(UpdateError error);

    const std::vector<std::string> folders;
    const Ended ended;
    size_t current = 0;
    LoadBar* bar = nullptr;
    Label* status = nullptr;
};
