/*
 * Lays out the signs in a grid of buttons and hands the chosen one's number to the callback.
 */
#include "guild/GuildIconDialog.h"

#include "guild/GuildRecord.h"
#include "ui/Panel.h"
#include "ui/Utils.h"

namespace
{
constexpr Size PANEL{512, 312};
constexpr float FIELD_BOTTOM = 15, FIELD_HEIGHT = 250;
constexpr Vec2 FIRST{86, 190}, STEP{113, -100};
constexpr int COLUMNS = 4;
}

bool GuildIconDialog::init()
{
    TitledPanel* panel = addPanel(this, {.size = PANEL, .title = "ui_biaotizi_genghuanhuiz.png", .growth = 0});
    addField(panel, FIELD_BOTTOM, FIELD_HEIGHT);
    // Fills the rows from the left, four to each: i = 5 gives column 1 and row 1, thus x = 86 +
    // 113 = 199, y = 190 - 100 = 90 and tag 6.
    for (int i = 0; i < ICONS; ++i)
        panel->menu()->add(
            MenuItem::create(Sprite::create(guildIcon(i + 1)), button(this, &GuildIconDialog::choose)),
            {.at = FIRST + Vec2{STEP.x * float(i % COLUMNS), STEP.y * float(i / COLUMNS)}, .tag = i + 1});
    return true;
}

void GuildIconDialog::choose(Node* icon)
{
    const int number = icon->tag();
    close();
    chosen(number);
}
