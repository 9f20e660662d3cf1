#pragma once

#include "engine/base/Value.h"
#include "engine/scene/Menu.h"

// The last stop before the game: the server that the player is about to enter, the way in, and the way out of the
// account.
class LoginMenu : public Menu
{
public:
    struct Actions
    {
        MenuItem::Pressed chooseServer;
        MenuItem::Pressed enter;
        MenuItem::Pressed logOut;
    };

    static constexpr int ENTER = 12; // a button without a text of its own

    static LoginMenu* create(const ValueMap& server, const Actions& actions);
};
