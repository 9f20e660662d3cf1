/*
 * Checks the tree of nodes: order of children, refused and moved children, geometry, coming on and
 * off stage, and removal from inside callbacks. The last of these is table driven: an entry of
 * CALLBACKS hooks a `leave` function to one kind of callback, and the test combines it with four
 * things to remove. Leaver then counts calls that reach it after it has gone, and a weak reference
 * shows whether it was freed. Guest writes a story of names instead, from which the order of
 * entering and leaving is read.
 */
#include "SceneStage.h"

#include <gtest/gtest.h>

namespace
{
std::string namesOf(const Node* parent)
{
    std::string names;
    for (const Ref<Node>& child : parent->children())
        names += child->name();
    return names;
}

// Notes when it comes on stage and when it leaves.
class Guest : public Node
{
public:
    explicit Guest(std::string& story) : story(story) {}

protected:
    void entered() override { story += "+" + name(); }
    void left() override { story += "-" + name(); }

private:
    std::string& story;
};

// Called back by every part of the engine, it removes itself, its parent or its scene and goes on.
class Leaver : public Node
{
public:
    void leave(const std::string& what)
    {
        // Fetched before anything is removed, because the lines after the branches use it
        // whichever was chosen.
        Node* panel = parent();
        if (what == "itself")
            removeFromParent();
        else if (what == "its parent")
            panel->removeFromParent();
        else if (what == "everything")
            panel->parent()->removeChildren();
        else
            Director::replaceScene(Scene::create());
        panel->setName("left"); // often it is the panel's code that runs
        // Written after the removal on purpose: node and parent must both stay alive until the
        // running callback returns.
        gone = true;
    }
    // Adds 0 before the node has left and 1 after, so calls that come in time do no harm.
    void afterwards() { lateCalls += gone; }

    // Static, because it is read when the node itself should no longer exist.
    static inline int lateCalls = 0;

private:
    bool gone = false;
};

using Leave = std::function<void()>;
// The lambdas capture nothing and so convert to plain function pointers. Where a kind of callback
// has a natural successor, such as ended after began, that is tied to afterwards() and must not
// come.
constexpr std::pair<const char*, void (*)(Leaver* node, Leave leave)> CALLBACKS[] = {
    {"result", [](Leaver*, Leave leave) { Director::later(leave); }},
    {"timer", [](Leaver* node, Leave leave) { node->everyFrame("leave", [leave](float) { leave(); }); }},
    {"action",
     [](Leaver* node, Leave leave) {
         // The second step is due right after the first, in a sequence whose node has just been
         // removed.
         node->run({call(node, leave), call(node, &Leaver::afterwards)});
     }},
    {"touch",
     [](Leaver* node, Leave leave) {
         // The comma runs leave() and then claims the touch, so an end would normally follow. Not
         // swallowing it lets the listener that the test adds later be asked as well.
         node->onTouch({.began = [leave](const Touch&) { return leave(), true; },
                        .ended = [node](const Touch&) { node->afterwards(); },
                        .swallow = false});
     }},
    {"button",
     [](Leaver* node, Leave leave) {
         Menu* menu = node->add(Menu::create());
         menu->add(MenuItem::create(Node::create({100, 100}), {node, leave}), {.at = {50, 50}});
     }},
    {"key", [](Leaver* node, Leave leave) { node->onKeyReleased([leave](int) { leave(); }); }},
    {"text field",
     [](Leaver* node, Leave leave) {
         // The test types a letter, which calls `changed`, and then return, which would call
         // `ended` if the field were still there.
         node->add(TextField::create("", {}, {.changed = {node, leave}, .ended = {node, &Leaver::afterwards}}))
             ->openKeyboard();
     }},
    {"field that loses the keyboard",
     [](Leaver* node, Leave leave) {
         TextField* first = node->add(TextField::create("", {}, {.ended = {node, leave}}));
         TextField* next = node->add(TextField::create("", {}, {.began = {node, &Leaver::afterwards}}));
         first->setMultiline(true); // return doesn't take it away
         first->openKeyboard();
         // Opening the second field ends the first, whose callback removes both; the second must
         // then not report that it began.
         node->everyFrame("next", [next](float) { next->openKeyboard(); });
     }},
    {"scroll view",
     [](Leaver* node, Leave leave) {
         ScrollView* view = node->add(ScrollView::create({100, 100}));
         // Content longer than the view, so that the drag of 80 points in the test really scrolls.
         view->setContentSize({100, 500});
         view->onScroll({node, leave});
     }},
    {"skeleton",
     [](Leaver* node, Leave leave) {
         Skeleton* skeleton = node->add(Skeleton::create("none.json", "none.atlas"));
         skeleton->onEnd({node, leave});
         skeleton->play("load");
         // Something is still waiting to be played when the end of the first animation is told.
         skeleton->queue("attack");
     }},
};
}

