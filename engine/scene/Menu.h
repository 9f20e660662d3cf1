#pragma once

#include "engine/scene/Node.h"

// A button: one to three nodes of any kind, of which it shows one, and what happens when it is pressed.
// It is as large as its normal node, and works wherever it is added.
//
//     add(MenuItem::create(Sprite::create("close.png"), {this, &RankingList::clickButton}), {.tag = CLOSE});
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
    bool takes(Vec2 worldPoint) const; // a touch there is for it, unless something lies above
    void press();                      // by code, as if tapped; not while it is disabled
    void setPressed(Pressed pressed) { callback = std::move(pressed); }

    Node* normalNode() const { return normal; }
    Node* selectedNode() const { return chosen; }
    Node* disabledNode() const { return off; }
    // Replaceable while shown.
    void setNormalNode(Node* node); // the item takes its size
    void setSelectedNode(Node* node);
    void setDisabledNode(Node* node);

protected:
    void left() override { hold(false); }

private:
    void replace(Ref<Node>& part, Node* node);
    bool hold(bool held); // the finger is on it
    void show();

    Ref<Node> normal, chosen, off;
    Pressed callback;
    bool on = true;
    bool looksSelected = false;
    bool looksDisabled = false;
    bool held = false;
};

// Buttons that are found by tag, turned off or replaced together. Lies at (0, 0) and covers the window.
class Menu : public Node
{
public:
    static Menu* create() { return make<Menu>(); }
    bool init() override;

    void setEnabled(bool enabled) { on = enabled; } // all that lies on it
    bool enabled() const { return on; }

protected:
    bool letsTouchThrough(Vec2) const override { return on; }

private:
    bool on = true;
};
