/*
 * Runs the dialog that a subclass fills with its own offer. init() builds the panel once, while
 * show() rebuilds what is on it from a new offer(), at the opening and after each raise. The
 * button calls raise(), the reply arrives in answered(), and apply() stores the new values before
 * show() reads them again. Finally the screen below is refreshed.
 */
#include "talents/RaiseDialog.h"

#include "items/MoneyTag.h"
#include "ui/Colors.h"
#include "ui/Effects.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size SIZE{460, 400};
constexpr Vec2 SHIFT{0, -20};
constexpr float FIELD_BOTTOM = 120, FIELD_HEIGHT = 140;

constexpr Vec2 ICON{70, 315};
constexpr float TEXT_X = 135, NAME_Y = 335, LEVEL_Y = 290;
constexpr Vec2 EFFECTS{25, 248}; // upper left corner of the first
constexpr float EFFECTS_GAP = 12;
constexpr float PRICE_Y = 90, CAPTION_X = 20, GOLD_X = 134, OTHER_X = 260;
constexpr Vec2 BUTTON{SIZE.width / 2, 40}, FULL{SIZE.width / 2, 57};
}

bool RaiseDialog::init()
{
    setTag(TAG);
    panel = addPanel(this, {.size = SIZE, .closeTag = CLOSE, .growth = 0, .shift = SHIFT});
    panel->setTag(PANEL);
    panel->menu()->setTag(CLOSE_MENU);
    addField(panel, FIELD_BOTTOM, FIELD_HEIGHT);
    show(OPENED);
    return true;
}

void RaiseDialog::clickButton(Node* sender)
{
    // The guide calls this directly, without a press on the menu, so the lock on buttons is tested
    // here. Senders with other tags are ignored.
    if (!buttonsEnabled)
        return;
    if (sender->tag() == RAISE)
        raise();
    else if (sender->tag() == CLOSE)
        close();
}

// --- What it shows

std::string RaiseDialog::nextEffect(const std::string& effect, int level, int highest)
{
    return level < highest ? formatText(lang("ayjm004"), effect) : effect;
}

void RaiseDialog::show(Occasion occasion)
{
    if (content)
        content->removeFromParent();
    // The menu hangs on the panel and not on the content, so removing the content leaves it there.
    // Without this line each raise would add another button.
    panel->remove(MENU);
    content = panel->add(Node::create());

    const Offer now = offer();
    content->add(now.icon, {.at = ICON});
    content->add(Label::create(now.name, {.size = 25, .color = GOLD}), {.at = {TEXT_X, NAME_Y}, .anchor = MIDDLE_LEFT});
    if (occasion == RAISED)
        content->add(playOnce(now.burst, 0.05f), {.at = ICON});
    addLevel(now, occasion);

    Vec2 at = EFFECTS;
    // Each text starts below the one before, whatever its height: after one 30 high at 248, the
    // next starts at 248 - 30 - 12 = 206.
    for (Node* text : now.texts)
        at.y -= content->add(text, {.at = at, .anchor = TOP_LEFT})->height() + EFFECTS_GAP;
    addPrices(now);
}

void RaiseDialog::addLevel(const Offer& offer, Occasion occasion)
{
    const Label* caption = content->add(Label::create(lang("fbxt021"), {.size = 24, .color = Colors::PLAIN}),
                                        {.at = {TEXT_X, LEVEL_Y}, .anchor = MIDDLE_LEFT});
    Label* level =
        content->add(Label::create(formatText("%d/%d", offer.level, offer.highest), {.size = 24, .color = GOLD}),
                     {.at = {TEXT_X + caption->width() + 10, LEVEL_Y}, .anchor = MIDDLE_LEFT});
    if (occasion == RAISED)
        level->run({scaleTo(0.3f, 1.5f), scaleTo(0.3f, 1)});
}

void RaiseDialog::addPrices(const Offer& offer)
{
    // At the highest level there is neither a price nor a button, just the picture that stands for
    // it.
    if (offer.level >= offer.highest)
    {
        content->add(Sprite::create("ui_zuheji_yimanji.png"), {.at = FULL});
        return;
    }
    content->add(Label::create(lang("zhjjm011"), {.color = Colors::PLAIN}),
                 {.at = {CAPTION_X, PRICE_Y}, .anchor = MIDDLE_LEFT});
    content->add(MoneyTag::create(MONEY_GOLD, offer.gold, {.text = {.color = GOLD}, .tooMuch = TOO_MUCH}),
                 {.at = {GOLD_X, PRICE_Y}, .anchor = MIDDLE_LEFT});
    content->add(offer.otherPrice, {.at = {OTHER_X, PRICE_Y}, .anchor = MIDDLE_LEFT});
    panel->add(Menu::create(), {.tag = MENU})
        ->add(createTextButton("shengji", ORANGE_BUTTON, button(this, &RaiseDialog::raise)),
              {.at = BUTTON, .tag = RAISE});
}

// --- What the server answers

void RaiseDialog::answered(Package& reply)
{
    // apply() reads the reply's fields, so the test for completeness has to come after it.
    apply(reply);
    if (!reply.complete())
        return;
    show(RAISED);
    BaseLayer* below = screenOf(this);
    // The screen below shows the same levels and money. It is brought up to date before the
    // tutorial looks for its next step.
    below->updataUserInfo();
    below->checkTutorial();
}
