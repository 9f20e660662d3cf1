/*
 * Draws the tower as a row of floors in a list that scrolls sideways. Each call of fillPath throws
 * the old row away and builds a new one from the tower's state, so it can be called after any
 * change. Odd floors stand low and even ones high, with footprints between them, and the list
 * moves to the current floor if that lies out of view.
 */
#include "challenge/TrialPath.h"

#include "player/Numbers.h"
#include "ui/Effects.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"

namespace
{
constexpr float STEP = 170;
constexpr float LOWER = 130, UPPER = 330;
constexpr Vec2 FOOTPRINTS{100, 270}; // from a floor's place on the ground
constexpr float END = 50;
constexpr float BEFORE_CURRENT = 100; // what is seen of the floors below

const TextStyle NUMBER{.color = {89, 48, 16}, .outline = {{193, 120, 63}, 1}};

// What waits on the current floor moves.
Node* createPicture(const TrialTower& tower, int floor)
{
    // Only a current buff or box floor is animated. A battle floor shows the icon from its table
    // row even when it is current, as do floors passed or ahead.
    const auto kind = tower.kind(floor);
    if (floor == tower.floor && kind == TrialTower::BUFF)
        return playForever("shilian_chuansongmena_", 0.05f);
    if (floor == tower.floor && kind == TrialTower::BOX)
        return playForever("shilian_baoxiang_", 0.05f);
    return Sprite::create(tower.floorTable[IntToStr(floor)]["icon"].asString());
}

Node* addPlate(Node* marker, int floor, TrialTower::Kind kind)
{
    const Vec2 anchor = kind == TrialTower::BATTLE ? MIDDLE_LEFT
                        : kind == TrialTower::BUFF ? BOTTOM_CENTER
                                                   : BOTTOM_LEFT;
    Node* plate = marker->add(Sprite::create("ui_daoguan_cengs.png"),
                              {.at = {marker->width() / 2, marker->height()}, .anchor = anchor});
    plate->add(Label::create(formatText(lang("tgjm037"), floor), NUMBER), {.at = plate->size().center() + Vec2{0, 5}});
    return plate;
}

void addStamp(Node* marker, TrialTower::Kind kind)
{
    marker->add(Sprite::create("ui_daoguan_yiwancheng.png"),
                {.at = kind == TrialTower::BATTLE ? marker->size().center() : Vec2{10, 20}, .anchor = MIDDLE_LEFT});
}

Node* createFloor(const TrialTower& tower, int floor)
{
    const auto kind = tower.kind(floor);
    Node* marker = createPicture(tower, floor);
    // The map's tap handler reads the floor's number from this tag.
    marker->setTag(floor);
    marker->setGray(floor > tower.floor);
    if (floor < tower.floor)
        addStamp(marker, kind);
    const Node* plate = addPlate(marker, floor, kind);
    // The figure stands 30 to the left of the plate's edge, so the plate has to be placed before.
    if (floor == tower.floor)
    {
        const Rect box = plate->box();
        marker->add(SpineFile::createSpine("xuanguanxiaoguai"), {.at = {box.x - 30, box.y}})->playSpineAnimLoop("load");
    }
    return marker;
}

Node* createFootprints(int floors)
{
    Node* prints = Node::create();
    // Stops one short of the last floor, as prints lead from a floor to the next: 100 floors get
    // 99. The first lies at x = 100 + 170 = 270, between floor 1 at 170 and floor 2 at 340. The
    // remainder switches between pictures 1 and 0.
    for (int floor = 1; floor < floors; ++floor)
        prints->add(Sprite::create(formatText("ui_daoguan_tiao%d.png", floor % 2)),
                    {.at = FOOTPRINTS + Vec2{STEP * float(floor), 0}});
    return prints;
}
}

void fillPath(ScrollView* list, const TrialTower& tower)
{
    Node* container = list->container();
    container->removeChildren();
    container->add(createFootprints(tower.floors));
    const Node* current = nullptr;
    float end = 0;
    for (int floor = 1; floor <= tower.floors; ++floor)
    {
        // Floor 1 stands at (170, 130), floor 2 at (340, 330), floor 3 at (510, 130).
        const Node* marker =
            container->add(createFloor(tower, floor), {.at = {STEP * float(floor), floor % 2 == 1 ? LOWER : UPPER}});
        // Overwritten by each floor, so the last one decides how wide the content is.
        end = marker->x() + marker->width() / 2 + END;
        if (floor <= tower.floor)
            current = marker; // the last one, where all are done
    }
    // The content needs its full width before the list can move to a floor far along.
    list->setContentSize({end, TrialPath::HEIGHT});
    list->setOffset({});
    // Early floors that fit on the screen leave the list at its start. In a list 960 wide, a
    // marker 120 wide fits on floor 5, ending at 910, but not on floor 6, ending at 1080.
    if (current && current->x() + current->width() / 2 > list->width())
        list->reveal(current, BEFORE_CURRENT);
}
