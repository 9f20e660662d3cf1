/*
 * Checks how labels are measured, broken into lines, aligned and drawn. Size tests compare a label
 * with Label::measure or with widths counted in characters, where a Chinese character is as wide
 * as the font size. Drawing tests need a stage that is DRAWN: draw() puts one label on an
 * otherwise black picture, then bounds() finds the extent of its ink or count() the pixels of one
 * exact colour. Both work on the finished picture, so they also cover outline, opacity and
 * batching.
 */
#include "SceneStage.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace
{
constexpr Color RED{255, 0, 0};

// The label alone on black, its lower left corner 20 pixels from that of the picture.
Image draw(Label* label)
{
    label->setAnchor(BOTTOM_LEFT);
    label->setPosition({20, 20});
    Director::replaceScene(Scene::create(label));
    // Lets the new scene take the place of the one before without moving any timer on, so the
    // picture shows this label.
    Director::tick(0);
    return Director::capture();
}

// What is drawn, counted from the lower left corner of the picture.
template <class Wanted> Rect bounds(const Image& image, Wanted wanted)
{
    // Starts turned inside out so that the first match sets all four edges. If nothing matches,
    // width and height come out negative, which no real ink can equal.
    int left = image.width, bottom = image.height, right = 0, top = 0;
    // y counts upwards here but the rows of the image downwards, hence height - 1 - y: y = 0 reads
    // the lowest row.
    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x)
            if (wanted(image.at(x, image.height - 1 - y)))
            {
                left = std::min(left, x);
                // One past the pixel, so a single lit pixel at x = 5 gives left 5, right 6 and
                // width 1.
                right = std::max(right, x + 1);
                bottom = std::min(bottom, y);
                top = std::max(top, y + 1);
            }
    return {float(left), float(bottom), float(right - left), float(top - bottom)};
}

// The threshold drops the faintest edge pixels of a letter; pure red, with a sum of 255, counts as
// lit and black does not.
bool isLit(Color color)
{
    return color.r + color.g + color.b > 60;
}

int count(const Image& image, Color wanted)
{
    // Compares exactly, so the blended pixels along an edge are not counted.
    int found = 0;
    for (int y = 0; y < image.height; ++y)
        for (int x = 0; x < image.width; ++x)
            found += image.at(x, y) == wanted;
    return found;
}
}

TEST(Label, MeasuresTheSameWithAndWithoutAWindow)
{
    // Measured before any stage exists, which is the "without a window" half of the test. An empty
    // text still has the height of one line.
    const float line = Label::measure("", {.size = 20}).height;
    EXPECT_GE(line, 20);
    // An outline adds its width on both sides, 60 + 2 * 2 = 64, but an empty text stays 0 wide,
    // and a width of -1 counts as 1. A box sets the size where it is not 0: 70 holds three
    // characters of 20, so six take two lines while the label stays 70 wide.
    const struct
    {
        const char* text;
        TextStyle style;
        Size size;
    } cases[] = {
        {"", {.size = 20}, {0, line}},
        {"", {.size = 20, .outline = {BLACK, 2}}, {0, line + 4}},
        {"排行榜", {.size = 20}, {60, line}},
        {"排行榜", {.size = 20, .outline = {BLACK, 2}}, {64, line + 4}},
        {"排行榜", {.size = 20, .outline = {BLACK, -1}}, {62, line + 2}},
        {"排行榜\n一", {.size = 20}, {60, 2 * line}},
        {"排行榜", {.size = 20, .box = {177, 60}}, {177, 60}},
        {"排行榜排行榜", {.size = 20, .box = {70, 0}}, {70, 2 * line}},
    };
    for (const auto screen : {SceneStage::BLIND, SceneStage::DRAWN})
    {
        const SceneStage stage(screen);
        for (const auto& c : cases)
        {
            EXPECT_EQ(Label::create(c.text, c.style)->size(), c.size) << c.text;
            EXPECT_EQ(Label::measure(c.text, c.style), c.size) << c.text;
        }
    }
}

