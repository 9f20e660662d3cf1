/*
 * Gives screens and popups their shared behaviour: opening and closing, switching buttons, tips,
 * dialogs, the spinner and the link to the tutorial. An opened layer becomes a child of the one it
 * covers, so the chain of parents is the stack of layers, and screenOf and lowestBelow walk it.
 * The field opened records how a layer was put up and decides how close undoes it. The flag
 * buttonsEnabled gates touches: opening a screen, popup or dialog over a layer turns it off, and
 * the matching closing step turns it on again.
 */
#include "ui/BaseLayer.h"

#include "guide/BlockLayer.h"
#include "guide/Tutorial.h"
#include "items/MoneyTag.h"
#include "net/QuickSDK.h"
#include "player/GameUser.h"
#include "ui/Dialog.h"
#include "ui/NetworkErrorDialog.h"
#include "ui/PowerChange.h"
#include "ui/Screens.h"
#include "ui/Session.h"
#include "ui/Utils.h"

#include <cmath>

namespace
{
constexpr const char* SPINNER = "spinner";
constexpr float SPINNER_DELAY = 1;
constexpr float SPINNER_Z = 2000; // above everything

constexpr Color TIP_COLOR{240, 176, 116};
constexpr float TIP_SIZE = 25;
constexpr float TIP_WIDTH = 500; // at least
constexpr int TIP_Z = 1000;
constexpr int TIP_BAR_Z = 200;
constexpr int COVER_Z = 3;            // what lies over a screen, and over each part that the screen draws anew
constexpr int NETWORK_ERROR_Z = 1000; // there is no other way on, not even through a guided step

// Where the window's centre lies in a layer that may stand beside its corner.
Vec2 windowCenter(const Node* layer)
{
    return Director::windowSize().center() - layer->position();
}

void cover(BaseLayer* screen, BaseLayer* above)
{
    logLine("打开:%s", className(*above).c_str());
    // A layer with a higher z of its own keeps it.
    screen->add(above, {.z = std::max(above->z(), COVER_Z)});
}

BaseLayer* lowestBelow(BaseLayer* screen)
{
    // A layer with no other above it in the tree is its own lowest screen.
    while (BaseLayer* below = screenOf(screen))
        screen = below;
    return screen;
}

void pop(Node* node)
{
    node->setScale(1, 0.1f);
    node->run({scaleTo(0.3f, 1, 1.1f), scaleTo(0.1f, 1, 1), scaleTo(0.1f, 1, 1.02f), scaleTo(0.1f, 1, 1)});
}
}

// --- Opening and closing

void BaseLayer::close()
{
    if (opened == AS_SCREEN)
        leave();
    else if (opened == AS_POPUP)
        closePopup();
    else
        removeFromParent();
}

void BaseLayer::openLayerAction()
{
    setEnableAllButtons(false);
    setScale(0);
    run({growIn(), call(this, [this] { setEnableAllButtons(true); })});
}

void BaseLayer::closeLayerAction()
{
    // The buttons stay off, since close takes the layer away once it has shrunk.
    setEnableAllButtons(false);
    setScale(1);
    run({scaleTo(0.1f, 0.1f), call(this, &BaseLayer::close)});
}

void BaseLayer::openScreen(BaseLayer* screen)
{
    if (!screen) // there is nothing for it to show
        return;
    // This comes before cover: it marks all present children as covered, and the new screen, added
    // after it, must not be among them.
    setCurrVisit(false);
    screen->opened = AS_SCREEN;
    cover(this, screen);
}

Ref<BaseLayer> BaseLayer::uncover()
{
    // The parent must be found before removal cuts the link. After it this layer may be gone, so
    // callers go on only with the returned reference.
    const Ref<BaseLayer> covered = screenOf(this);
    setEnableAllButtons(false);
    removeFromParent();
    return covered;
}

void BaseLayer::leave()
{
    const Ref<BaseLayer> covered = uncover();
    if (!covered)
        return;
    covered->setCurrVisit(true);
    covered->updataUserInfo();
    covered->checkTutorial();
}

void BaseLayer::openPopup(BaseLayer* popup)
{
    setEnableAllButtons(false);
    popup->opened = AS_POPUP;
    cover(this, popup);
}

void BaseLayer::closePopup()
{
    const Ref<BaseLayer> covered = uncover();
    if (!covered)
        return;
    // With two popups on the same layer, closing one leaves the buttons off until the other is
    // closed too.
    covered->setEnableAllButtons(!covered->hasPopup());
    covered->checkTutorialSoon();
}

