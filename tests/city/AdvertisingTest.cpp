/*
 * Walks the layer through lists of names and checks which pictures come up. open() adds it to a
 * hub that counts taps and then starts it with initUI; shown() reads the name of the visible
 * picture, or gives an empty string.
 */
#include "city/Advertising.h"
#include "Stage.h"

#include <gtest/gtest.h>

#include <filesystem>

namespace
{
constexpr int PICTURE = 3, CLOSE = 10;

class Notices : public testing::Test
{
protected:
    struct Hub : BaseLayer
    {
        static Hub* create() { return make<Hub>(); }
        bool init() override
        {
            takeTouches({this, [this] { ++taps; }});
            return true;
        }
        int taps = 0;
    };

    Notices()
    {
        std::filesystem::create_directory(stage.folder() + "private");
        stage.givePictures({"spring.png", "summer.png", "private/letter.png"}, {800, 400});
    }

    void open(const ValueVector& names) { hub->add(Advertising::createWithMap(names))->initUI(); }

    std::string shown() const
    {
        const auto* picture = dynamic_cast<const Sprite*>(stage.find(PICTURE));
        return picture ? picture->picture().name : "";
    }

    Stage stage;
    Hub* hub = stage.show(Hub::create());
};
}

TEST_F(Notices, FollowEachOther)
{
    // Of these six names two get through: "winter" has no picture, and a name with a folder in it
    // is passed over even though private/letter.png exists.
    open({"spring", "winter", "private/letter", "../spring", "summer", "winter"});
    EXPECT_EQ(shown(), "spring.png");
    stage.tap(Vec2{5, 5});
    EXPECT_EQ(hub->taps, 0);
    EXPECT_EQ(shown(), "spring.png");

    stage.tapTag(CLOSE);
    EXPECT_EQ(shown(), "summer.png");
    stage.tapTag(CLOSE);
    EXPECT_EQ(hub->childCount(), 0);
}

TEST_F(Notices, StayAwayWithoutAPicture)
{
    ValueVector names;
    // However long the list, the layer has to remove itself when no name yields a picture.
    for (int i = 0; i < 65'535; ++i)
        names.push_back("winter");
    open(names);
    EXPECT_EQ(hub->childCount(), 0);
}
