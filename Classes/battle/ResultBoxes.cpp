/*
 * Shows three boxes after a battle in the park or the league and has the server open them. A press
 * keeps the box's number in asked and sends a request; answered reads the reply, marks that box as
 * opened, rebuilds the panel and hands out the rewards. As refresh throws all children away, the
 * array opened is the lasting state and not the nodes. The park opens its boxes one by one for a
 * price, the league only one in all.
 */
#include "battle/ResultBoxes.h"

#include "battle/ResultPanels.h"
#include "items/Payment.h"
#include "items/Rewards.h"
#include "player/GameUser.h"
#include "ui/Effects.h"
#include "ui/Question.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr float STEP = 185;

// Boxes count from 0, so box 1 stands in the middle: on a panel 982 wide they are at 306, 491 and
// 676.
float middleOf(const Node* panel, int box)
{
    return panel->width() / 2 + STEP * float(box - 1);
}
}

bool ResultBoxes::areClosed() const
{
    return std::ranges::count(opened, true) == 0;
}

MenuItem* ResultBoxes::addBox(int box, float y, bool glows)
{
    Node* picture = Sprite::create(opened[box] ? "ui_jinglingley_baoxiangk.png" : "ui_jinglingley_baoxiangg.png");
    if (glows && !opened[box])
        picture->add(playForever("baoxiangkaiqi_", 0.03f), {.at = picture->size().center() - Vec2{0, 22}});
    // The tag brings the box's number to the press handlers, which read it from there.
    return menu->add(MenuItem::create(picture), {.at = {middleOf(this, box), y}, .tag = box});
}

namespace
{
// The first box holds what the battle has brought. The others cost diamonds, the last one is only for a perfect
// victory.
class ParkBoxes : public ResultBoxes
{
public:
    ParkBoxes(const ValueMap& result, Size size)
        : target(result["battleResultRaidID"].asInt()), isPerfect(result["battleResultPerfect"].asBool()),
          items(result["battleResultItem"].asVector())
    {
        // refresh places everything by the panel's width, so the size has to be set before init
        // runs.
        setSize(size);
        // Counts as opened from the start, so it's drawn open and press ignores it. This also
        // makes areClosed false for the park at all times.
        opened[0] = true;
    }

    bool init() override
    {
        refresh();
        return true;
    }

    void answered(Package& reply) override
    {
        // The diamonds come before the rewards in the reply. Both are read before it is checked,
        // so that an incomplete reply changes nothing here.
        const int diamonds = reply.getInt();
        const ValueVector rewards = readRewards(reply);
        if (!reply.complete())
            return;
        opened[asked] = true;
        // What the box held goes behind what the battle brought, in the same form, so that one row
        // can show both.
        for (const Value& item : resultItems(rewards))
            items.push_back(item);
        refresh();
        receiveRewards(screen(), rewards);
        user->diamond = diamonds;
    }

private:
    static constexpr const char* CAPTIONS[] = {"jltx008", "jltx019", "jltx009"};
    static constexpr int LAST = BOXES - 1;

    // The list of prices begins with the second box: box 1 reads entry 0 and box 2 reads entry 1.
    int price(int box) const { return box == 0 ? 0 : user->getBaseSystemMap()["vestari_park_price"][box - 1].asInt(); }

    void refresh()
    {
        removeChildren();
        menu = add(Menu::create(), {.tag = MENU});
        for (int box = 0; box < BOXES; ++box)
        {
            addCaption(box);
            addBox(box, 215, box < LAST || isPerfect)->setPressed(button(this, &ParkBoxes::press));
            addPrice(box);
        }
        addItems();
    }

    void addCaption(int box)
    {
        Node* plate = add(Sprite::create("ui_tanxianwenzidi.png"), {.at = {middleOf(this, box), 305}});
        plate->add(Label::create(lang(CAPTIONS[box]), {.size = 20, .color = RESULT_TEXT.color}),
                   {.at = plate->size().center()});
    }

    void addPrice(int box)
    {
        const Vec2 at{middleOf(this, box), 135};
        if (price(box) == 0)
        {
            add(Label::create(lang(Texts::FREE), {.size = 20, .color = RESULT_TEXT.color}), {.at = at});
            return;
        }
        add(Sprite::create(user->getMoneyIconSmall(MONEY_DIAMOND)), {.at = at, .anchor = MIDDLE_RIGHT, .scale = 0.7f});
        add(Label::create(formatText("x%d", price(box)), {.size = 18, .color = RESULT_TEXT.color}),
            {.at = at, .anchor = MIDDLE_LEFT});
    }

    // The last ones are in view.
    void addItems()
    {
        add(Sprite::create("ui_wenzi_huodewup.png"), {.at = {230, 85}, .anchor = MIDDLE_LEFT});
        ScrollView* row = add(createItemRow(items, {.at = {340, 20}, .size = {480, 96}, .first = 45}));
        row->setOffset(row->minOffset());
    }

    void press(Node* item)
    {
        const int box = item->tag();
        if (opened[box])
            return;
        // Comes before the check of the diamonds, so that nobody is told to pay for a box that
        // stays shut.
        if (box == LAST && !isPerfect)
            return screen()->showTips(lang("jltx010"));
        if (!canPay(screen(), {MONEY_DIAMOND, price(box)}, Texts::NO_DIAMONDS))
            return;
        // The box is remembered when the question is agreed to, not when it is put; a mere press
        // leaves asked as it was.
        const auto open = [this, box] {
            asked = box;
            screen()->ask([this] { message->sendPetParkBox(target, asked); });
        };
        askFirst(screen(), formatText(lang("xtqr017"), price(box)), {this, open}, {.size = {470, 235}});
    }

    const int target;
    const bool isPerfect;
    ValueVector items;
};

// One of three, for nothing.
class LeagueBoxes : public ResultBoxes
{
public:
    LeagueBoxes(const ValueMap& result, Size size) : score(result["battleResultLeagueScore"].asInt()) { setSize(size); }

    bool init() override
    {
        refresh();
        return true;
    }

    void answered(Package& reply) override
    {
        const ValueVector rewards = readRewards(reply);
        if (!reply.complete())
            return;
        opened[asked] = true;
        refresh();
        receiveRewards(screen(), rewards);
    }

private:
    void refresh()
    {
        removeChildren();
        menu = add(Menu::create(), {.tag = MENU});
        for (int box = 0; box < BOXES; ++box)
            addBox(box, 230, true)->setPressed(button(this, &LeagueBoxes::press));
        const TextStyle style{.size = 24, .color = RESULT_TEXT.color};
        add(Label::create(lang("jlls006"), style), {.at = {width() / 2, 138}});
        add(Label::create(formatText(lang("jlls017"), score), style), {.at = {width() / 2, 70}});
    }

    void press(Node* item)
    {
        // Once one box is open the other two no longer answer a press, though they go on glowing.
        if (!areClosed())
            return;
        asked = item->tag();
        // The server gets the value listed for this box, not its number; asked keeps the number
        // for answered.
        const int value = user->getBaseSystemMap()["league_box"][asked].asInt();
        screen()->ask([value] { message->sendLeagueBox(value); });
    }

    const int score;
};
}

ResultBoxes* ResultBoxes::create(BattleType type, const ValueMap& result, Size panel)
{
    if (type == BATTLE_PARK)
        return make<ParkBoxes>(result, panel);
    return type == BATTLE_LEAGUE ? make<LeagueBoxes>(result, panel) : nullptr;
}
