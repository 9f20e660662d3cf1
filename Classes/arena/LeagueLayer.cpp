/*
 * Shows the state of a league season: the ranking at the left, the player's own place, tickets and
 * buttons at the right. createLeague() reads the server's reply into a LeagueInfo, from which
 * init() builds everything once. Afterwards only the ticket count is redrawn. Buying goes from
 * buyTickets() through the amount dialog to the server and ends in answered(), which books the
 * result in the user's data and in info. Challenges and rewards open popups of their own.
 */
#include "arena/LeagueLayer.h"

#include "arena/LeagueRewards.h"
#include "arena/LeagueRow.h"
#include "arena/LeagueSelectLayer.h"
#include "city/PlayerCard.h"
#include "events/DaysLeft.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/Progress.h"
#include "ui/DayClock.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int BUY = 5; // a button

constexpr float PANEL_DROP = 20;
constexpr Rect LIST{30, 30, 635, 420};
constexpr float GAP = 10;
constexpr Vec2 NOBODY{350, 280};
constexpr float PLACE = 65;
constexpr LeagueColumns COLUMNS{.head = 145, .score = 550};

// Beside the list.
constexpr float LEFT = 690, MIDDLE = 795;
constexpr Vec2 CLOCK{774, 465};
constexpr Vec2 HEAD{MIDDLE, 395};
constexpr float RANK_Y = 325, SCORE_Y = 288, POWER_Y = 250;
constexpr float TICKETS_Y = 200, PICTURES_Y = 133, PICTURES_STEP = 74, CHALLENGE_Y = 55;

const TextStyle HINT{.size = 30};
const TextStyle FACT{.size = 24, .outline = {BLACK, 1}};
const TextStyle COUNT{.size = 22, .outline = {BLACK, 1}};
}

BaseLayer* LeagueLayer::createLeague(Package& reply)
{
    // A reply that is cut short gives no info, so no layer is made and the caller gets null.
    std::optional<LeagueInfo> info = readLeagueInfo(reply);
    return info ? make<LeagueLayer>(std::move(*info)) : nullptr;
}

// --- What is seen

bool LeagueLayer::init()
{
    setTag(TAG);
    addScreenFrame(this, {.title = "ui_biaotizi_jinglingliansai.png"});
    panel = add(Sprite::create("liansaibg.png"), {.at = size().center() - Vec2{0, PANEL_DROP}});
    addEventClock(panel->add(Node::create(), {.at = CLOCK, .scale = 0.9f}), {})->start(info.seasonEnd);
    addRanking();
    addOwnPlace();
    addButtons();
    takeTouches({this, &LeagueLayer::touched});
    return true;
}

void LeagueLayer::addRanking()
{
    list = panel->add(ScrollView::create(LIST.size()), {.at = LIST.origin()});
    std::vector<Node*> rows;
    for (const LeaguePlayer& player : info.ranking)
    {
        Node* row = createLeagueRow(player, COLUMNS);
        // The tag is set before the row is pushed and the place is drawn after it. So the first
        // row has tag 0, its index in info.ranking, but shows place 1.
        row->setTag(int(rows.size()));
        rows.push_back(row);
        row->add(createPlace(int(rows.size()), "liansai_rank_%d.png"), {.at = {PLACE, row->height() / 2}});
    }
    list->stack(rows, GAP, 0);
    if (rows.empty())
        panel->add(Label::create(lang("jlls018"), HINT), {.at = NOBODY});
}

void LeagueLayer::addOwnPlace()
{
    panel->add(createPlayerHead(user->headImage, user->level), {.at = HEAD, .scale = 0.8f});
    panel->add(Label::create(formatText("%s%d", lang("jjcjm011"), info.rank), FACT),
               {.at = {LEFT, RANK_Y}, .anchor = MIDDLE_LEFT});
    panel->add(Label::create(formatText("%s：%d", lang("jlls011"), info.score), FACT),
               {.at = {LEFT, SCORE_Y}, .anchor = MIDDLE_LEFT});
    panel->add(createPower(user->getPetTotalPower(Formation::MAIN), 0.6f),
               {.at = {LEFT, POWER_Y}, .anchor = MIDDLE_LEFT});
}

