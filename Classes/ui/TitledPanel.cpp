/*
 * Assembles a dialog's panel: the ground first, because it may change the size, then the title and
 * the close button, which are placed by the final size.
 */
#include "ui/TitledPanel.h"

#include "engine/scene/Sprite.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr float ORNAMENT = 82;  // from the middle of a title
constexpr float LEAST_GAP = 10; // from the edges of a long one
}

TitledPanel* TitledPanel::create(const Look& look)
{
    auto* panel = make<TitledPanel>();
    panel->setSize(look.size);
    panel->addGround(look.picture);
    // Read back from the panel, as a picture may have replaced look.size.
    const Size size = panel->size();
    if (!look.title.empty())
        addTitle(panel, Sprite::create(look.title), {size.width / 2, size.height - look.titleDrop});

    panel->buttons = panel->add(Menu::create(), {.z = 1});
    const Vec2 corner = Vec2{size.width, size.height} - look.corner;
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

void TitledPanel::addGround(const std::string& picture)
{
    if (picture.empty())
    {
        Utils::CreateBG(this, {}, size());
        return;
    }
    Sprite* ground = add(Sprite::create(picture), {.anchor = BOTTOM_LEFT});
    // If the picture isn't found, the size from the look stays.
    if (ground->found())
        setSize(ground->size());
}

void addTitle(Node* parent, Node* title, Vec2 at, float gap)
{
    const float edge = title->width() / 2;
    // Without a gap, a title 100 wide has its ornaments at max(82, 60) = 82 from its middle, one
    // 200 wide at max(82, 110) = 110. With a gap of 20 the first has them at 70.
    const Vec2 ornament{gap > 0 ? edge + gap : std::max(ORNAMENT, edge + LEAST_GAP), 0};
    parent->add(title, {.at = at});
    parent->add(Sprite::create("ui_xiushihua.png"), {.at = at - ornament, .anchor = MIDDLE_RIGHT});
    // Flipped around its right edge, which is its anchor, so it extends to the right, away from
    // the title.
    parent->add(Sprite::create("ui_xiushihua.png"), {.at = at + ornament, .anchor = MIDDLE_RIGHT})->setScale(-1, 1);
}
