/*
 * Runs the park's screen in two steps, a list of targets and then the team for the chosen one.
 * Both are drawn into view, which each step empties first. The server's answer decides between
 * them: a target that is still offered keeps the team open, otherwise the list comes back. A
 * changed formation is sent before a battle or on the way out, so fight and close only note where
 * to go and leave the order to goOn, which answered calls again once the formation has been taken.
 */
#include "challenge/PetParkLayer.h"

#include "battle/BattleScene.h"
#include "battle/BattleToken.h"
#include "challenge/ParkTargets.h"
#include "formation/FormationBar.h"
#include "formation/FormationBoard.h"
#include "net/JSONTools.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/RulesDialog.h"
#include "ui/ScreenFrame.h"
#include "ui/Screens.h"
#include "ui/Texts.h"
#include "ui/TitledPanel.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag
{
    FIGHT = 7,
    RULES = 8
};

constexpr Size PANEL{890, 555};
constexpr float PANEL_DROP = 25;
constexpr float FIELD_BOTTOM = 40, FIELD_HEIGHT = 467;
constexpr Rect CARDS{20, 48, 850, 451};
constexpr int COLUMNS = 3;
constexpr float GAP = 5;
constexpr float FOOT = 23;

constexpr Vec2 BOARD{-40, 150}; // from the middle of the screen
constexpr Vec2 TARGET{45, 165}; // from the middle of its lower edge
constexpr float STRIP_HEIGHT = 156;
constexpr Rect STRIP_MIDDLE{15, 75, 1, 6};
constexpr Vec2 FIGHT_PLACE{-220, 35}; // from the lower right corner

const TextStyle TEXT{};

ValueMap table(const char* file)
{
    return JSONTools::getInstance()->readJsonFromFile(file);
}

int ticket()
{
    // The item that serves as a ticket is set in the system table, so both its icon and its number
    // in the bag are looked up by this id.
    return user->getBaseSystemMap()["vestari_park_itemID"].asInt();
}
}

bool PetParkLayer::init()
{
    setTag(TAG);
    targets = table("VestariParkMatching.json");
    // The full number of visits, from which answered subtracts those already made. It has to be
    // known before the first answer is read.
    visits = user->getBaseSystemMap()["vestari_park_times"].asInt();
    addScreenFrame(this, {.title = "ui_biaotizi_jlleyuan.png", .ground = "ui_jinglly_datu.png"});
    takeTouches({this, [this](const Touch& touch) {
                     // While the team is shown there is no list, and taps choose nothing.
                     if (const Node* card = list ? list->tappedRow(touch) : nullptr)
                         choose(card->name());
                 }});
    view = add(Node::create());
    keepCurrent([] { message->sendPetParkInfo(); });
    return true;
}

void PetParkLayer::showRules()
{
    std::vector<std::string> lines;
    for (const char* key : {"jltx011", "jltx012", "jltx013", "jltx014", "jltx015", "jltx016"})
        lines.push_back(lang(key));
    openPopup(RulesDialog::createSmall(lines, {520, 340}));
}

// --- Whom to visit

void PetParkLayer::showTargets(const std::vector<int>& pets)
{
    view->removeChildren();
    target.clear();
    TitledPanel* panel = view->add(TitledPanel::create({.size = PANEL}), {.at = size().center() - Vec2{0, PANEL_DROP}});
    addTitle(panel, Sprite::create("ui_tiaozhandjingl_biaotida.png"), {PANEL.width / 2, PANEL.height - 28});
    addField(panel, FIELD_BOTTOM, FIELD_HEIGHT, "ui_shurukuang.png");
    panel->menu()->add(MenuItem::create(Sprite::create("ui_tanhao.png"), button(this, &PetParkLayer::showRules)),
                       {.at = {PANEL.width - 50, PANEL.height - 30}, .tag = RULES});
    addTickets(panel);

    std::vector<Node*> cards;
    // A pet without a row in the table is left out. The number comes from the cards made so far,
    // so it has no gaps: of the pets 5, 9 and 12 with no row for 9, pet 12 gets number 2.
    for (const int pet : pets)
        if (const ValueMap row = targets[IntToStr(pet)].asMap(); !row.empty())
            cards.push_back(createParkCard(row, int(cards.size()) + 1));
    list = panel->add(ScrollView::create(CARDS.size()), {.at = CARDS.origin()});
    list->stackInColumns(COLUMNS, cards, GAP, GAP);
}

void PetParkLayer::addTickets(Node* panel)
{
    const std::string icon = user->getBaseItemMap()[IntToStr(ticket())]["icon"].asString();
    panel->add(Sprite::create(icon), {.at = {46, FOOT}, .scale = 0.5f});
    panel->add(Label::create(formatText("x%d", user->getItemNumberInBag(ticket())), TEXT),
               {.at = {68, FOOT}, .anchor = MIDDLE_LEFT});
    panel->add(Label::create(lang("jltx017"), TEXT), {.at = {PANEL.width - 25, FOOT}, .anchor = MIDDLE_RIGHT});
}

void PetParkLayer::choose(const std::string& petID)
{
    // Owning the pet or having a ticket is enough; only a player with neither is refused. The
    // ticket is just looked for here, not taken from the bag.
    if (!user->isUserHasPet(petID) && user->getItemNumberInBag(ticket()) == 0)
        return showTips(formatText(lang("jltx001"), lang(user->getPetName(petID))));
    target = petID;
    showTeam();
}

