#pragma once

#include "draws/DrawResult.h"
#include "draws/PoolCard.h"
#include "player/LayerRedTips.h"
#include "ui/HttpDelegate.h"

#include <map>

// Where pets and items are drawn: a card for each pool.
class Explore : public HttpDelegate
{
public:
    static constexpr int TAG = 11; // as a screen of the hub
    static Explore* create() { return make<Explore>(); }
    bool init() override;

    void clickButton(Node* sender) override;
    void buyResCallBack(MoneyType, int) override { updataUserInfo(); }
    void updataUserInfo() override;
    void close() override;
    void requestFinished(Package* reply, std::string errorKey) override;
    void requestFailed(HttpOrder command) override;

private:
    struct Draw
    {
        DrawPool pool;
        int times;
        bool isRepeat;
    };
    static constexpr Draw GUIDED{CRYSTAL_POOL, 1, false}; // what a guided step draws by itself

    void touched(const Touch& touch);
    void requestDraw(Draw wanted);

    void answered(Package& reply) override;
    void readPools(Package& reply);
    void addCards();
    void showCards();
    void drawn(Package& reply, Draw draw);
    void reveal(const DrawResult& result, Draw draw);

    SpriteSheets sheets{"explore.plist"};
    LayerRedTips frontTips{"Explore"}, backTips{"Explore_Fan"};
    std::map<DrawPool, PoolState> pools{{GOLD_POOL, {{.pool = GOLD_POOL}}}, {CRYSTAL_POOL, {{.pool = CRYSTAL_POOL}}}};
    std::map<DrawPool, PoolCard> cards; // once the pools are known
    Draw asked = GUIDED;
};
