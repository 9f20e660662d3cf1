#pragma once

#include "engine/Engine.h"
#include "player/RedTips.h"

#include <vector>

// Tabs, one of which is selected. They are items of the screen's menu, each under its own tag.
//
//     tabs.fill(menu, {{STARS, "shengxing"}, {SKILL, "jineng", user->getOpenLvLimit(Feature::PET_SKILLS),
//     redTips.create(KEY)}},
//               {.at = {157, 600}, .step = {140, 0}});
//
// A tab is selected when what it shows is there: where the server is asked for it, when the reply is in. Then no
// refusal has to be taken back.
//
// A menu leaves them alone unless the look says what a press does: screens whose own touch handler decides between tabs
// and lists ask chosenAt().
class TabBar
{
public:
    struct Tab
    {
        int tag;
        std::string caption;    // a language key
        std::string lock = {};  // what a locked one tells: it wears a padlock and is never selected. Empty: open
        RedTips* dot = nullptr; // in its upper right corner
        std::string icon = {};  // a picture left of the caption
    };

    struct Look
    {
        Vec2 at; // of the first tab
        Vec2 anchor = BOTTOM_LEFT;
        Vec2 step{138, 0}; // from one tab to the next
        std::string normal = "ui_hengyeqian_wxz.png";
        std::string selected = "ui_hengyeqian_xuanz.png";
        std::string locked = normal;
        Size size = {}; // to which the pictures stretch; by default they have their own
        TextStyle normalCaption{.size = 20, .outline = {{106, 66, 42}, 2}};
        TextStyle selectedCaption = normalCaption;
        float captionDrop = 3;  // below the middle
        float captionShift = 0; // right of it
        MenuItem::Pressed pressed = {};
    };

    void fill(Menu* menu, const std::vector<Tab>& tabs, const Look& look); // in place of those from before
    void select(int tag);
    int selected() const { return selectedTag; } // NO_TAG at first
    void setLock(int tag, const std::string& lock);

    MenuItem* item(int tag) const; // null where there is none
    // The open tab under a touch, or NO_TAG. A locked one tells why it can't be had.
    int chosenAt(const Touch& touch) const;

private:
    void dress(const Tab& tab);
    Node* picture(const Tab& tab, const std::string& file, const TextStyle& caption) const;

    std::vector<Tab> tabs;
    std::vector<Ref<MenuItem>> items; // one for each tab
    Ref<Node> dots;                   // above all tabs
    Look look;
    int selectedTag = NO_TAG;
};
