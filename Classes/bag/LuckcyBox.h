#pragma once

#include "ui/HttpDelegate.h"

class AmountChooser;

// A gift box of which the player may choose what it holds. Several are opened at once, with the same choice.
//
//     openPopup(LuckcyBox::create(boxID));
class LuckcyBox : public HttpDelegate
{
public:
    static LuckcyBox* create(int boxID) { return make<LuckcyBox>(boxID); }
    explicit LuckcyBox(int boxID) : boxID(boxID) {}
    bool init() override;

private:
    void addAmount(Node* panel);
    void answered(Package& reply) override;
    void readChoices(Package& reply);
    void showChoices(const ValueVector& choices);
    void choose(int number);
    void confirm();
    void readGift(Package& reply);

    SpriteSheets sheets{"sign.plist"};
    const int boxID;
    ScrollView* list = nullptr;
    std::vector<Node*> icons; // of the choices
    int chosen = NO_TAG;
    Node* tick = nullptr;             // on the chosen one
    AmountChooser* chooser = nullptr; // null for a single box
};
