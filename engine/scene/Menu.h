#pragma once

#include "engine/scene/Node.h"

// A button: one to three nodes of any kind, of which it shows one, and what happens when it is pressed.
// It is as large as its normal node.
//
//     menu->add(MenuItem::create(Sprite::create("close.png"), {this, &RankingList::clickButton}), {.tag = CLOSE});
class MenuItem : public Node
{
public:
    using Pressed = Callback<void(Node* item)>;

    static MenuItem* create(Node* normal, Pressed pressed = {});
    static MenuItem* create(Node* normal, Node* selected, Pressed pressed = {});
    static MenuItem* create(Node* normal, Node* selected, Node* disabled, Pressed pressed = {});
    bool init() override;

    // A disabled item takes no touch and lets it through to what lies below.
    void setEnabled(bool enabled);
    bool enabled() const { return on; }
    void setSelected(bool selected); // how it looks, whether enabled or not: the last call wins
    bool selected() const { return looksSelected; }
    void press(); // by code, as if tapped; not while it is disabled
    void setPressed(Pressed pressed) { callback = std::move(pressed); }

    Node* normalNode() const { return normal; }
    Node* selectedNode() const { return chosen; }
    Node* disabledNode() const { return off; }
    // Replaceable while shown.
    void setNormalNode(Node* node); // the item takes its size
    void setSelectedNode(Node* node);
    void setDisabledNode(Node* node);

private:
    friend class Menu;
    void replace(Ref<Node>& part, Node* node);
    void hold(bool held); // the finger is on it
    void show();

    Ref<Node> normal, chosen, off;
    Pressed callback;
    bool on = true;
    bool looksSelected = false;
    bool looksDisabled = false;
    bool held = false;
};

// Holds the buttons of a screen and gives them their touches. Lies at (0, 0) and covers the window.
class Menu : public Node
{
public:
    static Menu* create() { return make<Menu>(); }
    bool init() override;

    void setEnabled(bool enabled) { on = enabled; } // all of its items
    bool enabled() const { return on; }
    bool takes(const MenuItem* item, Vec2 worldPoint) const; // a touch there is for that item
    MenuItem* pressedItem() const { return pressed; }        // the one on which the finger came down, or null

protected:
    void left() override { letGo(); }

private:
    MenuItem* itemAt(Vec2 worldPoint) const;
    bool began(const Touch& touch);
    void moved(const Touch& touch);
    void ended(const Touch& touch);
    MenuItem* letGo();

    Weak<MenuItem> pressed;
    bool on = true;
};
