#pragma once

#include "SceneStage.h"
#include "engine/system/Http.h"
#include "local/replies/Reply.h"
#include "net/HttpConn.h"
#include "player/GameUser.h"
#include "ui/HttpDelegate.h"

#include <deque>

// The game without a window and without a server: a player at level 20 who owns little, the sample tables, and requests
// that the test reads and answers.
//
//     Stage stage;
//     stage.show(RankingList::create());
//     EXPECT_EQ(stage.sent(), "371: 01");
//     stage.reply(rankList("Dawn guild", {{.id = 7, .name = "Ann"}}));
//     stage.tap("Ann");
class Stage : public SceneStage
{
public:
    explicit Stage(Screen screen = BLIND);
    ~Stage();

    // The oldest request that has not been read yet; "" when there is none. First its command, then its fields without
    // the player's identity: bytes in hexadecimal, texts from two characters on in quotes, and the blocks that prove a
    // battle or a formation opened: "133: [token5] [token3]", "113: 'Ann'".
    std::string sent();
    std::string sent(HttpOrder command); // the oldest of that command; what was sent before it counts as read
    int countSent(HttpOrder command);    // since the last question
    void forgetSent();

    // What the server answers to the oldest open request of that command.
    void reply(const Package& reply, Line line = Line::current());
    void replyCutShort(const Package& reply, Line line = Line::current()); // its last byte got lost

    // What becomes of the request that was sent last.
    void refuse(const std::string& errorKey, Line line = Line::current());
    void replyEmpty(Line line = Line::current());
    void fail(HttpError error = HttpError::CONNECT, Line line = Line::current());
    void answer(const HttpReply& reply, Line line = Line::current());

    // A pet that the player owns, with six pieces of equipment as they come.
    void givePet(const std::string& petID, int level = 1, int star = 1);
    void giveItem(int itemID, int count);

private:
    void answerTo(HttpOrder command, const std::string& body, Line line);
    void deliver(Ref<HttpConn> request, const HttpReply& reply);

    std::deque<std::string> unread;
    std::vector<Ref<HttpConn>> open; // in the order in which they were sent
};
