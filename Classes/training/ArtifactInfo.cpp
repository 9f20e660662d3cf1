/*
 * Draws the panel for one artifact: a list of conditions while it is locked, or its attribute bars
 * once it is unlocked. show rebuilds the panel and clears any changes on display; showRoll then
 * puts change labels beside the bars, and playSaved animates those labels before it calls back.
 * Bars and change labels are matched by place, counted from 0 in the order valuesOf gives, so that
 * order must stay the same between the calls.
 */
#include "training/ArtifactInfo.h"

#include "player/Numbers.h"
#include "player/PetAttribute.h"
#include "training/ArtifactRules.h"
#include "ui/Texts.h"

namespace
{
constexpr float TOP = ArtifactInfo::SIZE.height;

constexpr Vec2 NEEDS_TITLE{30, TOP - 40};
constexpr float FIRST_NEED = TOP - 95, NEED_STEP = 50;
constexpr float STAR = 52, NEED = 72;

constexpr float FIRST_VALUE = TOP - 52, VALUE_STEP = 56;
constexpr float LEFT = 25, BAR_DROP = 23;
constexpr float ROLL = 340;

// A flash fades in and out in 0.4 + 0.4 seconds, which is exactly SAVED, so playSaved reports its
// end when the flashes are over. Change these together.
constexpr float SWELL = 0.25f, FLASH = 0.4f, SAVED = 0.8f; // seconds

constexpr Color GREEN{0, 255, 0}, RED{255, 0, 0};
const TextStyle NEED_TEXT{.size = 24, .outline = {BLACK, 1}};
const TextStyle NAME{.size = 24, .color = {80, 189, 242}, .outline = {BLACK, 1}};
const TextStyle NUMBERS{.size = 20, .outline = {BLACK, 1}};

// Rows go from the top down: place 0 lies at 350 - 52 = 298, place 1 at 242.
float lineOf(int place)
{
    return FIRST_VALUE - VALUE_STEP * float(place);
}

Label* createChange(int attribute, int change)
{
    // Only a rise needs a sign added, as a negative number brings its own. Zero becomes "--" and
    // is green like a rise.
    const std::string text = change == 0 ? "--" : (change > 0 ? "+" : "") + artifactText(attribute, change);
    return Label::create(text, {.size = 22, .color = change < 0 ? RED : GREEN, .outline = {BLACK, 1}});
}
}

bool ArtifactInfo::init()
{
    setSize(SIZE);
    add(NineSlice::create("ui_shenqi_neirdi.png", SIZE), {.at = SIZE.center()});
    add(Sprite::create("ui_shenqi_daicondi1.png"), {.at = {SIZE.width, 0}, .anchor = BOTTOM_RIGHT});
    rows = add(Node::create());
    roll = add(Node::create());
    return true;
}

void ArtifactInfo::show(int shown)
{
    artifact = shown;
    rows->removeChildren();
    roll->removeChildren();
    isUnlocked(artifact) ? showValues(artifact) : showNeeds(artifact);
}

void ArtifactInfo::showNeeds(int artifact)
{
    rows->add(Sprite::create("ui_shenqi_jiesuotj.png"), {.at = NEEDS_TITLE, .anchor = MIDDLE_LEFT});
    float y = FIRST_NEED;
    for (const auto& [text, isMet] : needsOf(artifact))
    {
        rows->add(Sprite::create("ui_buzhen_xingji.png"), {.at = {STAR, y}});
        TextStyle style = NEED_TEXT;
        style.color = isMet ? GREEN : WHITE;
        rows->add(Label::create(text, style), {.at = {NEED, y}, .anchor = MIDDLE_LEFT});
        y -= NEED_STEP;
    }
}

void ArtifactInfo::showValues(int artifact)
{
    for (int place = 0; const auto& [attribute, value, ceiling] : valuesOf(artifact))
    {
        const Vec2 name{LEFT, lineOf(place)};
        // Attributes are numbered from 1, the names from 0.
        rows->add(Label::create(lang(PET_ATTRIBUTE_NAMES[attribute - 1]), NAME), {.at = name, .anchor = MIDDLE_LEFT});
        Node* bar = rows->add(Sprite::create("ui_shenqi_jindudi.png"),
                              {.at = name - Vec2{0, BAR_DROP}, .anchor = MIDDLE_LEFT, .tag = place});
        const Vec2 middle = bar->size().center();
        bar->add(ProgressBar::create("ui_shenqi_jindutiao.png"), {.at = middle})->setPercent(percentOf(value, ceiling));
        bar->add(Label::create(artifactText(attribute, value) + "/" + artifactText(attribute, ceiling), NUMBERS),
                 {.at = middle});
        ++place;
    }
}

void ArtifactInfo::showRoll(const ValueMap& changes)
{
    roll->removeChildren();
    for (int place = 0; const ArtifactValue& value : valuesOf(artifact))
    {
        // A place without an entry gets no label, while a change of 0 does and is named a gain.
        // playSaved reads the tag and the name back.
        if (const Value& change = changes[IntToStr(place)]; !change.isNone())
            roll->add(createChange(value.attribute, change.asInt()),
                      {.at = {ROLL, lineOf(place)}, .tag = place, .name = change.asInt() < 0 ? "loss" : "gain"});
        ++place;
    }
}

void ArtifactInfo::playSaved(Callback<void()> ended)
{
    for (const Ref<Node>& change : roll->children())
    {
        change->run({scaleTo(SWELL, 2), together({scaleTo(SWELL, 1), fadeOut(SWELL)})});
        // The label's tag is also the tag of its bar. The bar is anchored at its left end, so half
        // its width is added to centre the flash.
        const Node* bar = rows->child(change->tag());
        Sprite* flash = rows->add(Sprite::create(change->name() == "loss" ? "hongtiao_1.png" : "baitiao_1.png"),
                                  {.at = bar->position() + Vec2{bar->width() / 2, 0}});
        flash->setOpacity(0);
        flash->run({fadeIn(FLASH), fadeOut(FLASH), removeSelf()});
    }
    once(SAVED, "saved", [ended](float) { ended(); });
}
