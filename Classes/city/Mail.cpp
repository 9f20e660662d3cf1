/*
 * Asks the server for the player's letters, lists them, opens the one that is tapped and takes
 * gifts from one or from all. letters holds the state of the box: answers change it first, and the
 * rows are then built anew from it. A row's tag is the ID of its letter, by which find leads back
 * to the record.
 */
#include "city/Mail.h"

#include "city/MailLetter.h"
#include "city/MailRow.h"
#include "items/Rewards.h"
#include "net/HttpConn.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/Colors.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int TAG = 28; // by which a guided step finds this screen
enum Tag
{
    CLOSE = 25,
    TAKE_ALL = 26,
    LETTER = 33
};

constexpr Size BOX{790, 515};
constexpr float BOX_DROP = 19.5f; // from the middle of the screen to that of the box
constexpr Rect LIST{38, 64, 714, 400};
constexpr float ROW_GAP = 11;
constexpr int ABOVE_LETTER = 1;

const TextStyle COUNT{.color = Colors::PLAIN};
const TextStyle EMPTY{.size = 22, .color = Colors::HEADING};
}

bool Mail::init()
{
    setTag(TAG);
    // Comes before the request, because showMail writes into the label and the list made here.
    initUI();
    takeTouches({this, &Mail::touched});
    ask([] { message->sendMailList(); });
    return true;
}

void Mail::initUI()
{
    TitledPanel* box = addPanel(this, {.size = BOX,
                                       .title = "ui_xbiaoti_youxiang.png",
                                       .titleDrop = 28,
                                       .corner = {8, 8},
                                       .closeTag = CLOSE,
                                       .shade = 153,
                                       .growth = 0,
                                       .shift = {0, -BOX_DROP}});
    // The lower left corner of the box, measured on the screen: the button belongs to the screen
    // and not to the box, so that its z can lift it above an open letter.
    const Vec2 corner = box->position() - BOX.center();
    const auto takeAll = [this] { ask([] { message->sendMailGetAll(); }); };
    add(createTextButton("yjjm005", SMALL_GREEN_BUTTON, button(this, takeAll)),
        {.at = corner + Vec2{740, 12}, .anchor = BOTTOM_RIGHT, .tag = TAKE_ALL, .z = ABOVE_LETTER});

    const Node* icon = box->add(Sprite::create("ui_youxiang_youjianicon.png"), {.at = {40, 5}, .anchor = BOTTOM_LEFT});
    count = box->add(Label::create("", COUNT), {.at = {40 + icon->width(), 10}, .anchor = BOTTOM_LEFT});

    addField(box, {LIST.x, LIST.y - 9, LIST.width, LIST.height + 15});
    list = box->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
}

void Mail::initList()
{
    std::vector<Node*> rows;
    // One pass for each state puts unread letters first, then those with gifts waiting, then
    // finished ones. Within a state they keep the order in which they came.
    for (const int state : {MailRecord::UNREAD, MailRecord::WAITING, MailRecord::FINISHED})
        for (const MailRecord& mail : letters)
            if (mail.state == state)
                rows.push_back(MailRow::create(mail));
    list->stack(rows, ROW_GAP);
}

void Mail::resetList()
{
    list->refill([this] { initList(); });
}

MailRecord* Mail::find(int id)
{
    // The pointer leads into letters and holds only until showMail replaces them.
    const auto found = std::ranges::find(letters, id, &MailRecord::id);
    return found == letters.end() ? nullptr : &*found;
}

// --- What the player does

void Mail::touched(const Touch& touch)
{
    const Node* row = list->tappedRow(touch);
    if (row)
        openMail(row->tag());
}

void Mail::openMail(int id)
{
    logLine("打开:%d", id);
    MailRecord* mail = find(id);
    if (!mail)
        return;
    openID = id;
    add(MailLetter::create(*mail, button(this, &Mail::takeGifts)), {.tag = LETTER});
    if (mail->state != MailRecord::UNREAD)
        return;
    HttpConn::setAnlysisClass(this);
    message->sendMailRead(id);
    // Changed at once, as answered has no case for this request. A letter with gifts now waits for
    // them, one without is finished, and the list is refilled because the row belongs in another
    // group.
    mail->state = mail->gifts.empty() ? MailRecord::FINISHED : MailRecord::WAITING;
    resetList();
}

void Mail::takeGifts()
{
    // openID changes with each letter that is opened, so the request keeps a number of its own for
    // finishOne.
    takenID = openID;
    ask([this] { message->sendMailGet(takenID); });
}

void Mail::close()
{
    user->setSyncRedTipsMap(Report::MAIL, false);
    HttpDelegate::close();
}

// --- What the server answers

void Mail::answered(Package& reply)
{
    if (reply.command == MAIL_LIST)
        showMail(reply);
    else if (reply.command == MAIL_GET)
        finishOne();
    else if (reply.command == MAIL_GET_ALL)
        finishAll(reply);
}

void Mail::showMail(Package& reply)
{
    // Read into a list of its own first, so that an incomplete reply leaves the letters and rows
    // as they were.
    std::vector<MailRecord> received = readMail(reply);
    if (!reply.complete())
        return;
    letters = std::move(received);
    count->setText(formatText("%i/100", letters.size()));
    initList();
    if (letters.empty())
        add(Label::create(lang("xtts167"), EMPTY), {.at = size().center()});
}

void Mail::finishOne()
{
    MailRecord* mail = find(takenID);
    if (!mail)
        return;
    mail->state = MailRecord::FINISHED;
    // The reply isn't read here: what the player receives is what the letter's record lists.
    receive(mail->gifts);
}

void Mail::finishAll(Package& reply)
{
    const ValueVector gifts = readRewardGroups(reply);
    if (!reply.complete())
        return;
    for (const auto& [id, count] : amountsIn(gifts))
        logLine("物品:%i x %i", id, count);
    // Marked only after the complete check, so a broken reply leaves the gifts to be taken again.
    for (MailRecord& mail : letters)
        mail.state = MailRecord::FINISHED;
    receive(gifts);
}

void Mail::receive(const ValueVector& gifts)
{
    // An open letter was built with its button for taking, so it is removed and not brought up to
    // date.
    remove(LETTER);
    resetList();
    receiveRewards(this, gifts);
}
