/*
 * Shows a guild's rewards centred in a small panel, above a greyed button picture that has no
 * action attached.
 */
#include "guild/GuildWelfare.h"

#include "items/RewardIcons.h"
#include "ui/Panel.h"
#include "ui/Utils.h"

namespace
{
constexpr Size PANEL{590, 318};
constexpr float STAGE_BOTTOM = 85;
constexpr Vec2 REWARDS{PANEL.width / 2, 170};
constexpr float STEP = 120;
constexpr Vec2 TAKEN{PANEL.width / 2, 44};
}

bool GuildWelfare::init()
{
    TitledPanel* panel = addPanel(this, {.size = PANEL, .title = "ui_biaotizi_shetuanfuli.png", .growth = 0});
    panel->add(Sprite::create("ui_shetuanfuli.png"), {.at = {PANEL.width / 2, STAGE_BOTTOM}, .anchor = BOTTOM_CENTER});
    // The list alternates kind and amount, hence the half. With three rewards the first icon
    // starts 120 * 2 / 2 = 120 left of the middle.
    const int count = rewards.size() / 2;
    panel->add(createRewardIcons(rewards, {.step = {STEP, 0}, .scale = 0.85f, .names = 20}),
               {.at = REWARDS - Vec2{STEP * float(count - 1) / 2, 0}});
    Sprite* taken = panel->add(createMenuSprite("mrltjm04", SMALL_ORANGE_BUTTON), {.at = TAKEN});
    SetNodeGray(taken, true);
    return true;
}
