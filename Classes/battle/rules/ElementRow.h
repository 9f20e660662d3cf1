#pragma once

#include <array>
#include <vector>

class Dice;
class Guidance;
class SkillBook;

using ElementCounts = std::array<int, 8>; // by element type, 1 to 7

// One side's tiles, as element types, and the two that come next. Place 0 is the right end, where the oldest lie. An
// element is drawn as long as a living fighter of the side carries it.
class ElementRow
{
public:
    static constexpr int MOST = 9;

    ElementRow() = default;
    ElementRow(SkillBook& book, Dice& dice, Guidance& guidance, const ElementCounts& comboLevels);

    const std::vector<int>& tiles() const { return elementVec; }
    const std::vector<int>& preview() const { return prevElementVec; } // the first lands first
    int size() const { return int(elementVec.size()); }
    int fighters(int element) const { return elementTypeCount[element]; }          // who carry it now
    int firstFighters(int element) const { return initElementTypeCount[element]; } // who did in the beginning

    void fill(int count);
    void topUp(); // the preview lands on the left, perhaps with one more; what finds no place is lost
    void updateFighters(const ElementCounts& counts); // tiles that nobody carries any more go

    int frontRun() const;            // how many equal tiles lie at the right end
    void take(int first, int count); // fired or thrown away

private:
    int carriedElement(int wanted); // another by chance if nobody carries it
    int getRandElementType();
    void updatePrevElement();
    void addElement(int element);
    void getExtraElement();

    SkillBook* book = nullptr;
    Dice* dice = nullptr;
    Guidance* guidance = nullptr;
    ElementCounts comboLevels{};
    ElementCounts elementTypeCount{};
    ElementCounts initElementTypeCount{};
    int totalElementRatio = 0; // the sum of all weights
    std::vector<int> elementVec;
    std::vector<int> prevElementVec;
};
