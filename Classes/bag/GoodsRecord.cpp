/*
 * Reads offers from a server reply, works out their discounted prices and builds the tag that
 * shows such a price.
 */
#include "bag/GoodsRecord.h"

#include "items/MoneyTag.h"
#include "net/Package.h"
#include "player/Numbers.h"
#include "ui/Colors.h"

#include <algorithm>

// Multiplies in 64 bits before dividing, so a large list price can't overflow; the rest is
// dropped, as 25 at a discount of 7 gives 175 / 10 = 17.
int GoodsRecord::price() const
{
    return clampToInt(int64_t(listPrice) * discount / FULL_PRICE);
}

std::vector<GoodsRecord> readGoods(Package& reply)
{
    std::vector<GoodsRecord> list;
    reply.getList([&] {
        // Braces evaluate from left to right, so the reads follow the order of the fields in
        // GoodsRecord. Reordering the fields breaks the reading.
        const GoodsRecord& goods =
            list.emplace_back(GoodsRecord{reply.getInt(), reply.getByte(), reply.getInt(), reply.getInt(),
                                          reply.getByte(), reply.getInt(), reply.getByte(), reply.getByte() == 1});
        logLine("商品[%i] ID:%i[%i] 数量:%i 钱币:%i 价格:%i 折扣:%i 售完:%i", goods.place, goods.id, goods.itemID,
                goods.count, goods.money, goods.listPrice, goods.discount, int(goods.soldOut));
    });
    // Offers with equal places keep the order of the reply.
    std::ranges::stable_sort(list, {}, &GoodsRecord::place);
    return list;
}

MoneyTag* createPrice(const GoodsRecord& goods, const TextStyle& text, PriceFor reader)
{
    MoneyTag::Look look{.text = text, .gap = 3};
    if (reader == PriceFor::BUYER)
        look.tooMuch = Colors::TOO_MUCH;
    if (goods.money == STAR_UP_FRAGMENT)
        look.icon = "ui_shengxing_suipianicon.png";
    return MoneyTag::create(goods.money, goods.price(), look);
}
