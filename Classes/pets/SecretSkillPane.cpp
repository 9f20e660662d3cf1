/*
 * Shows a pet's four secret skills with the details of the chosen one, and has the server open or
 * raise them. fill draws everything from the player's record, the tables and chosen; touched
 * changes chosen and draws again. raise sends the request, and answered writes the new level and
 * balances into the record before it tells the bench. The class is hidden in an unnamed namespace,
 * so createSecretSkillPane is the way to get one.
 */
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "pets/GrowthPanes.h"
#include "player/GameUser.h"
#include "player/GrowthRules.h"
#include "player/Progress.h"
#include "ui/Colors.h"
#include "ui/Effects.h"
#include "ui/Line.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

// The four secret skills of a pet. Each opens at a star of its own and is then raised level by level, for gold and for
// coins of the arena or of the trials.
namespace
{
constexpr int RAISE = 52; // the skills have 0 to 3

constexpr float SKILLS_BOTTOM = 297, SKILLS_HEIGHT = 176;
constexpr float FIRST_SKILL = 82, SKILL_STEP = 108, SKILL_Y = SKILLS_BOTTOM + 80;
constexpr Vec2 TITLE{244, SKILLS_BOTTOM + 155};
constexpr float DETAIL_BOTTOM = 11, DETAIL_HEIGHT = 280;
constexpr float DETAIL_ICON_Y = DETAIL_BOTTOM + 220;
constexpr float NAME_X = 146, LEFT = 40;
constexpr float BUTTON_X = 381, BUTTON_Y = DETAIL_BOTTOM + 68;

constexpr Color GOLD{255, 208, 73};
const TextStyle HEADING{.size = 26, .color = GOLD};
const TextStyle STRONG{.size = 23, .color = GOLD};
const TextStyle PLAIN{.size = 23, .color = Colors::PLAIN};
const TextStyle LEVEL{.size = 23, .color = Colors::VALUE};
const TextStyle PRICE{.size = 18, .color = GOLD};

class SecretSkillPane : public BenchPane
{
public:
    bool touched(const Touch& touch) override;
    void answered(Package& reply) override;

protected:
    void fill() override;

private:
    int level(int skill) const { return user->getUserPetsMap()[petID()]["petAoyi"][skill].asInt(); }
    int starsFor(int skill) const { return user->getBaseSystemMap()["vestari_profound_star_limit"][skill].asInt(); }
    // Tells whether the pet has the stars for the skill, not whether it has been opened: this can
    // be true at level 0, when the skill waits to be activated.
    bool isOpen(int skill) const { return user->getUserPetsMap()[petID()]["petStar"].asInt() >= starsFor(skill); }
    // The fourth entry; the three before it are the curve that unitsUpTo in RebirthOffer.cpp
    // reads.
    int highestLevel() const { return user->getBaseSystemMap()["vestari_profound_parameter"][3].asInt(); }
    Value row() const { return user->getBasePetAoyiMap()[petID()]; }
    SecretSkillPrice price() const;

    void addSkill(int skill);
    void addDetail();
    std::string effect(int atLevel) const;
    void addRaise();
    void addCoins(int currency);
    void raise();

