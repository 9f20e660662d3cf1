/*
 * Puts the talent screen together: tabs for the elements, a field with the TalentInfo of the
 * selected one, and a foot from which its talents can be reset for diamonds. The selected tab is
 * the shared state; drawing, resetting and storing the answer all take their element from it.
 * Raising is left to the dialogs, which call updataUserInfo() here when they succeed. The guide
 * comes in through clickButton() and is told apart by tags.
 */
#include "talents/TalentLayer.h"

#include "items/MoneyTag.h"
#include "player/GameUser.h"
#include "player/GrowthRules.h"
#include "talents/Elements.h"
#include "talents/RaiseDialog.h"
#include "talents/TalentInfo.h"
#include "ui/Colors.h"
#include "ui/Question.h"
#include "ui/ScreenFrame.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag // by which guided steps find the parts
{
    MENU = 2,
    FOOT_MENU = 3,
    WINDOW = 4,
    FIELD = 13,
    INFO = 14
};
// clickButton() knows a guided press by its tag alone: 6 means this tab and 1 means the first
// talent, so other tabs and talents are not open to the guide.
constexpr int GUIDED_ELEMENT = 6; // whose tab the guide presses
constexpr int GUIDED_TALENT = 1;

constexpr Size WINDOW_SIZE{775, 482};
constexpr Rect FIELD_PLACE{15, 64, 744, 402};
constexpr Vec2 COMBO_DOT{120, 150}; // in the field, on the combo's button
constexpr const char* COMBO_TIP = "KEY_RED_COMBO";

constexpr float FOOT_Y = 33;
constexpr Size QUESTION{425, 280};
const TextStyle NOTE{.color = Colors::PLAIN};
const TextStyle PRICE{.size = 22, .color = {255, 204, 51}};
constexpr Color TOO_MUCH{255, 0, 0};

// The foot and the question both take the price from here, so they show the same amount.
int resetPrice()
{
    return ComboRules(user->getBaseSystemMap()["group_skill_parameter"]).resetPrice;
}
}

bool TalentLayer::init()
{
    setTag(TAG);
    const ScreenFrame frame = addScreenFrame(this, {.title = "ui_biaotizi_zuheji.png",
                                                    .window = WINDOW_SIZE,
                                                    .windowDrop = 30,
                                                    .menuTag = MENU,
                                                    .windowTag = WINDOW});
    fillElementTabs(tabs, frame.window, redTips, "KEY_RED_COMBO_MENU", button(this, &TalentLayer::clickTab));
    Node* field = addField(frame.window, FIELD_PLACE);
    field->setTag(FIELD);
    info = field->add(TalentInfo::create(field->size()), {.tag = INFO});
    // Made for element 1, the tab selected just below; selectElement() hands it on to the other
    // elements.
    field->add(redTips.create("1", 0, COMBO_TIP), {.at = COMBO_DOT, .z = 1});
    addFoot(frame.window);
    // Done directly instead of through selectElement(), which moves the red tips from a tab that
    // was selected before.
    tabs.select(1);
    info->show(1);
    // Comes last, when the parts that guided steps look for have their tags and places.
    checkTutorial();
    return true;
}

void TalentLayer::addFoot(Node* window)
{
    window->add(Label::create(lang("zhjjm005"), NOTE), {.at = {25, FOOT_Y}, .anchor = MIDDLE_LEFT});
    const Vec2 corner{window->width() - 20, FOOT_Y};
    const MenuItem* item =
        window->add(Menu::create(), {.tag = FOOT_MENU})
            ->add(createTextButton("jjcjm004", SMALL_ORANGE_BUTTON, button(this, &TalentLayer::clickReset)),
                  {.at = corner, .anchor = MIDDLE_RIGHT});
    // Ends 10 to the left of the button, whose width depends on its text, so the button has to be
    // made first.
    window->add(MoneyTag::create(MONEY_DIAMOND, resetPrice(), {.text = PRICE, .tooMuch = TOO_MUCH, .gap = 5}),
                {.at = {item->box().x - 10, FOOT_Y}, .anchor = MIDDLE_RIGHT});
}

void TalentLayer::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    info->show(tabs.selected());
}

// --- What the player does

void TalentLayer::selectElement(int element)
{
    if (element == tabs.selected())
        return;
    // Has to run before tabs.select(), while selected() still names the element that is being
    // left.
    redTips.follow(IntToStr(tabs.selected()), IntToStr(element), {COMBO_TIP});
    tabs.select(element);
    info->show(element);
}

void TalentLayer::clickReset()
{
    const ValueVector levels = comboOf(tabs.selected())["elementComboTalent"].asVector();
    // Without a learned talent there is nothing to pay for: {0, 0, 0, 0, 0} just shows a tip,
    // while {0, 0, 1, 0, 0} goes on to the question.
    if (std::ranges::none_of(levels, [](const Value& level) { return level.asInt() > 0; }))
        return showTips(lang("zuhejichongzhi"));
    askFirst(this, lang("xtqr015") + "\n" + lang("xtqr016"), {this, &TalentLayer::reset},
             {.size = QUESTION, .price = {MONEY_DIAMOND, resetPrice()}});
}

void TalentLayer::reset()
{
    ask([this] { message->sendTalentReset(tabs.selected()); });
}

void TalentLayer::clickButton(Node* sender)
{
    const int tag = sender->tag();
    // An open dialog gets each guided press first, so nothing behind it reacts. It tests the
    // button lock itself.
    if (auto* dialog = child<RaiseDialog>(RaiseDialog::TAG))
        dialog->clickButton(sender);
    else if (!buttonsEnabled)
        return;
    else if (tag == GUIDED_ELEMENT)
        selectElement(tag);
    else if (tag == GUIDED_TALENT)
        info->raiseTalent(tag);
    else if (tag == TalentInfo::COMBO)
        info->raiseCombo();
    // After a raise the next step depends on the new level, so RaiseDialog::answered() checks the
    // tutorial instead.
    if (tag != RaiseDialog::RAISE) // else when the server has answered
        checkTutorial();
}

// --- What the server answers

void TalentLayer::answered(Package& reply)
{
    // The reads follow the order of the fields in the reply. Nothing is stored until complete()
    // has confirmed them, so a broken reply leaves the player's data as it was.
    const int talentPoints = reply.getInt();
    const int gold = reply.getInt();
    const int diamonds = reply.getInt();
    if (!reply.complete())
        return;

    logLine("312 tfbi %d gold %d crystal %d", talentPoints, gold, diamonds);
    user->talentPoint = talentPoints;
    user->gold = gold;
    user->diamond = diamonds;
    changeCombo(tabs.selected(), [](ValueMap& combo) {
        combo["elementComboPoint"] = 0;
        combo["elementComboLv"] = 0;
        // Five entries for four talents: places 1 to 4 are used as indexes directly, as
        // TalentRaise::apply() does, and entry 0 belongs to no talent.
        combo["elementComboTalent"] = ValueVector{0, 0, 0, 0, 0};
    });
    // Redraws from the values stored above, so it must come after them.
    updataUserInfo();
    showTips(lang("zhjjm020"));
}
