#pragma once

#include "engine/scene/Label.h"
#include "engine/scene/Node.h"

// What a field tells its screen, each before the call that caused it returns. Text set by code is no change.
struct TextInputEvents
{
    Callback<void()> began = {};
    Callback<void()> changed = {};
    Callback<void()> ended = {}; // the keyboard is closed, by return or by code
};

// A bare text field: the screen opens and closes the keyboard. With a box in its style it is as large as that and
// shows the part of a longer text that is being typed; else it is as large as its text.
//
// One field has the keyboard at a time. A field that leaves the stage loses it and tells nobody.
class TextField : public Node
{
public:
    static TextField* create(const std::string& placeholder, const TextStyle& style, TextInputEvents events = {});
    TextField(TextStyle style, TextInputEvents events) : look(std::move(style)), events(std::move(events)) {}
    bool init() override;

    void openKeyboard();
    void closeKeyboard();
    void tapped(const Touch& touch); // opens it when the tap is in the field; the next one, wherever it is, closes it
    bool editing() const;

    const std::string& text() const { return words->text(); }
    void setText(const std::string& text);
    void setPlaceholder(const std::string& text);
    void setPlaceholder(const std::string& text, const TextStyle& style);
    void setMaxLength(int characters) { maxLength = characters; } // 0: any
    void setMultiline(bool multiline);

    // From the keyboard.
    void type(const std::string& text);
    void eraseLast();
    void pressReturn(); // ends editing, or begins a new line where there may be several
    Rect cursorOnStage() const { return worldBox(cursor); }

protected:
    void left() override;
    void draw(Canvas& canvas) override;
    void drawTree(Canvas& canvas) override;

private:
    void show();
    void fit(Label* label);
    void change(const std::string& text);
    TextStyle inside(TextStyle style) const;

    Label* words = nullptr;
    Label* hint = nullptr; // shown as long as there are no words
    Rect cursor;
    TextStyle look;
    const TextInputEvents events;
    int maxLength = 0;
    bool multiline = false;
};

// An input box: a field on a nine-slice ground that opens the keyboard when it is tapped, and closes it when the
// player taps elsewhere.
class InputBox : public Node
{
public:
    static InputBox* create(Size size, Node* ground, const TextStyle& style, TextInputEvents events = {});
    bool init() override;

    TextField* field() const { return input; }
    const std::string& text() const { return input->text(); }
    void setText(const std::string& text) { input->setText(text); }
    void setPlaceholder(const std::string& text, const TextStyle& style) { input->setPlaceholder(text, style); }
    void setMaxLength(int characters) { input->setMaxLength(characters); }
    void setEnabled(bool enabled) { listener->setEnabled(enabled); } // disabled: takes no touch

private:
    TextField* input = nullptr;
    TouchListener* listener = nullptr;
};
