/*
 * Lets the player raise the combo of one element by a level. What the dialog shows and costs comes
 * from offer(); raise() checks gold and points and sends the request, and apply() stores what the
 * reply brings. Level and points are read from the player's record at each call, so they follow a
 * raise without being kept here.
 */
#include "items/Payment.h"
#include "player/GameUser.h"
#include "player/GrowthRules.h"
#include "player/Numbers.h"
#include "talents/Elements.h"
#include "talents/RaiseDialog.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Texts.h"

#include <algorithm>

// The combo of an element hits harder with each level, and its elements come more often. That takes gold and points of
// that element.
namespace
{
constexpr float ICON_SCALE = 0.6f;

class ComboRaise : public RaiseDialog
{
public:
    explicit ComboRaise(int element) : element(element), rules(user->getBaseSystemMap()["group_skill_parameter"]) {}

protected:
    Offer offer() const override;
    void raise() override;
    void apply(Package& reply) override;

private:
    int level() const { return comboOf(element)["elementComboLv"].asInt(); }
    bool hasPoints() const { return comboOf(element)["elementComboPoint"].asInt() >= rules.points; }

    const int element;
    const ComboRules rules;
};

RaiseDialog::Offer ComboRaise::offer() const
{
    const std::string name = elementName(element);
    const float perLevel = user->getBaseSystemMap()["group_skill_element_parameter"].asFloat();
    // This is the bonus of the next level, held at that of the highest. At level 4 with 0.02 per
    // level it is 5 * 0.02 * 100 = 10.
    const float bonus = float(std::min(level() + 1, rules.highest)) * perLevel * 100;
    Node* points = Sprite::create(formatText("qianneng_%d.png", element));
    points->setScale(ICON_SCALE);
    return {.icon = Sprite::create(formatText("ui_zhandou_yuansu%d.png", element)),
            .burst = "tianfushengji_biank_",
            .name = formatText(lang("zhjqh001"), name),
            .level = level(),
            .highest = rules.highest,
            .texts = {Label::create(formatText(lang("zhjqh008"), name),
                                    {.size = 24, .color = Colors::PLAIN, .maxWidth = TEXT_WIDTH}),
                      Label::create(nextEffect(formatText(lang("zhjjm019"), bonus), level(), rules.highest),
                                    {.size = 22, .color = Colors::PLAIN, .maxWidth = TEXT_WIDTH})},
            .gold = rules.gold(level()),
            .otherPrice = createLine(
                {{points}, {Label::create(IntToStr(rules.points), {.color = hasPoints() ? GOLD : TOO_MUCH})}})};
}

void ComboRaise::raise()
{
    if (!canPay(this, {MONEY_GOLD, rules.gold(level())}, Texts::NO_GOLD))
        return;
    // Points belong to the combo's record, not to the currencies, so they are checked apart from
    // the gold.
    if (!hasPoints())
        return showTips(lang("xtts130"));
    ask([this] { message->sendComboLvUp(element); });
}

void ComboRaise::apply(Package& reply)
{
    // Points come before gold in the reply; the reads must keep that order.
    const int points = reply.getInt();
    const int gold = reply.getInt();
    // An incomplete reply must leave the player's data as they are.
    if (!reply.complete())
        return;
    logLine("210 comboPoint %d gold %d", points, gold);
    // The reply carries what is left, not the price, so nothing is subtracted.
    user->gold = gold;
    changeCombo(element, [&](ValueMap& combo) {
        combo["elementComboPoint"] = points;
        // The reply has no level, so it is counted up here. The record is still the old one while
        // this runs, because changeCombo() works on a copy and stores it afterwards: level 4
        // becomes 5.
        combo["elementComboLv"] = level() + 1;
    });
}
}

BaseLayer* createComboRaise(int element)
{
    return make<ComboRaise>(element);
}
