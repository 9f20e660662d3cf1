#include "local/server/Game.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/system/Files.h"
#include "local/server/Commands.h"
#include "local/server/Guild.h"
#include "local/server/Refusal.h"
#include "local/server/Samples.h"
#include "local/server/Strength.h"
#include "login/ResourceUpdate.h"
#include "net/BattleCipher.h"
#include "net/Configuration.h"
#include "player/ActivityTimes.h"

#include <algorithm>

namespace
{
constexpr int CORE_VERSION = 4; // the oldest program that may play
constexpr uint64_t FIRST_ID = 10001;
constexpr int64_t OPEN_FOR = int64_t(3) * 24 * 3600 * 1000; // before a player first comes
constexpr int NEW_FOR = 7;                                  // days, which posters celebrate

// In the journal; a request begins with its length.
constexpr std::string_view PAYMENT = "payment ";
constexpr std::string_view SAMPLE = "sample "; // its name and, in a new line, its text

// Its name and its text; empty: the event is another one.
std::pair<std::string, std::string> sampleIn(const std::string& event)
{
    if (!event.starts_with(SAMPLE))
        return {};
    const size_t end = event.find('\n');
    return {event.substr(SAMPLE.size(), end - SAMPLE.size()), event.substr(end + 1)};
}

// The game writes an account behind its channel, with or without a stroke between: "743" is "7_43".
std::string accountIn(const std::string& loginName, const std::string& channel)
{
    if (!loginName.starts_with(channel))
        return loginName;
    const std::string account = loginName.substr(channel.size());
    return account.starts_with('_') ? account.substr(1) : account;
}

std::string accountOn(int server, const std::string& account)
{
    return std::to_string(server) + "/" + account;
}

// The game asks all the time. What it hears then needn't outlive the server.
bool isPoll(HttpOrder order)
{
    return order == CHAT_POLL || order == MARQUEE;
}

std::string secret()
{
    return formatText("%08x%08x", Random::next(), Random::next());
}
}

Game::Game(std::string resources, std::string newPlayer)
    : resources(std::move(resources)), newPlayer(std::move(newPlayer))
{
}

// Tables and the sample world change between two starts. What players have done by the old ones has to stay, so it
// happens again by those: they lack columns that have come since. The first ones in the journal also hold for what is
// older.
bool Game::remember(const std::string& file)
{
    std::set<std::string> known;
    const auto prepare = [&](const std::string& event) {
        if (const auto [name, text] = sampleIn(event); !name.empty() && known.insert(name).second)
            Samples::set(name, text);
    };
    isReliving = true;
    if (!journal.open(file, prepare, [this](const std::string& event) { happenAgain(event); }))
        return false;
    isReliving = false;
    for (auto& [account, player] : players)
    {
        player.chat.clear(); // they have heard it
        player.chatHeard = 0;
    }
    journal.begin();
    for (const auto& [name, text] : Samples::texts())
        if (Samples::set(name, text) && !journal.note(std::string(SAMPLE) + name + '\n' + text))
            return false;
    return true;
}

void Game::happenAgain(const std::string& event)
{
    if (const auto [name, text] = sampleIn(event); !name.empty())
        Samples::set(name, text);
    else if (!event.starts_with(PAYMENT))
        answer(event);
    else if (const size_t end = event.rfind(' '); end > PAYMENT.size())
        receivePayment(event.substr(PAYMENT.size(), end - PAYMENT.size()), std::atoi(event.c_str() + end));
}

std::optional<Package> Game::answer(const std::string& body)
{
    Package request(HttpOrder(0), body);
    const int length = request.getInt();
    const HttpOrder order = HttpOrder(request.getInt());
    const int version = request.getShort();
    if (!request.complete() || length != int(body.size()) || version != Package::VERSION)
        return std::nullopt;
    std::optional<Package> reply;
    attempt("command " + std::to_string(order), [&] {
        if (!carryOut(order, request, reply))
            return false;
        if (!isPoll(order) && !journal.note(body))
            reply.reset();
        return reply.has_value();
    });
    return request.complete() ? reply : std::nullopt;
}

