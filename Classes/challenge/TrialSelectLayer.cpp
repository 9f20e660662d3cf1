/*
 * Prepares a fight: the player picks one of several opponents and arranges the team. Opening it
 * drops fallen pets from the team and sends the new formation if anybody is left; the answer to
 * that, or init itself for an empty team, asks for the floor. The floor's answer brings the
 * opponents and only then are cards and team bar built. A press on a card keeps its place in
 * chosen and asks for the battle, whose answer replaces the scene. The same place indexes robots,
 * card pictures and difficulties, so these must keep one order.
 */
#include "challenge/TrialSelectLayer.h"

#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "formation/FormationBar.h"
#include "items/PlayerLabels.h"
#include "net/JSONTools.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "ui/Line.h"
#include "ui/Screens.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr int CARD_MENU = 3, STRIP = 4, TEAM = 6; // tags on the way of guided steps to a card or a place
constexpr int PLACES = 6;
constexpr int GUIDED_PLACE = 18;

constexpr float TITLE_DROP = 40;
constexpr float STRIP_HEIGHT = 156;
constexpr Rect STRIP_MIDDLE{15, 75, 1, 6};
constexpr Vec2 ARRANGE{-220, 35}; // from the lower right corner
constexpr float HEALTH_Y = 40;

constexpr float CARD_STEP = 315, CARD_RISE = 45;
constexpr const char* CARDS[] = {"ui_daoguan_jueselv.png", "ui_daoguan_jueselan.png", "ui_daoguan_juesezi.png"};
constexpr const char* LOCKED_CARD = "ui_daoguan_juesehui.png";

const TextStyle STARS{.size = 35, .outline = {BLACK, 2}};
const TextStyle TEXT{.outline = {BLACK, 1}};

Value robotRow(int robot)
{
    return JSONTools::getInstance()->readJsonFromFile("TrialRobots.json")[IntToStr(robot)];
}

// Who has fallen stays behind. True if anybody is left.
bool dismissFallen()
{
    // The team is rebuilt from pets that have both a place and health left, and stored even if
    // that leaves it empty.
    ValueMap standing;
    for (const auto& [petID, place] : user->getUserEmbattleMapByKey(Formation::TOWER))
        if (place.asInt() > 0 && user->getTrialPetHp(petID) > 0)
            standing[petID] = place.asInt();
    user->setUserEmbattleMapByKey(Formation::TOWER, standing);
    return !standing.empty();
}
}

bool TrialSelectLayer::init()
{
    setTag(TAG);
    addFrame("ui_xbiaoti_xzdshou.png", TITLE_DROP);
    addBackButton();
    strip = add(NineSlice::create("ui_dibu_xiangq.png", {width(), STRIP_HEIGHT}, STRIP_MIDDLE),
                {.anchor = BOTTOM_LEFT, .tag = STRIP});
    // One request at a time: with a team, the floor is asked for only when the formation has been
    // answered. An empty team isn't sent.
    if (dismissFallen())
        ask([] { message->sendFormation(Formation::TOWER); });
    else
        enterFloor();
    eachHour([this] { // the map then asks which floor it is today
        tower.isCertain = false;
        close();
    });
    return true;
}

// --- The team

void TrialSelectLayer::addTeam()
{
    strip->add(createTextButton("buzhen", LARGE_GREEN_BUTTON, button(this, &TrialSelectLayer::arrange)),
               {.at = Vec2{width(), 0} + ARRANGE});
    // The ratio is an addition to the whole: 0.2 gives a factor of 1.2.
    team = strip->add(FormationBar::create(Formation::TOWER, {.powerFactor = 1 + user->getTrialPowerRatio()},
                                           button(this, [this](Node* place) { choosePet(place->tag()); })),
                      {.tag = TEAM});
    // The bars have a node of their own, so showHealth can clear them without touching the team.
    health = strip->add(Node::create());
    showHealth();
}

// Builds all bars anew and takes their x from the team bar, which must exist by then. Empty places
// get none.
void TrialSelectLayer::showHealth()
{
    health->removeChildren();
    for (int place = 1; place <= PLACES; ++place)
    {
        const std::string petID = user->getInEmbattlePetID(Formation::TOWER, place);
        if (petID.empty())
            continue;
        const Vec2 at{team->place(place).x, HEALTH_Y};
        health->add(Sprite::create("ui_zhandou_jindudi.png"), {.at = at});
        // Health is kept as a fraction, so 0.35 becomes 35 percent.
        health->add(ProgressBar::create("ui_zhandou_jindud.png"), {.at = at})
            ->setPercent(user->getTrialPetHp(petID) * 100);
    }
}

void TrialSelectLayer::updataUserInfo()
{
    TrialPopup::updataUserInfo();
    // The team appears only with the floor's answer, and an update may come before that.
    if (!team)
        return;
    team->refresh();
    showHealth();
}

