/*
 * Draws the battle's row of element tiles and keeps the sprites in step with the numbers in
 * battle->petRow: a sprite's index in tiles is its place in the row, and its tag is its element.
 * When fighters come or fall, updateElementLabel matches the sprites against the row and shatters
 * those that no longer belong. After that moveElementAnim closes the gaps and checkElementEff
 * frames the runs and lifts the lock. These delayed steps share one action tag, so closeGaps can
 * cut them short.
 */
#include "battle/ComboSkillLayer.h"

#include "battle/BattleScene.h"
#include "ui/Utils.h"

namespace
{
constexpr float STEP = 100;       // from tile to tile
constexpr float FIRST_TILE = 135; // from the right edge
constexpr float TILES_Y = 85;
constexpr Vec2 ENTRANCE{120, TILES_Y}; // of new tiles, beside the preview
constexpr Vec2 PREVIEW_AT{75, 70};

constexpr float COUNTERS_X = 220, COUNTERS_STEP = 115, COUNTERS_Y = 17;
constexpr int COUNTER_GAP = 20;
const TextStyle COUNT{.size = 22, .outline = {BLACK, 1}};

// The frame around a run glows, stronger around a long one.
constexpr int HIGH_COMBO = 5;
constexpr int GLOW_FRAMES = 21;
constexpr float FRAME_MARGIN = 46, FRAME_HEIGHT = 146;
constexpr Rect FRAME_MIDDLE{75, 75, 6, 3};

constexpr int CLOSE_GAPS = 1; // an action
constexpr float SHATTER = 0.6f;
constexpr float CLOSING = 0.2f;

const char* glowOf(int length)
{
    return length >= HIGH_COMBO ? "gaojiyuansukuang_%d.png" : "waikuang_yuansu_%d.png";
}
}

bool ComboSkillLayer::init()
{
    setPosition({0, -HEIGHT});
    setVisible(false);
    initSkillUI();
    frames = add(Node::create(), {.z = 1});
    selected = add(Node::create(), {.z = 1});
    addCounters();
    // One picture every three frames: the 21 pictures of the glow come round in 63 frames.
    every(3 * Director::frameInterval(), "glow", [this](float) { updateEffect(); });
    initTouch();
    return true;
}

void ComboSkillLayer::initSkillUI()
{
    const float middle = width() / 2;
    add(NineSlice::create("ui_yuansudi.png", {width(), HEIGHT}, Rect{7, 70, 2, 3}), {.anchor = BOTTOM_LEFT});
    const auto mirror = [this](const std::string& picture, float x, float y, Vec2 anchor) {
        // The picture flips about its anchor: with BOTTOM_LEFT at the right edge it reaches from
        // there to the left.
        add(Sprite::create(picture), {.at = {x, y}, .anchor = anchor})->setScale(-1, 1);
    };
    const Sprite* corner = add(Sprite::create("ui_kuang1.png"), {.anchor = BOTTOM_LEFT});
    mirror("ui_kuang1.png", width(), 0, BOTTOM_LEFT);
    add(Sprite::create("ui_kuang3.png"), {.at = {middle, 135}, .anchor = BOTTOM_CENTER});
    add(Sprite::create("ui_kuang2.png"), {.at = {corner->width(), 140}, .anchor = BOTTOM_LEFT});
    mirror("ui_kuang2.png", width() - corner->width(), 140, BOTTOM_LEFT);
    add(Sprite::create("ui_kuang4.png"), {.at = {middle, 0}, .anchor = BOTTOM_RIGHT});
    mirror("ui_kuang4.png", middle, 0, BOTTOM_RIGHT);
    add(Sprite::create("ui_yuansufenge.png"), {.at = ENTRANCE});
}

void ComboSkillLayer::addCounters()
{
    for (int element = 1; element < int(elementTypeCount.size()); ++element)
    {
        const Vec2 at{COUNTERS_X + COUNTERS_STEP * float(element - 1), COUNTERS_Y};
        add(Sprite::create(formatText("ui_yuansu_%d.png", element)), {.at = at, .scale = 0.8f});
        Label* count = Label::create("0", COUNT);
        // Tags 11 to 17 for elements 1 to 7. Tiles are children of the same layer and carry the
        // bare element as their tag, so the two must not overlap.
        add(count, {.at = at + Vec2{COUNTER_GAP + count->width() / 2, 0}, .tag = COUNTER + element});
    }
}

Vec2 ComboSkillLayer::slot(int tile) const
{
    // Tile 0 is the rightmost, 135 from the right edge; tile 3 is 135 + 300 = 435 from it.
    return {width() - FIRST_TILE - STEP * float(tile), TILES_Y};
}

// --- Tiles that come

void ComboSkillLayer::initElementSprite()
{
    for (const Ref<Sprite>& tile : tiles)
        tile->removeFromParent();
    tiles.clear();
    // The size is read before addTile appends, so it is the index of the new tile.
    for (const int element : battle->petRow.tiles())
        addTile(element, slot(int(tiles.size())));
    updatePrevElement();
}

Sprite* ComboSkillLayer::addTile(int element, Vec2 at)
{
    Sprite* tile = add(Sprite::create(formatText("ui_zhandou_yuansu%d.png", element)), {.at = at, .tag = element});
    tiles.emplace_back(tile);
    return tile;
}

// It starts a little after the one before it; the farther it has to go, the longer that takes.
void ComboSkillLayer::addElementSprite(int element)
{
    const Vec2 target = slot(int(tiles.size()));
    Sprite* tile = addTile(element, ENTRANCE);
    tile->setOpacity(0);
    // Tile 0 takes 0.2 seconds. At a width of 960 its slot is at 825 and that of tile 4 at 425, so
    // tile 4 needs about 0.1.
    tile->run({delay(addElementDelay), fadeIn(0.1f), moveTo(0.2f * target.x / slot(0).x, target)});
    addElementDelay += 0.2f;
}