bool Game::receivePayment(const std::string& order, int yuan)
{
    const auto isTaken = [&](auto& player) { return deliver(player.second, order, yuan); };
    return attempt("a payment", [&] {
        return std::ranges::any_of(players, isTaken) &&
               journal.note(std::string(PAYMENT) + order + ' ' + std::to_string(yuan));
    });
}

// What doesn't succeed changes nothing: neither the players nor what they share.
bool Game::attempt(const std::string& name, const std::function<bool()>& act)
{
    std::map<std::string, Player> playersBefore = players;
    std::map<uint64_t, Guild> guildsBefore = Guild::all();
    journal.begin();
    try
    {
        if (act())
            return true;
    }
    catch (const std::exception& mistake)
    {
        logLine("The server has made a mistake in %s: %s", name.c_str(), mistake.what());
    }
    players = std::move(playersBefore);
    Guild::all() = std::move(guildsBefore);
    return false;
}

// False: it was refused, or cut short.
bool Game::carryOut(HttpOrder order, Package& request, std::optional<Package>& reply)
{
    try
    {
        reply = order == SERVER_LIST  ? listServers(request)
                : order == LOGIN_GAME ? logIn(request)
                                      : play(order, request);
        return request.complete();
    }
    catch (const Refusal& refused)
    {
        reply = refusal(order, refused.what());
        return false;
    }
}

Package Game::listServers(Package& request) const
{
    request.getInt(); // the program's version
    const std::string channel = request.getUTF8();
    const std::string account = accountIn(request.getUTF8(), channel);
    request.getUTF8(); // the channel's token
    request.getByte();

    Lobby lobby{.notice = Samples::world("notice").asString(), .minCoreVersion = CORE_VERSION};
    for (const char* folder : ResourceUpdate::FOLDERS)
        lobby.folderVersions.push_back(std::atoi(Files::readRaw(resources + "/" + folder + ".txt").c_str()));
    for (const auto& [id, server] : Samples::world("servers").asMap())
    {
        lobby.servers.push_back({.id = std::stoi(id),
                                 .name = server["name"].asString(),
                                 .state = server["state"].asInt(),
                                 .flag = server["flag"].asInt()});
        const auto role = players.find(accountOn(std::stoi(id), account));
        if (role != players.end() && role->second.head != 0)
            lobby.roles.push_back({std::stoi(id), role->second.name, role->second.level});
    }
    return serverList(lobby);
}

// Whoever logs in gets a new mark, so that an older login of theirs ends.
Package Game::logIn(Package& request)
{
    const int server = request.getInt();
    const std::string channel = request.getUTF8();
    const std::string account = accountIn(request.getUTF8(), channel);
    request.getByte();
    if (!request.complete() || Samples::world("servers")[std::to_string(server)]["state"].asInt() == 0)
        throw Refusal{Refusal::SERVER_CLOSED};

    const Value& sample = Samples::world("accounts")[account]; // few accounts have a past
    const auto [entry, isNew] = players.try_emplace(accountOn(server, account),
                                                    Samples::player(sample.isNone() ? newPlayer : sample.asString()));
    Player& player = entry->second;
    if (isNew)
    {
        player.id = FIRST_ID + players.size() - 1;
        player.serverOpenTime = player.createTime - OPEN_FOR;
        measureTeams(player);
    }
    player.server = server;
    player.hasAskedForNews = false;
    player.catchUp();
    player.serverTime = Clock::now();
    if (openDay(player.serverOpenTime, player.serverTime) > NEW_FOR)
        player.adverts.clear();
    player.mark = secret();
    player.token = secret();
    player.formationToken = xxtea_encrypt(player.token, Configuration::setupKey());
    return loginReply(player);
}

Player* Game::find(uint64_t id, const std::string& mark)
{
    for (auto& [account, player] : players)
        if (player.id == id && player.mark == mark)
            return &player;
    return nullptr;
}

Package Game::play(HttpOrder order, Package& request)
{
    const uint64_t id = request.getLong();
    const std::string mark = request.getUTF8();
    Player* player = find(id, mark);
    if (!player)
        throw Refusal{Refusal::LOG_IN_AGAIN};
    const Command command = commandFor(order);
    if (!command)
        throw Refusal{Refusal::COMING_SOON};
    player->isReliving = isReliving;
    player->catchUp();
    return command(*player, request);
}
