#pragma once

#include "engine/scene/Label.h"
#include "engine/scene/Menu.h"
#include "engine/scene/Sprite.h"

#include <vector>

// A row of tabs, one of which is selected. They are items of the screen's menu, each under its own tag.
//
//     tabs.fill(menu, {{RANK_POWER, "phbjm014"}, {RANK_LEVEL, "phbjm015"}}, {.at = frame.origin + Vec2{22, 452}});
//     tabs.select(RANK_POWER);
//
// A menu leaves them alone unless the look says what a press does: screens whose own touch handler decides between tabs
// and lists ask tagAt().
class TabBar
{
public:
    struct Tab
    {
        int tag;
        std::string caption; // a language key
        bool locked = false; // wears a padlock and never looks selected
    };

    struct Look
    {
        Vec2 at; // of the first tab
        Vec2 anchor = BOTTOM_LEFT;
        float step = 138; // from one tab to the next
        std::string normal = "ui_hengyeqian_wxz.png";
        std::string selected = "ui_hengyeqian_xuanz.png";
        TextStyle normalCaption{.size = 20, .outline = {{106, 66, 42}, 2}};
        TextStyle selectedCaption = normalCaption;
        float captionDrop = 3; // below the middle
        MenuItem::Pressed pressed = {};
    };

    void fill(Menu* menu, const std::vector<Tab>& tabs, const Look& look); // in place of those from before
    void select(int tag);
    int selected() const { return selectedTag; } // NO_TAG at first
    void setLocked(int tag, bool locked);

    MenuItem* item(int tag) const;       // null where there is none
    int tagAt(const Touch& touch) const; // NO_TAG beside the tabs

private:
    void dress(const Tab& tab);
    Sprite* picture(const Tab& tab, const std::string& file, const TextStyle& caption) const;

    std::vector<Tab> tabs;
    std::vector<Ref<MenuItem>> items; // one for each tab
    Look look;
    int selectedTag = NO_TAG;
};
