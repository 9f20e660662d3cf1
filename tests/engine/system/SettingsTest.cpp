/*
 * Tests that settings survive a reload, convert between kinds and recover from a damaged file.
 * Settings::set writes to the disk at once; Settings::reload then reads the file again, so what a
 * getter returns after it has been through the file.
 */
#include "engine/system/Settings.h"
#include "SceneStage.h"
#include "TestFiles.h"
#include "engine/base/Log.h"

#include <gtest/gtest.h>

TEST(Settings, OutliveTheProgram)
{
    const SceneStage stage;
    // Serves as key and value, with characters that need escaping or take several bytes.
    const std::string name = "小火龙 \"7\"\n\\";
    Settings::set("NAME" + name, name);
    Settings::set("MUSIC", true);
    Settings::set("SPEED", -2);

    Settings::reload();
    EXPECT_EQ(Settings::text("NAME" + name), name);
    EXPECT_TRUE(Settings::flag("MUSIC"));
    EXPECT_EQ(Settings::number("SPEED"), -2);
    EXPECT_EQ(Settings::number("NONE", 1), 1);
}

TEST(Settings, AnotherKindReadsSensibly)
{
    const SceneStage stage;
    Settings::set("ID", "12");
    EXPECT_EQ(Settings::number("ID"), 12);
    Settings::set("ID", 7);
    EXPECT_EQ(Settings::text("ID"), "7");
    EXPECT_TRUE(Settings::flag("ID"));
    Settings::set("ID", false);
    // The setting exists, so false reads as 0 and the default of 5 isn't used.
    EXPECT_EQ(Settings::number("ID", 5), 0);
}

TEST(Settings, ABrokenFileIsSetAside)
{
    const SceneStage stage;
    Settings::set("MUSIC", true);
    // The settings are the only file in the folder, so the listing is its name.
    const std::string file = stage.folder() + filesIn(stage.folder());
    const std::string half = Files::readRaw(file).substr(0, 9);
    Files::write(file, half);

    Settings::reload();
    EXPECT_FALSE(Settings::flag("MUSIC"));
    EXPECT_TRUE(Log::has("set aside"));
    EXPECT_EQ(Files::readRaw(file + ".broken"), half);

    // After the damage a new file can be written and read as usual.
    Settings::set("MUSIC", true);
    Settings::reload();
    EXPECT_TRUE(Settings::flag("MUSIC"));
}