// --- With whom

void PetParkLayer::showTeam()
{
    view->removeChildren();
    // The list was removed with the other children of view. A pointer left behind would be
    // followed at the next tap.
    list = nullptr;
    // An empty park formation starts as a copy of the main one, before the bar and the board are
    // created for it. The copy counts as a change, or goOn would go to the battle without telling
    // the server.
    if (user->getEmbattleCount(Formation::PARK) == 0)
    {
        user->setUserEmbattleMapByKey(Formation::PARK, user->getUserEmbattleMapByKey(Formation::MAIN));
        changed = true;
    }
    addStrip();
    // A move on the board needs only the bar drawn anew, while a pet picked in choosePet concerns
    // both.
    const auto moved = [this] {
        changed = true;
        bar->refresh();
    };
    board = view->add(FormationBoard::create(Formation::PARK, {this, moved}),
                      {.at = size().center() + BOARD, .scale = 0.9f});
    view->add(createParkTarget(targets[target].asMap(), visitsLeft, visits, button(this, &PetParkLayer::showRules)),
              {.at = Vec2{width() / 2, 0} + TARGET});
}

void PetParkLayer::addStrip()
{
    Node* strip = view->add(NineSlice::create("ui_dibu_xiangq.png", {width(), STRIP_HEIGHT}, STRIP_MIDDLE),
                            {.anchor = BOTTOM_LEFT});
    bar = strip->add(
        FormationBar::create(Formation::PARK, {}, button(this, [this](Node* place) { choosePet(place->tag()); })));
    // Without visits left the team can still be arranged, but there is no button to fight.
    if (visitsLeft > 0)
        strip->add(createTextButton("jltx003", LARGE_GREEN_BUTTON, button(this, &PetParkLayer::fight)),
                   {.at = Vec2{width(), 0} + FIGHT_PLACE, .tag = FIGHT});
}

void PetParkLayer::choosePet(int place)
{
    // Runs when a pet has been picked, not when the choice opens, so looking without picking
    // leaves changed as it was.
    const auto chosen = [this](const std::string&) {
        changed = true;
        bar->refresh();
        board->refresh();
    };
    Screens::choosePet(this, Formation::PARK, place, {this, chosen});
}

// --- To the battle, or back. The server must know the formation first.

void PetParkLayer::fight()
{
    // Tested before fights is set, so a refusal sends nothing and the player stays with the team.
    if (user->getEmbattleCount(Formation::PARK) == 0)
        return showTips(lang("xtts053"));
    fights = true;
    goOn();
}

void PetParkLayer::close()
{
    user->setSyncRedTipsMap(Report::PARK, false);
    // Has to be set before goOn: if the formation is sent first, the answer to it must lead out of
    // the park and not into a battle.
    fights = false;
    goOn();
}

void PetParkLayer::goOn()
{
    // With a change to report, this only sends the formation. The answer clears changed and calls
    // goOn again, and that second run takes one of the two branches below.
    if (changed)
        ask([] { message->sendFormation(Formation::PARK); });
    else if (fights)
        ask([] { message->sendPetParkBattle(); });
    else
        leave();
}

// By the player's level, and harder with each visit.
float PetParkLayer::hardness() const
{
    float base = 0;
    for (const auto& [level, value] : table("VestariParkParameter.json"))
        if (StrToInt(level) <= user->level)
            base = value.asFloat() / 10'000;
    const ValueVector visitFactors = targets[target]["hard"].asVector();
    // The visits already made are the index: with 3 visits and 1 left it is 2, the third factor.
    // If the list has only two, the last one is used again. A base of 1.2, from a table value of
    // 12000, and a factor of 1.5 give 1.8.
    return base * visitFactors[std::min(visits - visitsLeft, visitFactors.size() - 1)].asFloat();
}

void PetParkLayer::startBattle(Package& reply) const
{
    if (!takeBattleToken(reply))
        return;
    // A copy, because hard is a list of factors in the table and a single number for the battle.
    // Written into targets itself, it would spoil the list for the next call of hardness.
    ValueMap row = targets[target].asMap();
    row["hard"] = hardness();
    Director::replaceScene(BattleScene::createSceneWithPark(row));
}

// --- What the server answers

void PetParkLayer::answered(Package& reply)
{
    if (reply.command == EMBATTLE)
    {
        // Cleared only when the answer is here; otherwise goOn would send the formation again
        // instead of going on.
        changed = false;
        return goOn();
    }
    if (reply.command == PET_PARK_BATTLE)
        return startBattle(reply);

    // Both values are read before complete is asked, and nothing on the screen changes unless it
    // agrees.
    const int visited = reply.getInt();
    const std::vector<int> pets = reply.getInts();
    if (!reply.complete())
        return;
    // The clamp keeps visitsLeft between 0 and visits: 5 visits made out of 3 leave 0, not -2.
    visitsLeft = visits - std::clamp(visited, 0, visits);
    // The team is drawn anew even if the target stays, since the panel and the button to fight
    // depend on visitsLeft.
    if (std::ranges::count(pets, StrToInt(target)))
        showTeam();
    else
        showTargets(pets);
}
