/*
 * Draws the raid's map into a scroll view: ground pictures for each four stages, numbered
 * pedestals and a plate over each. What a plate tells depends on RaidProgress: cleared stages
 * carry a banner, the current one its boss's health and the strength gained, and later ones
 * question marks. The pictures hang on a ground node, the plates on the container itself.
 */
#include "guild/RaidStages.h"

#include "guild/GuildParts.h"
#include "guild/RaidProgress.h"
#include "net/JSONTools.h"
#include "player/GameUser.h"
#include "player/IconParts.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int GROUP = 4; // stages on one picture of the ground
constexpr float FIRST_X = 157, STEP = 274;
// Heights repeat with each ground picture, so pedestals keep to the same four spots up and down.
constexpr float HEIGHTS[GROUP] = {200, 260, 60, 120};
constexpr float PLATE_ABOVE = 90;
constexpr float EDGE = 40; // behind the last stage

// On a plate.
constexpr Vec2 HEAD{45, 75}, NAME{80, 85}, STRENGTH{80, 60};
constexpr float HEAD_SCALE = 0.7f;
constexpr float HP_Y = 25;
constexpr const char* UNKNOWN = "ui_wupinwenhao.png";

const TextStyle PLAIN{.outline = {BLACK, 1}};
const TextStyle CAPTION{.color = {255, 255, 0}, .outline = {BLACK, 1}};
const TextStyle CLEARED{.size = 22, .outline = {BLACK, 1}};

void addBoss(Node* plate, const RaidProgress& raid, int stage, const ValueMap& monsters)
{
    const std::string head = monsters[raid.row(stage)["monster"].asString()]["head"].asString();
    // The question mark also stands in for a reached boss whose table row names no head.
    const bool isKnown = raid.isReached(stage) && !head.empty();
    plate->add(IconParts::createHead(*user, isKnown ? head : UNKNOWN, IconParts::COMMON),
               {.at = HEAD, .scale = HEAD_SCALE});
}

void addState(Node* plate, const RaidProgress& raid, int stage)
{
    const Vec2 at{plate->width() / 2, HP_Y};
    if (raid.isCleared(stage))
    {
        Node* bar = plate->add(Sprite::create("ui_gonghui_jinduzise.png"), {.at = at});
        bar->add(Label::create(lang("ghjm124"), CLEARED), {.at = bar->size().center()});
        return;
    }
    Meter* hp = plate->add(Meter::create(GUILD_METER), {.at = at});
    // A stage not yet reached keeps the meter as it was created, since its boss hasn't been
    // fought.
    if (stage == raid.stage)
        hp->showPercent(raid.bossHp, raid.fullHp(stage));
}

Node* createPlate(const RaidProgress& raid, int stage, const ValueMap& monsters)
{
    Node* plate = Sprite::create("ui_gonghuifuben_jiesdi.png");
    plate->setTag(stage);
    addBoss(plate, raid, stage, monsters);
    const std::string name = raid.isReached(stage) ? lang(raid.row(stage)["name"].asString()) : "???";
    plate->add(Label::create(name, PLAIN), {.at = NAME, .anchor = MIDDLE_LEFT});
    // Strength is in thousandths, so 150 shows as 15%. Only the current stage shows it.
    addFact(plate, lang("ghjm123"), CAPTION, stage == raid.stage ? formatText("%d%%", raid.strength / 10) : "?%", PLAIN,
            STRENGTH, 0);
    addState(plate, raid, stage);
    return plate;
}
}

void showRaidStages(ScrollView* map, const RaidProgress& raid)
{
    const ValueMap monsters = JSONTools::getInstance()->readJsonFromFile("ActivityMonster.json");
    // At least one full group is shown, but no more than the table has: of 20 stages, stage 2
    // shows 4 and stage 6 shows 6.
    const int shown = std::min(std::max(raid.stage, GROUP), raid.stages());
    Node* ground = map->container()->add(Node::create());
    for (int i = 0; i < shown; ++i)
    {
        if (i % GROUP == 0)
        {
            // Every second picture is flipped.
            const bool isMirrored = i / GROUP % 2; // so that it meets the one before without a seam
            Node* tile = Sprite::createFromFile("gonghuiRaidBg.png");
            // A flipped picture extends to the left of its position, so it is put one width
            // further on. The second one stands at 1 + 1 = 2 widths and covers the space from 1 to
            // 2.
            ground->add(tile,
                        {.at = {tile->width() * float(i / GROUP + isMirrored), 0}, .anchor = BOTTOM_LEFT, .z = -1});
            tile->setScale(isMirrored ? -1 : 1, 1);
        }
        // Stage 6 has i = 5, so it stands at x = 157 + 274 * 5 = 1527 and at the second height,
        // 260.
        const Vec2 at{FIRST_X + STEP * float(i), HEIGHTS[i % GROUP]};
        Node* pedestal = ground->add(Sprite::create("ui_gonghuifuben_dituo.png"), {.at = at});
        pedestal->add(createSpriteTTF(i + 1, "ui_shuzi_b"), {.at = pedestal->size().center(), .anchor = BOTTOM_CENTER});
        map->container()->add(createPlate(raid, i + 1, monsters), {.at = at + Vec2{0, PLATE_ABOVE}});
    }
    // Four stages need 274 * 4 + 40 = 1136; a wider view keeps its own width. The size comes
    // before the offset, whose limit depends on it.
    map->setContentSize({std::max(map->width(), STEP * float(shown) + EDGE), map->height()});
    map->setOffset(map->minOffset());
}
