#pragma once

#include "engine/Engine.h"

// How far a bubble's speaker stands aside from its point, and the text above it.
struct BubbleLayout
{
    float speaker = 47;
    float text = 40;
};

// Somebody speaks to the player, a line at a time. Who and what stands in the parameter list of a guided step.
class Speech : public Node
{
public:
    // Null where there is nothing to say.
    static Speech* createPanel(const ValueVector& parameter); // along the lower edge of the window
    static Speech* createBubble(const ValueVector& parameter, Vec2 target, BubbleLayout layout = {});

    Speech(const ValueVector& lines, const Place& linePlace, float lineWidth)
        : lines(lines), linePlace(linePlace), lineWidth(lineWidth)
    {
    }
    bool init() override;

    void showNext();
    bool ended() const { return shown == lines.size(); } // the last line is there

private:
    ValueVector lines; // language keys
    int shown = 0;
    Place linePlace;
    float lineWidth;
};