void TrialSelectLayer::choosePet(int place)
{
    Screens::choosePet(this, Formation::TOWER, place, {});
}

void TrialSelectLayer::arrange()
{
    Screens::arrange(this, Formation::TOWER, {});
}

void TrialSelectLayer::clickButton(Node* sender)
{
    if (buttonsEnabled && sender->tag() == GUIDED_PLACE)
        choosePet(1);
}

// --- The opponents

void TrialSelectLayer::showOpponents()
{
    Menu* menu = add(Menu::create(), {.tag = CARD_MENU});
    const Vec2 middle = size().center() + Vec2{0, CARD_RISE};
    // Place 1 stands in the middle, 0 lies 315 to its left and 2 as far to its right. The place
    // becomes the tag by which fight finds the robot.
    for (int place = 0; place < int(robots.size()); ++place)
        menu->add(MenuItem::create(createOpponent(place), button(this, &TrialSelectLayer::fight)),
                  {.at = middle + Vec2{CARD_STEP * float(place - 1), 0}, .tag = place});
}

Node* TrialSelectLayer::createOpponent(int place) const
{
    const Robot& robot = robots[place];
    // An onlyRobot of 0 leaves all opponents open; any other value locks those with a different
    // id.
    if (onlyRobot != 0 && onlyRobot != robot.id)
        return Sprite::create(LOCKED_CARD);
    const Value row = robotRow(robot.id);
    Node* card = Sprite::create(CARDS[place]);
    const float middle = card->width() / 2;
    // The table holds one body for each place; an empty one leaves the card without a figure.
    const std::string body = row["vestari_am"][place].asString();
    if (!body.empty())
        card->add(SpineFile::createSpine(body), {.at = {middle, 120}})->playSpineAnimLoop("load");
    card->add(Label::create(robot.name, TEXT), {.at = {middle, 85}});
    card->add(createLine({{Sprite::create("ui_buzhen_xingji.png")},
                          {Label::create(user->getBaseSystemMap()["trial_get_stars"][place].asString(), STARS), 8}}),
              {.at = {middle, 32}});
    // The fraction is cut off, not rounded: 1001 at a strength of 1.25 gives 1251.25 and shows
    // 1251.
    const int power = int(row["power"].asFloat() * strength(place));
    card->add(createPower(power), {.at = {middle, card->height() - 32}});
    return card;
}

// The factor behind the power on the card also goes to the battle as trialLevelRatio, so both must
// come from here.
float TrialSelectLayer::strength(int place) const
{
    return tower.matchRatio() * tower.difficulties(floor)[place];
}

void TrialSelectLayer::fight(Node* opponent)
{
    const int robot = robots[opponent->tag()].id;
    // Tested before the lock, so with an empty team even a locked card shows the tip.
    if (user->getEmbattleCount(Formation::TOWER) == 0)
        return showTips(lang("xtts053"));
    if (onlyRobot != 0 && onlyRobot != robot)
        return;
    // Kept for enterBattle, which takes robot, strength and difficulty from it when the answer
    // comes.
    chosen = opponent->tag();
    ask([robot] { message->sendTrialToBattle(robot); });
}

// --- What the server answers

void TrialSelectLayer::answered(Package& reply)
{
    // The formation has been stored, so the floor can be asked for now. What remains after the two
    // tests is the floor's own answer.
    if (reply.command == EMBATTLE)
        return enterFloor();
    if (reply.command == TRIAL_TO_BATTLE)
        return enterBattle(reply);
    if (!readOpponents(reply))
        return;
    showOpponents();
    addTeam();
}

bool TrialSelectLayer::readOpponents(Package& reply)
{
    // Read in the order of the reply, into locals first, so that a broken reply leaves the
    // opponents as they were.
    const int tiles = reply.getInt(), only = reply.getInt();
    std::vector<Robot> found;
    reply.getList([&] {
        const int id = reply.getInt();
        found.push_back({id, reply.getUTF8()});
    });
    if (!reply.complete())
        return false;
    user->setTrialElement(tiles);
    onlyRobot = only;
    robots = std::move(found);
    // The limit only shortens the list and never pads it. A place is used as an index into CARDS,
    // so no more robots may remain than there are pictures.
    robots.resize(std::min<size_t>(robots.size(), TrialTower::CHOICES));
    return true;
}

void TrialSelectLayer::enterBattle(Package& reply)
{
    // Without a token there is no battle: it counts as a failed request, which also makes the
    // position in the tower uncertain.
    if (!takeBattleToken(reply))
        return requestFailed(reply.command); // a whole reply may hold none that can be read
    const Robot& robot = robots[chosen];
    Director::replaceScene(
        BattleScene::createSceneWithTrial({{"trialLevelID", floor},
                                           {"trialLevelRatio", strength(chosen)},
                                           {"trialLevelEmbattle", robotRow(robot.id)["vestari_location"]},
                                           {"trialLevelName", robot.name},
                                           {"trialLevelDiff", chosen}}));
}
