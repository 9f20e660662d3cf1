/*
 * Types through Director::typed(), whose text goes to the field that holds the keyboard and is
 * lost when none does. The callbacks from events() write a field's name and a mark into one shared
 * string, "(" for began, "+" for changed and ")" for ended, so the order can be checked across
 * fields.
 */
#include "SceneStage.h"

#include <gtest/gtest.h>

#include <chrono>

namespace
{
class TextInputTest : public testing::Test
{
protected:
    TextInputEvents events(const std::string& name)
    {
        const auto note = [this, name](const std::string& what) {
            return Callback<void()>(screen, [this, name, what] { notes += name + what + " "; });
        };
        return {.began = note("("), .changed = note("+"), .ended = note(")")};
    }

    // The order of these members matters: the screen is made by the stage, which has to be built
    // before it.
    SceneStage stage;
    Node* screen = stage.show(Layer::create());
    std::string notes;
};

TEST_F(TextInputTest, TypesIntoTheFieldThatHasTheKeyboard)
{
    TextField* name = screen->add(TextField::create("your name", {}, events("name")));
    TextField* code = screen->add(TextField::create("", {.box = {90, 30}}, events("code")));
    name->setMaxLength(4);
    name->setText("王a");
    Director::typed("lost");
    EXPECT_EQ(notes, "");

    name->openKeyboard();
    // The limit counts characters, not bytes: two are there and two more fit. The line break and
    // the "!" fall away without ending the editing, and the "x" after them reports no change.
    Director::typed("明é\n!");
    Director::typed("x");
    EXPECT_EQ(name->text(), "王a明é");
    // Takes a whole character away, though this one is two bytes long.
    Director::typed("\b");
    Director::typed("\b");
    EXPECT_EQ(name->text(), "王a");
    EXPECT_EQ(notes, "name( name+ name+ name+ ");

    notes = "";
    screen->setVisible(false); // goes on being edited
    code->openKeyboard();
    // Opening it again reports nothing. The call before had ended the other field first and then
    // begun this one.
    code->openKeyboard();
    Director::typed("7");
    EXPECT_EQ(code->text(), "7");
    Director::typed("\n");
    Director::typed("8");
    EXPECT_EQ(notes, "name) code( code+ code) ");
    EXPECT_EQ(code->text(), "7");
}

// It may come from a server.
TEST_F(TextInputTest, AVeryLongTextIsLaidOutWithoutDelay)
{
    TextField* field = screen->add(TextField::create("", {.box = {90, 30}}));
    const auto before = std::chrono::steady_clock::now();
    field->setText(std::string(32'000, 'x'));
    EXPECT_LT(std::chrono::steady_clock::now() - before, std::chrono::seconds(5));
}

TEST_F(TextInputTest, AFieldThatLeavesTheStageLosesTheKeyboardInSilence)
{
    Node* dialog = screen->add(Node::create());
    // The reference keeps the field alive when its dialog goes, so that it can still be asked.
    const Ref<TextField> field = dialog->add(TextField::create("", {}, events("")));
    field->openKeyboard();
    notes = "";
    dialog->removeFromParent();
    EXPECT_FALSE(field->editing());
    Director::typed("x");
    EXPECT_EQ(field->text() + notes, "");
}

TEST_F(TextInputTest, ABoxIsTappedToTypeAndLeftByATapElsewhere)
{
    InputBox* box = screen->add(InputBox::create({300, 100}, nullptr, {}, events("")), {.at = {400, 300}});
    box->setPlaceholder("say something", {.size = 22});
    box->field()->setMultiline(true);
    EXPECT_TRUE(stage.shows("say something"));

    // A disabled box doesn't open the keyboard when tapped, so the "a" is lost.
    box->setEnabled(false);
    stage.tap(box);
    Director::typed("a");
    box->setEnabled(true);
    stage.tap(box);
    Director::typed("b");
    // With several lines a break is text and counts as a change; in the field of one line above it
    // ended the editing.
    Director::typed("\n");
    Director::typed("c");
    EXPECT_EQ(box->text(), "b\nc");
    EXPECT_FALSE(stage.shows("say something"));
    stage.tap(Vec2{100, 100});
    EXPECT_FALSE(box->field()->editing());
    EXPECT_EQ(notes, "( + + + ) ");
}
}
