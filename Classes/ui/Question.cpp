/*
 * Asks for confirmation in one of two boxes and runs the callback if the player agrees. askFirst()
 * packs text, callback and look into a Question, which the chosen box copies. Confirming checks
 * the price first; if it can't be paid, the box stays open and nothing is run. Otherwise the box
 * is closed and the callback follows.
 */
#include "ui/Question.h"

#include "items/Payment.h"
#include "ui/Dialog.h"
#include "ui/Panel.h"
#include "ui/Utils.h"

namespace
{
constexpr float BUTTON_Y = 40;
constexpr float FIELD_BOTTOM = 72;
constexpr float TITLE_ROOM = 60, NO_TITLE_ROOM = 12; // above the field
constexpr float TEXT_MARGIN = 30;
const TextStyle TEXT{.size = 25, .color = {255, 204, 51}, .align = Align::CENTER};

struct Question
{
    std::string text;
    Callback<void()> confirmed;
    // A copy, except that tooDear remains a bare pointer: its text must live as long as the box.
    QuestionLook look;

    // An empty price skips canPay(), so a free question always passes.
    bool canBePaid(BaseLayer* screen) const { return look.price.empty() || canPay(screen, look.price, look.tooDear); }
};

class SmallBox : public Dialog, public DialogDelegate
{
public:
    explicit SmallBox(const Question& question) : Dialog(NOTICE), question(question) {}

    bool init() override
    {
        Dialog::init();
        setContentString(question.text);
        setDialogDelegate(this);
        return true;
    }

private:
    void clickConfim(Dialog*) override
    {
        if (!question.canBePaid(screenOf(this)))
            return;
        clickCancel(this);
        question.confirmed();
    }
    void clickCancel(Dialog*) override { screenOf(this)->clickCancel(this); }

    Question question;
};

class LargeBox : public BaseLayer
{
public:
    explicit LargeBox(const Question& question) : question(question) {}

    bool init() override
    {
        // The names are bound by position and must follow the order of the fields in QuestionLook.
        const auto& [size, title, price, tooDear] = question.look;
        TitledPanel* panel = addPanel(this, {.size = size, .title = title, .closeButton = false});
        // What is left between the buttons and the upper edge: a height of 280 gives 280 - 72 - 12
        // = 196 without a title and 148 with one.
        const float room = size.height - FIELD_BOTTOM - (title.empty() ? NO_TITLE_ROOM : TITLE_ROOM);
        addField(panel, FIELD_BOTTOM, room, "ui_shurukuang.png");
        TextStyle style = TEXT;
        // The text wraps before it reaches the edges: a width of 425 leaves 365.
        style.maxWidth = size.width - 2 * TEXT_MARGIN;
        panel->add(createColorTTF(question.text, style), {.at = {size.width / 2, FIELD_BOTTOM + room / 2}});

        Menu* menu = panel->menu();
        // The places are shares of the width, so the buttons move apart in a wider box: at 425
        // they stand at 127.5 and 297.5.
        menu->add(createTextButton("queding", LARGE_GREEN_BUTTON, button(this, &LargeBox::confirm)),
                  {.at = {size.width * 0.3f, BUTTON_Y}});
        menu->add(createTextButton("quxiao", ORANGE_BUTTON, button(this, &BaseLayer::close)),
                  {.at = {size.width * 0.7f, BUTTON_Y}});
        return true;
    }

private:
    void confirm()
    {
        if (!question.canBePaid(this))
            return;
        close();
        question.confirmed();
    }

    Question question;
};
}

void askFirst(BaseLayer* screen, const std::string& question, Callback<void()> confirmed, const QuestionLook& look)
{
    const Question asked{question, std::move(confirmed), look};
    // The size alone decides. A title without a size has no effect, because the small box doesn't
    // use it.
    if (look.size != Size{})
        return screen->openPopup(make<LargeBox>(asked));
    screen->showDialog(make<SmallBox>(asked));
}
