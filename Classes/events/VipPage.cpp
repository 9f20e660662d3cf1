/*
 * Builds the page of one VIP level: title, a scrolling list of privileges, a strip with the gift's
 * prices, the gift's contents and the button that buys it. createVipPage fetches the level's row
 * and hands it to the helpers that need it. The page is a snapshot: whether the gift is bought is
 * read while it is built, so a purchase needs a new page. What a press does is up to the caller.
 */
#include "events/VipPage.h"

#include "items/MoneyTag.h"
#include "items/RewardIcons.h"
#include "player/GameUser.h"
#include "ui/Colors.h"
#include "ui/Line.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
constexpr float MIDDLE = VIP_PAGE.width / 2;
constexpr float TITLE_Y = 368;

// Its top edge is at 144 + 224 = 368, where the title stands.
constexpr Rect PRIVILEGES{MIDDLE - 350, 144, 700, 224};
constexpr int MOST_PRIVILEGES = 8;
// The words start at 30 and wrap at 670, which together fill the list's width of 700.
constexpr float PRIVILEGE_GAP = 14, PRIVILEGE_X = 30, PRIVILEGE_WIDTH = 670;

constexpr Size STRIP{847, 42};
constexpr float STRIP_Y = 100;
constexpr float GIFT_TITLE_X = 62, PRICES_X = 490;
constexpr int LAST_TITLED_GIFT = 18;

constexpr Vec2 GIFTS{92, 40}; // the middle of the first

const TextStyle TITLE{.size = 26, .color = Colors::HEADING};
const TextStyle GIFT_TITLE{.color = Colors::HEADING};
const TextStyle OLD_PRICE{.color = Colors::PLAIN};

Node* createPrivilege(const std::string& text)
{
    Node* words = createColorTTF(text, {223, 223, 191}, "", 20, PRIVILEGE_WIDTH);
    Sprite* star = Sprite::create("ui_zun_lingxing.png");
    // The line is as high as the taller of the two. Both hang from its top, so longer words run
    // down beside the star.
    Node* line = Node::create({PRIVILEGES.width, std::max(words->height(), star->height())});
    line->add(star, {.at = {0, line->height()}, .anchor = TOP_LEFT});
    line->add(words, {.at = {PRIVILEGE_X, line->height()}, .anchor = TOP_LEFT});
    return line;
}

void addPrivileges(Node* page, const Value& row)
{
    std::vector<Node*> lines;
    // The columns run from des_1 to des_8; an empty one is skipped and leaves no gap.
    for (int i = 1; i <= MOST_PRIVILEGES; ++i)
        if (const std::string key = row[formatText("des_%d", i)].asString(); !key.empty())
            lines.push_back(createPrivilege(lang(key)));
    page->add(ScrollView::create(PRIVILEGES.size()), {.at = PRIVILEGES.origin()})->stack(lines, PRIVILEGE_GAP, 0);
}

std::string giftTitle(int level)
{
    // Higher levels get an empty title but keep the strip and its prices.
    if (level > LAST_TITLED_GIFT)
        return "";
    return formatText(lang(level == 1 ? "vipjm015" : "vipjm016"), level);
}

Node* createOldPrice(int price)
{
    Node* tag = MoneyTag::create(MONEY_DIAMOND, price, {.text = OLD_PRICE});
    NineSlice* stroke = tag->add(NineSlice::create("ui_zun_huachu.png"), {.at = tag->size().center()});
    // The stroke is stretched to the width of the price, however many digits that has, and keeps
    // its own height.
    stroke->setSize({tag->width(), stroke->height()});
    return tag;
}

void addGift(Node* page, int level, const Value& row)
{
    Node* strip = page->add(NineSlice::create("ui_zun_xiaobiaoti.png", STRIP), {.at = {MIDDLE, STRIP_Y}});
    const float y = STRIP.height / 2;
    strip->add(Label::create(giftTitle(level), GIFT_TITLE), {.at = {GIFT_TITLE_X, y}, .anchor = MIDDLE_LEFT});
    strip->add(createLine({{Label::create(lang("vipjm007"), OLD_PRICE)},
                           {createOldPrice(row["price_old"].asInt())},
                           {Label::create(lang("vipjm008"), GIFT_TITLE), 24},
                           {MoneyTag::create(MONEY_DIAMOND, row["price_new"].asInt(), {.text = GIFT_TITLE})}}),
               {.at = {PRICES_X, y}, .anchor = MIDDLE_LEFT});
    page->add(createRewardIcons(rewardsIn(row["vip_gift"]), {.step = {65, 0}, .width = 60}), {.at = GIFTS});
}

void addButton(Node* page, int level, MenuItem::Pressed buy)
{
    // A bought gift leaves a grey picture in the same place, without the VIP_GIFT tag, so within
    // the page that tag belongs only to a gift still for sale.
    if (hasVipGift(level))
    {
        Sprite* bought = createMenuSprite("tgjm017", BLUE_BUTTON);
        SetNodeGray(bought, true);
        page->add(bought, {.at = VIP_GIFT_PLACE});
        return;
    }
    page->add(createTextButton("sdjm006", BLUE_BUTTON, std::move(buy)), {.at = VIP_GIFT_PLACE, .tag = VIP_GIFT});
}
}

bool hasVipGift(int level)
{
    // Only 1 counts as bought, which is what VipPages::answered sets.
    return user->rechargeBoughtMap[IntToStr(level)].asInt() == 1;
}

Node* createVipPage(int level, MenuItem::Pressed buy)
{
    const Value row = user->getBaseVipMap()[IntToStr(level)];
    Node* page = Node::create(VIP_PAGE);
    page->add(Label::create(formatText(lang("vipjm014"), level), TITLE),
              {.at = {MIDDLE, TITLE_Y}, .anchor = BOTTOM_CENTER});
    addPrivileges(page, row);
    addGift(page, level, row);
    addButton(page, level, std::move(buy));
    return page;
}
