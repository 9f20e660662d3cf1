#pragma once

#include "engine/system/Director.h"

// The game as the device sees it: started, hidden, shown again.
class AppDelegate : public Application
{
public:
    ~AppDelegate() override;
    void launched() override;
    void enteredBackground() override;
    void enteredForeground() override;
};
