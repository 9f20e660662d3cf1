#include "items/ItemDialog.h"
#include "Stage.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int PET_FOOD = 1112002;
constexpr int PET_FRAGMENT = 1130001;

std::string amount(int count, bool item)
{
    return lang("sdjm007") + "\n  " + std::to_string(count) + (item ? "\n  " + lang("sdjm009") : "\n");
}
}

TEST(ItemDialog, SaysWhatAThingIsAndHowMuchOfItThereIs)
{
    Stage stage;
    user->gold = 770;
    stage.giveItem(PET_FOOD, 12);
    BaseLayer* screen = stage.show(make<BaseLayer>());
    constexpr struct
    {
        int id;
        const char* name;
        int count;
        bool item, fragment;
    } CASES[] = {
        {MONEY_GOLD, "n_jinbi", 770, false, false},
        {PET_FOOD, "wp_jingyan2", 12, true, false},
        {PET_FRAGMENT, nullptr, 0, true, true},
        {4711, "4711", 0, true, false}, // in no table
    };
    for (const auto& c : CASES)
    {
        ItemDialog* dialog = ItemDialog::Create(screen, c.id);
        stage.wait(0.5f);
        if (c.name)
        {
            EXPECT_TRUE(stage.shows(lang(c.name))) << c.id;
        }
        EXPECT_NE(stage.texts().find(amount(c.count, c.item)), std::string::npos) << c.id << stage.texts();
        EXPECT_EQ(stage.shows(lang("suipian")), c.fragment) << c.id;
        dialog->close();
    }
}

TEST(ItemDialog, ClosesOnATapBesideItsBox)
{
    Stage stage;
    BaseLayer* screen = stage.show(make<BaseLayer>());
    ItemDialog::Create(screen, PET_FOOD);
    stage.wait(0.5f);
    stage.tap(Vec2{400, 300});
    EXPECT_EQ(screen->childCount(), 1);
    EXPECT_FALSE(screen->buttonsEnabled);
    stage.tap(Vec2{100, 300});
    EXPECT_EQ(screen->childCount(), 0);
    EXPECT_TRUE(screen->buttonsEnabled);
}

TEST(ItemDialog, StaysWithTheFingerOnAnIcon)
{
    struct Screen : BaseLayer
    {
        using BaseLayer::takeTouches;
    };
    Stage stage;
    int taps = 0;
    auto* screen = stage.show(make<Screen>());
    screen->takeTouches({screen, [&](const Touch&) { ++taps; }});
    ScrollView* list = screen->add(ScrollView::create({400, 200}), {.at = {700, 0}});
    Node* row = Node::create({400, 300});
    Node* icon = row->add(Node::create({80, 80}), {.at = {300, 150}});
    showItemWhileHeld(icon, PET_FOOD);
    list->stack({row});
    stage.tick();

    const Vec2 finger = icon->toWorld({40, 40});
    Director::touchDown(finger);
    ASSERT_TRUE(stage.shows(lang("wp_jingyan2")));
    const Rect box = screen->children().back()->children().back()->box();
    EXPECT_TRUE(box.x >= 0 && box.y >= 0 && box.x + box.width <= 1136 && !box.contains(finger));
    Director::touchMove(finger + Vec2{0, 20});
    EXPECT_TRUE(stage.shows(lang("wp_jingyan2")));
    Director::touchMove(finger + Vec2{0, 30});
    EXPECT_FALSE(stage.shows(lang("wp_jingyan2")));
    EXPECT_TRUE(screen->buttonsEnabled);
    EXPECT_GT(list->offset().y, list->minOffset().y) << "the list doesn't scroll";
    Director::touchUp(finger + Vec2{0, 30});

    stage.wait(3);
    list->setOffset(list->minOffset());
    Director::touchDown(finger);
    EXPECT_TRUE(stage.shows(lang("wp_jingyan2")));
    Director::touchUp(finger);
    EXPECT_FALSE(stage.shows(lang("wp_jingyan2")));
    EXPECT_EQ(taps, 0) << "on what lies below the icon";

    screen->setEnableAllButtons(false);
    Director::touchDown(finger);
    EXPECT_FALSE(stage.shows(lang("wp_jingyan2")));
}
