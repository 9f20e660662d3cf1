/*
 * Keeps nodes only for the rows in view. reload() turns the row heights into running totals in
 * ends, and fill() searches these for the range that the offset shows, puts aside the rows outside
 * it and makes those that are new. Nodes go round between shown and spare, and both hold
 * references, so a row outlives its removal from the container.
 */
#include "engine/scene/TableView.h"

#include <algorithm>

TableView* TableView::create(Size view, Rows rows)
{
    auto* table = make<TableView>(std::move(rows));
    table->setSize(view);
    table->reload();
    return table;
}

void TableView::reload()
{
    ends.clear();
    float total = 0;
    for (int i = 0, count = rows.count(); i < count; ++i)
        ends.push_back(total += rows.size(i).height);
    setContentSize({width(), total});

    // Emptied first, so that fill() makes each row anew, even one with the same index.
    for (const auto& [index, row] : std::exchange(shown, {}))
        putAside(row);
    setOffset({0, minOffset().y});
    fill();
}

void TableView::setSize(Size view)
{
    ScrollView::setSize(view);
    fill();
}

void TableView::update(int index)
{
    const auto found = shown.find(index);
    if (found == shown.end())
        return;
    // The row goes on top of spare and show() takes from there, so make gets this very node as
    // old.
    putAside(found->second);
    show(index);
}

Node* TableView::row(int index) const
{
    const auto found = shown.find(index);
    return found == shown.end() ? nullptr : found->second.get();
}

void TableView::fill()
{
    // For rows of 40, 60 and 50, ends is 40, 100, 150. With a view of 80 and an offset of -20, top
    // is 150 - 20 - 80 = 50 and the bottom 130, which gives first = 1 and end = 3. Rows that only
    // touch an edge stay out.
    const float top = contentSize().height + offset().y - height(); // of the view, below the top of the content
    const auto last = std::ranges::lower_bound(ends, top + height());
    const int first = int(std::ranges::upper_bound(ends, top) - ends.begin());
    const int end = std::min(int(last - ends.begin()) + 1, int(ends.size()));

    std::erase_if(shown, [&](const auto& entry) {
        const bool gone = entry.first < first || entry.first >= end;
        if (gone)
            putAside(entry.second);
        return gone;
    });
    for (int i = first; i < end; ++i)
        if (!shown.contains(i))
            show(i);
}

void TableView::show(int index)
{
    Ref<Node> old;
    if (!spare.empty())
    {
        old = spare.back();
        spare.pop_back();
    }
    const Ref<Node> row = rows.make(index, old);
    // A null row is entered too, so that fill() does not ask for it again while it is in view.
    shown[index] = row;
    if (!row)
        return;
    const float middle = contentSize().height - ends[index] + rows.size(index).height / 2;
    center(container()->add(row.get()), {width() / 2, middle});
}

void TableView::putAside(Node* row)
{
    if (!row)
        return;
    spare.push_back(row);
    row->removeFromParent();
}

void TableView::touchEnded(const Touch& touch)
{
    // Read before the base class handles the end of the touch, which may change both.
    const bool tap = hasFinger() && !dragging();
    ScrollView::touchEnded(touch);
    const Node* touched = tap ? rowAt(touch) : nullptr;
    const auto found = std::ranges::find_if(shown, [&](const auto& entry) { return entry.second == touched; });
    // The search for a null touched could hit a null row, hence the test. The extra reference
    // keeps the row alive if the callback reloads the table.
    if (touched && found != shown.end() && rows.tapped)
        rows.tapped(found->first, Ref<Node>(found->second));
}
