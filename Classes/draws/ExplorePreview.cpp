/*
 * Lists what a pool may bring, in tabs over one scrolling list. init() picks the tabs of its pool
 * out of TABS and opens the first; selectTab() then reads the matching column of the pool's row
 * and replaces the cells in the list. A tab's tag is its index in TABS, which ties the tab bar to
 * the table. Pet cells carry the pet's ID as their name, and touched() relies on that to open the
 * details.
 */
#include "draws/ExplorePreview.h"

#include "items/ItemDialog.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Panel.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr Size PANEL{890, 522};
constexpr Rect FIELD{26, 17, 843, 392};
constexpr Rect LIST{66, 35, 758, 353};
// Five cells of 130 and four gaps of 12 take 698 of the 758 that LIST is wide.
constexpr int COLUMNS = 5;
constexpr float GAP = 12, EDGE = 7;

constexpr Size CELL{130, 146};
constexpr Vec2 ICON{CELL.width / 2, 86}, NAME{CELL.width / 2, 22};

struct Tab
{
    DrawPool pool;
    const char* caption;
    const char* column; // of the pool's row
    bool hasPets = false;
};
// Within a pool the order here is the order of the tabs, and the first one opens by itself: for
// CRYSTAL_POOL that is index 1, the pets. How entries are read depends on hasPets, not on the
// column, so both tabs of BOX_POOL go through createItems().
constexpr Tab TABS[] = {
    {GOLD_POOL, "tsxt007", "Preview_item"},    {CRYSTAL_POOL, "tsxt015", "Preview_pet", true},
    {CRYSTAL_POOL, "tsxt007", "Preview_item"}, {BOX_POOL, "tsxt007", "Preview_item"},
    {BOX_POOL, "sxtsjm14", "Preview_pet"},
};

Node* createCell(Node* icon, const std::string& name, Color color)
{
    Node* cell = Node::create(CELL);
    cell->add(NineSlice::create("ui_tansuo_kuang1.png", CELL), {.anchor = BOTTOM_LEFT});
    cell->add(icon, {.at = ICON});
    Label* label = cell->add(Label::create(name, {.color = color, .outline = {{82, 65, 30}, 1}}), {.at = NAME});
    // Long names shrink to 120, which leaves 5 on each side of the cell.
    shrinkToWidth(label, CELL.width - 10);
    return cell;
}

std::vector<Node*> createItems(const ValueVector& entries)
{
    std::vector<Node*> cells;
    for (const Value& entry : entries)
    {
        const std::string id = entry[0].asString();
        cells.push_back(
            createCell(user->getItemSpirte(id, false), user->getItemNameByID(id), user->getColorByItemID(id)));
        // Item cells get their touch handling here and no name, so touched() passes over them.
        showItemOnTouch(cells.back(), StrToInt(id));
    }
    return cells;
}

Node* createHeading(int level)
{
    // As wide as the whole list, unlike the cells.
    Node* heading = Node::create({LIST.width, 36});
    Sprite* band = heading->add(Sprite::create("ui_tansuo_jiesuodi.png"), {.at = heading->size().center()});
    band->add(Label::create(formatText(lang("tsxt016"), level), {.size = 18, .color = Colors::PLAIN}),
              {.at = {20, band->height() / 2}, .anchor = MIDDLE_LEFT});
    return heading;
}

Node* createPet(const std::string& petID)
{
    const Value pet = user->getBasePetDataMap()[petID];
    const int quality = pet["quality"].asInt();
    Node* cell = createCell(user->getPetSprite(petID, 0, pet["initial_star"].asInt(), quality),
                            lang(user->getPetName(petID)), user->getColorByPetQuality(PetQuality(quality)));
    // The mark by which touched() knows a pet's cell and which pet to open.
    cell->setName(petID);
    return cell;
}

// Those that come at the same level stand below one heading.
std::vector<Node*> createPets(const ValueVector& entries)
{
    const auto levelOf = [](const Value& entry) { return entry[1].asInt(); };
    std::vector<Value> pets(entries.begin(), entries.end());
    // Stable, so pets of one level keep the order of the table.
    std::ranges::stable_sort(pets, {}, levelOf);

    std::vector<Node*> cells;
    int level = 0;
    for (const Value& pet : pets)
    {
        // Relies on the sorting above: a heading comes whenever the level changes. Levels 5, 0, 5
        // become the pet of level 0, a heading for 5, then the two others. Starting from 0 means
        // that pets of level 0 get no heading.
        if (levelOf(pet) != level)
            cells.push_back(createHeading(level = levelOf(pet)));
        cells.push_back(createPet(pet[0].asString()));
    }
    return cells;
}
}

bool ExplorePreview::init()
{
    TitledPanel* panel = addPanel(
        this,
        {.size = PANEL, .title = "ui_xbiaoti_huodejiangliyixia.png", .titleDrop = 34, .corner = {3, 3}, .shade = 102});
    panel->add(NineSlice::create("ui_exchange_dikuang.png", FIELD.size()),
               {.at = FIELD.origin(), .anchor = BOTTOM_LEFT});
    list = panel->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});

    std::vector<TabBar::Tab> ofPool;
    for (int i = 0; i < int(std::size(TABS)); ++i)
        if (TABS[i].pool == pool)
            ofPool.push_back({i, TABS[i].caption});
    tabs.fill(panel->menu(), ofPool, {.at = {48, 405}, .step = {130, 0}});
    takeTouches({this, &ExplorePreview::touched});
    // A pool without tabs just shows an empty list.
    if (!ofPool.empty())
        selectTab(ofPool.front().tag);
    return true;
}

void ExplorePreview::selectTab(int tag)
{
    // Used as an index without a check, so only tags that init() gave to the tab bar may come
    // here.
    const Tab& tab = TABS[tag];
    const ValueVector entries = user->getBaseExploreMap()[IntToStr(tab.pool)][tab.column].asVector();
    list->stackInColumns(COLUMNS, tab.hasPets ? createPets(entries) : createItems(entries), GAP, EDGE);
    tabs.select(tag);
}

void ExplorePreview::touched(const Touch& touch)
{
    // Tapping the tab that is already open does not build its cells again.
    if (const int tab = tabs.chosenAt(touch); tab != NO_TAG && tab != tabs.selected())
        selectTab(tab);
    else if (const Node* cell = list->tappedRow(touch); cell && !cell->name().empty())
        openScreen(Screens::petDetail(cell->name()));
}
