/*
 * Draws the player's portrait in a frame, with name, level, strength and time around it. init
 * creates the labels and the clipped portrait empty, then calls the three show methods, which can
 * each be called again when their part changes.
 */
#include "city/PlayerPanel.h"

#include "player/Formation.h"
#include "player/GameUser.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr const char* FRAME = "ui_zhujuetoux_0 2.png";
enum Tag
{
    NAME = 42,
    LEVEL = 43,
    VIP = 44,
    POWER = 46,
    TIME = 500
};

const Outline OUTLINE{BLACK, 1};
}

// The frame lies under the portrait, and again over its rim.
bool PlayerPanel::init()
{
    Sprite::init();
    setPicture(FRAME);
    // Cuts the head to the shape of this picture. showHead puts the head inside, so the clipper
    // itself stays.
    add(Clipper::create(Sprite::create("ui_zhujuetoux_1.png")), {.at = {72, 93}, .tag = HubButton::PORTRAIT});
    add(Sprite::create(FRAME), {.anchor = BOTTOM_LEFT});
    add(Label::create("", {.size = 20, .outline = OUTLINE}), {.at = {215, height() - 15}, .tag = TIME});
    add(Label::create("", {.size = 18, .outline = OUTLINE}), {.at = {211, 95}, .tag = NAME});
    add(Label::create("", {.size = 16, .outline = OUTLINE}), {.at = {73, 30}, .tag = LEVEL});
    add(Sprite::create("ui_jjc_zhandouli.png"), {.at = {174, 80}, .scale = 0.7f});
    // Only now, since the show methods look up the children added above by their tags.
    showPlayer();
    showHead();
    showTime();
    return true;
}

void PlayerPanel::showPlayer()
{
    SetLabelText(this, NAME, user->nickName);
    SetLabelText(this, LEVEL, formatText(lang("jibie"), user->level));
    showNumber(VIP, user->vipLevel, "ui_vip_", {218, 120}, 0.6f);
    showNumber(POWER, user->getPetTotalPower(Formation::MAIN), "ui_zhenr_", {200, 79}, 0.4f);
}

// The number is made of pictures, so it is replaced whole. On the first call there is nothing to
// remove yet.
void PlayerPanel::showNumber(int tag, int value, const std::string& digits, Vec2 at, float scale)
{
    remove(tag);
    add(createSpriteTTF(value, digits), {.at = at, .anchor = MIDDLE_LEFT, .tag = tag, .scale = scale});
}

// Empties the clipper first, or heads would pile up in it.
void PlayerPanel::showHead()
{
    Node* portrait = child(HubButton::PORTRAIT);
    portrait->removeChildren();
    portrait->add(user->getUserHead(user->headImage));
}

void PlayerPanel::showTime()
{
    SetLabelText(this, TIME, user->getHMTIMEStr());
}
