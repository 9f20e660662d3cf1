#pragma once

#include "ui/SuccessPopup.h"

// A pet has evolved: its head and attributes before and after, and the talent that this has opened.
class PetEvoUpdata : public SuccessPopup
{
public:
    static constexpr int TAG = 10008; // by which a guided step finds this popup

    static PetEvoUpdata* create(const ValueMap& before, const ValueMap& after) // records of the pet
    {
        return make<PetEvoUpdata>(before, after);
    }
    PetEvoUpdata(const ValueMap& before, const ValueMap& after) : before(before), after(after) {}
    bool init() override;

private:
    std::string newTalent() const;

    SpriteSheets sheets{"jinhuachenggong1.plist"};
    const ValueMap before, after;
};
