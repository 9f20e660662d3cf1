/*
 * Lets the player donate gold or diamonds to the guild itself or to one of its technologies, by
 * one of three cards. donate() checks the limits and sends the request, but changes nothing. Only
 * answered() writes the new state to tech and user, after which show() brings level, experience
 * and remaining donations up to date from there.
 */
#include "guild/DonationDialog.h"

#include "guild/GuildParts.h"
#include "guild/GuildRecord.h"
#include "items/Payment.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
// The index is the card's position, the row in the table of donations and the kind sent to the
// server all at once, so the order here has to match the table's. Gold needs no tip, as its
// required level is 0.
constexpr struct
{
    MoneyType money;
    const char* picture;
    int vip; // from this level on
    const char* vipTip = nullptr;
} KINDS[] = {
    {MONEY_GOLD, "ui_jiinbi_gongxian.png", 0},
    {MONEY_DIAMOND, "ui_zuanshi_gongxian.png", 1, "ghjm96"},
    {MONEY_DIAMOND, "ui_zizun_gongxian.png", 7, "ghjm97"},
};
enum Column // of the table of donations
{
    PRICE,
    EXP,
    COINS
};

constexpr Size SIZE{660, 450};
constexpr Vec2 ICON{65, 390};
constexpr float SIGN_SCALE = 0.8f;
constexpr Vec2 NAME{130, 405}, EXP_MARK{120, 370}, EXP_BAR{190, 370};
constexpr float FIELD_BOTTOM = 40, FIELD_HEIGHT = 305;
constexpr float FOOT_Y = 20;

// Puts the middle card in the middle of the panel: the cards stand at x 125, 330 and 535.
constexpr Vec2 FIRST_CARD{SIZE.width / 2 - 205, 195};
constexpr float CARD_STEP = 205;
constexpr Vec2 EXP_GAIN{100, 190}, COIN_ICON{75, 160}, COIN_GAIN{100, 160}, PRICE_ICON{35, 88}, PRICE_AT{100, 88};
constexpr float BUTTON_Y = 32;

constexpr Color GREEN{0, 255, 0};
const TextStyle PLAIN{.size = 24};
const TextStyle OUTLINED{.size = 24, .outline = {BLACK, 1}};
const TextStyle FOOT{.size = 24, .color = Colors::PLAIN};

Value offer(int kind)
{
    return user->getBaseSystemMap()["guild_lv_donation"][kind];
}
}

bool DonationDialog::init()
{
    TitledPanel* panel = addPanel(this, {.size = SIZE, .growth = 0});
    addField(panel, FIELD_BOTTOM, FIELD_HEIGHT);
    addSubject(panel);
    donations = addFact(panel, lang("ghjm67"), FOOT, "", {.size = 24, .color = GREEN}, {20, FOOT_Y}, 10);
    panel->add(Label::create(lang("ghjm86"), FOOT), {.at = {SIZE.width - 20, FOOT_Y}, .anchor = MIDDLE_RIGHT});
    addCards(panel);
    // Needs level, exp and donations, so it comes after the calls that create them; the two texts
    // are empty until then.
    show();
    return true;
}

void DonationDialog::addSubject(Node* panel)
{
    const bool isGuild = subject == GuildTech::GUILD;
    Node* frame = panel->add(Sprite::create("ui_wupink_1.png"), {.at = ICON});
    // Only the guild's own sign is scaled down to fit the frame; a technology's icon keeps its
    // size.
    frame->add(Sprite::create(isGuild ? guildIcon(tech.icon) : guildTechIcon(subject)),
               {.at = frame->size().center(), .scale = isGuild ? SIGN_SCALE : 1});
    level = addFact(panel, guildTechName(subject), {.size = 24, .color = {253, 250, 96}, .outline = {BLACK, 1}}, "",
                    OUTLINED, NAME, 30);
    panel->add(Sprite::create("jingyan.png"), {.at = EXP_MARK, .anchor = MIDDLE_LEFT});
    exp = panel->add(Meter::create(WIDE_GUILD_METER), {.at = EXP_BAR, .anchor = MIDDLE_LEFT});
}

