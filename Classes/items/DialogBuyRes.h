#pragma once

#include "ui/HttpDelegate.h"

class TitledPanel;

enum BuyResType : int
{
    BUY_GOLD = 1,
    BUY_STAMINA = 2,
    BUY_BATTLES = 4 // another day's battles on one level of the campaign
};

// Buys gold, stamina or battles for diamonds. It opens over the screen that lacks them, asks the server how often the
// player has done so today, and tells the screen what was bought (buyResCallBack).
class DialogBuyRes : public HttpDelegate
{
public:
    static constexpr int TAG = 485153;
    static constexpr MoneyType BATTLES_RESET = MoneyType(101); // what buyResCallBack gets for battles

    // A screen has one of them at a time. After gold was bought, the next tap closes the dialog or, without
    // closesAfterGold, leads back to it.
    static void CreateByType(BaseLayer* screen, BuyResType type, bool closesAfterGold);
    static void CreateByLevel(BaseLayer* screen, bool closesAfterGold, int levelID);

    static DialogBuyRes* create() { return make<DialogBuyRes>(); }
    bool init() override;
    void sendCrytalNeed(BuyResType type);
    void sendLevelNeed(int levelID);

    void requestFinished(Package* reply, std::string errorKey) override;
    void requestFailed(HttpOrder command) override;

private:
    void initUI();
    void fillForGold();
    void fillForStamina();
    void fillForBattles();
    void addButton(const char* caption, float x, int tag, void (DialogBuyRes::*pressed)());
    std::string countToday() const;
    int dailyLimit() const;
    int price() const;

    void buyGoldOnce();
    void buyGoldSeries();
    void buyGold(int times, bool series);
    void buyStamina();
    void buyBattles();
    void answered(Package& reply) override;
    void readPrice(Package& reply);
    void readGold(Package& reply);
    void readStamina(Package& reply);
    void readBattles(Package& reply);
    void tellScreen(MoneyType type, int amount);
    void buyGoldCallBack(int critical, int gold);
    void goOn();

    SpriteSheets sheets{"buyres.plist", "jinhuachenggong2.plist", "resultevo.plist", "goldjump.plist"};
    TitledPanel* panel = nullptr; // null until the price is there
    BuyResType resType = BUY_GOLD;
    int levelID = 0;
    int boughtToday = 0;
    int battlesPrice = 0;
    int goldTimes = 0;       // in the purchase that was sent last
    bool goldSeries = false; // it was one of up to ten
    bool closesAfterGold = true;
};
