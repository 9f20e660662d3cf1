/*
 * Puts together a panel from a background, an optional title between two ornaments and a menu,
 * which gets a close button if the look has a handler for it.
 */
#include "shell/TitledPanel.h"

#include "engine/scene/Sprite.h"
#include "shell/Utils.h"

TitledPanel* TitledPanel::create(const Look& look)
{
    auto* panel = make<TitledPanel>();
    panel->setSize(look.size);
    Utils::CreateBG(panel, {}, look.size, false);
    if (!look.title.empty())
        addTitle(panel, Sprite::create(look.title), {look.size.width / 2, look.size.height - look.titleDrop},
                 look.titleGap);

    panel->buttons = panel->add(Menu::create(), {.tag = look.menuTag, .z = 1});
    const Vec2 corner{look.size.width - look.closeInset, look.size.height - look.closeInset};
    if (look.close)
        panel->buttons->add(MenuItem::create(Sprite::create("ui_button_guanbi.png"), look.close),
                            {.at = corner, .tag = look.closeTag});
    return panel;
}

bool TitledPanel::init()
{
    setAnchor(CENTER);
    return true;
}

void addTitle(Node* parent, Node* title, Vec2 at, float gap)
{
    parent->add(title, {.at = at});
    parent->add(Sprite::create("ui_xiushihua.png"), {.at = at - Vec2{gap, 0}, .anchor = MIDDLE_RIGHT});
    // The negative scale mirrors the ornament at its anchor, so that it extends to the right. With
    // a title at x = 400 and a gap of 100, the left one ends at 300 and this one begins at 500.
    parent->add(Sprite::create("ui_xiushihua.png"), {.at = at + Vec2{gap, 0}, .anchor = MIDDLE_RIGHT})->setScale(-1, 1);
}
