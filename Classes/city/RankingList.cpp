/*
 * Shows one of three rankings as a scrolling list, with its first player on a podium. A tapped tab
 * only sends a request; tab, rows, column heads and podium change together when a complete answer
 * has come. Each row carries its place as its tag and the player's id as its name, and taps on a
 * row or on the podium's button use these to open a card.
 */
#include "city/RankingList.h"

#include "city/PlayerCard.h"
#include "items/PlayerLabels.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

// Outside the unnamed namespace, as the class's own initList takes it.
struct RankRecord
{
    ListedPlayer player;
    int value = 0; // what the list goes by
};

namespace
{
enum Tag
{
    BACK = 10,
    VIEW_FIRST = 11,
    HEADS = 12,
    // Rows are tagged with their place, so 1 finds the first row in the list. Under the podium the
    // same number marks the node that addFirst creates.
    FIRST = 1 // the row, and who stands on the podium
};

// Indexed by the chosen list's type less one, so the order here has to follow the types, which
// must run from 1 to 3.
constexpr const char* VALUE_HEADINGS[] = {"phbjm014", "phbjm019", "phbjm020"}; // of each list

// In the window.
constexpr Vec2 TABS{22, 452};
constexpr Vec2 PODIUM{3, 20};
constexpr Rect FIELD{186, 20, 603, 417};
constexpr Rect LIST{186, 25, 603, 366};
constexpr Vec2 HEADS_PLACE{FIELD.width / 2, 410}; // on the field

constexpr Size ROW{580, 85};
constexpr float MIDDLE = ROW.height / 2;
constexpr float ROW_GAP = 5;
constexpr float PLACE = 102, NAME = 237, LEVEL = 365, VALUE = 512; // centres of the columns

// On the podium.
constexpr float HEAD_Y = 280;
constexpr float HEAD_WIDTH = 76;
constexpr float TEXT_X = 28;
constexpr float TEXT_WIDTH = 134;

const TextStyle PLAIN{.outline = {BLACK, 1}};
const TextStyle FIRST_NAME{.color = Colors::HEADING, .outline = {BLACK, 1}};

std::vector<RankRecord> readRanks(Package& reply)
{
    std::vector<RankRecord> ranks;
    reply.getList([&] {
        // The braces keep the reading order: first the player, then the value.
        ranks.push_back({readListedPlayer(reply), reply.getInt()});
        const RankRecord& rank = ranks.back();
        logLine("[%i]%s 头像:%i 级别:%i 战力:%i", int(ranks.size()), rank.player.name.c_str(), rank.player.head,
                rank.player.level, rank.value);
    });
    return ranks;
}

// The id goes into the row's name as text, since it is 64 bits wide and a tag is an int. touched
// and viewFirst turn it back into a number.
Node* createRow(const RankRecord& rank, int place, bool byPower)
{
    Node* row = createListRow(ROW, "ui_tansuo_kuang1.png");
    row->setTag(place);
    row->setName(LongToStr(rank.player.id));
    row->add(createPlace(place), {.at = {PLACE, MIDDLE}});
    row->add(Label::create(rank.player.name, PLAIN), {.at = {NAME, MIDDLE}});
    row->add(Label::create(IntToStr(rank.player.level), PLAIN), {.at = {LEVEL, MIDDLE}});

    const Node* value = row->add(createSpriteTTF(rank.value, "ui_jjc_shuzi_"), {.at = {VALUE, MIDDLE}, .scale = 0.5f});
    // The icon ends where the number begins, so it moves left as the number gets longer.
    if (byPower)
        row->add(Sprite::create("ui_zhandoulitu.png"), {.at = {value->box().x, MIDDLE}, .anchor = MIDDLE_RIGHT});
    if (rank.player.id == user->playerID)
        row->add(Sprite::create("ui_ziji_icon.png"), {.at = {-7, ROW.height + 10}, .anchor = TOP_LEFT});
    return row;
}

// Everything hangs on one node with the tag FIRST, so initList clears the podium with a single
// removal. A player without a guild gets a text that stands in its place.
void addFirst(Node* podium, const ListedPlayer& first, const std::string& guild)
{
    Node* player = podium->add(Node::create(), {.tag = FIRST});
    const float middle = podium->width() / 2;
    Sprite* head = user->getUserHead(first.head);
    player->add(head, {.at = {middle, HEAD_Y}, .scale = scaleToWidth(head, HEAD_WIDTH)});
    const auto addText = [player](const std::string& text, const TextStyle& style, Vec2 at, Vec2 anchor) {
        shrinkToWidth(player->add(Label::create(text, style), {.at = at, .anchor = anchor}), TEXT_WIDTH);
    };
    addText(first.name, FIRST_NAME, {middle, 151}, CENTER);
    addText(lang("fbxt021") + IntToStr(first.level), PLAIN, {TEXT_X, 121}, MIDDLE_LEFT);
    addText(lang("phbjm017") + (guild.empty() ? lang("ghjm48") : guild), PLAIN, {TEXT_X, 98}, MIDDLE_LEFT);
}
}

