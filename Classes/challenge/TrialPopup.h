#pragma once

#include "challenge/TrialTower.h"
#include "ui/HttpDelegate.h"

// What opens over the map of the tower and changes how far the player is. A floor darkens the map and asks the server
// what waits there; one without a fight is done with the answer.
//
//     bool TrialBoxLayer::init()
//     {
//         addFrame("ui_xbiaoti_faxymbxx.png", 110);
//         enterFloor();
//         return true;
//     }
class TrialPopup : public HttpDelegate
{
public:
    explicit TrialPopup(TrialTower& tower) : tower(tower), floor(tower.floor) {}
    void close() override;                          // the map shows how far the player is now
    void requestFailed(HttpOrder command) override; // the map then asks where the player stands

protected:
    void addFrame(const std::string& title, float drop); // from the upper edge of the screen to the title's middle
    void addBackButton();
    void enterFloor();

    TrialTower& tower;
    const int floor;
};
