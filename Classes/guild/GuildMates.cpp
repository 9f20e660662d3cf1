/*
 * Reads the guild mates from a reply, sorts them and shows a row for each, with a star and a help
 * button. touched finds the mate through the id in the row's name, then either asks the server for
 * the star or calls the owner's help callback. Answers change the entries in mates, and refill
 * builds the rows anew from them. Sorting happens only on reading, so a mate whose star changes
 * keeps its place until the next list.
 */
#include "guild/GuildMates.h"

#include "guild/GuildParts.h"
#include "player/GameUser.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr float ROW_MARGIN = 6, ROW_HEIGHT = 108, ROW_GAP = 8;
constexpr float STAR_X = 238, HELP_X = 95; // from the row's right end
constexpr Vec2 STAR_COUNT{-44, -22};       // from the list's lower right corner

const TextStyle CAPTION{.size = 22, .color = {252, 232, 172}};
const TextStyle NUMBER{.size = 22, .outline = {BLACK, 1}};
const TextStyle NOBODY{.size = 25, .color = {255, 218, 45}};
}

std::vector<GuildMate> readGuildMates(Package& reply)
{
    std::vector<GuildMate> mates;
    reply.getList([&] {
        // Braces evaluate their parts from left to right, so player, star and help are read in the
        // order of the reply. The arguments of an ordinary call would have no such order.
        const GuildMate mate{readListedPlayer(reply), reply.getByte() == 1, reply.getByte() == 1};
        // The player's own entry is dropped only after it was read, since the next entry begins
        // behind it.
        if (mate.player.id != user->playerID)
            mates.push_back(mate);
    });
    // Moves those with a star to the front and returns the rest, which alone is sorted, highest
    // level first. Levels 10, 30 with star, 20, 40 with star become 30, 40, 20, 10.
    const auto others = std::ranges::stable_partition(mates, &GuildMate::hasStar);
    std::ranges::stable_sort(others, std::greater(), [](const GuildMate& mate) { return mate.player.level; });
    return mates;
}

GuildMates* GuildMates::create(Size view, const char* helpCaption, Callback<void(uint64_t mate)> help)
{
    auto* mates = make<GuildMates>(helpCaption, std::move(help));
    mates->setSize(view);
    mates->list = mates->add(ScrollView::create(view));
    // For a view 530 wide this is x = 530 - 44 = 486 and y = -22, just below the list.
    const Vec2 count = Vec2{view.width, 0} + STAR_COUNT;
    mates->add(Label::create(lang("ghjm59"), CAPTION), {.at = count - Vec2{5, 0}, .anchor = MIDDLE_RIGHT});
    mates->starCount = mates->add(Label::create("", NUMBER), {.at = count, .anchor = MIDDLE_LEFT});
    return mates;
}

void GuildMates::show(std::vector<GuildMate> newMates)
{
    mates = std::move(newMates);
    if (mates.empty())
        add(Label::create(lang("ghjm64"), NOBODY), {.at = size().center()});
    refill();
}

void GuildMates::refill()
{
    starCount->setText(formatText("%d/%d", stars(), MOST_STARS));
    list->refill([this] {
        std::vector<Node*> rows;
        for (const GuildMate& mate : mates)
        {
            rows.push_back(createRow(mate));
            rows.back()->setTag(int(rows.size()));
        }
        list->stack(rows, ROW_GAP, 0);
    });
}

Node* GuildMates::createRow(const GuildMate& mate) const
{
    const Size size{width() - 2 * ROW_MARGIN, ROW_HEIGHT};
    Node* row = createGuildRow(mate.player, size);
    // The id has 64 bits and a tag is an int, so it travels in the name.
    row->setName(LongToStr(mate.player.id));
    row->add(Sprite::create(mate.hasStar ? "ui_gonghui_biaoxing.png" : "ui_gonghui_weibiaoxing.png"),
             {.at = {size.width - STAR_X, ROW_HEIGHT / 2}, .tag = STAR});
    Sprite* button = createMenuSprite(mate.canBeHelped ? helpCaption : "ghjm58", BLUE_BUTTON);
    // Without the tag HELP a tap on the grey button calls nobody.
    row->add(button, {.at = {size.width - HELP_X, ROW_HEIGHT / 2}, .tag = mate.canBeHelped ? HELP : NO_TAG});
    if (!mate.canBeHelped)
        SetNodeGray(button, true);
    return row;
}

bool GuildMates::touched(const Touch& touch)
{
    const auto [row, part] = list->tapped(touch);
    const GuildMate* mate = row ? find(StrToLong(row->name())) : nullptr;
    if (!mate)
        return false;
    if (part == STAR)
        askForStar(*mate);
    else if (part == HELP)
        help(mate->player.id);
    return true;
}

// --- Stars

int GuildMates::stars() const
{
    return int(std::ranges::count(mates, true, &GuildMate::hasStar));
}

void GuildMates::askForStar(const GuildMate& mate)
{
    // The limit holds for giving only: with 2 stars out, a third is refused, but a tap on a mate
    // who has one still asks to take it back.
    if (!mate.hasStar && stars() >= MOST_STARS)
        return screen()->showTips(lang("xtts220"));
    askedMate = mate.player.id;
    screen()->ask([this] { message->sendGHSignStar(askedMate); });
}

void GuildMates::answered(Package& reply)
{
    const bool hasStar = reply.getByte() == 1;
    if (!reply.complete())
        return;
    // The reply holds only the new state, so the mate is looked up by the id kept in askForStar;
    // the list may no longer contain it.
    if (GuildMate* mate = find(askedMate))
        mate->hasStar = hasStar;
    refill();
}

// --- Help

void GuildMates::setCanBeHelped(uint64_t id, bool canBeHelped)
{
    if (GuildMate* mate = find(id))
        mate->canBeHelped = canBeHelped;
    refill();
}

// The pointer leads into mates and holds only until show replaces the list.
GuildMate* GuildMates::find(uint64_t id)
{
    const auto found = std::ranges::find(mates, id, [](const GuildMate& mate) { return mate.player.id; });
    return found == mates.end() ? nullptr : &*found;
}
