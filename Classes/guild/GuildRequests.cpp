/*
 * Shows who asks to join the guild, with keys to accept or refuse each one, to refuse all, and to
 * open the guild's settings. A tap on a row's key ends in send, which notes the player and the
 * answer before it asks the server. The reply comes to answered, where closeRequest carries out
 * what was noted, and refresh then builds the rows anew from what is left.
 */
#include "guild/GuildPanes.h"

#include "city/PlayerCard.h"
#include "guild/GuildParts.h"
#include "guild/GuildSettings.h"
#include "player/GameUser.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
// The first two mark sprites within a row and are told apart in touched; the other two mark menu
// items and are told apart in manage.
enum Tag
{
    ACCEPT = 2, // of a row
    REFUSE = 3,
    SETTINGS = 23,
    REFUSE_ALL = 24
};
// Sent to the server as plain numbers, so the values must stay as they are.
enum class Answer
{
    REFUSED = 0,
    ACCEPTED = 1
};
constexpr int JOINS_NOBODY = 3; // a rule that makes levels pointless

constexpr float FIELD_BOTTOM = 55, FIELD_HEIGHT = 378;
constexpr float TIME_X = 370, ACCEPT_X = 570, REFUSE_X = 676;
constexpr Vec2 RULE{35, 30}, SETTINGS_PLACE{567, 30}, REFUSE_ALL_PLACE{711, 30};

const TextStyle TIME{.size = 24, .outline = {BLACK, 1}};
const TextStyle RULE_TEXT{.size = 22, .outline = {BLACK, 1}};
const TextStyle NOBODY{.size = 25, .color = {255, 218, 45}};

// A rule of 3 is shown without a level. Otherwise the level comes first: a limit of 30 gives the
// caption, the level with its 30, two spaces and the rule, and a limit of 0 gives the text for any
// level.
std::string ruleOf(const GuildRecord& guild)
{
    const std::string rule = guildJoinRule(guild.joinRule);
    if (guild.joinRule == JOINS_NOBODY)
        return lang("ghjm39") + rule;
    const std::string level =
        guild.levelLimit == 0 ? lang("ghjm47") : lang("phbjm003") + " " + IntToStr(guild.levelLimit);
    return lang("ghjm39") + level + "  " + rule;
}

// The guild is held by reference and has to outlive the pane; an accepted player is added to the
// caller's record. The requests are a copy, so removing one here leaves the caller's list as it
// was.
class GuildRequests : public GuildPane
{
public:
    GuildRequests(GuildRecord& guild, const std::vector<GuildRequest>& requests) : guild(guild), requests(requests) {}

    bool init() override
    {
        setSize(GUILD_WINDOW);
        // The last heading stands at 623, midway between the two keys at 570 and 676, as it covers
        // both.
        list = addGuildList(this, FIELD_BOTTOM, FIELD_HEIGHT,
                            {{"ghjm25", 125}, {"ghjm27", TIME_X}, {"ghjm34", (ACCEPT_X + REFUSE_X) / 2}});
        nobody = add(Label::create(lang("ghjm38"), NOBODY), {.at = list->position() + list->size().center()});
        rule = add(Label::create("", RULE_TEXT), {.at = RULE, .anchor = MIDDLE_LEFT});
        addButtons();
        // Runs last, because refresh writes to the list and both labels made above.
        refresh();
        return true;
    }

    void refresh() override
    {
        rule->setText(ruleOf(guild));
        nobody->setVisible(requests.empty());
        list->refill([this] {
            std::vector<Node*> rows;
            for (const GuildRequest& request : requests)
                rows.push_back(createRow(request));
            list->stack(rows, GUILD_ROW_GAP, 0);
        });
    }

    bool touched(const Touch& touch) override
    {
        const auto [row, part] = list->tapped(touch);
        if (!row)
            return false;
        // createRow stored the id as the row's name, so a row leads to its player even after
        // others have been removed, which an index would not.
        const uint64_t player = StrToLong(row->name());
        if (part == ACCEPT)
            accept(player);
        else if (part == REFUSE)
            send(player, Answer::REFUSED);
        else
            showPlayerCard(screen(), player);
        return true;
    }

