#pragma once

#include "bag/GoodsRecord.h"
#include "player/LayerRedTips.h"
#include "ui/HttpDelegate.h"
#include "ui/Screens.h"
#include "ui/TabBar.h"

class MoneyTag;
class StarUpPanel;

// The shops, a tab for each. Four sell goods, which change several times a day or for diamonds, and three of them for a
// currency of their own; the fifth has boxes for who wants more stars.
class Shop : public HttpDelegate
{
public:
    static constexpr int TAG = 29; // by which guided steps find it

    static Shop* create() { return make<Shop>(); }
    void initUI(ShopType type); // the first one that is open if that isn't

    void clickButton(Node* sender) override; // by the guide
    void updataUserInfo() override;

private:
    void addTabs(Menu* menu);
    void addCounter(Node* window);
    void touched(const Touch& touch);
    void selectShopType(int type);
    void enter(int type);
    void askForRefresh();
    void refresh();
    void openGoods(const GoodsRecord& goods);

    void answered(Package& reply) override;
    void readCounter(Package& reply);
    void showCounter();
    void showPurse();
    bool readPurchase(Package& reply, int goodsID);
    void readStarUp(Package& reply);

    SpriteSheets sheets{"shop.plist", "shopsaoguang.plist"};
    LayerRedTips tabTips{"Shop_Tab"};
    TabBar tabs;
    int askedType = NO_TAG; // whose goods the server was asked for

    Vec2 origin;                // of the window
    Node* counter = nullptr;    // of the shops with goods
    Label* nextGoods = nullptr; // when they come
    ScrollView* shelf = nullptr;
    Node* purse = nullptr; // what the player has of the shop's own currency
    MoneyTag* coins = nullptr;
    std::vector<GoodsRecord> goods;
    int refreshCount = 0;

    StarUpPanel* starUp = nullptr; // null until the server has told about it
};
