/*
 * Ties the chat together: a small preview, the window that opens from it, and the strip for
 * messages sent through the horn. init fills the window with the messages the user object has
 * kept, then asks the server for news at once and at a steady pause. Answers to polls and to sent
 * messages both arrive in answered, which passes on only what keepChatMessage accepts. Touches
 * open and close the window and show a speaker's id while the finger is down.
 */
#include "city/TalkLayer.h"

#include "city/HornDialog.h"
#include "city/HornStrip.h"
#include "city/TalkPreview.h"
#include "city/TalkWindow.h"
#include "net/HttpConn.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Locks.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
enum Tag
{
    HORN_STRIP = 11,
    PLAYER_ID = 22
};

constexpr Vec2 PREVIEW{0, 90};
// 10 above the upper edge of the preview.
constexpr Vec2 STRIP = PREVIEW + Vec2{0, TalkPreview::SIZE.height + 10};
constexpr int BEHIND = -1;

constexpr float FINGER = 10; // from its middle to what is shown above it
constexpr float AROUND_ID = 30;
}

bool TalkLayer::init()
{
    preview = add(TalkPreview::create(), {.at = PREVIEW});
    window = add(TalkWindow::create(button(this, &TalkLayer::clickButton)));
    for (const ValueVector& kept : user->chatChannelLists)
        for (const Value& message : kept)
            window->show(message);
    onTouch({.began = [this](const Touch& touch) { return touchBegan(touch); },
             .ended = [this](const Touch& touch) { touchEnded(touch); }});

    poll();
    // A setting of 0 or less becomes one second.
    const int pause = std::max(1, user->getBaseSystemMap()["channel_refresh_time"].asInt());
    every(float(pause), "poll", [this](float) {
        if (HttpConn::isAbleSendChat())
            poll();
    });
    return true;
}

// --- What the player does

bool TalkLayer::touchBegan(const Touch& touch)
{
    if (!buttonsEnabled)
        return true;
    // With the window closed this layer leaves the touch alone.
    if (!window->isOpen())
        return false;
    if (const Node* speaker = window->speakerAt(touch))
        showPlayerID(speaker->name(), touch.at + Vec2{0, FINGER});
    return true;
}

void TalkLayer::touchEnded(const Touch& touch)
{
    // Comes before the test of buttonsEnabled, so that the id goes away even if the buttons were
    // disabled while the finger was down.
    remove(PLAYER_ID);
    if (buttonsEnabled)
        touchSmallWindow(touch);
}

bool TalkLayer::touchSmallWindow(const Touch& touch)
{
    // A finger that has moved too far was scrolling or dragging, and neither opens nor closes
    // anything.
    if (touch.travelled() > TAP_TRAVEL)
        return false;
    if (isTouchInNode(touch, preview))
    {
        window->open();
        return true;
    }
    // The preview was tested first, so a tap on it never counts as one outside the window. Closing
    // returns false: only a tap that opens the window is reported as used.
    if (!isTouchInNode(touch, window))
        window->close();
    return false;
}

void TalkLayer::showPlayerID(const std::string& playerID, Vec2 at)
{
    Label* label = Label::create(playerID);
    // 15 on each side of the text: a label of 80 by 20 gets a bubble of 110 by 50.
    const Size size{label->width() + AROUND_ID, label->height() + AROUND_ID};
    Node* bubble = add(Node::create(size), {.at = at, .anchor = BOTTOM_CENTER, .tag = PLAYER_ID});
    bubble->add(NineSlice::create("ui_neirdi.png", size, Rect{14, 14, 2, 2}), {.at = size.center()});
    bubble->add(label, {.at = size.center(), .anchor = CENTER});
}

void TalkLayer::clickButton(Node* sender)
{
    if (!window->isOpen())
        return;
    switch (const int tag = sender->tag())
    {
    case TalkWindow::SEND:
        return send();
    case TalkWindow::HORN:
        return openHornDialog();
    case TalkWindow::FOLD:
        return window->close();
    default:
        // The other buttons have their channel's number as tag. The current channel isn't selected
        // again, because that would empty what the player has written.
        if (tag != window->channel())
            window->select(ChatChannel(tag));
    }
}

void TalkLayer::openHornDialog()
{
    if (!canEnter(this, Feature::LOUDSPEAKER))
        return;
    window->select(window->channel()); // afresh: with nothing written
    openPopup(HornDialog::create(this, window->channel()));
}

// --- The server

void TalkLayer::poll()
{
    HttpConn::setAnlysisClass(this);
    message->sendChatContent(user->chatLastIDs[CHAT_SYSTEM], user->chatLastIDs[CHAT_WORLD],
                             user->chatLastIDs[CHAT_GUILD]);
}

void TalkLayer::send()
{
    if (mustWaitToChat())
        return showTips(lang("ltjm013"));
    const std::string text = window->input()->text();
    // Blanks alone aren't sent, but any other text goes out untrimmed, just as it was written.
    if (trim(text).empty())
        return;
    ask([&] { sendChatMessage(window->channel(), window->channel(), text); });
    window->input()->setText("");
}

void TalkLayer::answered(Package& reply)
{
    const bool polled = reply.command == CHAT_POLL;
    // Only answers to something sent begin with the player's diamonds, and they must be read
    // before the messages that follow. A poll has no such number; its value here just fills the
    // variable and isn't stored.
    const int diamonds = polled ? user->diamond : reply.getInt();
    const std::vector<ChatMessage> messages = readChatMessages(reply);
    if (!reply.complete())
        return;

    for (const ChatMessage& message : messages)
    {
        // A message that isn't kept is shown neither in the window nor on the strip.
        if (!keepChatMessage(message))
            continue;
        window->show(message.record);
        if (isThroughHorn(message.record))
            showStrip(message.record);
    }
    preview->show(user->chatAllList);
    if (!polled)
    {
        // Stored only now, after the check that the reply is complete, so a broken one can't
        // change the diamonds.
        user->diamond = diamonds;
        updataUserInfo();
    }
}

void TalkLayer::showStrip(const Value& message)
{
    // The old strip goes first, so there is one at most. If several horn messages come in one
    // reply, the last stays.
    remove(HORN_STRIP);
    add(HornStrip::create(message), {.at = STRIP, .tag = HORN_STRIP, .z = BEHIND});
}
