/*
 * Builds the node that stands for one letter in the mail list. The letter's state picks the
 * background and the stamp at the right, its gifts or its type pick the icon at the left, and
 * three lines of text go between them. The row keeps no link to the record, so a changed letter
 * needs a new row.
 */
#include "city/MailRow.h"

#include "city/MailRecord.h"
#include "engine/Engine.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Texts.h"

namespace
{
constexpr Size SIZE{688, 119};
constexpr float MIDDLE = SIZE.height / 2;
constexpr NineSlice::Insets EDGES{.top = 21, .bottom = 42, .left = 20, .right = 40};

// Centres of the columns at both ends, left edge of the texts between them.
constexpr float ICON = 78;
constexpr float TEXTS = 138;
constexpr float STATE = 597;

const TextStyle TITLE{.color = Colors::HEADING};
const TextStyle DETAIL{.size = 18, .color = Colors::PLAIN};

// States count from 1 and pictures from 0, so WAITING, which is 2, takes STAMPS[1]. The state must
// be one of the three in MailRecord, as it becomes the index.
const char* stamp(int state)
{
    constexpr const char* STAMPS[] = {"ui_youxiang_weidu.png", "ui_youxiang_weilingqu.png", "ui_youxiang_yidu.png"};
    return STAMPS[state - MailRecord::UNREAD];
}

Node* createIcon(const MailRecord& mail)
{
    // The first gift, if there is one, serves as the icon whatever the letter's type is.
    if (!mail.gifts.empty())
        return user->getItemSpirte(mail.gifts[0].asString(), false);
    Sprite* icon = Sprite::create("ui_wupink_1.png");
    if (mail.type == MailRecord::FROM_GAME)
        icon->add(Sprite::createFromFile("xitong.png"), {.at = icon->size().center()});
    return icon;
}
}

Node* MailRow::create(const MailRecord& mail)
{
    const char* ground = mail.state == MailRecord::UNREAD ? "ui_jinglguanli_kuangl.png" : "ui_jinglguanli_kuangw.png";

    Node* row = Node::create(SIZE);
    row->setTag(mail.id);
    row->add(NineSlice::create(ground, SIZE, EDGES), {.at = SIZE.center()});
    row->add(createIcon(mail), {.at = {ICON, MIDDLE}});
    const auto addText = [row](const char* pattern, const std::string& text, const TextStyle& style, float y) {
        row->add(Label::create(formatText(lang(pattern), text), style), {.at = {TEXTS, y}, .anchor = MIDDLE_LEFT});
    };
    addText("yjjm002", mail.title, TITLE, 83);
    addText("yjjm003", mail.sender, DETAIL, 56);
    addText("yjjm004", mail.time, DETAIL, 33);
    row->add(Sprite::create(stamp(mail.state)), {.at = {STATE, MIDDLE}});
    return row;
}
