#pragma once

#include "engine/Engine.h"

// Beside an artifact: what unlocks it, or its values, and next to them how the last training would change them.
class ArtifactInfo : public Node
{
public:
    static constexpr Size SIZE{422, 350};
    static ArtifactInfo* create() { return make<ArtifactInfo>(); }
    bool init() override;

    void show(int artifact);
    void showRoll(const ValueMap& roll); // change by place in the artifact's list, from 0
    void playSaved(Callback<void()> ended);

private:
    void showNeeds(int artifact);
    void showValues(int artifact);

    int artifact = 0;
    Node* rows = nullptr;
    Node* roll = nullptr; // a label's tag is its place
};
