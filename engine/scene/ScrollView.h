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

struct Tapped
{
    Node* row = nullptr; // null if that was no tap, or beside the rows
    int part = NO_TAG;   // the front-most of the row's children with a tag that lies under the touch
};

// A window onto a larger container, which a finger or code moves. What scrolls is added to container(). Of that, what
// lies further off than the window is large isn't drawn.
//
// The offset is the container's position. Unless the view bounces, it is held between view minus content and 0 when the
// content is at least as large as the view; a new size alone leaves it as it is.
//
// Own touch on: it scrolls, but the screen behind it still gets every touch, and so do buttons in it until it
// scrolls. Own touch off: the screen hands it the touches with touchBegan, touchMoved and touchEnded.
class ScrollView : public Node
{
public:
    static ScrollView* create(Size view, Scroll direction = Scroll::VERTICAL);
    explicit ScrollView(Scroll direction = Scroll::VERTICAL);
    bool init() override;

    Node* container() const { return content; }
    // setSize() is for the window; the content keeps its size.
    Size contentSize() const { return content->size(); }
    void setContentSize(Size size);

    Vec2 offset() const { return content->position(); }
    void setOffset(Vec2 offset, float seconds = 0);
    Vec2 minOffset() const;
    Vec2 maxOffset() const;
    void lowerMaxOffset(float amount) { lowered += amount; } // adds up: a chat drops old rows while it is read
    void setBounces(bool bounces) { this->bounces = bounces; }
    void setOwnTouch(bool on);
    void onScroll(Callback<void()> callback) { scrolled = std::move(callback); } // by finger, coasting or code

    bool touchBegan(const Touch& touch); // refused outside the window
    void touchMoved(const Touch& touch);
    void touchEnded(const Touch&) { letGo(); }
    bool dragging() const { return tooFarForTap; } // the finger has moved too far for a tap; holds until the next tick

    // Fills the view with rows from the top down, centred, `gap` points above each and below the last. A short
    // list hangs from the top of the view. What was in it and is no row goes. A view that scrolls sideways is filled
    // from the left.
    void stack(const std::vector<Node*>& rows, float gap = 0) { stack(rows, gap, gap); }
    void stack(const std::vector<Node*>& rows, float gap, float edge); // edge: before the first and after the last
    // From the top down in columns, each cell in the middle of its own. One as wide as the view, such as a heading, has
    // a line to itself.
    void stackInColumns(int columns, const std::vector<Node*>& cells, float gap, float edge);
    // After a change: `fill` stacks the rows anew, and what the player has scrolled to stays in view.
    void refill(const std::function<void()>& fill);
    // The child of the container under the touch, or null. What lies behind the rows (z below 0) is none.
    Node* rowAt(const Touch& touch) const;
    Node* tappedRow(const Touch& touch) const; // the same where a touch ended; null if that was no tap
    // What a touch that has ended meant:
    //
    //     const auto [card, part] = list->tapped(touch);
    //     if (part == HEAD)
    //         openScreen(Screens::petDetail(card->name()));
    Tapped tapped(const Touch& touch) const;

    // Scrolls to a row, as far as the list reaches: into the middle of the view, or so many points from its beginning.
    //
    //     list->reveal(row);
    //     list->reveal(card, 180);
    void reveal(const Node* row, std::optional<float> room = {}, float seconds = 0);
    // Pulls all lists that a node lies in, however deep, until it can be seen. Those that show it already stay.
    static void pullIntoView(const Node* node);

    // Two pictures, each of which is seen while there is more on its side.
    //
    //     list->setEndMarks(upArrow, downArrow);
    void setEndMarks(Node* before, Node* after);

protected:
    void drawTree(Canvas& canvas) override;
    bool letsTouchThrough(Vec2 worldPoint) const override;

private:
    void replace(const std::vector<Ref<Node>>& rows);
    void line(const std::vector<Ref<Node>>& rows, float gap, float edge);
    void showEndMarks();
    Vec2 held(Vec2 offset) const;
    void place(Vec2 offset);
    Vec2 possible(Vec2 way) const;
    void scroll(Vec2 way, float seconds = 0);
    void feelSpeed(float seconds);
    void letGo();
    void coast(float seconds);

    Ref<Node> content;
    const Scroll direction;
    bool bounces = false;
    float lowered = 0;
    TouchListener* listener = nullptr;
    Callback<void()> scrolled;
    Weak<Node> markBefore, markAfter;

    bool touching = false;
    bool tooFarForTap = false;
    Vec2 finger; // where it came down, then up to where the content has followed it
    Vec2 pulled; // since the last tick
    Vec2 speed;  // points a second
};
