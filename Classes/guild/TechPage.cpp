/*
 * Builds one of the two research pages as a tree of nodes and hands it to the caller, keeping no
 * state of its own. createTechPage() picks the texts and subjects from CONTENTS, draws the heading
 * and fills three places from left to right. addSubject() does this for a subject that exists and
 * calls addEffects() twice, for the current level and the next. Levels and effects are read while
 * building, so a finished page does not follow later changes to them.
 */
#include "guild/TechPage.h"

#include "guild/GuildParts.h"
#include "guild/GuildTech.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr int PLACES = 3;
constexpr int TO_COME = 0; // in place of a subject

struct Content
{
    int subjects[PLACES];
    const char* purpose; // language keys, as is the next
    const char* hint;
};
// Indexed by the page number minus LABORATORY, so the rows must keep the order of TechPage: 2
// gives row 0 and 3 gives row 1.
constexpr Content CONTENTS[] = {{{1, 2, TO_COME}, "ghjm70", "ghjm71"}, {{3, 4, 5}, "ghjm78", "ghjm79"}};

// Indexed by subject. Subjects start at 1, so the first row only fills the index of TO_COME. Each
// text takes one number.
constexpr struct
{
    const char* first;
    const char* second = nullptr;
} EFFECTS[GuildTech::SUBJECTS] = {
    {nullptr}, {"ghjm76"}, {"ghjm77"}, {"ghjm82", "ghjm83"}, {"ghjm84", "ghjm85"}, {"ghjm140", "ghjm141"}};

constexpr Size PAGE{830, 506};
constexpr float FIELD_BOTTOM = 15, FIELD_HEIGHT = 394;
constexpr Vec2 TITLE{0, 404};
constexpr Vec2 PURPOSE{290, 482}, HINT{290, 439};
constexpr float PURPOSE_WIDTH = 430;
constexpr Vec2 FIRST_PLACE{PAGE.width / 2 - 255, 212};
constexpr float PLACE_STEP = 255;

// On a place.
constexpr Vec2 ICON{55, 304}, NAME{100, 320}, LEVEL{110, 280};
constexpr float EXP_Y = 247;
constexpr float NOW_Y = 215, NEXT_Y = 135, CAPTION_X = 40, EFFECTS_X = 20;
constexpr float BELOW_CAPTION = 25, EFFECTS_STEP = 22;
constexpr float BUTTON_Y = 34;

constexpr Color GOLD{241, 195, 43};
const TextStyle CAPTION{.size = 18, .color = GOLD};
const TextStyle DESCRIPTION{.size = 18, .outline = {BLACK, 1}};
const TextStyle NAME_TEXT{.size = 22, .color = {253, 250, 96}, .outline = {BLACK, 1}};
const TextStyle LEVEL_TEXT{.size = 24, .outline = {BLACK, 1}};
const TextStyle EFFECT{.color = {255, 237, 166}, .outline = {BLACK, 1}};
const TextStyle EFFECTS_CAPTION{.outline = {BLACK, 1}};

void addDescription(Node* page, const char* caption, const char* text, Vec2 at)
{
    // The caption goes in first because its width decides where the text starts. A text of 430
    // from x 290 on leaves 110 of the page's 830 for the caption.
    const Node* label = page->add(Label::create(lang(caption), CAPTION), {.at = at, .anchor = TOP_LEFT});
    TextStyle style = DESCRIPTION;
    style.maxWidth = PURPOSE_WIDTH;
    page->add(Label::create(lang(text), style), {.at = at + Vec2{label->width(), 0}, .anchor = TOP_LEFT});
}

void addEffects(Node* place, const GuildTech& tech, int subject, int level, const char* caption, float y)
{
    const std::vector<int> numbers = tech.effects(subject, level);
    // Without numbers for this level the caption is left out too. Numbers and texts are paired by
    // index, so a subject must not have more numbers than texts.
    if (numbers.empty())
        return;
    place->add(Label::create(lang(caption), EFFECTS_CAPTION), {.at = {CAPTION_X, y}, .anchor = MIDDLE_LEFT});
    const char* texts[] = {EFFECTS[subject].first, EFFECTS[subject].second};
    // With y at 215, the first effect stands at 190 and the second at 168.
    for (size_t i = 0; i < numbers.size(); ++i)
        place->add(Label::create(formatText(lang(texts[i]), numbers[i]), EFFECT),
                   {.at = {EFFECTS_X, y - BELOW_CAPTION - EFFECTS_STEP * float(i)}, .anchor = MIDDLE_LEFT});
}

void addSubject(Node* place, const GuildTech& tech, int subject)
{
    Node* frame = place->add(Sprite::create("ui_wupink_1.png"), {.at = ICON});
    frame->add(Sprite::create(guildTechIcon(subject)), {.at = frame->size().center()});
    const int level = tech.subjects[subject].level;
    place->add(Label::create(guildTechName(subject), NAME_TEXT), {.at = NAME, .anchor = MIDDLE_LEFT});
    place->add(Label::create(formatText(lang("jibie"), level), LEVEL_TEXT), {.at = LEVEL, .anchor = MIDDLE_LEFT});
    tech.showExp(subject, place->add(Meter::create(GUILD_METER), {.at = {place->width() / 2, EXP_Y}}));
    addEffects(place, tech, subject, level, "ghjm74", NOW_Y);
    addEffects(place, tech, subject, level + 1, "ghjm75", NEXT_Y);
}
}

Node* createTechPage(const GuildTech& tech, TechPage number, const MenuItem::Pressed& donate)
{
    Node* page = Node::create(PAGE);
    const Content& content = CONTENTS[number - LABORATORY];
    Utils::CreateBG(page, {}, PAGE);
    addField(page, FIELD_BOTTOM, FIELD_HEIGHT);
    page->add(Sprite::create(formatText("ui_shetuan_title_%d.png", number)), {.at = TITLE, .anchor = BOTTOM_LEFT});
    addDescription(page, "ghjm68", content.purpose, PURPOSE);
    addDescription(page, "ghjm69", content.hint, HINT);

    for (int i = 0; i < PLACES; ++i)
    {
        const int subject = content.subjects[i];
        // The places stand at x 160, 415 and 670.
        const Vec2 at = FIRST_PLACE + Vec2{PLACE_STEP * float(i), 0};
        Node* place = page->add(
            Sprite::create(subject == TO_COME ? "ui_yanjiouyuandi_weikai.png" : "ui_yanjiouyuandi.png"), {.at = at});
        MenuItem* button = createTextButton("ghjm66", ORANGE_BUTTON, donate);
        if (subject == TO_COME)
            grayOut(button);
        else
            addSubject(place, tech, subject);
        // The button belongs to the page and not to the place, so its height is counted from the
        // place's middle down to 34 above the lower edge. Subject 4 gets the tag 34, by which the
        // shared callback can tell the buttons apart.
        page->add(button, {.at = at + Vec2{0, BUTTON_Y - place->height() / 2}, .tag = DONATE_TO + subject, .z = 1});
    }
    return page;
}
