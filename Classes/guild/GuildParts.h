#pragma once

#include "shell/Meter.h"
#include "shell/TabBar.h"

// What the screens of the guild's activities have in common.

// How far something has come: Meter::create(GUILD_METER).
inline const TextStyle GUILD_METER_TEXT{.size = 20, .outline = {BLACK, 1}};
inline const Meter::Look GUILD_METER{"ui_gonghui_jindudi.png", "ui_gonghui_jinduhuangs.png", GUILD_METER_TEXT};
inline const Meter::Look WIDE_GUILD_METER{"ui_gonghui_jindudi_1.png", "ui_gonghui_jinduhuangs_1.png", GUILD_METER_TEXT};

TabBar::Look guildTabs(Vec2 window); // on the upper edge of a window whose lower left corner lies there

// A line that says what can be done on a tab, behind a loudspeaker. Placed by its upper left corner.
Label* addGuildHint(Node* window, float width, Vec2 at);
