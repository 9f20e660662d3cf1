/*
 * Checks what the device does with addresses and with its exit dialog. A script named xdg-open,
 * put first on PATH, takes the place of the system's opener and records its arguments. The other
 * test runs a small game whose loop has to end by itself.
 */
#include "SceneStage.h"

#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <thread>

// Addresses come from the server: the browser gets web addresses only, as they are, and no shell reads them.
TEST(Device, OpensWebAddressesOnly)
{
    const SceneStage stage;
    const std::string browser = stage.folder() + "xdg-open", opened = stage.folder() + "opened";
    const std::string path = getenv("PATH");
    // Each argument gets a bar after it, so a single bar means a single argument. The move at the
    // end keeps the loop below from finding a half-written file.
    Files::write(browser, "#!/bin/sh\nprintf '%s|' \"$@\" >" + opened + ".part && mv " + opened + ".part " + opened);
    std::filesystem::permissions(browser, std::filesystem::perms::owner_all);
    setenv("PATH", (stage.folder() + ":" + path).c_str(), 1);

    for (const char* address : {"file:///etc/passwd", "javascript:alert(1)", "--help", "", "/etc/passwd"})
        Device::current().openUrl(address);
    EXPECT_EQ(Log::lines().size(), 5u);
    Device::current().openUrl("https://example.com/?a=1 &b=$(id);'");
    for (int i = 0; i < 500 && !std::filesystem::exists(opened); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_EQ(Files::readRaw(opened), "https://example.com/?a=1 &b=$(id);'|");

    setenv("PATH", path.c_str(), 1);
}

TEST(Device, LetsThePlayerOutWhereThereIsNoDisplay)
{
    struct Game : Application
    {
        void launched() override { Device::current().showExitDialog(); }
    };
    const SceneStage stage;
    Game game;
    EXPECT_EQ(Director::runLoop(game), 0); // else it runs for ever
}
