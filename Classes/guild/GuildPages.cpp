/*
 * Fetches the server's guilds ten at a time, keeps those told so far and shows one page of them as
 * rows. Replies arrive in answered, which hands them by command either to receivePage, which
 * appends to guilds and moves on to the new page, or to receiveAnswer, which settles a wish to
 * join. Turning back, or on to a page already known, only redraws; pageOn asks the server once the
 * known guilds are used up. A row's tag is its index in guilds; touched passes it to join, which
 * keeps it in askedGuild until the answer comes.
 */
#include "guild/GuildPages.h"

#include "guild/GongHuiScene.h"
#include "guild/GuildParts.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
// guildJoinRule gives this rule the text ghjm15, the same that join shows as the reason.
constexpr int NOBODY_JOINS = 3; // a rule

constexpr float FIELD_BOTTOM = 55, FIELD_HEIGHT = 378;
constexpr float MEMBERS_X = 360, RULE_X = 500, STATE_X = GUILD_ROW.width - 90;
constexpr float UPPER = 56, LOWER = 26;
constexpr Vec2 PAGE_NUMBER{GUILD_WINDOW.width / 2, 30};
constexpr float PAGE_KEYS = 80; // from the number to either side

const TextStyle TEXT{.size = 22, .outline = {BLACK, 1}};
const TextStyle MEMBERS{.size = 25, .color = Colors::VALUE, .outline = {BLACK, 1}};
const TextStyle NOTHING{.size = 30, .outline = {BLACK, 1}};
}

bool GuildPages::init()
{
    setSize(GUILD_WINDOW);
    list = addGuildList(this, FIELD_BOTTOM, FIELD_HEIGHT, {{"ghjm09", 125}, {"ghjm10", MEMBERS_X}, {"ghjm11", RULE_X}});
    nothing = add(Label::create(lang("ghjm48"), NOTHING), {.at = list->position() + list->size().center()});

    // The number and both keys hang on one node, so that showPage can hide them together when
    // there are no guilds.
    pageKeys = add(Node::create(), {.at = PAGE_NUMBER});
    pageKeys->add(Sprite::create("ui_shurukuang.png"));
    pageNumber = pageKeys->add(Label::create("", TEXT));
    const auto addKey = [&](float x, int tag, void (GuildPages::*turn)()) {
        return pageKeys->add(MenuItem::create(Sprite::create("ui_shetuan_fanyezuo.png"), button(this, turn)),
                             {.at = {x, 0}, .tag = tag});
    };
    addKey(-PAGE_KEYS, PAGE_BACK, &GuildPages::pageBack);
    addKey(PAGE_KEYS, PAGE_ON, &GuildPages::pageOn)->setScale(-1, 1);
    return true;
}

// --- Pages

GuildPages::Guild GuildPages::readGuild(Package& reply)
{
    // Braces evaluate their entries from left to right, so this is also the order in the reply:
    // the head, the members, their limit, then one byte for the open wish. Moving an entry would
    // shift the whole reading.
    const Guild guild{readGuildHead(reply), reply.getInt(), reply.getInt(), reply.getByte() == 1};
    logLine("900 ghID %llu icon %d name %s lv %d member %d memberLimit %d limitType %d limitLv %d state %d",
            static_cast<unsigned long long>(guild.id), guild.icon, guild.name.c_str(), guild.level, guild.members,
            guild.memberLimit, guild.joinRule, guild.levelLimit, int(guild.isAsked));
    return guild;
}

// The first one comes before the player has asked for any, and may be empty.
void GuildPages::receivePage(Package& reply)
{
    // Gathered apart from guilds, so that a reply cut short changes nothing.
    std::vector<Guild> more;
    reply.getList([&] { more.push_back(readGuild(reply)); });
    if (!reply.complete())
        return;
    // A page that is not full is the last. With exactly 20 guilds the second page is full, so a
    // third is asked for, comes empty, and only then is the end known.
    knowsAll = int(more.size()) < PAGE;
    if (more.empty() && page > 0)
        return screen()->showTips(lang("xtts256"));
    guilds.insert(guilds.end(), more.begin(), more.end());
    // This fits because pageOn asks only from the last known page, so the new guilds are the page
    // right after it. The first reply moves page from 0 to 1, even when it is empty.
    ++page;
    showPage();
}

