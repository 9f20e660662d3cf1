#pragma once

#include "ui/BaseLayer.h"

// Celebrates a success: light bursts over the darkened screen, then a shield stands over a banner that says what has
// become better, and a button closes it all.
class SuccessPopup : public BaseLayer
{
public:
    static constexpr int OK = 7; // the button

    void clickButton(Node* sender) override;
    virtual void animFinish(); // the bursts are over

protected:
    struct Look
    {
        const char* burst; // pictures burst1.png, ...
        const char* title; // on the shield
        uint8_t shade;
        float top;    // from the window's upper edge to the banner's
        float button; // and from there to the button
    };
    void celebrate(const Look& look, Node* banner);

private:
    SpriteSheets sheets{"jinhuachenggong2.plist", "resultevo.plist"};
};
