/*
 * Shows both fragments with their counts in the bag and swaps up to one or ten at a time.
 * exchange() puts the amount into `asked` and sends it; answered() books that same amount out of
 * one item and into the other, so `asked` must not change in between.
 */
#include "pets/FragmentExchange.h"

#include "player/GameUser.h"
#include "player/IconParts.h"
#include "ui/Effects.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
enum Tag
{
    ONE = 54,
    TEN = 55,
    CLOSE = 77
};

constexpr Size PANEL{564, 337};
constexpr float MIDDLE = PANEL.width / 2;
constexpr float ICON_Y = 189;
constexpr float ASIDE = 127; // from the middle to icons and buttons

constexpr float FRAME_TIME = 0.05f;
}

FragmentExchange::FragmentExchange(const std::string& petID)
    : universal(user->universalChipID), fragment(user->getBasePetDataMap()[petID]["chip_id"].asInt())
{
}

bool FragmentExchange::init()
{
    TitledPanel* panel = addPanel(this, {.size = PANEL, .closeTag = CLOSE, .shade = 102});
    addField(panel, 101, 174);
    panel->add(createColorTTF(lang("jlsxjm05"), WHITE, "", 23, PANEL.width),
               {.at = {MIDDLE, PANEL.height - 25}, .anchor = TOP_CENTER});

    from = addIcon(panel, universal, MIDDLE - ASIDE);
    arrow = panel->add(Sprite::create("ui_zhuangbeiqhuatu.png"), {.at = {MIDDLE, ICON_Y}});
    to = addIcon(panel, fragment, MIDDLE + ASIDE);

    const auto addButton = [&](const char* caption, int tag, int most, float x) {
        panel->menu()->add(createTextButton(caption, BLUE_BUTTON, button(this, [this, most] { exchange(most); })),
                           {.at = {x, 51}, .tag = tag});
    };
    addButton("jlsxjm06", ONE, 1, MIDDLE - ASIDE);
    addButton("jlsxjm07", TEN, 10, MIDDLE + ASIDE);
    return true;
}

Node* FragmentExchange::addIcon(Node* panel, int itemID, float x)
{
    // The icon's tag is its item ID, from which showCount() later finds the count in the bag.
    Node* icon = panel->add(user->getItemSpirte(IntToStr(itemID), false), {.at = {x, ICON_Y}, .tag = itemID});
    IconParts::addNumber(icon, "", {.at = {icon->width() - 5, 5}, .anchor = BOTTOM_RIGHT, .tag = IconParts::MARK_TAG});
    showCount(icon);
    return icon;
}

void FragmentExchange::showCount(Node* icon)
{
    SetLabelText(icon, IconParts::MARK_TAG, IntToStr(user->getItemNumberInBag(icon->tag())));
}

void FragmentExchange::exchange(int most)
{
    // With 7 universal fragments, the button for ten asks for 7; with none, `asked` is 0 and
    // nothing is sent.
    asked = std::min(most, user->getItemNumberInBag(universal));
    if (asked < 1)
        return showTips(lang("jlsxjm08"));
    ask([this] { message->sendUpdataStarClip(fragment, asked); });
}

void FragmentExchange::answered(Package&)
{
    user->setItemNumberChange(universal, -asked);
    user->setItemNumberChange(fragment, asked);
    updataUserInfo();
    celebrate();
}

// The counts change as the light passes over them.
void FragmentExchange::celebrate()
{
    // The light starts on the universal fragment, on the arrow after 0.3 seconds and on the pet's
    // fragment after 0.5. The inner functions run after this method has returned, so they copy
    // what they use; `prefix` is copied as a bare pointer, which holds only for text that lasts,
    // such as the literals below.
    const auto flash = [this](Node* on, const char* prefix, float wait) {
        const auto end = [=, this] { showCount(on); };
        const auto start = [=, this] {
            on->add(playOnce(prefix, FRAME_TIME, {this, end}), {.at = on->size().center()});
        };
        on->run({delay(wait), call(on, start)});
    };
    flash(from, "suipianduihuan_a_", 0);
    flash(arrow, "suipianduihuan_b_", 0.3f);
    flash(to, "suipianduihuan_a_", 0.5f);
}
