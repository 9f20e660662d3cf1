/*
 * Draws both teams along a slanting seam and starts the battle between them. The player's
 * formation and the rival's map are first brought into the same form, Team, so that one set of
 * methods can draw either side, mirrored at the seam. The button checks the gold and asks the
 * server; its answer brings the new amount and the battle token, and only then does the scene
 * change.
 */
#include "arena/RivalReadyLayer.h"

#include "arena/FreePlace.h"
#include "arena/Opponents.h"
#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "items/Payment.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int ROWS = 3;
constexpr int PLACES[ROWS][2] = {{4, 1}, {5, 2}, {6, 3}}; // in each row; the one in front stands at the seam
constexpr float BAND_HEIGHT = 118, ROW_STEP = 130;
constexpr float SLANT = 35;                // of the seam, from row to row
constexpr float PET = 245, PET_STEP = 130; // from the seam
constexpr float TITLE_HEIGHT = 52;

constexpr float LINES[] = {90, 59, 28}; // in a row
constexpr Color NAME{86, 214, 255}, YELLOW{255, 255, 0};

TextStyle text(Color color = WHITE)
{
    return {.size = 24, .color = color, .outline = {BLACK, 1}};
}

// Where the two sides meet in the topmost row.
Vec2 seamIn(Size screen)
{
    // A screen of 1136 by 640 gives x = 588 and y = 294 + 130 = 424. The rows then lie at 424, 294
    // and 164, with the middle one halfway up the space below the title.
    return {screen.width / 2 + 20, (screen.height - TITLE_HEIGHT) / 2 + ROW_STEP};
}

void addNumber(Node* row, const char* sign, int number, Vec2 at)
{
    const Node* icon = row->add(Sprite::create(sign), {.at = at, .anchor = MIDDLE_LEFT});
    row->add(Label::create(IntToStr(number), text()), {.at = at + Vec2{icon->width() + 5, 0}, .anchor = MIDDLE_LEFT});
}
}

// One side as addTeam() needs it. Both makers fill it by the order of its fields, so moving a
// field means changing ownTeam() and rivalTeam() too. The pets are nodes ready to be added, so a
// Team serves for one drawing; a position that is missing from the map is a free place.
struct RivalReadyLayer::Team
{
    bool isOwn;
    std::string name;
    int level, server, power, firstStrike;
    std::map<int, Node*> pets; // by position
};

bool RivalReadyLayer::init()
{
    addScreenFrame(this, {.title = "ui_biaotizi_jinglwz.png", .shade = 200});
    addTeam(ownTeam());
    addTeam(rivalTeam());
    const Vec2 sign = seamIn(size()) + Vec2{40, 100};
    add(Sprite::create("ui_wangzuo_duizhan.png"), {.at = sign});
    add(Sprite::create("ui_wangzuo_wofang.png"), {.at = sign - Vec2{230, 20}});
    add(Sprite::create("ui_wangzuo_difang.png"), {.at = sign + Vec2{175, -20}});
    add(createTextButton("zhandou", BLUE_BUTTON, button(this, &RivalReadyLayer::fight)),
        {.at = {width() - 180, height() / 2 - 266}});
    takeTouches({});
    return true;
}

// --- The teams

RivalReadyLayer::Team RivalReadyLayer::ownTeam() const
{
    const char* formation = Formation::RIVALS;
    Team team{true,
              user->nickName,
              user->level,
              user->serverID,
              user->getPetTotalPower(formation),
              user->getPetTotalFirstValue(formation)};
    // Entries whose position is 0 or less take no place and are left out.
    for (const auto& [pet, position] : user->getUserEmbattleMapByKey(formation))
        if (position.asInt() > 0)
            team.pets[position.asInt()] = user->getPetSprite(pet);
    return team;
}

RivalReadyLayer::Team RivalReadyLayer::rivalTeam() const
{
    // firstStrike isn't given and so starts at 0, as the loop below needs for its sum.
    Team team{false, rival["name"].asString(), rival["lv"].asInt(), rival["serverID"].asInt(), rival["power"].asInt()};
    const bool isPlayers = rival["type"].asInt() == PLAYERS_TEAM;
    // The pets of a player bring their own value in the reply; those of the game's teams are
    // looked up in the table by their id.
    for (const auto& [id, pet] : rival["embattle"].asMap())
        team.firstStrike += isPlayers ? pet["petFirstValue"].asInt() : ring.monsters[id]["first_hand"].asInt();
    for (const auto& [position, pet] : petsOf(rival, ring.monsters))
        team.pets[position] = createPet(pet);
    return team;
}

