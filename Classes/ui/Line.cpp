/*
 * Measures the tallest part before adding the first, because the parts are placed at half that
 * height. The width then grows with each part: widths 40 and 20 with a gap of 3 before the second
 * give 63.
 */
#include "ui/Line.h"

#include <algorithm>

Node* createLine(const std::vector<LinePart>& parts)
{
    Size size;
    for (const LinePart& part : parts)
        size.height = std::max(size.height, part.node->box().height);

    Node* line = Node::create();
    for (const LinePart& part : parts)
    {
        line->add(part.node, {.at = {size.width + part.gap, size.height / 2}, .anchor = MIDDLE_LEFT});
        size.width += part.gap + part.node->box().width;
    }
    line->setSize(size);
    line->setAnchor(CENTER);
    return line;
}
