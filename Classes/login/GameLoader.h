#pragma once

#include "engine/scene/Node.h"

class Label;
class LoadBar;

// Loads the game behind a bar, one step in each frame so that the bar moves, and opens the main city. In the middle,
// when the game's tables are there, it waits for the player to be logged in.
class GameLoader : public Node
{
public:
    static GameLoader* create(Callback<void()> logIn) { return make<GameLoader>(std::move(logIn)); }
    explicit GameLoader(Callback<void()> logIn) : logIn(std::move(logIn)) {}
    bool init() override;

    void loggedIn() { waiting = false; }

private:
    void step();

    const Callback<void()> logIn;
    int percent = 0;
    bool waiting = false;
    LoadBar* bar = nullptr;
    Label* label = nullptr;
};
