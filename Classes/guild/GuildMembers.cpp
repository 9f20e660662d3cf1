/*
 * Shows the guild's facts above a list of its members, all drawn from a GuildRecord that the pane
 * holds by reference and that has to outlive it. refresh throws away what is shown and builds it
 * again, so it follows each change to the record. A tap on another member opens that member's
 * card. Changing the sign and leaving the guild each send a request, and take effect in answered
 * when the reply comes.
 */
#include "guild/GuildPanes.h"

#include "city/MainCity.h"
#include "guild/GuildIconDialog.h"
#include "guild/GuildParts.h"
#include "guild/MemberCard.h"
#include "player/GameUser.h"
#include "ui/Question.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
enum Tag
{
    ICON = 7,
    LEAVE = 8
};
constexpr Vec2 ICON_PLACE{96, 385}, NAME_PLACE{165, 415}, LEAVE_PLACE{700, 386};
constexpr float COLUMNS[] = {165, 430}, LINES[] = {380, 350};
constexpr Size QUESTION{470, 235};

constexpr float FIELD_BOTTOM = 20, FIELD_HEIGHT = 310;
// Each of these places both a heading in init and its cells in createRow, so the two move
// together.
constexpr float TITLE_X = 305, SEEN_X = 417, TOTAL_X = 544, CREDITS_X = 665;
constexpr float DIGITS = 0.6f;

const TextStyle NAME{.size = 25, .outline = {BLACK, 1}};
const TextStyle VALUE{.size = 22, .outline = {BLACK, 1}};
const TextStyle CAPTION{.size = 22, .color = {254, 208, 48}};
const TextStyle CELL{.size = 22, .outline = {BLACK, 1}};

std::string outOf(int count, int most)
{
    return formatText("%d/%d", count, most);
}

class GuildMembers : public GuildPane
{
public:
    explicit GuildMembers(GuildRecord& guild) : guild(guild) {}

    bool init() override
    {
        setSize(GUILD_WINDOW);
        // A node of its own lets refresh clear the facts and buttons without touching the list.
        head = add(Node::create());
        list = addGuildList(
            this, FIELD_BOTTOM, FIELD_HEIGHT,
            {{"ghjm25", 125}, {"ghjm26", TITLE_X}, {"ghjm27", SEEN_X}, {"ghjm30", TOTAL_X}, {"ghjm31", CREDITS_X}});
        // Needs both head and list, so it comes after them.
        refresh();
        return true;
    }

    void refresh() override
    {
        head->removeChildren();
        addFacts();
        addButtons();
        list->refill([this] { list->stack(createRows(), GUILD_ROW_GAP, 0); });
    }

    bool touched(const Touch& touch) override
    {
        const Node* row = list->tappedRow(touch);
        const uint64_t player = row ? StrToLong(row->name()) : 0;
        // The player's own row opens no card, yet the touch counts as used, since the result
        // depends only on whether a row was hit.
        if (row && player != user->playerID)
            screen()->openPopup(MemberCard::create(guild, player));
        return row;
    }

    void answered(Package& reply) override
    {
        if (reply.command == GUILD_QUIT)
            leftGuild();
        else if (reply.command == GUILD_ICON_CHANGE)
        {
            // The sign is taken from the request, not from the reply, which is why askForIcon
            // keeps it.
            guild.icon = askedIcon;
            refresh();
        }
    }

private:
    void addFacts()
    {
        const std::string name = user->getShowPlayerName(guild.name, guild.server);
        addFact(head, name, NAME, lang("phbjm003") + " " + IntToStr(guild.level), VALUE, NAME_PLACE, 20);
        const GuildMember* president = guild.president();
        // Within this method, add means this lambda and no longer the pane's own add. Its last two
        // arguments are indices into COLUMNS and LINES.
        const auto add = [this](const char* caption, const std::string& value, int column, int line) {
            addFact(head, lang(caption), CAPTION, value, VALUE, {COLUMNS[column], LINES[line]}, 2);
        };
        // Without a president in the record the caption stands with an empty value.
        add("ghjm22", president ? president->player.name : "", 0, 0);
        add("ghjm51", LongToStr(guild.id), 1, 0);
        add("ghjm23", outOf(int(guild.members.size()), guild.memberLimit), 0, 1);
        add("ghjm24", outOf(guild.count(ELITE), guild.eliteLimit), 1, 1);
    }

    // The sign is the president's to change.
    void addButtons()
    {
        Sprite* icon = Sprite::create(guildIcon(guild.icon));
        // Others get the bare picture, which has neither a handler nor the tag ICON.
        if (user->guildJob == PRESIDENT)
            head->add(MenuItem::create(icon, button(this, &GuildMembers::chooseIcon)), {.at = ICON_PLACE, .tag = ICON});
        else
            head->add(icon, {.at = ICON_PLACE});
        head->add(createTextButton("ghjm21", SMALL_GREEN_BUTTON, button(this, &GuildMembers::leave)),
                  {.at = LEAVE_PLACE, .tag = LEAVE});
    }

    std::vector<Node*> createRows() const
    {
        // Sorts a copy, so the record keeps its order. Greater titles come first, and members with
        // the same title stay in the order of the record.
        std::vector<GuildMember> members = guild.members;
        std::ranges::stable_sort(members, std::greater(), &GuildMember::title);
        std::vector<Node*> rows;
        for (const GuildMember& member : members)
            rows.push_back(createRow(member));
        return rows;
    }

    static Node* createRow(const GuildMember& member)
    {
        Node* row = createGuildRow(member.player);
        // touched reads the id back from here to know whose card to open.
        row->setName(LongToStr(member.player.id));
        const float middle = GUILD_ROW.height / 2;
        row->add(Label::create(guildTitle(member.title), CELL), {.at = {TITLE_X, middle}});
        row->add(Label::create(daysAgo(member.lastLogin, "ghjm28"), CELL), {.at = {SEEN_X, middle}});
        row->add(createSpriteTTF(member.creditsTotal, "ui_jjc_shuzi_"), {.at = {TOTAL_X, middle}, .scale = DIGITS});
        row->add(createSpriteTTF(member.credits, "ui_jjc_shuzi_"), {.at = {CREDITS_X, middle}, .scale = DIGITS});
        return row;
    }

    void chooseIcon() { screen()->openPopup(GuildIconDialog::create({this, &GuildMembers::askForIcon})); }

    void askForIcon(int icon)
    {
        askedIcon = icon;
        screen()->ask([icon] { message->sendGHIconChange(icon); });
    }

    // A president has to hand over first.
    void leave()
    {
        if (user->guildJob == PRESIDENT)
            return screen()->showTips(lang("ghjm50"));
        // Runs only when the player confirms the question. Even then the guild is left only when
        // the reply GUILD_QUIT arrives.
        const auto confirmed = [this] { screen()->ask([] { message->sendGHQuit(); }); };
        askFirst(screen(), lang("ghjm103"), {this, confirmed}, {.size = QUESTION});
    }

    static void leftGuild()
    {
        // The user's guild data is cleared before the hub is created, so the hub is built for a
        // player without a guild.
        user->guildName.clear();
        user->guildState = user->guildJob = 0;
        Director::replaceScene(MainCity::createScene());
    }

    GuildRecord& guild;
    Node* head = nullptr; // above the list
    ScrollView* list = nullptr;
    int askedIcon = 0;
};
}

// The class is local to this file; callers know it only as a GuildPane.
GuildPane* createGuildMembers(GuildRecord& guild)
{
    return make<GuildMembers>(guild);
}
