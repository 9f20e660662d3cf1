/*
 * Builds two views of one table row: a small card for a list, and a larger panel that also tells
 * the visits left and has a button for the rules. Both take the pet's figure from createFigure and
 * the line of its elements from createElements, so a change there shows in both. Nothing is kept
 * between calls: the caller gets a new node, places it and supplies what the button does.
 */
#include "challenge/ParkTargets.h"

#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"
#include "ui/TitledPanel.h"
#include "ui/Utils.h"

namespace
{
constexpr Size CARD{273, 220};
constexpr NineSlice::Insets CARD_EDGES{.top = 95, .bottom = 95, .left = 130, .right = 130};
constexpr float ELEMENTS_Y = 18;

constexpr Size PANEL{474, 412};
constexpr NineSlice::Insets PANEL_EDGES{.top = 20, .bottom = 20, .left = 20, .right = 20};
constexpr Size ELEMENT_BAR{460, 42};

// Text keys by element number. Entry 0 only makes the numbers start at 1; createElements never
// reads it.
constexpr const char* ELEMENTS[] = {"", "jinxi", "muxi", "shuixi", "huoxi", "tuxi", "leixi", "fengxi"};

const TextStyle NAME{};
const TextStyle CARD_TEXT{.size = 18};
const TextStyle TEXT{.color = Colors::PLAIN};
const TextStyle STRONG{.size = 18, .color = {255, 191, 82}};
const TextStyle VISITS_CAPTION{.color = TEXT.color, .outline = {BLACK, 1}};
const TextStyle VISITS{.color = {0, 255, 0}, .outline = {BLACK, 1}};

// "fire, water combos"
Node* createElements(const ValueMap& target, const TextStyle& style, const std::string& ending)
{
    std::vector<LinePart> parts;
    for (const Value& type : target["use_group_skill_type"].asVector())
    {
        const int element = type.asInt();
        // With eight entries in ELEMENTS, the numbers 1 to 7 pass. Any other would have no text or
        // lie outside the array, so it is left out together with its icon.
        if (element < 1 || element >= int(std::size(ELEMENTS)))
            continue;
        Node* icon = Sprite::create(formatText("ui_yuansu_%d.png", element));
        icon->setScale(0.6f);
        // The first icon gets 0 and later ones 8, so the wider space stands between two elements
        // and not before the first.
        parts.push_back({icon, parts.empty() ? 0.f : 8.f});
        parts.push_back({Label::create(lang(ELEMENTS[element]), style), 3});
    }
    // Added after the loop, so the line has its ending even when the row names no element that can
    // be shown.
    parts.push_back({Label::create(ending, style), 3});
    Node* line = createLine(parts);
    line->setAnchor(MIDDLE_LEFT);
    return line;
}

SpineFile* createFigure(const ValueMap& target)
{
    SpineFile* figure = SpineFile::createSpine(target["body_id"].asString());
    figure->playSpineAnimLoop("load");
    return figure;
}
}

Node* createParkCard(const ValueMap& target, int number)
{
    Node* card = Node::create(CARD);
    // The name carries the pet's id: PetParkLayer hands the name of a tapped card to choose.
    card->setName(target["id"].asString());
    card->add(NineSlice::create("ui_shangchengdik.png", CARD, CARD_EDGES), {.at = CARD.center()});
    card->add(Label::create(lang(target["name"].asString()), NAME), {.at = {CARD.width / 2, CARD.height - 20}});
    Node* ribbon = card->add(Sprite::create("ui_jinglingley_zhek.png"), {.at = {0, CARD.height}, .anchor = TOP_LEFT});
    ribbon->add(createSpriteTTF(formatText("0%d", number), "ui_daz"), {.at = {32, ribbon->height() - 32}})
        ->setRotation(-45);

    Node* pedestal =
        card->add(Sprite::create("ui_jinglingley_dizuo.png"), {.at = {CARD.width / 2, 32}, .anchor = BOTTOM_CENTER});
    // The figure belongs to the pedestal, so its place is measured from there and not from the
    // card.
    pedestal->add(createFigure(target), {.at = {pedestal->width() / 2, 43}, .scale = 0.7f});
    card->add(createElements(target, CARD_TEXT, lang("jltx004")), {.at = {20, ELEMENTS_Y}});
    return card;
}

Node* createParkTarget(const ValueMap& target, int visitsLeft, int visits, MenuItem::Pressed rules)
{
    const float middle = PANEL.width / 2;
    Node* panel = NineSlice::create("ui_neirongdikuang.png", PANEL, PANEL_EDGES);
    // The place that the caller gives is that of the lower left corner, not of the middle.
    panel->setAnchor(BOTTOM_LEFT);
    panel->add(Label::create(lang("jltx018"), TEXT), {.at = {middle, PANEL.height - 20}});
    panel->add(MenuItem::create(Sprite::create("ui_tanhao.png"), std::move(rules)),
               {.at = {PANEL.width - 50, PANEL.height - 20}});

    Node* picture = panel->add(Sprite::create("ui_tanxian_ditu.png"), {.at = {middle, 90}, .anchor = BOTTOM_CENTER});
    const float top = picture->height() - 18;
    // The negative x scale mirrors the figure, so it faces the other way from the one on the card,
    // and at 1.5 it is more than twice as large as there.
    picture->add(createFigure(target), {.at = {picture->width() / 2, 20}})->setScale(-1.5f, 1.5f);
    picture->add(createLine({{Label::create(lang("jltx006"), VISITS_CAPTION)},
                             {Label::create(formatText("(%d/%d)", visitsLeft, visits), VISITS), 3}}),
                 {.at = {picture->width() / 2, top}});
    panel->add(Label::create(formatText(lang("jltx007"), target["perfect_victor"].asInt()), TEXT),
               {.at = {middle, 72}});

    Node* bar =
        panel->add(NineSlice::create("ui_neirdi.png", ELEMENT_BAR), {.at = {middle, 12}, .anchor = BOTTOM_CENTER});
    // The card ends its line with the first of these texts alone; here the second follows it.
    bar->add(createElements(target, STRONG, lang("jltx004") + lang("jltx005")), {.at = {20, ELEMENT_BAR.height / 2}});
    return panel;
}
