/*
 * Builds the form for a new guild, sends its name and sign to the server, and enters the guild
 * when the answer is in. The sign's number and its picture change together in setIcon, which the
 * icon dialog calls back. Name and price are checked in found before anything is sent; diamonds
 * are booked only in answered.
 */
#include "guild/GuildFounding.h"

#include "guild/GongHuiScene.h"
#include "guild/GuildIconDialog.h"
#include "guild/GuildParts.h"
#include "guild/GuildRecord.h"
#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "player/GameUser.h"
#include "player/PlayerNames.h"
#include "ui/Texts.h"

namespace
{
constexpr int PRICE = 300; // diamonds
constexpr int LONGEST_NAME = 10;

constexpr float FIELD_BOTTOM = 70, FIELD_HEIGHT = 360;
// Captions end at 280 and values begin at 300, so a gap of 20 stays between them however long a
// caption is.
constexpr float CAPTIONS = 280, VALUES = 300; // x
constexpr float NAME_Y = 355, ICON_Y = 250, PRICE_Y = 145;
constexpr Size BOX{300, 44};
constexpr Vec2 BUTTON{GUILD_WINDOW.width / 2, 38};

const TextStyle TEXT{.size = 25, .outline = {BLACK, 1}};
const TextStyle TYPED{.size = 24};
const TextStyle HINT{.size = 22, .color = {111, 174, 253}};
constexpr Color RED{230, 60, 50};
}

bool GuildFounding::init()
{
    setSize(GUILD_WINDOW);
    addField(this, FIELD_BOTTOM, FIELD_HEIGHT);
    const auto addCaption = [this](const char* key, float y) {
        add(Label::create(lang(key), TEXT), {.at = {CAPTIONS, y}, .anchor = MIDDLE_RIGHT});
    };
    addCaption("ghjm04", NAME_Y);
    addCaption("ghjm06", ICON_Y);
    addCaption("ghjm07", PRICE_Y);

    name = add(InputBox::create(BOX, NineSlice::create("ui_shurukuang.png", BOX), TYPED),
               {.at = {VALUES, NAME_Y}, .anchor = MIDDLE_LEFT, .tag = NAME});
    name->setMaxLength(LONGEST_NAME);
    name->setPlaceholder(lang("ghjm05"), HINT);
    add(MoneyTag::create(MONEY_DIAMOND, PRICE, {.text = TEXT, .tooMuch = RED, .gap = 10}),
        {.at = {VALUES, PRICE_Y}, .anchor = MIDDLE_LEFT});

    sign = add(MenuItem::create(nullptr, button(this, &GuildFounding::chooseIcon)),
               {.at = {VALUES, ICON_Y}, .anchor = MIDDLE_LEFT, .tag = ICON});
    add(createTextButton("ghjm01", BLUE_BUTTON, button(this, &GuildFounding::found)), {.at = BUTTON, .tag = FOUND});
    // The sign was added without a picture; this draws the one that icon starts with.
    setIcon(icon);
    return true;
}

void GuildFounding::chooseIcon()
{
    screen()->openPopup(GuildIconDialog::create({this, &GuildFounding::setIcon}));
}

void GuildFounding::setIcon(int number)
{
    icon = number;
    sign->setNormalNode(Sprite::create(guildIcon(icon)));
}

void GuildFounding::found()
{
    // Kept in a field because answered needs the name that was sent, not what stands in the box by
    // then.
    chosenName = cleanName(name->text());
    // An empty name ends the check before the price is looked at, and nothing is sent.
    if (!chosenName.empty() && canPay(screen(), {MONEY_DIAMOND, PRICE}, Texts::NO_DIAMONDS))
        screen()->ask([this] { message->sendGHCreate(chosenName, icon); });
}

void GuildFounding::answered(Package& reply)
{
    const int diamonds = reply.getInt();
    reply.getLong(); // of no use here
    if (!reply.complete())
        return;
    // The server's balance replaces the player's own; PRICE is not subtracted here.
    user->setMoneyValueByType(MONEY_DIAMOND, diamonds);
    screen()->updataUserInfo();
    // Changes the scene, so it comes after the last use of the screen. The founder is president of
    // a guild of level 1.
    GongHuiScene::enterAs(PRESIDENT, 1, chosenName);
}
