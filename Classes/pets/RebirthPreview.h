#pragma once

#include "pets/RebirthOffer.h"
#include "ui/BaseLayer.h"

class TitledPanel;

// What a rebirth gives back and what it costs, before it happens. The player may want all of it back for more diamonds.
class RebirthPreview : public BaseLayer
{
public:
    using Decided = Callback<void(Returns returns)>;
    static RebirthPreview* create(const std::string& petID, Rebirth kind, const RebirthTables& tables, Decided decided)
    {
        return make<RebirthPreview>(petID, kind, tables, std::move(decided));
    }
    RebirthPreview(const std::string& petID, Rebirth kind, const RebirthTables& tables, Decided decided)
        : petID(petID), kind(kind), tables(tables), decided(std::move(decided))
    {
    }
    bool init() override;

private:
    void addChoice(TitledPanel* panel);
    void choose(Returns returns);
    void confirm();
    void rebear();

    const std::string petID;
    const Rebirth kind;
    const RebirthTables& tables; // of the screen below
    const Decided decided;
    Returns returns = Returns::A_PART;
    RebirthOffer offer;
    ScrollView* list = nullptr;
    Label* price = nullptr;
    Node* tick = nullptr; // null where there is no choice
};
