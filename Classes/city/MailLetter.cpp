/*
 * Builds the window of one letter: its title, the text in a scrolling field, the sender and, if
 * there are any, the gifts. It shows the record as it is at that moment, so a later change of
 * state needs a new window. What the button for taking does is left to the caller, who passes it
 * in as pressed.
 */
#include "city/MailLetter.h"

#include "city/MailRecord.h"
#include "engine/Engine.h"
#include "items/RewardIcons.h"
#include "ui/Colors.h"
#include "ui/Panel.h"
#include "ui/Utils.h"

namespace
{
constexpr Size PAPER{607, 377};
constexpr float TITLE_DROP = 28;
constexpr Rect TEXT{60, 168, 500, 130};
constexpr float LINE_WIDTH = 490;
constexpr float TEXT_SIZE = 24;
constexpr Color TEXT_COLOR{237, 225, 191};

constexpr Rect GIFTS{52, 37, 382, 68};
constexpr float GIFT_WIDTH = 64;
constexpr float GIFT_STEP = 69;

const TextStyle TITLE{.size = 22, .color = Colors::HEADING};
const TextStyle SENDER{.color = Colors::HEADING};

// However long it is, it begins at the top.
ScrollView* createText(const std::string& words)
{
    Node* text = createColorTTF(words, TEXT_COLOR, "", TEXT_SIZE, LINE_WIDTH);
    // As high as the text, so that the view can scroll through all of it.
    Node* row = Node::create({TEXT.width, text->height()});
    row->add(text, {.anchor = BOTTOM_LEFT});
    ScrollView* view = ScrollView::create(TEXT.size());
    view->stack({row});
    return view;
}

ScrollView* createGifts(const ValueVector& gifts)
{
    ScrollView* view = ScrollView::create(GIFTS.size(), Scroll::HORIZONTAL);
    // The list holds an ID and an amount for each gift, hence the half. Ten entries are 5 gifts
    // and 345 wide, which fits into 382; 6 gifts need 414 and have to be scrolled.
    view->setContentSize({GIFT_STEP * float(gifts.size() / 2), GIFTS.height});
    view->container()->add(createRewardIcons(gifts, {.step = {GIFT_STEP, 0}, .width = GIFT_WIDTH}),
                           {.at = {GIFT_STEP / 2, GIFTS.height / 2}});
    return view;
}

void addGifts(TitledPanel* paper, const MailRecord& mail, MenuItem::Pressed pressed)
{
    paper->add(NineSlice::create("ui_youxiang_dilandown.png", {522, 84}), {.at = {42, 29}, .anchor = BOTTOM_LEFT});
    paper->add(createGifts(mail.gifts), {.at = GIFTS.origin()});

    // Unread letters get the button too, since Mail creates the window before it changes their
    // state.
    if (mail.state == MailRecord::FINISHED)
        paper->add(Sprite::create("ui_youxiang_fujianlingqu.png"), {.at = {516, 71}});
    else
        paper->menu()->add(createTextButton("mrltjm03", ORANGE_BUTTON, pressed),
                           {.at = {500, 70}, .tag = MailLetter::TAKE});
}
}

Node* MailLetter::create(const MailRecord& mail, MenuItem::Pressed pressed)
{
    auto* letter = make<BaseLayer>();
    TitledPanel* paper =
        addPanel(letter, {.size = PAPER, .corner = {8, 8}, .closeTag = CLOSE, .shade = 102, .growth = 0});
    addTitle(paper, Label::create(mail.title, TITLE), {PAPER.width / 2, PAPER.height - TITLE_DROP});
    addField(paper, {20, 15, 567, 303});
    paper->add(createText(mail.text), {.at = TEXT.origin()});
    paper->add(Label::create(mail.sender, SENDER), {.at = {545, 140}, .anchor = BOTTOM_RIGHT});
    if (!mail.gifts.empty())
        addGifts(paper, mail, pressed);

    return letter;
}
