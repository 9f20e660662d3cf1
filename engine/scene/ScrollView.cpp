/*
 * Moves a content node behind a clipped window by changing its position, the offset. Scrolling
 * ends in place(), which limits it unless the view bounces, updates the end marks and calls the
 * scroll callback. A finger goes through touchBegan(), touchMoved() and letGo(), after which
 * coast() runs the speed down; that and a timed setOffset() share one timer name, so starting one
 * ends the other. The stacking methods swap the rows, lay them out, set the content size and only
 * then go to the beginning, since the bounds depend on the size.
 */
#include "engine/scene/ScrollView.h"

#include "engine/draw/Canvas.h"
#include "engine/scene/Stagehand.h"

#include <algorithm>
#include <cmath>

namespace
{
constexpr char SCROLLING[] = "scrolling"; // the one timer: a finger, coasting or code moves the content, never two

constexpr float KEPT_SPEED = 0.05f;   // what is left of it after a second of coasting
constexpr float STANDSTILL = 10;      // points a second
constexpr float SPRING = 12;          // how many times its distance a second it would go back to the bounds
constexpr float AT_THE_BOUNDS = 0.5f; // points

// In a view of 300, content of 500 gives a min of -200, and -250 becomes -200; content of 100
// gives a min of 200, and the offset is left alone. Where max has sunk below min, min wins.
float hold(float offset, float min, float max)
{
    const bool smallerThanView = min > 0;
    return smallerThanView ? offset : std::max(min, std::min(max, offset));
}

std::vector<Ref<Node>> present(const std::vector<Node*>& nodes)
{
    std::vector<Ref<Node>> found;
    for (Node* node : nodes)
        if (node)
            found.emplace_back(node);
    return found;
}

// Also of a row that is yet to pop in from nothing.
Rect fullBox(Node* row)
{
    const Vec2 scale{row->scaleX(), row->scaleY()};
    row->setScale(1);
    const Rect box = row->box();
    row->setScale(scale.x, scale.y);
    return box;
}

// Whatever its anchor and scale.
void center(Node* row, Vec2 place)
{
    const Rect box = fullBox(row);
    row->setPosition(row->position() + place - box.origin() - box.size().center());
}

// More than a window's length before the window or behind it.
bool isFar(float start, float length, float window)
{
    return start + length < -window || start > 2 * window;
}

// The rows. One without a size may reach anywhere.
class Content : public Node
{
    void drawTree(Canvas& canvas) override
    {
        const Size window = parent()->size();
        for (const Ref<Node>& row : children())
        {
            // The box is in the content's space; adding the content's position below gives the
            // window's.
            const auto [x, y, width, height] = row->box();
            const bool hasSize = width > 0 && height > 0;
            if (!hasSize ||
                !(isFar(position().x + x, width, window.width) || isFar(position().y + y, height, window.height)))
                canvas.draw(*row);
        }
    }
};
}

ScrollView* ScrollView::create(Size view, Scroll direction)
{
    auto* scrollView = make<ScrollView>(direction);
    scrollView->setSize(view);
    scrollView->setContentSize(view);
    return scrollView;
}

ScrollView::ScrollView(Scroll direction) : content(make<Content>()), direction(direction) {}

bool ScrollView::init()
{
    add(content.get());
    listener = onTouch({
        .began = [this](const Touch& touch) { return touchBegan(touch); },
        .moved = [this](const Touch& touch) { touchMoved(touch); },
        .ended = [this](const Touch& touch) { touchEnded(touch); },
        .swallow = false,
    });
    Stagehand::overhear(listener);
    return true;
}

void ScrollView::setContentSize(Size size)
{
    content->setSize(size);
    showEndMarks();
}

// --- Offset

Vec2 ScrollView::minOffset() const
{
    // As y grows upwards, the smallest offset shows the top: with 500 in a view of 300, -200 shows
    // the top end and 0 the bottom.
    return {width() - content->width(), height() - content->height()};
}

Vec2 ScrollView::maxOffset() const
{
    return direction == Scroll::HORIZONTAL ? Vec2{-lowered, 0} : Vec2{0, -lowered};
}

Vec2 ScrollView::held(Vec2 offset) const
{
    const Vec2 min = minOffset(), max = maxOffset();
    return {hold(offset.x, min.x, max.x), hold(offset.y, min.y, max.y)};
}

void ScrollView::place(Vec2 offset)
{
    if (!bounces)
        offset = held(offset);
    if (offset == this->offset())
        return;
    content->setPosition(offset);
    showEndMarks();
    scrolled();
}

void ScrollView::setOffset(Vec2 offset, float seconds)
{
    stopTimer(SCROLLING);
    speed = {};
    if (seconds <= 0)
        return place(offset);

    // Held beforehand, so the glide lasts its full time instead of standing at the bound for the
    // rest of it.
    const Vec2 to = bounces ? offset : held(offset);
    everyFrame(SCROLLING, [this, from = this->offset(), to, seconds, passed = 0.f](float tick) mutable {
        passed += tick;
        const float done = std::min(1.f, passed / seconds);
        // Stopped before place(), whose callback may start a new movement under the same name.
        if (done == 1)
            stopTimer(SCROLLING);
        place(from * (1 - done) + to * done);
    });
}

