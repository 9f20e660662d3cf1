/*
 * Supplies RaiseDialog with the texts, prices and request for one talent, given by its element and
 * place. Prices and effects come from a table with one row for each level, and the level itself is
 * read from the player's data on every call. That is why the dialog shows the next level as soon
 * as apply() has stored it.
 */
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "player/GameUser.h"
#include "player/GrowthRules.h"
#include "player/Numbers.h"
#include "player/PetAttribute.h"
#include "talents/Elements.h"
#include "talents/RaiseDialog.h"
#include "ui/Colors.h"
#include "ui/Texts.h"

#include <algorithm>

// A talent makes all pets of its element stronger. It takes gold and talent points, and brings points for the element's
// combo.
namespace
{
class TalentRaise : public RaiseDialog
{
public:
    TalentRaise(int element, int place) : element(element), place(place) {}

protected:
    Offer offer() const override;
    void raise() override;
    void apply(Package& reply) override;

private:
    int level() const { return talentLevel(element, place); }
    static int highest() { return ComboRules(user->getBaseSystemMap()["group_skill_parameter"]).highestTalent; }
    static Value row(int level) { return user->getBaseComboTalentMap()[IntToStr(level)]; }
    // Builds the column's name from the element and picks the talent's entry. For "value", element
    // 3 and place 2 it reads entry 1 of "groupskill_value_3".
    Value column(const Value& row, const char* name) const
    {
        return row[std::string("groupskill_") + name + "_" + IntToStr(element)][place - 1];
    }
    std::string effectAt(int level) const;

    const int element;
    const int place; // 1 to 4
};

std::string TalentRaise::effectAt(int level) const
{
    const Value bonus = column(row(level), "value"); // attribute and value
    // Rates are stored as fractions and shown as percentages: 0.05 becomes 5. Other attributes are
    // shown as stored.
    const double value = bonus[1].asFloat() * (isRate(bonus[0].asInt()) ? 100 : 1);
    return formatText(lang(column(row(level), "des").asString()), value);
}

RaiseDialog::Offer TalentRaise::offer() const
{
    const Value now = row(level());
    Node* icon = Sprite::create("ui_zuheji_jinengk.png");
    icon->add(Sprite::createFromFile(column(now, "icon").asString()), {.at = icon->size().center()});

    // Shows the effect of the level to come: at 4 of 10 that of row 5. At the highest level min()
    // stays on the last row, so no row beyond it is read.
    const std::string effect = nextEffect(effectAt(std::min(level() + 1, highest())), level(), highest());
    std::vector<Node*> texts{Label::create(effect, {.size = 24, .color = Colors::PLAIN, .maxWidth = TEXT_WIDTH})};
    // The points for the combo come from the next raise, so they are left out when none is
    // possible or when it brings none.
    if (const int points = now["groupskill_points_1"].asInt(); points > 0 && level() < highest())
        texts.push_back(Label::create(formatText(lang("tfqh012"), points), {.size = 24, .color = GOLD}));
    return {.icon = icon,
            .burst = "zuhejishengji_",
            .name = lang(column(now, "name").asString()),
            .level = level(),
            .highest = highest(),
            .texts = texts,
            .gold = now["groupskill_gold_1"].asInt(),
            .otherPrice = MoneyTag::create(MONEY_TALENT, now["groupskill_num_1"].asInt(),
                                           {.text = {.color = GOLD}, .tooMuch = TOO_MUCH})};
}

void TalentRaise::raise()
{
    const Value now = row(level());
    // Tests the same two columns that offer() shows. Talent points are looked at just when the
    // gold suffices, so the player is told of one shortage at a time.
    if (canPay(this, {MONEY_GOLD, now["groupskill_gold_1"]}, Texts::NO_GOLD) &&
        canPay(this, {MONEY_TALENT, now["groupskill_num_1"]}, "xtts128"))
        ask([this] { message->sendTalentLvUp(element, place); });
}

void TalentRaise::apply(Package& reply)
{
    // Talent points, combo points, gold: the order differs from that of the reset in TalentLayer.
    // The values are stored only if the reply is complete.
    const int talentPoints = reply.getInt();
    const int comboPoints = reply.getInt();
    const int gold = reply.getInt();
    if (!reply.complete())
        return;
    logLine("310 tfbi %d comboPoint %d gold %d", talentPoints, comboPoints, gold);
    user->talentPoint = talentPoints;
    user->gold = gold;
    changeCombo(element, [&](ValueMap& combo) {
        combo["elementComboPoint"] = comboPoints;
        // The reply carries no level, so the stored one is counted up by 1. The place is the index
        // here, without the - 1 that the table's columns need.
        combo["elementComboTalent"][place] = level() + 1;
    });
}
}

BaseLayer* createTalentRaise(int element, int place)
{
    return make<TalentRaise>(element, place);
}
