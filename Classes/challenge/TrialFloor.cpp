/*
 * Shared base of floor popups over the map: it builds the frame, asks the server for the floor's
 * info and passes updates on to the map.
 */
#include "challenge/TrialFloor.h"

#include "shell/Backdrop.h"
#include "shell/TitledPanel.h"

namespace
{
constexpr float BACK_INSET = 5;
}

void TrialFloor::addFrame(const std::string& title, float drop)
{
    add(Backdrop::create());
    addTitle(this, Sprite::create(title), {width() / 2, height() - drop});
}

Menu* TrialFloor::addBackButton()
{
    Menu* menu = add(Menu::create());
    menu->add(MenuItem::create(Sprite::create("ui_public_fanhui_01.png"), button(this, &BaseLayer::close)),
              {.at = {width() - BACK_INSET, height()}, .anchor = TOP_RIGHT});
    return menu;
}

void TrialFloor::enterFloor()
{
    ask([] { message->sendTrialLevelInfo(); });
}

void TrialFloor::requestFailed(HttpOrder command)
{
    // A failed request of another kind leaves the known position as it is.
    if (command == TRIAL_LEVEL_INFO)
        tower.isCertain = false;
    HttpDelegate::requestFailed(command);
}

void TrialFloor::close()
{
    // Refreshes the map while this popup still stands on it, as screenOf starts from this node.
    updataUserInfo();
    closePopup();
}

void TrialFloor::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    if (BaseLayer* map = screenOf(this))
        map->updataUserInfo();
}
