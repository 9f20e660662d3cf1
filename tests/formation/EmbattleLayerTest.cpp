/*
 * Drags pets between the six pads of the formation editor and checks the stored team, the nodes
 * and the request that closing sends. Moves change the player's team at once, but the server hears
 * of them on close(), and the editor stays until it agrees. The fixture must hand out pictures,
 * pets and team before it opens the editor, which builds its nodes from them.
 */
#include "formation/EmbattleLayer.h"
#include "Stage.h"
#include "local/art/Skeletons.h"
#include "local/replies/Reply.h"
#include "player/Formation.h"
#include "ui/Screens.h"

#include <gtest/gtest.h>

namespace
{
const std::string SPROUT = "1000001", WHALE = "1000002";
// Tags follow the place, not the pet: whoever stands at place 5 has tag 105, and the pad below has
// 205.
constexpr int PET = 100, PAD = 200; // and the place

class Embattle : public testing::Test
{
protected:
    Embattle()
    {
        for (int place = 1; place <= 6; ++place)
            stage.givePictures({formatText("ui_buz_%d.png", place).c_str()}, {200, 116});
        for (const char* body : {"yazai", "langjing"})
        {
            Image(60, 80).savePng(stage.folder() + body + ".png");
            writeSkeleton(stage.folder(), body, {.parts = {{"figure", 0, 0, 60, 80, 0, 40}}});
        }
        for (const std::string& pet : {SPROUT, WHALE})
            stage.givePet(pet);
        user->setUserEmbattleMapByKey(Formation::TOWER, {{SPROUT, 1}, {WHALE, 5}});
        Screens::arrange(below, Formation::TOWER, {below, [this] { ++saved; }});
        stage.tick();
        editor = stage.find<EmbattleLayer>();
    }

    void carry(int from, Vec2 to)
    {
        // Grabs the body 20 above its feet and shifts the goal by as much, so that the feet land
        // exactly on it.
        const Vec2 feet = stage.find(PET + from)->toWorld({});
        stage.drag(feet + Vec2{0, 20}, to + Vec2{0, 20});
    }
    Vec2 pad(int place) const
    {
        const Node* node = stage.find(PAD + place);
        return node->toWorld(node->size().center());
    }
    ValueMap team() const { return user->getUserEmbattleMapByKey(Formation::TOWER); }

    Stage stage;
    BaseLayer* below = stage.show(make<BaseLayer>());
    EmbattleLayer* editor = nullptr;
    int saved = 0;
};
}

TEST_F(Embattle, PetsMoveAndChangePlaces)
{
    const Vec2 start = stage.find(PET + 1)->position();
    carry(1, {1000, 50});
    carry(1, pad(1) + Vec2{30, 0});
    EXPECT_EQ(stage.find(PET + 1)->position(), start) << "beside the pads, or on its own";
    EXPECT_EQ(team(), (ValueMap{{SPROUT, 1}, {WHALE, 5}}));

    // Pad 5 is taken, so the two pets swap. Tag 101 then belongs to the whale, at the spot where
    // the sprout began.
    carry(1, pad(5));
    EXPECT_EQ(team(), (ValueMap{{SPROUT, 5}, {WHALE, 1}}));
    EXPECT_EQ(stage.find(PET + 1)->position(), start);
    EXPECT_EQ(stage.find(PET + 1)->name(), WHALE);
    carry(5, pad(3));
    EXPECT_EQ(team(), (ValueMap{{SPROUT, 3}, {WHALE, 1}}));
    EXPECT_FALSE(stage.find(PET + 5));
}

TEST_F(Embattle, TheServerHearsOfChangesWhenThePlayerLeaves)
{
    carry(1, pad(2));
    EXPECT_EQ(stage.sent(), "");
    editor->close();
    // Formation 2, two pets in two bytes, then place and pet for each: 0F 42 41 is 1000001.
    EXPECT_EQ(stage.sent(), "120: 02 00 02 02 00 0F 42 41 05 00 0F 42 42");
    carry(2, pad(3));
    EXPECT_EQ(team()[SPROUT].asInt(), 2) << "while the server thinks";
    stage.refuse("xtts001");
    // The refusal left the editor open with its change unsent, so closing has to send it again.
    editor->close();
    EXPECT_EQ(stage.countSent(EMBATTLE), 1) << "once more";
    stage.reply(acceptedReply(EMBATTLE));
    EXPECT_EQ(saved, 1);
    EXPECT_FALSE(stage.find<EmbattleLayer>());

    Screens::arrange(below, Formation::TOWER, {});
    stage.find<EmbattleLayer>()->close();
    EXPECT_EQ(stage.sent(), "") << "without a change";
    EXPECT_FALSE(stage.find<EmbattleLayer>());
}

TEST_F(Embattle, TellsWhichCombosTheTeamCanPlay)
{
    EXPECT_TRUE(stage.shows("x1 新芽"));
    EXPECT_TRUE(stage.shows("x1 涟漪"));
    EXPECT_FALSE(stage.shows("金戈"));
}
