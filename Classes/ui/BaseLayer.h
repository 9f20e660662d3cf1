#pragma once

#include "engine/Engine.h"
#include "player/MoneyType.h"
#include "ui/DialogDelegate.h"

#include <functional>
#include <type_traits>

// The base of every screen and popup: tips, the spinner, questions and their answers, opening and closing, and the
// switch that turns all of a screen's buttons off while something is under way.
class BaseLayer : public Layer, public DialogDelegate
{
public:
    static constexpr int TIP_TAG = 1000;
    static constexpr int SPINNER_TAG = 7546;
    static constexpr int TOP_LAYER_TAG = 23333; // the resource bar
    static constexpr int POWER_TAG = 100;
    static constexpr int VIP_PROMPT_TAG = 6457;

    BaseLayer() : dialogDelegate(this) {}

    // --- What screens override
    virtual void close(); // by default the end of what openScreen or openPopup began
    virtual void setEnableAllButtons(bool enabled);
    virtual void setCurrVisit(bool visible); // all of its children and buttons: another screen lies above
    void clickConfim(Dialog* dialog) override;
    void clickCancel(Dialog* dialog) override;
    virtual void clickButton(Node* /*sender*/) {}
    virtual void buyResCallBack(MoneyType, int) {} // after a purchase in the dialog that this screen opened
    virtual void buyItemCallBack() {}
    virtual bool checkTutorial();                        // starts this screen's guided step; false: none is under way
    virtual const Node* meantByGuide(const Value& path); // by default what the tags lead to; null if it isn't there
    virtual TouchListener* getTouchListener() { return touchListener; } // null unless takeTouches was called
    virtual void updataUserInfo(); // after any change of the bag or the currencies: shows it, in the red dots too

    // --- What other code does with any screen
    void openScreen(BaseLayer* screen); // in place of this one, until the new one calls leave()
    void openPopup(BaseLayer* popup);   // over this one, whose buttons are off until the popup calls closePopup()
    bool hasPopup() const;
    void press(int button);   // as if the player had, by the button's tag
    void checkTutorialSoon(); // unless what happens now leads on to a request, a popup or another scene

    // --- Telling the player something
    void showTips(const std::string& text);
    void showTips(const std::string& text, Color color);
    void playLoadingAnim(); // the spinner shows after a second, unless stopLoadingAnim comes first
    void stopLoadingAnim();
    void showDialog(Dialog* dialog, int tag = NO_TAG);    // in the middle; this screen's buttons are off until it goes
    void showNetworkErrorDialog(const std::string& text); // one at a time; its button leaves the session
    void exitGameTips();                                  // whether to leave the game
    void beginScene(); // as its lowest screen: the log names it, and the back key asks that

    void clickNetError();
    void setDialogDelegate(DialogDelegate* delegate) { dialogDelegate = delegate; }

    bool buttonsEnabled = true;

    // --- Kept for code that knows them by these names. The game itself uses those above
    virtual void openLayerAction();
    virtual void closeLayerAction();
    virtual void updataUserInfo(int) {}
    void showTips(const std::string& text, Color color, float delay);
    void showDialog(const std::string& text);
    void showDialog(const std::string& text, int tag);
    void showDialogAsked(const std::string& text, int kind);
    void showPower(float duration, int oldPower, int newPower);
    void toVip();
    void closeVipTips();
    void clickVipMenu(Node* sender);

protected:
    // Takes every touch that no button wants. `ended` hears where one was lifted, unless the buttons are off or were so
    // when it began.
    void takeTouches(Callback<void(const Touch&)> ended);
    void leave();      // the end of what openScreen began: the screen below is shown again, up to date, with its guide
    void closePopup(); // of what openPopup began: the screen below gets its buttons back, and shows its guide

    DialogDelegate* dialogDelegate; // for dialogs that a screen builds itself; those above answer to the screen

private:
    Ref<BaseLayer> uncover();
    enum
    {
        ADDED, // by the screen's own means
        AS_SCREEN,
        AS_POPUP
    } opened = ADDED;
    TouchListener* touchListener = nullptr;
    bool touchCounts = false;
};

// The nearest screen or popup that the node lies on; null where there is none.
BaseLayer* screenOf(const Node* node);

// What a button does. It does nothing while the buttons of its screen are off. The owner is that screen or a part of
// it.
//
//     menu->add(createTextButton("ghjm12", SMALL_ORANGE_BUTTON, button(this, &GuildList::join)), {.tag = row});
template <class Owner, class Function> MenuItem::Pressed button(Owner* owner, Function pressed)
{
    return {owner, [owner, pressed](Node* item) {
                const BaseLayer* screen = dynamic_cast<const BaseLayer*>(owner);
                if (!screen)
                    screen = screenOf(owner);
                if (screen && !screen->buttonsEnabled)
                    return;
                if constexpr (std::is_invocable_v<Function, Owner*, Node*>)
                    std::invoke(pressed, owner, item);
                else if constexpr (std::is_invocable_v<Function, Node*>)
                    std::invoke(pressed, item);
                else if constexpr (std::is_invocable_v<Function, Owner*>)
                    std::invoke(pressed, owner);
                else
                    std::invoke(pressed);
            }};
}
