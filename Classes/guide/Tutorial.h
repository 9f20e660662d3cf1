#pragma once

#include "engine/base/Object.h"
#include "engine/base/Value.h"

#include <string>

class BaseLayer;
class BlockLayer;
class Node;

// One thing that the player is guided to do, as its row in the table says.
struct GuideStep
{
    enum Type
    {
        TALK = 1,   // somebody speaks
        JUMP = 2,   // something on the screen wants to be touched
        ACTION = 3, // happens by itself
        RAID = 4,   // a level of the campaign wants to be played
        BATTLE = 5  // shown and completed by the battle
    };

    int id = 0; // 0: no guide is running
    int type = 0;
    int scenarios = 0; // the tag of the screen that it belongs to
    int next = 0;      // 0: it is the last one
    int storage = 0;   // the progress that the server keeps from then on; 0: as before
    std::string explain;
    float backgroundMask = 0.7f; // how dark the screen gets, 0 to 1
    ValueVector parameter;
};

// Guides a new player through the first screens, a step at a time. Each step belongs to one screen, which shows it when
// it calls its checkTutorial(), or waits for what isn't there yet: meanwhile the player is free, and the guide goes on
// when the screen is shown again. Further guides start when a level of the campaign is cleared or the player gains one.
class Tutorial : public Object
{
public:
    bool init() { return true; }

    void loadData(int stepID); // goes on there, also after a login; without such a step the guide ends
    void stop();
    void nextStep();                  // the current step is done
    void nextStep(BaseLayer* screen); // and the screen shows the next one if that is its own
    void repeatLevel();               // back to the last step that led to a level of the campaign
    bool checkTutorialByLevel(int levelID);
    bool checkTutorialByUserLv(int level);

    bool isActive() const { return current.id != 0 && !waits; }
    bool isActiveByTag(int tag) const { return current.id != 0 && current.scenarios == tag; } // even if it waits there
    const GuideStep& step() const { return current; }
    int currentStepID() const { return current.id; }
    int previousStepID() const { return previousStep; }

    void activity(BaseLayer* screen); // what checkTutorial() does

private:
    bool startBy(const char* trigger, int value, const char* occasion);
    void show(BaseLayer* screen, BlockLayer* overlay);

    GuideStep current;
    bool waits = false; // for what it points at
    int previousStep = 0;
    int levelStep = 0; // the last one of the kind RAID that is done
};

extern Ref<Tutorial> tutorial;
