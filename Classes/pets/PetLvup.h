#pragma once

#include "pets/PetBench.h"
#include "ui/Screens.h"

// Where pets grow: level, stars, evolution, skills. Its tabs are those of PetUpdataType.
class PetLvup : public PetBench
{
public:
    static constexpr int TAG = 10006; // by which guided steps find it

    static PetLvup* create() { return make<PetLvup>(); }
    PetLvup();

protected:
    std::vector<TabBar::Tab> createTabs() override;
    BenchPane* createPane(int tab) override;

private:
    SpriteSheets sheets{"petlvup.plist", "talentEff.plist", "aoyikaisuo.plist"};
};
