/*
 * Builds a pet's figure, plates, stars and name as children of one node, then patches them as the
 * pet grows. init lays everything out from one petFacts reading. The update methods take a new
 * reading and touch only the labels and the star that they concern, so the player's record has to
 * be changed before they are called. The name isn't among them: a change of quality shows only in
 * a new layer.
 */
#include "pets/PetShowLayer.h"

#include "player/GameUser.h"
#include "player/PetRecord.h"
#include "ui/Effects.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"

namespace
{
constexpr Size SIZE{215, 286};
constexpr float MIDDLE = SIZE.width / 2;
constexpr float FIGURE_SCALE = 1.3f;
constexpr int FIGURE_Z = 10;

constexpr float PLATE_LOW = 270, PLATE_HIGH = 300;
constexpr float POWER_ABOVE = 40; // the other plate
constexpr float PLATE_TEXT_X = 36;

constexpr int STARS = 7;
constexpr const char* LIT = "ui_buzhen_xingji.png";
constexpr const char* UNLIT = "ui_buzhen_xingjian.png";
constexpr int STAR_TAG = 10; // and the star's number

constexpr float SHOWER_FRAME = 0.04f;

const TextStyle KIND{.size = 22, .color = {231, 215, 110}, .outline = {{189, 144, 67}, 2}};
const TextStyle FACT{.size = 22, .color = {255, 244, 194}};
const TextStyle NAME{.size = 23, .outline = {BLACK, 2}};

std::string powerText(int power)
{
    return formatText("%s:%d", lang("zhandouli"), power);
}
}

PetShowLayer* PetShowLayer::createPetInfo(const std::string& petID, int layout)
{
    return make<PetShowLayer>(petID, layout, false);
}

PetShowLayer* PetShowLayer::createPetInfoInExplore(const std::string& petID, int layout)
{
    return make<PetShowLayer>(petID, layout, true);
}

bool PetShowLayer::init()
{
    setSize(SIZE);
    setAnchor(BOTTOM_CENTER);
    const PetFacts pet = petFacts(petID, drawn);
    owned = pet.owned;

    add(Sprite::create("ui_dizuo_tongy.png"), {.at = {MIDDLE, -46}, .anchor = BOTTOM_CENTER, .z = -1});
    figure =
        add(SpineFile::createSpine(user->getPetBodyFile(petID), FIGURE_SCALE), {.at = {MIDDLE, 55}, .z = FIGURE_Z});
    figure->playSpineAnim("load", true);
    if (!owned && !drawn)
        figure->setGray();

    addPlates(pet.level, pet.power);
    addStars(pet.stars);
    addName(pet.quality);
    return true;
}

// The two labels are kept in level and power for later updates, hence the parameters' longer
// names. With HIGH the plates stand at 300 and 340, with LOW at 270 and 310.
void PetShowLayer::addPlates(int petLevel, int petPower)
{
    const float y = layout == HIGH ? PLATE_HIGH : PLATE_LOW;
    const Value& row = user->getBasePetDataMap()[petID];

    Node* kind = add(Sprite::create("ui_zhenr_chenghao.png"), {.at = {MIDDLE + 10, y}});
    const float kindMiddle = kind->height() / 2;
    kind->add(Sprite::create(formatText("ui_zhenr_chenghao_%s.png", row["latent"].asString())),
              {.at = {17, kindMiddle}});
    kind->add(Label::create(lang(row["vocation_des"].asString()), KIND),
              {.at = {40, kindMiddle}, .anchor = MIDDLE_LEFT});

    Node* facts = add(Sprite::create("ui_buzhen_zhandouli.png"), {.at = {MIDDLE, y + POWER_ABOVE}});
    const float middle = facts->height() / 2;
    level = facts->add(Label::create(formatText(lang("jibie"), petLevel), FACT),
                       {.at = {PLATE_TEXT_X, middle}, .anchor = MIDDLE_LEFT});
    power = facts->add(Label::create(powerText(petPower), FACT),
                       {.at = {PLATE_TEXT_X + level->width() + 15, middle}, .anchor = MIDDLE_LEFT});
}

