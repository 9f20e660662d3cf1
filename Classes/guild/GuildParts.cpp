/*
 * Builds the pieces that the guild's screens share: the look of their tabs, a list below column
 * heads, its rows, and hint strips. addGuildList and addGuildHint attach what they build and
 * return the part that the caller goes on to fill, while rows come back unattached, to be stacked
 * in a list. The list is placed by the pane's width, so a pane needs its size before it calls
 * addGuildList.
 */
#include "guild/GuildParts.h"

#include "player/GameUser.h"
#include "ui/Texts.h"

namespace
{
constexpr Vec2 FIRST_TAB{98, 450};
constexpr float TAB_STEP = 132;

constexpr float HEADS_DROP = 6;                  // from the field's upper edge
constexpr float LIST_WIDTH = 758, LIST_EDGE = 4; // to the field's lower edge
constexpr float ABOVE_LIST = 44;

constexpr float PICTURE_X = 60, PICTURE_WIDTH = 72;
constexpr float TEXT_X = 105, TEXT_WIDTH = 150;
constexpr float NAME_RISE = 15, LEVEL_DROP = 18; // from the row's middle

constexpr float HINT_HEIGHT = 35;
constexpr float LOUDSPEAKER_X = 15, HINT_X = 35;
}

TabBar::Look guildTabs(Vec2 window, MenuItem::Pressed pressed)
{
    // One style serves both states, so a caption looks the same whether its tab is selected or
    // not.
    const TextStyle caption{.size = 22, .outline = {{106, 66, 42}, 2}};
    return {.at = window + FIRST_TAB,
            .anchor = BOTTOM_CENTER,
            .step = {TAB_STEP, 0},
            .normalCaption = caption,
            .selectedCaption = caption,
            .pressed = std::move(pressed)};
}

// --- Lists

ScrollView* addGuildList(Node* pane, float bottom, float height, const std::vector<ColumnHead>& heads)
{
    addField(pane, bottom, height);
    pane->add(createColumnHeads(GUILD_ROW.width, heads),
              {.at = {pane->width() / 2, bottom + height - HEADS_DROP}, .anchor = TOP_CENTER});
    // The list leaves 4 below it and 44 above for the heads: a field of 378 that starts at 55
    // gives a list 330 high, from 59 to 389. In a pane 802 wide it starts at x = 22.
    return pane->add(ScrollView::create({LIST_WIDTH, height - LIST_EDGE - ABOVE_LIST}),
                     {.at = {(pane->width() - LIST_WIDTH) / 2, bottom + LIST_EDGE}});
}

Node* createGuildRow(const ListedPlayer& player, Size size)
{
    return createGuildRow(createPlayerHead(player.head), user->getShowPlayerName(player.name, player.server),
                          player.level, size);
}

Node* createGuildRow(Node* picture, const std::string& name, int level, Size size)
{
    Node* row = createListRow(size);
    const float middle = size.height / 2;
    // The scale comes from the picture's own width, so any picture ends up 72 wide.
    row->add(picture, {.at = {PICTURE_X, middle}, .scale = scaleToWidth(picture, PICTURE_WIDTH)});
    // A long name is made smaller to fit 150, so it ends by x = 255 and keeps out of the columns
    // that callers add further right.
    shrinkToWidth(row->add(Label::create(name, {.size = 24, .outline = {BLACK, 1}}),
                           {.at = {TEXT_X, middle + NAME_RISE}, .anchor = MIDDLE_LEFT}),
                  TEXT_WIDTH);
    row->add(Label::create(lang("phbjm003") + " " + IntToStr(level), {.size = 22, .outline = {BLACK, 1}}),
             {.at = {TEXT_X, middle - LEVEL_DROP}, .anchor = MIDDLE_LEFT});
    return row;
}

// --- Hints

Label* addGuildHint(Node* window, float width, Vec2 at)
{
    Node* strip =
        window->add(NineSlice::create("ui_ghhb_tishidi.png", {width, HINT_HEIGHT}), {.at = at, .anchor = TOP_LEFT});
    strip->add(Sprite::create("ui_ghhb_laba.png"), {.at = {LOUDSPEAKER_X, HINT_HEIGHT / 2}});
    // Empty at first; the caller sets the text through the returned label.
    return strip->add(Label::create("", {.size = 22, .outline = {BLACK, 1}}),
                      {.at = {HINT_X, HINT_HEIGHT / 2}, .anchor = MIDDLE_LEFT});
}
