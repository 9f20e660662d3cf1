/*
 * Builds the frame of the reward panel and fills it by type of battle. The panel must have the
 * size from rewardsSize first, as frame, figures and prizes are placed by it. Items travel as maps
 * of id and count: resultItems makes them from a list of rewards, and createItemRow turns them
 * into the flat list from which the icons are made. The boxes of the park use these two as well.
 */
#include "battle/ResultPanels.h"
#include "items/RewardIcons.h"
#include "player/Amounts.h"
#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr float WIDTH = 982;
// Indexed by the battle's type, so the entries must keep the order of that enum. A type added at
// its end without a height here would get 0.
constexpr float HEIGHTS[BATTLE_TYPES] = {
    0,
    380, // campaign
    380, // arena
    300, // challenge
    300, // trial
    382, // park
    300, // world boss
    300, // rival
    300, // guild raid
    260, // endless
    360, // league
};

constexpr float ICONS_Y = 50; // in the row
constexpr float CURRENCY_Y = 160, DROPS_Y = 85;
constexpr float CAPTION_X = 285;
const TextStyle AMOUNT{.size = 25, .color = {230, 223, 160}};
const TextStyle DOUBLED{.size = 22, .color = {255, 0, 0}};

const char* titleOf(BattleType type, const ValueMap& result)
{
    if (type == BATTLE_TRIAL)
        return "ui_biaoti_tiguancg.png";
    if (type == BATTLE_PARK)
        return result["battleResultPerfect"].asBool() ? "ui_tanxianwanmei.png" : "ui_tanxiansli.png";
    return "ui_biaoti_huodejl.png";
}

void addFrame(Node* panel, const char* title)
{
    const float middle = panel->width() / 2;
    // The picture is half of an ornament with its right edge on the panel's middle; mirrored about
    // that edge it gives the other half.
    for (const float side : {1.f, -1.f})
        panel
            ->add(Sprite::create("ui_texiaotanchuangdits.png"),
                  {.at = {middle, panel->height() - 40}, .anchor = BOTTOM_RIGHT})
            ->setScale(side, 1);
    addResultBoard(panel, "ui_jinjiedadiban.png");

    Node* ribbon = panel->add(Sprite::create("ui_shidaidi.png"), {.at = {middle, panel->height() + 40}});
    Node* name = ribbon->add(Sprite::create(title), {.at = {ribbon->width() / 2, 68}, .scale = 3});
    name->setOpacity(0);
    // After 0.15 seconds the title appears at three times its size and springs back to 1.
    name->run({delay(0.15f), together({fadeIn(0.05f), elasticOut(scaleTo(0.8f, 1), 1)})});
}

// --- Currencies and drops

struct Currency
{
    std::string icon;
    int amount;
    float scale = 0.7f;
};

void addCurrencies(Node* panel, float x, const std::vector<Currency>& currencies)
{
    for (const Currency& currency : currencies)
    {
        // width() leaves the scale out, so it is multiplied in before x moves on. An icon 50 wide
        // at 0.7 takes 35, and with the gap of 10 its amount starts 45 further right. In this way
        // long numbers don't run into the next icon.
        const Node* icon = panel->add(Sprite::create(currency.icon),
                                      {.at = {x, CURRENCY_Y}, .anchor = MIDDLE_LEFT, .scale = currency.scale});
        x += icon->width() * currency.scale + 10;
        const Node* amount = panel->add(Label::create(IntToStr(currency.amount), AMOUNT),
                                        {.at = {x, CURRENCY_Y}, .anchor = MIDDLE_LEFT});
        x += amount->width() + 25;
    }
}

std::vector<Currency> currenciesOf(BattleType type, const ValueMap& result)
{
    if (type == BATTLE_CAMPAIGN)
        return {{"ui_expicon.png", result["battleResultExp"].asInt(), 1},
                {user->getMoneyIconSmall(MONEY_GOLD), result["battleResultGold"].asInt()}};
    if (type == BATTLE_ENDLESS)
        return {{user->getMoneyIconSmall(MONEY_BATTLE), result["battleResultInfiniteScore"].asInt(), 0.9f}};
    std::vector<Currency> won{{user->getMoneyIconSmall(MONEY_GOLD), result["battleResultGold"].asInt()},
                              {user->getMoneyIconSmall(MONEY_ARENA), result["battleResultJJCBi"].asInt()},
                              {user->getMoneyIconSmall(MONEY_DIAMOND), result["battleResultDiamond"].asInt()}};
    // What brought nothing is left out, whereas the campaign and the endless battle above show
    // their amounts even at 0.
    std::erase_if(won, [](const Currency& currency) { return currency.amount < 1; });
    return won;
}

