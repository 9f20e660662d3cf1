/*
 * Shows a chest with offers to open it once or ten times, what it may contain, and the fragments
 * the player has. init() builds the parts once, and refresh() rewrites what depends on the player
 * or on the state of the offer. Buttons and guided steps meet in pressed(). From there open()
 * notes the number of draws and asks the server through the screen, and answered() books that
 * number and opens the reveal.
 */
#include "bag/StarUpPanel.h"

#include "bag/ExchangeSP.h"
#include "bag/GoodsRecord.h"
#include "draws/DrawReveal.h"
#include "draws/ExplorePreview.h"
#include "items/RewardIcons.h"
#include "player/GameUser.h"
#include "player/Report.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/SpineFile.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

#include <utility>

namespace
{
enum Tag // guided steps find the buttons through them
{
    PANEL = 26,
    BUTTONS = 9,
    ONE = 51,
    TEN = 57,
    PRICE = 53,
    HALF = 55
};
constexpr Size PANEL_SIZE{850, 416};
constexpr float FOOT_Y = -5;

// On an offer.
constexpr float MIDDLE = 142;
// Both places are measured from the lower left corner of an offer, so the two offers share them.
constexpr Vec2 BUTTON{MIDDLE, 80}, PRICE_PLACE{MIDDLE, 26};
constexpr Size PRICE_FIELD{118, 32};

constexpr Color GOLDEN{255, 208, 73};
const TextStyle TITLE{.size = 22, .color = GOLDEN};
const TextStyle COUNT{.size = 22, .color = Colors::PLAIN};

constexpr int BEGINNER = 30; // up to this level
constexpr int BEGINNERS_PERIOD = 5, PERIOD = 10;
}

bool StarUpPanel::init()
{
    setTag(PANEL);
    setSize(PANEL_SIZE);
    add(Sprite::createFromFile("ui_baoxiang_beijingtu.png"), {.at = {0, 30}, .anchor = BOTTOM_LEFT});
    add(Label::create(lang("sxtsjm02"), TITLE), {.at = {281, 383}});
    addChest();
    addContents();
    addFragments();
    addOffers();
    // Comes last, since it writes to the labels and offers made above.
    refresh();
    return true;
}

void StarUpPanel::addChest()
{
    chest = add(SpineFile::createSpine("baoxiang", 1, -1), {.at = {250, 90}});
    chest->setTimeScale(2);
    chest->playSpineAnimLoop("load");
    // An invisible node of the skeleton's size, which touched() uses to tell whether the chest was
    // hit.
    chestBody = chest->add(Node::create(chest->skeleton()->dataSize()), {.anchor = BOTTOM_CENTER});
    add(MenuItem::create(Sprite::create("ui_shop_yulanhuang.png"), button(this, [this] { pressed(PREVIEW); })),
        {.at = {15, 40}, .anchor = BOTTOM_LEFT, .tag = PREVIEW, .z = 1});
}

void StarUpPanel::addContents()
{
    // The icons are made from pairs of an id and a count. The table holds only ids, so each gets a
    // 0 that isn't shown because counts are off.
    ValueVector contents;
    for (const Value& id : user->getBaseExploreMap()[IntToStr(BOX_POOL)]["proble_item"].asVector())
    {
        contents.push_back(id);
        contents.push_back(0);
    }
    add(Sprite::create("ui_shengxing_kenengkaichu.png"), {.at = {35, FOOT_Y}});
    add(createRewardIcons(contents, {.step = {55, 0}, .scale = 0.6f, .counts = false}), {.at = {115, FOOT_Y}});
}

void StarUpPanel::addFragments()
{
    constexpr Size FIELD{144, 38};
    add(Sprite::create("ui_shengxing_jzsp.png"), {.at = {456, FOOT_Y}});
    Node* field = add(NineSlice::create("ui_shurukuang.png", FIELD), {.at = {572, FOOT_Y}});
    field->add(Sprite::create("ui_shengxing_suipianicon.png"), {.at = {0, FIELD.height / 2}, .scale = 0.8f});
    fragments = field->add(Label::create("", COUNT), {.at = FIELD.center()});
    add(createTextButton("sxtsjm06", ORANGE_BUTTON, button(this, [this] { pressed(EXCHANGE); })),
        {.at = {763, FOOT_Y}, .tag = EXCHANGE, .z = 1});
}

// The corner is the upper right one, as the anchor says. HALF is made here for every offer, and
// showPrice() later shows or hides it.
Node* StarUpPanel::addOffer(int tag, Vec2 corner, Size size, const char* ribbon, const char* promise)
{
    Node* offer = add(Node::create(size), {.at = corner, .anchor = TOP_RIGHT, .tag = tag});
    offer->add(NineSlice::create("ui_shengxing_dikuangda.png", size), {.at = size.center()});
    offer->add(Sprite::create("ui_shengxing_dikuangdajia.png"), {.at = {MIDDLE, 3}, .anchor = BOTTOM_CENTER});
    Sprite* strip = offer->add(Sprite::create(ribbon), {.at = {-3, size.height - 7}, .anchor = TOP_LEFT});
    strip->add(Sprite::create(promise), {.at = {11, strip->height() / 2}, .anchor = MIDDLE_LEFT});
    offer->add(NineSlice::create("ui_shurukuang.png", PRICE_FIELD), {.at = PRICE_PLACE});
    offer->add(Sprite::create("ui_shop_banjia.png"), {.at = {68, 30}, .anchor = MIDDLE_RIGHT, .tag = HALF});
    return offer;
}

