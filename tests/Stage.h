#pragma once

#include "SceneStage.h"
#include "engine/system/Http.h"
#include "local/replies/Reply.h"
#include "net/HttpConn.h"
#include "player/GameUser.h"

#include <deque>

// The game without a window and without a server: a player at level 20 who owns little, the sample tables, and requests
// that the test reads and answers.
//
//     Stage stage;
//     stage.show(RankingList::create());
//     EXPECT_EQ(stage.sent(), "371: 01");       // the command and its fields, the player's identity left out
//     stage.reply(rankList("Dawn guild", {{.id = 7, .name = "Ann"}}));
//     stage.tap("Ann");
class Stage : public SceneStage
{
public:
    explicit Stage(Screen screen = BLIND);
    ~Stage();

    std::string sent(); // the oldest request that has not been read yet; "" when there is none
    void forgetSent();

    // The answer to the oldest open request of that command; refuse and the others answer the oldest one of all.
    void reply(const Package& reply);
    void refuse(const std::string& errorKey);
    void replyEmpty();
    void fail(HttpError error = HttpError::CONNECT);

    // A pet that the player owns, with six pieces of equipment as they come.
    void givePet(const std::string& petID, int level = 1, int star = 1);
    void giveItem(int itemID, int count);

private:
    void answer(HttpReply reply, HttpOrder order = HttpOrder(0)); // 0: whatever it is

    std::deque<std::string> unread;
    std::deque<Ref<HttpConn>> open;
};
