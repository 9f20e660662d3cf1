/*
 * A text field made of two labels, words for the text and hint for the placeholder, and a box that
 * opens it by touch. Whatever changes the text, the placeholder or the editing state ends in
 * show(), which sizes the field and places both labels and the cursor. Which field is being edited
 * is known to Stagehand alone, so setField() has to come before show(). Keyboard input goes
 * through change(), which reports it; setText() does not.
 */
#include "engine/scene/TextInput.h"

#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/draw/Canvas.h"
#include "engine/scene/Stagehand.h"
#include "engine/scene/TextLines.h"

#include <algorithm>

namespace
{
constexpr Color PLACEHOLDER{166, 166, 166};
constexpr float CURSOR_WIDTH = 2;
constexpr int BLINK = 500;    // ms shown, ms hidden
constexpr Size MARGIN{10, 5}; // of an input box
}

// --- The bare field

TextField* TextField::create(const std::string& placeholder, const TextStyle& style, TextInputEvents events)
{
    auto* field = make<TextField>(style, std::move(events));
    // init() makes only words, and show() needs hint as well, so this has to come before any other
    // setter that lays out.
    field->setPlaceholder(placeholder);
    return field;
}

bool TextField::init()
{
    setAnchor(CENTER);
    words = add(Label::create("", inside(look)), {.anchor = BOTTOM_LEFT});
    return true;
}

// How its labels look: the box is the field's own.
TextStyle TextField::inside(TextStyle style) const
{
    // 0 sets no limit, so a single line never wraps. The box has to go, since breakLines() would
    // prefer its width to maxWidth.
    style.maxWidth = multiline ? look.box.width : 0;
    style.box = {};
    return style;
}

void TextField::setPlaceholder(const std::string& text)
{
    // A copy, because the old label is removed before the new one is made. After the first call
    // the hint keeps the style it has.
    TextStyle style = hint ? hint->style() : look;
    style.color = hint ? style.color : PLACEHOLDER;
    setPlaceholder(text, style);
}

void TextField::setPlaceholder(const std::string& text, const TextStyle& style)
{
    if (hint)
        hint->removeFromParent();
    hint = add(Label::create(text, inside(style)), {.anchor = BOTTOM_LEFT});
    show();
}

void TextField::setMultiline(bool multiline)
{
    this->multiline = multiline;
    words->setMaxWidth(inside(look).maxWidth);
    hint->setMaxWidth(inside(look).maxWidth);
    show();
}

void TextField::setText(const std::string& text)
{
    words->setText(text);
    show();
}

void TextField::show()
{
    const Label* seen = text().empty() ? hint : words;
    hint->setVisible(seen == hint);
    // Each side is decided for itself: a box with a width but no height grows with the label.
    // fit() reads this size, so it comes after.
    setSize(
        {look.box.width > 0 ? look.box.width : seen->width(), look.box.height > 0 ? look.box.height : seen->height()});
    fit(hint);
    fit(words);

    // Behind the last letter.
    const TextStyle& style = words->style();
    // The words' own style gives the same breaks as the label, and there is at least one line,
    // even for an empty text. In a label 100 wide with a last line of 40 and an align of 1, the
    // indent is 30 and the cursor stands 70 from the label's left.
    const float line = breakLines(text(), style).back().width;
    const float indent = (words->width() - line) * int(style.align) / 2;
    cursor = {words->x() + indent + line, words->y(), CURSOR_WIDTH, Label::measure("", style).height};
}

// A text that is too long shows its end while it is typed, else its beginning.
void TextField::fit(Label* label)
{
    // Negative where the text is too long. In a box 100 wide a label of 150 leaves -52; while
    // editing it is moved there and ends at 98, with the cursor in the last 2. Without a box the
    // room is always short by the cursor's width, so that case stays at 0.
    const Size room{width() - CURSOR_WIDTH - label->width(), height() - label->height()};
    float x = room.width * int(look.align) / 2;
    if (room.width < 0)
        x = editing() && look.box.width > 0 ? room.width : 0;
    // Several lines hang from the top edge, a single one is centred. At 0 the last lines are the
    // ones seen.
    float y = multiline ? room.height : room.height / 2;
    if (multiline && room.height < 0 && editing())
        y = 0;
    label->setPosition({x, y});
}

