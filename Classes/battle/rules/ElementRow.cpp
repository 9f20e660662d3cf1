/*
 * Supplies one side with tiles and fires none itself. updateFighters sets the counts and the sum
 * of weights from which every random tile is drawn, so it has to run before fill, or no tile
 * appears. After that topUp moves the preview into the row and draws a new one, with guided tiles
 * taking precedence over chance. The dice are shared, so the number and order of rolls are part of
 * the result.
 */
#include "battle/rules/ElementRow.h"

#include "battle/rules/Dice.h"
#include "battle/rules/Guidance.h"
#include "battle/rules/SkillBook.h"

#include <algorithm>

namespace
{
constexpr int PREVIEW = 2;
constexpr int TYPES = 7;
}

ElementRow::ElementRow(SkillBook& book, Dice& dice, Guidance& guidance, const ElementCounts& comboLevels)
    : book(&book), dice(&dice), guidance(&guidance), comboLevels(comboLevels)
{
}

void ElementRow::fill(int count)
{
    // Without guided tiles the list holds zeros. Nobody is counted under element 0, so
    // carriedElement turns each into a random one.
    std::vector<int> elements = guidance->firstTiles();
    if (elements.empty())
        elements.resize(std::clamp(count, 0, MOST));
    for (const int element : elements)
        addElement(carriedElement(element));
    updatePrevElement();
}

void ElementRow::topUp()
{
    for (const int element : prevElementVec)
        addElement(element);
    if (!guidance->isActive())
        getExtraElement();
    updatePrevElement();
}

void ElementRow::addElement(int element)
{
    if (element > 0 && size() < MOST)
        elementVec.push_back(element);
}

// One at the most.
void ElementRow::getExtraElement()
{
    for (int element = 1; element <= TYPES; ++element)
    {
        if (elementTypeCount[element] == 0)
            continue;
        // Each carried element gets its own roll, lower numbers first. Level 3 with a factor of
        // 0.01 wins on 1 to 300 of 10000.
        const float chance = float(comboLevels[element]) * book->extraTileFactor;
        if (float(dice->roll(1, 10000)) <= chance * 10000)
            return addElement(element);
    }
}

void ElementRow::updatePrevElement()
{
    std::vector<int> elements = guidance->nextTiles();
    // Cuts a longer guided list and fills a shorter one with zeros, which are then drawn by
    // chance.
    elements.resize(PREVIEW);
    prevElementVec.clear();
    for (const int element : elements)
        if (const int carried = carriedElement(element))
            prevElementVec.push_back(carried);
}

int ElementRow::carriedElement(int wanted)
{
    return elementTypeCount[wanted] > 0 ? wanted : getRandElementType();
}

// 0: nobody carries any element.
int ElementRow::getRandElementType()
{
    if (totalElementRatio == 0)
        return 0;
    // With elementWeight 10, two carriers of element 1 and one of element 3 weigh 12 and 11. A
    // roll of 15 leaves 3 after element 1, so element 3 is drawn.
    int rest = dice->roll(1, totalElementRatio);
    for (int element = 1; element <= TYPES; ++element)
        if (elementTypeCount[element] > 0 && (rest -= book->elementWeight + elementTypeCount[element]) <= 0)
            return element;
    return 0;
}

void ElementRow::updateFighters(const ElementCounts& counts)
{
    ElementCounts gone{};
    totalElementRatio = 0;
    for (int element = 1; element <= TYPES; ++element)
    {
        gone[element] = elementTypeCount[element] > 0 && counts[element] == 0;
        elementTypeCount[element] = counts[element];
        if (initElementTypeCount[element] == 0)
            initElementTypeCount[element] = counts[element];
        if (counts[element] > 0)
            totalElementRatio += book->elementWeight + counts[element];
    }
    const auto isGone = [&](int element) { return gone[element]; };
    std::erase_if(elementVec, isGone);
    // The whole preview is drawn again, not just the lost tile. This needs the new counts and sum
    // from the loop above.
    if (std::ranges::any_of(prevElementVec, isGone))
        updatePrevElement();
}

int ElementRow::frontRun() const
{
    // In an empty row the test is never called, so elementVec[0] isn't read and the result is 0.
    const auto other = std::ranges::find_if(elementVec, [this](int element) { return element != elementVec[0]; });
    return int(other - elementVec.begin());
}

void ElementRow::take(int first, int count)
{
    const int from = std::clamp(first, 0, size()), to = std::clamp(first + count, from, size());
    elementVec.erase(elementVec.begin() + from, elementVec.begin() + to);
}