// --- Touch

void ScrollView::setOwnTouch(bool on)
{
    listener->setEnabled(on);
    // Ends a drag under way, which would otherwise still count as touching.
    if (!on)
        letGo();
}

bool ScrollView::touchBegan(const Touch& touch)
{
    tooFarForTap = false;
    if (!contains(touch) || !Stagehand::reachable(*this, touch.at))
        return false;
    touching = true;
    finger = touch.at;
    pulled = speed = {};
    everyFrame(SCROLLING, [this](float seconds) { feelSpeed(seconds); });
    return true;
}

void ScrollView::touchMoved(const Touch& touch)
{
    if (!touching)
        return;
    if (!tooFarForTap)
    {
        const float travelled = finger.distance(touch.at);
        if (travelled <= TAP_TRAVEL)
            return;
        tooFarForTap = true;
        finger += (touch.at - finger) * (TAP_TRAVEL / travelled); // so that the content doesn't jump
        Stagehand::cancelPress(this);
    }
    const Vec2 way = possible(toLocal(touch.at) - toLocal(finger));
    finger = touch.at;
    pulled += way;
    place(offset() + way);
}

// Content that is smaller than the view stays.
Vec2 ScrollView::possible(Vec2 way) const
{
    const Vec2 min = minOffset();
    if (direction == Scroll::VERTICAL || min.x > 0)
        way.x = 0;
    if (direction == Scroll::HORIZONTAL || min.y > 0)
        way.y = 0;
    return way;
}

void ScrollView::scroll(Vec2 way, float seconds)
{
    setOffset(held(offset() + possible(way)), seconds);
}

void ScrollView::feelSpeed(float seconds)
{
    if (seconds <= 0)
        return;
    // Averaged with the last speed: 10 points in 1/60 second are 600, so from rest it becomes 300,
    // then 450. A finger that rests halves it each tick and leaves little to coast on.
    speed = (speed + pulled * (1 / seconds)) * 0.5f;
    pulled = {};
}

void ScrollView::letGo()
{
    if (!touching)
        return;
    touching = false;
    everyFrame(SCROLLING, [this](float seconds) { coast(seconds); });
}

void ScrollView::coast(float seconds)
{
    // Not cleared in letGo(), so tappedRow() still sees the drag while the touch ends.
    tooFarForTap = false;
    // The power makes the decay independent of the tick length: two ticks of 0.5 seconds slow it
    // as much as one of 1.
    speed = speed * std::pow(KEPT_SPEED, seconds);
    Vec2 next = offset() + speed * seconds;
    const Vec2 back = held(next) - next;
    if (!bounces)
        next += back;
    else if (back != Vec2{})
    {
        speed = speed * 0.5f;
        // At 60 ticks a second this takes back 12/60 of the way, 20 of 100 points. The cap keeps a
        // long tick from overshooting, and the last half point goes at once.
        next += back.length() < AT_THE_BOUNDS ? back : back * std::min(1.f, SPRING * seconds);
    }
    // Both are needed: content that is slow but outside the bounds must still spring back. Stopped
    // before place() for the same reason as in setOffset().
    if (speed.length() < STANDSTILL && held(next) == next)
        stopTimer(SCROLLING);
    place(next);
}

// --- Rows

// Those that stay go on with what they do.
void ScrollView::replace(const std::vector<Ref<Node>>& rows)
{
    // Detached first, because removeChildren() would end their actions and timers. The caller's
    // references keep them alive meanwhile.
    for (const Ref<Node>& row : rows)
        row->detach();
    content->removeChildren();
    for (const Ref<Node>& row : rows)
        content->add(row.get());
}

void ScrollView::stack(const std::vector<Node*>& rows, float gap, float edge)
{
    if (direction == Scroll::HORIZONTAL)
        line(present(rows), gap, edge);
    else
        stackInColumns(1, rows, gap, edge);
}

void ScrollView::line(const std::vector<Ref<Node>>& rows, float gap, float edge)
{
    replace(rows);
    float left = edge;
    for (const Ref<Node>& row : rows)
    {
        center(row, {left + row->width() / 2, height() / 2});
        left += row->width() + gap;
    }
    // With edge 10, gap 5 and widths 100 and 50, the middles are at 60 and 140 and `left` ends at
    // 170, so the content is 175 wide. Without rows the sum can be negative.
    setContentSize({std::max(0.f, left - gap + edge), height()});
    setOffset({});
}

