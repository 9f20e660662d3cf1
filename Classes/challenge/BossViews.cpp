/*
 * Builds the pieces of the boss's screen from a BossState: the figure with its name, the panels of
 * heroes and ranking, the box with time and health, and the switch. Each piece takes its values
 * when it is built; apart from the countdown, none follows later changes of the state. showHit()
 * works on the node that createFigure() returned: both reckon the figure's place from the window
 * in the same way, and the picture is found by its tag.
 */
#include "challenge/BossViews.h"

#include "items/PlayerLabels.h"
#include "items/RewardIcons.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/CountDown.h"
#include "ui/Line.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
// By this tag showHit() shakes the picture without the name plate, which hangs on the same node.
constexpr int FIGURE = 1; // the picture alone
constexpr float FIGURE_Y = 105;
constexpr float NAME_DROP = 115;

constexpr Size PANEL{415, 553};
constexpr Vec2 PANEL_PLACE{10, 25};
// Only this middle part of the picture is stretched, so the corners of the frame keep their shape.
constexpr Rect PANEL_MIDDLE{20, 20, 8, 8};

// Of the fight's heroes
constexpr Size BAND{396, 42};
constexpr float BAND_STEP = 160;
constexpr Rect BAND_MIDDLE{74, 20, 1, 2};
// Each stands some 75 beneath its band: 448 under 523, 290 under 363, 130 under 203. A change of
// BAND_STEP needs new values here.
constexpr float BEST_Y = 448, KILLER_Y = 290, GIFTS_Y = 130;
constexpr float HEAD_X = 65, HEAD_WIDTH = 76;
constexpr float NAME_WIDTH = 280;

// Of the ranking
constexpr Rect LIST{7, 8, 401, 536};
constexpr Rect LIST_MIDDLE{22, 267, 2, 2};
constexpr float PLACE_X = 55, NAME_X = 165, DAMAGE_X = 305;
// Centred on 165, a name of full width reaches from 100 to 230, which keeps it clear of the place
// at 55 and the damage around 305.
constexpr float COLUMN = 130; // as wide as names may be
constexpr float FIRST_ROW = 426, ROW_STEP = 44;
// The tenth row lies at 426 - 9 * 44 = 30, just above the lower edge; an eleventh would fall out
// of the list.
constexpr int ROWS = 10;

constexpr float BOX_TEXTS = 28;

const TextStyle NOBODY{.size = 25, .outline = {BLACK, 2}};
const TextStyle NAME{.size = 22, .outline = {BLACK, 1}};
const TextStyle DAMAGE{.size = 22, .color = {255, 253, 97}, .outline = {BLACK, 1}};
const TextStyle SAND{.color = Colors::PLAIN};
const TextStyle OUTLINED_SAND{.color = Colors::PLAIN, .outline = {BLACK, 1}};
const TextStyle HEAD{.size = 22, .color = {255, 244, 166}, .outline = {BLACK, 1}};
const TextStyle ROW{.size = 18, .outline = {BLACK, 1}};

Node* createPanel()
{
    Node* panel = NineSlice::create("ui_neirongdikuang.png", PANEL, PANEL_MIDDLE);
    panel->setAnchor(BOTTOM_LEFT);
    panel->setPosition(PANEL_PLACE);
    return panel;
}

void addBand(Node* panel, int place, const char* icon, const char* title)
{
    Node* band = panel->add(NineSlice::create("ui_shoul_titoudi.png", BAND, BAND_MIDDLE),
                            {.at = {PANEL.width / 2, PANEL.height - 30 - BAND_STEP * float(place)}});
    band->add(Sprite::create(icon), {.at = {25, BAND.height / 2}});
    band->add(Sprite::create(title), {.at = {78, BAND.height / 2}, .anchor = MIDDLE_LEFT});
}

