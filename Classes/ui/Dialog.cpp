/*
 * Builds the question box and passes a press on to the receiver, told apart by the button's tag.
 * Closing is left to the receiver; the dialog removes itself only when it has none or when that
 * one is gone.
 */
#include "ui/Dialog.h"

#include "ui/Colors.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    CONFIRM = 100,
    CANCEL = 101,
    MESSAGE = 102,
    MENU = 103
};

constexpr Size SIZE{430, 215};
constexpr float BUTTON_Y = 38;
const TextStyle TEXT{
    .color = Colors::MESSAGE, .box = {386, 115}, .align = Align::CENTER, .vertical = VerticalAlign::CENTER};
}

Dialog* Dialog::create(int kind)
{
    return make<Dialog>(kind);
}

Dialog* Dialog::createAlert(const std::string& text, DialogDelegate* receiver, int kind)
{
    Dialog* dialog = create(kind);
    dialog->setOnlyOneButton();
    dialog->setDialogDelegate(receiver);
    dialog->setContentString(text);
    return dialog;
}

bool Dialog::init()
{
    setSize(SIZE);
    onTouch({.began = [](const Touch&) { return true; }}); // lists behind it must not follow the finger
    Utils::CreateBG(this, {}, SIZE);
    addField(this, {12, 72, 406, 131});

    Menu* menu = add(Menu::create(), {.tag = MENU});
    menu->add(createTextButton("queding", ORANGE_BUTTON, {this, &Dialog::clickButton}),
              {.at = {SIZE.width / 4, BUTTON_Y}, .tag = CONFIRM});
    menu->add(createTextButton("quxiao", ORANGE_BUTTON, {this, &Dialog::clickButton}),
              {.at = {SIZE.width * 3 / 4, BUTTON_Y}, .tag = CANCEL});

    // Starting at 22 and 386 wide, the text box leaves 22 on the right of the 430 as well, so
    // centred text stands in the middle.
    add(Label::create("", TEXT), {.at = {22, 80}, .anchor = BOTTOM_LEFT, .tag = MESSAGE});
    return true;
}

void Dialog::setOnlyOneButton()
{
    // Finds the buttons by tag, so init must have run.
    Node* menu = child(MENU);
    menu->child(CONFIRM)->setX(SIZE.width / 2);
    menu->child(CANCEL)->setVisible(false);
}

// A receiver that is no screen outlives the dialog.
void Dialog::setDialogDelegate(DialogDelegate* delegate)
{
    Object* screen = dynamic_cast<Object*>(delegate);
    receiver = delegate;
    // A receiver that is an engine Object is watched through its own life. For any other the
    // dialog watches itself, which keeps this from being null while the dialog exists.
    receiverLife = screen ? screen : this;
}

void Dialog::setContentString(const std::string& text)
{
    SetLabelText(this, MESSAGE, text);
}

void Dialog::clickButton(Node* sender)
{
    // Tested before the raw pointer is used, since a screen may have been destroyed while its
    // dialog was still up.
    if (!receiver || !receiverLife)
        return removeFromParent();
    if (sender->tag() == CONFIRM)
        receiver->clickConfim(this);
    else if (sender->tag() == CANCEL)
        receiver->clickCancel(this);
}
