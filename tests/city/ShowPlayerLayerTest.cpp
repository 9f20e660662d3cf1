/*
 * Checks the card that describes another player. Opener plays the screen that asks for it: open()
 * sends the request and feeds in a reply, from which answered() builds the popup.
 */
#include "city/ShowPlayerLayer.h"
#include "Stage.h"
#include "local/replies/Players.h"

#include <gtest/gtest.h>

namespace
{
struct Opener : HttpDelegate
{
    static Opener* create() { return make<Opener>(); }
    void answered(Package& reply) override { openPopup(ShowPlayerLayer::createShowPlayerLayer(&reply)); }
    void open(Stage& stage, const PlayerCard& card)
    {
        ask([] { message->sendShowPlayer(7); });
        stage.reply(playerCard(card));
        stage.wait(1);
    }
};
}

TEST(PlayerCard, SaysWhoSomebodyIs)
{
    Stage stage;
    auto* opener = stage.show(Opener::create());
    // A guild name given without a guildServer counts as no guild.
    opener->open(stage, {.server = 12, .name = "Ann", .guild = "Left"});
    EXPECT_TRUE(stage.showsWhole("Ann"));
    EXPECT_TRUE(stage.shows("公会：暂无公会"));

    EXPECT_FALSE(opener->buttonsEnabled);
    stage.tap(Vec2{785, 410});
    EXPECT_TRUE(opener->buttonsEnabled);

    // On a merged server names carry their server's number, as in Ann#12; the flag is set before
    // the card is built.
    user->isMergedServer = true;
    opener->open(stage, {.server = 12, .name = "Ann", .guildServer = 3, .guild = "Dawn"});
    EXPECT_TRUE(stage.shows("Ann#12"));
    EXPECT_TRUE(stage.shows("公会：Dawn#3"));
}

TEST(PlayerCard, ShowsTheFormationWithoutGaps)
{
    Stage stage;
    const auto pet = [](int position, int level) {
        return CardPet{.id = 1000001, .position = position, .level = level};
    };
    // Positions 0 and 7 are not shown, and of the two pets at 5 the later one stays. That leaves
    // 53 and 55, which stand 70 apart as neighbours although positions 3 and 4 between them are
    // empty.
    stage.show(Opener::create())
        ->open(stage, {.level = 9, .pets = {pet(5, 51), pet(0, 52), pet(2, 53), pet(7, 54), pet(5, 55)}});

    for (const char* hidden : {"51", "52", "54"})
        EXPECT_FALSE(stage.shows(hidden)) << hidden;
    const float step = stage.find("55")->toWorld({}).x - stage.find("53")->toWorld({}).x;
    EXPECT_FLOAT_EQ(step, 70);
}