    // Only the command of the reply is read; which player it concerns is known from send. The rows
    // are rebuilt whatever the command was.
    void answered(Package& reply) override
    {
        if (reply.command == GUILD_REQUEST_OPTION)
            closeRequest();
        else if (reply.command == GUILD_REFUSE_ALL)
            requests.clear();
        refresh();
    }

private:
    void addButtons()
    {
        const auto addButton = [&](const char* caption, Vec2 at, int tag) {
            add(createTextButton(caption, SMALL_GREEN_BUTTON, button(this, &GuildRequests::manage)),
                {.at = at, .tag = tag});
        };
        addButton("ghjm16", SETTINGS_PLACE, SETTINGS);
        addButton("ghjm37", REFUSE_ALL_PLACE, REFUSE_ALL);
    }

    static Node* createRow(const GuildRequest& request)
    {
        Node* row = createGuildRow(request.player);
        row->setName(LongToStr(request.player.id));
        const float middle = GUILD_ROW.height / 2;
        row->add(Label::create(daysAgo(request.time, "ghjm33"), TIME), {.at = {TIME_X, middle}});
        row->add(createMenuSprite("ghjm35", TINY_BLUE_BUTTON), {.at = {ACCEPT_X, middle}, .tag = ACCEPT});
        row->add(createMenuSprite("ghjm36", TINY_ORANGE_BUTTON), {.at = {REFUSE_X, middle}, .tag = REFUSE});
        return row;
    }

    // --- What officers do

    void manage(Node* item)
    {
        // Plain members get a tip instead; elite members and the president go on to the settings
        // or the refusal of all.
        if (user->guildJob == MEMBER)
            return screen()->showTips(lang("xtts206"));
        if (item->tag() == SETTINGS)
            screen()->openPopup(GuildSettings::create(guild));
        else
            screen()->ask([] { message->sendGHRefuseAll(); });
    }

    void accept(uint64_t player)
    {
        // A full guild is turned down here without asking the server. With 30 of 30 members the
        // tip appears, with 29 the request goes out. Refusing needs no such check.
        if (int(guild.members.size()) >= guild.memberLimit)
            return screen()->showTips(lang("ghjm52"));
        send(player, Answer::ACCEPTED);
    }

    void send(uint64_t player, Answer newAnswer)
    {
        // Both are noted before the request leaves, since closeRequest relies on them when the
        // reply comes. They hold one request, the latest.
        askedPlayer = player;
        answer = newAnswer;
        screen()->ask([=] { message->sendGHRequestOption(player, int(newAnswer)); });
    }

    void closeRequest()
    {
        const auto request =
            std::ranges::find(requests, askedPlayer, [](const GuildRequest& request) { return request.player.id; });
        // The request may be gone already, and then there is nothing to add or remove.
        if (request == requests.end())
            return;
        // The check by id keeps a player from being listed twice. The new member starts with the
        // default title MEMBER and no credits, and the time of the request stands in for the last
        // login.
        if (answer == Answer::ACCEPTED && !guild.find(askedPlayer))
            guild.members.push_back({.player = request->player, .lastLogin = request->time});
        // Has to come last: the new member is copied from this request, and erasing ends the
        // iterator.
        requests.erase(request);
    }

    GuildRecord& guild;
    std::vector<GuildRequest> requests;
    ScrollView* list = nullptr;
    Label* nobody = nullptr;
    Label* rule = nullptr; // who may join
    uint64_t askedPlayer = 0;
    Answer answer = Answer::REFUSED; // that was sent
};
}

// The class itself is hidden here, so callers deal with it only as a GuildPane.
GuildPane* createGuildRequests(GuildRecord& guild, const std::vector<GuildRequest>& requests)
{
    return make<GuildRequests>(guild, requests);
}
