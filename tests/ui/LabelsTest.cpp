/*
 * Checks how texts with colour marks are split into labels and placed, and how numbers are put
 * together from pictures. The first tests read the labels' texts, colours and positions without
 * drawing. One test draws and compares pixels, since marks that name the text's own colour must
 * not move anything.
 */
#include "SceneStage.h"
#include "ui/Utils.h"

#include <gtest/gtest.h>

namespace
{
constexpr Color CREAM{252, 234, 191};
constexpr float SIZE = 20;

class ColorTexts : public testing::Test
{
protected:
    static Node* layOut(const std::string& text, float maxWidth = 0)
    {
        return createColorTTF(text, CREAM, "fzcyjt.ttf", SIZE, maxWidth);
    }
    static float widthOf(const std::string& text) { return Label::measure(text, {.size = SIZE}).width; }

    // "一二|FF0000:100|三四": each run that has a colour of its own with that colour.
    static std::string runs(const std::string& text)
    {
        std::string all;
        for (const Ref<Node>& child : layOut(text)->children())
        {
            // The cast to a reference throws if a child is no label, so a wrong node cannot go
            // unnoticed.
            const auto& label = dynamic_cast<Label&>(*child);
            const Color color = label.style().color;
            all += (all.empty() ? "" : "|") +
                   (color == CREAM ? "" : formatText("%02X%02X%02X:", color.r, color.g, color.b)) + label.text();
        }
        return all;
    }

    const SceneStage stage;
};
}

TEST_F(ColorTexts, OpenARunOnlyBeforeSixDigits)
{
    // A mark opens a run only when six hex digits follow it; the next mark closes the run. In
    // "#FF0000100#" the first six are the colour and "100" is the text. Any other mark is kept as
    // it stands, and a later one can still open a run.
    const std::pair<const char*, const char*> cases[] = {
        {"一二#FF0000100#三四", "一二|FF0000:100|三四"},
        {"#0a141eall of it", "0A141E:all of it"},
        {"#FF0000a##00FF00b#", "FF0000:a|00FF00:b"},
        {"Ann#12", "Ann#12"}, // a name on a merged server
        {"Ann#12 #FF0000won#", "Ann#12 |FF0000:won"},
        {"#小白", "#小白"},
        {"a#FF00", "a#FF00"},
        {"a#", "a#"},
        {"", ""},
    };
    for (const auto& [text, expected] : cases)
        EXPECT_EQ(runs(text), expected) << text;
    // Two bytes of a character that needs three: they must come through unchanged, without a read
    // past the end.
    EXPECT_EQ(runs("a\xE5\xB0"), "a\xE5\xB0") << "the last character is cut short";
}

TEST_F(ColorTexts, PutRunsSideBySideAndLinesBelowEachOther)
{
    const float lineHeight = Label::measure("", {.size = SIZE}).height;
    // Three characters fit on a line, so the red run is split: "三" ends the first line and "四"
    // begins the second. With "五" and the forced break before "六" that makes five labels on three
    // lines. Heights count from the bottom, and the first line stands at three line heights.
    const Node* text = layOut("一二#FF0000三四#五\n六", widthOf("一二三"));
    std::vector<Vec2> places;
    for (const Ref<Node>& run : text->children())
        places.push_back(run->position());

    const float second = widthOf("四");
    EXPECT_EQ(places, (std::vector<Vec2>{{0, 3 * lineHeight},
                                         {widthOf("一二"), 3 * lineHeight},
                                         {0, 2 * lineHeight},
                                         {second, 2 * lineHeight},
                                         {0, lineHeight}}));
    EXPECT_EQ(text->height(), 3 * lineHeight);
    EXPECT_EQ(layOut("一二三")->size(), Label::measure("一二三", {.size = SIZE}));
    // Without a limit to the marks that stand out, all six would stay on the first line.
    EXPECT_EQ(layOut("一二三！！！！！！", widthOf("一二三"))->height(), 3 * lineHeight) << "one mark may stand out";
}

// With its own colour in the marks a text looks as if it had none.
TEST(Labels, WithColoursStandWhereOthersDo)
{
    SceneStage stage{SceneStage::DRAWN};
    const auto pixels = [&stage](const char* text) {
        Node* ground = stage.show(Node::create());
        ground->add(createColorTTF(text, {.color = CREAM, .maxWidth = 3.5f * SIZE, .align = Align::CENTER}),
                    {.at = {200, 100}});
        stage.tick();
        return stage.picture().pixels;
    };
    // FCEABF is CREAM, 252, 234 and 191 in hex. The coloured run lies across the line break, where
    // centring each piece by itself would show.
    EXPECT_EQ(pixels("一二#FCEABF三四#五"), pixels("一二三四五"));
    // Another colour has to differ, or two empty pictures would pass the check above.
    EXPECT_NE(pixels("一二#FF0000三四#五"), pixels("一二三四五"));
}

TEST(Labels, NumbersOfPictureDigits)
{
    const SceneStage stage;
    Files::setSearchPaths({stage.folder()});
    Image(10, 20).savePng(stage.folder() + "n1.png");
    Image(12, 24).savePng(stage.folder() + "n2.png");
    Image(15, 8).savePng(stage.folder() + "naifen.png");

    const Sprite* number = createSpriteTTF("12%", "n");
    // The percent sign comes from "naifen". The widths add up, 10 + 12 + 15 = 37, the tallest
    // picture gives 24, and the sign starts at 10 + 12 = 22.
    EXPECT_EQ(number->size(), (Size{37, 24}));
    EXPECT_EQ(number->children().back()->position(), (Vec2{22, 0}));
}