void LeagueLayer::addButtons()
{
    // The place counts steps from the middle of the column: -1 lies at 795 - 74 = 721, 0 at 795
    // and 1 at 869.
    const auto addPicture = [&](const char* picture, float place, auto pressed) {
        panel->add(MenuItem::create(Sprite::create(picture), button(this, pressed)),
                   {.at = {MIDDLE + PICTURES_STEP * place, PICTURES_Y}, .scale = 0.9f});
    };
    addPicture("meirijiangli.png", -1, [this] { openPopup(createLeagueRewards(info.rank, LeagueReward::DAILY)); });
    addPicture("saijijiangli.png", 0, [this] { openPopup(createLeagueRewards(info.rank, LeagueReward::OF_SEASON)); });
    addPicture("duihuan.png", 1, [this] { showTips(lang(Texts::NOT_OPEN_YET)); });
    panel->add(createTextButton("tiaozhan", ORANGE_BUTTON, button(this, &LeagueLayer::challenge)),
               {.at = {MIDDLE, CHALLENGE_Y}});

    Sprite* ticket = panel->add(Sprite::createFromFile("liansaimenpiao.png"),
                                {.at = {LEFT, TICKETS_Y}, .anchor = MIDDLE_LEFT, .scale = 0.6f});
    // Placed by the width of the ticket's box, so the number stays 8 beside the picture whatever
    // its size.
    ticketCount = panel->add(Label::create("", COUNT),
                             {.at = {LEFT + ticket->box().width + 8, TICKETS_Y}, .anchor = MIDDLE_LEFT});
    panel->add(MenuItem::create(Sprite::create("ui_public_ziyuan_anniou.png"), button(this, &LeagueLayer::buyTickets)),
               {.at = {LEFT + 120, TICKETS_Y}, .tag = BUY});
    // The label was created empty and gets its first number here.
    showTickets();
}

void LeagueLayer::showTickets()
{
    ticketCount->setText(IntToStr(tickets.owned()));
}

void LeagueLayer::updataUserInfo()
{
    // Overridden so that the ticket count is redrawn together with whatever the base class
    // refreshes.
    HttpDelegate::updataUserInfo();
    showTickets();
}

// --- What the player does

void LeagueLayer::touched(const Touch& touch)
{
    // A tap beside the rows gives no row. The tag is an index into info.ranking, so the ranking
    // must not be reordered while these rows are shown.
    if (const auto [row, part] = list->tapped(touch); row && part == LeagueRow::HEAD)
        showPlayerCard(this, info.ranking[row->tag()].player.id);
}

void LeagueLayer::challenge()
{
    openPopup(LeagueSelectLayer::create(tickets, info.price));
}

void LeagueLayer::buyTickets()
{
    // Stops before the dialog opens, so askHowMany() gets at least one ticket to offer. With a
    // limit of 10, 9 bought leave a choice of 1, and 10 bought lead to the tip.
    if (info.ticketsBought >= tickets.dailyLimit)
        return showTips(lang("xtts190"));
    const auto buy = [this](int amount) {
        // Kept in the layer because answered() needs the amount again to book the tickets.
        asked = amount;
        ask([this] { message->sendItemBuyQuickly(tickets.item, asked); });
    };
    openPopup(tickets.askHowMany(info.ticketsBought, {this, buy}));
}

void LeagueLayer::answered(Package& reply)
{
    const Balance left = readBalance(reply);
    if (!reply.complete())
        return;
    // The money is set to the balance that the server sent, while the tickets are booked by the
    // amount that was asked for. Nothing is booked if the reply was incomplete.
    user->setMoneyValueByType(left.type, left.amount);
    user->setItemNumberChange(tickets.item, asked);
    // Without this the next purchase in the same layer would still be measured against the old
    // count and could pass the daily limit.
    info.ticketsBought += asked;
    updataUserInfo();
    showTips(lang("jlls008"));
}