void addHero(Node* panel, const std::optional<BossFighter>& hero, float y)
{
    // Until the server has named this hero, one line of text takes the place of head, name and
    // damage.
    if (!hero)
    {
        panel->add(Label::create(lang("sjboss21"), NOBODY), {.at = {PANEL.width / 2, y}});
        return;
    }
    Node* head = panel->add(createPlayerHead(hero->head), {.at = {HEAD_X, y}});
    head->setScale(scaleToWidth(head, HEAD_WIDTH));
    // The texts begin 10 to the right of the head, at 65 + 38 + 10 = 113. A name of full width
    // then ends at 393, within the panel's 415.
    const float x = HEAD_X + HEAD_WIDTH / 2 + 10;
    shrinkToWidth(panel->add(Label::create(user->getShowPlayerName(hero->name, hero->server), NAME),
                             {.at = {x, y + 20}, .anchor = MIDDLE_LEFT}),
                  NAME_WIDTH);
    panel->add(Label::create(formatText(lang("shanghai"), user->getDamageStr(hero->damage)), DAMAGE),
               {.at = {x, y - 18}, .anchor = MIDDLE_LEFT});
}

// The player's own line, the headings and the fighters all pass through here, which keeps their
// columns aligned. The place is a node because it can be a number or a picture.
void addRow(Node* list, float y, Node* place, const std::string& name, const std::string& damage,
            const TextStyle& style)
{
    list->add(place, {.at = {PLACE_X, y}});
    shrinkToWidth(list->add(Label::create(name, style), {.at = {NAME_X, y}}), COLUMN);
    list->add(Label::create(damage, style), {.at = {DAMAGE_X, y}});
}
}

Node* BossViews::createFigure(const BossState& boss)
{
    Node* place = Node::create();
    const Size window = Director::windowSize();
    // Positions are reckoned from the window's corner, so the returned node has to stay at the
    // origin for the figure to stand right.
    const float x = window.width / 2 + FIGURE_X;
    Node* figure = place->add(Sprite::createFromFile(boss.row["image"].asString()),
                              {.at = {x, FIGURE_Y}, .anchor = BOTTOM_CENTER, .tag = FIGURE});
    Node* plate = place->add(Sprite::create("ui_shoul_mcdi.png"), {.at = {x, window.height - NAME_DROP}});
    plate->add(Sprite::create(boss.row["name_png"].asString()), {.at = plate->size().center() - Vec2{0, 5}});
    // The sign and the gray go to the figure alone; the name plate is its sibling and keeps its
    // colours.
    if (boss.phase == BossState::ENDED)
    {
        figure->add(Sprite::create("ui_shoul_yijib.png"), {.at = figure->size().center()});
        grayOut(figure);
    }
    return place;
}

Node* BossViews::createHeroes(const BossState& boss)
{
    Node* panel = createPanel();
    addBand(panel, 0, "ui_shoul_titou_jibai_icon.png", "ui_shoul_titou_zuigaoosh.png");
    addBand(panel, 1, "ui_shoul_titou_zgsh_icon.png", "ui_shoul_titou_jibai.png");
    addBand(panel, 2, "ui_shoul_titou_jbjl_icon.png", "ui_shoul_titou_jibaijl.png");
    addHero(panel, boss.best, BEST_Y);
    addHero(panel, boss.killer, KILLER_Y);
    panel->add(createRewardIcons(rewardsIn(boss.row["beat_rewards"]), {.step = {95, 0}, .names = 16}),
               {.at = {HEAD_X, GIFTS_Y}});
    panel->add(Label::create(lang("sjboss4"), SAND), {.at = {PANEL.width / 2, 30}});
    return panel;
}

Node* BossViews::createRanking(const BossState& boss)
{
    Node* panel = createPanel();
    Node* list = panel->add(NineSlice::create("ui_shoul_paihangdi.png", LIST.size(), LIST_MIDDLE),
                            {.at = LIST.origin(), .anchor = BOTTOM_LEFT});
    // The player's own line stands at 503, above the headings at 464 and the first fighter at 426.
    // It is taken from ownDamage, so it is there even for a player who is not in the ranking.
    addRow(list, LIST.height - 33, Sprite::create("ui_ziji_icon.png"), user->nickName,
           user->getDamageStr(boss.ownDamage), HEAD);
    addRow(list, LIST.height - 72, Label::create(lang("mingci"), HEAD), lang("ghjm25"), lang("sjboss8"), HEAD);

    // A longer ranking is cut to ten, a shorter one leaves the lower rows empty.
    const int count = std::min(ROWS, int(boss.ranking.size()));
    for (int i = 0; i < count; ++i)
    {
        const BossFighter& fighter = boss.ranking[i];
        Node* place = Label::create(IntToStr(i + 1), ROW);
        // Name and server are compared together. The player's row shows the same sign as the line
        // at the top in place of its number.
        if (isSelf(fighter.name, fighter.server))
        {
            place = Sprite::create("ui_ziji_icon.png");
            place->setScale(0.7f);
        }
        addRow(list, FIRST_ROW - ROW_STEP * float(i), place, user->getShowPlayerName(fighter.name, fighter.server),
               user->getDamageStr(fighter.damage), ROW);
    }
    return panel;
}

