#pragma once

#include "ui/BaseLayer.h"

class Package;

// Another player's card: who they are, how strong, and the pets of their main formation. A screen asks for it with
// Message::sendShowPlayer and opens it over itself:
//
//     if (ShowPlayerLayer* card = ShowPlayerLayer::createShowPlayerLayer(reply))
//         openPopup(card);
class ShowPlayerLayer : public BaseLayer
{
public:
    static ShowPlayerLayer* createShowPlayerLayer(Package* reply); // null for a reply that is cut short
    static ShowPlayerLayer* create() { return make<ShowPlayerLayer>(); }
};
