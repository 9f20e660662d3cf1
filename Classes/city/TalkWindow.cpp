/*
 * Lets the player read one channel at a time and write where an answer is possible. Each channel
 * has a list of its own, all at the same place in one frame; selecting a channel shows its list
 * and adapts the input bar, while a message goes into the list of its channel whether that is
 * visible or not. Tabs and lists are both found by the channel's number as their tag, the tabs in
 * the menu and the lists in the window itself. The first selection needs all these parts, so it
 * comes after they are built.
 */
#include "city/TalkWindow.h"

#include "city/TalkInput.h"
#include "city/TalkRow.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr float WIDTH = 710;
constexpr float SLIDING = 0.2f; // seconds
constexpr float MARGIN = 10;    // around a list and between its rows

constexpr Vec2 FRAME{111, 36}; // around the lists
constexpr float FRAME_WIDTH = 580;
// FRAME.y takes 36 of it below, which leaves 90 above for the input bar.
constexpr float AROUND_FRAME = 126; // below and above it together
constexpr Rect WELL_MIDDLE{21, 18, 1, 2};
constexpr Rect INPUT_MIDDLE{13, 13, 2, 1};
constexpr Size INPUT{466, 46};
constexpr float INPUT_DROP = 50; // from the upper edge to the middle of the input bar

constexpr float COLUMN = 58; // of the buttons
constexpr float FIRST_TAB_DROP = 130;
constexpr float TAB_STEP = 68;

const TextStyle CAPTION{.size = 24, .outline = {BLACK, 1}};
const TextStyle NOTICE{.size = 22, .outline = {BLACK, 1}};
const TextStyle HORN_CAPTION{.size = 20, .outline = {BLACK, 1}};

const char* titleOf(ChatChannel channel)
{
    constexpr const char* TITLES[] = {"xitong", "shijie", "gonghui"};
    // The channels count from 1, so the world channel, 2, takes TITLES[1].
    return TITLES[channel - 1];
}

// Empty where the player may speak. The system channel isn't asked: it has no box to write in.
std::string whyMute(ChatChannel channel)
{
    if (channel == CHAT_WORLD)
        return user->getOpenLvLimit(Feature::WORLD_CHAT);
    // The world channel passes on the text of its limit. Here it only matters whether there is a
    // limit, and a text of the chat's own takes its place.
    return user->getOpenLvLimit(Feature::GUILD).empty() ? "" : lang("xtts224");
}

// What the oldest row leaves free at the bottom stays there, out of reach: no other row has to move.
void append(ScrollView* list, Node* row)
{
    Node* rows = list->container();
    // Rows are children in the order in which they were added, so the front one is the oldest. It
    // goes before the new one comes, which keeps the count within the limit.
    if (rows->childCount() >= mostChatMessages())
    {
        Node* oldest = rows->children().front();
        // A row takes up its height and one margin, so a row of 79 shortens the range that can be
        // scrolled by 89.
        list->lowerMaxOffset(oldest->height() + MARGIN);
        oldest->removeFromParent();
    }
    // An empty list is one margin high, so the first row stands at 10. If it is 79 high, the
    // content grows to 10 + 79 + 10 = 99, and the next row begins there.
    const float top = list->contentSize().height;
    rows->add(row, {.at = {MARGIN, top}});
    list->setContentSize({list->width(), top + row->height() + MARGIN});
    // The smallest offset shows the upper end of the content. A new message thus brings the list
    // back to the newest row, even if the player was reading older ones.
    list->setOffset({0, list->minOffset().y});
}

Node* createHornButton()
{
    Sprite* button = Sprite::create(formatText("an%d.png", TALL_BLUE_BUTTON));
    button->add(Sprite::create("ui_liaot_laba.png"), {.at = {10, button->height() / 2}, .anchor = MIDDLE_LEFT});
    button->add(Label::create(lang("laba"), HORN_CAPTION),
                {.at = {button->width() - 10, button->height() / 2}, .anchor = MIDDLE_RIGHT});
    return button;
}

Node* createNotice()
{
    const Size size{WIDTH - 30, 66};
    Node* notice = Node::create(size);
    notice->setAnchor(CENTER);
    notice->add(NineSlice::create("ui_liaot_1kuang.png", size, WELL_MIDDLE), {.at = size.center()});
    const Label* words = notice->add(Label::create(lang("ltjm011"), NOTICE), {.at = size.center(), .anchor = CENTER});
    // The words are centred, so the mark is placed from their middle: for words 200 wide it sits
    // 100 + 30 = 130 to the left.
    notice->add(Sprite::create("ui_tanhao.png"), {.at = size.center() - Vec2{words->width() / 2 + 30, 0}});
    return notice;
}
}

