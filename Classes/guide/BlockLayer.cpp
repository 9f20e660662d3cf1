/*
 * Covers a screen or a battle's board with a shade, a pointing hand and speech, and turns touches
 * into progress of the guide. The factories build the picture and, except over a battle, store in
 * done the method that completes the step. touched() lets the speech run out first and then calls
 * done for a touch inside touchRect. That method uncovers the screen before it presses, passes on
 * or starts anything. The tutorial's step must be loaded before an overlay is made, since the
 * shade takes its darkness from there.
 */
#include "guide/BlockLayer.h"

#include "guide/GuidedMap.h"
#include "guide/Speech.h"
#include "guide/Tutorial.h"
#include "player/GameUser.h"
#include "ui/BaseLayer.h"
#include "ui/Effects.h"

#include <algorithm>
#include <cmath>
#include <iterator>

namespace
{
constexpr int Z = 20;

// Where things stand in the parameter list of a step that points at something. What is said: see Speech.
enum Entry
{
    LEVEL = 1,
    CELL = 2,
    HAND = 3,
    BUTTON = 10,
    SHIFT_X = 11,
    SHIFT_Y = 12
};

// In place of a button's tag: the screen's own touch handler gets the touch.
constexpr int TOUCH_THEN_NEXT_STEP = -2;
constexpr int NEXT_STEP_THEN_TOUCH = -3;

constexpr int SCREEN = 1; // at the start of a path: the screen itself, unless something on it has that tag

constexpr int CELL_BUTTON = 18; // of a level, starts the battle

constexpr int HUB = 0;
constexpr Size HUB_TARGET{120, 120}; // its buttons are large
constexpr Size TARGET{90, 40};
constexpr float TILE = 100; // of a battle's board
constexpr BubbleLayout OVER_BATTLE{.speaker = 37, .text = 35};

// How the hand points, by its number in the list. Any other number is the last one.
constexpr struct
{
    Vec2 at;
    float scaleX;
    float rotation;
} HANDS[] = {{{-10, 30}, 1, -90}, {{-20, 20}, -1, 0}, {{20, 20}, 1, 0}};

Rect window()
{
    const Size size = Director::windowSize();
    return {0, 0, size.width, size.height};
}

ColorLayer* createShade()
{
    // The mask value runs from 0 to 1: 0.7 gives an alpha of 178, as the fraction is cut off.
    return ColorLayer::create({0, 0, 0, uint8_t(tutorial->step().backgroundMask * 255)});
}

Clipper* createShadeAround(Node* hole, Vec2 at)
{
    Clipper* shade = Clipper::create();
    shade->addMask(hole, {.at = at});
    // Inverted, the mask cuts a hole: the shade is drawn everywhere but where the mask's picture
    // is more opaque than the threshold.
    shade->setInverted(true);
    shade->setAlphaThreshold(0.5f);
    shade->add(createShade());
    return shade;
}

Sprite* createTappingHand()
{
    Sprite* hand = playForever("ui_tutorail_dianji", 1);
    hand->setAnchor(TOP_LEFT);
    return hand;
}

Sprite* createSwipingHand(Vec2 from, Vec2 way)
{
    Sprite* hand = Sprite::create("ui_tutorail_dianji2.png");
    hand->setAnchor(TOP_LEFT);
    hand->setPosition(from);
    hand->setOpacity(0);
    // The hand returns to its start in no time and only after it has faded out, so the way back
    // isn't seen.
    hand->run(forever({together({moveTo(1.5f, from + way), fadeIn(0.05f)}), fadeOut(0.5f), moveTo(0, from)}));
    return hand;
}
}

// --- The kinds

BlockLayer* BlockLayer::create(const ValueVector& parameter, Done done)
{
    auto* overlay = make<BlockLayer>();
    overlay->parameter = parameter;
    overlay->done = done;
    return overlay;
}

BlockLayer* BlockLayer::createWithTalk(const ValueVector& parameter, Callback<void()> ended)
{
    BlockLayer* overlay = create(parameter, &BlockLayer::endTalk);
    overlay->talkEnded = std::move(ended);
    // The whole window is the target: once the last line is there, a touch anywhere ends the talk.
    overlay->touchRect = window();
    overlay->speech = Speech::createPanel(parameter);
    if (overlay->speech)
        overlay->add(createShade());
    overlay->add(overlay->speech);
    return overlay;
}

