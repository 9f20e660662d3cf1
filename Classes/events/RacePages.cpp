/*
 * Builds the three pages of a race: its rewards, its ranking and its rules. All are plain nodes of
 * the size RACE_PAGE, filled from what a Race names, so both races share this code and differ in
 * their data. Rewards and ranking are scrolling lists of equal rows under a strip at the top; the
 * rules are texts set one below the other. Nothing is kept between calls, and the caller gets a
 * finished page to add.
 */
#include "events/RacePages.h"

#include "items/PlayerLabels.h"
#include "items/RewardIcons.h"
#include "net/JSONTools.h"
#include "ui/Line.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
// Leaves 340 - 295 = 45 at the top of the page for the notice or the column heads.
constexpr Size LIST{715, 295};
constexpr Size ROW{710, 110};
constexpr float GAP = 5;
constexpr float MIDDLE = ROW.height / 2;
// The rows and the heads of the ranking both use these, which keeps each head above its column.
constexpr float PLACE = 110, NAME = 310, LEVEL = 444, VALUE = 605; // centres of the columns
constexpr float FIRST_REWARD = 266;
constexpr float HEADS_Y = RACE_PAGE.height;

const TextStyle PLAIN{.size = 22, .outline = {BLACK, 1}};
const TextStyle ENTRY{.size = 25};

// Of the places that each row of rewards stands for.
constexpr const char* MEDALS[] = {"ui_ppb_jiangpai1.png", "ui_ppb_jiangpai2.png",  "ui_ppb_jiangpai3.png",
                                  "ui_ppb_jiangpai4.png", "ui_ppb_jiangpai11.png", "ui_ppb_jiangpai31.png"};

// The list lies at the bottom of the page. Without rows it stays empty, but the page keeps its
// size.
Node* createPage(const std::vector<Node*>& rows)
{
    Node* page = Node::create(RACE_PAGE);
    page->add(ScrollView::create(LIST))->stack(rows, GAP, 0);
    return page;
}

Node* createRow()
{
    return createListRow(ROW, "ui_tisheng_list.png");
}

// Takes the key of a text, not the text. Just the small inner rectangle of the picture is
// stretched, so the bar's ends keep their shape.
Node* createNotice(const char* text)
{
    Node* bar = NineSlice::create("ui_tisheng_tishidi.png", {RACE_PAGE.width, 38}, Rect{52, 17, 1, 2});
    const float middle = bar->height() / 2;
    bar->add(Sprite::create("ui_tisheng_laba.png"), {.at = {22, middle}});
    bar->add(Label::create(lang(text), PLAIN), {.at = {44, middle}, .anchor = MIDDLE_LEFT});
    return bar;
}

Node* createRankRow(const Race& race, const Racer& racer, int place)
{
    Sprite* value = createSpriteTTF(racer.value, "ui_jjc_shuzi_");
    value->setScale(0.8f);
    Node* row = createRow();
    row->add(createPlace(place), {.at = {PLACE, MIDDLE}});
    row->add(Label::create(racer.name, ENTRY), {.at = {NAME, MIDDLE}});
    row->add(Label::create(IntToStr(racer.level), ENTRY), {.at = {LEVEL, MIDDLE}});
    row->add(createLine({{Sprite::create(race.icon)}, {value, 10}}), {.at = {VALUE, MIDDLE}});
    return row;
}
}

Node* createRaceRewards(const Race& race)
{
    const ValueMap table = JSONTools::getInstance()->readJsonFromFile(race.table);
    std::vector<Node*> rows;
    // The table is read by the keys "1", "2" and so on up to its size, not in its own order, so
    // its keys have to run from 1 without a gap.
    for (int i = 0; i < table.size(); ++i)
    {
        Node* row = rows.emplace_back(createRow());
        // There are six pictures; a seventh row of rewards would show its icons without one.
        if (i < int(std::size(MEDALS)))
            row->add(Sprite::create(MEDALS[i]), {.at = {PLACE, MIDDLE}});
        row->add(createRewardIcons(rewardsIn(table[IntToStr(i + 1)]["rewards"]), {.step = {120, 0}, .scale = 1}),
                 {.at = {FIRST_REWARD, MIDDLE}});
    }
    Node* page = createPage(rows);
    // The bar is 38 high and reaches down to 302, which leaves 7 above the list.
    page->add(createNotice(race.notice), {.at = {0, RACE_PAGE.height}, .anchor = TOP_LEFT});
    return page;
}

Node* createRaceRanking(const Race& race, const std::vector<Racer>& racers)
{
    std::vector<Node*> rows;
    // The place comes from the order of the racers, which therefore have to arrive sorted. The
    // size is read before the row is added: the first gets 0 + 1 = 1. Equal values still get
    // different places.
    for (const Racer& racer : racers)
        rows.push_back(createRankRow(race, racer, int(rows.size()) + 1));
    Node* page = createPage(rows);
    page->add(createColumnHeads(ROW.width,
                                {{"phbjm007", PLACE}, {"phbjm008", NAME}, {"phbjm003", LEVEL}, {race.heading, VALUE}}),
              {.at = {0, HEADS_Y}, .anchor = TOP_LEFT});
    return page;
}

// Expects four texts whose keys are the race's prefix followed by 1 to 4. The page doesn't scroll,
// so together they have to fit its height.
Node* createRaceRules(const Race& race)
{
    constexpr int RULES = 4;
    constexpr float TEXT = 30, LINE_GAP = 20;
    TextStyle style = PLAIN;
    style.maxWidth = 663;

    Node* page = Node::create(RACE_PAGE);
    // The top of the next rule. It starts at 330; a rule 26 high puts the second at 330 - 26 - 20
    // = 284, so a rule that wraps pushes down those after it.
    float y = RACE_PAGE.height - 10;
    for (int i = 1; i <= RULES; ++i)
    {
        page->add(Sprite::create("ui_tisheng_fuhao.png"), {.at = {15, y - 12}});
        const Label* rule =
            page->add(Label::create(lang(race.rules + IntToStr(i)), style), {.at = {TEXT, y}, .anchor = TOP_LEFT});
        y -= rule->height() + LINE_GAP;
    }
    return page;
}
