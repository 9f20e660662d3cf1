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

// A bare text field: the screen opens and closes the keyboard.
class TextField : public Node
{
public:
    static TextField* create(const std::string& placeholder, const TextStyle& style, TextInputEvents events = {});
    bool init() override;

    void openKeyboard();
    void closeKeyboard();
    bool editing() const;

    const std::string& text() const { return typed; }
    void setText(const std::string& text);
    void setPlaceholder(const std::string& text);
    void setPlaceholderColor(Color color);
    void setColor(Color color);
    void setMaxLength(int characters) { maxLength = characters; } // 0: any
    void setMultiline(bool multiline) { this->multiline = multiline; }
    void setEvents(TextInputEvents events) { this->events = std::move(events); }

    // From the keyboard.
    void type(const std::string& text);
    void eraseLast();
    void pressReturn();

protected:
    void left() override;

private:
    void show();

    Label* label = nullptr;
    std::string typed;
    std::string placeholder;
    TextStyle look;
    Color placeholderColor{166, 166, 166};
    TextInputEvents events;
    int maxLength = 0;
    bool multiline = false;
};

// An input box: a field on a nine-slice ground that opens the keyboard when it is tapped.
class InputBox : public Node
{
public:
    static InputBox* create(Size size, Node* ground, const TextStyle& style, TextInputEvents events = {});
    bool init() override;

    TextField* field() const { return input; }
    const std::string& text() const { return input->text(); }
    void setText(const std::string& text) { input->setText(text); }
    void setPlaceholder(const std::string& text, const TextStyle& style);
    void setMaxLength(int characters) { input->setMaxLength(characters); }
    void setEnabled(bool enabled); // disabled: takes no touch

private:
    TextField* input = nullptr;
    TouchListener* listener = nullptr;
};
