#pragma once

#include "pets/PetBench.h"
#include "ui/Screens.h"

// What a pet wears, and how it gets better: quality, strength, stars. Its tabs are those of PetEquipType. Around the
// pet lie its six pieces, one of which is chosen.
class PetEquip : public PetBench
{
public:
    static constexpr int TAG = 10005; // by which guided steps find it

    static PetEquip* create() { return make<PetEquip>(); }
    PetEquip();
    void openWithPet(const std::string& petID, PetEquipType tab, int slot); // slots count from 0

    void selectPet(const std::string& petID) override; // and its first piece
    void selectSlot(int slot);
    int slot() const { return chosenSlot; }
    void rebuild() override;

protected:
    std::vector<TabBar::Tab> createTabs() override;
    BenchPane* createPane(int tab) override;
    void showFigure() override;
    void touched(const Touch& touch) override;

private:
    void showPieces();

    SpriteSheets sheets{"equipeffect.plist", "zhuangbeitexiao.plist"};
    LayerRedTips pieceTips{"PetEquip_Equip"};
    int chosenSlot = 0;
    int shownTab = NO_TAG;
};
