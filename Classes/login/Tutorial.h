#pragma once

#include "engine/base/Object.h"

class BaseLayer;

// Leads a new player step by step; each step belongs to the screen whose tag it names.
class Tutorial : public Object
{
public:
    bool init() { return true; }
    bool isActive() const { return currentStep != 0; }
    bool isActiveByTag(int tag) const;
    void activity(BaseLayer* layer);
    bool checkTutorialByUserLv(int level);
    int previousStepID() const { return previousStep; }
    int currentStepID() const { return currentStep; }

private:
    int previousStep = 0;
    int currentStep = 0;
};

extern Ref<Tutorial> tutorial;
