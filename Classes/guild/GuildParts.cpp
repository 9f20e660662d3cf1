#include "guild/GuildParts.h"

#include "shell/Utils.h"

namespace
{
constexpr Vec2 FIRST_TAB{98, 450};
constexpr float TAB_STEP = 132;
constexpr float HINT_HEIGHT = 35;
constexpr float LOUDSPEAKER_X = 15, HINT_X = 35;
}

TabBar::Look guildTabs(Vec2 window)
{
    const TextStyle caption{.size = 22, .outline = {{106, 66, 42}, 2}};
    return {.at = window + FIRST_TAB,
            .anchor = BOTTOM_CENTER,
            .step = {TAB_STEP, 0},
            .normalCaption = caption,
            .selectedCaption = caption};
}

Label* addGuildHint(Node* window, float width, Vec2 at)
{
    Node* strip =
        window->add(NineSlice::create("ui_ghhb_tishidi.png", {width, HINT_HEIGHT}), {.at = at, .anchor = TOP_LEFT});
    strip->add(Sprite::create("ui_ghhb_laba.png"), {.at = {LOUDSPEAKER_X, HINT_HEIGHT / 2}});
    return strip->add(Label::create("", {.size = 22, .outline = {BLACK, 1}}),
                      {.at = {HINT_X, HINT_HEIGHT / 2}, .anchor = MIDDLE_LEFT});
}