void GuildPages::showPage()
{
    nothing->setVisible(guilds.empty());
    pageKeys->setVisible(!guilds.empty());
    pageNumber->setText(IntToStr(page));
    std::vector<Node*> rows;
    // Page 3 of 24 guilds shows the indices 20 to 23. Without guilds page 1 yields no rows.
    for (int i = (page - 1) * PAGE; i < std::min(page * PAGE, int(guilds.size())); ++i)
    {
        rows.push_back(createRow(guilds[i]));
        // The place among all guilds, not on the page: the first row of page 2 gets 10.
        rows.back()->setTag(i);
    }
    list->stack(rows, GUILD_ROW_GAP, 0);
}

void GuildPages::pageBack()
{
    if (page <= 1)
        return;
    --page;
    showPage();
}

void GuildPages::pageOn()
{
    // With 20 guilds known, page 1 turns at once (10 < 20), while page 2 (20 < 20 fails) has to
    // ask, unless the end is known.
    if (page * PAGE < int(guilds.size()))
    {
        ++page;
        showPage();
    }
    else if (!knowsAll)
        screen()->ask([this] { message->sendGHList(page + 1); });
}

Node* GuildPages::createRow(const Guild& guild)
{
    Node* row = createGuildRow(Sprite::create(guildIcon(guild.icon)), user->getShowPlayerName(guild.name, guild.server),
                               guild.level);
    row->add(Label::create(formatText("%d/%d", guild.members, guild.memberLimit), MEMBERS),
             {.at = {MEMBERS_X, GUILD_ROW.height / 2}});
    row->add(Label::create(guildLevelLimit(guild.levelLimit), TEXT), {.at = {RULE_X, UPPER}});
    row->add(Label::create(guildJoinRule(guild.joinRule), TEXT), {.at = {RULE_X, LOWER}});
    row->add(createState(guild), {.at = {STATE_X, GUILD_ROW.height / 2}});
    return row;
}

Node* GuildPages::createState(const Guild& guild)
{
    // Tested before the room, so a full guild that the player has asked still shows the wish. Of
    // the three signs only the button below carries JOIN, the tag that touched looks for.
    if (guild.isAsked)
        return Sprite::create("ui_gonghui_shenqingzhong.png");
    if (guild.members >= guild.memberLimit)
        return Sprite::create("ui_gonghui_yimanyuan.png");
    Sprite* button = createMenuSprite("ghjm12", SMALL_ORANGE_BUTTON);
    button->setTag(JOIN);
    return button;
}

// --- Joining

bool GuildPages::touched(const Touch& touch)
{
    const auto [row, part] = list->tapped(touch);
    if (part == JOIN)
        join(row->tag());
    return row;
}

void GuildPages::join(int index)
{
    const Guild& guild = guilds[index];
    if (guild.joinRule == NOBODY_JOINS)
        return screen()->showTips(lang("ghjm15"));
    // A limit of 0 holds nobody back.
    if (user->level < guild.levelLimit)
        return screen()->showTips(lang("ghjm53"));
    // An index stays right when a later page is appended; a reference could dangle once the vector
    // moves its guilds.
    askedGuild = index;
    screen()->ask([id = guild.id] { message->sendGHJoin(int64_t(id)); });
}

void GuildPages::answered(Package& reply)
{
    if (reply.command == GUILD_JOIN)
        receiveAnswer(reply);
    else
        receivePage(reply);
}

// Its level if the player is in at once, else 0: somebody there has to decide.
void GuildPages::receiveAnswer(Package& reply)
{
    const int level = reply.getInt();
    if (!reply.complete())
        return;
    Guild& guild = guilds[askedGuild];
    if (level > 0)
        GongHuiScene::enterAs(MEMBER, level, guild.name);
    guild.isAsked = true;
    // Builds the same page again, now with the waiting sign in place of the button.
    list->refill([this] { showPage(); });
}
