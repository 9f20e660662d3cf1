/*
 * Runs one long session of buying, opening, using and exchanging against the local server, then
 * logs in again to compare. The client changes its own bag as the replies come in, so any step it
 * books differently from the server shows up in that last comparison. The steps build on each
 * other: the bag part uses up what the shops brought.
 */
#include "LocalPlay.h"
#include "bag/Bag.h"
#include "bag/Shop.h"

namespace
{
constexpr int BUY = 8, REFRESH = 11, EXCHANGE = 13, USE = 16, MAKE_ALL = 17, CONFIRM = 22, OPEN_ONE = 31, OPEN_TEN = 32;
constexpr int GIFT_BOX = 1115002, FRAGMENT = 1130001, MEDALS = 1138001;

// A player who buys, uses and exchanges all kinds of things.
class LocalShops : public LocalPlay
{
protected:
    LocalShops() : LocalPlay("veteran") {}
    void use(int item)
    {
        tap(item);
        tap(USE);
    }
};
}

TEST_F(LocalShops, TheBagHoldsWhatTheServerSaysAtTheNextLogin)
{
    logIn();
    user->sortBaseItem();
    Shop* shop = Shop::create();
    stage.show(shop)->initUI(SHOP_NORMAL);
    settle();
    for (int round = 0; round < 2; ++round)
    {
        for (const int offer : {0, 1})
        {
            // Offers are numbered by round: 1000 and 1001 at first, then 2000 and 2001 after the
            // refresh.
            tap(1000 * (round + 1) + offer);
            tap(BUY);
            takeRewards();
        }
        tap(REFRESH);
        tap("确定");
    }
    for (const char* other : {"试炼商店", "竞技商店", "公会商店"})
    {
        tap(other);
        tap(1000);
        tap(BUY);
        takeRewards();
    }
    tap("升星宝箱");
    for (const int button : {OPEN_ONE, OPEN_ONE, OPEN_TEN})
    {
        tap(button);
        stage.wait(8);
        tap("确定");
    }
    tap(EXCHANGE);
    tap(1);
    tap(BUY);
    takeRewards();

    stage.show(Bag::create());
    for (const int item : {1111001, 1111003, 1115001, 1115003, 1141001})
    {
        use(item);
        // A single item is used at once and its reward already shows; otherwise the question of
        // how many is open and needs a second tap.
        if (!stage.find<ItemGetEffect>())
            tap(USE); // all of them
        takeRewards();
    }
    use(1111002); // brings no more than a higher VIP level
    tap(USE);
    const int fragments = user->getItemNumberInBag(FRAGMENT);
    use(GIFT_BOX);
    tap("最大");
    tap(CONFIRM);
    takeRewards();
    EXPECT_EQ(user->getItemNumberInBag(FRAGMENT), fragments + 3 * 10) << "ten from each box";
    tap("碎片");
    tap(MEDALS);
    tap(USE);
    tap(MAKE_ALL);
    takeRewards();

    expectTheSameAtTheNextLogin();
}
