/*
 * Takes a typed or suggested name, checks it and asks the server to change it for diamonds.
 * confirm keeps the cleaned name in chosenName, because the answer brings only the diamonds that
 * are left; readDiamonds then stores both and refreshes the screen below. When the ideas have run
 * out, suggestName sends a request, and the answer leads back to it.
 */
#include "city/NameDialog.h"

#include "items/MoneyTag.h"
#include "items/Payment.h"
#include "player/GameUser.h"
#include "player/PlayerNames.h"
#include "ui/Colors.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    CONFIRM = 4,
    RANDOM = 8,
    CLOSE = 9,
    NAME = 14
};

constexpr Size PANEL{463, 251};
constexpr Size WELL{435, 89};
constexpr Size BOX{248, 40};
constexpr Vec2 BOX_PLACE{236, 142};
constexpr float BOX_MARGIN = 11;
constexpr float ABOVE_PANEL = 10; // while the keyboard is open

constexpr Color GOLD{255, 208, 73};
const TextStyle TYPED{.size = 24, .color = GOLD, .box = {BOX.width - 2 * BOX_MARGIN, BOX.height}};

// Both the price tag and the check in confirm read it here, so they agree.
int price()
{
    return user->getBaseSystemMap()["change_user_name_cost"].asInt();
}
}

bool NameDialog::init()
{
    panel = addPanel(this, {.size = PANEL,
                            .title = "ui_xbiaoti_genghxic.png",
                            .titleDrop = 34,
                            .corner = {8, 8},
                            .closeTag = CLOSE,
                            .shade = 178,
                            .growth = 0});
    panel->add(NineSlice::create("ui_neidi_jiasen.png", WELL), {.at = {14, 102}, .anchor = BOTTOM_LEFT});
    addField();

    panel->menu()->add(MenuItem::create(Sprite::create("ui_mingzsuiji.png"), button(this, &NameDialog::suggestName)),
                       {.at = {387, 148}, .tag = RANDOM});
    panel->menu()->add(createTextButton("wjxx004", ORANGE_BUTTON, button(this, &NameDialog::confirm)),
                       {.at = {PANEL.width / 2, 65}, .tag = CONFIRM});
    panel->add(MoneyTag::create(MONEY_DIAMOND, price(),
                                {.text = {.color = GOLD}, .tooMuch = Colors::TOO_MUCH, .iconScale = 0.6f, .gap = 4}),
               {.at = {PANEL.width / 2, 25}});
    takeTouches({this, [this](const Touch& touch) { field->tapped(touch); }});
    return true;
}

void NameDialog::addField()
{
    panel->add(NineSlice::create("ui_shurukuang.png", BOX), {.at = BOX_PLACE});
    field = panel->add(
        TextField::create("???????", TYPED,
                          {.began = {this, &NameDialog::beginTyping}, .ended = {this, &NameDialog::endTyping}}),
        {.at = BOX_PLACE, .tag = NAME});
    // The field starts with the present name, which confirm turns down with a tip if it is left as
    // it is.
    field->setText(user->nickName);
}

// The dialog makes room for the keyboard.
void NameDialog::beginTyping()
{
    // The panel's upper edge ends 10 below the layer's: on a layer 600 high its centre goes to 600
    // - 10 - 125.5 = 464.5.
    panel->setY(height() - ABOVE_PANEL - PANEL.height / 2);
}

void NameDialog::endTyping()
{
    panel->setPosition(size().center());
    field->setText(shortName(field->text()));
}

void NameDialog::suggestName()
{
    if (ideas.empty())
        return ask([] { message->sendRandomName(user->playerID, 0); });
    field->setText(ideas.next());
}

// While the keyboard is open it is only closed: the player sees first what has become of the name.
void NameDialog::confirm()
{
    // Closing the keyboard runs endTyping, which may shorten the text. A second tap then confirms
    // what is shown.
    if (field->editing())
        return field->closeKeyboard();
    // The checks go by the cleaned name: a text of which nothing is left counts as empty, and one
    // that comes out as the present name costs nothing.
    chosenName = cleanName(field->text());
    if (chosenName.empty())
        return showTips(lang("xtts191"));
    if (chosenName == user->nickName)
        return showTips(lang("xtts030"));
    if (canPay(this, {MONEY_DIAMOND, price()}, Texts::NO_DIAMONDS))
        ask([this] { message->sendChangeName(chosenName); });
}

void NameDialog::answered(Package& reply)
{
    // Anything but the answer to a change is offered to the ideas. Without the check for empty, an
    // answer with no names would make suggestName ask again and again.
    if (reply.command == CHANGE_NAME)
        readDiamonds(reply);
    else if (ideas.read(reply) && !ideas.empty())
        suggestName();
}

// The player has the new name, and less to spend.
void NameDialog::readDiamonds(Package& reply)
{
    // Read before anything is changed: an incomplete reply leaves name, diamonds and dialog as
    // they are.
    const int diamonds = reply.getInt();
    if (!reply.complete())
        return;
    user->setMoneyValueByType(MONEY_DIAMOND, diamonds);
    user->nickName = chosenName;

    // Looked up before close(), while the dialog still lies on the screen.
    BaseLayer* screen = screenOf(this);
    close();
    screen->updataUserInfo();
    screen->showTips(lang("xtts031"));
}