// The first to come stands nearer to the row.
void ComboSkillLayer::updatePrevElement()
{
    remove(PREVIEW);
    const std::vector<int>& next = battle->petRow.preview();
    if (next.size() == 2)
    {
        const auto create = [](int element) { return Sprite::create(formatText("ui_zhandou_yuansu%d.png", element)); };
        Sprite* second =
            add(create(next[1]), {.at = PREVIEW_AT, .anchor = BOTTOM_RIGHT, .tag = PREVIEW, .scale = 0.6f});
        // Hung on the second one, it shares the scale of 0.6 and goes with it when PREVIEW is
        // removed.
        second->add(create(next[0]), {.at = {second->width(), 0}, .anchor = BOTTOM_LEFT});
    }
}

// --- Fighters come and fall

void ComboSkillLayer::updateElementLabel()
{
    if (battle->isSkip)
        return;
    for (int element = 1; element < int(elementTypeCount.size()); ++element)
    {
        const int count = battle->petRow.fighters(element);
        // Stores the new number and compares the old one, so unchanged labels keep still.
        if (std::exchange(elementTypeCount[element], count) == count)
            continue;
        Label* label = child<Label>(COUNTER + element);
        label->setText(IntToStr(count));
        label->stopActions();
        label->run({scaleTo(0.5f, 2), scaleTo(0.5f, 1)});
    }

    updatePrevElement();
    const std::vector<int>& row = battle->petRow.tiles();
    std::vector<Ref<Sprite>> left;
    // Walks both lists at once: a sprite stays if it is the next element that the row still
    // expects. With sprites 1, 2, 2, 3 and a row of 2, 3, the 1 shatters, the first 2 stays, the
    // second 2 shatters and the 3 stays. This works because the row keeps its order when elements
    // drop out.
    for (const Ref<Sprite>& tile : tiles)
        if (left.size() < row.size() && row[left.size()] == tile->tag())
            left.push_back(tile);
        else
            playElementDestroyAnim(tile);
    // Nothing shattered, so the frames and a step that may be waiting are left as they are.
    if (left.size() == tiles.size())
        return;
    tiles = left;
    frames->removeChildren();
    run({delay(SHATTER), call(this, &ComboSkillLayer::moveElementAnim)}, CLOSE_GAPS);
}

void ComboSkillLayer::playElementDestroyAnim(Sprite* tile)
{
    SetNodeGray(tile, true);
    tile->run({rotateTo(0.05f, 10), rotateTo(0.05f, -10), rotateTo(0.05f, 10), removeSelf()});
    // The shards hang on the layer and not on the tile, which is gone after 0.15 seconds.
    Sprite* shards = add(Sprite::create("yuansuposui_1.png"), {.at = tile->position(), .scale = 2});
    shards->setOpacity(0);
    shards->run({delay(0.1f), fadeIn(0.05f), animate(createAnimation("yuansuposui_", 1, 0.05f)), removeSelf()});
}

void ComboSkillLayer::takeTiles(int first, int count)
{
    // Numbers and sprites must lose the same places, or later indices would mean different tiles.
    // The range has to lie within the row. The sprites remain children of the layer, so callers
    // give them an action that removes them.
    battle->petRow.take(first, count);
    tiles.erase(tiles.begin() + first, tiles.begin() + first + count);
}

void ComboSkillLayer::closeGaps()
{
    // A waiting step is dropped first. Otherwise checkElementEff could frame the row while
    // produceElementSkill is still bringing new tiles.
    stopAction(CLOSE_GAPS);
    for (size_t i = 0; i < tiles.size(); ++i)
        tiles[i]->run(moveTo(CLOSING, slot(int(i))));
}

void ComboSkillLayer::moveElementAnim()
{
    closeGaps();
    // Has to come after closeGaps, which stops whatever runs under this tag.
    run({delay(CLOSING), call(this, &ComboSkillLayer::checkElementEff)}, CLOSE_GAPS);
}

// --- Runs of equal tiles

void ComboSkillLayer::checkElementEff()
{
    frames->removeChildren();
    // Each round handles one run and goes on behind it. Elements 2, 2, 5, 2 give one frame, around
    // the first two; single tiles get none.
    for (size_t start = 0, end; start < tiles.size(); start = end)
    {
        end = start + 1;
        while (end < tiles.size() && tiles[end]->tag() == tiles[start]->tag())
            ++end;
        const int length = int(end - start);
        if (length < 2)
            continue;
        // Halfway between the outer tiles: for tiles 0 to 2 that is slot 1, with a frame 300 + 46
        // = 346 wide.
        const Vec2 middle = (slot(int(start)) + slot(int(end) - 1)) * 0.5f;
        const Size size{STEP * float(length) + FRAME_MARGIN, FRAME_HEIGHT};
        frames->add(NineSlice::create(formatText(glowOf(length), effectFrame), size, FRAME_MIDDLE),
                    {.at = middle + Vec2{0, 1}, .tag = length});
    }
    // Ends the lock that delComboSkill has set, now that the tiles lie in their places again.
    isLocked = false;
}

void ComboSkillLayer::updateEffect()
{
    if (frames->childCount() == 0)
        return;
    // Stays within 1 to 21: after 21 comes 21 % 21 + 1 = 1.
    effectFrame = effectFrame % GLOW_FRAMES + 1;
    // Burst rays are children of this node too, hence the cast. A frame's tag is the length of its
    // run, which selects the picture.
    for (const Ref<Node>& frame : frames->children())
        if (auto* glow = dynamic_cast<NineSlice*>(frame.get()))
            glow->setPicture(formatText(glowOf(glow->tag()), effectFrame));
}
