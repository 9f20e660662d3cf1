/*
 * Draws everything about one element: four talents with their levels, the combo with its points
 * and level, and the three steps of that combo. show() throws all children away and builds them
 * again from the player's data, so the same call serves to change the element and to refresh after
 * a raise or a reset. The parts read the element from the field that show() sets first. Taps open
 * dialogs on the surrounding screen, and nothing is changed here.
 */
#include "talents/TalentInfo.h"

#include "player/GameUser.h"
#include "player/GrowthRules.h"
#include "player/Numbers.h"
#include "talents/Elements.h"
#include "talents/RaiseDialog.h"
#include "ui/BaseLayer.h"
#include "ui/Colors.h"
#include "ui/RulesDialog.h"
#include "ui/Texts.h"

namespace
{
enum MenuTag // in which guided steps find the buttons
{
    HELP_MENU = 6,
    TALENT_MENU = 7,
    COMBO_MENU = 8
};

constexpr int TALENTS = 4;
constexpr float TALENT_X = 110, TALENT_STEP = 105; // before the first one
constexpr float TALENT_Y = 300;
constexpr float DIVIDER_Y = 220;
constexpr float COMBO_TITLE_Y = 195;
constexpr Vec2 COMBO_PLACE{80, 110};
constexpr float POINTS_X = 550;
constexpr Vec2 FIRST_STEP{145, 150};
constexpr float STEP_HEIGHT = 58;
constexpr float ORNAMENT = 290; // from the edges

constexpr Color GOLD{255, 204, 51};
const TextStyle HEADING{.size = 25, .color = GOLD};
const TextStyle POINTS{.size = 22, .color = Colors::PLAIN};
const TextStyle NOTE{.color = Colors::PLAIN};
const TextStyle LEVEL{.color = {61, 203, 86}};
const TextStyle STEP{.size = 24, .color = GOLD};
const TextStyle STEP_TEXT{.size = 18, .color = Colors::PLAIN};

// The three steps of a combo, by the ending of their texts' keys.
constexpr struct
{
    int ending;
    const char* need;
} STEPS[] = {{2, "zhjjm007"}, {4, "zhjjm008"}, {6, "zhjjm009"}};

// In the order of the elements, which count from 1, so the entry is element - 1. With a step's
// ending it makes the text keys: element 1 and ending 2 give "jinxizuheji2_mc" for the name and
// "jinxizuheji2_miaoshu" for the description.
constexpr const char* COMBO_KEYS[ELEMENTS] = {"jinxizuheji", "muxizuheji",  "shuixizuheji", "huoxizuheji",
                                              "tuxizuheji",  "leixizuheji", "fengxizuheji"};

ComboRules rules()
{
    return ComboRules(user->getBaseSystemMap()["group_skill_parameter"]);
}
}

TalentInfo* TalentInfo::create(Size size)
{
    auto* info = make<TalentInfo>();
    info->setSize(size);
    return info;
}

void TalentInfo::show(int newElement)
{
    // Set before the parts are added, since they all read it. It must lie between 1 and ELEMENTS,
    // or addSteps() reads outside COMBO_KEYS.
    element = newElement;
    // The menus go too; addButton() makes them anew when the first button needs them.
    removeChildren();
    addTalents();
    add(NineSlice::create("ui_zun_fengexian.png", {width() - 12, 15}, NineSlice::Insets{.left = 5, .right = 5}),
        {.at = {width() / 2, DIVIDER_Y}});
    addCombo();
    addSteps();
}

// --- Its parts

void TalentInfo::addTalents()
{
    const float titleY = height() - 30;
    addHeading("zhjjm001", titleY);
    add(Label::create(lang("zhjjm002"), NOTE), {.at = {30, 316}, .anchor = MIDDLE_LEFT});
    add(Label::create(formatText(lang("zhjjm017"), elementName(element)), NOTE),
        {.at = {30, 280}, .anchor = MIDDLE_LEFT});
    add(Sprite::create(user->getMoneyIconSmall(MONEY_TALENT)), {.at = {POINTS_X - 20, titleY}, .scale = 0.8f});
    add(Label::create(formatText(lang("zhjjm003"), user->talentPoint), POINTS),
        {.at = {POINTS_X, titleY}, .anchor = MIDDLE_LEFT});
    addButton(NO_TAG, Sprite::create("ui_tanhao.png"), {width() - 25, titleY}, HELP_MENU,
              button(this, &TalentInfo::explain));

    const std::string icons = "groupskill_icon_" + IntToStr(element);
    for (int place = 1; place <= TALENTS; ++place)
    {
        const int level = talentLevel(element, place);
        Node* picture = Sprite::create("ui_zuheji_jinengk.png");
        // The icon changes with the level: the level selects the table's row, the element its
        // column and the place the entry, counted from 0 there. A talent not yet learned reads row
        // "0".
        picture->add(
            Sprite::createFromFile(user->getBaseComboTalentMap()[IntToStr(level)][icons][place - 1].asString()),
            {.at = picture->size().center()});
        // Place 1 stands at x = 110 + 105 = 215 and place 4 at 110 + 420 = 530.
        const Vec2 at{TALENT_X + TALENT_STEP * float(place), TALENT_Y};
        // The place is captured by value because the loop is long over when the button is pressed.
        // It is also the tag by which guided steps find the talent.
        addButton(place, picture, at, TALENT_MENU, button(this, [this, place] { raiseTalent(place); }));
        addLevel(level, rules().highestTalent, at - Vec2{0, 55});
    }
}

