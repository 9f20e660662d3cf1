#pragma once

#include "equipment/EquipColumn.h"
#include "pets/PetBench.h"

#include <functional>

// The tabs of the equipment screen, each in a source file of its own.
BenchPane* createRefinePane();
BenchPane* createStrengthPane();
BenchPane* createEquipStarPane();

// What they have in common: above, the chosen piece as it is and as it would be one step further; below, what the step
// takes.
class EquipPane : public BenchPane
{
protected:
    void fill() final;
    virtual void fillForPiece() = 0;

    int slot = 0;
    EquipState state{};
    Value equip;                    // its row
    Value starRow(int stars) const; // another one for each star

    enum Limit // in the system table
    {
        STRENGTH,
        QUALITY,
        STARS
    };
    static int highest(Limit limit);

    // An attribute of the piece, by the columns of its row: property_type1, property_value_type1, ...
    struct Bonus
    {
        int attribute; // 0: none
        bool isShare;  // 0.1 is 10 %
        float value;
    };
    using Bonuses = std::array<Bonus, 2>;
    static std::vector<AttributeLine> linesFor(const Bonuses& bonuses);

    // Now and next. At the highest step there is no next one, but the same once more, as being full.
    void addSteps(const Bonuses& now, const EquipState& next, const Bonuses& then);
    void addSteps(const Bonuses& full);
    void addTitle(const std::string& text); // of the lower half
    void addEnd();                          // there: nothing more can be done

    // The server has raised the piece. It is shown once the effect is over.
    void raised(const char* title, const std::function<void(ValueMap& piece)>& change);

private:
    void addFlash(int column);
    void addArrowPart(const char* picture, Vec2 at, float wait, float fade);

    Node* title = nullptr;
};