bool RankingList::init()
{
    initUI();
    takeTouches({this, &RankingList::touched});
    // Only asks for the list. Until the answer comes there are no rows and the podium is empty.
    setShowType(RANK_POWER);
    return true;
}

void RankingList::initUI()
{
    const ScreenFrame frame = addScreenFrame(
        this, {.title = "ui_biaotizi_paihb.png", .window = {804, 454}, .windowDrop = 50, .backTag = BACK});
    tabs.fill(frame.menu, {{RANK_POWER, "phbjm014"}, {RANK_CAMPAIGN, "phbjm015"}, {RANK_TRIALS, "phbjm021"}},
              {.at = frame.origin + TABS, .captionDrop = 5});

    podium = frame.window->add(Sprite::create("ui_paihangb_wupindi.png"), {.at = PODIUM, .anchor = BOTTOM_LEFT});
    const float middle = podium->width() / 2;
    podium->add(Sprite::create("ui_wupinkuang.png"), {.at = {middle, HEAD_Y}});
    // The button belongs to the frame's menu, not to the podium, so the window's origin and the
    // podium's corner are added to its place.
    frame.menu->add(createTextButton("phbjm018", ORANGE_BUTTON, button(this, &RankingList::viewFirst)),
                    {.at = frame.origin + PODIUM + Vec2{middle, 47}, .tag = VIEW_FIRST});

    field = addField(frame.window, FIELD);
    list = frame.window->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
}

// --- What the player does

void RankingList::touched(const Touch& touch)
{
    // Tabs come first; only a touch that chooses none of them is looked up among the rows.
    if (const int type = tabs.chosenAt(touch); type != NO_TAG)
        setShowType(type);
    else if (const Node* row = list->tappedRow(touch))
        showPlayerCard(this, StrToLong(row->name()));
}

void RankingList::setShowType(int type)
{
    if (type == tabs.selected())
        return;
    // Kept until the answer, as the reply isn't asked which list it holds. The tab stays where it
    // was for now, and a tap on the selected one sends nothing.
    askedType = type;
    ask([type] { message->sendRankList(type); });
}

void RankingList::viewFirst()
{
    // Finds the row with place 1. In an empty list there is none, and the button does nothing.
    if (const Node* first = list->container()->child(FIRST))
        showPlayerCard(this, StrToLong(first->name()));
}

// --- What the server answers

void RankingList::answered(Package& reply)
{
    // Has to be read all the same, or the guild's name would be read from the wrong spot.
    reply.getInt(); // of no use here
    const std::string guildOfFirst = reply.getUTF8();
    const std::vector<RankRecord> ranks = readRanks(reply);
    // An incomplete answer leaves the old list and its tab as they were.
    if (!reply.complete())
        return;

    // Selected before initList, which takes the heading and the strength icon from the selected
    // tab.
    tabs.select(askedType);
    initList(ranks, guildOfFirst);
}

void RankingList::initList(const std::vector<RankRecord>& ranks, const std::string& guildOfFirst)
{
    std::vector<Node*> rows;
    // The place is the number of rows so far plus one: the first record finds none and gets 0 + 1
    // = 1.
    for (const RankRecord& rank : ranks)
        rows.push_back(createRow(rank, int(rows.size()) + 1, tabs.selected() == RANK_POWER));
    list->stack(rows, ROW_GAP);

    // The heads depend on the list, so the old ones go first. For the same reason the podium is
    // cleared below even if the new list is empty.
    field->remove(HEADS);
    field->add(createColumnHeads(ROW.width, {{"phbjm007", PLACE},
                                             {"phbjm008", NAME},
                                             {"phbjm003", LEVEL},
                                             {VALUE_HEADINGS[tabs.selected() - 1], VALUE}}),
               {.at = HEADS_PLACE, .anchor = TOP_CENTER, .tag = HEADS});
    podium->remove(FIRST);
    if (!ranks.empty())
        addFirst(podium, ranks.front().player, guildOfFirst);
}
