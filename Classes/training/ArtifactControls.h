#pragma once

#include "engine/Engine.h"
#include "training/ArtifactRules.h"

// What can be done with an artifact: unlock it, or train it in one of three ways, and then keep the result or not. The
// screen hears of each button by its tag.
class ArtifactControls : public Node
{
public:
    enum Button
    {
        UNLOCK = 8,
        TRAIN_ONCE = 4,
        TRAIN_TEN_TIMES = 5,
        CANCEL = 6,
        SAVE = 7
    };
    static constexpr Size SIZE{420, 215};

    static ArtifactControls* create(MenuItem::Pressed pressed) { return make<ArtifactControls>(std::move(pressed)); }
    explicit ArtifactControls(MenuItem::Pressed pressed) : pressed(std::move(pressed)) {}

    void show(int artifact);
    void offerToSave();
    Training training() const { return chosen; } // stays when another artifact is shown

private:
    void addTrainings();
    void choose(Training kind);
    void offer(const char* left, Button leftTag, const char* right, Button rightTag);

    const MenuItem::Pressed pressed;
    Training chosen = Training::SIMPLE;
    int artifact = 0;
    Menu* menu = nullptr;
};
