// A list of 100 ranking rows that scrolls from its first to its last row and back: time of a frame and draw calls.
#include "engine/Engine.h"
#include "engine/draw/Image.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <filesystem>

namespace
{
constexpr int ROWS = 100;
constexpr Size LIST{603, 366};
constexpr Size ROW{580, 85};
constexpr float GAP = 5;
constexpr float SPEED = 20; // points a frame

// Centres of the columns: place, name, level, ranked value.
constexpr float COLUMNS[] = {102, 237, 365, 512};

const TextStyle PLAIN{.size = 20, .outline = {BLACK, 1}};

// Made-up pictures: plain blocks of the right sizes, side by side in one sheet.
struct Frame
{
    std::string name;
    int width, height;
    Color color;
};

std::vector<Frame> frames()
{
    std::vector<Frame> frames{{"frame.png", 60, 70, {96, 72, 48}}, {"power.png", 40, 40, {230, 90, 40}}};
    for (int i = 1; i <= 3; ++i)
        frames.push_back({formatText("medal%d.png", i), 60, 60, {uint8_t(255 - 40 * i), uint8_t(220 - 50 * i), 60}});
    for (int i = 0; i < 10; ++i)
        frames.push_back({formatText("digit%d.png", i), 24, 36, {255, uint8_t(120 + 12 * i), 90}});
    return frames;
}

void writeSheet(const std::string& folder)
{
    Image image(1024, 70);
    std::string list;
    int x = 0;
    for (const auto& [name, width, height, color] : frames())
    {
        for (int row = 0; row < height; ++row)
            for (int column = x; column < x + width - 4; ++column)
                std::copy_n(&color.r, 4, &image.pixels[(size_t(row) * image.width + column) * 4]);
        list += formatText("<key>%s</key><dict><key>frame</key><string>{{%d,0},{%d,%d}}</string></dict>", name, x,
                           width, height);
        x += width;
    }
    image.savePng(folder + "rank.png");
    Files::write(folder + "rank.plist", "<plist><dict><key>frames</key><dict>" + list + "</dict></dict></plist>");
}

Node* pictureNumber(int number)
{
    Sprite* digits = Sprite::create();
    Size size;
    for (const char digit : std::to_string(number))
    {
        Node* sprite = digits->add(Sprite::create(formatText("digit%d.png", digit - '0')),
                                   {.at = Vec2{size.width, 0}, .anchor = BOTTOM_LEFT});
        size = {size.width + sprite->width(), std::max(size.height, sprite->height())};
    }
    digits->setSize(size);
    return digits;
}

Node* createRow(int place)
{
    const auto column = [](int i) { return Vec2{COLUMNS[i], ROW.height / 2}; };
    Node* row = Node::create(ROW);
    row->add(NineSlice::create("frame.png", ROW, {.top = 20, .bottom = 45, .left = 18, .right = 35}),
             {.at = Vec2{0, 0}, .anchor = BOTTOM_LEFT});
    row->add(place <= 3 ? Sprite::create(formatText("medal%d.png", place)) : pictureNumber(place), {.at = column(0)});
    row->add(Label::create(formatText("训练师%d", place * 37), PLAIN), {.at = column(1)});
    row->add(Label::create(std::to_string(120 - place), PLAIN), {.at = column(2)});
    Node* value = row->add(pictureNumber(987'654 - place * 4321), {.at = column(3), .scale = 0.5f});
    row->add(Sprite::create("power.png"),
             {.at = column(3) - Vec2{value->width() * value->scale() / 2, 0}, .anchor = MIDDLE_RIGHT});
    return row;
}

void scrolledRankingList(benchmark::State& state)
{
    const std::string folder = std::filesystem::temp_directory_path() / "ranking-bench/";
    Director::start({.title = "bench", .screen = Director::Options::OFFSCREEN, .writablePath = folder});
    writeSheet(folder);
    Files::setSearchPaths({folder});
    {
        const SpriteSheets sheets{"rank.plist"};
        Scene* scene = Scene::create();
        ScrollView* list = scene->add(ScrollView::create(LIST), {.at = Vec2{266, 100}});
        std::vector<Node*> rows;
        for (int place = 1; place <= ROWS; ++place)
            rows.push_back(createRow(place));
        list->stack(rows, GAP);
        Director::replaceScene(scene);

        float step = SPEED;
        for (auto _ : state)
        {
            const float next = list->offset().y + step;
            if (next > 0 || next < list->minOffset().y)
                step = -step;
            list->setOffset({0, list->offset().y + step});
            Director::tick(Director::frameInterval());
        }
        state.counters["draw calls"] = Director::drawCalls();
    }
    Director::stop();
    std::filesystem::remove_all(folder);
}
BENCHMARK(scrolledRankingList)->Unit(benchmark::kMillisecond);
}
