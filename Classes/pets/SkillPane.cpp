/*
 * Fills a pane from the user's tables with a pet skill's icon, texts, effects, chance and level,
 * then adds the two raise buttons with their prices. A press goes through raise, which checks the
 * pet's level and the gold before it sends the request. The reply comes back to answered, which
 * writes the new level and the gold into user and tells the bench. The fields skill and level are
 * snapshots taken by fill, so prices and checks go by the last fill.
 */
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "pets/GrowthPanes.h"
#include "pets/SkillTexts.h"
#include "player/GameUser.h"
#include "player/GrowthRules.h"
#include "player/PetRecord.h"
#include "ui/Colors.h"
#include "ui/Effects.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

// What the pet's own skill does, and raising it by one level or by ten, for gold.
namespace
{
enum Tag
{
    ICON = 57,
    ONE = 56,
    TEN = 58
};
constexpr int LEVELS_AT_ONCE = 10;

constexpr float FIELD_BOTTOM = 103, FIELD_HEIGHT = 370;
constexpr float TEXT_X = 165; // beside the icon
constexpr float LEFT = 28, TEXT_WIDTH = 436;

constexpr Color GOLD{255, 208, 73};
const TextStyle NAME{.size = 29, .color = GOLD};
const TextStyle FACT{.size = 23, .color = GOLD};
const TextStyle CHANCE{.color = Colors::PLAIN};
const TextStyle TEXT{.color = Colors::MESSAGE, .maxWidth = TEXT_WIDTH};
const TextStyle EFFECT{.color = {254, 115, 4}, .maxWidth = TEXT_WIDTH};
const MoneyTag::Look PRICE{.text = {.color = GOLD}, .tooMuch = Colors::TOO_MUCH, .iconScale = 0.5f};

class SkillPane : public BenchPane
{
public:
    void answered(Package& reply) override;

protected:
    void fill() override;

private:
    void addHead();
    void addTexts();
    void addRaise(int tag, const char* caption, int levels, float x);
    void raise(int levels);
    int price(int levels) const;
    // Read anew at each call, unlike level, which stays as fill left it.
    int petLevel() const { return user->getUserPetsMap()[petID()]["petLv"].asInt(); }

    Value skill; // its row
    int level = 0;
};

// The cap is the number of rows in the experience table, so it moves when rows are added there.
int highestLevel()
{
    return user->getBasePetExpMap().size();
}

// The row and the level must be read first, since the head, the texts and both prices are built
// from them. At the cap a picture takes the place of the buttons, so neither raise nor price can
// then be reached from here.
void SkillPane::fill()
{
    skill = user->getBasePetSkillMap()[user->getPetSkill(petID())];
    level = user->getUserPetsMap()[petID()]["petSkillLv"].asInt();
    addField(this, FIELD_BOTTOM, FIELD_HEIGHT);
    addHead();
    addTexts();
    if (level >= highestLevel())
    {
        add(Sprite::create("ui_zuheji_yimanji.png"), {.at = {width() / 2, 55}});
        return;
    }
    addRaise(ONE, "shengji", 1, 360);
    addRaise(TEN, "shengjiduoci", LEVELS_AT_ONCE, 128);
}

void SkillPane::addHead()
{
    Node* icon = add(Sprite::create("ui_aoyi_jinengk.png"), {.at = {91, 410}, .tag = ICON});
    icon->add(Sprite::createFromFile(skill["skill_icon"].asString()), {.at = icon->size().center()});
    add(Label::create(lang(skill["name"].asString()), NAME), {.at = {TEXT_X, 442}, .anchor = MIDDLE_LEFT});
    add(Label::create(lang(isSkillAwake(petID()) ? "jnxq004" : "jnxq003"), FACT),
        {.at = {TEXT_X, 410}, .anchor = MIDDLE_LEFT});

    add(Label::create(lang("phbjm003"), FACT), {.at = {TEXT_X, 377}, .anchor = MIDDLE_LEFT});
    const Node* box = add(Sprite::create("ui_wupinkuangdengji.png"), {.at = {TEXT_X + 90, 377}});
    add(Label::create(IntToStr(level), FACT), {.at = box->position()});
    // Kept in hundredths of a per cent, the unit skillChance takes: 1500 shows as 15%.
    const int chance = user->getUserPetsMap()[petID()]["petPveSkillCDRatio"].asInt();
    add(Label::create(lang("jnxq005") + skillChance(chance), CHANCE),
        {.at = {box->x() + box->width() / 2 + 15, 377}, .anchor = MIDDLE_LEFT});
}

void SkillPane::addTexts()
{
    // Each text hangs from y, and its wrapped height decides where the next begins: a first text
    // 50 high puts the second at 336 - 50 - 20 = 266.
    float y = 336;
    for (const char* text : {"des", "des2"})
        y -= add(Label::create(lang(skill[text].asString()), TEXT), {.at = {LEFT, y}, .anchor = TOP_LEFT})->height() +
             20;

    for (const std::string& effect : skillEffects(user->getPetSkill(petID()), level))
        y -= add(Label::create(effect, EFFECT), {.at = {LEFT, y}, .anchor = TOP_LEFT})->height() + 5;
}

// It doesn't outgrow the pet, which then gets fewer levels than it asks for.
int SkillPane::price(int levels) const
{
    // Each step costs the row of the level it leaves. At skill level 18 with a pet at 20, ten
    // levels come down to two, those from 18 and from 19. The level + 1 keeps one step in the sum
    // when the skill has caught up with the pet, so the tag still shows the next price although
    // raise refuses.
    const int goal = std::min(std::max(level + 1, petLevel()), highestLevel());
    int64_t gold = 0;
    for (int from = level; from < std::min(level + levels, goal); ++from)
        gold += skillPrice(user->getBasePetExpMap()[IntToStr(from)], skill);
    return clampToInt(gold);
}

void SkillPane::addRaise(int tag, const char* caption, int levels, float x)
{
    // The lambda takes levels by value, as the parameter is gone by the time the button is
    // pressed.
    buttons()->add(createTextButton(caption, ORANGE_BUTTON, button(this, [this, levels] { raise(levels); })),
                   {.at = {x, 65}, .tag = tag});
    add(MoneyTag::create(MONEY_GOLD, price(levels), PRICE), {.at = {x, 24}});
}

void SkillPane::raise(int levels)
{
    if (level >= petLevel())
        return bench()->showTips(lang("xtts006"));
    // The request names the levels asked for, 1 or 10, not the fewer that price may have counted.
    if (canPay(bench(), {MONEY_GOLD, price(levels)}))
        bench()->ask([=, this] { message->sendSkillLvUp(StrToInt(petID()), levels); });
}

void SkillPane::answered(Package& reply)
{
    // The values must be read in the order they were sent, level before gold. Nothing is stored
    // until complete has confirmed the reply, so a short one leaves the user's data as it was.
    const int newLevel = readLevel(reply);
    const int gold = reply.getInt();
    if (!reply.complete())
        return;
    user->gold = gold;
    user->changePet(petID(), [newLevel](ValueMap& pet) { pet["petSkillLv"] = newLevel; });
    bench()->petHasGrown();
    Node* icon = child(ICON);
    icon->add(playOnce("zuhejishengji_", 0.05f), {.at = icon->size().center()});
}
}

BenchPane* createSkillPane()
{
    return make<SkillPane>();
}
