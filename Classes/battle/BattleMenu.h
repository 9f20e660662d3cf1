#pragma once

#include "battle/rules/BattleType.h"
#include "engine/scene/Menu.h"

#include <string>

class BattleScene;

// The buttons at the right edge: skip, speed, auto and, where a battle can be left, the way out. Each shows whether it
// is locked for the player, and tells why when it is pressed.
class BattleMenu : public Menu
{
public:
    enum Button
    {
        SKIP = 1,
        SPEED = 2,
        AUTO = 3,
        EXIT = 4
    };
    static BattleMenu* create(BattleScene* scene) { return make<BattleMenu>(scene); }
    explicit BattleMenu(BattleScene* scene) : scene(scene) {}
    bool init() override;
    void refresh(); // after a change of speed or auto

    // Whether the player may switch auto battle, whether such battles begin with it, and what the next one remembers.
    static bool canSwitchAuto(BattleType type);
    static bool startsOnAuto(BattleType type);
    static void rememberAuto(BattleType type, bool isAuto);

private:
    void addButton(Button button, float y);
    std::string icon(Button button) const;
    bool isOpen(Button button) const;
    std::string whyLocked(Button button) const;
    void pressed(Node* item);
    void changeSpeed();

    BattleScene* scene; // holds this menu
};
