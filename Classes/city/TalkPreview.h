#pragma once

#include "engine/scene/ScrollView.h"

class ValueVector;

// The small window at the hub's lower left: the last few messages in short, the newest on top. A tap on it opens the
// chat.
class TalkPreview : public Node
{
public:
    static constexpr Size SIZE{332, 76};
    static TalkPreview* create() { return make<TalkPreview>(); }
    bool init() override;

    void show(const ValueVector& messages); // the newest last

private:
    ScrollView* lines = nullptr; // never scrolled: it holds what fits
};