bool BaseLayer::hasPopup() const
{
    // Looks at direct children only: a popup opened from another popup belongs to that one.
    return std::ranges::any_of(children(), [](const Ref<Node>& child) {
        const auto* layer = dynamic_cast<const BaseLayer*>(child.get());
        return layer && layer->opened == AS_POPUP;
    });
}

BaseLayer* screenOf(const Node* node)
{
    // The search starts at the parent, so a layer never finds itself.
    for (Node* above = node->parent(); above; above = above->parent())
        if (auto* screen = dynamic_cast<BaseLayer*>(above))
            return screen;
    return nullptr;
}

// --- Buttons and touches

void BaseLayer::setEnableAllButtons(bool enabled)
{
    buttonsEnabled = enabled;
    if (auto* resources = child<BaseLayer>(TOP_LAYER_TAG))
        resources->setEnableAllButtons(enabled);
}

void BaseLayer::setCurrVisit(bool visible)
{
    for (const Ref<Node>& child : children())
        child->setCovered(!visible);
    setEnableAllButtons(visible);
}

void BaseLayer::press(int button)
{
    Node* sender = Node::create();
    sender->setTag(button);
    clickButton(sender);
}

void BaseLayer::takeTouches(Callback<void(const Touch&)> ended)
{
    const auto take = [this](const Touch&) {
        // The touch is claimed either way, but it counts only if the buttons were on when it began
        // and still are when it is lifted. One that began while they were off is dropped even if
        // they have come on meanwhile.
        touchCounts = buttonsEnabled;
        return true;
    };
    const auto lifted = [this, ended = std::move(ended)](const Touch& touch) {
        if (touchCounts && buttonsEnabled)
            ended(touch);
    };
    // A second call replaces the handler instead of adding to it.
    if (touchListener)
        removeTouch(touchListener);
    touchListener = onTouch({.began = take, .ended = lifted, .cancelled = [](const Touch&) {}});
}

// --- The rest of the game

// A popup and what lies below it show the same things.
void BaseLayer::updataUserInfo()
{
    if (auto* resources = child<BaseLayer>(TOP_LAYER_TAG))
        resources->updataUserInfo();
    MoneyTag::recheckUnder(this);
    // A popup refreshes the layer right below it, any other layer goes straight to the lowest. For
    // a popup on screen B over screen A the calls run popup, B, A, and only A, with nothing below,
    // reaches updatePetTipsForItem.
    BaseLayer* below = opened == AS_POPUP ? screenOf(this) : lowestBelow(this);
    if (below && below != this)
        below->updataUserInfo();
    else
        user->updatePetTipsForItem();
}

bool BaseLayer::checkTutorial()
{
    if (!tutorial || !tutorial->isActiveByTag(tag()))
        return false;
    tutorial->activity(this);
    Screens::refreshHint();
    // The activity may have ended the guide, so its state is asked again.
    return tutorial->isActive();
}

const Node* BaseLayer::meantByGuide(const Value& path)
{
    const Node* meant = BlockLayer::getDeepNode(path, this);
    // A node inside the popup still passes, because screenOf gives the popup for it.
    return meant && hasPopup() && screenOf(meant) == this ? nullptr : meant; // what lies below waits
}

void BaseLayer::checkTutorialSoon()
{
    // The conditions are tested when the timer fires, as a new popup or dialog may have come up in
    // between.
    once(0, "guide", [this](float) {
        if (buttonsEnabled && !hasPopup())
            checkTutorial();
    });
}

// --- Tips

void BaseLayer::showTips(const std::string& text)
{
    logLine("tips %s", text.c_str());
    showTips(text, TIP_COLOR);
}

// On the lowest screen they lie above all that stands on it, such as a passing announcement.
void BaseLayer::showTips(const std::string& text, Color color)
{
    BaseLayer* lowest = lowestBelow(this);
    lowest->remove(TIP_TAG);
    const Size window = Director::windowSize();
    const Vec2 at = lowest->toLocal({window.width / 2, window.height * 3 / 4});
    Node* tip = lowest->add(Node::create(), {.at = at, .tag = TIP_TAG, .z = TIP_Z});

    Label* label = Label::create(text, {.size = TIP_SIZE, .color = color});
    // A label 480 wide gives 520; one 300 wide gives the least, 500.
    const float width = std::max(TIP_WIDTH, std::floor(label->width() + 40));
    pop(tip->add(NineSlice::create("ui_cuowutishidi.png", {width, label->height() + 20})));
    pop(tip->add(label));
    tip->run({delay(2), removeSelf()});
}