TEST(Label, HasItsNewSizeRightAfterEachChange)
{
    const SceneStage stage;
    Label* label = Label::create("九", {.size = 20});
    const auto expectExact = [&] { EXPECT_EQ(label->size(), Label::measure(label->text(), label->style())); };
    Size before = label->size();
    // Applied one after the other to the same label: 100 wide at first, then two lines of at most
    // 60, then 6 more each way for the outline.
    const std::function<void()> changes[] = {
        [&] { label->setText("一二三四五"); },
        [&] { label->setMaxWidth(70); },
        [&] {
            label->setOutline({BLACK, 3});
        },
    };
    for (const auto& change : changes)
    {
        change();
        // Without this, a change that did nothing would pass, as the old size would still agree
        // with the old style.
        EXPECT_NE(label->size(), before);
        expectExact();
        before = label->size();
    }
}

TEST(Label, BreaksBetweenCharactersButBeforeNoClosingMark)
{
    const SceneStage stage;
    const float line = Label::measure("", {.size = 20}).height;
    // A closing mark takes the character before it along: 一二三，四五 at 60 breaks into 一二, 三，四 and 五.
    // With nothing but marks there is no better place, so they break anyway. An empty line and the
    // one after a final \n count, and \r\n is a single break.
    const struct
    {
        const char* text;
        float maxWidth;
        int lines;
        float width;
    } cases[] = {
        {"一二三四五六", 0, 1, 120},   {"一二三四五六", 60, 2, 60},      {"一二三四五六", 59, 3, 40},
        {"一二三四五六", 5, 6, 20}, // no place for one: still one in each line
        {"一二三，四五", 60, 3, 60},   {"一二！”三", 60, 3, 60},         {"，，，，", 20, 4, 20},
        {"一二三\n四五六", 60, 2, 60}, {"一二三\n\n四五六\n", 0, 4, 60}, {"一二三\r\n四", 0, 2, 60},
        {"一二三12.5点", 92, 2, 60}, // a number stays whole
    };
    for (const auto& c : cases)
    {
        Label* label = Label::create(c.text, {.size = 20, .maxWidth = c.maxWidth});
        EXPECT_EQ(label->height(), c.lines * line) << c.text << c.maxWidth;
        EXPECT_EQ(label->width(), c.width) << c.text << c.maxWidth;
    }
    // A run without any place to break is cut inside once it is wider than the line.
    for (const char* tooLong : {"WWWWWWWWWW", "9999999999999999"})
        EXPECT_EQ(Label::measure(tooLong, {.size = 20, .maxWidth = 100}).height, 2 * line);
}

TEST(Label, ReplacesAMissingFontAndSaysSoOnce)
{
    const SceneStage stage;
    const Size size = Label::create("排行榜 12", {.font = "none.ttf", .size = 22})->size();
    Label::create("another", {.font = "none.ttf"});
    EXPECT_EQ(size, Label::measure("排行榜 12", {.size = 22}));
    // Two labels asked for the font, yet it is named in one line of the log.
    EXPECT_EQ(std::count_if(Log::lines().begin(), Log::lines().end(),
                            [](const std::string& line) { return line.find("none.ttf") != std::string::npos; }),
              1);
}

TEST(Label, DrawsWhateverTextItGets)
{
    const SceneStage stage(SceneStage::DRAWN);
    // Cut short, stray and overlong bytes, a surrogate, beyond the last character, an emoji, control characters.
    const std::string text = "\xe6\x8e 一\xff\xc0\x80\xed\xa0\x80\xf7\xbf\xbf\xbf\xf0\x9f\x98\x80\x01\x7f\t\xe6";
    Label* label = Label::create(text, {.size = 20, .outline = {RED, 1}});
    EXPECT_GT(label->width(), 20);
    EXPECT_GT(count(draw(label), RED), 0);
    // Just the one character takes room; what surrounds it adds no width.
    EXPECT_EQ(Label::measure("\x01一\xef\xb8\x8f\x7f", {.size = 20}).width, 20);
}

