/*
 * Lets an officer choose who may join, in two lines with arrows: the rule and the lowest level.
 * The arrows change only the dialog's own rule and level, and showChoice writes these to the
 * labels. The guild's record takes them over in answered, once the server has replied to confirm,
 * so cancelling leaves it untouched.
 */
#include "guild/GuildSettings.h"

#include "player/GameUser.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
// The arrows' tags must stay in this order, because addChoice works them out from the line.
enum Tag
{
    CONFIRM = 2,
    CANCEL = 3,
    RULE_BACK = 4,
    RULE_ON = 5,
    LEVEL_BACK = 6,
    LEVEL_ON = 7
};
// The rules run from 1 to 3, the range for which guildJoinRule has texts.
constexpr int RULES = 3;
constexpr int FIRST_LEVEL = 30, LEVEL_STEP = 5;

constexpr Size PANEL{534, 298};
constexpr float FIELD_BOTTOM = 62, FIELD_HEIGHT = 188;
constexpr float LINES[] = {200, 125};
constexpr const char* CAPTIONS[] = {"ghjm17", "ghjm18"};
constexpr float CAPTION_X = 105, VALUE_X = 320, ARROW = 125; // from the value to either side
constexpr Size VALUE_SIZE{185, 42};
constexpr float BUTTON_Y = 33;

const TextStyle CAPTION{.size = 25, .color = {228, 218, 178}};
const TextStyle VALUE{.size = 25, .color = {107, 174, 254}};

// Goes round through 0, which means any level, and skips what lies between 0 and 30. With a
// highest level of 80: 35 gives 30, 30 gives 0, and 0 gives 80.
int levelBack(int level, int highest)
{
    const int next = level - LEVEL_STEP;
    return next < 0 ? highest : next < FIRST_LEVEL ? 0 : next;
}

// The way up, again with 80 as the highest: 0 would give 5 and is lifted to 30, 30 gives 35, and
// 80 would give 85 and so returns to 0.
int levelOn(int level, int highest)
{
    const int next = level + LEVEL_STEP;
    return next < FIRST_LEVEL ? FIRST_LEVEL : next > highest ? 0 : next;
}
}

bool GuildSettings::init()
{
    TitledPanel* panel =
        addPanel(this, {.size = PANEL, .title = "ui_biaotizi_xianzhisz.png", .closeButton = false, .growth = 0});
    addField(panel, FIELD_BOTTOM, FIELD_HEIGHT);
    for (const int line : {0, 1})
        addChoice(panel, panel->menu(), line);
    panel->menu()->add(createTextButton("queding", SMALL_ORANGE_BUTTON, button(this, &GuildSettings::confirm)),
                       {.at = {175, BUTTON_Y}, .tag = CONFIRM});
    panel->menu()->add(createTextButton("quxiao", SMALL_ORANGE_BUTTON, button(this, &BaseLayer::close)),
                       {.at = {370, BUTTON_Y}, .tag = CANCEL});
    showChoice();
    return true;
}

void GuildSettings::addChoice(Node* panel, Menu* menu, int line)
{
    const Vec2 at{VALUE_X, LINES[line]};
    panel->add(Label::create(lang(CAPTIONS[line]), CAPTION), {.at = {CAPTION_X, at.y}});
    panel->add(NineSlice::create("ui_shurukuang.png", VALUE_SIZE), {.at = at});
    values[line] = panel->add(Label::create("", VALUE), {.at = at});
    const auto addArrow = [&](float x, int tag) {
        return menu->add(MenuItem::create(Sprite::create("ui_xiaofanye.png"), button(this, &GuildSettings::change)),
                         {.at = {x, at.y}, .tag = tag});
    };
    addArrow(at.x - ARROW, RULE_BACK + 2 * line);
    // The same picture, mirrored to point the other way.
    addArrow(at.x + ARROW, RULE_ON + 2 * line)->setScale(-1, 1);
}

void GuildSettings::change(Node* arrow)
{
    const int highest = user->getBaseSystemMap()["user_lv_limit"].asInt();
    switch (arrow->tag())
    {
    // The rule goes round without a stop at 0: back from 1 leads to 3, on from 3 leads to 1.
    case RULE_BACK:
        rule = rule <= 1 ? RULES : rule - 1;
        break;
    case RULE_ON:
        rule = rule >= RULES ? 1 : rule + 1;
        break;
    case LEVEL_BACK:
        level = levelBack(level, highest);
        break;
    case LEVEL_ON:
        level = levelOn(level, highest);
    }
    showChoice();
}

void GuildSettings::showChoice()
{
    values[0]->setText(guildJoinRule(rule));
    values[1]->setText(guildLevelLimit(level));
}

void GuildSettings::confirm()
{
    ask([this] { message->sendGHSetting(rule, level); });
}

void GuildSettings::answered(Package&)
{
    guild.joinRule = rule;
    guild.levelLimit = level;
    // Looked up while the dialog is still open. After close only this local pointer is used, none
    // of the dialog's own members.
    BaseLayer* screen = screenOf(this);
    close();
    screen->updataUserInfo();
}
