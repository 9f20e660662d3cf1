#pragma once

#include "engine/scene/Node.h"

enum class Scroll
{
    VERTICAL,
    HORIZONTAL,
    BOTH
};

// More than 20 points of movement are no tap.
constexpr float TAP_TRAVEL = 20;

// A window onto a larger container, which a finger or code moves. The offset is the container's position; without
// bounce it is held between view minus content and 0 when the content is at least as large as the view.
// Own touch on: it scrolls, but the screen behind it still gets every touch, and so do buttons in it until it
// scrolls. Own touch off: the screen hands it the touches with touchBegan, touchMoved and touchEnded.
class ScrollView : public Node
{
public:
    static ScrollView* create(Size view, Scroll direction = Scroll::VERTICAL, Node* container = nullptr);
    bool init() override;

    Node* container() const { return content; }
    void setSize(Size view) override; // the window; the content keeps its size
    Size contentSize() const { return content->size(); }
    void setContentSize(Size size);

    Vec2 offset() const { return content->position(); }
    void setOffset(Vec2 offset, float seconds = 0);
    Vec2 minOffset() const;
    Vec2 maxOffset() const;
    void lowerMaxOffset(float amount); // adds up: a chat drops old rows while it is read
    void setBounces(bool bounces) { this->bounces = bounces; }
    void setDirection(Scroll direction) { this->direction = direction; }
    void setOwnTouch(bool on);
    void onScroll(Callback<void()> callback) { scrolled = std::move(callback); } // by finger, coasting or code

    bool touchBegan(const Touch& touch); // refused outside the window
    void touchMoved(const Touch& touch);
    void touchEnded(const Touch& touch);
    bool dragging() const; // the finger has moved too far for a tap

    // Fills the view with rows from the top down, centred, `gap` points above each and below the last. A short
    // list hangs from the top of the view.
    void stack(const std::vector<Node*>& rows, float gap = 0);
    Node* rowAt(const Touch& touch) const; // the child of the container under the touch, or null

protected:
    void drawTree(Canvas& canvas) override;
    bool letsTouchThrough(Vec2 worldPoint) const override;

private:
    void coast(float seconds);
    void place(Vec2 offset);

    Node* content = nullptr;
    Scroll direction = Scroll::VERTICAL;
    bool bounces = true;
    bool touching = false;
    bool tooFarForTap = false;
    float lowered = 0;
    Vec2 speed;
    TouchListener* listener = nullptr;
    Callback<void()> scrolled;
};
