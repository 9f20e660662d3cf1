/*
 * Fills the banner of a success popup from two records of the same pet. Both heads go on top with
 * an arrow between them, then the new talent if there is one, then a row for each of four
 * attributes with its old and new value. The banner has to be complete before celebrate() takes
 * it, and the base class's init() comes last.
 */
#include "pets/PetEvoUpdata.h"

#include "player/GameUser.h"
#include "player/PetAttribute.h"
#include "ui/Colors.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr float HEIGHT = 310;
constexpr float MIDDLE = 490;
constexpr float HEADS_Y = 228;
constexpr float TALENT_Y = 150;
constexpr float FIRST_ROW = 114, ROW_STEP = 30;

const TextStyle PLAIN{.color = Colors::MESSAGE};
const TextStyle STRONG{.color = {255, 204, 51}};
}

bool PetEvoUpdata::init()
{
    setTag(TAG);
    Node* banner = createBanner(HEIGHT);
    // x counts from MIDDLE, so -160 stands at 330 on the banner.
    const auto addText = [banner](const std::string& text, const TextStyle& style, float x, float y) {
        banner->add(Label::create(text, style), {.at = {MIDDLE + x, y}, .anchor = MIDDLE_LEFT});
    };

    banner->add(user->getPetSpritePure(before, before["quality"].asInt()), {.at = {MIDDLE - 128, HEADS_Y}});
    banner->add(Sprite::create("ui_jinglljiantou.png"), {.at = {MIDDLE, HEADS_Y}, .scale = 2});
    banner->add(user->getPetSpritePure(after, after["quality"].asInt()), {.at = {MIDDLE + 128, HEADS_Y}});
    if (const std::string talent = newTalent(); !talent.empty())
        addText("开启新天赋:" + talent, STRONG, -114, TALENT_Y);

    float y = FIRST_ROW;
    for (const int attribute : {PET_HP, PET_AP, PET_DEF, PET_MDEF})
    {
        // Attributes count from 1 and the arrays from 0, hence the - 1 here and for the names. The
        // four rows stand at 114, 84, 54 and 24.
        const char* key = PET_ATTRIBUTE_KEYS[attribute - 1];
        addText(lang(PET_ATTRIBUTE_NAMES[attribute - 1]), PLAIN, -160, y);
        addText(attributeText(attribute, before[key].asFloat()), PLAIN, -80, y);
        banner->add(Sprite::create("ui_jinglljiantou.png"), {.at = {MIDDLE + 30, y}});
        addText(attributeText(attribute, after[key].asFloat()), STRONG, 80, y);
        y -= ROW_STEP;
    }
    celebrate({.burst = "jinhuachenggong_", .title = "ui_jinhuacgzi.png", .shade = 216, .top = 193, .button = 360},
              banner);
    return SuccessPopup::init();
}

// Not every form opens one.
std::string PetEvoUpdata::newTalent() const
{
    // The way leads from the pet's row through its end_id to the evolution row that lists the
    // talents. Quality counts from 1 there: quality 3 takes skill[2]. A talent without a name
    // gives an empty text, and init() then leaves the line out.
    const Value& pet = user->getBasePetDataMap()[after["petID"].asString()];
    const Value& lastForm = user->getBasePetEvolutionMap()[pet["end_id"].asString()];
    const Value& talent = lastForm["skill"][after["quality"].asInt() - 1];
    const std::string name = user->getBasePetSkillMap()[talent.asString()]["name"].asString();
    return name.empty() ? "" : lang(name);
}
