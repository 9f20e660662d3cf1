/*
 * Draws a black layer that claims each touch as it begins.
 */
#include "ui/Backdrop.h"

Backdrop* Backdrop::create(uint8_t opacity)
{
    return make<Backdrop>(Color{0, 0, 0, opacity});
}

bool Backdrop::init()
{
    onTouch({.began = [](const Touch&) { return true; }});
    return true;
}
