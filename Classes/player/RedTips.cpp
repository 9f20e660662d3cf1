/*
 * Gives a red dot its picture as a child sprite.
 */
#include "player/RedTips.h"

bool RedTips::init()
{
    add(Sprite::create("ui_buzhen_hongdian.png"));
    return Sprite::init();
}
