#pragma once

#include "city/ChatMessage.h"
#include "engine/scene/Menu.h"
#include "engine/scene/ScrollView.h"
#include "engine/scene/TextInput.h"

// The open chat: a panel that slides in from the left edge. It shows the messages of one channel at a time, the newest
// on top, and above them the box in which the player answers. What its buttons do is up to the chat.
class TalkWindow : public Node
{
public:
    enum Button // the tabs of the channels have the channels' numbers
    {
        SEND = 30,
        HORN = 31,
        FOLD = 32
    };

    static TalkWindow* create(MenuItem::Pressed pressed) { return make<TalkWindow>(std::move(pressed)); }
    explicit TalkWindow(MenuItem::Pressed pressed) : pressed(std::move(pressed)) {}
    bool init() override;

    void open(); // on the world channel
    void close();
    bool isOpen() const { return shown; }

    void select(ChatChannel channel);
    ChatChannel channel() const { return selected; }
    void show(const Value& message);           // in the list of its channel
    Node* speakerAt(const Touch& touch) const; // the row whose head it touches, or null
    InputBox* input() const { return box; }

private:
    void addLists();
    void addButtons();
    void addInput();
    ScrollView* listOf(int channel) const { return child<ScrollView>(channel); }

    MenuItem::Pressed pressed;
    Menu* menu = nullptr;
    Node* notice = nullptr; // where only the server speaks
    Node* caption = nullptr;
    InputBox* box = nullptr;
    ChatChannel selected = CHAT_WORLD;
    bool shown = false;
};
