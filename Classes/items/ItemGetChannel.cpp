/*
 * Fills a popup with an item and a row for each of its sources, and leads from a row to the place
 * it stands for. The source's id travels from the row into goToScene, which picks the host, shows
 * an obstacle as a tip or opens the source. For a level it also leaves the item's id in the shared
 * user data. close returns to the screen below and has it refresh.
 */
#include "items/ItemGetChannel.h"

#include "items/ItemLabels.h"
#include "player/CampaignProgress.h"
#include "player/GameUser.h"
#include "player/ItemKind.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr Size BOX{470, 563};
constexpr Size ROW{425, 113};
constexpr float FIRST_ROW = 372; // its upper edge
constexpr float ROW_STEP = 118;

constexpr Color RED{255, 0, 0};
const TextStyle TEXT{.color = Colors::MESSAGE};
const TextStyle FRAGMENT{.size = 25, .color = {254, 200, 103}};
const TextStyle TITLE{.size = 25, .color = {226, 219, 187}};
const TextStyle CAPTION{.size = 25, .color = {229, 223, 186}};
const TextStyle BATTLES{.size = 25, .color = {251, 199, 99}};
const TextStyle LOCKED{.size = 25, .color = Colors::TOO_MUCH};

void addItem(Node* box, int itemID)
{
    const std::string key = IntToStr(itemID);
    const int type = user->getBaseItemMap()[key]["item_type"].asInt();
    // An id that is itself a currency never gets the extra word, whatever type the item table
    // gives it.
    const bool fragment = (type == PET_FRAGMENT || type == CURRENCY_PACK) && !user->isMoneyTypeByID(itemID);

    box->add(user->getItemSpirte(key, false), {.at = {88, 445}});
    box->add(createLine({{createItemName(itemID, 25)}, {Label::create(fragment ? lang("suipian") : "", FRAGMENT)}}),
             {.at = {143, 464}, .anchor = MIDDLE_LEFT});
    box->add(createOwned(itemID, 20), {.at = {143, 424}, .anchor = MIDDLE_LEFT});
}

void addLevel(Node* row, const ItemSource& source)
{
    TextStyle battles = BATTLES;
    // Red marks an elite level with no battles left. Other levels keep the usual colour even at 0.
    if (isElite(source.id()) && battlesLeft(source.id()) == 0)
        battles.color = RED;
    row->add(
        createLine({{Label::create(lang("cishu"), CAPTION)}, {Label::create(battlesLeftText(source.id()), battles)}}),
        {.at = {18, 35}, .anchor = MIDDLE_LEFT});
    // A locked level still shows its battles, with this caption in addition.
    if (!source.isOpen())
        row->add(Label::create(formatText("[%s]", lang("weikaiqi")), LOCKED),
                 {.at = {ROW.width - 15, 81}, .anchor = MIDDLE_RIGHT});
}

Node* createRow(const ItemSource& source)
{
    Node* row = Node::create(ROW);
    row->add(NineSlice::create("ui_jinglguanli_kuang.png", ROW, {.top = 21, .bottom = 42, .left = 20, .right = 40}),
             {.anchor = BOTTOM_LEFT});
    row->add(Sprite::create("ui_liebiao_fenjiexian.png"), {.at = {0, 62}, .anchor = MIDDLE_LEFT});
    row->add(Sprite::create("ui_huodetuj_qianw.png"), {.at = {315, 35}, .anchor = MIDDLE_LEFT});
    row->add(Label::create(source.title(), TITLE), {.at = {18, 81}, .anchor = MIDDLE_LEFT});
    if (source.isLevel())
        addLevel(row, source);
    return row;
}
}

bool ItemGetChannel::init()
{
    // The drop is measured from the upper edge: 563 - 529 = 34.
    TitledPanel* panel = addPanel(this, {.size = BOX,
                                         .title = "ui_xiangqing_fenjiehuodezi.png",
                                         .titleDrop = BOX.height - 529,
                                         .closeButton = false,
                                         .shade = 102,
                                         .closesBeside = true});
    panel->add(NineSlice::create("ui_jianbiandi.png", {BOX.width, 113}), {.at = {0, 503}, .anchor = TOP_LEFT});
    addField(panel, 8, 370);
    addItem(panel, itemID);
    addSources(panel);
    return true;
}

void ItemGetChannel::addSources(TitledPanel* panel)
{
    const std::vector<ItemSource> sources = ItemSource::of(itemID);
    // The loop below then has nothing to add, and the text stands alone under the item.
    if (sources.empty())
        panel->add(Label::create(lang("itemjump1001"), TEXT), {.at = BOX.center()});
    float top = FIRST_ROW;
    for (const ItemSource& source : sources)
    {
        // Copied for the handler, which runs long after the loop's source is gone.
        const int id = source.id();
        panel->menu()->add(MenuItem::create(createRow(source), button(this, [this, id] { goToScene(id); })),
                           {.at = {BOX.width / 2, top}, .anchor = TOP_CENTER, .tag = id});
        // Rows hang from their upper edges at 372, 254 and 136, with 118 - 113 = 5 between them.
        // The third ends at 23, so the box has height for three.
        top -= ROW_STEP;
    }
}

// The campaign opens in place of the screen below, all else on this panel.
void ItemGetChannel::goToScene(int sourceID)
{
    const ItemSource source(sourceID);
    if (!source.leadsSomewhere())
        return;
    // The host also shows the tip, so for the campaign an obstacle appears on the screen and not
    // on this panel. Without a screen such a tap does nothing.
    BaseLayer* host = source.isCampaign() ? screenOf(this) : this;
    if (!host)
        return;
    if (const std::string obstacle = source.obstacle(); !obstacle.empty())
        return host->showTips(obstacle);
    source.openOn(host);
    // Set only once the source has been opened: a tap that met an obstacle leaves the earlier
    // target in place, and so does a source that is no level.
    if (source.isLevel())
        user->targetItemID = itemID;
}

void ItemGetChannel::close()
{
    // Looked up before closing, while the panel still belongs to the screen.
    BaseLayer* screen = screenOf(this);
    closePopup();
    if (!screen)
        return;
    // Runs after the popup has closed, the user's data first and the screen's own reaction second.
    // Without a screen, closing is all that happens.
    screen->updataUserInfo();
    screen->buyItemCallBack();
}
