#pragma once

class Node;

// What the campaign's map does for the guide.
class GuidedMap
{
public:
    virtual ~GuidedMap() = default;
    virtual bool openPanelWithLevel(int levelID) = 0; // with the list in which it stands; false: it can't be shown
    virtual Node* levelCell(int index) = 0;           // in that list, null if it has none there
    virtual void startBattle(int index) = 0;          // of the level there
};
