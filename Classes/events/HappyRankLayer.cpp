/*
 * Shows a race between players on three pages behind tabs: rewards, ranking and rules. One class
 * serves two races, which differ in the Race description and the order that asks for the ranking.
 * The rewards page needs nothing from the server, so it is shown at once while the question is on
 * its way. The answer stores the racers and builds the current page anew; switching tabs later
 * uses the stored racers without asking again.
 */
#include "events/HappyRankLayer.h"

#include "city/MainCity.h"
#include "events/DaysLeft.h"
#include "player/Feature.h"
#include "player/GameUser.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
// The layer keeps a reference to its race, so a race must outlive it. These constants last as long
// as the program.
constexpr Race FOR_POWER{.title = "ui_tisheng_dianxiong.png",
                         .table = "PowerRank.json",
                         .notice = "zhanlizhiwangmianban",
                         .heading = "zhandouli",
                         .icon = "ui_zhandoulitu.png",
                         .rules = "zhanlizhiwang"};
constexpr Race THROUGH_CAMPAIGN{.title = "ui_tisheng_daishu.png",
                                .table = "BattleRank.json",
                                .notice = "chongguanzhiwangmianban",
                                .heading = "phbjm015",
                                .icon = "ui_buzhen_xingji.png",
                                .rules = "chongguanzhiwang"};

enum Tab
{
    REWARDS = 1,
    RANKING = 2,
    RULES = 3
};
// The tag by which showPage() finds the page it has to replace.
constexpr int PAGE = 5;

// On the panel.
constexpr Vec2 TABS{98, 368};
constexpr Vec2 PAGE_PLACE{33, 22};
constexpr Vec2 TITLE_DROP{10, 70}; // from the upper left corner
constexpr Vec2 DAYS{570, 392};

const TextStyle TAB{.size = 22, .color = {237, 208, 188}, .outline = {BLACK, 1}};
const TextStyle SELECTED_TAB{.size = 22, .outline = {BLACK, 1}};
}

HappyRankLayer* HappyRankLayer::createWithZhanLi()
{
    // The race and the order must match: the order decides whose numbers arrive, the race how they
    // are presented.
    return make<HappyRankLayer>(FOR_POWER, OPEN_SERVICE_POWER);
}

HappyRankLayer* HappyRankLayer::createWithChongGuan()
{
    return make<HappyRankLayer>(THROUGH_CAMPAIGN, OPEN_SERVICE_LEVELS);
}

bool HappyRankLayer::init()
{
    panel = addPanel(this, {.picture = "ui_tisheng_di.png", .corner = {15, 15}, .growth = 0, .shift = {0, -20}});
    panel->add(Sprite::create(race.title),
               {.at = {TITLE_DROP.x, panel->height() - TITLE_DROP.y}, .anchor = BOTTOM_LEFT});
    tabs.fill(panel->menu(), {{REWARDS, "huodongjiangli"}, {RANKING, "huodongpaihang"}, {RULES, "huodongguize"}},
              {.at = TABS,
               .anchor = BOTTOM_CENTER,
               .step = {132, 0},
               .normal = "ui_kh_shuzi_yeqianl.png",
               .selected = "ui_kh_shuzi_yeqianh.png",
               .normalCaption = TAB,
               .selectedCaption = SELECTED_TAB,
               .captionDrop = 0,
               .pressed = button(this, &HappyRankLayer::choose)});
    showPage(REWARDS);
    ask([this] { message->sendOneOrder(question); });
    return true;
}

// --- Pages

void HappyRankLayer::choose(Node* tab)
{
    // The check stands here and not in showPage(), because answered() needs to rebuild the page
    // that is already selected.
    if (tab->tag() != tabs.selected())
        showPage(tab->tag());
}

void HappyRankLayer::showPage(int tag)
{
    tabs.select(tag);
    // At most one page exists at a time; the old one goes before the new one takes its tag.
    panel->remove(PAGE);
    panel->add(createPage(tag), {.at = PAGE_PLACE, .tag = PAGE});
}

Node* HappyRankLayer::createPage(int tag)
{
    if (tag == REWARDS)
        return createRaceRewards(race);
    if (tag == RULES)
        return createRaceRules(race);
    // An empty text means that the rankings are open to this player. Until the answer arrives the
    // ranking is built from an empty list of racers.
    const std::string lock = user->getOpenLvLimit(Feature::RANKINGS);
    return lock.empty() ? createRaceRanking(race, racers) : createWayToRanking();
}

// The campaign opens the rankings.
Node* HappyRankLayer::createWayToRanking()
{
    Node* page = Node::create(RACE_PAGE);
    const Vec2 middle = page->size().center();
    page->add(Label::create(lang("huodongpaiming1"), SELECTED_TAB), {.at = middle + Vec2{0, 60}});
    page->add(createTextButton("quzhengzhan", BLUE_BUTTON, button(this, &HappyRankLayer::toCampaign)),
              {.at = middle - Vec2{0, 40}});
    return page;
}

void HappyRankLayer::toCampaign()
{
    // After closing, nothing of this object is used any more; the city is reached through its
    // static getter. If there is no city, the layer just closes.
    close();
    if (MainCity* city = MainCity::getInstance())
        city->toRaid();
}

// --- What the server answers

void HappyRankLayer::answered(Package& reply)
{
    const int day = reply.getInt();
    std::vector<Racer> all;
    reply.getList([&] {
        // The name, the level and a last number are read in the order they were sent. The braces
        // below evaluate from left to right, so the final read comes last.
        std::string name = reply.getUTF8();
        const int level = reply.getInt();
        all.push_back({std::move(name), level, reply.getInt()});
    });
    // The racers are collected in a local list, so an incomplete reply changes neither the stored
    // ones nor the page.
    if (!reply.complete())
        return;

    racers = std::move(all);
    // No earlier label is removed first, which works because init() is the one place that asks.
    panel->add(createDaysLeft(day), {.at = DAYS, .anchor = MIDDLE_LEFT});
    showPage(tabs.selected());
}
