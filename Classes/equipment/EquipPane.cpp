/*
 * Lays out the pane that the equipment tabs share and plays the effect of a successful step.
 * fill() reads the chosen piece into slot, state and equip, draws the two fields and hands over to
 * fillForPiece(), where a tab adds its own content with addSteps(), addTitle() and addEnd(). After
 * the server's answer raised() is called, by the tab or by raisedForItems(); it writes the new
 * value to the record, locks the buttons during the effect and then tells the bench that the pet
 * has grown.
 */
#include "equipment/EquipPane.h"

#include "equipment/PetEquip.h"
#include "items/Payment.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "player/Progress.h"
#include "ui/Colors.h"
#include "ui/Effects.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag // by which guided steps find them
{
    MENU = 9,
    NOW = 17,
    ARROW = 18,
    NEXT = 19,
    TITLE = 20
};

constexpr float UPPER_FIELD = 268, UPPER_HEIGHT = 205;
constexpr float LOWER_FIELD = 8, LOWER_HEIGHT = 243;
constexpr float TITLE_TOP = LOWER_FIELD + LOWER_HEIGHT - 5;
constexpr float FIELD_MARGIN = 10;

constexpr float STEPS_Y = 384;
constexpr float NOW_X = 98, ARROW_X = 195, NEXT_X = 299;
constexpr float END_Y = 58;

constexpr float EFFECT_SECONDS = 0.8f;
constexpr float FLASH_FRAME = 0.04f;
constexpr float RISE = 70; // above and below the arrow

const TextStyle HEADING{.size = 22, .color = Colors::HEADING};
const TextStyle END{.color = Colors::HEADING};

// Cut off, not rounded. Single precision may lie a hair below the value that is meant.
std::string bonusText(float value, bool isShare, bool withDecimal)
{
    constexpr float HAIR = 0.001f;
    const float shown = isShare ? value * 100 + HAIR : value;
    // A share of 0.125 becomes 12.501 and then 125 tenths: "+12.5%" with a decimal, "+12%"
    // without. 0.12 gives 120 tenths, which end in 0, so it stays "+12%". For plain values the
    // tenths play no part: 112.7 is "+112".
    const int tenths = Value(shown * 10).asInt();
    const bool hasDecimal = withDecimal && isShare && tenths % 10 != 0;
    const std::string number = hasDecimal ? formatText("%.1f", tenths / 10.0) : IntToStr(Value(shown).asInt());
    return "+" + number + (isShare ? "%" : "");
}
}

// --- The piece

void EquipPane::fill()
{
    // The cast is to a reference, so a bench of another class throws std::bad_cast here. The pane
    // can only be used on a PetEquip.
    slot = dynamic_cast<PetEquip&>(*bench()).slot();
    const Value& piece = user->getUserPetsMap()[petID()]["petEquip"][slot];
    // A copy of the numbers. raised() changes the record but not this, so the pane goes on
    // describing the old piece while the effect runs.
    state = {.quality = piece["petEquipAwake"].asInt(),
             .strength = piece["petEquipStreng"].asInt(),
             .stars = piece["petEquipSgtar"].asInt()};
    equip = user->getBaseEquipMap()[user->getBasePetDataMap()[petID()][GameUser::equipSlotKeys[slot]].asString()];

    buttons()->setTag(MENU);
    for (const auto& [bottom, height] : {std::pair{UPPER_FIELD, UPPER_HEIGHT}, std::pair{LOWER_FIELD, LOWER_HEIGHT}})
        addField(this, {FIELD_MARGIN, bottom, width() - 2 * FIELD_MARGIN, height});
    title =
        add(Sprite::create("ui_xbiaotou.png"), {.at = {width() / 2, TITLE_TOP}, .anchor = TOP_CENTER, .tag = TITLE});
    // Comes last because the tabs rely on slot, state and equip, and addTitle() hangs its label on
    // the title sprite.
    fillForPiece();
}

Value EquipPane::starRow(int stars) const
{
    return user->getBaseEquipStarMap()[IntToStr(equip["start_id"].asInt() + stars)];
}

// The limit serves as the index into the "equip_limit" entry: STRENGTH reads element 0, QUALITY 1
// and STARS 2. The order of the enum has to follow the order of the data.
int EquipPane::highest(Limit limit)
{
    return user->getBaseSystemMap()["equip_limit"][limit].asInt();
}

// --- What it shows

EquipPane::Bonuses EquipPane::bonusesIn(const Value& row, const std::string& kind,
                                        const std::function<float(const std::string& place)>& value)
{
    constexpr int SHARE = 2;
    // For the kind "metallurgy" and place "2" this reads metallurgy_type2 and
    // metallurgy_value_type2. The value function is called before bonusesIn() returns, so it may
    // hold references to the caller's locals.
    const auto bonusAt = [&](const std::string& place) -> Bonus {
        return {.attribute = row[kind + "_type" + place].asInt(),
                .isShare = row[kind + "_value_type" + place].asInt() == SHARE,
                .value = value(place)};
    };
    return {bonusAt("1"), bonusAt("2")};
}

