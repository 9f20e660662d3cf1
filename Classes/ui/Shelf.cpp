/*
 * Fills a scrolling list with cells in two rows, replacing what it held. One running corner places
 * the cells from left to right and starts again at half height for the lower row.
 */
#include "ui/Shelf.h"

#include <algorithm>

namespace
{
constexpr float FIRST_WAIT = 0.09f, NEXT_WAIT = 0.06f, GROWTH = 0.07f; // seconds

// A few offers fill the lower row first.
int upperRowOf(int cells)
{
    // 5 cells give 2 above and 3 below, 9 give 4 and 5. At least one stands above, so 2 cells are
    // split 1 and 1.
    return std::max(1, cells < 7 ? cells - 3 : cells / 2);
}

void popIn(Node* cell, float wait)
{
    cell->setScale(0);
    cell->run({delay(wait), backOut(scaleTo(GROWTH, 1))});
}
}

void fillShelf(ScrollView* shelf, const std::vector<Node*>& cells, float gap)
{
    Node* container = shelf->container();
    container->removeChildren();
    float wait = FIRST_WAIT, widest = 0;
    Vec2 corner{0, shelf->height()}; // the upper left one of the next cell
    for (int i = 0, upper = upperRowOf(int(cells.size())); i < int(cells.size()); ++i)
    {
        if (i == upper)
            corner = {0, shelf->height() / 2};
        Node* cell = container->add(cells[i], {.anchor = CENTER});
        cell->setPosition(corner + Vec2{cell->width() / 2, -cell->height() / 2});
        // Cells that start beyond the right edge keep their full size and take no turn in the
        // waiting.
        if (corner.x < shelf->width())
        {
            popIn(cell, wait);
            wait += NEXT_WAIT;
        }
        widest = std::max(widest, corner.x + cell->width());
        corner.x += cell->width() + gap;
    }
    shelf->setContentSize({widest, shelf->height()});
    shelf->setOffset({});
}