Node* BossViews::createBox(const BossState& boss)
{
    const Size window = Director::windowSize();
    Node* box = Sprite::create("ui_shoul_duihuak.png");
    box->setAnchor(BOTTOM_RIGHT);
    box->setPosition({window.width - 10, window.height / 2 + 50});

    // The label is kept because the countdown starts where it ends, and its width depends on the
    // language: 120 wide, it puts the time at 28 + 120 = 148.
    const Node* until =
        box->add(Label::create(lang("sjboss11"), OUTLINED_SAND), {.at = {BOX_TEXTS, 100}, .anchor = MIDDLE_LEFT});
    // Nothing is captured, so the wording can be called for as long as the countdown runs, well
    // after this function has returned.
    const auto minutes = [](int seconds) { return user->getCountDownSecondStr(seconds); };
    box->add(CountDown::create(boss.endsAt, {.text = OUTLINED_SAND, .wording = minutes}),
             {.at = {until->x() + until->width(), 100}, .anchor = MIDDLE_LEFT});

    // Taken once for both the digits and the bar, so that the two agree.
    const int percent = boss.percentLeft();
    const Node* left =
        box->add(Label::create(lang("sjboss12"), OUTLINED_SAND), {.at = {BOX_TEXTS, 65}, .anchor = MIDDLE_LEFT});
    box->add(createSpriteTTF(formatText("%d%%", percent), "ui_shuzi_b"),
             {.at = {left->x() + left->width(), 65}, .anchor = MIDDLE_LEFT});
    const Vec2 bar{box->width() / 2, 30};
    box->add(Sprite::create("ui_shoul_jindutdi.png"), {.at = bar});
    box->add(ProgressBar::create("ui_shoul_jindut.png"), {.at = bar})->setPercent(float(percent));
    return box;
}

// The picture is chosen when the line is built; to show the other state it has to be built again.
Node* BossViews::createSwitch(bool isOn)
{
    Node* tick = Sprite::create(isOn ? "ui_shoul_gouxuan.png" : "ui_shoul_gouxuandi.png");
    Node* text = Label::create(lang("sjboss9"), SAND);
    return createLine({{tick}, {text, 5}});
}

void BossViews::showHit(Node* figure, int64_t damage)
{
    constexpr float FRAME = 1 / 30.f;
    // Each number is a step from the place before, not from home: the picture stands at -15, then
    // -2, then -19, and after the last step at -7.
    constexpr float SHAKES[] = {-15, 13, -17, 8, 7, -7, 0, -6, 10};
    const Size window = Director::windowSize();
    const Vec2 home{window.width / 2 + FIGURE_X, FIGURE_Y};
    // The number swells, shrinks, rises and fades within 23 frames, about 0.77 s, and then removes
    // itself, so that numbers of many hits do not pile up on the figure.
    figure->add(createSpriteTTF("-" + LongToStr(uint64_t(damage)), "ui_shuzi_"), {.at = {home.x, window.height / 2}})
        ->run({scaleTo(3 * FRAME, 2), delay(5 * FRAME), scaleTo(2 * FRAME, 1), moveBy(10 * FRAME, {0, 60}),
               fadeOut(3 * FRAME), removeSelf()});

    std::vector<Action> shake;
    Vec2 at = home;
    for (const float way : SHAKES)
    {
        at.x += way;
        // A move of no duration is a jump, and the delay holds it for one frame; the nine steps
        // take 0.3 s.
        shake.push_back(moveTo(0, at));
        shake.push_back(delay(FRAME));
    }
    // The steps do not add up to zero, so without this the picture would be left 7 to the left.
    shake.push_back(moveTo(0, home));
    Node* picture = figure->child(FIGURE);
    // A hit may come while the last one still shakes the picture. The old shake is stopped, and as
    // all places are reckoned from home and not from where the picture is, it cannot drift away.
    picture->stopActions();
    picture->run(sequence(shake));
}