void addWinnings(Node* panel, BattleType type, const ValueMap& result)
{
    addCurrencies(panel, type == BATTLE_CAMPAIGN ? 360 : 375, currenciesOf(type, result));
    panel->add(Sprite::create("ui_wenzi_jiangli.png"), {.at = {CAPTION_X, CURRENCY_Y}, .anchor = MIDDLE_LEFT});
    const Node* drops =
        panel->add(Sprite::create("ui_wenzi_diaoluo.png"), {.at = {CAPTION_X, DROPS_Y}, .anchor = MIDDLE_LEFT});
    // The note is centred under the caption of the drops, whatever the width of that picture.
    if (result["battleResultDouble"].asBool())
        panel->add(Label::create(lang("fanbei"), DOUBLED), {.at = {CAPTION_X + drops->width() / 2, 50}});
    panel->add(createItemRow(result["battleResultItem"].asVector(),
                             {.at = {340, 30}, .areFirst = result["battleResultFirst"].asBool()}));
}

// Of a battle that counts damage: gold or things, never both.
void addPrize(Node* panel, const ValueMap& result)
{
    const ValueVector items = result["battleResultItem"].asVector();
    // Where the result has both, the gold is shown and the things are not; where it has neither,
    // nothing is added.
    if (const int gold = result["battleResultGold"].asInt(); gold > 0)
    {
        // Measured from the top like the lines of showDamage at 90 and 160, so it follows below
        // them.
        Node* caption = panel->add(Sprite::create("ui_wenzi_jiangli.png"),
                                   {.at = {380, panel->height() - 230}, .anchor = MIDDLE_LEFT});
        Node* icon = caption->add(Sprite::create(user->getMoneyIconSmall(MONEY_GOLD)),
                                  {.at = {caption->width() + 15, caption->height() / 2}, .anchor = MIDDLE_LEFT});
        icon->add(Label::create(IntToStr(gold), {.size = 28, .color = RESULT_TEXT.color}),
                  {.at = {icon->width() + 5, icon->height() / 2}, .anchor = MIDDLE_LEFT});
    }
    else if (!items.empty())
    {
        const float y = panel->height() - 220;
        panel->add(Sprite::create("ui_wenzi_huodewup.png"), {.at = {230, y}, .anchor = MIDDLE_LEFT});
        panel->add(createItemRow(items, {.at = {330, y - 60}, .step = 100}));
    }
}
}

NineSlice* addResultBoard(Node* panel, const std::string& picture)
{
    // The part of the picture that stretches; the borders around it keep their thickness.
    constexpr Rect MIDDLE{245, 45, 1, 6};
    const Size half{panel->width() / 2, panel->height()};
    const auto add = [&] {
        return panel->add(NineSlice::create(picture, half, MIDDLE),
                          {.at = panel->size().center(), .anchor = MIDDLE_RIGHT});
    };
    // Both halves have their right edge on the panel's middle. The first is mirrored about it and
    // covers the right side. The second is returned as it is, so that what a caller adds to it
    // isn't mirrored.
    add()->setScale(-1, 1);
    return add();
}

ValueVector resultItems(const ValueVector& rewards, std::initializer_list<int> shownApart)
{
    ValueVector items;
    // The keys must be those that createItemRow reads, as these maps end up in the same row as the
    // battle's own items.
    for (const auto& [id, count] : amountsIn(rewards))
        if (std::ranges::count(shownApart, id) == 0)
            items.push_back(ValueMap{{"battleResultItemID", id}, {"battleResultItemCount", count}});
    return items;
}

ScrollView* createItemRow(const ValueVector& items, const ItemRowLook& look)
{
    ValueVector rewards;
    for (const Value& item : items)
    {
        rewards.push_back(item["battleResultItemID"]);
        rewards.push_back(item["battleResultItemCount"]);
    }
    Node* icons = createRewardIcons(rewards, {.step = {look.step, 0}, .scale = 1, .tells = false});
    // The flag holds for the whole row, so each icon gets the mark in its upper right corner.
    if (look.areFirst)
        for (const Ref<Node>& icon : icons->children())
            icon->add(Sprite::create("ui_shouci.png"), {.at = {icon->width(), icon->height()}, .anchor = TOP_RIGHT});

    ScrollView* row = ScrollView::create(look.size, Scroll::HORIZONTAL);
    row->setPosition(look.at);
    row->container()->add(icons, {.at = {look.first, ICONS_Y}});
    // The content ends half a step behind the middle of the last icon. With the default look, 5
    // items need 60 + 90 * 4.5 = 465, more than the 430 in view, so the row scrolls; 4 need only
    // 375. A short or empty row keeps the width of the view.
    const float end = look.first + look.step * (float(items.size()) - 0.5f);
    row->setContentSize({std::max(look.size.width, end), look.size.height});
    return row;
}

Size rewardsSize(BattleType type)
{
    return {WIDTH, HEIGHTS[type]};
}

void showRewards(Node* panel, BattleType type, const ValueMap& result)
{
    addFrame(panel, titleOf(type, result));
    showFigures(panel, type, result);
    // A battle in the park, the league, a trial or against a rival gets no prizes here. For the
    // first two, ResultBoxes makes the boxes.
    if (type == BATTLE_CAMPAIGN || type == BATTLE_ARENA || type == BATTLE_ENDLESS)
        addWinnings(panel, type, result);
    else if (type == BATTLE_CHALLENGE || type == BATTLE_WORLD_BOSS || type == BATTLE_GUILD_RAID)
        addPrize(panel, result);
}
