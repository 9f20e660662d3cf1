/*
 * Shows a pet's attributes, its bar of stars and its awakening, and raises it by one star. fill
 * reads the star count and the price of the next star into the fields, from which the other
 * methods build the pane. raise checks that price and sends the request; answered takes the
 * fragments off, stores the star and the gold from the reply, tells the bench and ends with the
 * celebration. The fields keep their values until the next fill, so the order of steps in answered
 * matters.
 */
#include "items/MoneyTag.h"
#include "items/NeedIcon.h"
#include "items/Payment.h"
#include "pets/FragmentExchange.h"
#include "pets/GrowthPanes.h"
#include "pets/PetLabels.h"
#include "pets/PetShowLayer.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

// Raises a pet by a star, for fragments of its own and gold. Some pets awaken at a certain star: their special skill
// becomes another one.
namespace
{
enum Tag
{
    STAR_BAR = 38, // a star's tag is 10 and its number, that of the number below it 20
    RAISE = 50,
    EXCHANGE = 53
};
constexpr int STARS = 7;

constexpr float FIELD_BOTTOM = 253, FIELD_HEIGHT = 210;
constexpr Vec2 ATTRIBUTES{36, 435};
constexpr Vec2 BAR{58, 305};
constexpr float STAR_X = 40, STAR_Y = 26, STAR_STEP = 46; // on the bar
constexpr Vec2 AWAKENING{244, 234};
constexpr float AWAKENING_HEIGHT = 76;
constexpr Vec2 FRAGMENTS{126, 66};
constexpr float RAISE_X = 406, EXCHANGE_X = 262;

const TextStyle FACT{.size = 22, .color = Colors::HEADING};
const TextStyle CAPTION{.color = Colors::HEADING};
const TextStyle TITLE{.color = {251, 194, 112}};
const MoneyTag::Look PRICE{
    .text = {.size = 18, .color = Colors::PLAIN}, .tooMuch = Colors::TOO_MUCH, .iconScale = 0.5f};
constexpr Color TEXT{205, 183, 135};

class StarPane : public BenchPane
{
public:
    void answered(Package& reply) override;

protected:
    void fill() override;

private:
    void addAttributes();
    void addStarBar();
    void addAwakening();
    void addRaise();
    void raise();
    void celebrate();

