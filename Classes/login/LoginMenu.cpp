/*
 * Builds the menu from three items, each a picture or box wrapped in a MenuItem, and places them
 * relative to the window. What a press does is left to the caller, who passes one callback for
 * each item.
 */
#include "login/LoginMenu.h"

#include "engine/Engine.h"
#include "login/ServerList.h"
#include "ui/LoginDialog.h"

namespace
{
constexpr Size BOX{350, 45};
constexpr float NAME_X = 50;

const TextStyle PLAIN{.outline = {BLACK, 1}};

// The server's name stands at the left and the hint to choose at the right, both centred on the
// height of the box, which becomes the face of one button.
Node* createServerBox(const ValueMap& server)
{
    Node* box = LoginDialog::createField(BOX);
    addServerLabel(box, server, NAME_X);
    box->add(Label::create("点击选服", PLAIN), {.at = {BOX.width - 15, BOX.height / 2}, .anchor = MIDDLE_RIGHT});
    return box;
}

Node* createLogOutPicture()
{
    Node* picture = Sprite::create("dl_an3.png");
    picture->add(Label::create("注销", PLAIN), {.at = picture->size().center()});
    return picture;
}
}

LoginMenu* LoginMenu::create(const ValueMap& server, const Actions& actions)
{
    auto* menu = make<LoginMenu>();
    const Size window = Director::windowSize();
    menu->add(MenuItem::create(createServerBox(server), actions.chooseServer), {.at = window.center() - Vec2{0, 66}});
    menu->add(MenuItem::create(Sprite::create("ui_dengl_jinruyouxi.png"), actions.enter),
              {.at = window.center() - Vec2{0, 166}, .tag = ENTER});
    menu->add(MenuItem::create(createLogOutPicture(), actions.logOut), {.at = {window.width - 75, window.height - 40}});
    return menu;
}