TEST(Node, KeepsItsChildrenByZAndThenByArrival)
{
    Node* parent = Node::create();
    parent->add(Node::create(), {.tag = 1, .z = 2, .name = "d"});
    parent->add(Node::create(), {.tag = 1, .z = 0, .name = "b"});
    parent->add(Node::create(), {.tag = 2, .z = -1, .name = "a"});
    parent->add(Node::create(), {.tag = 2, .z = 0, .name = "c"});
    EXPECT_EQ(namesOf(parent), "abcd");
    EXPECT_EQ(parent->child(1)->name(), "b") << "several share the tag: the first in order is found";
    EXPECT_EQ(parent->child("c")->tag(), 2);
    EXPECT_EQ(parent->child(7), nullptr);

    parent->child("a")->setZ(2); // among equals it still was there before c, but after d
    parent->child("c")->setZ(-5);
    EXPECT_EQ(namesOf(parent), "cbda");

    // Takes out b, the first of the two with tag 1, and leaves d. The tag 7 matches nothing and
    // changes nothing.
    parent->remove(1);
    parent->remove(7);
    EXPECT_EQ(namesOf(parent), "cda");
    parent->removeChildren();
    EXPECT_EQ(parent->childCount(), 0);
}

TEST(Node, RefusesImpossibleChildrenAndMovesThoseOfOthers)
{
    SceneStage stage;
    Node* parent = Node::create();
    Node* child = parent->add(Node::create());
    // A null child is passed over without a word in the log; the type is spelled out since nullptr
    // gives none to deduce.
    EXPECT_EQ(parent->add<Node>(nullptr, {.tag = 3}), nullptr);
    EXPECT_TRUE(Log::lines().empty());

    // Both would close a circle in the tree, so they are refused with one line in the log each.
    child->add(parent);
    child->add(child);
    EXPECT_EQ(Log::lines().size(), 2u);
    EXPECT_EQ(child->childCount(), 0);

    Node* other = Node::create();
    // Is logged as well but carried out: the child leaves its old parent for the new one.
    other->add(child);
    EXPECT_EQ(Log::lines().size(), 3u);
    EXPECT_EQ(parent->childCount(), 0);
    EXPECT_EQ(child->parent(), other);
}

TEST(Node, StandsScaledAndTurnedAboutItsAnchor)
{
    SceneStage stage;
    struct Case
    {
        const char* what;
        Vec2 anchor;
        Vec2 scale;
        float rotation;
        Rect box;
        Vec2 corner; // where the node's own (0, 0) is in the parent
    };
    // The box starts at the position less anchor * size * scale: scaled by {2, 3} about the top
    // right it is 40 by 30 from (100 - 40, 50 - 30). Positive angles turn clockwise, so at 90 the
    // width of 20 points down, from 50 to 30. In the last case the 40 by 10 node stands upright
    // about (100, 50) and its own corner ends up at the top left.
    const Case cases[] = {
        {"as it is", BOTTOM_LEFT, {1, 1}, 0, {100, 50, 20, 10}, {100, 50}},
        {"anchor", CENTER, {1, 1}, 0, {90, 45, 20, 10}, {90, 45}},
        {"anchor outside", {2, -1}, {1, 1}, 0, {60, 60, 20, 10}, {60, 60}},
        {"scaled", TOP_RIGHT, {2, 3}, 0, {60, 20, 40, 30}, {60, 20}},
        {"mirrored", BOTTOM_LEFT, {-1, 1}, 0, {80, 50, 20, 10}, {100, 50}},
        {"clockwise", BOTTOM_LEFT, {1, 1}, 90, {100, 30, 10, 20}, {100, 50}},
        {"all", CENTER, {2, 1}, 90, {95, 30, 10, 40}, {95, 70}},
    };
    for (const Case& c : cases)
    {
        SCOPED_TRACE(c.what);
        Node* parent = Node::create();
        // Far from zero, to tell box(), which is in the parent's coordinates, from toWorld(),
        // which adds the parent's place.
        parent->setPosition({1000, 1000});
        Node* node = parent->add(Node::create({20, 10}), {.at = {100, 50}, .anchor = c.anchor});
        node->setScale(c.scale.x, c.scale.y);
        node->setRotation(c.rotation);

        const Rect box = node->box();
        EXPECT_NEAR(box.x, c.box.x, 0.01);
        EXPECT_NEAR(box.y, c.box.y, 0.01);
        EXPECT_NEAR(box.width, c.box.width, 0.01);
        EXPECT_NEAR(box.height, c.box.height, 0.01);
        EXPECT_LT(node->toWorld({0, 0}).distance(c.corner + Vec2{1000, 1000}), 0.01);
        EXPECT_LT(node->toLocal(node->toWorld({7, 3})).distance({7, 3}), 0.01);
    }

    Node* flat = Node::create({20, 10});
    // Such a scale can't be undone, so there is no local point to test.
    flat->setScale(0, 1);
    EXPECT_FALSE(flat->contains({.at = {0, 0}})) << "nothing lies inside a node without width";
}