    int stars = 0;
    ValueVector fragments; // that the next star takes: id and count
    // The price of the next star, compared with the user's gold in raise. The balance afterwards
    // comes from the reply, not from this number.
    int gold = 0;
};

void StarPane::fill()
{
    stars = user->getUserPetsMap()[petID()]["petStar"].asInt();
    fragments = user->checkPetStarNeedItem(petID(), stars);
    gold = user->getBasePetStarMap()[IntToStr(stars)]["gold_num"].asInt();
    // An empty list means there is no next star to pay for, so its id and count may be read only
    // behind this check.
    if (!fragments.empty())
        logLine("宠物ID:%s 当前星级:%i 升星碎片:%i 数量:%i", petID().c_str(), stars, fragments[0].asInt(),
                fragments[1].asInt());

    addField(this, FIELD_BOTTOM, FIELD_HEIGHT);
    addAttributes();
    addStarBar();
    addAwakening();
    addRaise();
}

void StarPane::addAttributes()
{
    const Value& pet = user->getUserPetsMap()[petID()];
    std::vector<AttributeLine> lines;
    for (const int attribute : {PET_HP, PET_AP, PET_DEF, PET_MDEF})
        lines.push_back({attribute, attributeText(attribute, pet[PET_ATTRIBUTE_KEYS[attribute - 1]].asFloat())});
    add(createAttributeLines(lines, {.step = {229, 37}, .valueColumn = 90, .name = FACT, .value = FACT}),
        {.at = ATTRIBUTES});
}

void StarPane::addStarBar()
{
    Node* bar = add(Sprite::create("ui_xingji_xian.png"), {.at = BAR, .anchor = MIDDLE_LEFT, .tag = STAR_BAR});
    for (int star = 1; star <= STARS; ++star)
    {
        // Stars up to the present count are lit, the others grey. Star 3 stands at 40 + 46 * 2 =
        // 132 with tag 13, and the number below it has tag 23, so with seven stars the two ranges
        // never meet.
        const bool reached = star <= stars;
        const float x = STAR_X + STAR_STEP * float(star - 1);
        bar->add(Sprite::create(reached ? "ui_xingji_xing.png" : "ui_xingji_xinghui.png"),
                 {.at = {x, STAR_Y}, .tag = 10 + star});
        bar->add(Sprite::create(formatText("ui_xingji_%i%s.png", star, reached ? "u" : "d")),
                 {.at = {x, 6}, .anchor = TOP_CENTER, .tag = 20 + star});
    }
}

void StarPane::addAwakening()
{
    const Value& pet = user->getBasePetDataMap()[petID()];
    const int need = pet["awake_need_star"].asInt();
    // Goes by the star count alone, while isSkillAwake compares the skill itself. A need of 0
    // makes this true for any pet, which is why the title asks about 0 first. The text below is
    // chosen by awake_skill instead, where 0 means no other skill.
    const bool awake = stars >= need;
    const char* title = need == 0 ? "zbts003" : awake ? "zbsx007" : "zbsx006";

    const auto nameOf = [](const Value& skill) {
        return lang(user->getBasePetSkillMap()[skill.asString()]["name"].asString());
    };
    const std::string text = pet["awake_skill"].asInt() == 0
                                 ? lang("zbts006")
                                 : formatText(lang(awake ? "jlsxjm04" : "jlsxjm03"), need, nameOf(pet["skill_special"]),
                                              nameOf(pet["awake_skill"]));

    Node* head = add(Sprite::create("ui_xbiaotou.png"), {.at = AWAKENING});
    head->add(Label::create(lang(title), TITLE), {.at = head->size().center()});
    // The lower edge of the heading, from which the box hangs. The text starts 15 inside the box
    // and is 30 narrower, leaving the same margin on both sides.
    const float top = AWAKENING.y - head->height() / 2;
    add(NineSlice::create("ui_xbiaotou_di.png", {head->width(), AWAKENING_HEIGHT}),
        {.at = {AWAKENING.x, top}, .anchor = TOP_CENTER});
    add(createColorTTF(text, TEXT, "", 20, head->width() - 30),
        {.at = {AWAKENING.x - head->width() / 2 + 15, top - 12}, .anchor = TOP_LEFT});
}

void StarPane::addRaise()
{
    Menu* menu = buttons();
    menu->add(createTextButton("wannengsuipian", LARGE_GREEN_BUTTON,
                               button(this, [this] { bench()->openPopup(FragmentExchange::create(petID())); })),
              {.at = {EXCHANGE_X, 75}, .tag = EXCHANGE});
    MenuItem* item = menu->add(createTextButton("shengxing", ORANGE_BUTTON, button(this, &StarPane::raise)),
                               {.at = {RAISE_X, 75}, .tag = RAISE});
    // Without a next star the button stays visible but grey and disabled, and the method ends
    // before fragments is indexed. The exchange was added earlier, so it remains usable.
    if (fragments.empty())
    {
        item->setEnabled(false);
        return grayOut(item->normalNode());
    }

    add(Label::create(lang("jljhjm07"), CAPTION), {.at = {18, 82}, .anchor = MIDDLE_LEFT});
    add(Label::create(lang("jlsjjm03"), CAPTION), {.at = {18, 50}, .anchor = MIDDLE_LEFT});
    add(createNeedIcon(fragments[0].asInt(), fragments[1].asInt(), 1.05f), {.at = FRAGMENTS});
    add(MoneyTag::create(MONEY_GOLD, gold, PRICE), {.at = {RAISE_X, 32}});
}

void StarPane::raise()
{
    // Fragments are checked before gold, and the second check runs only if the first has passed,
    // so the player hears of one shortage at a time.
    if (canPay(bench(), fragments, "xtts015") && canPay(bench(), {MONEY_GOLD, gold}))
        bench()->ask([this] { message->sendPetStarUp(StrToInt(petID())); });
}

void StarPane::answered(Package& reply)
{
    // The star comes first, as a single byte, then the gold as an int. All changes wait for
    // complete.
    const int star = reply.getByte();
    const int balance = reply.getInt();
    if (!reply.complete())
        return;
    // Has to run while fragments still holds the price of the star just bought; a new fill would
    // replace it with that of the next one. Fragments are deducted here, whereas the gold is
    // simply set to the balance in the reply.
    pay(fragments);
    user->gold = balance;
    user->changePet(petID(), [star](ValueMap& pet) { pet["petStar"] = star; });
    bench()->petHasGrown();
    celebrate();
}

// Reads stars, which only fill sets, so it marks the new star only if the pane has been filled
// again since changePet. That is why it comes after petHasGrown.
void StarPane::celebrate()
{
    bench()->figure()->celebrate("shengxingchenggong_1.png");
    bench()->figure()->setStarEffect(stars);
    Node* bar = child(STAR_BAR);
    // With 0 stars, or more than the bar has, no child carries the tag and nothing plays.
    // Otherwise a second star is laid over the lit one and grows from nothing to 1.5, shrinks to
    // 0.8 and settles at full size.
    if (const Node* star = bar->child(10 + stars))
        bar->add(Sprite::create("ui_xingji_xing.png"), {.at = star->position(), .scale = 0})
            ->run({scaleTo(0.3f, 1.5f), scaleTo(0.2f, 0.8f), scaleTo(0.2f, 1)});
}
}

BenchPane* createStarPane()
{
    return make<StarPane>();
}
