#pragma once

#include "campaign/SweepRows.h"
#include "ui/BaseLayer.h"

// What a sweep gave, round after round. A tap skips to the end. Then the player can look at the rewards and, if they
// want, sweep the same level again: that presses the button of the map below.
//
//     openPopup(BattleQuickly::create(sweep, {.several = true, .levelID = levelID, .levelBefore =
//     applyProgress(progress)}));
class BattleQuickly : public BaseLayer
{
public:
    enum MapButton // by which the map sweeps the level that it shows
    {
        SWEEP_ONCE = 8,
        SWEEP_SEVERAL = 9
    };
    struct Occasion
    {
        bool several = false;
        int levelID = 0;     // that was swept
        int levelBefore = 0; // the player's, if it has risen
    };

    static BattleQuickly* create(const Sweep& sweep, const Occasion& occasion);
    BattleQuickly(const Sweep& sweep, const Occasion& occasion) : sweep(sweep), occasion(occasion) {}
    bool init() override;

    void close() override;

private:
    void initUI();
    void addSoughtItem(Node* panel);
    void fillList();
    void addCurtain(Node* panel);
    const char* againCaption() const;

    void scrollTo(int row);
    void skip();
    void end();
    void sweepAgain();

    SpriteSheets sheets{"suzhanwancheng.plist"};
    const Sweep sweep;
    const Occasion occasion;
    ScrollView* list = nullptr;
    Node* curtain = nullptr; // takes the tap that skips; null once all is seen
    Node* found = nullptr;   // how many there were of what the player is gathering
};
