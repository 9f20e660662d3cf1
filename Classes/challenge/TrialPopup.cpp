/*
 * Gives the tower's popups their frame, back button and first request, and makes the position
 * uncertain after any failed request.
 */
#include "challenge/TrialPopup.h"

#include "ui/Backdrop.h"
#include "ui/TitledPanel.h"

namespace
{
constexpr float BACK_INSET = 5;
}

void TrialPopup::addFrame(const std::string& title, float drop)
{
    add(Backdrop::create());
    addTitle(this, Sprite::create(title), {width() / 2, height() - drop});
}

void TrialPopup::addBackButton()
{
    // The call is virtual, so a popup that overrides close to ask a question first does so here
    // too.
    add(MenuItem::create(Sprite::create("ui_public_fanhui_01.png"), button(this, &BaseLayer::close)),
        {.at = {width() - BACK_INSET, height()}, .anchor = TOP_RIGHT});
}

void TrialPopup::enterFloor()
{
    ask([] { message->sendTrialLevelInfo(); });
}

void TrialPopup::requestFailed(HttpOrder command)
{
    tower.isCertain = false;
    HttpDelegate::requestFailed(command);
}

void TrialPopup::close()
{
    updataUserInfo();
    closePopup();
}
