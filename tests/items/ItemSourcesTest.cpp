/*
 * Follows the ways to get an item, as the number list under "guide" in the item's table entry
 * gives them. Two views offer them: the panel, which is a popup over a screen, and a row of cards
 * that lies on the screen itself. The tests write the list first, then build a view, tap one way
 * and look at which node has got a new child, whose buttons are off and what the user object
 * remembers. Screen stands for the screen that the player comes from.
 */
#include "Stage.h"
#include "bag/Shop.h"
#include "campaign/RaidMap.h"
#include "city/Mission.h"
#include "draws/Explore.h"
#include "events/Recharge.h"
#include "items/GainGotoLayer.h"
#include "items/ItemGetChannel.h"
#include "local/replies/Draws.h"
#include "ui/Texts.h"

#include <gtest/gtest.h>

namespace
{
constexpr int ITEM = 1112001;
constexpr int CAMPAIGN = 8; // not one of its levels
constexpr int OPEN_LEVEL = 1900101;
constexpr int CLOSED_LEVEL = 1900102;
constexpr int ELITE_LEVEL = 1910101;

// Lists ways to get an item.
struct Screen : BaseLayer
{
    static Screen* create() { return make<Screen>(); }
    // The panel's closing ends up here; the counter shows that it does so once.
    void buyItemCallBack() override { ++itemsCounted; }
    int itemsCounted = 0;
};

void setSources(const ValueVector& sources)
{
    // Has to be set before a panel or cards are created, as they are built from it.
    user->baseItemMap[std::to_string(ITEM)]["guide"] = sources;
}

ItemGetChannel* showPanel(Stage& stage, const ValueVector& sources)
{
    setSources(sources);
    Screen* screen = stage.show(Screen::create());
    ItemGetChannel* panel = ItemGetChannel::create(ITEM);
    screen->openPopup(panel);
    stage.wait(0.5f);
    return panel;
}

template <class T> bool isA(Node* node)
{
    return dynamic_cast<T*>(node);
}
}

TEST(ItemSources, EachLeadsToItsScreen)
{
    const struct
    {
        int source;
        // Null if the way opens no screen.
        bool (*opens)(Node*);
        // True if the result of a tap on the panel lands on the screen beneath, next to the panel,
        // and not on the panel itself.
        bool besidePanel = false;
        const char* refusal = nullptr;
    } cases[] = {
        {1, isA<Explore>},
        {2, isA<Shop>},
        {3, nullptr, false, "kaiqi_4"},
        {4, isA<Shop>},
        {5, isA<Mission>},
        {6, nullptr},
        {7, nullptr},
        {CAMPAIGN, isA<RaidMap>, true},
        {9, isA<Shop>},
        {10, isA<Recharge>},
        {50, nullptr, true, "xtts051"}, // nothing that the game knows
        {OPEN_LEVEL, isA<RaidMap>, true},
        {CLOSED_LEVEL, nullptr, true, "xtts051"},
    };
    for (const auto& c : cases)
        for (const bool onPanel : {true, false})
        {
            SCOPED_TRACE(formatText("way %d, %s", c.source, onPanel ? "panel" : "cards"));
            Stage stage;
            user->level = 12;
            user->raidLevelID = OPEN_LEVEL;
            BaseLayer* panel = showPanel(stage, {c.source});
            auto* screen = dynamic_cast<Screen*>(panel->parent());
            if (!onPanel)
            {
                // Closing the panel gives the screen its buttons back, which the cards depend on.
                panel->close();
                screen->add(GainGotoLayer::createGainGoto(screen, std::to_string(ITEM), GainGotoLayer::ROW));
                stage.tick();
            }
            // Where the result is to be found: a shop opens over the panel, a RaidMap beside it.
            // Cards have no layer of their own for this, so theirs lands on the screen in any
            // case.
            BaseLayer* host = onPanel && !c.besidePanel ? panel : screen;
            if (onPanel)
                stage.tapTag(c.source);
            else
                stage.tap(Vec2{200, 120});
            const Ref<Node> last = host->children().back();
            if (c.opens)
            {
                EXPECT_TRUE(c.opens(last));
            }
            // If nothing has opened beside the panel, the panel may itself be the screen's last
            // child. It is a BaseLayer, too, and must not pass for a new screen.
            EXPECT_EQ(isA<BaseLayer>(last) && last != panel, c.opens != nullptr);
            // An opened screen turns its host's buttons off. If none has opened, they are on,
            // except for those of a screen whose panel is still there: for way 50 on the panel the
            // host is the screen, and its buttons stay off.
            EXPECT_EQ(host->buttonsEnabled, !c.opens && (host == panel || !onPanel));
            if (c.refusal)
            {
                EXPECT_TRUE(stage.shows(lang(c.refusal)));
            }
            // CAMPAIGN names no level and so clears the choice; the other ways leave the level
            // that was set above.
            EXPECT_EQ(user->raidLevelID, c.source == CAMPAIGN ? 0 : OPEN_LEVEL);
            // Only the panel notes which item the player is after, and only on the way to an open
            // level.
            EXPECT_EQ(user->targetItemID, onPanel && c.source == OPEN_LEVEL ? ITEM : -1);
        }
}

