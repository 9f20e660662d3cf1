#pragma once

#include "challenge/TrialTower.h"
#include "net/HttpDelegate.h"

// What a floor of the tower opens over the darkened map. It asks the server what waits there; a floor without a fight
// is done with the answer.
//
//     bool TrialBoxLayer::init()
//     {
//         addFrame("ui_xbiaoti_faxymbxx.png", 110);
//         enterFloor();
//         return true;
//     }
class TrialFloor : public HttpDelegate
{
public:
    explicit TrialFloor(TrialTower& tower) : tower(tower), floor(tower.floor) {}
    void close() override;
    void updataUserInfo() override; // of the map, too
    void requestFailed(HttpOrder command) override;

protected:
    void addFrame(const std::string& title, float drop); // from the upper edge of the screen to the title's middle
    Menu* addBackButton();
    void enterFloor();

    TrialTower& tower;
    const int floor;
};