TEST(Node, ALayerStandsByItsCornerAndScalesAboutItsCentre)
{
    SceneStage stage;
    Layer* layer = Layer::create();
    layer->setSize({100, 50});
    layer->setPosition({10, 20});
    // Neither moves the layer nor changes the point it scales about: the centre stays at (60, 45),
    // which gives 60 - 25 = 35 and 45 - 12.5 = 32.5.
    layer->setAnchor(TOP_RIGHT);
    EXPECT_EQ(layer->box(), (Rect{10, 20, 100, 50}));
    layer->setScale(0.5f);
    EXPECT_EQ(layer->box(), (Rect{35, 32.5f, 50, 25}));
}

TEST(Node, TellsWhenItComesAndGoes)
{
    SceneStage stage;
    std::string story;
    // Held by a Ref, as it is used both before it has a parent and after it was taken from it.
    const Ref<Node> parent = make<Guest>(story);
    parent->setName("p");
    Node* child = parent->add(make<Guest>(story), {.name = "c"});
    EXPECT_FALSE(child->onStage());

    Layer* screen = stage.show(Layer::create());
    screen->add(parent.get());
    EXPECT_TRUE(child->onStage());
    // Its new parent is on stage already, so it enters at once.
    child->add(make<Guest>(story), {.name = "g"});
    parent->removeFromParent();
    EXPECT_FALSE(child->onStage());
    // Children come before their parent both ways: c enters before p, and g leaves before c and c
    // before p.
    EXPECT_EQ(story, "+c+p+g-g-c-p");
}

// Inside any callback that the engine can call, and nothing that comes after it is called any more.
TEST(Node, MayRemoveAnythingInsideItsOwnCallbacks)
{
    for (const auto& [name, callBack] : CALLBACKS)
        for (const std::string what : {"itself", "its parent", "everything", "its scene"})
        {
            SCOPED_TRACE(std::string(name) + " removes " + what);
            SceneStage stage;
            Layer* screen = stage.show(Layer::create());
            // Two levels below the screen, so that removing the parent and emptying the screen are
            // different cases.
            Leaver* node = screen->add(Node::create())->add(make<Leaver>());
            callBack(node, [node, what] { node->leave(what); });
            // These are added after the callback under test, so they are still due when it removes
            // the node.
            node->everyFrame("afterwards", [node](float) { node->afterwards(); });
            node->run(forever(call(node, &Leaver::afterwards)));
            node->onTouch({.began = [node](const Touch&) { return node->afterwards(), true; }, .swallow = false});

            endFrame(); // from now on only the stage keeps them
            Leaver::lateCalls = 0;
            // Doesn't keep the node alive and turns null when it ends.
            const Weak<Node> watched = node;
            // Drives each source of events in turn. One of them sets off the removal, and those
            // that follow meet a tree without the node.
            Director::typed("a");
            Director::typed("\n");
            stage.drag({50, 90}, {50, 10});
            stage.key(KEY_BACK);
            stage.tick(2);
            EXPECT_EQ(Leaver::lateCalls, 0);
            EXPECT_EQ(watched, nullptr) << "it outlives the frame in which it was removed";
        }
}
