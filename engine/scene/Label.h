#pragma once

#include "engine/draw/Picture.h"
#include "engine/scene/Node.h"

#include <memory>

enum class Align
{
    LEFT,
    CENTER,
    RIGHT
};

// Within a fixed box.
enum class VerticalAlign
{
    TOP,
    CENTER,
    BOTTOM
};

struct Outline
{
    Color color = BLACK;
    int width = 0; // -1: the default, 1
};

// How a text looks. Named once at the top of a screen, used by its labels:
// const TextStyle HEADING{.size = 20, .color = {235, 237, 182}, .outline = {BLACK, 1}};
struct TextStyle
{
    std::string font = {}; // a file on the search paths; empty: the game's font, Label::setDefaultFont
    float size = 20;
    Color color = WHITE;
    Outline outline = {};
    float maxWidth = 0; // of a line's letters; breaks between any two characters; 0: never breaks
    Size box = {};      // fixed size, breaks at its width; 0: as the text needs
    Align align = Align::LEFT;
    VerticalAlign vertical = VerticalAlign::TOP;
};

// A text. Its size is exact right after each change, also without a window: screens are laid out from it. It is as wide
// as the longest line and as high as all lines, and larger by the outline's width on each side. An empty text is 0 wide
// and one line high. A font that is missing is replaced by an open Chinese one.
class Label : public Node
{
public:
    static Label* create(const std::string& text = "", const TextStyle& style = {});
    static void setDefaultFont(const std::string& file);
    static Size measure(const std::string& text, const TextStyle& style);

    Label(std::string text, TextStyle style) : shownText(std::move(text)), look(std::move(style)) {}
    bool init() override;

    void setText(const std::string& text);
    const std::string& text() const { return shownText; }
    void setColor(Color color);
    void setOutline(Outline outline);
    void setMaxWidth(float width);
    const TextStyle& style() const { return look; }

protected:
    void draw(Canvas& canvas) override;

private:
    void layOut();

    std::string shownText;
    TextStyle look;
    struct Letters;
    std::shared_ptr<Letters> letters;
};
