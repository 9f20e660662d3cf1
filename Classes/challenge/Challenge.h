#pragma once

#include "player/LayerRedTips.h"
#include "ui/HttpDelegate.h"
#include "ui/Screens.h"

// The modes in which players measure themselves, in two groups: a poster for each, with what can be won there. Battles
// of these modes end here, in their own mode.
class Challenge : public HttpDelegate
{
public:
    static constexpr int TAG = 12; // by which guided steps find it

    static Challenge* create(ChallengeType group) { return make<Challenge>(group); }
    explicit Challenge(ChallengeType group) : group(group) {}
    bool init() override;

    void clickButton(Node* sender) override; // the back button, or a mode by its ChallengeButton

private:
    void answered(Package& reply) override;
    void fillList();
    void touched(const Touch& touch);

    const ChallengeType group;
    LayerRedTips redTips{"Challenge"};
    ScrollView* list = nullptr; // a poster's tag is its mode
};