BlockLayer* BlockLayer::createWithJump(const Node* target, const ValueVector& parameter)
{
    // Scrolling comes first, because the target's place in the window is worked out from where it
    // stands afterwards.
    if (target)
        ScrollView::pullIntoView(target);
    const Vec2 shift{parameter[SHIFT_X].asFloat(), parameter[SHIFT_Y].asFloat()};
    // A missing target is put NOWHERE, which has to lie outside the window. So a missing target
    // and one that is off the window both give null, and Tutorial::show() then lets the step wait.
    const Vec2 at = target ? target->toWorld(target->size().center()) + shift : NOWHERE;
    if (!window().contains(at))
        return nullptr;

    BlockLayer* overlay = create(parameter, &BlockLayer::jump);
    const Size size = tutorial->step().scenarios == HUB ? HUB_TARGET : TARGET;
    // The rectangle is centred on the point: around (300, 200) a TARGET of 90 by 40 takes touches
    // from x 255 to 345 and y 180 to 220.
    overlay->touchRect = {at.x - size.width / 2, at.y - size.height / 2, size.width, size.height};
    overlay->add(createShadeAround(Sprite::create("ui_tutorail_block.png"), at));
    overlay->add(createHalo(), {.at = at});

    const auto& look = HANDS[std::min<size_t>(parameter[HAND].asUnsigned(), std::size(HANDS) - 1)];
    Sprite* hand = overlay->add(createTappingHand(), {.at = at + look.at});
    hand->setScale(look.scaleX, 1);
    hand->setRotation(look.rotation);

    overlay->speech = overlay->add(Speech::createBubble(parameter, at));
    return overlay;
}

BlockLayer* BlockLayer::createWithRaid(Node* screen, const ValueVector& parameter)
{
    auto* map = dynamic_cast<GuidedMap*>(screen);
    const int level = parameter[LEVEL].asInt();
    // The order matters: the panel is opened only for an active level, and levelCell() below looks
    // in the list that this call brings up.
    if (!map || !user->getLevelIsActivity(std::to_string(level)) || !map->openPanelWithLevel(level))
        return nullptr;
    const Node* cell = map->levelCell(parameter[CELL].asInt());
    if (!cell)
        return nullptr;
    BlockLayer* overlay = createWithJump(cell->child(CELL_BUTTON), parameter);
    // Only the picture of a jump is wanted. The touch must start the battle through the map, so
    // jump(), which would read a button from the list, is replaced.
    if (overlay)
        overlay->done = &BlockLayer::startBattle;
    return overlay;
}

BlockLayer* BlockLayer::createWithBattle(Vec2 at, TutorialDir gesture, int tiles)
{
    // The row's left end, with the tiles centred on the point: for x 400 and 3 tiles it is 400 -
    // 150 + 5 = 255. The tiles then start at 255, 355 and 455, and a swipe is 310 long.
    const Vec2 row{std::trunc(at.x - TILE / 2 * float(tiles) + 5), at.y};
    const float length = TILE * float(tiles) + 10;
    Node* highlighted = Node::create();
    for (int i = 0; i < tiles; ++i)
        highlighted->add(Sprite::create("ui_zhandou_yuansu1.png"), {.at = {TILE * float(i), 0}, .anchor = MIDDLE_LEFT});

    BlockLayer* overlay = create(tutorial->step().parameter, nullptr);
    overlay->add(createShadeAround(highlighted, row));
    if (gesture == TutorialDir::Tap)
        overlay->add(createTappingHand(), {.at = at});
    else if (gesture == TutorialDir::SwipeUp)
        overlay->add(createSwipingHand(at, {0, length}));
    else if (gesture == TutorialDir::SwipeRight)
        overlay->add(createSwipingHand(row, {length, 0}))->setScale(-1, 1);
    overlay->add(Speech::createBubble(overlay->parameter, at, OVER_BATTLE));
    return overlay;
}

// The two rings take turns.
Node* BlockLayer::createHalo()
{
    const auto ring = [](float firstScale, Action firstFade, float secondScale, Action secondFade) {
        Sprite* halo = Sprite::create("ui_tutorail_halo.png");
        halo->run(forever({together({scaleTo(0.5f, firstScale), std::move(firstFade)}),
                           together({scaleTo(0.5f, secondScale), std::move(secondFade)})}));
        return halo;
    };
    Node* halo = Node::create();
    // After half a second this ring is opaque at scale 2 while the other is clear at scale 1;
    // after the next half it is clear at 1.3 and the other opaque at 1.7.
    halo->add(ring(2, fadeIn(0.5f), 1.3f, fadeOut(0.5f)));
    halo->add(ring(1, fadeOut(0.5f), 1.7f, fadeIn(0.5f)));
    return halo;
}

// What lies on such a part counts as lying on what holds that.
static bool isPassed(const Node* part)
{
    return part->tag() == NO_TAG || dynamic_cast<const Menu*>(part) || dynamic_cast<const ScrollView*>(part);
}

