/*
 * Fills the scrolling map with the chapters of one mode, each a picture with its name and a plate
 * of stars or a lock. create() sizes the map and lays the ground once. show() can then run for one
 * mode after another: it replaces the chapters, which carry their id as tag, and leaves the
 * untagged ground. moveTo() looks a chapter up by that tag, so show() must have run for its mode
 * first.
 */
#include "campaign/ChapterMap.h"

#include "campaign/ChapterStars.h"
#include "player/GameUser.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
constexpr float WORLD = 3750;
constexpr Vec2 LANDMARKS[] = {{708, 178},  {872, 202},  {1219, 328}, {1588, 230},
                              {1799, 332}, {2337, 143}, {2741, 335}, {3442, 280}};

constexpr int NAME_Z = 10, PLATE_Z = 2;
constexpr Size FOOT{150, 45};              // below a chapter's picture: its name and the plate
constexpr Vec2 SIGN{2, 14}, STATE{54, 13}; // on the plate
const TextStyle NAME{.size = 22, .outline = {BLACK, 1}};

// The newest one draws the eye.
Action pulse()
{
    return forever({scaleTo(0.3f, 1.04f), scaleTo(0.3f, 1), scaleTo(0.3f, 1.01f), scaleTo(0.3f, 1)});
}

Node* createPlate(bool isOpen, const ChapterStars& stars)
{
    Node* plate = Sprite::create("ui_fuben_neirongdi.png");
    plate->add(Sprite::create(isOpen ? "ui_fuben_xingji.png" : "ui_fuben_suo.png"), {.at = SIGN});
    plate->add(Label::create(isOpen ? formatText("%i/%i", stars.won, stars.all) : lang("weikaiqi")), {.at = STATE});
    return plate;
}
}

ChapterMap* ChapterMap::create()
{
    auto* map = make<ChapterMap>();
    map->setSize(Director::windowSize());
    // Needed before addGround(), which scales by it. A window 1.2 times as high as the design
    // gives 1.2, and a content 4500 wide.
    map->zoom = map->height() / DESIGN_SIZE.height;
    map->setContentSize({WORLD * map->zoom, map->height()});
    map->addGround();
    return map;
}

// On a node without a size, which takes no tap from the chapters.
void ChapterMap::addGround()
{
    Node* ground = container()->add(Node::create(), {.scale = zoom});
    float x = 0;
    // Tiles 1000 wide would start at 0, 1000, 2000 and 3000, the last one reaching past WORLD.
    while (x < WORLD)
    {
        const Node* tile = ground->add(Sprite::createFromFile(RaidMap::GROUND), {.at = {x, 0}, .anchor = BOTTOM_LEFT});
        // Without a width x would never grow and the loop would not end.
        if (tile->width() == 0)
            return;
        x += tile->width();
    }
    for (int i = 0; i < int(std::size(LANDMARKS)); ++i)
        ground->add(Sprite::create(formatText("fuben_point_%i.png", i + 1)), {.at = LANDMARKS[i]});
}

void ChapterMap::show(RaidMode mode)
{
    for (const Ref<Node>& child : container()->children())
        if (child->tag() != NO_TAG)
            child->removeFromParent();
    // Counted once for the whole map. A chapter that has no levels gets an entry of zeros from the
    // lookup below.
    std::map<int, ChapterStars> stars = ChapterStars::count();
    for (const auto& [id, row] : user->getBaseRaidMap())
        if (const int chapter = StrToInt(id); RaidMap::modeOf(chapter) == mode)
            container()->add(createChapter(chapter, row, stars[chapter]));
}

Node* ChapterMap::createChapter(int id, const Value& row, const ChapterStars& stars) const
{
    const std::string key = IntToStr(id);
    const bool isOpen = user->getRaidIsActivity(key);
    Sprite* icon = Sprite::create(row["icon"].asString() + ".png");
    Node* chapter = Node::create({std::max(icon->width(), FOOT.width), icon->height() + FOOT.height});
    chapter->setTag(id);
    chapter->setZ(row["zorder"].asInt());
    chapter->setAnchor(CENTER);
    // The table gives the middle of the picture, in units of the ground. The node also holds the
    // foot below the picture, so its own middle lies half a foot, 22.5, lower.
    chapter->setPosition(Vec2{row["icon_x"].asFloat(), row["icon_y"].asFloat()} * zoom - Vec2{0, FOOT.height / 2});

    const Vec2 foot{chapter->width() / 2, FOOT.height};
    chapter->add(icon, {.at = foot + Vec2{0, icon->height() / 2}});
    const std::string name = formatText(lang("fbxt049"), row["index"].asInt()) + " " + lang(row["name"].asString());
    chapter->add(Label::create(name, NAME), {.at = foot, .z = NAME_Z});
    chapter->add(createPlate(isOpen, stars), {.at = foot - Vec2{0, 30}, .z = PLATE_Z});

    if (!isOpen)
        SetNodeGray(icon, true);
    else if (key == user->getMaxActivityRaidID(chapterKind(id)))
        icon->run(pulse());
    return chapter;
}

void ChapterMap::moveTo(int chapterID)
{
    // With a window 1200 wide and the chapter at 1000, the offset is -700 and the chapter appears
    // at 300.
    if (const Node* chapter = container()->child(chapterID))
        setOffset({width() / 4 - chapter->x(), 0});
}
