/*
 * Builds tabs as items of a menu that belongs to the screen, and keeps them in step with their
 * descriptions. fill() replaces the old tabs, dress() gives each one its open or locked pictures
 * and its press, and select() marks one. Presses reach a tab either through the menu, if the look
 * has a handler, or through chosenAt(), which the screen's touch handler asks. Tags tie it
 * together, so they must differ within a bar.
 */
#include "ui/TabBar.h"

#include "ui/BaseLayer.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr Vec2 PADLOCK{3, -3}; // from the upper left corner
constexpr Vec2 DOT{-10, -10};  // from the upper right corner
constexpr float ICON_X = 33, ICON_SCALE = 0.8f;
constexpr float BESIDE_ICON = 52; // a caption's left end

void tellLock(const Node* tab, const std::string& lock)
{
    if (BaseLayer* screen = screenOf(tab))
        screen->showTips(lock);
}
}

void TabBar::fill(Menu* menu, const std::vector<Tab>& newTabs, const Look& newLook)
{
    // Only the bar's own items go; whatever else the screen has in the menu stays.
    for (const Ref<MenuItem>& item : items)
        item->removeFromParent();
    items.clear();
    if (dots)
        dots->removeFromParent();
    dots = menu->add(Node::create(), {.z = 1});
    tabs = newTabs;
    look = newLook;

    Vec2 at = look.at;
    for (const Tab& tab : tabs)
    {
        MenuItem* item = menu->add(MenuItem::create(nullptr), {.at = at, .anchor = look.anchor, .tag = tab.tag});
        // Must come before dress(), which looks the item up by its tag.
        items.push_back(item);
        dress(tab);
        item->setEnabled(bool(look.pressed));
        // The item is created without a picture and gets one in dress(), so its box can only be
        // used from here on.
        if (tab.dot)
            dots->add(tab.dot, {.at = item->box().origin() + Vec2{item->width(), item->height()} + DOT});
        at += look.step;
    }
    // The selection outlives a refill: a new tab with the same tag is marked again.
    select(selectedTag);
}

void TabBar::dress(const Tab& tab)
{
    MenuItem* item = this->item(tab.tag);
    if (tab.lock.empty())
    {
        item->setNormalNode(picture(tab, look.normal, look.normalCaption));
        item->setSelectedNode(picture(tab, look.selected, look.selectedCaption));
        item->setPressed(look.pressed);
        return;
    }
    Node* locked = picture(tab, look.locked, look.normalCaption);
    locked->add(Sprite::create("ui_yeqian_suozhu.png"),
                {.at = Vec2{0, locked->height()} + PADLOCK, .anchor = TOP_LEFT});
    item->setNormalNode(locked);
    item->setSelectedNode(nullptr);
    // The text is captured by value, so a changed lock needs a new dress(), as setLock() does.
    item->setPressed({item, [item, lock = tab.lock] { tellLock(item, lock); }});
}

Node* TabBar::picture(const Tab& tab, const std::string& file, const TextStyle& caption) const
{
    Node* picture = look.size == Size{} ? static_cast<Node*>(Sprite::create(file)) : NineSlice::create(file, look.size);
    const Vec2 middle = picture->size().center() + Vec2{look.captionShift, -look.captionDrop};
    Label* text = picture->add(Label::create(lang(tab.caption), caption), {.at = middle});
    if (tab.icon.empty())
        return picture;
    picture->add(Sprite::create(tab.icon), {.at = {ICON_X, middle.y}, .scale = ICON_SCALE});
    // Beside an icon the caption starts at a fixed x instead of being centred, and captionShift no
    // longer moves it.
    text->setAnchor(MIDDLE_LEFT);
    text->setX(BESIDE_ICON);
    return picture;
}

void TabBar::select(int tag)
{
    selectedTag = tag;
    for (const Ref<MenuItem>& item : items)
        item->setSelected(item->tag() == tag);
}

void TabBar::setLock(int tag, const std::string& lock)
{
    // exchange() stores the new text and returns the old one, so a tab is dressed again only if
    // its lock has changed.
    for (Tab& tab : tabs)
        if (tab.tag == tag && std::exchange(tab.lock, lock) != lock)
            dress(tab);
}

MenuItem* TabBar::item(int tag) const
{
    const auto found = std::ranges::find(items, tag, [](const Ref<MenuItem>& item) { return item->tag(); });
    return found == items.end() ? nullptr : found->get();
}

int TabBar::chosenAt(const Touch& touch) const
{
    // tabs and items have the same order, since fill() adds one item for each tab; the index
    // serves both.
    for (size_t i = 0; i < tabs.size(); ++i)
        if (items[i]->contains(touch))
        {
            if (tabs[i].lock.empty())
                return tabs[i].tag;
            tellLock(items[i], tabs[i].lock);
        }
    return NO_TAG;
}
