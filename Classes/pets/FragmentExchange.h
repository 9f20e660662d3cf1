#pragma once

#include "ui/HttpDelegate.h"

// Turns universal fragments into those of one pet, one for one, as often as the player likes. The screen below is told
// of each exchange by its updataUserInfo().
//
//     openPopup(FragmentExchange::create(petID));
class FragmentExchange : public HttpDelegate
{
public:
    static FragmentExchange* create(const std::string& petID) { return make<FragmentExchange>(petID); }
    explicit FragmentExchange(const std::string& petID);
    bool init() override;

private:
    void answered(Package& reply) override;
    Node* addIcon(Node* panel, int itemID, float x);
    void exchange(int most);
    void celebrate();
    void showCount(Node* icon);

    SpriteSheets sheets{"updataclipeffect.plist"};
    const int universal;
    const int fragment; // of the pet
    Node* from = nullptr;
    Node* arrow = nullptr;
    Node* to = nullptr;
    int asked = 0;
};
