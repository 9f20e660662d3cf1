/*
 * Shows the arena's ranking. init sets up the window with an empty list and sends a single
 * request; answered reads the reply, stacks a row for each player in the order received and puts
 * the player's own rank at the foot.
 */
#include "arena/JJCRankLayer.h"

#include "items/PlayerLabels.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/TitledPanel.h"
#include "ui/Utils.h"

namespace
{
constexpr Size WINDOW{810, 480};
constexpr float FIELD_BOTTOM = 50, FIELD_HEIGHT = 375;
constexpr Rect LIST{25, 58, 760, 320};
constexpr Vec2 HEADS{WINDOW.width / 2, 415};
constexpr Vec2 OWN_RANK{WINDOW.width - 35, 28};

constexpr Size ROW{760, 90};
constexpr float GAP = 10;
constexpr int FRAMED = 3; // rows
// Both the column heads and the rows use these positions, so a column moves as a whole.
constexpr float PLACE = 98, HEAD = 220, NAME = 380, POWER = 630;

const TextStyle NAME_TEXT{.size = 25};
const TextStyle FOOT{.size = 22, .color = Colors::PLAIN};

struct Ranked
{
    std::string name;
    int head, rank, power;
};

Ranked readRanked(Package& reply)
{
    // Still has to be read, as the fields follow one another without names; left out, its bytes
    // would be taken for the name. The braces below evaluate from left to right, so the members of
    // Ranked must keep the order of the reply.
    reply.getLong(); // of no use here
    return {reply.getUTF8(), reply.getInt(), reply.getInt(), reply.getInt()};
}

Node* createRow(const Ranked& player, bool isFramed)
{
    Node* row = createListRow(ROW, isFramed ? "ui_jinglguanli_kuangl.png" : "ui_jinglguanli_kuang.png");
    const float middle = ROW.height / 2;
    row->add(createPlace(player.rank), {.at = {PLACE, middle}});
    row->add(createPlayerHead(player.head), {.at = {HEAD, middle}, .scale = 0.7f});
    row->add(Label::create(player.name, NAME_TEXT), {.at = {NAME, middle}});
    row->add(createSpriteTTF(player.power, "ui_jjc_shuzi_"), {.at = {POWER, middle}, .scale = 0.8f});
    return row;
}
}

bool JJCRankLayer::init()
{
    window = addScreenFrame(this, {.title = "ui_biaotizi_jingjichang.png", .window = WINDOW, .windowDrop = 10}).window;
    addTitle(window, Sprite::create("ui_biaotizi_paihangb.png"), {WINDOW.width / 2, WINDOW.height - 30});
    addField(window, FIELD_BOTTOM, FIELD_HEIGHT);
    // Centred at 405 and 760 wide, the heads begin at 405 - 380 = 25, where the list begins too.
    window->add(createColumnHeads(ROW.width, {{"phbjm007", PLACE}, {"phbjm008", NAME}, {"zhandouli", POWER}}),
                {.at = HEADS, .anchor = TOP_CENTER});
    list = window->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    takeTouches({});
    ask([] { message->sendPvpRank(); });
    return true;
}

void JJCRankLayer::answered(Package& reply)
{
    const int ownRank = reply.getInt();
    // Everything is read into plain records first, and nodes are made only when the reply is
    // complete, so a broken one leaves the list as it was.
    std::vector<Ranked> ranks;
    reply.getList([&] { ranks.push_back(readRanked(reply)); });
    if (!reply.complete())
        return;

    std::vector<Node*> rows;
    for (const Ranked& player : ranks)
    {
        logLine("rank %d name %s head %d power %d", player.rank, player.name.c_str(), player.head, player.power);
        // The size is taken before the row is added: 0, 1 and 2 get the special frame. It goes by
        // place in the reply, not by the rank it names.
        rows.push_back(createRow(player, rows.size() < FRAMED));
    }
    list->stack(rows, GAP, 0);
    showOwnRank(ownRank);
}

void JJCRankLayer::showOwnRank(int rank)
{
    // Anchored on the right at x 775, so a longer rank grows to the left and not out of the
    // window.
    window->add(createLine({{Label::create(lang("jjcph003"), FOOT)},
                            {createColorTTF(formatText(lang("phbjm012"), rank), FOOT.color, "", FOOT.size)}}),
                {.at = OWN_RANK, .anchor = MIDDLE_RIGHT});
}