    int chosen = 0;
};

// Tries to shake itself off, again and again.
Action rattle()
{
    // The turns are relative and must add up to 0, or the lock would hang more askew after each
    // round. It goes to -10 degrees, swings between 10 and -10 six times and comes back to 0. That
    // takes 8 * 0.3 = 2.4 seconds, followed by a rest of 3.
    std::vector<Action> swings{rotateBy(0.3f, -10)};
    for (int i = 0; i < 6; ++i)
        swings.push_back(rotateBy(0.3f, i % 2 ? -20 : 20));
    swings.push_back(rotateBy(0.3f, 10));
    swings.push_back(delay(3));
    return forever(sequence(swings));
}

Node* createFrame(const Value& picture, bool active)
{
    Node* frame = Sprite::create("ui_aoyi_jinengk.png");
    Sprite* icon = frame->add(Sprite::createFromFile(picture.asString()), {.at = frame->size().center()});
    icon->setGray(!active);
    return frame;
}

// The price of the step up from the present level. addRaise shows it and raise asks for it anew,
// so that payment is checked against the record as it is at the tap.
SecretSkillPrice SecretSkillPane::price() const
{
    return secretSkillPrice(row(), chosen, level(chosen), user->getBaseSystemMap()["vestari_profound_parameter"]);
}

// --- The four

void SecretSkillPane::fill()
{
    addField(this, SKILLS_BOTTOM, SKILLS_HEIGHT);
    const Label* title = add(Label::create(lang("ayjm001"), HEADING), {.at = TITLE});
    // One picture serves both sides. It is anchored at its right edge, so a scale of -1 flips the
    // right-hand one over that edge and it, too, extends away from the title.
    for (const float side : {-1.f, 1.f})
        add(Sprite::create("ui_aoyi_guizdi.png"),
            {.at = TITLE + Vec2{side * (title->width() / 2 + 25), 0}, .anchor = MIDDLE_RIGHT})
            ->setScale(-side, 1);
    for (int skill = 0; skill < GameUser::SECRET_SKILLS; ++skill)
        addSkill(skill);
    addField(this, DETAIL_BOTTOM, DETAIL_HEIGHT);
    addDetail();
}

void SecretSkillPane::addSkill(int skill)
{
    const int reached = level(skill);
    // By this tag touched and answered find the frame again. The four stand at x 82, 190, 298 and
    // 406.
    Node* frame = add(createFrame(row()["icon"][skill], reached > 0),
                      {.at = {FIRST_SKILL + SKILL_STEP * float(skill), SKILL_Y}, .tag = skill});
    const Vec2 middle = frame->size().center();
    if (skill == chosen)
        frame->add(Sprite::create("ui_aoyi_xuanzhong.png"), {.at = middle});
    if (reached > 0)
    {
        frame->add(Label::create(formatText(lang("jibie"), reached), LEVEL), {.at = {middle.x, -18}});
        return;
    }
    Node* lock = frame->add(Sprite::create("ui_aoyi_suotou.png"), {.at = middle});
    if (isOpen(skill))
        lock->run(rattle());
}

bool SecretSkillPane::touched(const Touch& touch)
{
    for (int skill = 0; skill < GameUser::SECRET_SKILLS; ++skill)
        if (isTouchInNode(touch, child(skill)))
        {
            chosen = skill;
            refill();
            return true;
        }
    return false;
}

// --- The chosen one

// Chances are told in per cent.
std::string SecretSkillPane::effect(int atLevel) const
{
    const std::string text = lang(row()["des"][chosen].asString());
    const Value& gain = row()["up"][chosen];
    // Skills 0 and 2 are the chances, with gains in hundredths of a per cent: 150 at level 4 reads
    // 6. The others are whole numbers, multiplied in 64 bits and then clamped, since 300000 *
    // 10000 wouldn't fit an int.
    const bool isChance = chosen % 2 == 0;
    return isChance ? formatText(text, gain.asFloat() * float(atLevel) / 100)
                    : formatText(text, clampToInt(int64_t(gain.asInt()) * atLevel));
}

void SecretSkillPane::addDetail()
{
    const int reached = level(chosen);
    const auto addText = [this](const std::string& text, const TextStyle& style, float x, float y) {
        return add(Label::create(text, style), {.at = {x, DETAIL_BOTTOM + y}, .anchor = MIDDLE_LEFT});
    };
    add(createFrame(row()["icon"][chosen], reached > 0), {.at = {FIRST_SKILL, DETAIL_ICON_Y}});
    addText(lang(row()["name"][chosen].asString()), STRONG, NAME_X, 236);
    if (reached > 0)
        addFact(this, lang("fbxt021"), PLAIN, formatText("%i/%i", reached, highestLevel()), STRONG,
                {NAME_X, DETAIL_BOTTOM + 206}, 0);

    const bool active = reached > 0 && isOpen(chosen);
    // A skill that isn't active yet shows what level 1 would give. An active one below the highest
    // level gets a second line for the next level.
    addText(formatText(lang(active ? "ayjm003" : "ayjm002"), effect(active ? reached : 1)), PLAIN, LEFT, 158);
    if (active && reached < highestLevel())
        addText(formatText(lang("ayjm004"), effect(reached + 1)), STRONG, LEFT, 128);

    const Vec2 foot{width() / 2, BUTTON_Y};
    // The foot has three forms: the stars still needed, the button to open or raise, or a sign
    // once the highest level is reached.
    if (!isOpen(chosen))
    {
        add(NineSlice::create("ui_aomi_xiaobiaoti.png", {283, 48}), {.at = foot});
        add(createColorTTF(formatText(lang("ayjm005"), starsFor(chosen)), GOLD, "", 23),
            {.at = foot, .anchor = CENTER});
    }
    else if (reached < highestLevel())
        addRaise();
    else
        add(Sprite::create("ui_aoyi_yimanji.png"), {.at = foot});
}

void SecretSkillPane::addRaise()
{
    const SecretSkillPrice next = price();
    const bool isNew = level(chosen) == 0;
    buttons()->add(createTextButton(isNew ? "jihuo" : "shengji", ORANGE_BUTTON, button(this, &SecretSkillPane::raise)),
                   {.at = {BUTTON_X, BUTTON_Y}, .tag = RAISE});
    addCoins(next.currency);
    // Opening shows no price, in line with raise, which checks no payment at level 0. The player's
    // coins are shown all the same.
    if (isNew)
        return;
    const MoneyTag::Look look{.text = PRICE, .tooMuch = Colors::TOO_MUCH, .iconScale = 0.5f};
    add(createLine({{MoneyTag::create(MONEY_GOLD, next.gold, look)},
                    {MoneyTag::create(next.currency, next.amount, look), 20}}),
        {.at = {BUTTON_X, DETAIL_BOTTOM + 23}});
}

// How many of the second currency the player has, and where it comes from.
void SecretSkillPane::addCoins(int currency)
{
    const bool ofTrials = currency == MONEY_TRIAL;
    const int coins = user->getMoneyValueByType(ofTrials ? MONEY_TRIAL : MONEY_ARENA);
    add(createLine({{Label::create(lang(ofTrials ? "ayjm008" : "ayjm006"), PLAIN)},
                    {MoneyTag::create(currency, coins, {.text = STRONG, .iconScale = 0.6f})}}),
        {.at = {LEFT, DETAIL_BOTTOM + 72}, .anchor = MIDDLE_LEFT});
    add(Label::create(lang(ofTrials ? "ayjm009" : "ayjm007"), PRICE),
        {.at = {LEFT, DETAIL_BOTTOM + 40}, .anchor = MIDDLE_LEFT});
}

// --- Raising

// Whether a skill can be opened is for the server to say.
void SecretSkillPane::raise()
{
    const int pet = StrToInt(petID());
    // Skills are sent as 1 to 4, while chosen runs from 0 to 3. The requests below copy both
    // numbers, so a later change of chosen doesn't alter them.
    const int skill = chosen + 1;
    if (level(chosen) == 0)
        return bench()->ask([=] { message->sendPetAoyiActivity(pet, skill); });

    const SecretSkillPrice next = price();
    const char* tooFew = next.currency == MONEY_TRIAL ? "xtts042" : "xtts043";
    // Gold is tested first, and the coins only if there is enough of it.
    if (canPay(bench(), {MONEY_GOLD, next.gold}) && canPay(bench(), {next.currency, next.amount}, tooFew))
        bench()->ask([=] { message->sendPetAoyiUpdata(pet, skill); });
}

void SecretSkillPane::answered(Package& reply)
{
    const bool isNew = reply.command == PROFOUND_OPEN;
    if (!isNew)
    {
        // The order of reading is that of the reply: gold, then the second currency. Both are new
        // balances, not differences. Nothing is stored before complete() has been asked, so a
        // reply cut short leaves gold, coins and level as they were.
        const int gold = reply.getInt();
        const Balance left = readBalance(reply);
        if (!reply.complete())
            return;
        logLine("金币:%i", gold);
        user->gold = gold;
        user->setMoneyValueByType(left.type, left.amount);
    }
    // No level is read from the reply: one is added to what the record has. chosen must still be
    // the skill that raise asked for.
    user->changePet(petID(), [this](ValueMap& pet) { pet["petAoyi"][chosen] = level(chosen) + 1; });
    bench()->petHasGrown();
    // Fetched only after petHasGrown: should that refill the pane, a frame found earlier would no
    // longer be the one on show.
    Node* frame = child(chosen);
    frame->add(playOnce(isNew ? "kaisuo3_" : "zuhejishengji_", 0.05f), {.at = frame->size().center()});
}
}

BenchPane* createSecretSkillPane()
{
    return make<SecretSkillPane>();
}