void ScrollView::stackInColumns(int columns, const std::vector<Node*>& nodes, float gap, float edge)
{
    const std::vector<Ref<Node>> cells = present(nodes);
    replace(cells);

    struct Line
    {
        int columns;
        std::vector<Node*> cells = {};
    };
    std::vector<Line> lines;
    for (const Ref<Node>& cell : cells)
    {
        const int fitting = cell->width() >= width() ? 1 : columns;
        // A line never mixes kinds: with 3 columns, a heading and four small cells give lines of
        // 1, 3 and 1.
        if (lines.empty() || lines.back().columns != fitting || std::ssize(lines.back().cells) == fitting)
            lines.push_back({fitting});
        lines.back().cells.push_back(cell);
    }

    float bottom = edge;
    // From the last line to the first, as y grows upwards.
    for (auto line = lines.rbegin(); line != lines.rend(); ++line)
    {
        const auto highest = std::ranges::max_element(line->cells, {}, &Node::height);
        const float height = (*highest)->height();
        const float step = width() / float(line->columns);
        float x = step / 2;
        for (Node* cell : line->cells)
        {
            center(cell, {x, bottom + height / 2});
            x += step;
        }
        bottom += height + gap;
    }
    setContentSize({width(), std::max(0.f, bottom - gap + edge)});
    // Shows the top, also of a list shorter than the view: 100 in 300 gives 200, so it hangs from
    // the top edge.
    setOffset({0, minOffset().y});
}

void ScrollView::refill(const std::function<void()>& fill)
{
    // A vertical view is measured from the top: at -150 with a min of -200 that is 50. If the new
    // min is -400, it ends at -350. `fill` must leave the view at its beginning, as stacking does.
    const Vec2 scrolledBy = direction == Scroll::HORIZONTAL ? offset() : Vec2{0, offset().y - minOffset().y};
    fill();
    scroll(scrolledBy);
}

void ScrollView::reveal(const Node* row, std::optional<float> room, float seconds)
{
    const std::vector<Ref<Node>> rows = content->children();
    const auto found = std::ranges::find(rows, row, &Ref<Node>::get);
    if (found == rows.end())
        return;
    const Rect box = fullBox(*found);
    const float left = room.value_or((width() - box.width) / 2);
    const float bottom = height() - room.value_or((height() - box.height) / 2) - box.height;
    // With a room of 20, a row of 40 in a view of 300 belongs at 240. The way is that minus where
    // it stands now; possible() drops an axis that doesn't scroll.
    scroll(Vec2{left, bottom} - box.origin() - offset(), seconds);
}

void ScrollView::pullIntoView(const Node* node)
{
    for (Node* above = node->parent(); above; above = above->parent())
    {
        // Asked anew for each list, since scrolling an inner one has moved the node.
        const Vec2 at = node->toWorld(node->size().center());
        auto* list = dynamic_cast<ScrollView*>(above);
        if (list && !list->letsTouchThrough(at))
            list->scroll(list->size().center() - list->toLocal(at));
    }
}

void ScrollView::setEndMarks(Node* before, Node* after)
{
    markBefore = before;
    markAfter = after;
    showEndMarks();
}

void ScrollView::showEndMarks()
{
    constexpr float SOME = 1; // points
    const Vec2 toMin = offset() - minOffset(), toMax = maxOffset() - offset();
    const bool sideways = direction == Scroll::HORIZONTAL;
    if (markBefore)
        markBefore->setVisible((sideways ? toMax.x : toMin.y) > SOME);
    if (markAfter)
        markAfter->setVisible((sideways ? toMin.x : toMax.y) > SOME);
}

// --- Touches on rows

Node* ScrollView::rowAt(const Touch& touch) const
{
    if (!contains(touch))
        return nullptr;
    for (const Ref<Node>& row : content->children())
        if (row->z() >= 0 && row->contains(touch))
            return row;
    return nullptr;
}

Node* ScrollView::tappedRow(const Touch& touch) const
{
    const bool isTap = !dragging() && touch.travelled() <= TAP_TRAVEL && contains({.at = touch.start});
    return isTap ? rowAt(touch) : nullptr;
}

Tapped ScrollView::tapped(const Touch& touch) const
{
    Node* row = tappedRow(touch);
    if (!row)
        return {};
    const std::vector<Ref<Node>> parts = row->children();
    // From the back of the list, as later children are in front. A part without a tag is skipped,
    // so a tagged one behind it is still found.
    const auto hit = std::find_if(parts.rbegin(), parts.rend(), [&](const Ref<Node>& part) {
        return part->tag() != NO_TAG && part->visible() && part->contains(touch);
    });
    return {row, hit == parts.rend() ? NO_TAG : (*hit)->tag()};
}

// --- The window

void ScrollView::drawTree(Canvas& canvas)
{
    canvas.pushClip({0, 0, width(), height()});
    Node::drawTree(canvas);
    canvas.popClip();
}

bool ScrollView::letsTouchThrough(Vec2 worldPoint) const
{
    // The same rectangle that drawTree() clips to.
    return Rect{0, 0, width(), height()}.contains(toLocal(worldPoint));
}
