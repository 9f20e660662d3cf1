/*
 * Builds a question box in one go: frame, field with the text, and a row of picture buttons. Text
 * and captions go to their labels as given, without lang(). createField() and createButton() need
 * no dialog, so other boxes can use them alone.
 */
#include "ui/LoginDialog.h"

#include "engine/Engine.h"
#include "ui/Utils.h"

namespace
{
constexpr Size SIZE{430, 215};
constexpr Size FIELD{400, 120};
constexpr float FIELD_TOP = 200;
constexpr float BUTTON_Y = 40;
constexpr float BUTTON_STEP = 140;

const TextStyle CAPTION{.outline = {{108, 12, 1, 200}, 1}};
}

LoginDialog* LoginDialog::create(const std::string& text, const std::vector<Choice>& choices)
{
    auto* dialog = make<LoginDialog>();
    dialog->setAnchor(CENTER);
    dialog->setSize(SIZE);
    Utils::CreateBG(dialog, {}, SIZE);
    Node* field = dialog->add(createField(FIELD), {.at = {SIZE.width / 2, FIELD_TOP}, .anchor = TOP_CENTER});
    field->add(Label::create(text), {.at = FIELD.center()});
    // Centres the row for however many choices there are: two start at (430 - 140) / 2 = 145 and
    // 285, a single one stands at 215. The choices must not be empty.
    float x = (SIZE.width - BUTTON_STEP * float(choices.size() - 1)) / 2;
    for (const Choice& choice : choices)
    {
        dialog->add(createButton(choice), {.at = {x, BUTTON_Y}});
        x += BUTTON_STEP;
    }
    return dialog;
}

Node* LoginDialog::createField(Size size)
{
    constexpr Rect MIDDLE{14, 14, 2, 2};
    return NineSlice::create("dl_ui_neirdi.png", size, MIDDLE);
}

MenuItem* LoginDialog::createButton(const Choice& choice)
{
    Sprite* picture = Sprite::create("dl_an1.png");
    picture->add(Label::create(choice.caption, CAPTION), {.at = picture->size().center()});
    return MenuItem::create(picture, choice.pressed);
}
