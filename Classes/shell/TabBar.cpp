/*
 * Builds a row of menu items from a list of tabs and keeps their pictures in step with selection
 * and locks. It starts with fill(), which makes the items and has dress() give them their
 * pictures. From then on select() switches between pictures already made, while setLocked()
 * dresses a tab anew. Items are found by tag, so tags must differ within a row.
 */
#include "shell/TabBar.h"

#include "player/GameUser.h"

#include <algorithm>

namespace
{
constexpr Vec2 PADLOCK{3, -3}; // from the upper left corner
}

void TabBar::fill(Menu* menu, const std::vector<Tab>& newTabs, const Look& newLook)
{
    // Clearing the list alone would leave the old items in the menu, since it holds references of
    // its own.
    for (const Ref<MenuItem>& item : items)
        item->removeFromParent();
    items.clear();
    tabs = newTabs;
    look = newLook;

    Vec2 at = look.at;
    for (const Tab& tab : tabs)
    {
        // The item must be in the list before dress() runs, which looks it up there by tag.
        items.push_back(
            menu->add(MenuItem::create(nullptr, look.pressed), {.at = at, .anchor = look.anchor, .tag = tab.tag}));
        items.back()->setEnabled(bool(look.pressed));
        dress(tab);
        at.x += look.step;
    }
    // The selection outlives a refill: a new tab with the same tag is selected again.
    select(selectedTag);
}

void TabBar::dress(const Tab& tab)
{
    Sprite* normal = picture(tab, look.normal, look.normalCaption);
    if (tab.locked)
        normal->add(Sprite::create("ui_yeqian_suozhu.png"),
                    {.at = Vec2{0, normal->height()} + PADLOCK, .anchor = TOP_LEFT});
    item(tab.tag)->setNormalNode(normal);
    item(tab.tag)->setSelectedNode(tab.locked ? nullptr : picture(tab, look.selected, look.selectedCaption));
}

Sprite* TabBar::picture(const Tab& tab, const std::string& file, const TextStyle& caption) const
{
    Sprite* picture = Sprite::create(file);
    picture->add(Label::create(lang(tab.caption), caption),
                 {.at = picture->size().center() - Vec2{0, look.captionDrop}});
    return picture;
}

void TabBar::select(int tag)
{
    selectedTag = tag;
    for (const Ref<MenuItem>& item : items)
        item->setSelected(item->tag() == tag);
}

void TabBar::setLocked(int tag, bool locked)
{
    // The exchange stores the new state and returns the old one, so a tab is dressed only when its
    // lock really changes.
    for (Tab& tab : tabs)
        if (tab.tag == tag && std::exchange(tab.locked, locked) != locked)
            dress(tab);
}

MenuItem* TabBar::item(int tag) const
{
    const auto found = std::ranges::find(items, tag, [](const Ref<MenuItem>& item) { return item->tag(); });
    return found == items.end() ? nullptr : found->get();
}

int TabBar::tagAt(const Touch& touch) const
{
    const auto found = std::ranges::find_if(items, [&](const Ref<MenuItem>& item) { return item->contains(touch); });
    return found == items.end() ? NO_TAG : (*found)->tag();
}
