#include "events/RechargeGiftLayer.h"

#include "events/RechargeTable.h"
#include "items/ItemDialog.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "ui/Line.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
// From the dearest pack, which stands on the right.
constexpr const char* CAPTIONS[] = {"meirongchongzhi3", "meirongchongzhi2", "meirongchongzhi1"};
constexpr float FROM_THE_RIGHT = 140, STEP = 260;
constexpr float PACK_Y = 214, BUTTON_Y = 50;
constexpr Size PACK{196, 265};

constexpr float ROW_HEIGHT = 36, EDGE = 10;
constexpr float ICON_SCALE = 0.35f, ICON_GAP = 5;

const TextStyle BOUGHT{.size = 22, .outline = {BLACK, 1}};
const TextStyle CONTENT{.outline = {BLACK, 1}};

// Its rewards, a line each.
Node* createContents(const ValueVector& rewards)
{
    std::vector<Node*> lines;
    float width = 0;
    for (int i = 0; i + 1 < rewards.size(); i += 2)
    {
        const std::string id = rewards[i].asString();
        Node* icon = user->getItemSpirte(id, false);
        icon->setScale(ICON_SCALE);
        const std::string text = formatText("%s x%d", user->getItemNameByID(id), rewards[i + 1].asInt());
        lines.push_back(createLine({{icon}, {Label::create(text, CONTENT), ICON_GAP}}));
        width = std::max(width, lines.back()->width());
    }
    const Size size{width + 2 * EDGE, ROW_HEIGHT * float(lines.size()) + 2 * EDGE};
    Node* box = NineSlice::create("ui_neirdi.png", size);
    for (size_t i = 0; i < lines.size(); ++i)
        box->add(lines[i], {.at = {EDGE, size.height - EDGE - ROW_HEIGHT * (float(i) + 0.5f)}, .anchor = MIDDLE_LEFT});
    return box;
}
}

bool RechargeGiftLayer::init()
{
    panel = addPanel(this, {.picture = "ui_meirichongzhi.png", .growth = 0});
    for (const Value& pack : giftPacks())
        if (packs.size() < int(std::size(CAPTIONS)))
            packs.push_back(pack);
    addPacks();
    ask([] { message->sendRechargeGiftInfo(); });
    return true;
}

float RechargeGiftLayer::middleOf(int place) const
{
    return panel->width() - FROM_THE_RIGHT - STEP * float(place);
}

void RechargeGiftLayer::addPacks()
{
    for (int i = 0; i < packs.size(); ++i)
        showWhileHeld(panel->add(Node::create(PACK), {.at = {middleOf(i), PACK_Y}, .anchor = CENTER}),
                      [this, i](const Touch&) { return createContents(packs[i]["rewards"].asVector()); });
}

void RechargeGiftLayer::showButtons()
{
    if (buttons)
        buttons->removeFromParent();
    buttons = panel->add(Menu::create());
    for (int i = 0; i < packs.size(); ++i)
    {
        const Vec2 at{middleOf(i), BUTTON_Y};
        const int id = packs[i]["id"].asInt();
        if (bought.contains(id))
            buttons->add(Label::create(lang("meirongchongzhi4"), BOUGHT), {.at = at});
        else
            buttons->add(MenuItem::create(createMenuSprite(CAPTIONS[i], 4), button(this, [this, i] { buy(packs[i]); })),
                         {.at = at, .tag = id});
    }
}

// --- What the server answers

void RechargeGiftLayer::answered(Package& reply)
{
    if (!isUnderWay(reply))
        readPacks(reply);
}

// What was bought before, and what is in each pack now.
void RechargeGiftLayer::readPacks(Package& reply)
{
    const std::vector<int> ids = reply.getInts();
    std::map<int, ValueVector> contents;
    reply.getList([&] {
        const int id = reply.getInt();
        contents[id] = readRewards(reply);
    });
    if (!reply.complete())
        return;
    bought = {ids.begin(), ids.end()};
    for (int i = 0; i < packs.size(); ++i)
        if (const auto content = contents.find(packs[i]["id"].asInt()); content != contents.end())
            packs[i]["rewards"] = content->second;
    showButtons();
}

void RechargeGiftLayer::goodsArrived(Package& reply)
{
    const int diamonds = reply.getInt();
    const ValueVector rewards = readRewards(reply);
    if (!reply.complete())
        return;
    user->diamond = diamonds;
    bought.insert(goods()["id"].asInt());
    showButtons();
    receiveRewards(this, rewards);
}