void TextField::draw(Canvas& canvas)
{
    if (editing() && Clock::now() / BLINK % 2 == 0)
        canvas.fill(cursor, words->style().color);
}

void TextField::drawTree(Canvas& canvas)
{
    const bool tooLong = multiline ? words->height() > height() : words->width() > width();
    if (!tooLong)
        return Node::drawTree(canvas);
    canvas.pushClip({0, 0, width(), height()});
    Node::drawTree(canvas);
    canvas.popClip();
}

// --- The keyboard

bool TextField::editing() const
{
    return Stagehand::field() == this;
}

void TextField::openKeyboard()
{
    if (editing())
        return;
    // Closing the other field runs its ended(), which may change the scene or remove this field.
    // Only a field that was awake before and is no longer gives up here.
    const bool awake = Stagehand::awake(*this);
    if (TextField* other = Stagehand::field())
        other->closeKeyboard();
    if (awake && !Stagehand::awake(*this)) // the other one's screen has left, and this field with it
        return;
    Stagehand::setField(this);
    show();
    events.began();
}

void TextField::closeKeyboard()
{
    if (!editing())
        return;
    // Given up before the callback, so that a closeKeyboard() from within ended() returns at once.
    Stagehand::setField(nullptr);
    show();
    events.ended();
}

void TextField::tapped(const Touch& touch)
{
    if (editing())
        closeKeyboard();
    else if (contains(touch))
        openKeyboard();
}

void TextField::left()
{
    if (!editing())
        return;
    // Not by closeKeyboard(), which would call ended().
    Stagehand::setField(nullptr);
    show();
}

void TextField::type(const std::string& text)
{
    std::string more = text;
    // Line feeds go before the cut, so they use up none of the limit. With a maxLength of 10 and 8
    // characters present, 2 more are taken; setText() may have exceeded the limit, hence the max
    // with 0.
    if (!multiline)
        std::erase(more, '\n');
    if (maxLength > 0)
        more = utf8::cut(more, std::max(0, maxLength - utf8::length(this->text())));
    if (!more.empty())
        change(this->text() + more);
}

void TextField::eraseLast()
{
    const int length = utf8::length(text());
    if (length > 0)
        change(utf8::cut(text(), length - 1));
}

void TextField::pressReturn()
{
    if (multiline)
        return type("\n");
    closeKeyboard();
}

void TextField::change(const std::string& text)
{
    setText(text);
    events.changed();
}

// --- The box

InputBox* InputBox::create(Size size, Node* ground, const TextStyle& style, TextInputEvents events)
{
    TextStyle inside = style;
    // A box of 200 by 40 leaves its field 180 by 30.
    inside.box = {size.width - 2 * MARGIN.width, size.height - 2 * MARGIN.height};

    auto* box = make<InputBox>();
    box->setSize(size);
    if (ground)
        ground->setSize(size);
    box->add(ground, {.at = Vec2{}, .anchor = BOTTOM_LEFT});
    box->input = box->add(TextField::create("", inside, std::move(events)), {.at = size.center()});
    return box;
}

bool InputBox::init()
{
    setAnchor(CENTER);
    listener = onTouch({
        .began =
            [this](const Touch& touch) {
                // A touch outside closes the keyboard but is not claimed. One that begins inside
                // opens it only if it also ends inside.
                if (contains(touch))
                    return true;
                input->closeKeyboard();
                return false;
            },
        .ended =
            [this](const Touch& touch) {
                if (contains(touch))
                    input->openKeyboard();
            },
    });
    return true;
}