void StarUpPanel::addOffers()
{
    const auto addButton = [this](Node* offer, const char* caption, Button tag) {
        return offer->add(Menu::create(), {.tag = BUTTONS})
            ->add(createTextButton(caption, ORANGE_BUTTON, button(this, [this, tag] { pressed(tag); })),
                  {.at = BUTTON, .tag = tag});
    };
    // This offer reaches from 411 down to 411 - 188 = 223, and the next begins at 416 - 199 = 217,
    // which leaves a gap of 6.
    one = addOffer(ONE, {PANEL_SIZE.width - 5, PANEL_SIZE.height - 5}, {284, 188}, "ui_shengxing_zisetiao.png",
                   "ui_shengxing_meiri5.png");
    // The red dot has the same key as the one on the shop's tab.
    redTips.mark(addButton(one, "开启1次", OPEN_ONE), {"KEY_RED_ZB_CJ"});
    untilSure = one->add(Label::create("", {.color = GOLDEN}), {.at = {MIDDLE, one->height() - 55}});

    ten = addOffer(TEN, {PANEL_SIZE.width - 5, PANEL_SIZE.height - 199}, {284, 184}, "ui_shengxing_huangsetiao.png",
                   "ui_shengxing_bidesxjz.png");
    addButton(ten, "开启10次", OPEN_TEN);
    ten->add(Sprite::create("ui_shengxing_chaozhi.png"), {.at = {ten->width() - 10, ten->height() - 10}});
}

// --- Prices

Node* StarUpPanel::createPrice(int times) const
{
    const DrawOffer::Price price = offer.price(times);
    const bool isMoney = user->isMoneyTypeByID(price.id);
    // The price may be money or an item, and both are counted by the same call; only the icon
    // differs.
    const bool isTooMuch = user->getItemNumberInBag(price.id) < price.amount;
    Sprite* icon = Sprite::create(isMoney ? user->getMoneyIconSmall(price.id) : "ui_shengxing_yaoshiicon.png");
    icon->setScale(0.8f);
    return createLine(
        {{icon}, {Label::create(price.text(), {.size = 22, .color = isTooMuch ? Colors::TOO_MUCH : GOLDEN}), 5}});
}

void StarUpPanel::showPrice(Node* place, int times)
{
    // The old price is taken away and built anew, because its icon, number and colour can all have
    // changed.
    place->remove(PRICE);
    place->add(createPrice(times), {.at = PRICE_PLACE, .tag = PRICE});
    place->child(HALF)->setVisible(offer.price(times).half);
}

void StarUpPanel::refresh()
{
    // Up to level 30 the sure draw comes round every 5 draws, later every 10. When none are left
    // before it, the text gets a word for this very draw in place of a 0.
    const int left = offer.untilSure(user->level <= BEGINNER ? BEGINNERS_PERIOD : PERIOD);
    untilSure->setText(formatText(lang("sxtsjm10"), left == 0 ? "此" : IntToStr(left)));
    fragments->setText(IntToStr(user->getItemNumberInBag(STAR_UP_FRAGMENT)));
    showPrice(one, 1);
    showPrice(ten, 10);
}

// --- What the player does

void StarUpPanel::pressed(int button)
{
    // A button that isn't listed here is ignored.
    if (button == PREVIEW)
        screen()->openPopup(ExplorePreview::create(BOX_POOL));
    else if (button == EXCHANGE)
        screen()->openPopup(ExchangeSP::create());
    else if (button == OPEN_TEN)
        open(10);
    else if (button == OPEN_ONE)
        open(1);
}

// Tells whether the touch hit the chest, which then plays its movement once.
bool StarUpPanel::touched(const Touch& touch)
{
    if (!chestBody->contains(touch))
        return false;
    chest->playSpineAnim("attack", false);
    return true;
}

// Whether the player can pay is for the server to say.
void StarUpPanel::open(int times)
{
    // Kept for answered(), which uses it to book the draws and to offer the same number again.
    asked = times;
    screen()->ask([times] { message->sendExplore(BOX_POOL, times); });
}

void StarUpPanel::answered(Package& reply)
{
    // Without a result the offer stays as it was, and nothing is revealed.
    const auto drawn = receiveDraw(reply, BOX_POOL);
    if (!drawn)
        return;
    // Looks at the state before drew() below is told of the draws.
    if (offer.one == DrawOffer::FREE)
        user->setSyncRedTipsMap(Report::STAR_UP_CHEST, false);
    // Has to come before updataUserInfo(), through which the shop calls refresh(); the prices and
    // the count are then drawn from the new state.
    offer.drew(asked);
    screen()->updataUserInfo();

    // Hands over the flag and clears it in one step, so it is true only for a draw that was
    // repeated from a reveal.
    DrawReveal* reveal = DrawReveal::create(*drawn, "kaixiangzi", std::exchange(again, false));
    // The number is copied, so the repeat doesn't depend on what asked holds by then.
    const auto repeat = [this, times = asked] {
        again = true;
        open(times);
    };
    // The price is built after drew(), so it is that of the next draw and not of the one just
    // made.
    reveal->offer(extraLine(*drawn, asked), {.count = asked, .price = createPrice(asked), .again = {this, repeat}});
    screen()->openPopup(reveal);
}
