// A list of 100 ranking rows that scrolls from its first to its last row and back: time of a frame and draw calls.
#include "BlockShow.h"
#include "ui/Utils.h"

#include <benchmark/benchmark.h>

namespace
{
constexpr int ROWS = 100;
constexpr Size LIST{603, 366};
constexpr Size ROW{580, 85};
constexpr float GAP = 5;
// The rows with their gaps are 100 * 85 + 99 * 5 = 8995 points high and 366 of them show, so one
// way takes about 430 frames.
constexpr float SPEED = 20; // points a frame

// Centres of the columns: place, name, level, ranked value.
constexpr float COLUMNS[] = {102, 237, 365, 512};

const TextStyle PLAIN{.size = 20, .outline = {BLACK, 1}};

std::vector<BlockShow::Block> pictures()
{
    // The colours are worked out to stay within a byte: the third medal has 220 - 150 = 70 green,
    // the last digit 120 + 108 = 228.
    std::vector<BlockShow::Block> pictures{{"frame.png", 60, 70, {96, 72, 48}}, {"power.png", 40, 40, {230, 90, 40}}};
    for (int i = 1; i <= 3; ++i)
        pictures.push_back({formatText("medal%d.png", i), 60, 60, {215, uint8_t(220 - 50 * i), 60}});
    for (int i = 0; i < 10; ++i)
        pictures.push_back({formatText("digit%d.png", i), 24, 36, {255, uint8_t(120 + 12 * i), 90}});
    return pictures;
}

// Puts one row together from the sheet's pictures and from text. The first three places get a
// medal, the others their number made of digit pictures.
Node* createRow(int place)
{
    const auto column = [](int i) { return Vec2{COLUMNS[i], ROW.height / 2}; };
    Node* row = Node::create(ROW);
    row->add(NineSlice::create("frame.png", ROW, {.top = 20, .bottom = 45, .left = 18, .right = 35}),
             {.at = {0, 0}, .anchor = BOTTOM_LEFT});
    row->add(place <= 3 ? Sprite::create(formatText("medal%d.png", place)) : createSpriteTTF(place, "digit"),
             {.at = column(0)});
    row->add(Label::create(formatText("训练师%d", place * 37), PLAIN), {.at = column(1)});
    row->add(Label::create(std::to_string(120 - place), PLAIN), {.at = column(2)});
    // The value falls from 983,333 in the first row to 555,554 in the last, so each row draws six
    // digits.
    Node* value = row->add(createSpriteTTF(987'654 - place * 4321, "digit"), {.at = column(3), .scale = 0.5f});
    // The icon ends where the scaled number begins. A number 144 wide at half size reaches 36 to
    // the left of its centre at 512, so the icon's right edge is at 476.
    row->add(Sprite::create("power.png"),
             {.at = column(3) - Vec2{value->width() * value->scale() / 2, 0}, .anchor = MIDDLE_RIGHT});
    return row;
}

void ScrolledRankingList(benchmark::State& state)
{
    // Must stand before the rows, which take their pictures from its sheet, and live until the
    // last frame.
    const BlockShow show(pictures());
    Scene* scene = Scene::create();
    ScrollView* list = scene->add(ScrollView::create(LIST), {.at = {266, 100}});
    std::vector<Node*> rows;
    for (int place = 1; place <= ROWS; ++place)
        rows.push_back(createRow(place));
    list->stack(rows, GAP);
    Director::replaceScene(scene);

    float step = SPEED;
    for (auto _ : state)
    {
        // The list turns before it would pass an end, without touching it: at -10 the next step
        // would lead to 10, so it goes back to -30 instead.
        const float next = list->offset().y + step;
        if (next > 0 || next < list->minOffset().y)
            step = -step;
        list->setOffset({0, list->offset().y + step});
        Director::tick(Director::frameInterval());
    }
    state.counters["draw calls"] = Director::drawCalls();
}
BENCHMARK(ScrolledRankingList)->Unit(benchmark::kMillisecond);
}