TEST(ItemSources, LevelsSayHowManyBattlesAreLeft)
{
    constexpr struct
    {
        // The number left is three minus those fought and stops at zero: one fought leaves 2/3,
        // five leave 0/3.
        int level, fought;
        const char* left; // null: as many as the player likes
    } CASES[] = {{ELITE_LEVEL, 1, "2/3"}, {ELITE_LEVEL, 3, "0/3"}, {ELITE_LEVEL, 5, "0/3"}, {OPEN_LEVEL, 9, nullptr}};
    for (const auto& c : CASES)
    {
        Stage stage;
        user->setUserLevelMap({{std::to_string(c.level), ValueMap{{"levelBattleCount", c.fought}}}});
        Node* screen = showPanel(stage, {c.level})->parent();
        EXPECT_TRUE(stage.shows(c.left ? c.left : lang("wuxian"))) << stage.texts();
        // Panel and cards show the same text for a level without a limit, so the panel has to go
        // before the cards are looked at.
        screen->removeChildren();
        screen->add(GainGotoLayer::createGainGoto(dynamic_cast<Screen*>(screen), std::to_string(ITEM), 1));
        EXPECT_TRUE(stage.shows(c.left ? lang("cishu") + c.left : lang("wuxian"))) << stage.texts();
    }
}

TEST(ItemSources, ThePanelClosesBesideItsBox)
{
    Stage stage;
    // Without any source there is a text in place of the list.
    BaseLayer* panel = showPanel(stage, {});
    auto* screen = dynamic_cast<Screen*>(panel->parent());
    EXPECT_TRUE(stage.shows(lang("itemjump1001")));

    panel->setEnableAllButtons(false);
    stage.tap(Vec2{100, 300});
    EXPECT_EQ(screen->childCount(), 1) << "its buttons are off";
    panel->setEnableAllButtons(true);
    // This point lies within the box, so the panel stays; x = 100 is beside it.
    stage.tap(Vec2{500, 300});
    EXPECT_EQ(screen->childCount(), 1);
    stage.tap(Vec2{100, 300});
    EXPECT_EQ(screen->childCount(), 0);
    EXPECT_EQ(screen->itemsCounted, 1);
}

TEST(ItemSources, LeadBackToTheDrawsThatThePlayerComesFrom)
{
    for (const bool onPanel : {true, false})
    {
        SCOPED_TRACE(onPanel);
        Stage stage;
        setSources({1});
        Explore* draws = Explore::create();
        stage.show(Screen::create())->openScreen(draws);
        stage.reply(drawPools({}));
        // The references keep both screens alive, so they can be asked for their parents after
        // they have been taken away.
        const Ref<Screen> preview = Screen::create(), pet = Screen::create();
        draws->openPopup(preview);
        preview->openScreen(pet);
        if (onPanel)
            pet->openPopup(ItemGetChannel::create(ITEM));
        else
            pet->add(GainGotoLayer::createGainGoto(pet, std::to_string(ITEM), GainGotoLayer::ROW));
        stage.wait(0.5f);
        if (onPanel)
            stage.tapTag(1);
        else
            stage.tap(Vec2{200, 120});
        // Way 1 leads to the Explore that lies beneath already, so both screens above it leave and
        // its buttons work again.
        EXPECT_FALSE(preview->parent() || pet->parent());
        EXPECT_TRUE(draws->buttonsEnabled);
    }
}

TEST(ItemSources, CardsStandInARowAndWaitWithTheirScreen)
{
    Stage stage;
    Screen* screen = stage.show(Screen::create());
    setSources({5, 2, 10});
    GainGotoLayer* cards = screen->add(GainGotoLayer::createGainGoto(screen, std::to_string(ITEM), GainGotoLayer::ROW));
    EXPECT_EQ(cards->size(), (Size{1090, 113}));
    EXPECT_EQ(stage.find(10)->position(), (Vec2{750, 65}));

    // The cards are no popup: they obey the switch of the screen that they lie on. The one child
    // is the cards' layer; a second one is the opened Mission.
    screen->setEnableAllButtons(false);
    stage.tapTag(5);
    EXPECT_EQ(screen->childCount(), 1);
    screen->setEnableAllButtons(true);
    stage.tapTag(5);
    EXPECT_EQ(screen->childCount(), 2);
}
