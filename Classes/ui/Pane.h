#pragma once

#include "ui/HttpDelegate.h"

// What one tab of a screen shows, with buttons and requests of its own. The screen makes it anew after every change and
// hands it the replies:
//
//     void HuoDong::answered(Package& reply) { pane->answered(reply); }
class Pane : public Node
{
public:
    virtual void pressed(int /*button*/) {}              // by the guide
    virtual bool touched(const Touch&) { return false; } // true: it was meant for this pane
    virtual void answered(Package& /*reply*/) {}         // as HttpDelegate::answered()

protected:
    HttpDelegate* screen() const; // screen()->ask([id] { message->sendPetStarUp(id); });
};
