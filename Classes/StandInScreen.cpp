/*
 * Builds a plain screen from a ground picture, a backdrop and a small panel that shows a name and
 * a close button. The furnishing works on a screen handed in from outside, so classes of their own
 * can use it too. Closing returns to the opener, or to a new hub if there is none.
 */
#include "StandInScreen.h"

#include "city/MainCity.h"
#include "shell/Backdrop.h"
#include "shell/TitledPanel.h"
#include "shell/Utils.h"

namespace
{
constexpr const char* GROUND = "ui_tongyongbeijingtu.png";
constexpr Size PANEL{420, 240};
const TextStyle NAME{.size = 30, .color = {240, 188, 110}, .outline = {BLACK, 1}};

// A screen that is a scene of its own leads back to a new hub.
void goBack(BaseLayer* screen)
{
    // Looked up first and held by a Ref, so that the opener is at hand for its refresh after this
    // screen has left its parent.
    const Ref<BaseLayer> opener = screenOf(screen);
    if (!opener)
        return Director::replaceScene(MainCity::createScene());
    screen->removeFromParent();
    opener->setCurrVisit(true);
    opener->updataUserInfo();
}
}

StandInScreen* StandInScreen::create(const std::string& name)
{
    auto* screen = make<StandInScreen>();
    furnish(screen, name);
    return screen;
}

void StandInScreen::furnish(BaseLayer* screen, const std::string& name)
{
    Node* panel =
        TitledPanel::create({.size = PANEL, .close = {screen, [screen] { goBack(screen); }}, .closeTag = BACK});
    panel->add(Label::create(name, NAME), {.at = PANEL.center()});
    AdaptationScreenScale(screen->add(Sprite::createFromFile(GROUND), {.at = screen->size().center()}));
    screen->add(Backdrop::create(0))->add(panel, {.at = screen->size().center()});
}
