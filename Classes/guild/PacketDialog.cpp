/*
 * Lists the two sizes of one kind of red packet, each on a card with its rewards, contents, price
 * and a send button. A tap goes through send(), which checks the daily count, the VIP level and
 * the diamonds before it asks the server. The chosen type waits in `askedType`, because answered()
 * has to work out price and rewards from the table itself. The opener is told of each success
 * through `sent`.
 */
#include "guild/PacketDialog.h"

#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int SIZES = 2;
// One entry for each PacketContent, in the order of the enum, as it is indexed by content -
// GOLD_PACKET.
constexpr struct
{
    const char* names[SIZES]; // language keys, as is the next
    const char* holds;
} CONTENTS[] = {
    {{"ghjm108", "ghjm109"}, "ghjm107"}, {{"ghjm117", "ghjm118"}, "ghjm122"}, {{"ghjm142", "ghjm143"}, "ghjm145"}};
constexpr const char* CARDS[SIZES] = {"ui_gonghuihongbaodi1.png", "ui_gonghuihongbaodi2.png"};
constexpr const char* RIBBONS[SIZES] = {"ui_kefa_di1.png", "ui_kefa_di7.png"};

constexpr Size SIZE{674, 362};
constexpr float FIELD_BOTTOM = 15, FIELD_HEIGHT = 292;
constexpr Vec2 FIRST_CARD{SIZE.width / 2, 300}; // the middle of its upper edge
constexpr float CARD_STEP = 140;

// On a card.
constexpr float ICON_X = 75, RIBBON_X = -10;
constexpr Vec2 NAME{150, 98}, REWARDS{240, 55}, HOLDS{240, 24}, PRICE{480, 90}, SEND{550, 41};
constexpr float GAP = 10;

const TextStyle CAPTION{.size = 22, .color = {57, 19, 0}};
const TextStyle NAME_TEXT{.size = 24, .color = {146, 40, 10}};
const TextStyle NUMBER{.size = 20, .color = {101, 0, 165}};

void addRewards(Node* card, const ValueVector& rewards)
{
    card->add(Label::create(lang("ghjm106"), CAPTION), {.at = REWARDS, .anchor = MIDDLE_RIGHT});
    Vec2 at = REWARDS + Vec2{5, 0};
    for (const auto& [id, count] : amountsIn(rewards))
    {
        // Each tag starts where the one before it ends, so its real width is needed before the
        // next can be placed.
        const Node* reward = card->add(MoneyTag::create(id, count, {.text = NUMBER, .iconScale = 0.7f}),
                                       {.at = at, .anchor = MIDDLE_LEFT});
        at.x += reward->width() + GAP;
    }
}
}

PacketDialog* PacketDialog::create(PacketContent content, int left, Callback<void()> sent)
{
    return make<PacketDialog>(content, left, std::move(sent));
}

bool PacketDialog::init()
{
    TitledPanel* panel = addPanel(this, {.size = SIZE, .title = "ui_biaotizi_xuanzleixing.png", .growth = 0});
    addField(panel, FIELD_BOTTOM, FIELD_HEIGHT);
    for (int place = 0; place < SIZES; ++place)
        addType(panel, place);
    return true;
}

void PacketDialog::addType(TitledPanel* panel, int place)
{
    // Types run through the kinds two at a time, from 1. The second size of REFINE_PACKET is 2 *
    // (3 - 1) + 1 + 1 = 6.
    const int type = SIZES * (content - GOLD_PACKET) + place + 1;
    const Value row = types[IntToStr(type)];
    const auto& [names, holds] = CONTENTS[content - GOLD_PACKET];
    const Vec2 at = FIRST_CARD - Vec2{0, CARD_STEP * float(place)};

    Node* card = panel->add(Sprite::create(CARDS[place]), {.at = at, .anchor = TOP_CENTER});
    card->add(Sprite::create(RIBBONS[place]), {.at = {RIBBON_X, card->height()}, .anchor = MIDDLE_LEFT});
    card->add(Sprite::create(row["icon_id"].asString()), {.at = {ICON_X, card->height() / 2}});
    card->add(Label::create(lang(names[place]), NAME_TEXT), {.at = NAME, .anchor = MIDDLE_LEFT});
    addRewards(card, rewardsIn(row["rewards"]));
    card->add(Label::create(lang(holds), CAPTION), {.at = HOLDS, .anchor = MIDDLE_RIGHT});
    card->add(Label::create(IntToStr(row["money"][1].asInt()), NUMBER),
              {.at = HOLDS + Vec2{5, 0}, .anchor = MIDDLE_LEFT});
    card->add(MoneyTag::create(MONEY_DIAMOND, row["cost"].asInt(), {.text = NUMBER, .iconScale = 0.7f}),
              {.at = PRICE, .anchor = MIDDLE_LEFT});
    // The button sits in the panel's menu, not on the card, so its height is worked out from the
    // card's lower edge: the card hangs down from at.y.
    panel->menu()->add(createTextButton("ghjm90", ORANGE_BUTTON, button(this, [this, type] { send(type); })),
                       {.at = {SEND.x, at.y - card->height() + SEND.y}, .tag = type});
}

void PacketDialog::send(int type)
{
    const Value row = types[IntToStr(type)];
    const int vip = row["vip_lv"].asInt();
    // The cheapest refusals come first; canPay() is reached only by a player who may send this
    // type at all.
    if (left <= 0)
        return showTips(lang("ghjm119"));
    if (user->vipLevel < vip)
        return showTips(formatText(lang("ghjm121"), vip));
    if (!canPay(this, {MONEY_DIAMOND, row["cost"].asInt()}, Texts::NO_DIAMONDS))
        return;
    // Must be set before the request, as the reply doesn't name the type.
    askedType = type;
    ask([type] { message->sendGHSendHB(type); });
}

// The reply says nothing more. The sender's rewards take the place of the dialog.
void PacketDialog::answered(Package&)
{
    const Value row = types[IntToStr(askedType)];
    const ValueVector rewards = rewardsIn(row["rewards"]);
    // Taken before close(), since the rewards are shown on it after the dialog has gone.
    BaseLayer* below = screenOf(this);
    pay({MONEY_DIAMOND, row["cost"].asInt()});
    // The dialog's own count. It matters when there are no rewards: the dialog then stays open and
    // can send again.
    --left;
    sent();
    if (!rewards.empty())
        close();
    receiveRewards(below, rewards);
}
