/*
 * Asks the server what a box may hold, shows the answer as a grid of icons and sends back the
 * chosen one with the number of boxes. Both replies arrive in answered(), which tells them apart
 * by their command. The first fills the grid and chooses its first icon; until then confirm() does
 * nothing. The second pays with the boxes, closes the window and shows the gift on the screen it
 * belonged to.
 */
#include "bag/LuckcyBox.h"

#include "items/AmountChooser.h"
#include "items/ItemDialog.h"
#include "items/Payment.h"
#include "items/RewardIcons.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag
{
    CLOSE = 18,
    CONFIRM = 22
};
constexpr Size PANEL{605, 430};
constexpr float MIDDLE = PANEL.width / 2;
constexpr float FIELD_BOTTOM = 75, FIELD_HEIGHT = 300;
constexpr Vec2 AMOUNT{256, 104};

constexpr Rect LIST{92, 128, 420, 214};
constexpr int COLUMNS = 4;
constexpr Vec2 STEP{100, 108};
constexpr float FIRST_X = 60;    // from the list's left edge
constexpr float FIRST_DROP = 47; // from the upper edge of the first line

const TextStyle HINT{.color = Colors::PLAIN};
}

bool LuckcyBox::init()
{
    TitledPanel* panel = addPanel(this, {.size = PANEL,
                                         .title = "ui_biaotizi_kexuanjl.png",
                                         .titleDrop = 28,
                                         .corner = {8, 8},
                                         .closeTag = CLOSE,
                                         .shade = 0,
                                         .growth = 0});
    addField(panel, FIELD_BOTTOM, FIELD_HEIGHT);
    panel->add(Label::create(lang("请点击道具图标进行选择,长按图标可查看道具详情"), HINT),
               {.at = {MIDDLE, 343}, .anchor = BOTTOM_CENTER});
    list = panel->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    // With a single box chooser stays null, and confirm() and readGift() then count 1.
    if (user->getItemNumberInBag(boxID) > 1)
        addAmount(panel);
    panel->menu()->add(createTextButton("queding", ORANGE_BUTTON, button(this, &LuckcyBox::confirm)),
                       {.at = {MIDDLE, 41}, .tag = CONFIRM});
    // Sent last, since the reply fills the list made above.
    ask([this] { message->sendLuckyBoxItems(boxID); });
    return true;
}

void LuckcyBox::addAmount(Node* panel)
{
    chooser = panel->add(AmountChooser::create({.most = user->getItemNumberInBag(boxID),
                                                .showsMost = true,
                                                .fieldWidth = 75,
                                                .text = {.color = {96, 183, 250}},
                                                .keys = 60,
                                                .mostButton = 126,
                                                .mostStyle = TINY_BLUE_BUTTON},
                                               {}),
                         {.at = AMOUNT});
}

// --- What it may hold

void LuckcyBox::showChoices(const ValueVector& choices)
{
    Node* container = list->container();
    container->removeChildren();
    icons.clear();
    // The choices are a flat row of pairs, an id and then a count, so two values make one icon.
    const int count = choices.size() / 2;
    // Rounds up: 9 choices need (9 + 3) / 4 = 3 lines. These are 324 high and scroll, while one or
    // two lines keep the list's own height of 214.
    const int lines = (count + COLUMNS - 1) / COLUMNS;
    const float height = std::max(LIST.height, STEP.y * float(lines));
    list->setContentSize({LIST.width, height});
    list->setOffset(list->minOffset());

    // A single full line stands in the middle.
    const float top = count == COLUMNS ? height - STEP.y / 2 : height;
    // Four choices get top = 214 - 54 = 160, which puts the icons at 160 - 47 = 113, close to the
    // list's middle. Any other count that fits starts at 214 - 47 = 167.
    Node* grid = container->add(
        createRewardIcons(choices, {.step = STEP, .width = 75, .columns = COLUMNS, .names = 14, .tells = false}),
        {.at = {FIRST_X, top - FIRST_DROP}});
    for (const Ref<Node>& icon : grid->children())
    {
        if (icon->tag() == NO_TAG) // a name
            continue;
        // Counts icons only and skips the names, so it is the choice's place in the server's list.
        // confirm() sends this number, not the item's id.
        const int number = int(icons.size());
        icons.push_back(icon);
        showItemOnTouch(icon, icon->tag(), {this, [this, number] { choose(number); }});
    }
    // Made anew each time, as clearing the container removed the old grid with its tick. It joins
    // the grid only after the loop, which walks that grid's children.
    tick = grid->add(Sprite::create("ui_qd_lingquicon.png"), {.visible = false});
    if (!icons.empty())
        choose(0);
}

void LuckcyBox::choose(int number)
{
    chosen = number;
    // The tick and the icons are children of the same grid, so the position can be copied as it
    // is.
    tick->setPosition(icons[number]->position());
    tick->setVisible(true);
}

void LuckcyBox::confirm()
{
    if (chosen == NO_TAG)
        return;
    const int count = chooser ? chooser->amount() : 1;
    ask([this, count] { message->sendLuckyBoxGet(boxID, chosen, count); });
}

// --- What the server answers

void LuckcyBox::answered(Package& reply)
{
    // A reply with any other command is read as the gift.
    if (reply.command == LUCKY_BOX_ITEMS)
        readChoices(reply);
    else
        readGift(reply);
}

void LuckcyBox::readChoices(Package& reply)
{
    const ValueVector choices = readRewards(reply);
    // A reply that isn't whole leaves the grid as it was.
    if (reply.complete())
        showChoices(choices);
}

void LuckcyBox::readGift(Package& reply)
{
    const int id = reply.getInt(), count = reply.getInt();
    if (!reply.complete())
        return;
    // Each opened box costs one item with the box's own id.
    pay({boxID, 1}, chooser ? chooser->amount() : 1);
    // Looked up before close(), while this window still belongs to that screen; the rewards are
    // then shown there.
    BaseLayer* bag = screenOf(this);
    close();
    receiveRewards(bag, {id, count}, Packs::KEPT);
}
