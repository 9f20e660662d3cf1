/*
 * Ties together the element tabs, the list of pets on the left and the details of the chosen pet
 * on the right. A new tab fills the list and then the details, while a touch on the list changes
 * just the details. Replies are handed to the details, which call back updataUserInfo() once the
 * new values are stored.
 */
#include "talents/IntimacyLayer.h"

#include "player/GameUser.h"
#include "talents/Elements.h"
#include "talents/IntimacyInfo.h"
#include "ui/ScreenFrame.h"
#include "ui/Utils.h"

namespace
{
constexpr Size WINDOW{986, 482};
constexpr Rect LEFT{15, 10, 523, 458}, RIGHT{540, 10, 433, 458};
constexpr Rect LIST{5, 5, 513, 448};
constexpr float FIRST_VALUE_X = 760, ABOVE_WINDOW = 15;
}

bool IntimacyLayer::init()
{
    const ScreenFrame frame =
        addScreenFrame(this, {.title = "ui_biaotizi_qinmidu.png", .window = WINDOW, .windowDrop = 30});
    firstValue = frame.window->add(Node::create(), {.at = {FIRST_VALUE_X, WINDOW.height + ABOVE_WINDOW}});
    fillElementTabs(tabs, frame.window, redTips, "KEY_RED_INTIMACY_TAB", button(this, &IntimacyLayer::clickTab));
    pets = addField(frame.window, LEFT)->add(IntimacyPets::create(LIST.size()), {.at = LIST.origin()});
    info = addField(frame.window, RIGHT)->add(IntimacyInfo::create(RIGHT.size()));
    takeTouches({this, &IntimacyLayer::touched});
    // Tabs, list and details must exist by now, as this uses all three.
    selectElement(1);
    showFirstValue();
    return true;
}

void IntimacyLayer::showFirstValue()
{
    firstValue->removeChildren();
    const Node* caption = firstValue->add(Sprite::create("ui_qinmidu_zxianshouz.png"), {.anchor = MIDDLE_LEFT});
    // The number follows its caption at a distance of 5, whatever the caption's width.
    firstValue->add(createSpriteTTF(user->getPetTotalFirstValue(), "ui_xianshouzhi_"),
                    {.at = {caption->width() + 5, 0}, .anchor = MIDDLE_LEFT});
}

void IntimacyLayer::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    showFirstValue();
    info->refill();
}

void IntimacyLayer::clickTab(Node* tab)
{
    // Another tap on the selected tab changes nothing, so the list isn't filled again.
    if (tab->tag() != tabs.selected())
        selectElement(tab->tag());
}

void IntimacyLayer::selectElement(int element)
{
    tabs.select(element);
    // The list must be filled first, because chosen() is to name a pet of the new element.
    pets->fill(element);
    info->show(element, pets->chosen());
}

void IntimacyLayer::touched(const Touch& touch)
{
    if (pets->touched(touch))
        info->show(tabs.selected(), pets->chosen());
}

void IntimacyLayer::answered(Package& reply)
{
    // The pane asks through this screen, so the reply arrives here and is passed on.
    info->answered(reply);
}
