#include "city/RankingList.h"

#include "city/ShowPlayerLayer.h"
#include "player/GameUser.h"
#include "shell/ScreenFrame.h"
#include "shell/Utils.h"

struct RankRecord
{
    std::string playerID;
    std::string name;
    int head = 0;
    int level = 0;
    int value = 0; // what the list goes by
};

namespace
{
enum Tag
{
    BACK = 10,
    VIEW_FIRST = 11,
    FIRST = 1 // the row, and who stands on the podium
};

constexpr const char* VALUE_HEADINGS[] = {"phbjm014", "phbjm019", "phbjm020"}; // of each list

// In the window.
constexpr Vec2 TABS{22, 452};
constexpr Vec2 PODIUM{3, 20};
constexpr Rect LIST{186, 25, 603, 366};
constexpr float HEADINGS_Y = LIST.y + 387;

constexpr Size ROW{580, 85};
constexpr float MIDDLE = ROW.height / 2;
constexpr float ROW_GAP = 5;
constexpr NineSlice::Insets ROW_EDGES{.top = 20, .bottom = 45, .left = 18, .right = 35};
constexpr float PLACE = 102, NAME = 237, LEVEL = 365, VALUE = 512; // centres of the columns
constexpr int LAST_MEDAL = 3;

// On the podium.
constexpr float HEAD_Y = 280;
constexpr float HEAD_WIDTH = 76;
constexpr float TEXT_X = 28;
constexpr float TEXT_WIDTH = 134;

const TextStyle PLAIN{.outline = {BLACK, 1}};
const TextStyle HEADING{.color = {235, 237, 182}, .outline = {BLACK, 1}};
const TextStyle FIRST_NAME{.color = {240, 188, 110}, .outline = {BLACK, 1}};

std::vector<RankRecord> readRanks(Package& reply)
{
    std::vector<RankRecord> ranks;
    reply.getList([&] {
        RankRecord& rank = ranks.emplace_back();
        rank.playerID = LongToStr(reply.getLong());
        reply.getInt(); // the player's server
        rank.name = reply.getUTF8();
        rank.head = reply.getInt();
        rank.level = reply.getInt();
        rank.value = reply.getInt();
        logLine("[%i]%s 头像:%i 级别:%i 战力:%i", int(ranks.size()), rank.name.c_str(), rank.head, rank.level,
                rank.value);
    });
    return ranks;
}

Node* createPlace(int place)
{
    if (place <= LAST_MEDAL)
        return Sprite::create(formatText("ui_ppb_jiangpai%i.png", place));
    return createSpriteTTF(place, "ui_ppb_shuzi_");
}

Node* createRow(const RankRecord& rank, int place, bool byPower)
{
    Node* row = Node::create(ROW);
    row->setTag(place);
    row->setName(rank.playerID);
    row->add(NineSlice::create("ui_tansuo_kuang1.png", ROW, ROW_EDGES), {.at = ROW.center()});
    row->add(createPlace(place), {.at = {PLACE, MIDDLE}});
    row->add(Label::create(rank.name, PLAIN), {.at = {NAME, MIDDLE}});
    row->add(Label::create(IntToStr(rank.level), PLAIN), {.at = {LEVEL, MIDDLE}});

    const Node* value = row->add(createSpriteTTF(rank.value, "ui_jjc_shuzi_"), {.at = {VALUE, MIDDLE}, .scale = 0.5f});
    if (byPower)
        row->add(Sprite::create("ui_zhandoulitu.png"), {.at = {value->box().x, MIDDLE}, .anchor = MIDDLE_RIGHT});
    if (rank.name == user->nickName)
        row->add(Sprite::create("ui_ziji_icon.png"), {.at = {-7, ROW.height + 10}, .anchor = TOP_LEFT});
    return row;
}

void addFirst(Node* podium, const RankRecord& first, const std::string& guild)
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
    if (!HttpDelegate::init())
        return false;
    initUI();
    takeTouches({this, &RankingList::touched});
    setShowType(RANK_POWER);
    return true;
}