// Stars hang down the left side, starting 5 points under the lower plate's height: with HIGH the
// first is at y 295 and the seventh at 145, with LOW at 265 and 115. Their x of -12.5 lies outside
// the layer's own size.
Vec2 PetShowLayer::starPlace(int star) const
{
    const float first = (layout == HIGH ? PLATE_HIGH : PLATE_LOW) - 5;
    return {MIDDLE - 120, first - 25 * float(star - 1)};
}

void PetShowLayer::addStars(int stars)
{
    // The tags run from 11 to 17; updataInfoByStarUp and setStarEffect find a star again by them.
    for (int star = 1; star <= STARS; ++star)
        add(Sprite::create(star <= stars ? LIT : UNLIT), {.at = starPlace(star), .tag = STAR_TAG + star});
}

void PetShowLayer::addName(int quality)
{
    const std::string name = lang(user->getPetName(petID)) + user->getPetQualityStr(quality);
    TextStyle style = NAME;
    style.color = user->getColorByPetQuality(PetQuality(quality));
    const Vec2 at{MIDDLE - 30, -2};
    add(Label::create(name, style), {.at = at, .anchor = TOP_LEFT});
    add(user->getEvolSprite(petID), {.at = at - Vec2{70, 28}});
}

// --- After a change

void PetShowLayer::updatePetPower()
{
    power->setText(powerText(petFacts(petID).power));
}

void PetShowLayer::updataInfoByLvUp()
{
    level->setText(formatText(lang("jibie"), petFacts(petID).level));
    // A longer number, such as 10 after 9, widens the level label, so power has to move along, by
    // the same sum as in addPlates.
    power->setX(PLATE_TEXT_X + level->width() + 15);
    updatePetPower();
}

void PetShowLayer::updataInfoByStarUp()
{
    // Lights just the star that the new count names, so this has to be called after each single
    // star gained. At no stars the tag is 10, which no star has, and only the power is renewed.
    if (auto* star = child<Sprite>(STAR_TAG + petFacts(petID).stars))
        star->setPicture(LIT);
    updatePetPower();
}

// --- The pet in motion

bool PetShowLayer::isTouchPet(const Touch& touch) const
{
    return owned && contains(touch);
}

void PetShowLayer::playSpineAnim(const std::string& animation)
{
    figure->playSpineAnim(animation, false);
}

void PetShowLayer::addChildOnBg(Node* node, int z)
{
    add(node, {.at = {MIDDLE, 0}, .z = z});
}

void PetShowLayer::setStarEffect(int star)
{
    // The popping star is an extra, untagged picture over the real one and removes itself after
    // 0.35 seconds. Lighting the real one is left to updataInfoByStarUp.
    if (child(STAR_TAG + star))
        add(Sprite::create(LIT), {.at = starPlace(star), .scale = 2.3f})
            ->run({scaleTo(0.15f, 1), scaleTo(0.1f, 1.2f), scaleTo(0.1f, 1), removeSelf()});
}

void PetShowLayer::celebrate(const std::string& caption)
{
    effects.add("shengjiqianceng.plist");
    effects.add("shengjidiceng.plist");
    Sprite* shower = playOnce("sheng_qianceng_", SHOWER_FRAME);
    shower->setAnchor(BOTTOM_CENTER);
    shower->setScale(2);
    addChildOnBg(shower, FIGURE_Z + 2);
    Sprite* glow = playOnce("shengji_diceng_", SHOWER_FRAME);
    glow->setAnchor(BOTTOM_CENTER);
    addChildOnBg(glow, FIGURE_Z - 2);

    Sprite* title = Sprite::create(caption);
    title->setScale(0);
    addChildOnBg(title, FIGURE_Z + 3);
    // Both rows run at once. The title grows for 0.5 seconds and rises for 0.8, while the other
    // row waits just those 1.3 seconds before the fade, so it is gone after 1.7. A change to one
    // row's times needs a change to the other's.
    title->run(together({{scaleTo(0.5f, 1), moveBy(0.8f, {0, 155})}, {delay(1.3f), fadeOut(0.4f), removeSelf()}}));
}
