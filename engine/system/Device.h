#pragma once

#include <memory>
#include <string>

// What the game asks of the device it runs on. On a desktop: a network that is there, the browser, and an exit.
class Device
{
public:
    virtual ~Device() = default;
    virtual bool reachable() { return true; } // a network
    virtual bool onWifi() { return true; }
    virtual void openUrl(const std::string& url); // in the browser; http and https only
    virtual void showExitDialog();                // the device's own question; without a display it just leaves

    static Device& current();
    static void use(std::unique_ptr<Device> device); // null: the desktop's again
};