void TalentInfo::addCombo()
{
    // One reading of the element's record serves both the points and the level below.
    const ValueMap combo = comboOf(element);
    addHeading("zhjjm004", COMBO_TITLE_Y);
    add(Sprite::create(formatText("qianneng_%d.png", element)), {.at = {POINTS_X, COMBO_TITLE_Y}, .scale = 0.5f});
    add(Label::create(formatText(lang("zhjjm006"), elementName(element), combo["elementComboPoint"].asInt()), POINTS),
        {.at = {POINTS_X + 20, COMBO_TITLE_Y}, .anchor = MIDDLE_LEFT});
    // The tag COMBO lies outside 1 to 4, so the guide can tell this button from a talent by the
    // tag alone.
    addButton(COMBO, Sprite::create(formatText("ui_zhandou_yuansu%d.png", element)), COMBO_PLACE, COMBO_MENU,
              button(this, &TalentInfo::raiseCombo));
    addLevel(combo["elementComboLv"].asInt(), rules().highest, COMBO_PLACE - Vec2{0, 60});
}

void TalentInfo::addSteps()
{
    Vec2 at = FIRST_STEP;
    for (const auto& [ending, need] : STEPS)
    {
        const std::string key = COMBO_KEYS[element - 1] + IntToStr(ending);
        const Label* name =
            add(Label::create(formatText("【%s】", lang(key + "_mc")), STEP), {.at = at, .anchor = BOTTOM_LEFT});
        // What the step needs follows its name on the same line, so its place depends on the width
        // of the translated name. The description goes 25 below.
        add(Label::create(formatText(lang(need), elementName(element)), STEP_TEXT),
            {.at = at + Vec2{name->width(), 2}, .anchor = BOTTOM_LEFT});
        add(Label::create(lang(key + "_miaoshu"), STEP_TEXT), {.at = at + Vec2{6, -25}, .anchor = BOTTOM_LEFT});
        // The three steps stand at y = 150, 92 and 34.
        at.y -= STEP_HEIGHT;
    }
}

void TalentInfo::addHeading(const char* text, float y)
{
    add(Label::create(formatText(lang(text), elementName(element)), HEADING), {.at = {width() / 2, y}});
    add(Sprite::create("ui_jjc_guizdi.png"), {.at = {ORNAMENT, y}, .anchor = MIDDLE_RIGHT});
    add(Sprite::create("ui_jjc_guizdi.png"), {.at = {width() - ORNAMENT, y}, .anchor = MIDDLE_RIGHT})->setScale(-1, 1);
}

void TalentInfo::addButton(int tag, Node* picture, Vec2 at, int menuTag, MenuItem::Pressed pressed)
{
    // Buttons with the same menu tag share one menu: the first of the four talents creates it and
    // the others join it. Creating one for each would leave several children with the same tag,
    // and a search by tag could not tell them apart.
    Node* menu = child(menuTag);
    if (!menu)
        menu = add(Menu::create(), {.tag = menuTag});
    menu->add(MenuItem::create(picture, std::move(pressed)), {.at = at, .tag = tag});
}

void TalentInfo::addLevel(int level, int highest, Vec2 at)
{
    add(Label::create(formatText("%d/%d", level, highest), LEVEL), {.at = at});
}

// --- What the player does

void TalentInfo::raiseTalent(int place)
{
    // Opened on the screen and not on this node, whose children are removed by the next show(),
    // which a successful raise brings about while the dialog is still open. TalentLayer calls this
    // too, when the guide presses a talent.
    screenOf(this)->openPopup(createTalentRaise(element, place));
}

void TalentInfo::raiseCombo()
{
    screenOf(this)->openPopup(createComboRaise(element));
}

void TalentInfo::explain()
{
    screenOf(this)->openPopup(RulesDialog::createSmall({lang("zhjjm014"), lang("zhjjm015"), lang("zhjjm016")},
                                                       {470, 220}, "ui_xbiaoti_tianfud.png"));
}
