/*
 * Lets the player rearrange a formation and sends the result on leaving. The board writes each
 * move into the player's record itself and only reports it here, which sets changed. close then
 * either leaves at once or sends the formation, and in that case answered tells the screen below
 * and leaves.
 */
#include "formation/EmbattleLayer.h"

#include "formation/ComboList.h"
#include "formation/FormationBoard.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Rect STRIP_MIDDLE{30, 13, 2, 1};
const TextStyle STRIP_TEXT{.color = {232, 153, 71}};
}

EmbattleLayer* EmbattleLayer::create(const std::string& formation, Callback<void()> saved)
{
    return make<EmbattleLayer>(formation, std::move(saved));
}

bool EmbattleLayer::init()
{
    initUI();
    takeTouches({});
    return true;
}

void EmbattleLayer::initUI()
{
    const Size window = size();
    const Vec2 middle = window.center();
    AdaptationScreenScale(add(Sprite::createFromFile("ui_buz_bj.png"), {.at = {middle.x, 0}, .anchor = BOTTOM_CENTER}));
    add(createLayerTitle("ui_biaotizi_bzhen.png"), {.at = {0, window.height}});
    add(MenuItem::create(Sprite::create("ui_public_fanhui_01.png"), button(this, &EmbattleLayer::close)),
        {.at = {window.width - 5, window.height}, .anchor = TOP_RIGHT});

    // The height is a share of the window's, so the strip keeps its relative place: 606 in a
    // window 640 high, 681.75 in one 720 high.
    Node* strip = add(NineSlice::create("ui_buzhen_wenzidix.png", {255, 27}, STRIP_MIDDLE),
                      {.at = {middle.x - 180, window.height * 606 / 640}});
    strip->add(Label::create(lang("bzjm01"), STRIP_TEXT), {.at = strip->size().center()});

    // Needs no refresh after a move, as the board changes only who stands where, not which pets
    // belong to the formation.
    add(createComboList(formation), {.at = {middle.x + 45, 90}});
    // changed is never reset, so a pet carried away and back again still causes a request.
    add(FormationBoard::create(formation, {this, [this] { changed = true; }}), {.at = middle + Vec2{15, 140}});
}

// A refusal leaves everything as the player has it, to be sent again.
void EmbattleLayer::close()
{
    if (!changed)
        return leave();
    ask([this] { message->sendFormation(formation); });
}

void EmbattleLayer::answered(Package&)
{
    saved();
    leave();
}
