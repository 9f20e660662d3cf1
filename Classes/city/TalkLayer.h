#pragma once

#include "ui/HttpDelegate.h"

class TalkPreview;
class TalkWindow;

// The chat of the hub: a small window with the latest words, from which it opens in full. It asks the server for new
// messages by itself as long as it is there; what has been said stays in the player's record and outlives a rebuilt
// hub. While one of its own messages is on the way, it takes every touch.
class TalkLayer : public HttpDelegate
{
public:
    static constexpr int TAG = 10015;
    static TalkLayer* createTalk() { return make<TalkLayer>(); }
    bool init() override;

    bool touchSmallWindow(const Touch& touch); // true when it was meant for the chat

    void clickButton(Node* sender) override;
    void answered(Package& reply) override; // with what has been said, also to the HornDialog

private:
    void poll();
    void send();
    void openHornDialog();
    bool touchBegan(const Touch& touch);
    void touchEnded(const Touch& touch);
    void showStrip(const Value& message);
    void showPlayerID(const std::string& playerID, Vec2 at);

    SpriteSheets sheets{"blankuangsaoguang.plist"};
    TalkPreview* preview = nullptr;
    TalkWindow* window = nullptr;
};
