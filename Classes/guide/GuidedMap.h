#pragma once

class Node;

// What the campaign's map does for the guide.
class GuidedMap
{
public:
    virtual ~GuidedMap() = default;
    virtual void openPanelWithLevel(int levelID) = 0; // shows the list of levels in which it stands
    virtual Node* levelCell(int index) = 0;           // in that list, null if it has none there
    virtual void startBattle(int index) = 0;          // of the level there
};
