#pragma once

#include "player/Amounts.h"
#include "ui/BaseLayer.h"

// Shows the player what they have just received, five things a page, until they confirm. It changes nothing: whoever
// opens it has already given the rewards.
//
//     ItemGetEffect::Create(this, {MONEY_GOLD, 500, 1112001, 3});
class ItemGetEffect : public BaseLayer
{
public:
    static constexpr int TAG = 10010;

    static void Create(BaseLayer* screen, const ValueVector& rewards);
    bool init() override;

    void clickButton(Node* sender) override;

private:
    void initUI(BaseLayer* screen, const ValueVector& rewards);
    void addPanel();
    void addTitle();
    void playOnePage();
    void addReward(const Amount& reward, Vec2 at, float wait);
    void playAllFinished();

    SpriteSheets sheets{"jinhuachenggong1.plist", "jinhuachenggong2.plist", "resultevo.plist"};
    std::vector<Amount> rewards;
    int shownCount = 0;
};
