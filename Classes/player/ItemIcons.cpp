/*
 * Builds the icons of items and currencies and looks up their names and pictures. An id that
 * isMoneyTypeByID accepts goes to getMoneySprite, any other to createItem; both start from a frame
 * chosen by quality and lay the picture on it. The count is added last, if there is one to show.
 * What a currency looks like comes from one table, with a row of its own for unknown types.
 */
#include "player/GameUser.h"
#include "player/IconParts.h"
#include "player/ItemKind.h"
#include "player/Numbers.h"

#include <algorithm>
#include <iterator>

namespace
{
constexpr int CURRENCY_QUALITY = 3;

// Amounts that change into larger units from here on.
constexpr int LONG_COUNT = 100'000;
constexpr int LONG_DAMAGE = 1'000'000;
constexpr int UNIT = 10'000;

struct Currency
{
    int type;
    const char* name;
    // May hold a %d for the number of the pile. getMoneyIconBig passes that number for every type,
    // and a name without %d ignores it.
    const char* picture;
    const char* smallIcon;
};
constexpr Currency CURRENCIES[] = {
    {MONEY_GOLD, "n_jinbi", "jinbidaizi0%d.png", "ui_public_ziyuan_03.png"},
    {MONEY_DIAMOND, "n_zuanshi", "zuanshidaizi0%d.png", "ui_public_ziyuan_01.png"},
    {MONEY_ARENA, "n_jingjibi", "jingjibi.png", "ui_public_ziyuan_04.png"},
    {MONEY_TRIAL, "n_shilianbi", "shilianbi_item.png", "ui_public_ziyuan_05.png"},
    {MONEY_GUILD, "n_gonghuibi", "rongyubi.png", "ui_public_ziyuan_08.png"},
    {MONEY_TALENT, "n_tianfudian", "tianfudian.png", "ui_public_ziyuan_06.png"},
    {MONEY_REFINE, "n_xilianshi", "xilianshi.png", "ui_public_ziyuan_xilianshi.png"},
    {MONEY_BATTLE, "n_zhandoujifen", "zhandoujifen.png", "ui_public_ziyuan_zdjf.png"},
    {MONEY_EXP, "n_jingyan", "jingyan_item.png", "ui_public_ziyuan_07.png"},
    {MONEY_STAMINA, "n_tili", "tili.png", "ui_public_ziyuan_03.png"},
};
// Currencies count from 1, so MONEY_END - 1 is their number. One that is added to the enum without
// a row here stops the build.
static_assert(std::size(CURRENCIES) == MONEY_END - 1 + 2); // and experience and stamina
constexpr Currency UNKNOWN{0, "", "tianfudian.png", "ui_public_ziyuan_03.png"};

const Currency& currencyOf(int type)
{
    const auto* found = std::ranges::find(CURRENCIES, type, &Currency::type);
    return found == std::end(CURRENCIES) ? UNKNOWN : *found;
}

// Gold and diamonds lie in piles, from 1 to 4: each ends at one of these amounts.
constexpr int GOLD_PILES[] = {10'000, 100'000, 500'000};
constexpr int DIAMOND_PILES[] = {100, 200, 500};

int pileOf(int type, int amount)
{
    // Both lists must have the same length: only then is the result still an array, which
    // lower_bound can search as a range.
    const auto& piles = type == MONEY_GOLD ? GOLD_PILES : DIAMOND_PILES;
    // Finds the first limit that is not below the amount, so a limit still belongs to the smaller
    // pile: 10'000 gold is pile 1, 10'001 is pile 2, and anything above 500'000 is pile 4.
    return int(std::ranges::lower_bound(piles, amount) - piles) + 1;
}

std::string shorten(const GameUser& player, int number, int from)
{
    // Whole units only, the rest is dropped: with a limit of 100'000, 99'999 is written in full
    // and 123'456 as 12 units. The text under the key is a format that takes this number.
    return number < from ? IntToStr(number) : formatText(player.getLanguageByKey("huobidanwei02"), number / UNIT);
}

// In the lower right corner.
void addCount(Node* icon, const std::string& count, float margin)
{
    IconParts::addNumber(icon, count,
                         {.at = {icon->width() - margin, margin}, .anchor = BOTTOM_RIGHT, .tag = IconParts::MARK_TAG});
}

// An item in the frame of its quality, still without a count.
Node* createItem(const GameUser& player, const std::string& id)
{
    const Value& item = player.baseItemMap[id];
    const int kind = item["item_type"].asInt();
    const std::string file = item["icon"].asString();

    // A quality below 1 gets the common frame.
    Node* icon = Sprite::create(player.getFileNameByItemQuality(std::max(IconParts::COMMON, item["quality"].asInt())));
    // The head of a pet is a frame of a sheet; all other items have a file of their own.
    Sprite* picture =
        IconParts::addPicture(icon, kind == PET_FRAGMENT ? Sprite::create(file) : Sprite::createFromFile(file));

    const bool fragment = kind == PET_FRAGMENT || kind == CURRENCY_PACK || kind == OTHER_FRAGMENT;
    // The universal chip keeps its full size and gets no badge, even if its kind is a fragment.
    if (!fragment || StrToInt(id) == player.universalChipID)
        return icon;
    picture->setScale(0.85f);
    icon->add(Sprite::create("icon_suipian.png"), {.at = {1, icon->height() - 1}, .anchor = TOP_LEFT, .scale = 0.8f});
    return icon;
}
}

// The type of the second argument picks the overload: true shows how many the bag holds, 1 shows a
// given count of one.
Node* GameUser::getItemSpirte(const std::string& id, bool showCount) const
{
    const int number = StrToInt(id);
    // With an amount of 0, gold and diamonds appear as their smallest pile.
    if (isMoneyTypeByID(number))
        return getMoneySprite(number, 0, false);

    Node* icon = createItem(*this, id);
    if (const int count = showCount ? getItemNumberInBag(number) : 0; count > 0)
        addCount(icon, IntToStr(count), 3);
    return icon;
}

Node* GameUser::getItemSpirte(const std::string& id, int count) const
{
    const int number = StrToInt(id);
    if (isMoneyTypeByID(number))
        return getMoneySprite(number, count, true);

    Node* icon = createItem(*this, id);
    // Shortened here, while the count from the bag is written in full.
    if (count > 0)
        addCount(icon, shorten(*this, count, LONG_COUNT), 5);
    return icon;
}

Node* GameUser::getMoneySprite(int type, int amount, bool showAmount) const
{
    const bool piled = type == MONEY_GOLD || type == MONEY_DIAMOND;
    // Piles 1 to 4 take the frames of quality 2 to 5. The amount decides this even when it isn't
    // shown.
    Node* icon = Sprite::create(getFileNameByItemQuality(piled ? pileOf(type, amount) + 1 : CURRENCY_QUALITY));
    IconParts::addPicture(icon, Sprite::createFromFile(getMoneyIconBig(type, amount)));
    if (amount > 0 && showAmount)
        addCount(icon, shorten(*this, amount, LONG_COUNT), 5);
    return icon;
}

std::string GameUser::getMoneyIconBig(int type, int amount) const
{
    return formatText(currencyOf(type).picture, pileOf(type, amount));
}

std::string GameUser::getMoneyIconSmall(MoneyType type) const
{
    return currencyOf(type).smallIcon;
}

std::string GameUser::getMoneyName(MoneyType type) const
{
    // This is a key such as n_jinbi, not yet put through getLanguageByKey; getItemNameByID returns
    // the finished text.
    return currencyOf(type).name;
}

std::string GameUser::getItemNameByID(const std::string& id) const
{
    const Value& name = baseItemMap[id]["name"];
    // An item without a name is shown by its id.
    return name.isNone() ? id : getLanguageByKey(name.asString());
}

std::string GameUser::getDamageStr(int value) const
{
    // 999'999 is still written in full; 1'000'000 becomes 100 units.
    return shorten(*this, value, LONG_DAMAGE);
}
