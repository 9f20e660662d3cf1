#pragma once

#include "net/HttpDelegate.h"

// What one tab of a screen shows, with buttons and requests of its own. The screen makes it anew after every change and
// hands it the replies:
//
//     if (!pane->answered(*reply))
//         return requestFailed(reply->command);
class Pane : public Node
{
public:
    virtual void pressed(int /*button*/) {}                    // by the guide
    virtual bool touched(const Touch&) { return false; }       // true: it was meant for this pane
    virtual bool answered(Package& /*reply*/) { return true; } // false: cut short, nothing has changed

protected:
    HttpDelegate* screen() const; // screen()->ask([id] { message->sendPetStarUp(id); });
};
