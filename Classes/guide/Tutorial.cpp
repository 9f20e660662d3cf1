/*
 * Leads the guide from row to row of the tutorial table and has each step shown on its screen.
 * loadData() fills current from a row, nextStep() reports progress and loads the row that follows,
 * and activity() lays an overlay over the screen or carries out an action, by the step's type. If
 * there is nothing to point at, waits is set: isActive() turns false, though the step stays
 * loaded, until activity() tries again on that screen or another step is loaded.
 */
#include "guide/Tutorial.h"

#include "guide/BlockLayer.h"
#include "player/GameUser.h"
#include "ui/HttpDelegate.h"

namespace
{
// The reply goes to the screen, which shows the pet.
void drawPet(BaseLayer* screen)
{
    constexpr int POOL = 2, ONCE = 1;
    // A screen that can't take the reply sends nothing, and the step stays the current one.
    auto* receiver = dynamic_cast<HttpDelegate*>(screen);
    if (!receiver)
        return;
    receiver->ask([] { message->sendExplore(POOL, ONCE); });
    tutorial->nextStep();
}

void saveProgress(BaseLayer* screen, int progress)
{
    message->sendSaveTutorial(progress);
    // Comes before the next step, whose overlay may switch the buttons off again.
    screen->setEnableAllButtons(!screen->hasPopup());
    tutorial->nextStep(screen);
}

// An action is named by the command that it sends.
void act(BaseLayer* screen, const ValueVector& parameter)
{
    const int command = parameter[0].asInt();
    if (command == EXPLORE)
        drawPet(screen);
    else if (command == SAVE_TUTORIAL)
        saveProgress(screen, parameter[1].asInt());
}
}

// --- From step to step

void Tutorial::loadData(int stepID)
{
    waits = false;
    // A copy that has to live until current is filled, because row refers into it.
    const ValueMap steps = user->getBaseTutorialMap();
    const Value& row = steps[std::to_string(stepID)];
    if (row.isNone())
        return stop();
    current = {.id = row["ID"].asInt(),
               .type = row["type"].asInt(),
               .scenarios = row["scenarios"].asInt(),
               .next = row["next"].asInt(),
               .storage = row["storage"].asInt(),
               .explain = row["Explain"].asString(),
               .backgroundMask = row["background_mask"].asFloat(),
               .parameter = row["parameter"].asVector()};
}

void Tutorial::stop()
{
    logLine("教学停止");
    current.id = 0;
}

void Tutorial::nextStep()
{
    // This and levelStep are noted before loadData() overwrites current.
    previousStep = current.id;
    if (current.type == GuideStep::RAID)
        levelStep = current.id;
    logLine("下一步骤:%i", current.next);
    if (current.storage)
        message->sendSaveTutorial(current.storage);
    loadData(current.next);
}

void Tutorial::nextStep(BaseLayer* screen)
{
    nextStep();
    if (isActive())
        screen->checkTutorial();
}

void Tutorial::repeatLevel()
{
    loadData(levelStep);
}

bool Tutorial::checkTutorialByLevel(int levelID)
{
    return startBy("TutorialByLevel", levelID, "通关结束");
}

bool Tutorial::checkTutorialByUserLv(int level)
{
    return startBy("TutorialByUserLv", level, "人物升级");
}

bool Tutorial::startBy(const char* trigger, int value, const char* occasion)
{
    // The same map also holds the triggers: under the trigger's name, a level leads to the ID of
    // the step that starts there.
    const Value stepID = user->getBaseTutorialMap()[trigger][std::to_string(value)];
    if (stepID.isNone())
        return false;
    loadData(stepID.asInt());
    // The trigger may name a step that has no row; loadData() has then stopped the guide.
    if (!isActive())
        return false;
    logLine("%s,教学激活:%i", occasion, current.id);
    message->sendSaveTutorial(current.storage);
    return true;
}

// --- On a screen

void Tutorial::activity(BaseLayer* screen)
{
    // On any other screen the step is left as it is, waiting or not.
    if (screen->tag() != current.scenarios)
        return;
    waits = false;
    // A copy, because an action can load the next step into current while act() still holds this
    // list.
    const ValueVector parameter = current.parameter;
    logLine("激活教学:%i %s", current.id, current.explain.c_str());
    switch (current.type)
    {
    case GuideStep::TALK:
        show(screen, BlockLayer::createWithTalk(parameter));
        break;
    case GuideStep::JUMP:
        show(screen, BlockLayer::createWithJump(screen->meantByGuide(parameter[0]), parameter));
        break;
    case GuideStep::ACTION:
        act(screen, parameter);
        break;
    case GuideStep::RAID:
        show(screen, BlockLayer::createWithRaid(screen, parameter));
        break;
    }
}

// What it points at may still come: from the server, or once a popup is closed.
void Tutorial::show(BaseLayer* screen, BlockLayer* overlay)
{
    waits = !overlay;
    if (overlay)
        overlay->cover(screen);
    else
        screen->setEnableAllButtons(!screen->hasPopup());
}
