#pragma once

#include "net/HttpDelegate.h"

// The chat of the main city.
class TalkLayer : public HttpDelegate
{
public:
    static constexpr int TAG = 10015;
    static TalkLayer* createTalk();
    bool touchSmallWindow(const Touch& touch); // true when it was meant for the chat
};
