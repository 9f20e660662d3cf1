/*
 * Fills a popup with one row for each chapter of a mode and asks the server to open the boxes of
 * the row that is tapped. A tap and a guided step both end in claim(), which notes the chapter,
 * since answered() takes it from that note and not from the reply. After a whole reply the
 * chapter's entry is updated first, then the rows are built anew from a fresh count, then the
 * rewards are shown.
 */
#include "campaign/RaidStarAward.h"

#include "campaign/StarAwardRow.h"
#include "items/Rewards.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "player/LevelRecords.h"
#include "player/Numbers.h"
#include "ui/Panel.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr int CLOSE = 23;
constexpr Size PANEL{913, 574};
constexpr Rect LIST{20, 10, 873, 490};
constexpr Vec2 HINT{456, 513};
const TextStyle HINT_TEXT{.color = {214, 178, 130}};

// In their order.
std::vector<int> chaptersOf(RaidMode mode)
{
    // The index stands before the id in each pair, so sorting goes by index and only ties go by
    // id: (2, 7) comes before (3, 1).
    std::vector<std::pair<int, int>> chapters;
    for (const auto& [key, row] : user->getBaseRaidMap())
        if (const int id = StrToInt(key); RaidMap::modeOf(id) == mode)
            chapters.emplace_back(row["index"].asInt(), id);
    std::ranges::sort(chapters);
    std::vector<int> ids;
    for (const auto& [index, id] : chapters)
        ids.push_back(id);
    return ids;
}
}

bool RaidStarAward::init()
{
    setTag(TAG);
    TitledPanel* panel = addPanel(this, {.size = PANEL,
                                         .title = "ui_xingjijlbiaotou.png",
                                         .titleDrop = 28,
                                         .corner = {8, 8},
                                         .closeTag = CLOSE,
                                         .shade = 102,
                                         .shift = {32, 0}});
    panel->add(Label::create(lang("fbxt043"), HINT_TEXT), {.at = HINT});
    Sprite* ground =
        panel->add(Sprite::createFromFile("ui_tongyongbeijingtu.png"), {.at = LIST.origin(), .anchor = BOTTOM_LEFT});
    // Width and height get a factor each, so the picture fills the list whatever its proportions.
    // One that was not found has no size to go by.
    if (ground->found())
        ground->setScale(LIST.width / ground->width(), LIST.height / ground->height());
    panel->add(NineSlice::create("ui_xingjiditu_zhezao.png", LIST.size()),
               {.at = LIST.origin(), .anchor = BOTTOM_LEFT});
    list = panel->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    takeTouches({this, &RaidStarAward::touched});

    fillList();
    // The list opens at the first row whose boxes can be claimed; if there is none, it stays as it
    // was filled.
    for (const Ref<Node>& row : list->container()->children())
        if (row->child(StarAwardRow::CLAIM))
            return list->reveal(row), true;
    return true;
}

void RaidStarAward::fillList()
{
    std::map<int, ChapterStars> stars = ChapterStars::count();
    std::vector<Node*> rows;
    // A chapter missing from the count gets a default ChapterStars from the map's operator[], and
    // so still has its row.
    for (const int chapter : chaptersOf(mode))
        rows.push_back(StarAwardRow::create(chapter, stars[chapter]));
    list->stack(rows);
}

// --- Claiming

void RaidStarAward::touched(const Touch& touch)
{
    if (const auto [row, part] = list->tapped(touch); part == StarAwardRow::CLAIM)
        claim(row->tag());
}

// The guide names the chapter whose boxes it means.
void RaidStarAward::clickButton(Node* sender)
{
    if (!buttonsEnabled)
        return;
    if (sender->tag() == CLOSE)
        return close();
    // Rows are tagged with chapter ids, so the guide's tag leads straight to one. Without a row or
    // a button to claim, no request is sent.
    const Node* row = list->container()->child(sender->tag());
    if (row && row->child(StarAwardRow::CLAIM))
        claim(sender->tag());
}

void RaidStarAward::claim(int chapterID)
{
    askedChapter = chapterID;
    ask([chapterID] { message->sendRaidAwardBox(chapterID); });
}

// All boxes are opened that the stars suffice for.
void RaidStarAward::answered(Package& reply)
{
    countAwards(reply); // of no use here
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return;
    for (const auto& [id, count] : amountsIn(rewards))
        logLine("奖励物品:%i 数量:%i", id, count);
    user->chapterStarMap[askedChapter] = ChapterStars::count()[askedChapter].opened();
    list->refill([this] { fillList(); });
    receiveRewards(this, rewards);
}