bool TalkWindow::init()
{
    setSize({WIDTH, Director::windowSize().height});
    // Just outside the left edge, where close also leaves it, so open only has to slide it to 0.
    setPosition({-WIDTH, 0});
    setVisible(false);
    Utils::CreateBG(this, {}, size());
    addLists();
    addInput();
    addButtons();
    select(selected);
    return true;
}

void TalkWindow::addLists()
{
    const Size frame{FRAME_WIDTH, height() - AROUND_FRAME};
    add(NineSlice::create("ui_liaot_1kuang.png", frame, WELL_MIDDLE), {.at = FRAME, .anchor = BOTTOM_LEFT});
    for (const ChatChannel channel : CHAT_CHANNELS)
    {
        ScrollView* list = add(ScrollView::create({frame.width - 2 * MARGIN, frame.height - 2 * MARGIN}),
                               {.at = FRAME + Vec2{MARGIN, MARGIN}, .tag = channel});
        list->setContentSize({list->width(), MARGIN});
    }
}

void TalkWindow::addInput()
{
    const float y = height() - INPUT_DROP;
    notice = add(createNotice(), {.at = {WIDTH / 2, y}});
    caption = add(Label::create(lang("ltjm002"), CAPTION), {.at = {56, y}, .anchor = CENTER});
    box = add(createTalkInput(INPUT, NineSlice::create("ui_liaot_xuankuang.png", INPUT, INPUT_MIDDLE)),
              {.at = {FRAME.x, y}, .anchor = MIDDLE_LEFT});
}

void TalkWindow::addButtons()
{
    menu = add(Menu::create());
    Vec2 at{COLUMN, height() - FIRST_TAB_DROP};
    for (const ChatChannel channel : CHAT_CHANNELS)
    {
        menu->add(MenuItem::create(createMenuSprite(titleOf(channel), TALL_BLUE_BUTTON),
                                   createMenuSprite(titleOf(channel), TALL_ORANGE_BUTTON), pressed),
                  {.at = at, .tag = channel});
        at.y -= TAB_STEP;
    }
    menu->add(createTextButton("fasong", TALL_BLUE_BUTTON, pressed), {.at = {640, height() - INPUT_DROP}, .tag = SEND});
    menu->add(MenuItem::create(createHornButton(), pressed), {.at = {COLUMN, 65}, .tag = HORN});
    menu->add(MenuItem::create(Sprite::create("ui_liaot_shenzhan.png"), pressed),
              {.at = {WIDTH - 5, height() / 2}, .anchor = MIDDLE_LEFT, .tag = FOLD});
}

// --- Opening and closing

void TalkWindow::open()
{
    // An open window stays as it is: select would switch the channel and clear the words being
    // written.
    if (std::exchange(shown, true))
        return;
    select(CHAT_WORLD);
    setVisible(true);
    // A closing slide that is still running would go on to hide the window that has just been
    // opened.
    stopActions();
    run(elasticOut(moveTo(SLIDING, {0, 0}), 1));
}

void TalkWindow::close()
{
    // The flag changes before the slide begins, so isOpen is already false while the panel is
    // still moving out.
    if (!std::exchange(shown, false))
        return;
    stopActions();
    run({moveTo(SLIDING, {-WIDTH, 0}), vanish()});
}

// --- Channels

void TalkWindow::select(ChatChannel channel)
{
    selected = channel;
    for (const ChatChannel each : CHAT_CHANNELS)
    {
        menu->child<MenuItem>(each)->setSelected(each == channel);
        listOf(each)->setVisible(each == channel);
    }

    const bool canAnswer = channel != CHAT_SYSTEM;
    notice->setVisible(!canAnswer);
    for (Node* part : {caption, static_cast<Node*>(box), menu->child(SEND)})
        part->setVisible(canAnswer);
    const std::string obstacle = whyMute(channel);
    // Words begun in one channel are dropped on a change, so they can't be sent to another by
    // mistake.
    box->setText("");
    // The box itself tells why the player can't write: the obstacle stands in place of the usual
    // hint, and the box is disabled with it.
    box->field()->setPlaceholder(obstacle.empty() ? lang("ltjm007") : obstacle);
    box->setEnabled(obstacle.empty());
}

void TalkWindow::show(const Value& message)
{
    ScrollView* list = listOf(message["KEY_CHAT_CHANNEL"].asInt());
    append(list, TalkRow::create(message, list->width() - 2 * MARGIN));
}

Node* TalkWindow::speakerAt(const Touch& touch) const
{
    // The lists lie on top of one another, so only the visible one may answer for the touch.
    Node* row = listOf(selected)->rowAt(touch);
    return row && isTouchInNode(touch, row->child(TalkRow::HEAD)) ? row : nullptr;
}
