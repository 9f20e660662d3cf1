#pragma once

#include "ui/HttpDelegate.h"
#include "ui/TabBar.h"

class ItemPanel;

// What the player owns, a tab for each kind of it. Beside the list stands what the chosen item is; from there it is
// used, here or on the screen that wants it.
class Bag : public HttpDelegate
{
public:
    static constexpr int TAG = 19;

    static Bag* create() { return make<Bag>(); }
    bool init() override;

    void setShowItemType(int tab);
    void useItem(int itemID, int count);

    void updataUserInfo() override; // also what the bag holds

private:
    void answered(Package& reply) override;
    void initUI();
    void touched(const Touch& touch);
    void fillList();
    void choose(Node* icon);

    SpriteSheets sheets{"bag.plist"};
    TabBar tabs;
    ScrollView* list = nullptr; // the tag of an icon is its item
    Label* nothing = nullptr;   // says that a tab is empty
    ItemPanel* panel = nullptr;
    Ref<Node> frame; // around the chosen icon
    int chosen = NO_TAG;

    int usedItem = 0;
    int usedCount = 0;
};