void RankingList::initUI()
{
    const ScreenFrame frame = addScreenFrame(this, {.title = "ui_biaotizi_paihb.png",
                                                    .window = {804, 454},
                                                    .windowDrop = 50,
                                                    .back = {this, &RankingList::clickButton},
                                                    .backTag = BACK});
    tabs.fill(frame.menu, {{RANK_POWER, "phbjm014"}, {RANK_CAMPAIGN, "phbjm015"}, {RANK_TRIALS, "phbjm021"}},
              {.at = frame.origin + TABS, .captionDrop = 5});

    podium = frame.window->add(Sprite::create("ui_paihangb_wupindi.png"), {.at = PODIUM, .anchor = BOTTOM_LEFT});
    const float middle = podium->width() / 2;
    podium->add(Sprite::create("ui_wupinkuang.png"), {.at = {middle, HEAD_Y}});
    frame.menu->add(MenuItem::create(createMenuSprite("phbjm018", 1), {this, &RankingList::clickButton}),
                    {.at = frame.origin + PODIUM + Vec2{middle, 47}, .tag = VIEW_FIRST});

    frame.window->add(NineSlice::create("ui_neirdi.png", {603, 417}), {.at = {186, 20}, .anchor = BOTTOM_LEFT});
    list = frame.window->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    addHeadings(frame.window);
}

void RankingList::addHeadings(Node* window)
{
    window->add(NineSlice::create("ui_ppb_liebiaodi.png", {579, 37}), {.at = {LIST.x + LIST.width / 2, HEADINGS_Y}});
    const auto add = [window](float column, const std::string& key) {
        return window->add(Label::create(lang(key), HEADING), {.at = {LIST.x + column, HEADINGS_Y}});
    };
    add(PLACE, "phbjm007");
    add(NAME, "phbjm008");
    add(LEVEL, "phbjm003");
    valueHeading = add(VALUE, "");
}

// --- What the player does

void RankingList::touched(const Touch& touch)
{
    if (const int type = tabs.tagAt(touch); type != NO_TAG)
        setShowType(type);
    else
        askForCard(list->tappedRow(touch));
}

void RankingList::clickButton(Node* sender)
{
    if (!buttonsEnabled)
        return;
    if (sender->tag() == BACK)
        close();
    else if (sender->tag() == VIEW_FIRST)
        askForCard(list->container()->child(FIRST));
}

void RankingList::setShowType(int type)
{
    if (type == tabs.selected())
        return;
    tabs.select(type);
    valueHeading->setText(lang(VALUE_HEADINGS[type - 1]));
    ask([type] { message->sendRankList(type); });
}

// Players know themselves.
void RankingList::askForCard(const Node* row)
{
    if (row && row->name() != LongToStr(user->playerID))
        ask([row] { message->sendShowPlayer(StrToLong(row->name())); });
}

// --- What the server answers

void RankingList::requestFinished(Package* reply, std::string errorKey)
{
    if (!accepted(errorKey))
        return requestFailed(reply->command);
    if (reply->command == RANK_LIST)
        showList(*reply);
    else if (reply->command == SHOW_PLAYER)
        showCard(*reply);
}

// Without its list no tab is selected, so that each can be tapped again.
void RankingList::requestFailed(HttpOrder command)
{
    HttpDelegate::requestFailed(command);
    if (command != RANK_LIST)
        return;
    tabs.select(NO_TAG);
    initList({}, "");
}

void RankingList::showList(Package& reply)
{
    reply.getInt(); // of no use here
    const std::string guildOfFirst = reply.getUTF8();
    const std::vector<RankRecord> ranks = readRanks(reply);
    if (!reply.complete())
        return requestFailed(reply.command);
    initList(ranks, guildOfFirst);
    setEnableAllButtons(true);
}

void RankingList::initList(const std::vector<RankRecord>& ranks, const std::string& guildOfFirst)
{
    std::vector<Node*> rows;
    for (const RankRecord& rank : ranks)
        rows.push_back(createRow(rank, int(rows.size()) + 1, tabs.selected() == RANK_POWER));
    list->stack(rows, ROW_GAP);

    podium->remove(FIRST);
    if (!ranks.empty())
        addFirst(podium, ranks.front(), guildOfFirst);
}

// The buttons stay off until the card closes.
void RankingList::showCard(Package& reply)
{
    if (ShowPlayerLayer* card = ShowPlayerLayer::createShowPlayerLayer(&reply))
        openPopup(card);
    else
        requestFailed(reply.command);
}