void DonationDialog::addCards(TitledPanel* panel)
{
    for (int kind = 0; kind < int(std::size(KINDS)); ++kind)
    {
        const Vec2 at = FIRST_CARD + Vec2{CARD_STEP * float(kind), 0};
        Node* card = panel->add(Sprite::create(KINDS[kind].picture), {.at = at});
        const Value row = offer(kind);
        card->add(Sprite::create("jingyan.png"), {.at = EXP_GAIN, .anchor = MIDDLE_RIGHT, .scale = 0.6f});
        card->add(Label::create(formatText("+%d", row[EXP].asInt()), PLAIN), {.at = EXP_GAIN, .anchor = MIDDLE_LEFT});
        card->add(Sprite::create(user->getMoneyIconSmall(MONEY_GUILD)), {.at = COIN_ICON, .scale = 0.8f});
        card->add(Label::create(formatText("+%d", row[COINS].asInt()), PLAIN),
                  {.at = COIN_GAIN, .anchor = MIDDLE_LEFT});
        card->add(Sprite::create(user->getMoneyIconSmall(KINDS[kind].money)), {.at = PRICE_ICON});
        card->add(Label::create(IntToStr(row[PRICE].asInt()), PLAIN), {.at = PRICE_AT});
        // The button lies in the panel's menu, not on the card, so its place is counted from the
        // card's centre. For a card 300 high that is 32 - 150 = -118, which is 32 above the lower
        // edge.
        panel->menu()->add(createTextButton("ghjm66", ORANGE_BUTTON, button(this, [this, kind] { donate(kind); })),
                           {.at = at + Vec2{0, BUTTON_Y - card->height() / 2}, .tag = CARDS + kind});
    }
}

void DonationDialog::show()
{
    level->setText(formatText(lang("jibie"), tech.subjects[subject].level));
    tech.showExp(subject, exp);
    donations->setText(formatText("%d/%d", tech.donationsLeft(), GuildTech::DONATIONS));
}

void DonationDialog::donate(int kind)
{
    const auto& [money, picture, vip, vipTip] = KINDS[kind];
    // The checks go from the daily use of the dialog to the price, and the player sees only the
    // first reason that applies.
    if (tech.donationsLeft() == 0)
        return showTips(lang("ghjm87"));
    // The level itself is enough: a card from 7 on refuses level 6 and accepts 7.
    if (user->vipLevel < vip)
        return showTips(lang(vipTip));
    // Nothing is taken off here; the new balance comes with the reply.
    if (canPay(this, {money, offer(kind)[PRICE].asInt()}, "xtts073"))
        ask([this, kind] { message->sendGHTechJX(subject, kind); });
}

void DonationDialog::answered(Package& reply)
{
    // The first byte decides the layout of the rest: a balance follows only for gold or diamonds.
    // Reading it in other cases would take the coins for the balance and shift all that comes
    // after.
    const int money = reply.getByte();
    const bool hasBalance = money == MONEY_GOLD || money == MONEY_DIAMOND;
    const int balance = hasBalance ? reply.getInt() : 0;
    const int coins = reply.getInt();
    // Braces evaluate from left to right, so the level is read before the experience. As arguments
    // of a function call the two reads would have no fixed order.
    const GuildTech::State state{.level = reply.getInt(), .exp = reply.getInt()};
    // Everything has been read into locals so far, so an incomplete reply leaves user and tech
    // untouched.
    if (!reply.complete())
        return;

    if (hasBalance)
        user->setMoneyValueByType(MoneyType(money), balance);
    user->guildCoin = coins;
    // The guild's own level is kept in user as well and has to change along with the one in tech.
    if (subject == GuildTech::GUILD)
        user->guildState = state.level;
    tech.subjects[subject] = state;
    // The reply carries no count, so it is kept here. It has to change before show(), which
    // displays what is left.
    ++tech.donated;
    show();
    screenOf(this)->updataUserInfo();
    showTips(lang("xtts226"));
}
