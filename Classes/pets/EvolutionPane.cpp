/*
 * fill() copies the pet's record and its evolution row into members, then draws the talents, the
 * costs and either a closing text, for the last form, or a button with a price. evolve() tests
 * level, items and gold before it asks the server. answered() then pays the items, takes over the
 * gold, raises the quality by one and has the bench select the pet again.
 */
#include "items/MoneyTag.h"
#include "items/NeedIcon.h"
#include "items/Payment.h"
#include "pets/GrowthPanes.h"
#include "pets/PetEvoUpdata.h"
#include "pets/Talents.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

// Brings a pet to its next form, for items and gold. Some forms open a talent: all of them are listed, and those that
// are open stand out.
namespace
{
constexpr int EVOLVE = 51;

constexpr float FIELD_BOTTOM = 255, FIELD_HEIGHT = 189;
constexpr Rect TALENTS{27, 270, 434, 162};
constexpr Vec2 TITLE{26, 460};
constexpr float MIDDLE = 244;
constexpr float COSTS_TITLE_Y = 230;
constexpr float COST_X[] = {76, 191, 297, 411};
constexpr float COST_Y = 150;

const TextStyle HEADING{.size = 25, .color = Colors::HEADING};
const TextStyle NOTE{.color = {189, 157, 110}};
const TextStyle COSTS_TITLE{.color = {251, 194, 112}};
const TextStyle END{.color = Colors::HEADING};
const MoneyTag::Look PRICE{
    .text = {.size = 18, .color = Colors::HEADING}, .tooMuch = Colors::TOO_MUCH, .iconScale = 0.5f};

class EvolutionPane : public BenchPane
{
public:
    void answered(Package& reply) override;

protected:
    void fill() override;

private:
    void addTalents();
    void addCosts();
    bool isLastForm() const;
    void evolve();

    ValueMap pet;
    Value form; // its row
};

void EvolutionPane::fill()
{
    // Copies, taken anew at each fill: evolve() and answered() work from them, and isLastForm()
    // needs `pet` to be set before it is called.
    pet = user->getUserPetsMap()[petID()].asMap();
    form = user->getBasePetEvolutionMap()[user->getEvolIDByPetID(petID())];
    addTalents();
    addCosts();
    if (isLastForm())
    {
        add(Label::create(lang("xtts020"), END), {.at = {MIDDLE, 58}});
        return;
    }
    // Too low a level only adds a note; the button stays and evolve() refuses. With a limit of 30,
    // a pet at 29 gets the note and one at 30 doesn't.
    if (const int level = form["lv_limit"].asInt(); pet["petLv"].asInt() < level)
        add(createColorTTF(formatText(lang("jljhjm02"), level), Colors::TOO_MUCH, "", 16),
            {.at = {MIDDLE, 92}, .anchor = CENTER});
    buttons()->add(createTextButton("jinhua", ORANGE_BUTTON, button(this, &EvolutionPane::evolve)),
                   {.at = {MIDDLE, 58}, .tag = EVOLVE});
    add(MoneyTag::create(MONEY_GOLD, form["gold"].asInt(), PRICE), {.at = {MIDDLE, 18}});
}

bool EvolutionPane::isLastForm() const
{
    const int last = user->getBasePetDataMap()[petID()]["end_id"].asInt();
    const int highest = user->getBaseSystemMap()["Vestari_limit"][0].asInt();
    // Either limit is enough: the form has reached the pet's end_id, or its quality the highest
    // one allowed. The first comparison needs the IDs of a pet's forms to rise with each step.
    return StrToInt(user->getEvolIDByPetID(petID())) >= last || pet["quality"].asInt() >= highest;
}

void EvolutionPane::addTalents()
{
    addField(this, FIELD_BOTTOM, FIELD_HEIGHT);
    addFact(this, lang("tianfu"), HEADING, lang("jljhjm06"), NOTE, TITLE, 4);
    ScrollView* list = add(ScrollView::create(TALENTS.size()), {.at = TALENTS.origin()});
    list->stack({createTalentList(talentsOf(petID()), TALENTS.width)});
}

void EvolutionPane::addCosts()
{
    Node* title = add(Sprite::create("ui_xbiaotou.png"), {.at = {MIDDLE, COSTS_TITLE_Y}});
    title->add(Label::create(lang("jljhjm01"), COSTS_TITLE), {.at = title->size().center()});
    std::string costs;
    for (int i = 0; i < 4; ++i)
    {
        // The columns count from 1: the first slot reads cost_type1 and cost_num1 and stands at x
        // 76.
        const std::string slot = IntToStr(i + 1);
        const int id = form["cost_type" + slot].asInt(), count = form["cost_num" + slot].asInt();
        costs += formatText(" 物品%s:%i x %i", slot, id, count);
        add(createNeedIcon(id, count, 1.05f), {.at = {COST_X[i], COST_Y}});
    }
    logLine("进化ID:%s%s", user->getEvolIDByPetID(petID()).c_str(), costs.c_str());
}

void EvolutionPane::evolve()
{
    const int level = form["lv_limit"].asInt();
    if (pet["petLv"].asInt() < level)
        return bench()->showTips(formatText(lang("xtts095"), level));
    const ValueVector costs = user->checkPetQualityNeedItem(petID(), pet["quality"].asInt());
    // Gold is tested only when the items suffice, and the request goes out only when both do.
    if (canPay(bench(), costs, "xtts088") && canPay(bench(), {MONEY_GOLD, form["gold"].asInt()}))
        bench()->ask([this] { message->sendPetEvoUp(StrToInt(petID())); });
}

// The pet's figure and its talents are other ones now: the bench makes both anew, with another pane.
void EvolutionPane::answered(Package& reply)
{
    const int gold = reply.getInt();
    if (!reply.complete())
        return;
    PetBench* screen = bench();
    const std::string id = petID();
    const int quality = pet["quality"].asInt();
    // Worked out with the old quality, before it is raised: for a pet going from 3 to 4, the costs
    // of 3 are paid, the same that evolve() has tested.
    const ValueVector costs = user->checkPetQualityNeedItem(id, quality);
    for (const auto& [item, count] : amountsIn(costs))
        logLine("消耗物品:%i x %i", item, count);
    pay(costs);
    // The reply gives the gold that is left, not the price, so it is set and not subtracted; pay()
    // has only dealt with the items.
    user->gold = gold;
    user->changePet(id, [quality](ValueMap& record) { record["quality"] = quality + 1; });
    screen->selectPet(id);
    screen->showGrowth();
    screen->openPopup(PetEvoUpdata::create(pet, user->getUserPetsMap()[id].asMap()));
}
}

BenchPane* createEvolutionPane()
{
    return make<EvolutionPane>();
}
