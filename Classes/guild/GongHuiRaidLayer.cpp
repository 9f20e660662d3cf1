/*
 * Draws the raid's map from what the server has told, with the buttons and the player's team below
 * it. The progress of the raid is held here, and the screen of a stage works on the same object,
 * so a reward claimed there is known here too. A tap is turned into a stage by the tag of the
 * plate that it hit.
 */
#include "guild/GongHuiRaidLayer.h"

#include "formation/FormationBar.h"
#include "guild/GongHuiRaidReadyLayer.h"
#include "guild/RaidStages.h"
#include "player/Formation.h"
#include "ui/RulesDialog.h"
#include "ui/ScreenFrame.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr const char* RULES[] = {"ghjm130", "ghjm131", "ghjm132", "ghjm133", "ghjm134", "ghjm135"};

constexpr float TOP_HEIGHT = 53, FOOT_HEIGHT = 155;
constexpr float ARROW_INSET = 20;
constexpr float FOOT_Y = 78;
constexpr Size SHELF{200, 100}; // behind the small buttons
constexpr float RULES_X = 55, FIGHTERS_X = 140, ARRANGE_INSET = 105;
constexpr float FIRST_PET = 330, PET_STEP = 112;

// Grows and fades for ever; a scale below 0 mirrors it.
Node* createArrow(float side)
{
    Node* arrow = Sprite::create("ui_shetuan_fanyezuo.png");
    arrow->setScale(side, 1);
    // Both ends are multiplied by the side: for -1 the width swings between -1 and -1.5, so the
    // mirrored arrow grows without turning round.
    arrow->run(forever({scaleTo(1, 1.5f * side, 1.5f), scaleTo(1, side, 1)}));
    arrow->run(forever({fadeTo(1, 100), fadeTo(1, 255)}));
    return arrow;
}
}

GongHuiRaidLayer* GongHuiRaidLayer::create(Package& reply)
{
    const std::optional<RaidProgress> raid = readRaid(reply);
    return raid ? make<GongHuiRaidLayer>(*raid) : nullptr;
}

bool GongHuiRaidLayer::init()
{
    const Size window = size();
    add(Sprite::createFromFile("gonghuiRaidBg.png"), {.at = {0, FOOT_HEIGHT}, .anchor = BOTTOM_LEFT});
    // The map gets the height that the top and the foot leave: on a screen 640 high, 640 - 53 -
    // 155 = 432.
    map = add(ScrollView::create({window.width, window.height - TOP_HEIGHT - FOOT_HEIGHT}, Scroll::HORIZONTAL),
              {.at = {0, FOOT_HEIGHT}});
    showRaidStages(map, raid);
    // The arrows are added to the screen and not to the map, so they stay in place while it
    // scrolls.
    Node* left = add(createArrow(1), {.at = {ARROW_INSET, window.height / 2}});
    Node* right = add(createArrow(-1), {.at = {window.width - ARROW_INSET, window.height / 2}});
    map->setEndMarks(left, right);
    addFoot();
    addScreenFrame(this, {.title = "ui_biaotizi_gonghuifuben.png", .ground = ""});
    takeTouches({this, &GongHuiRaidLayer::touched});
    return true;
}

void GongHuiRaidLayer::addFoot()
{
    const float width = this->width();
    // One unit higher than the place where the map begins, so the two overlap and no gap shows
    // between them.
    add(NineSlice::create("ui_dibu_xiangq.png", {width, FOOT_HEIGHT + 1}), {.anchor = BOTTOM_LEFT});
    add(NineSlice::create("ui_shenqi_neirdi.png", SHELF), {.at = {-10, FOOT_Y}, .anchor = MIDDLE_LEFT});
    add(MenuItem::create(Sprite::create("ui_gonghui_guize.png"), button(this, &GongHuiRaidLayer::showRules)),
        {.at = {RULES_X, FOOT_Y}});
    add(MenuItem::create(Sprite::create("ui_gonghui_chengyuanjindu.png"),
                         button(this, &GongHuiRaidLayer::showFighters)),
        {.at = {FIGHTERS_X, FOOT_Y}});
    add(createTextButton("ghjm127", BLUE_BUTTON, button(this, &GongHuiRaidLayer::arrange)),
        {.at = {width - ARRANGE_INSET, FOOT_Y}});
    team = add(FormationBar::create(Formation::MAIN, {.first = {FIRST_PET, FOOT_Y}, .step = PET_STEP, .sums = false},
                                    button(this, &GongHuiRaidLayer::choosePet)));
}

void GongHuiRaidLayer::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    // The bar was built from the player's formation, so it has to follow when the player's data
    // change.
    team->refresh();
}

// --- What the player does

void GongHuiRaidLayer::touched(const Touch& touch)
{
    const Node* plate = map->tappedRow(touch);
    // Null when the touch was not a tap on a plate.
    if (!plate)
        return;
    if (raid.isReached(plate->tag()))
        openScreen(GongHuiRaidReadyLayer::create(raid, plate->tag()));
    else
        showTips(lang(Texts::EARLIER_LEVELS_FIRST));
}

void GongHuiRaidLayer::showRules()
{
    std::vector<Node*> rules;
    for (const char* key : RULES)
        rules.push_back(RulesDialog::createText(key, {.size = 24, .color = {228, 218, 178}}));
    openPopup(RulesDialog::create(rules, 10));
}

void GongHuiRaidLayer::showFighters()
{
    std::vector<std::string> lines;
    for (const auto& [name, battles] : raid.fighters)
        lines.push_back(formatText(lang("ghjm136"), name, battles));
    openPopup(RulesDialog::createSmall(lines, {500, 300}, "ui_biaotizi_chengyuanjindu.png"));
}

void GongHuiRaidLayer::choosePet(Node* place)
{
    Screens::choosePet(this, Formation::MAIN, place->tag(), {});
}

void GongHuiRaidLayer::arrange()
{
    Screens::arrange(this, Formation::MAIN, {});
}