// The player's rows end at the seam, those of the rival begin there.
void RivalReadyLayer::addTeam(const Team& team)
{
    const Vec2 seam = seamIn(size());
    Node* rows[ROWS];
    for (int i = 0; i < ROWS; ++i)
    {
        // Each row's end lies 35 further left than the one above. With the seam at 588 on a screen
        // 1136 wide, the player's rows are 588, 553 and 518 wide, the rival's 548, 583 and 618.
        const float end = seam.x - SLANT * float(i);
        const Size band{team.isOwn ? end : width() - end, BAND_HEIGHT};
        rows[i] =
            add(Node::create(band), {.at = {team.isOwn ? 0 : end, seam.y - ROW_STEP * float(i) - BAND_HEIGHT / 2}});
        rows[i]->add(NineSlice::create(team.isOwn ? "ui_wangzuo_lanf.png" : "ui_wangzuo_hongf.png", band),
                     {.at = band.center()});
        addPets(rows[i], team, PLACES[i]);
    }
    // The player's rows are widest at the top and the rival's at the bottom, so the texts take
    // rows 0 and 1 on one side and 1 and 2 on the other. They start 45 from the left edge of the
    // screen, or 235 from the right one.
    const int first = team.isOwn ? 0 : 1; // that has room for texts
    const auto left = [&](int row) { return team.isOwn ? 45 : rows[row]->width() - 235; };
    addFacts(rows[first], team, left(first));
    addNumber(rows[first + 1], "ui_wangzuo_zhanli.png", team.power, {left(first + 1), LINES[0]});
    addNumber(rows[first + 1], "ui_wangzuo_xianshou.png", team.firstStrike, {left(first + 1), LINES[1]});
}

// The distance is counted from the seam on either side: from the row's right end for the player,
// from its left end for the rival. In the topmost row place 4 comes first at 245, then place 1 at
// 245 - 130 = 115, nearer to the enemy.
void RivalReadyLayer::addPets(Node* row, const Team& team, const int (&places)[2])
{
    float way = PET;
    for (const int place : places)
    {
        const auto pet = team.pets.find(place);
        row->add(pet == team.pets.end() ? createFreePlace(place) : pet->second,
                 {.at = {team.isOwn ? row->width() - way : way, BAND_HEIGHT / 2}});
        way -= PET_STEP;
    }
}

void RivalReadyLayer::addFacts(Node* row, const Team& team, float left)
{
    const auto addLine = [row, left](float y, const std::string& words, Color color) {
        row->add(Label::create(words, text(color)), {.at = {left, y}, .anchor = MIDDLE_LEFT});
    };
    addLine(LINES[0], team.name, NAME);
    addLine(LINES[1], lang("phbjm003") + IntToStr(team.level), WHITE);
    addLine(LINES[2], formatText(lang("zzwzjm01"), team.server), YELLOW);
}

// --- The battle

void RivalReadyLayer::fight()
{
    // Nothing is taken off here; the new amount comes with the answer. The level may be the
    // throne's 13, which has its own price in the table.
    if (canPay(this, {MONEY_GOLD, ring.price(level)}, Texts::NO_GOLD))
        ask([this] { message->sendRivalBattle(level); });
}

void RivalReadyLayer::answered(Package& reply)
{
    // The gold stands before the token in the reply, so it is read first, but the player's amount
    // stays untouched until the token has been taken.
    const int gold = reply.getInt();
    if (!takeBattleToken(reply))
        return;
    user->gold = gold;
    updataUserInfo();
    // Comes last, as it replaces the scene this screen belongs to. levelIndex is the rival's place
    // in the list, counted from 1, or 1 for the holder of the throne.
    Director::replaceScene(BattleScene::createSceneWithRival(level, rival["levelIndex"].asInt(), rival));
}
