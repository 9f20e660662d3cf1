/*
 * Tests lookup, reading, writing and removal on real files in the stage's folder. A name is tried
 * against the search paths in order; read passes the bytes through the decoder, readRaw doesn't.
 * Writes and removals are judged by their result and by a listing of what is left.
 */
#include "SceneStage.h"
#include "TestFiles.h"

#include <gtest/gtest.h>

TEST(Files, TheFirstPathThatHasAFileWins)
{
    const SceneStage stage;
    Files::setResourcePath(stage.folder() + "app");
    putFile(stage.folder() + "app/json/pets.json", "packed");
    Files::setSearchPaths({stage.folder() + "json", "json"});
    EXPECT_EQ(Files::read("pets.json"), "packed");
    EXPECT_EQ(Files::read("skills.json"), std::nullopt);

    putFile(stage.folder() + "json/pets.json", "downloaded");
    // Where pets.json was found is remembered, so a file added behind the back of Files needs this
    // call to be seen. removeFolder below needs no such help.
    Files::forgetLookups();
    EXPECT_EQ(Files::read("pets.json"), "downloaded");

    Files::removeFolder(stage.folder() + "json");
    EXPECT_EQ(Files::read("pets.json"), "packed");
    Files::setResourcePath("");
}

TEST(Files, NamesFromOutsideNeverLeaveTheSearchPaths)
{
    const SceneStage stage;
    putFile(stage.folder() + "secret", "");
    putFile(stage.folder() + "json/sub/deep", "");
    putFile(stage.folder() + "json/sub\\deep", "");
    // With the root as a search path, an absolute name would find the secret, so it has to be
    // refused for the name itself. The file with a backslash exists for the same reason.
    Files::setSearchPaths({stage.folder() + "json/", "/"});

    EXPECT_TRUE(Files::exists("sub/deep"));
    for (const std::string& name :
         {std::string("../secret"), std::string("sub/../../secret"), stage.folder() + "secret",
          std::string("sub\\deep"), std::string("sub"), std::string()})
        EXPECT_FALSE(Files::exists(name)) << name;
}

TEST(Files, TheDecoderSeesWhatReadGives)
{
    const SceneStage stage;
    putFile(stage.folder() + "plain", "plain");
    putFile(stage.folder() + "sealed", "#text");
    Files::setSearchPaths({stage.folder()});
    Files::setDecoder([](const std::string& bytes) -> std::optional<std::string> {
        return bytes.starts_with('#') ? std::optional(bytes.substr(1)) : std::nullopt;
    });

    EXPECT_EQ(Files::read("plain"), "plain");
    EXPECT_EQ(Files::read("sealed"), "text");
    EXPECT_EQ(Files::readRaw(stage.folder() + "sealed"), "#text");
}

TEST(Files, AFailedWriteLeavesEverythingAsItWas)
{
    const SceneStage stage;
    // The length keeps the zero byte from ending the text after one letter.
    const std::string bytes("a\0b\r\n", 5);
    EXPECT_TRUE(Files::write(stage.folder() + "file", bytes));
    EXPECT_EQ(Files::readRaw(stage.folder() + "file"), bytes);

    putFile(stage.folder() + "taken/file", "");
    // A folder has this name already, and in the next case the folder is absent.
    EXPECT_FALSE(Files::write(stage.folder() + "taken", "text"));
    EXPECT_FALSE(Files::write(stage.folder() + "missing/file", "text"));
    EXPECT_EQ(filesIn(stage.folder()), "file taken/file");
}

TEST(Files, RemovesFoldersOnlyBelowTheWritablePath)
{
    const SceneStage stage;
    putFile(stage.folder() + "own/json/pets.json", "");
    putFile(stage.folder() + "other/file", "");
    std::filesystem::create_directory_symlink(stage.folder() + "other", stage.folder() + "own/link");
    Files::reset(stage.folder() + "own");

    // Here own/json/.. is own again, and own/link points to other. The empty path leaves the
    // stage's folder, which holds own.
    for (const char* path : {"own", "own/", "own/json/..", "own/../other", "own/link", "other", ""})
        EXPECT_FALSE(Files::removeFolder(stage.folder() + path)) << path;
    EXPECT_EQ(filesIn(stage.folder()), "other/file own/json/pets.json");

    EXPECT_TRUE(Files::removeFolder(stage.folder() + "own/json"));
    EXPECT_EQ(filesIn(stage.folder()), "other/file");
}
