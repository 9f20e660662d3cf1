/*
 * Runs actions on nodes of a stage and checks when their steps happen and what they do to the
 * node. Callbacks made by note() write down the tick and a letter, so one string shows order and
 * timing together. A tick lasts a thirtieth of a second, as 0.1 seconds take three. Other tests
 * compare a node's properties halfway and at the end, or count the actions left on it.
 */
#include "SceneStage.h"

#include <gtest/gtest.h>

#include <climits>

namespace
{
constexpr int TAG = 7;

class ActionTest : public testing::Test
{
protected:
    Node* actor() { return screen->add(Node::create(), {.at = {10, 20}}); }
    Action note(const std::string& what)
    {
        // The text is captured by value, since the action runs long after this call has returned.
        return call(screen, [this, what] { notes += std::to_string(ticks) + what + " "; });
    }
    void tick(int times = 1)
    {
        for (int i = 0; i < times; ++i)
        {
            // Counted before the stage moves, so what happens in the first tick is noted as 1.
            ++ticks;
            stage.tick();
        }
    }

    SceneStage stage;
    // Needs the stage, which therefore has to be declared before it.
    Node* screen = stage.show(Node::create());
    int ticks = 0;
    std::string notes; // the tick and what happened in it
};

TEST_F(ActionTest, StepsTakeTheirTimeAndLoseNone)
{
    const Action a = note("a"), b = note("b");
    // Steps without length run in the tick in which the one before them ends. Time left over goes
    // to the next step: passes of one and a half ticks end at 1.5, 3 and 4.5 and are noted in
    // ticks 2, 3 and 5. Empty actions take no time, and what stands behind an endless one is not
    // reached.
    const struct
    {
        Action action;
        std::string notes;
    } CASES[] = {
        {{delay(0.1f), a, delay(0), b, a}, "3a 3b 3a "},
        {{together({delay(0.1f), {delay(0.2f), a}, b}), b}, "1b 6a 6b "},
        {repeat(3, {delay(0.05f), a}), "2a 3a 5a "}, // a tick and a half each
        {{repeat(100, delay(0.05f)), a}, "150a "},
        {forever({delay(2), a}), "60a 120a "},
        {{Action(), repeat(0, a), together({}), repeat(2, a), b}, "1a 1a 1b "},
        {{together({forever(delay(1)), a}), b}, "1a "},
    };
    for (const auto& [action, expected] : CASES)
    {
        notes = "";
        ticks = 0;
        Node* node = actor();
        node->run(action);
        tick(150);
        EXPECT_EQ(notes, expected);
        // Ends the endless actions too, which would otherwise write into the notes of the next
        // case.
        node->removeFromParent();
    }
}

TEST_F(ActionTest, AnEndlessPassWithoutLengthTakesOneFrame)
{
    // Passes that take no time would go round for ever within one tick; instead there is one for
    // each tick.
    actor()->run(forever(together({note("a"), delay(0)})));
    tick(3);
    EXPECT_EQ(notes, "1a 2a 3a ");
}

TEST_F(ActionTest, EachActionHasItsCourse)
{
    // These lambdas capture nothing, so they can be stored as plain function pointers. The casts
    // give them the common return type.
    const auto x = [](Node* node) { return node->x(); };
    const auto y = [](Node* node) { return node->y(); };
    const auto scaleX = [](Node* node) { return node->scaleX(); };
    const auto scaleY = [](Node* node) { return node->scaleY(); };
    const auto rotation = [](Node* node) { return node->rotation(); };
    const auto opacity = [](Node* node) { return float(node->opacity()); };
    const auto visible = [](Node* node) { return float(node->visible()); };
    // Nodes start at (10, 20), unscaled, turned by 350 and with opacity 200. So rotateTo 10 goes
    // 20 onwards through 0, not back through 180. Two hops touch the ground halfway, at (20 + 40)
    // / 2 = 30, and fadeIn passes 227.5, rounded to 228. The two eased ones overshoot their goal
    // of 2.
    const struct
    {
        const char* name;
        Action action;
        float (*value)(Node*);
        float halfway, end;
    } CASES[] = {
        {"moveTo", moveTo(1, {110, 20}), x, 60, 110},
        {"moveBy", moveBy(1, {100, 0}), x, 60, 110},
        {"jumpBy", jumpBy(1, {100, 0}, 50), y, 70, 20},
        {"jumpTo, two hops", jumpTo(1, {0, 40}, 50, 2), y, 30, 40},
        {"scaleTo", scaleTo(1, 2, 5), scaleY, 3, 5},
        {"scaleTo of both", scaleTo(1, 2), scaleX, 1.5f, 2},
        {"rotateTo, the shorter way", rotateTo(1, 10), rotation, 0, 10},
        {"rotateBy", rotateBy(1, -90), rotation, 305, 260},
        {"fadeIn", fadeIn(1), opacity, 228, 255},
        {"fadeOut", fadeOut(1), opacity, 100, 0},
        {"fadeTo", fadeTo(1, 100), opacity, 150, 100},
        {"vanish", {vanish(), delay(0.7f), appear()}, visible, 0, 1},
        {"backOut", backOut(scaleTo(1, 2)), scaleX, 2.0877f, 2},
        {"elasticOut", elasticOut(scaleTo(1, 2), 1), scaleX, 2.03125f, 2},
    };
    for (const auto& [name, action, value, halfway, end] : CASES)
    {
        SCOPED_TRACE(name);
        Node* node = actor();
        node->setRotation(350);
        node->setOpacity(200);
        node->run(action);
        stage.wait(0.5f);
        EXPECT_NEAR(value(node), halfway, 0.001f);
        stage.wait(0.5f);
        // Compared exactly: whatever was rounded on the way, an action must end on its goal.
        EXPECT_EQ(value(node), end);
        EXPECT_EQ(node->actionCount(), 0);
    }
}

TEST_F(ActionTest, RelativeMovesAddUp)
{
    Node* node = actor();
    const Action right = moveBy(1, {100, 0}); // one description, three runs
    node->run({right, right});
    node->run(jumpBy(1, {0, 30}, 99));
    Node* other = actor();
    stage.wait(0.5f);
    other->run(right);
    // Moves the node in the middle of a run. Relative moves add their share to where the node is
    // now, so this stays: 10 + 2 * 100 + 1000 = 1210 across and 20 + 30 = 50 up.
    node->setPosition(node->position() + Vec2{1000, 0});
    stage.wait(1);
    EXPECT_EQ(other->position(), Vec2(110, 20));
    stage.wait(0.5f);
    EXPECT_EQ(node->position(), Vec2(1210, 50));
}

TEST_F(ActionTest, WaitsOffStageAndEndsWithRemoval)
{
    const Ref<Node> node = Node::create();
    node->run(moveBy(1, {30, 0}), TAG);
    stage.wait(1);
    EXPECT_EQ(node->x(), 0);

    screen->add(node.get());
    stage.wait(0.5f);
    // Detaching only pauses: the half already done stays, and the rest follows once the node is
    // back on the stage.
    node->detach();
    stage.wait(1);
    EXPECT_NEAR(node->x(), 15, 0.001f);
    screen->add(node.get());
    stage.wait(0.5f);
    EXPECT_EQ(node->x(), 30);

    node->run(forever(delay(1)), TAG);
    node->run({delay(1), removeSelf(), note("late")});
    // Stops just the endless action with that tag; the sequence goes on.
    node->stopAction(TAG);
    EXPECT_EQ(node->actionCount(), 1);
    stage.wait(1);
    EXPECT_EQ(node->parent(), nullptr);
    EXPECT_EQ(node->actionCount(), 0);
    EXPECT_EQ(notes, "");
}

TEST_F(ActionTest, NothingFollowsACallbackThatEndsIt)
{
    Node* node = nullptr;
    Node* parent = nullptr;
    Ref<Timeline> timeline;
    // The lambdas capture by reference because node, parent and timeline are made anew for each
    // case. The change of scene has to come last, since it takes away the scene in which actor()
    // puts its nodes.
    const struct
    {
        const char* name;
        std::function<void()> end;
    } CASES[] = {
        {"stopped", [&] { node->stopActions(); }},
        {"node removed", [&] { node->removeFromParent(); }},
        {"parent removed", [&] { parent->removeFromParent(); }},
        {"clock gone", [&] { timeline = nullptr; }},
        {"another scene", [&] { Director::replaceScene(Scene::create()); }},
    };
    for (const auto& [name, end] : CASES)
    {
        SCOPED_TRACE(name);
        notes = "";
        parent = actor();
        node = parent->add(Node::create());
        timeline = Timeline::create();
        node->setTimeline(timeline);
        tick(); // lets go of what was made

        // After `end`, neither the other part, nor the next step, nor the node's second action may
        // still run.
        node->run({together({call(node, end), note("part")}), note("step")});
        node->run(note("other"));
        tick(2);
        EXPECT_EQ(notes, "");
    }
}

TEST_F(ActionTest, StartsInOrderAndNewOnesWithTheNextTick)
{
    Node* first = actor();
    Node* second = actor();
    // Actions start in the order of the run() calls, whichever node they belong to. The one begun
    // inside the callback waits for tick 2.
    second->run({note("a"), call(second, [&] { first->run(note("d")); })});
    first->run(note("b"));
    second->run(note("c"));
    tick(2);
    EXPECT_EQ(notes, "1a 1b 1c 2d ");
}

TEST_F(ActionTest, ATimelineHasItsOwnSpeed)
{
    const Ref<Timeline> timeline = Timeline::create(1.5f);
    Node* fighter = actor();
    fighter->setTimeline(timeline);
    fighter->run(moveBy(3, {300, 0}));
    // 1.5 seconds pass for the fighter, at 100 points a second: 10 + 150 = 160.
    stage.wait(1);
    EXPECT_NEAR(fighter->x(), 160, 0.01f);

    timeline->setSpeed(0);
    // At speed 0 not even a step without length is run.
    fighter->run(note("a"));
    stage.wait(1);
    EXPECT_NEAR(fighter->x(), 160, 0.01f);
    EXPECT_EQ(notes, "");
}

TEST_F(ActionTest, AnAnimationShowsItsFramesInTurn)
{
    Files::setSearchPaths({stage.folder()});
    // Each picture is as wide as its name says, so the sprite's width tells which frame is shown.
    for (int width : {1, 2, 3})
        Image(width, 1).savePng(stage.folder() + std::to_string(width));
    Sprite* sprite = screen->add(Sprite::create("3"));
    const auto shown = [&](int ticks) {
        std::string pictures;
        for (int i = 0; i < ticks; ++i)
        {
            tick();
            pictures += std::to_string(int(sprite->width()));
        }
        return pictures;
    };

    Animation blink{.frames = {"1", "2"}, .secondsPerFrame = 0.1f, .loops = 2, .restoreFirst = true};
    // The empty animation ends at once, in tick 1. A frame lasts three ticks, and two loops of two
    // frames take twelve; in the twelfth the sprite already has its first picture, "3", back.
    sprite->run({animate({}), note("none"), animate(blink), note("end")});
    EXPECT_EQ(shown(13), "1122211122233");
    EXPECT_EQ(notes, "1none 12end ");

    blink.loops = UINT_MAX;
    sprite->run(animate(blink));
    // A loop takes six ticks, so tick 600 ends one, and the same pattern as at the start must
    // follow even with the largest count of loops.
    EXPECT_EQ(shown(606).substr(600), "112221");
}
}
