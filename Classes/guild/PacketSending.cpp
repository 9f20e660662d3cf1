/*
 * Offers one card for each kind of red packet and counts how many the player can still send today.
 * A tap opens a PacketDialog with the current count; after each packet sent the dialog calls back,
 * and setSent() brings the counter here up to date.
 */
#include "guild/PacketSending.h"

#include "guild/PacketDialog.h"
#include "player/GameUser.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr const char* PICTURES[] = {"ui_fahongbao_jinbihb.png", "ui_fahongbao_zuanshihb.png",
                                    "ui_fahongbao_xilianshihb.png"};
constexpr Vec2 GROUND{401, 20}; // the middle of its lower edge
constexpr Vec2 COUNT{722, 350}; // where the caption ends
constexpr Vec2 FIRST{155, 180};
constexpr float STEP = 240;
constexpr float PACKET_TOP = 40; // from the upper edge to the packet's middle
constexpr float MONEY_Y = 100, SEND_Y = 42;

const TextStyle CAPTION{.size = 24, .outline = {BLACK, 1}};
const TextStyle NUMBER{.size = 24, .color = {0, 255, 0}, .outline = {BLACK, 1}};

Node* createCard(PacketContent content)
{
    // The whole card becomes the button's picture, so a tap anywhere on it counts, not just on the
    // drawn send button.
    Node* card = Sprite::create("ui_fahongbaodi.png");
    const float middle = card->width() / 2;
    card->add(Sprite::create(PICTURES[content - GOLD_PACKET]), {.at = {middle, card->height() - PACKET_TOP}});
    card->add(Sprite::create(user->getMoneyIconSmall(moneyIn(content))), {.at = {middle, MONEY_Y}});
    card->add(createMenuSprite("ghjm90", ORANGE_BUTTON), {.at = {middle, SEND_Y}});
    return card;
}
}

bool PacketSending::init()
{
    add(Sprite::createFromFile("ui_fahongbaodidi.png"), {.at = GROUND, .anchor = BOTTOM_CENTER});
    add(Label::create(lang("ghjm104"), CAPTION), {.at = COUNT, .anchor = MIDDLE_RIGHT});
    count = add(Label::create("", NUMBER), {.at = COUNT + Vec2{5, 0}, .anchor = MIDDLE_LEFT});
    for (const PacketContent content : PACKET_CONTENTS)
        add(MenuItem::create(createCard(content), button(this, [this, content] { open(content); })),
            {.at = FIRST + Vec2{STEP * float(content - GOLD_PACKET), 0}, .tag = content});
    // Fills the empty label with 3/3 until the real number is set.
    setSent(0);
    return true;
}

void PacketSending::setSent(int sent)
{
    // Keeps `left` between 0 and PACKETS: 5 sent gives 0.
    left = PACKETS - std::clamp(sent, 0, PACKETS);
    count->setText(formatText("%d/%d", left, PACKETS));
}

void PacketSending::open(int content)
{
    // The callback counts one more as sent. With 2 left it calls setSent(3 - 2 + 1), which leaves
    // 1. The dialog lowers its own copy in step.
    screen()->openPopup(
        PacketDialog::create(PacketContent(content), left, {this, [this] { setSent(PACKETS - left + 1); }}));
}
