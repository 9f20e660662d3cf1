#pragma once

#include "items/PlayerLabels.h"
#include "ui/Meter.h"
#include "ui/TabBar.h"
#include "ui/Utils.h"

// What the screens of the guild have in common.

constexpr Size GUILD_WINDOW{802, 450}; // of most of them

// On the upper edge of a window whose lower left corner lies there.
TabBar::Look guildTabs(Vec2 window, MenuItem::Pressed pressed);

// A list on a field of its own, below the names of its columns.
//
//     list = addGuildList(this, 20, 310, {{"ghjm25", 125}, {"ghjm26", 305}});
//     list->stack(rows, GUILD_ROW_GAP, 0);
constexpr Size GUILD_ROW{746, 86};
constexpr float GUILD_ROW_GAP = 10;
ScrollView* addGuildList(Node* pane, float bottom, float height, const std::vector<ColumnHead>& heads);

// A row about a player or a guild: a picture, the name and the level at its left end.
Node* createGuildRow(const ListedPlayer& player, Size size = GUILD_ROW);
Node* createGuildRow(Node* picture, const std::string& name, int level, Size size = GUILD_ROW);

// How far something has come: Meter::create(GUILD_METER).
inline const TextStyle GUILD_METER_TEXT{.size = 20, .outline = {BLACK, 1}};
inline const Meter::Look GUILD_METER{"ui_gonghui_jindudi.png", "ui_gonghui_jinduhuangs.png", GUILD_METER_TEXT};
inline const Meter::Look WIDE_GUILD_METER{"ui_gonghui_jindudi_1.png", "ui_gonghui_jinduhuangs_1.png", GUILD_METER_TEXT};

// A line that says what can be done on a tab, behind a loudspeaker. Placed by its upper left corner.
Label* addGuildHint(Node* window, float width, Vec2 at);
