/*
 * Goes where a jump leads, unless its lock stops the player first; the pet list is reached by
 * closing the layer.
 */
#include "city/Jump.h"

#include "city/MainCity.h"
#include "ui/Locks.h"

bool Jump::follow(BaseLayer* layer) const
{
    return (!lock || canEnter(layer, lock, reason)) && go(layer);
}

bool enterPetList(BaseLayer* layer)
{
    layer->close();
    if (MainCity* city = MainCity::getInstance())
        city->toPetList();
    return true;
}
