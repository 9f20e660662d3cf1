#include "engine/scene/TextLines.h"
#include "ui/Utils.h"

#include <algorithm>
#include <cctype>

namespace
{
constexpr size_t COLOR_MARK = 7; // "#RRGGBB"

bool startsWithColor(std::string_view text)
{
    return text.size() >= COLOR_MARK && text[0] == '#' &&
           std::all_of(text.begin() + 1, text.begin() + COLOR_MARK, [](unsigned char c) { return std::isxdigit(c); });
}

// Text of one colour on one line.
struct Run
{
    std::string text;
    Color color;
    float x;
    int line;
};

// Puts characters side by side into runs, and runs into lines.
class ColorText
{
public:
    ColorText(const TextStyle& style, float maxWidth) : style(style), maxWidth(maxWidth) {}

    void begin(Color color) { runs.push_back({"", color, width, lines - 1}); }

    void append(std::string_view character)
    {
        if (character == "\n")
            return breakLine();
        float advance = advanceOf(character);
        widest = std::max(widest, width + advance); // also what no longer fits: places are taken from this size
        const bool fits = maxWidth <= 0 || width + advance <= maxWidth;
        const bool mayStandOut = beginsNoLine(utf8::code(character)) && width <= maxWidth; // one mark, a little
        if (!fits && width > 0 && !mayStandOut)
        {
            breakLine();
            advance = advanceOf(character);
        }
        width += advance;
        runs.back().text += character;
        last = character;
    }

    Node* toNode() const
    {
        const float lineHeight = Label::measure("", style).height;
        Node* node = Node::create({widest, lineHeight * float(lines)});
        for (const Run& run : runs)
            if (!run.text.empty())
                node->add(labelOf(run), {.at = {run.x, lineHeight * float(lines - run.line)}, .anchor = TOP_LEFT});
        return node;
    }

private:
    // Beside the one before it. No longer text is ever measured: mails are long.
    float advanceOf(std::string_view character) const
    {
        return Label::measure(last + std::string(character), style).width - Label::measure(last, style).width;
    }

    void breakLine()
    {
        ++lines;
        width = 0;
        last.clear();
        begin(runs.back().color);
    }

    Label* labelOf(const Run& run) const
    {
        TextStyle look = style;
        look.color = run.color;
        look.outline = {BLACK, 1};
        return Label::create(run.text, look);
    }

    TextStyle style;
    float maxWidth;
    std::vector<Run> runs;
    std::string last; // character on this line
    int lines = 1;
    float width = 0; // of this line
    float widest = 0;
};
}

// Names may hold a "#" of their own: only one before six digits opens a run.
Node* createColorTTF(const std::string& text, Color color, const std::string& font, float size, float maxWidth)
{
    if (text.empty())
        return Node::create();

    ColorText laidOut({.font = font, .size = size}, maxWidth);
    laidOut.begin(color);
    bool colored = false;
    for (std::string_view rest = text; !rest.empty();)
    {
        if (colored ? rest[0] == '#' : startsWithColor(rest))
        {
            colored = !colored;
            laidOut.begin(colored ? colorWithHexString(std::string(rest.substr(1, COLOR_MARK - 1))) : color);
            rest.remove_prefix(colored ? COLOR_MARK : 1);
            continue;
        }
        const std::string_view character = utf8::first(rest);
        laidOut.append(character);
        rest.remove_prefix(character.size());
    }
    return laidOut.toNode();
}

Color colorWithHexString(const std::string& rrggbb)
{
    const unsigned long digits = std::strtoul(rrggbb.c_str(), nullptr, 16);
    return {uint8_t(digits >> 16), uint8_t(digits >> 8), uint8_t(digits)};
}
