#include "Stage.h"

#include "login/Tutorial.h"
#include "net/Message.h"
#include "net/Package.h"
#include "shell/Session.h"
#include "shell/Utils.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace
{
constexpr int HEAD = 10;

// "371: 01": the command and its fields. All but two requests begin with the player's identity.
std::string readable(HttpOrder order, const std::string& body)
{
    size_t at = HEAD;
    if (order != LOGIN_GAME && order != SERVER_LIST)
        at += 8 + 2 + user->serverUniqueID.size();

    std::string text = std::to_string(order) + ":";
    for (; at < body.size(); ++at)
        text += formatText(" %02X", uint8_t(body[at]));
    return text;
}

void loadSampleTables()
{
    Files::setSearchPaths({"local/tables/"});
    while (user->tablesLoading)
        user->initBaseTable();
}
}

Stage::Stage(Screen screen) : SceneStage(screen)
{
    HttpConn::setTransport([this](const std::string&, const std::string& body, Ref<HttpConn> connection) {
        unread.push_back(readable(connection->order(), body));
        open.push_back(connection);
    });
    Session::begin();
    loadSampleTables();
    user->playerID = 1;
    user->nickName = "Player";
    user->level = 20;
    user->setLocalTime();
}

Stage::~Stage()
{
    Director::replaceScene(nullptr);
    HttpConn::setTransport(nullptr);
    HttpConn::setAnlysisClass(nullptr);
    user = nullptr;
    message = nullptr;
    tutorial = nullptr;
}

std::string Stage::sent()
{
    if (unread.empty())
        return "";
    std::string first = unread.front();
    unread.pop_front();
    return first;
}

void Stage::forgetSent()
{
    unread.clear();
}

void Stage::reply(const Package& reply)
{
    answer({.status = 200, .body = bytesOf(reply)}, reply.command);
}

void Stage::refuse(const std::string& errorKey)
{
    if (open.empty())
        return answer({});
    reply(refusal(open.front()->order(), errorKey));
}

void Stage::replyEmpty()
{
    answer({.status = 200});
}

void Stage::fail(HttpError error)
{
    answer({.error = error});
}

void Stage::answer(HttpReply reply, HttpOrder order)
{
    const auto asked =
        std::ranges::find_if(open, [order](const Ref<HttpConn>& request) { return !order || request->order() == order; });
    if (asked == open.end())
    {
        ADD_FAILURE() << "Nobody waits for an answer to command " << order;
        return;
    }
    const Ref<HttpConn> connection = *asked;
    open.erase(asked);
    Director::later([connection, reply] { connection->onHttpRequestCompleted(reply); });
    tick();
}

void Stage::givePet(const std::string& petID, int level, int star)
{
    ValueVector equips;
    for (int slot = 1; slot <= 6; ++slot)
        equips.push_back(ValueMap{{"petEquipIndex", slot}});

    ValueMap pets = user->getUserPetsMap();
    pets[petID] = ValueMap{{"petID", StrToInt(petID)},
                           {"petLv", level},
                           {"petStar", star},
                           {"quality", user->getBasePetDataMap()[petID]["quality"].asInt()},
                           {"petSkillLv", 1},
                           {"petEquip", equips},
                           {"petAoyi", ValueVector{0, 0, 0, 0}}};
    user->setUserPetsMap(pets);
    user->updatePetAttr(petID);
}

void Stage::giveItem(int itemID, int count)
{
    user->setItemNumber(itemID, count);
}
