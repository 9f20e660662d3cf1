/*
 * Builds the parts that screens have in common, from back to front: ground and shade, title band,
 * framed window, the menu with the back button, resource bar. The look decides about the ground,
 * the window and the bar; the band and the back button are there in any case. The caller gets the
 * menu, the window and its corner back, to place its own content by them.
 */
#include "ui/ScreenFrame.h"

#include "items/TopLayer.h"
#include "ui/Utils.h"

#include <cmath>

namespace
{
constexpr float BAND_HEIGHT = 52;
constexpr Rect BAND_MIDDLE{13, 25, 1, 2};
constexpr float BACK_INSET = 5;

void addGround(Node* screen, const ScreenLook& look)
{
    Sprite* ground = screen->add(Sprite::createFromFile(look.ground), {.at = Director::windowSize().center()});
    AdaptationScreenScale(ground);
    if (look.shade)
        screen->add(ColorLayer::create({0, 0, 0, look.shade}));
}

void addTitleBand(Node* screen, const std::string& title)
{
    const Size window = Director::windowSize();
    screen->add(NineSlice::create("ui_fuben_01.png", {window.width, BAND_HEIGHT}, BAND_MIDDLE),
                {.at = {0, window.height}, .anchor = TOP_LEFT});
    screen->add(createLayerTitle(title), {.at = {0, window.height}});
}

// Truncated, so that odd sizes leave no half points. In a view of 1136 x 640, a window of 805 x
// 454 with a drop of 20 would start at (165.5, 73) and gets (165, 73).
Vec2 originOf(const ScreenLook& look)
{
    const Vec2 corner = Director::windowSize().center() - look.window.center() - Vec2{0, look.windowDrop};
    return {std::trunc(corner.x), std::trunc(corner.y)};
}

void addResources(BaseLayer* screen, const ScreenLook& look)
{
    if (look.resources == ScreenLook::PLAYER)
        TopLayer::AddToLayer(screen);
    else if (look.resources == ScreenLook::GUILD)
        TopLayer::AddToLayerWithGH(screen);
}
}

ScreenFrame addScreenFrame(BaseLayer* screen, const ScreenLook& look)
{
    if (!look.ground.empty())
        addGround(screen, look);
    addTitleBand(screen, look.title);

    const Vec2 origin = originOf(look);
    // Without a window the origin is still filled in: the point windowDrop below the screen's
    // middle.
    Node* window = look.window == Size{} ? nullptr : Utils::CreateBG(screen, origin, look.window, look.windowField);
    if (window)
        window->setTag(look.windowTag);

    const Size screenSize = Director::windowSize();
    Menu* menu = screen->add(Menu::create(), {.tag = look.menuTag});
    menu->add(MenuItem::create(Sprite::create("ui_public_fanhui_01.png"),
                               look.back ? look.back : button(screen, &BaseLayer::close)),
              {.at = {screenSize.width - BACK_INSET, screenSize.height}, .anchor = TOP_RIGHT, .tag = look.backTag});
    addResources(screen, look);
    return {menu, window, origin};
}
