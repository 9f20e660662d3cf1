/*
 * Tests a whole update: the version is fetched and compared, the package downloaded and unpacked,
 * and the folder exchanged. The fixture sets up an installed version 1, pack builds real zip
 * files, offer puts them on the test server, and update runs the updater to its end. After a
 * failure the old files and the old version number must still be there.
 */
#include "engine/system/Updater.h"
#include "SceneStage.h"
#include "TestFiles.h"
#include "TestServer.h"
#include "engine/system/Settings.h"

#include <gtest/gtest.h>
#include <sys/stat.h>
#include <vector>
#include <zip.h>

namespace
{
struct Packed
{
    std::string name;
    std::string text;
    uint32_t kind = S_IFREG;
};

// Where the directory of a zip file keeps what it says of its first entry.
enum Field
{
    CRC = 16,
    LENGTH = 24,
    NAME = 46
};

// Flips the lowest bit of one byte in the first directory entry. With NAME, "pets.json" becomes
// "qets.json" there, while the header in front of the file's data keeps the right name.
std::string falsify(std::string zip, Field field)
{
    zip[zip.find("PK\1\2") + field] ^= 1;
    return zip;
}

struct Owner : Object
{
};

// A device that has version 1 of the folder "json".
class UpdaterTest : public testing::Test
{
protected:
    UpdaterTest()
    {
        putFile(stage.folder() + "json/pets.json", "old");
        putFile(stage.folder() + "json/gone.json", "old");
        Files::setSearchPaths({stage.folder() + "json"});
        Settings::set("version-json", "1");
    }
    // Runs before the members are destroyed, so no update is left working with the server, the
    // folder or the owner.
    ~UpdaterTest() override { Updater::stop(); }

    std::string pack(const std::vector<Packed>& files) const
    {
        const std::string path = stage.folder() + "packed";
        zip_t* zip = zip_open(path.c_str(), ZIP_CREATE, nullptr);
        for (const Packed& file : files)
        {
            // The zip library doesn't copy the text; it reads it in zip_close, so files has to
            // live until then.
            zip_source_t* text = zip_source_buffer(zip, file.text.data(), file.text.size(), 0);
            const int64_t index = zip_file_add(zip, file.name.c_str(), text, 0);
            // Unix keeps the file mode in the upper 16 bits. It is what marks an entry as a folder
            // or a link.
            zip_file_set_external_attributes(zip, index, 0, ZIP_OPSYS_UNIX, (file.kind | 0644) << 16);
        }
        zip_close(zip);
        const std::string bytes = Files::readRaw(path);
        // Tests list the whole folder, so the package must not stay in it.
        std::filesystem::remove(path);
        return bytes;
    }

    void offer(const std::string& version, const std::string& package)
    {
        server.answer("/json.txt", version);
        server.answer("/json.zip", package);
    }

    UpdateError update() const
    {
        // A flag of its own is needed, since NONE is both the starting value and the result of a
        // successful update.
        bool ended = false;
        UpdateError result = UpdateError::NONE;
        Updater::start({server.url("/json.zip"), server.url("/json.txt"), "json", "version-json"}, nullptr,
                       {owner.get(), [&](UpdateError error) {
                            result = error;
                            ended = true;
                        }});
        EXPECT_TRUE(TestServer::tickUntil([&] { return ended; }));
        return result;
    }

    TestServer server;
    const SceneStage stage;
    const Ref<Owner> owner = new Owner;
};
}

TEST_F(UpdaterTest, PutsTheNewFolderInTheOldOnesPlace)
{
    EXPECT_EQ(Files::read("pets.json"), "old");
    putFile(stage.folder() + "json.zip.part7", "of an update that was cut short");
    // The line end after the version isn't part of it: "2" is what gets stored.
    offer("2\r\n", pack({{"pets.json", "new"}, {"sub/", "", S_IFDIR}, {"sub/skills.json", "new"}}));

    EXPECT_EQ(update(), UpdateError::NONE);
    EXPECT_EQ(Files::read("pets.json"), "new");
    EXPECT_EQ(Settings::text("version-json"), "2");
    // gone.json is missing from the package and so disappears: the folder is replaced, not merged.
    // The leftover part file is cleared away too.
    EXPECT_EQ(filesIn(stage.folder()), "json/pets.json json/sub/skills.json settings.json");

    EXPECT_EQ(update(), UpdateError::NO_NEW_VERSION);
}

TEST_F(UpdaterTest, RefusesWhatIsBrokenOrReachesOutside)
{
    const std::string good = pack({{"pets.json", "new"}});
    const struct
    {
        const char* what;
        std::string package;
    } cases[] = {
        {"a way up", pack({{"pets.json", "new"}, {"sub/../../pets", "new"}})},
        {"an absolute name", pack({{stage.folder() + "pets", "new"}})},
        {"a backslash", pack({{"..\\pets", "new"}})},
        {"a link", pack({{"pets.json", "/etc/hostname", S_IFLNK}})},
        {"a wrong CRC", falsify(good, CRC)},
        {"a wrong length", falsify(good, LENGTH)},
        {"a name that isn't the file's own", falsify(good, NAME)},
        {"half of it", good.substr(0, good.size() / 2)},
        {"no zip file", "<html>"},
    };
    for (const auto& [what, package] : cases)
    {
        offer("2", package);
        EXPECT_EQ(update(), UpdateError::UNCOMPRESS) << what;
        EXPECT_EQ(filesIn(stage.folder()), "json/gone.json json/pets.json settings.json") << what;
        EXPECT_EQ(Settings::text("version-json"), "1") << what;
    }
}

TEST_F(UpdaterTest, TellsWhyNothingCame)
{
    // First the version is absent, then the package, and then the version isn't one.
    EXPECT_EQ(update(), UpdateError::NETWORK);
    server.answer("/json.txt", "2");
    EXPECT_EQ(update(), UpdateError::NETWORK);
    offer("<html>", pack({{"pets.json", "new"}}));
    EXPECT_EQ(update(), UpdateError::NETWORK);

    std::filesystem::remove_all(stage.folder());
    // The server still offers "<html>" as the version, yet the absent folder is what gets
    // reported.
    EXPECT_EQ(update(), UpdateError::CREATE_FILE);
}
