/*
 * Builds the shop replies. Entering and refreshing share putGoods, so the goods have one layout in
 * both; a refresh puts the diamonds in front of it.
 */
#include "local/replies/Shops.h"

namespace
{
void putGoods(Package& reply, int refreshes, const std::vector<Goods>& list)
{
    reply.putInt(refreshes);
    putList(reply, list, [&](const Goods& goods) {
        reply.putInt(goods.id);
        reply.putByte(goods.place);
        reply.putInt(goods.item);
        reply.putInt(goods.count);
        reply.putByte(goods.money);
        reply.putInt(goods.price);
        // Sent beside the undiscounted price, not worked into it: price 200 with discount 7 stands
        // for 140, and 10 for the full 200.
        reply.putByte(goods.discount);
        reply.putByte(goods.soldOut);
    });
}
}

Package shopGoods(int refreshes, const std::vector<Goods>& goods)
{
    Package reply = acceptedReply(SHOP_ENTER);
    putGoods(reply, refreshes, goods);
    return reply;
}

Package shopRefreshed(int diamonds, int refreshes, const std::vector<Goods>& goods)
{
    Package reply = acceptedReply(SHOP_REFRESH);
    reply.putInt(diamonds);
    putGoods(reply, refreshes, goods);
    return reply;
}

Package goodsBought(int money, int balance)
{
    Package reply = acceptedReply(SHOP_BUY);
    reply.putByte(money);
    reply.putInt(balance);
    return reply;
}
