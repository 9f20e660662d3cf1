/*
 * Compares a piece at its present stars with the same piece one star further, and asks the server
 * for that step. fillForPiece() shows the bond whatever the stars are, then either the full piece
 * with the closing line or the comparison with its costs. addCosts() leaves the items and the gold
 * in needs and gold, where raise() finds them when the button is pressed. The answer is handled by
 * raisedForItems().
 */
#include "equipment/EquipPane.h"
#include "items/MoneyTag.h"
#include "items/NeedIcon.h"
#include "items/Payment.h"
#include "pets/Bonds.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Effects.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

// Raises a piece by a star, for items and gold. Its stars may hold a bond with the pet.
namespace
{
constexpr int RAISE = 30;

constexpr Vec2 PICTURE{101, 370}; // of a piece that has all stars

constexpr float BOND_TOP = 201;
constexpr Size BOND{400, 85};
constexpr float BOND_EDGE = 16;

constexpr float CAPTION_X = 60;
// Indexed by an item's position in the needs, so there is room for positions 0 and 1 only.
constexpr float NEED_X[] = {133, 213};
constexpr float NEED_Y = 81;
constexpr Vec2 BUTTON{326, 80}, PRICE_PLACE{326, 41};

constexpr Color HOLDS{254, 115, 4}, HOLDS_NOT{101, 107, 105};
const TextStyle CAPTION{.size = 22, .color = {228, 218, 187}};
const TextStyle FACT{.size = 22, .color = Colors::HEADING};
const TextStyle VALUE{.size = 22, .color = Colors::VALUE};
const MoneyTag::Look PRICE{.text = {.color = Colors::PLAIN}, .tooMuch = Colors::TOO_MUCH, .iconScale = 0.6f};
const TextStyle NO_BOND{.size = 22, .color = {129, 117, 84}, .maxWidth = BOND.width - 2 * BOND_EDGE};

class EquipStarPane : public EquipPane
{
public:
    // The field must be spelled just as fill() reads it, or the new star would be stored where the
    // pane never looks.
    void answered(Package& reply) override { raisedForItems(reply, "petEquipSgtar", "shengxingchengg.png"); }

protected:
    void fillForPiece() override;

private:
    Bonuses bonusesAt(int stars) const;
    void addFullPiece();
    void addBond();
    void addCosts();
    void raise();

