#pragma once

#include "engine/Engine.h"

class BaseLayer;
class Speech;

// The gesture that the board of a battle waits for.
enum class TutorialDir
{
    Tap = 2,
    SwipeRight = 3,
    SwipeUp = 5
};

// What a guided step lays over its screen. It darkens all but what is meant, says what that is good for, and takes
// every touch. The first touches bring the next line each; then the one on the target does what the step asks for, and
// the guide goes on. Over a battle it only points: the board gets the touches, and the battle removes it by its tag.
class BlockLayer : public Layer
{
public:
    static constexpr int TAG = 10011;

    // From the parameter list of a step. Null where there is nothing to point at.
    static BlockLayer* createWithTalk(const ValueVector& parameter, Callback<void()> ended = {}); // default: next step
    static BlockLayer* createWithJump(const Node* target, const ValueVector& parameter);
    static BlockLayer* createWithRaid(Node* map, const ValueVector& parameter);
    static BlockLayer* createWithBattle(Vec2 at, TutorialDir gesture, int tiles); // of the current step

    bool init() override;
    void cover(BaseLayer* screen); // whose buttons are off until the overlay goes

    // Follows a tag, or a list of tags from part to part, over menus, lists and what has no tag. Null where that leads
    // to nothing that can be seen.
    static Node* getDeepNode(const Value& path, Node* screen);
    static Node* createHalo(); // pulses around its place

private:
    using Done = void (BlockLayer::*)();
    static BlockLayer* create(const ValueVector& parameter, Done done);
    void touched(const Touch& touch);
    Ref<BaseLayer> uncover();
    void endTalk();
    void jump();
    void startBattle();

    ValueVector parameter;
    Done done = nullptr;      // completes the step; null: takes no touch
    Rect touchRect;           // where the touch that does so lands
    Speech* speech = nullptr; // null where nobody speaks
    Callback<void()> talkEnded;
};
