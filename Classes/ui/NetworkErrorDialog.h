#pragma once

#include "engine/scene/Menu.h"

class GameUser;

// The server can't be reached, or wants the player to log in again: one button, which leaves the session. While it is
// there, the player's record keeps a second one away.
class NetworkErrorDialog : public Node
{
public:
    static NetworkErrorDialog* create(const std::string& text, MenuItem::Pressed confirmed);
    NetworkErrorDialog();
    ~NetworkErrorDialog() override;

private:
    Weak<GameUser> player;
};
