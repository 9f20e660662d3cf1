/*
 * Builds the node for a single chat message. A notice becomes a badge with words beside it; speech
 * becomes a head, a line with the name and a bubble, laid out once as seen from the speaker and
 * mirrored for the player's own words. Heights follow from the measured text, so the labels are
 * made first and the row around them afterwards. The row carries the speaker's id as its name and
 * the head a tag, by which a touch can be traced back to the speaker.
 */
#include "city/TalkRow.h"

#include "city/ChatMessage.h"
#include "items/PlayerLabels.h"
#include "ui/Effects.h"
#include "ui/Line.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
// Of what somebody says, from the speaker's side of the row.
constexpr float EDGE = 5; // above and below it all
constexpr float HEAD_WIDTH = 74;
constexpr float BUBBLE_X = 80;
constexpr float NAME_X = 85;
constexpr float NAME_HEIGHT = 35;
constexpr float NAME_DROP = 17; // from the top to the middle of the name
constexpr float NAME_GAP = 12;
constexpr float VIP_GAP = 10;
constexpr float LONGEST_LINE = 380;
constexpr Size AROUND_WORDS{28, 20};
constexpr Vec2 WORDS{18, 10}; // in the bubble
constexpr NineSlice::Insets BUBBLE_EDGES{.top = 21, .bottom = 7, .left = 14, .right = 9};

constexpr float BADGE_GAP = 10;
constexpr float NOTICE_DROP = 2; // the words are lower than the badge

// The badge lies over the upper left corner of the label. The blanks keep the first line of a
// notice clear of it, while further lines use the full width.
constexpr const char* ROOM_FOR_BADGE = "           ";
constexpr float SHORT_BADGE = 0.7f;
const TextStyle SHORT{.size = 17, .maxWidth = 312};

constexpr Rect HORN_MIDDLE{25, 14, 2, 1};
constexpr int HORN_OPACITY = 153;

Sprite* createBadge(const Value& message)
{
    constexpr const char* BADGES[] = {"ui_liaot_pindaoxit.png", "ui_liaot_pindaoshijie.png",
                                      "ui_liaot_pindaogonghui.png"};
    // Channels count from 1 and the array from 0, so channel 2 takes BADGES[1]. The channel has to
    // be 1, 2 or 3.
    return Sprite::create(BADGES[message["KEY_CHAT_CHANNEL"].asInt() - 1]);
}

Node* createNotice(const Value& message, float width)
{
    Sprite* badge = createBadge(message);
    const float left = badge->width() + BADGE_GAP;
    Label* words = Label::create(message["KEY_CHAT_CONTENT"].asString(), {.maxWidth = width - left});
    // The words begin 2 below the top of the row and need that much more: a badge of 24 beside
    // words of 40 makes a row of 42.
    const float height = std::max(badge->height(), words->height() + NOTICE_DROP);

    Node* row = Node::create({width, height});
    row->add(badge, {.at = {0, height}, .anchor = TOP_LEFT});
    row->add(words, {.at = {left, height - NOTICE_DROP}, .anchor = TOP_LEFT});
    return row;
}

Node* createHead(const Value& message)
{
    Node* frame = createPlayerHead(message["KEY_CHAT_HEAD"].asInt());
    // TalkWindow::speakerAt finds the head by this tag and tests the touch against it, not against
    // the whole row.
    frame->setTag(TalkRow::HEAD);
    frame->setScale(scaleToWidth(frame, HEAD_WIDTH));
    return frame;
}

Node* createVipMark(int level)
{
    return createLine({{Sprite::create("ui_vip.png")}, {createSpriteTTF(level, "ui_vip_")}});
}

// Places the parts of what somebody says as seen from the speaker, who is at the left; the player is at the right.
struct Side
{
    Node* row;
    bool mirrored;

    void put(Node* part, Vec2 at, Vec2 anchor) const
    {
        if (mirrored)
        {
            // In a row 540 wide, a bubble at x = 80 with its left edge as anchor goes to x = 460
            // with its right edge there, so it grows away from the speaker on either side.
            at.x = row->width() - at.x;
            anchor.x = 1 - anchor.x;
        }
        row->add(part, {.at = at, .anchor = anchor});
    }
};