// The nearest to which the tags lead from there.
static Node* follow(const ValueVector& tags, int next, Node* from)
{
    // All tags are used up, so the path ends at this part.
    if (next == tags.size())
        return from;
    std::vector<Ref<Node>> parts = from->children();
    // The search goes breadth first: children of passed parts join the end of the list, so nearer
    // parts are tried before deeper ones. The list grows during the loop, hence the index instead
    // of iterators, and the copied Ref below instead of a reference into it.
    for (size_t i = 0; i < parts.size(); ++i)
    {
        const Ref<Node> part = parts[i];
        // Skips all that lies on a hidden part as well.
        if (!part->visible())
            continue;
        // A matching tag isn't final. For the path 2, 5 a part tagged 2 with no 5 on it is given
        // up, and the search goes on to the next part tagged 2.
        if (part->tag() == tags[next].asInt())
            if (Node* found = follow(tags, next + 1, part))
                return found;
        if (isPassed(part))
            std::ranges::copy(part->children(), std::back_inserter(parts));
    }
    return nullptr;
}

Node* BlockLayer::getDeepNode(const Value& path, Node* screen)
{
    const ValueVector tags = path.type() == Value::Type::VECTOR ? path.asVector() : ValueVector{path};
    Node* target = follow(tags, 0, screen);
    // A leading 1 is first taken as a real tag. Only if that fails is it dropped: 1, 77 then looks
    // for 77 on the screen, and 1 alone gives the screen itself.
    return target || tags[0].asInt() != SCREEN ? target : follow(tags, 1, screen);
}

// --- Over a screen

bool BlockLayer::init()
{
    setTag(TAG);
    setZ(Z);
    // done is read when a touch begins, not here, so the factories may set or replace it after
    // init().
    onTouch({.began = [this](const Touch&) { return done != nullptr; },
             .ended = [this](const Touch& touch) { touched(touch); },
             .cancelled = [](const Touch&) {}});
    return true;
}

void BlockLayer::cover(BaseLayer* screen)
{
    screen->remove(TAG); // the step has been shown there before
    // Puts the overlay's origin at the window's, so that the window coordinates used by the
    // factories and touchRect fit wherever the screen stands.
    screen->add(this, {.at = screen->toLocal({})});
    screen->setEnableAllButtons(false);
}

Ref<BaseLayer> BlockLayer::uncover()
{
    // Looked up while the overlay still hangs on the screen. The Ref keeps the screen alive for
    // the caller, whose next calls may close it.
    BaseLayer* screen = screenOf(this);
    removeFromParent();
    // Has to precede any press by the guide: PetPicker::clickButton(), for one, ignores its sender
    // while the buttons are off.
    screen->setEnableAllButtons(true);
    return screen;
}

void BlockLayer::touched(const Touch& touch)
{
    // A touch that brings a line never completes the step, even on the target. With three lines
    // the first is there from the start, two touches bring the others, and the third can complete
    // the step.
    if (speech && !speech->ended())
        speech->showNext();
    else if (touchRect.contains(touch.at))
        (this->*done)();
}

void BlockLayer::endTalk()
{
    const Ref<BaseLayer> screen = uncover();
    // Whoever passed a callback decides how to go on; the guide isn't advanced here then.
    if (talkEnded)
        talkEnded();
    else
        tutorial->nextStep(screen);
}

// The next step is there before the button opens the screen that shows it.
void BlockLayer::jump()
{
    const Ref<BaseLayer> screen = uncover();
    const int button = parameter[BUTTON].asInt();
    if (button >= 0)
    {
        tutorial->nextStep();
        screen->press(button);
        return screen->checkTutorialSoon();
    }

    // With -3 the screen's handler already finds the next step as the current one; with -2 it
    // still runs under this step. With another negative number, such as -1, this step stays the
    // current one.
    if (button == NEXT_STEP_THEN_TOUCH)
        tutorial->nextStep();
    // With a popup open the screen beneath must not get the touch.
    if (TouchListener* listener = screen->getTouchListener(); listener && !screen->hasPopup())
    {
        // In the middle of the target, which is smaller than what the guide accepts.
        const Vec2 at = touchRect.origin() + touchRect.size().center();
        const Touch touch{at, at, at};
        listener->began(touch);
        listener->ended(touch);
    }
    if (button == TOUCH_THEN_NEXT_STEP)
        tutorial->nextStep();
    if (button == TOUCH_THEN_NEXT_STEP || button == NEXT_STEP_THEN_TOUCH) // others only pass the touch on
        screen->checkTutorialSoon();
}

void BlockLayer::startBattle()
{
    const Ref<BaseLayer> screen = uncover();
    // The cast to a reference would throw for any other screen. createWithRaid(), which alone sets
    // this method, has made sure that the screen is a map.
    dynamic_cast<GuidedMap&>(*screen).startBattle(parameter[CELL].asInt());
    tutorial->nextStep();
}
