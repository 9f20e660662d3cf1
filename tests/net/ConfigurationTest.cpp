/*
 * Loads a settings file with odd spacing, line ends and faulty lines, then one that doesn't exist,
 * and compares what is in force.
 */
#include "net/Configuration.h"
#include "SceneStage.h"
#include "TestFiles.h"

#include <gtest/gtest.h>

TEST(Configuration, TakesWhatTheFileSaysAndTheLocalServerForTheRest)
{
    const SceneStage stage;
    const std::string path = stage.folder() + "game.conf";
    // Only the first "=" of a line divides it. Lines without one change nothing, and only the
    // unknown name is logged.
    putFile(path, "# gateway = old\r\n gateway= https://example.org/ \r\nresult_key =a=b\nnonsense\nresources = "
                  "/srv/game\nsetup_key\nsetup_kay = secret");
    Configuration::load(path);
    EXPECT_EQ(Log::lines(), std::vector<std::string>{"There is no setting setup_kay"});
    EXPECT_EQ(Configuration::gateway(), "https://example.org");
    EXPECT_EQ(Configuration::resultKey(), "a=b");
    EXPECT_EQ(Configuration::setupKey().size(), 14);
    EXPECT_EQ(Configuration::resources(), "/srv/game");

    // Loading starts afresh: nothing of the first file stays.
    Configuration::load(stage.folder() + "missing.conf");
    EXPECT_EQ(Configuration::gateway(), "http://127.0.0.1:8080");
    EXPECT_EQ(Configuration::resultKey(), "resultkey-12");
}