// Only the first line has a decimal.
std::vector<AttributeLine> EquipPane::linesFor(const Bonuses& bonuses)
{
    std::vector<AttributeLine> lines;
    // lines is empty only while the first text is made, which is how that one alone gets its
    // decimal: two shares of 0.125 read "+12.5%" and "+12%".
    for (const Bonus& bonus : bonuses)
        lines.push_back({bonus.attribute, bonusText(bonus.value, bonus.isShare, lines.empty())});
    return lines;
}

void EquipPane::addSteps(const Bonuses& now, const EquipState& next, const Bonuses& then)
{
    add(createEquipColumn(petID(), slot, state, linesFor(now)), {.at = {NOW_X, STEPS_Y}, .tag = NOW});
    add(Sprite::create("ui_zhuangbeiqhuatu.png"), {.at = {ARROW_X, STEPS_Y}, .tag = ARROW});
    add(createEquipColumn(petID(), slot, next, linesFor(then)), {.at = {NEXT_X, STEPS_Y}, .tag = NEXT});
}

void EquipPane::addSteps(const Bonuses& full)
{
    std::vector<AttributeLine> lines = linesFor(full);
    add(createEquipColumn(petID(), slot, state, lines), {.at = {NOW_X, STEPS_Y}, .tag = NOW});
    // The right column keeps the attribute names of the left one, but one and the same word takes
    // the place of each value.
    for (AttributeLine& line : lines)
        line.value = lang("yimanji");
    add(createEquipColumn(petID(), slot, state, lines), {.at = {NEXT_X, STEPS_Y}, .tag = NEXT});
}

void EquipPane::addTitle(const std::string& text)
{
    title->add(Label::create(text, HEADING), {.at = title->size().center()});
}

void EquipPane::addEnd()
{
    add(Label::create(lang("xtts020"), END), {.at = {width() / 2, END_Y}});
}

// --- A step is made

void EquipPane::raisedForItems(Package& reply, const char* field, const char* title)
{
    // The reads follow the order of the fields in the reply: new value, balance, items taken.
    // Nothing is changed until the reply has proved complete, so a broken one leaves the player's
    // goods and the piece as they were.
    const int value = reply.getByte();
    const Balance left = readBalance(reply);
    const ValueVector taken = readRewards(reply);
    if (!reply.complete())
        return;
    pay(taken);
    // The server sends what is left, not what was spent, so the amount is set and not subtracted.
    user->setMoneyValueByType(left.type, left.amount);
    raised(field, value, title);
}

void EquipPane::raised(const char* field, int value, const char* title)
{
    user->changePet(petID(), [=, this](ValueMap& pet) { pet["petEquip"][slot][field] = value; });
    // Called with the class name so that an override in the bench doesn't run at this point.
    bench()->BaseLayer::updataUserInfo(); // what it has cost; the pet follows
    bench()->setEnableAllButtons(false);

    const Vec2 arrow{ARROW_X, STEPS_Y};
    addFlash(NOW_X);
    run({delay(EFFECT_SECONDS / 2), call(this, [this] { addFlash(NEXT_X); })});
    // Both parts of the arrow vanish together after 1.3 seconds: 0.2 + 0.2 + 0.5 + 0.4 for the
    // first, 0.4 + 0.2 + 0.5 + 0.2 for the second.
    addArrowPart("zhuangbei_jiantoua.png", arrow + Vec2{-7, 12}, 0.2f, 0.4f);
    addArrowPart("zhuangbei_jiantoub.png", arrow + Vec2{13, 10}, 0.4f, 0.2f);
    // The text climbs 140 in 0.8 seconds, from 70 below the arrow to 70 above. It begins to fade
    // at 0.4, halfway up, and is gone at 0.6.
    Node* text = add(Sprite::create(title), {.at = arrow - Vec2{0, RISE}, .z = 1});
    text->run(moveBy(EFFECT_SECONDS, {0, 2 * RISE}));
    text->run({delay(0.4f), fadeOut(0.2f)});
    // The counterpart of the lock above: without this callback the buttons would stay disabled.
    // The bench is told only now, so that the effect plays over the old values.
    run({delay(EFFECT_SECONDS), call(this, [this] {
             bench()->setEnableAllButtons(true);
             bench()->petHasGrown();
         })});
}

void EquipPane::addFlash(float x)
{
    add(playOnce("zhuangbei_baiguang_", FLASH_FRAME), {.at = {x, STEPS_Y}});
}

void EquipPane::addArrowPart(const char* picture, Vec2 at, float wait, float fade)
{
    Node* part = add(Sprite::create(picture), {.at = at});
    part->setOpacity(0);
    part->run({delay(wait), fadeIn(0.2f), delay(0.5f), fadeOut(fade), removeSelf()});
}