// A bar that waits, rises and goes.
void BaseLayer::showTips(const std::string& text, Color color, float seconds)
{
    constexpr float START = 350, END = 550;
    Label* label = Label::create(text, {.size = TIP_SIZE, .color = color});
    const Size size{label->width() + 20, label->height()};
    const float x = (Director::windowSize().width - size.width) / 2;

    Node* bar = add(ColorLayer::create(BLACK, size), {.at = {x, START}, .tag = TIP_TAG, .z = TIP_BAR_Z});
    bar->add(label, {.at = size.center()});
    // With seconds at 2, the bar is gone after 2 + 1 + 1 = 4 seconds.
    bar->run({delay(seconds), moveTo(1, {x, END}), delay(1), removeSelf()});
}

void BaseLayer::showPower(float duration, int oldPower, int newPower)
{
    if (oldPower >= newPower)
        return;
    remove(POWER_TAG);
    add(PowerChange::createPowerChange(duration, oldPower, newPower),
        {.at = Director::windowSize().center() + Vec2{0, 170}, .anchor = CENTER, .tag = POWER_TAG});
}

// --- The spinner

void BaseLayer::playLoadingAnim()
{
    // If loading ends within this delay, no spinner is seen. stopLoadingAnim therefore clears both
    // the timer and the spinner.
    once(SPINNER_DELAY, SPINNER, [this](float) {
        remove(SPINNER_TAG);
        Node* spinner = add(Sprite::create("loadinging.png"), {.at = windowCenter(this), .tag = SPINNER_TAG});
        spinner->setGlobalZ(SPINNER_Z);
        spinner->run(forever(rotateBy(1, 360)));
    });
}

void BaseLayer::stopLoadingAnim()
{
    stopTimer(SPINNER);
    remove(SPINNER_TAG);
}

// --- Questions

void BaseLayer::showDialog(const std::string& text)
{
    showDialog(text, NO_TAG);
}

void BaseLayer::showDialog(const std::string& text, int tag)
{
    showDialog(Dialog::createAlert(text, this, Dialog::NOTICE), tag);
}

void BaseLayer::showDialog(Dialog* dialog, int tag)
{
    setEnableAllButtons(false);
    // The position is that of the dialog's lower left corner: in a layer at the window's corner, a
    // dialog of 400 by 300 in a window of 960 by 640 stands at (280, 170).
    add(dialog, {.at = windowCenter(this) - dialog->size().center(), .tag = tag, .z = COVER_Z});
}

void BaseLayer::showDialogAsked(const std::string& text, int kind)
{
    Dialog* dialog = Dialog::create(kind);
    dialog->setContentString(text);
    dialog->setDialogDelegate(this);
    showDialog(dialog);
}

void BaseLayer::clickConfim(Dialog* dialog)
{
    // This kind leads to the end of the session, so the buttons are not turned on again.
    if (dialog->kind() == Dialog::LOGIN_AGAIN)
        return clickNetError();
    clickCancel(dialog);
}

void BaseLayer::clickCancel(Dialog* dialog)
{
    // The tutorial check is put off, so it runs when the dialog is already removed.
    setEnableAllButtons(true);
    checkTutorialSoon();
    dialog->removeFromParent();
}

void BaseLayer::exitGameTips()
{
    if (QuickSDK::channelHasExitDialog())
        QuickSDK::exit();
    else
        Device::current().showExitDialog();
}

void BaseLayer::beginScene()
{
    logLine("打开:%s", className(*this).c_str());
    onKeyReleased([this](int key) {
        if (key == KEY_BACK)
            exitGameTips();
    });
}

// --- A session that can't go on

// It lies on the lowest screen: the one that has failed may be hidden or covered by another.
void BaseLayer::showNetworkErrorDialog(const std::string& text)
{
    stopLoadingAnim();
    if (!user || user->netErrorShown)
        return;
    BaseLayer* lowest = lowestBelow(this);
    // Both may be the same layer. If they differ, the failed one would otherwise still take
    // touches while the dialog is up.
    for (BaseLayer* screen : {this, lowest})
        screen->setEnableAllButtons(false);
    Node* dialog = NetworkErrorDialog::create(text, {lowest, &BaseLayer::clickNetError});
    lowest->add(dialog, {.at = windowCenter(lowest) - dialog->size().center(), .z = NETWORK_ERROR_Z});
}

void BaseLayer::clickNetError()
{
    Session::drop();
}

// --- The VIP prompt

void BaseLayer::toVip()
{
    remove(VIP_PROMPT_TAG);
}

void BaseLayer::closeVipTips()
{
    toVip();
    setEnableAllButtons(true);
}

void BaseLayer::clickVipMenu(Node* sender)
{
    constexpr int LEAVE = 2;
    // Any other tag does nothing here.
    if (sender->tag() == LEAVE)
        closeVipTips();
}
