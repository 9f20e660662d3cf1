#pragma once

#include "arena/RivalRing.h"
#include "ui/HttpDelegate.h"

// What each level of the ring and the throne have earned: a crown waits until all that is due is taken at once.
// Touched, it tells what it brings.
class RivalRewardLayer : public HttpDelegate
{
public:
    static RivalRewardLayer* create(RivalRing& ring) { return make<RivalRewardLayer>(ring); }
    explicit RivalRewardLayer(RivalRing& ring) : ring(ring) {}
    bool init() override;
    void close() override;

private:
    void answered(Package& reply) override;
    void initUI();
    void showLevels();
    Node* createCrown(int level) const;
    Node* createRewards(int level) const;
    void claim();

    SpriteSheets sheets{"huangguanEff.plist"};
    RivalRing& ring; // of the screen below
    Node* throne = nullptr;
    Node* grid = nullptr; // a level is its tag
};
