/*
 * Builds a scrolling list with one entry for each element whose pets in the formation yield a
 * combo skill. createComboList stacks the entries from createCombos and, if they are taller than
 * the view, has addThumb put a track beside them whose thumb follows the scrolling. The list is a
 * snapshot: it doesn't change when the formation does.
 */
#include "formation/ComboList.h"

#include "player/GameUser.h"
#include "player/Numbers.h"
#include "ui/Texts.h"

#include <algorithm>

namespace
{
constexpr Size VIEW{440, 410};
constexpr float TEXT_X = 80;
constexpr float GAP = 40; // with a line in its middle
constexpr float LINE_GAP = 2;
constexpr Rect TRACK_MIDDLE{1, 15, 1, 8};

const TextStyle TITLE{.size = 30, .color = {239, 166, 84}, .outline = {{140, 48, 5}, 2}};
const TextStyle HEADLINE{.size = 25, .outline = {BLACK, 1}};
const TextStyle TEXT{.color = {160, 209, 218}, .outline = {BLACK, 1}, .maxWidth = VIEW.width - TEXT_X};

// Built from the bottom up, as the text wraps and its height is known only once the label exists.
// With a text 44 high, icon and headline start at 46; if the taller of them is 36, the entry is 82
// high.
Node* createCombo(int element, int count, const Value& skill)
{
    const int level = user->getUserComboTalentVec()[element]["elementComboLv"].asInt();
    Label* text = Label::create(lang(skill["des"].asString()), TEXT);
    Label* headline = Label::create(
        formatText("x%d %s %s %d", count, lang(skill["name"].asString()), lang("fbxt021"), level), HEADLINE);
    Node* icon = Sprite::create(formatText("ui_yuansu_%d.png", element));

    const float top = text->height() + LINE_GAP;
    Node* combo = Node::create({VIEW.width, top + std::max(headline->height(), icon->height())});
    combo->add(text, {.at = {TEXT_X, 0}, .anchor = BOTTOM_LEFT});
    combo->add(icon, {.at = {0, top}, .anchor = BOTTOM_LEFT});
    combo->add(headline, {.at = {icon->width() + 2, top}, .anchor = BOTTOM_LEFT});
    return combo;
}

std::vector<Node*> createCombos(const std::string& formation)
{
    const ValueMap skills = user->getBasePetSkillMap();
    const auto counts = user->countElements(formation);
    std::vector<Node*> combos;
    for (int element = 1; element < int(counts.size()); ++element)
    {
        // The number of pets of the element picks a type, the type picks a skill ID, and the ID
        // picks the record. An element without pets or without a record gets no entry.
        const int type = user->getComboSkillType(element, counts[element]);
        const Value& skill = skills[user->getBaseComboSkillMap()[IntToStr(type)].asString()];
        if (counts[element] == 0 || skill.isNone())
            continue;
        // The line hangs on the entry before, 20 below its lower edge and so in the middle of the
        // gap of 40. Adding it only when another entry follows keeps the last one without a line.
        if (!combos.empty())
            combos.back()->add(Sprite::create("ui_buz_fengexian.png"),
                               {.at = {TEXT_X, -GAP / 2}, .anchor = MIDDLE_LEFT});
        combos.push_back(createCombo(element, counts[element], skill));
    }
    return combos;
}

// Meant for a list that can scroll: minOffset().y is a divisor here, and createComboList calls
// this only when the content is higher than the view.
void addThumb(Node* panel, ScrollView* list)
{
    Node* track = panel->add(NineSlice::create("ui_buzhen_gunddi.png", {3, VIEW.height}, TRACK_MIDDLE),
                             {.at = {VIEW.width + 20, 0}, .anchor = BOTTOM_CENTER});
    Node* thumb = track->add(Sprite::create("ui_buzhen_gundann.png"), {.anchor = BOTTOM_CENTER});
    const auto follow = [=] {
        // 0 puts the thumb at the foot of the track and 1 at its top: an offset of -50 with a
        // minimum of -200 gives 0.25. The clamp keeps the thumb on the track when the list is
        // pulled past its ends.
        const float share = std::clamp(list->offset().y / list->minOffset().y, 0.f, 1.f);
        thumb->setPosition({track->width() / 2, (track->height() - thumb->height()) * share});
    };
    // Sets the first position, before any scrolling has happened.
    follow();
    list->onScroll({thumb, follow});
}
}

Node* createComboList(const std::string& formation)
{
    Node* panel = Node::create(VIEW);
    panel->add(Label::create(lang("bzjm02"), TITLE), {.at = {VIEW.width / 2 - 5, VIEW.height + 50}});
    auto* list = panel->add(ScrollView::create(VIEW));
    list->stack(createCombos(formation), GAP, 0);
    if (list->contentSize().height > VIEW.height)
        addThumb(panel, list);
    return panel;
}
