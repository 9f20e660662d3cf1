/*
 * Sets up a player with sample tables and stands in for the server. The transport sends nothing:
 * it notes each request twice, as readable text in unread and as the request itself in open. The
 * sent methods consume the texts, while the answering methods take requests from open, so reading
 * a request doesn't answer it, nor the other way round. Answers are handed over in the director's
 * next tick, where the request's completion handler runs.
 */
#include "Stage.h"

#include "Paths.h"
#include "guide/Tutorial.h"
#include "net/BattleCipher.h"
#include "net/Configuration.h"
#include "net/Message.h"
#include "player/Numbers.h"
#include "ui/Session.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <unordered_map>

namespace
{
constexpr size_t HEAD = 10;

// What follows the head in each request but these two. With a serverUniqueID of 5 characters it
// takes 15 bytes, so the fields start at 25.
size_t identitySize(HttpOrder order)
{
    return order == LOGIN_GAME || order == SERVER_LIST ? 0 : 8 + 2 + user->serverUniqueID.size();
}

bool isReadable(std::string_view text)
{
    constexpr uint32_t BROKEN = 0xFFFD;
    for (; !text.empty(); text.remove_prefix(utf8::first(text).size()))
        if (const uint32_t code = utf8::code(text); code < ' ' || code == BROKEN)
            return false;
    return true;
}

std::string textAt(const std::string& body, size_t at)
{
    // Package reads a text with its length in front. A text of less than two bytes doesn't count,
    // and readable then shows the bytes singly. Numbers that happen to look like a length and
    // printable characters still pass for a text.
    const std::string text = Package(HttpOrder(0), body.substr(at)).getUTF8();
    return text.size() > 1 && isReadable(text) ? text : "";
}

std::string quoted(const std::string& text)
{
    // The decryption yields "false_false" for what it can't open, so such a text is shown as it
    // was sent.
    const std::string plain = xxtea_decrypt(text, Configuration::resultKey());
    return plain == "false_false" ? "'" + text + "'" : "[" + plain + "]";
}

std::string readable(HttpOrder order, const std::string& body)
{
    std::string fields;
    for (size_t at = HEAD + identitySize(order); at < body.size();)
    {
        const std::string text = textAt(body, at);
        fields += text.empty() ? formatText(" %02X", uint8_t(body[at])) : " " + quoted(text);
        // A text takes two bytes for its length and then its own: 5 for "Ann". Anything else moves
        // on by one byte, and the next place is tried as a text again.
        at += text.empty() ? 1 : 2 + text.size();
    }
    return std::to_string(order) + (fields.empty() ? "" : ":" + fields);
}

// Where the game looks for a picture is its own affair: here each has its size, wherever it lies.
Size sizeOfPicture(const std::string& file)
{
    static const auto sizes = [] {
        std::unordered_map<std::string, Size> known;
        std::ifstream list(PICTURE_SIZES);
        Size size;
        // Each line has width, height and name. The name is read to the end of the line, so it may
        // contain spaces.
        for (std::string name; std::getline(list >> size.width >> size.height >> std::ws, name);)
            known[name] = size;
        return known;
    }();
    // Without a slash, rfind gives npos, and npos + 1 is 0: the whole name is looked up.
    const auto found = sizes.find(file.substr(file.rfind('/') + 1));
    return found == sizes.end() ? Size{} : found->second;
}

void loadSampleTables()
{
    Files::setSearchPaths({TABLES});
    // One call needn't finish the loading, so it is repeated until the flag falls.
    while (user->tablesLoading)
        user->initBaseTable();
}
}

Stage::Stage(Screen screen) : SceneStage(screen)
{
    HttpConn::setTransport([this](const std::string&, const std::string& body, const Ref<HttpConn>& request) {
        unread.push_back(readable(request->order(), body));
        open.push_back(request);
    });
    Texture::imagine(sizeOfPicture);
    // Has to come before the tables and the values below, which all go through user.
    Session::begin();
    loadSampleTables();
    user->playerID = 1;
    user->nickName = "Player";
    user->level = 20;
    user->serverTime = DATE;
    user->setLocalTime();
}

// The player stays until the last screen is gone.
Stage::~Stage()
{
    Director::stop();
    // The transport holds a pointer to this stage and must not outlive it.
    HttpConn::setTransport(nullptr);
    Texture::imagine(nullptr);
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

std::string Stage::sent(HttpOrder command)
{
    std::string request;
    // Compares the whole number before the colon, so 37 doesn't match "371: 01". A request without
    // fields has no colon and is compared entirely.
    do
        request = sent();
    while (!request.empty() && request.substr(0, request.find(':')) != std::to_string(command));
    return request;
}

int Stage::countSent(HttpOrder command)
{
    int count = 0;
    // Reads on until nothing is left, so requests of other commands are used up too.
    while (!sent(command).empty())
        ++count;
    return count;
}

void Stage::forgetSent()
{
    unread.clear();
}

void Stage::reply(const Package& reply, Line line)
{
    answerTo(reply.command, bytesOf(reply), line);
}

void Stage::replyCutShort(const Package& reply, Line line)
{
    const std::string whole = bytesOf(reply);
    answerTo(reply.command, whole.substr(0, whole.size() - 1), line);
}

void Stage::answerTo(HttpOrder command, const std::string& body, Line line)
{
    // open is in the order of sending, so the first match is the oldest.
    const auto asked = std::ranges::find(open, command, [](const Ref<HttpConn>& request) { return request->order(); });
    if (asked == open.end())
        ADD_FAILURE_AT(line.file_name(), int(line.line())) << "Nobody waits for an answer to " << command;
    else
        deliver(*asked, {.status = 200, .body = body});
}

void Stage::refuse(const std::string& errorKey, Line line)
{
    // A refusal carries the command of the request it answers. With none open, the 0 is of no
    // account, since answer then fails the test.
    const HttpOrder last = open.empty() ? HttpOrder(0) : open.back()->order();
    answer({.status = 200, .body = bytesOf(refusal(last, errorKey))}, line);
}

void Stage::replyEmpty(Line line)
{
    answer({.status = 200}, line);
}

void Stage::fail(HttpError error, Line line)
{
    answer({.error = error}, line);
}

void Stage::answer(const HttpReply& reply, Line line)
{
    if (open.empty())
        ADD_FAILURE_AT(line.file_name(), int(line.line())) << "Nobody waits for an answer";
    else
        deliver(open.back(), reply);
}

// It comes with the next tick, as from the network.
void Stage::deliver(Ref<HttpConn> request, const HttpReply& reply)
{
    Director::later([request, reply] { request->onHttpRequestCompleted(reply); });
    // The request is held by value here, because callers pass an element of this very list. It
    // leaves before the tick, in which its handler may send new requests that join the list.
    std::erase(open, request);
    tick();
}

void Stage::givePet(const std::string& petID, int level, int star)
{
    ValueVector equips;
    for (int slot = 1; slot <= 6; ++slot)
        equips.push_back(ValueMap{{"petEquipIndex", slot}});

    // Works on a copy and sets it back whole; a pet already there under this ID is replaced.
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
    user->orderPetVec();
}

void Stage::giveItem(int itemID, int count)
{
    user->setItemNumber(itemID, count);
}
