/*
 * Takes a text, shows what it costs to send and sends it over the horn channel. The price shown
 * and the later deduction both go by hornsLeft: a horn from the bag if there is one, otherwise
 * diamonds. The reply goes first to the TalkLayer; only if it is complete does the dialog take the
 * horn from the bag and close.
 */
#include "city/HornDialog.h"

#include "city/TalkInput.h"
#include "city/TalkLayer.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size PANEL{600, 366};
constexpr Size INPUT{548, 168};
constexpr Rect INPUT_MIDDLE{44, 16, 2, 2};
constexpr Size PRICE_BAND{530, 44};
constexpr Rect BAND_MIDDLE{55, 20, 2, 2};
constexpr float PRICE_Y = 120;

const TextStyle TEXT{.size = 22, .color = Colors::PLAIN};
const TextStyle VALUE{.size = 22, .color = Colors::HEADING};
const TextStyle HINT{.size = 16, .color = Colors::PLAIN};

int hornItem()
{
    return user->getBaseSystemMap()["horn_free_item"].asInt();
}

int hornsLeft()
{
    return user->getItemNumberInBag(hornItem());
}

Node* createOwned()
{
    return createLine({{Label::create(lang("ltjm008"), TEXT)}, {Label::create(IntToStr(hornsLeft()), VALUE)}});
}

Node* createPrice()
{
    // With 3 horns the line shows the horn's picture and a 1, with none the diamond and the price
    // from the system table.
    const bool free = hornsLeft() > 0;
    const int price = free ? 1 : user->getBaseSystemMap()["horn_cost_rmb"].asInt();
    return createLine({{Label::create(lang("ltjm009"), TEXT)},
                       {Sprite::create(free ? "ui_liaot_laba.png" : user->getMoneyIconSmall(MONEY_DIAMOND))},
                       {Label::create(IntToStr(price), VALUE)}});
}
}

bool HornDialog::init()
{
    TitledPanel* panel = addPanel(
        this, {.size = PANEL, .title = "ui_xbiaoti_liaot.png", .titleDrop = 32, .closeTag = CLOSE, .growth = 0});
    input = panel->add(createTalkInput(INPUT, NineSlice::create("ui_shurukuang.png", INPUT, INPUT_MIDDLE)),
                       {.at = {PANEL.width / 2, 146}, .anchor = BOTTOM_CENTER});
    input->field()->setMultiline(true);
    panel->add(NineSlice::create("ui_zun_xiaobiaoti.png", PRICE_BAND, BAND_MIDDLE),
               {.at = {PANEL.width / 2, PRICE_Y - 1}});
    panel->add(createOwned(), {.at = {122, PRICE_Y}, .anchor = MIDDLE_LEFT});
    panel->add(createPrice(), {.at = {318, PRICE_Y}, .anchor = MIDDLE_LEFT});
    panel->add(Label::create(lang("ltjm010"), HINT), {.at = {PANEL.width / 2, 86}, .anchor = CENTER});
    panel->menu()->add(createTextButton("fasong", TALL_BLUE_BUTTON, button(this, &HornDialog::send)),
                       {.at = {PANEL.width / 2, 42}, .tag = SEND});
    return true;
}

void HornDialog::send()
{
    const std::string text = input->text();
    // Trimmed only for this check: blank text is not sent, but other text keeps its spaces.
    if (trim(text).empty())
        return;
    ask([&] { sendChatMessage(CHAT_HORN, reads, text); });
    input->setText("");
}

void HornDialog::answered(Package& reply)
{
    // The chat reads the package before complete is asked. An incomplete reply takes no horn and
    // leaves the dialog open.
    talk->answered(reply);
    if (!reply.complete())
        return;
    // Whoever paid with diamonds has no horn, and the count must not fall below 0.
    if (hornsLeft() > 0)
        user->addItemToBag(hornItem(), -1);
    updataUserInfo();
    close();
}
