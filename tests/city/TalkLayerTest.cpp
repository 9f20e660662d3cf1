#include "city/TalkLayer.h"
#include "Stage.h"
#include "city/HornDialog.h"
#include "city/MainCity.h"
#include "city/TalkRow.h"
#include "city/TalkWindow.h"
#include "local/replies/Chat.h"

#include <gtest/gtest.h>

namespace
{
constexpr int HORN = 1116003;
constexpr Vec2 SMALL_WINDOW{100, 130};
constexpr Vec2 HUB{900, 300}; // beside the open chat

class Talk : public testing::Test
{
protected:
    Talk()
    {
        user->headImage = 1;
        user->serverID = 1;
        enterHub();
        HttpConn::setAbleSendChat();
    }

    void enterHub()
    {
        stage.forgetSent();
        Director::replaceScene(MainCity::createScene());
        stage.tick();
    }

    void open()
    {
        stage.tap(SMALL_WINDOW);
        stage.wait(0.3f);
    }

    void write(const std::string& text, const std::string& sendButton = "发送")
    {
        stage.tap("点击输入聊天内容");
        Director::typed(text);
        stage.tap(sendButton);
    }

    // The next request of that kind since the last question; "" when there is none.
    std::string asked(HttpOrder order)
    {
        std::string request;
        do
            request = stage.sent();
        while (!request.empty() && !request.starts_with(std::to_string(order)));
        return request;
    }

    int polls()
    {
        int count = 0;
        while (!asked(CHAT_POLL).empty())
            ++count;
        return count;
    }

    // A reply without its end.
    void replyShort(Package reply)
    {
        const std::string whole = bytesOf(reply);
        stage.answer({.status = 200, .body = whole.substr(0, whole.size() - 1)});
    }

    Stage stage;
};

// What other players say.
ChatLine said(uint64_t id, const std::string& text)
{
    return {.id = id, .text = text, .playerID = 7, .name = "Ann"};
}
}

TEST_F(Talk, WhatWasSaidOutlivesTheHub)
{
    EXPECT_EQ(asked(CHAT_POLL), "230:" + std::string(24 * 3, ' ').replace(0, 72, [] {
        std::string zeros;
        for (int i = 0; i < 24; ++i)
            zeros += " 00";
        return zeros;
    }()));
}