void addBubble(const Side& side, Node* words, Vec2 at, Size size)
{
    NineSlice* bubble = NineSlice::create("ui_liaot_2kuang.png", size, BUBBLE_EDGES);
    // put moves a part but doesn't turn its picture, and the insets at the left and right of the
    // bubble differ.
    bubble->setMirrored(side.mirrored);
    side.put(bubble, at, BOTTOM_LEFT);
    // Of the 28 that the bubble is wider than its words, 18 lie towards the speaker and 10 at the
    // far end. Since the words go through put as well, this holds for both sides.
    side.put(words, at + WORDS, BOTTOM_LEFT);
}

void addName(const Side& side, const Value& message, float y)
{
    // A gap stands before its part: the badge begins at 85, the name 12 beyond the end of the
    // badge, and the VIP mark, which level 0 doesn't get, 10 beyond the name.
    std::vector<LinePart> parts{{createBadge(message)}, {Label::create(message["KEY_CHAT_NAME"].asString()), NAME_GAP}};
    if (const int vip = message["KEY_CHAT_VIP"].asInt(); vip > 0)
        parts.push_back({createVipMark(vip), VIP_GAP});
    float x = NAME_X;
    for (const auto& [part, gap] : parts)
    {
        side.put(part, {x + gap, y}, MIDDLE_LEFT);
        x += gap + part->width();
    }
}

// The speaker's head, beside it the name and below that the words.
Node* createSpeech(const Value& message, float width)
{
    Label* words = Label::create(message["KEY_CHAT_CONTENT"].asString(), {.maxWidth = LONGEST_LINE});
    const Size bubble{words->width() + AROUND_WORDS.width, words->height() + AROUND_WORDS.height};
    Node* head = createHead(message);
    // The taller of the two columns decides. Words 24 high make a bubble of 44, and with the name
    // above it 79; beside a head of 74 that gives a row of 5 + 79 + 5 = 89.
    const float top = EDGE + std::max(head->box().height, bubble.height + NAME_HEIGHT);

    Node* row = Node::create({width, top + EDGE});
    row->setName(message["KEY_CHAT_PLAYERID"].asString());
    if (isThroughHorn(message))
        row->add(TalkRow::createHornFrame(row->size()));

    const Side side{row, isSelf(message["KEY_CHAT_NAME"].asString(), message["KEY_CHAT_SERVERID"].asInt())};
    side.put(head, {0, top}, TOP_LEFT);
    addBubble(side, words, {BUBBLE_X, top - NAME_HEIGHT - bubble.height}, bubble);
    addName(side, message, top - NAME_DROP);
    return row;
}
}

Node* TalkRow::create(const Value& message, float width)
{
    return isNotice(message) ? createNotice(message, width) : createSpeech(message, width);
}

Node* TalkRow::createShort(const Value& message)
{
    const std::string words = message["KEY_CHAT_CONTENT"].asString();
    Label* label =
        Label::create(isNotice(message) ? ROOM_FOR_BADGE + words
                                        : formatText(lang("ltjm001"), message["KEY_CHAT_NAME"].asString(), words),
                      SHORT);
    Node* line = Node::create({SHORT.maxWidth, label->height()});
    line->add(label, {.anchor = BOTTOM_LEFT});
    line->add(createBadge(message), {.at = {0, line->height()}, .anchor = TOP_LEFT, .scale = SHORT_BADGE});
    return line;
}

NineSlice* TalkRow::createHornFrame(Size size)
{
    NineSlice* frame = NineSlice::create("ui_liaot_labakuang.png", size, HORN_MIDDLE);
    frame->setAnchor(BOTTOM_LEFT);
    frame->setOpacity(HORN_OPACITY);
    for (const auto& [prefix, y] : {std::pair{"biankuangsaoguang_a_", size.height}, {"biankuangsaoguang_b_", 0.f}})
    {
        Sprite* light = frame->add(playForever(prefix, 0.05f), {.at = {0, y}, .anchor = MIDDLE_LEFT});
        // Stretched in width alone, so the light keeps its thickness however wide the frame is.
        light->setScale(scaleToWidth(light, size.width), 1);
    }
    return frame;
}