    ValueVector needs; // of the next star
    int gold = 0;
};

void EquipStarPane::fillForPiece()
{
    addBond();
    // A record above the limit counts as full too, so no row beyond the last star is looked up for
    // a next step.
    if (state.stars >= highest(STARS))
    {
        addFullPiece();
        return addEnd();
    }
    // Only the stars differ in the copy, so both columns show the same quality and strength.
    EquipState next = state;
    ++next.stars;
    addSteps(bonusesAt(state.stars), next, bonusesAt(next.stars));
    addCosts();
}

EquipPane::Bonuses EquipStarPane::bonusesAt(int stars) const
{
    // Each star has a row with its finished values. Unlike quality and strength, nothing is
    // multiplied here.
    const Value row = starRow(stars);
    return bonusesIn(row, "properties",
                     [&](const std::string& place) { return row["properties_num" + place].asFloat(); });
}

void EquipStarPane::addFullPiece()
{
    const Value row = starRow(state.stars);
    // The picture is chosen by the number of stars: 5 gives ui_buzhen_5xing.png. With the anchor
    // at its left end, the strip turns about that end and stands upright.
    Node* stars =
        add(Sprite::create(formatText("ui_buzhen_%dxing.png", state.stars)), {.at = {40, 417}, .anchor = MIDDLE_LEFT});
    stars->setRotation(90);
    // Added before the picture, which is therefore drawn over the glow.
    add(playForever("zhuangbeitexiao_", 0.1f), {.at = PICTURE});
    Node* picture = add(Sprite::createFromFile(row["icon"].asString()), {.at = PICTURE});
    picture->run(forever({scaleTo(0.7f, 1.1f), scaleTo(0.7f, 1)}));

    const Color color = user->getColorByEquipQuality(EquipQuality(state.quality));
    add(Label::create(lang(row["name"].asString()) + user->getEquipQualityStr(state.quality),
                      {.size = 22, .color = color}),
        {.at = {279, 423}});
    addFact(this, "等    级:", FACT, formatText("+%i", state.strength), VALUE, {213, 379}, 0);
    add(createAttributeLines(linesFor(bonusesAt(state.stars)),
                             {.columns = 1, .step = {0, 35}, .gap = 0, .colon = ":", .name = FACT, .value = VALUE}),
        {.at = {213, 341}});
}

void EquipStarPane::addBond()
{
    const float left = (width() - BOND.width) / 2;
    add(NineSlice::create("ui_xbiaotou_di.png", BOND), {.at = {width() / 2, BOND_TOP}, .anchor = TOP_CENTER});
    // In a pane 434 wide the box begins at 17, and the text at 33.
    const Vec2 at{left + BOND_EDGE, BOND_TOP - 8};
    const std::string bondID = equip["lottery_id"].asString();
    // A lottery_id of 0 means that the piece has no bond; the box then holds a general text
    // instead.
    if (StrToInt(bondID) == 0)
    {
        addTitle(lang("zbsx001"));
        add(Label::create(lang("zbsx003"), NO_BOND), {.at = at, .anchor = TOP_LEFT});
        return;
    }
    addTitle(lang("zbsx004"));
    const Bond bond = bondOf(petID(), bondID);
    const Label* name = add(Label::create(bond.name, {.size = 22, .color = bond.holds ? HOLDS : HOLDS_NOT}),
                            {.at = at, .anchor = TOP_LEFT});
    // The text gets the width that the name leaves over, so the name has to be created first. A
    // name 90 wide leaves 400 - 32 - 90 - 5 = 273.
    add(createColorTTF(bond.text, Colors::MESSAGE, "", 22, BOND.width - 2 * BOND_EDGE - name->width() - 5),
        {.at = at + Vec2{name->width() + 5, 0}, .anchor = TOP_LEFT});
}

void EquipStarPane::addCosts()
{
    // Items and gold are both looked up by the present stars, not by the next: the step from 2 to
    // 3 is priced in the row for 2.
    needs = user->checkEquipStarNeedItem(petID(), state.stars, slot);
    gold = starRow(state.stars)["gold"].asInt();
    add(Label::create("升星", CAPTION), {.at = {CAPTION_X, 86}});
    add(Label::create("消耗", CAPTION), {.at = {CAPTION_X, 59}});
    for (int i = 0; const auto& [id, count] : amountsIn(needs))
    {
        if (id != 0)
            add(createNeedIcon(id, count, 0.9f), {.at = {NEED_X[i], NEED_Y}, .tag = FIRST_NEED + i});
        // Empty entries count as well, so an item keeps its place and tag. If the first id is 0,
        // the second item still stands at 213 with tag 142.
        ++i;
    }

    buttons()->add(createTextButton("zbts003", ORANGE_BUTTON, button(this, &EquipStarPane::raise)),
                   {.at = BUTTON, .tag = RAISE});
    add(MoneyTag::create(MONEY_GOLD, gold, PRICE), {.at = PRICE_PLACE});
}

void EquipStarPane::raise()
{
    // Gold is checked only when the items suffice. The slot is sent counted from 1, so slot 0 goes
    // out as 1.
    if (canPay(bench(), needs, "xtts088") && canPay(bench(), {MONEY_GOLD, gold}))
        bench()->ask([this] { message->sendPetEquipSX(StrToInt(petID()), slot + 1); });
}
}

BenchPane* createEquipStarPane()
{
    return make<EquipStarPane>();
}
