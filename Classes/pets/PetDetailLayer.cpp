/*
 * Puts one pet's page together from a frame, an info panel, a figure and a strip of places that
 * give its fragments. The pet is fixed when the layer is made, so an update concerns its data
 * alone: the info panel is refreshed in place, while the figure is taken down and built again.
 * Touches reach whichever figure stands at that moment.
 */
#include "pets/PetDetailLayer.h"

#include "items/GainGotoLayer.h"
#include "pets/PetInfoLayer.h"
#include "pets/PetShowLayer.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/TitledPanel.h"

#include <algorithm>

namespace
{
constexpr float STRIP_HEIGHT = 160;
constexpr float CARDS_HEIGHT = 122;
constexpr float EDGE = 20;
const TextStyle TITLE{.size = 25, .color = Colors::HEADING};
}

bool PetDetailLayer::init()
{
    addScreenFrame(this, {.title = "ui_biaotizi_jinglgli.png", .resources = ScreenLook::NONE});
    const Vec2 middle = size().center();
    info = add(PetInfoLayer::createPetInfo(petID), {.at = middle + Vec2{20, -150}});
    addSources();
    showFigure();
    // The lambda reads the member at each touch, so it still works after showFigure() has put
    // another figure there.
    takeTouches({this, [this](const Touch&) { figure->playSpineAnim("attack"); }});
    return true;
}

void PetDetailLayer::addSources()
{
    Node* strip =
        add(NineSlice::create("ui_neirongdikuang.png", {size().width, STRIP_HEIGHT}), {.anchor = BOTTOM_LEFT});
    addTitle(strip, Label::create(lang("itemjm001"), TITLE), {strip->width() / 2, 138});

    const std::string fragment = user->getBasePetDataMap()[petID]["chip_id"].asString();
    Node* sources = GainGotoLayer::createGainGoto(this, fragment, GainGotoLayer::ROW);
    ScrollView* list = strip->add(ScrollView::create({strip->width(), CARDS_HEIGHT}, Scroll::HORIZONTAL));
    list->container()->add(sources, {.at = {0, 5}, .anchor = MIDDLE_LEFT});
    // Never narrower than the strip; cards 1000 wide would give 1040, an EDGE at either end.
    list->setContentSize({std::max(strip->width(), sources->width() + 2 * EDGE), CARDS_HEIGHT});
}

void PetDetailLayer::showFigure()
{
    // Nothing to remove when init() calls; later the old figure would stay behind the new one.
    if (figure)
        figure->removeFromParent();
    figure = add(PetShowLayer::createPetInfo(petID, PetShowLayer::HIGH), {.at = size().center() - Vec2{260, 110}});
}

void PetDetailLayer::updataUserInfo()
{
    BaseLayer::updataUserInfo();
    info->updateInfo(petID);
    showFigure();
}
