#pragma once

#include "campaign/RaidMap.h"

// What the stars of each chapter have earned: three boxes, which open one after the other.
//
//     openPopup(RaidStarAward::create(RAID_NORMAL));
class RaidStarAward : public HttpDelegate
{
public:
    static constexpr int TAG = 10009; // by which guided steps find it

    static RaidStarAward* create(RaidMode mode) { return make<RaidStarAward>(mode); }
    explicit RaidStarAward(RaidMode mode) : mode(mode) {}
    bool init() override;

    void clickButton(Node* sender) override;

protected:
    void entered() override { checkTutorial(); }

private:
    void answered(Package& reply) override;
    void fillList();
    void touched(const Touch& touch);
    void claim(int chapterID);

    SpriteSheets sheets{"rewardraid.plist"};
    const RaidMode mode;
    ScrollView* list = nullptr;
    int askedChapter = 0;
};
