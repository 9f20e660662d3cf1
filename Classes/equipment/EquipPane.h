#pragma once

#include "equipment/EquipColumn.h"
#include "pets/PetBench.h"

#include <array>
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
    static constexpr int FIRST_NEED = 141; // tags by which guided steps find what a step takes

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

    struct Bonus
    {
        int attribute; // 0: none
        bool isShare;  // 0.1 is 10 %
        float value;
    };
    using Bonuses = std::array<Bonus, 2>;
    // By the columns of a row: KIND_type1, KIND_value_type1, ... The value is for the pane to say.
    static Bonuses bonusesIn(const Value& row, const std::string& kind,
                             const std::function<float(const std::string& place)>& value);
    static std::vector<AttributeLine> linesFor(const Bonuses& bonuses);

    // Now and next. At the highest step there is no next one, but the same once more, as being full.
    void addSteps(const Bonuses& now, const EquipState& next, const Bonuses& then);
    void addSteps(const Bonuses& full);
    void addTitle(const std::string& text); // of the lower half
    void addEnd();                          // there: nothing more can be done

    // The server has raised the piece: a field of its record. It is shown once the effect is over.
    void raised(const char* field, int value, const char* title);
    void raisedForItems(Package& reply, const char* field, const char* title);

private:
    void addFlash(float x);
    void addArrowPart(const char* picture, Vec2 at, float wait, float fade);

    Node* title = nullptr;
};