TEST(Label, StandsInItsBoxAsAligned)
{
    const SceneStage stage(SceneStage::DRAWN);
    const Rect box{20, 20, 160, 100};
    for (const Align align : {Align::LEFT, Align::CENTER, Align::RIGHT})
        for (const VerticalAlign vertical : {VerticalAlign::BOTTOM, VerticalAlign::CENTER, VerticalAlign::TOP})
        {
            Label* label = Label::create("国\n国", {.box = box.size(), .align = align, .vertical = vertical});
            const Rect ink = bounds(draw(label), isLit);
            // The arrays are indexed by the enum values, so y begins with the top. A character is
            // 20 wide at the default size, which leaves (160 - 20) / 2 = 70 before it when centred
            // and 140 when right.
            const float x[] = {box.x, box.x + 70, box.x + 140};
            const float height = Label::measure("国\n国", {}).height;
            const float y[] = {box.y + 100 - height, box.y + 50 - height / 2, box.y};
            // Compares centres with some tolerance, because the ink does not fill the cell of a
            // character evenly.
            EXPECT_NEAR(ink.x + ink.width / 2, x[int(align)] + 10, 1.5);
            EXPECT_NEAR(ink.y + ink.height / 2, y[int(vertical)] + height / 2, 3);
        }
}

TEST(Label, DrawsItsWholeOutlineUnderTheLetters)
{
    const SceneStage stage(SceneStage::DRAWN);
    const char* text = "国Wjg回";
    const Image plain = draw(Label::create(text, {.size = 30}));
    const Image outlined = draw(Label::create(text, {.size = 30, .outline = {RED, 4}}));

    // The label is larger by the outline, so the letters stand 4 pixels further in.
    const Rect letters = bounds(plain, isLit);
    EXPECT_EQ(bounds(outlined, isLit), (Rect{letters.x, letters.y, letters.width + 8, letters.height + 8}));
    // If letters were drawn one by one with their outlines, a red edge would cover white pixels of
    // the letter before and lower the count.
    EXPECT_EQ(count(outlined, WHITE), count(plain, WHITE)); // none lies on the letter beside it
}

TEST(Label, IsGrayAndTransparentLikeOtherNodes)
{
    const SceneStage stage(SceneStage::DRAWN);
    Label* label = Label::create("■", {.size = 60, .color = {200, 100, 0, 128}});
    // Half transparent over black: 200 * 128 / 255 is 100 and 100 * 128 / 255 is 50. The opacity
    // of 128 further down must give the same colour.
    EXPECT_GT(count(draw(label), {100, 50, 0}), 500);
    label = Label::create("■", {.size = 60, .color = RED});
    label->setGray(true);
    // 76 is 255 * 0.299, the usual share of red in brightness.
    EXPECT_GT(count(draw(label), {76, 76, 76}), 500);
    label = Label::create("■", {.size = 60, .color = {200, 100, 0}});
    label->setOpacity(128);
    EXPECT_GT(count(draw(label), {100, 50, 0}), 500);
}

TEST(Label, DrawsAllTextsOfAScreenTogether)
{
    const SceneStage stage(SceneStage::DRAWN);
    Label* first = Label::create("排行榜", {.size = 20, .outline = {BLACK, 1}});
    // Sizes 16 to 23 with outlines of 0, 1 and 2 in turn: neither size, outline nor colour may
    // split the batch.
    for (int size = 16; size < 24; ++size)
        first->add(Label::create("等级 12", {.size = float(size), .outline = {RED, size % 3}}));
    draw(first);
    EXPECT_EQ(Director::drawCalls(), 1);
}
