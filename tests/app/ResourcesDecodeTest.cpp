/*
 * Checks that ResourcesDecode, set as the decoder of Files, opens what begins with the sign and
 * hands on other files as they are. read() stores the given bytes as Item.json and fetches them
 * through Files, so a test sees what the game would get. Nothing is decoded until setXXTeaKey()
 * has been called.
 */
#include "app/ResourcesDecode.h"
#include "SceneStage.h"
#include "TestFiles.h"
#include "net/Xxtea.h"

#include <gtest/gtest.h>

namespace
{
const std::string SIGN = "@seal@";
const std::string KEY = "reskey7";
const std::string TABLE = R"({"1": {"name": "Ann"}})";

class ResourcesDecodeTest : public testing::Test
{
protected:
    ResourcesDecodeTest()
    {
        Files::setSearchPaths({stage.folder()});
        Files::setDecoder([this](const std::string& bytes) { return decoder.decodeFile(bytes); });
    }

    std::string read(const std::string& stored) const
    {
        putFile(stage.folder() + "Item.json", stored);
        return Files::read("Item.json").value_or("no file");
    }

    const SceneStage stage;
    ResourcesDecode decoder;
};
}

TEST_F(ResourcesDecodeTest, PlainAndEncryptedFilesMix)
{
    const std::string sealed = SIGN + Xxtea::encrypt(TABLE, KEY);
    EXPECT_EQ(read(sealed), sealed) << "without keys every file is plain";

    decoder.setXXTeaKey(KEY.data(), int(KEY.size()), SIGN.data(), int(SIGN.size()));
    EXPECT_EQ(read(sealed), TABLE);
    EXPECT_EQ(read(TABLE), TABLE);
    // Five of the six characters of the sign do not make it an encrypted file.
    EXPECT_EQ(read("@seal"), "@seal");
    EXPECT_TRUE(Log::lines().empty());
}

TEST_F(ResourcesDecodeTest, ABrokenFileGivesNothingAndALogLine)
{
    decoder.setXXTeaKey(KEY.data(), int(KEY.size()), SIGN.data(), int(SIGN.size()));
    const std::string body = Xxtea::encrypt(TABLE, KEY);
    // Behind the sign stand in turn nothing, four bytes, a body without its last four, plain text,
    // and a text under another key.
    for (const std::string& broken :
         {std::string(), body.substr(0, 4), body.substr(0, body.size() - 4), TABLE, Xxtea::encrypt(TABLE, "another")})
    {
        // The log is emptied for each case, so that the count of one belongs to this file alone.
        Log::clear();
        EXPECT_EQ(read(SIGN + broken), "");
        EXPECT_EQ(Log::lines().size(), 1);
    }
}
