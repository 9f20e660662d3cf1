#pragma once

#include "ui/HttpDelegate.h"

// The first players of the arena, and where the player stands.
class JJCRankLayer : public HttpDelegate
{
public:
    static JJCRankLayer* create() { return make<JJCRankLayer>(); }
    bool init() override;

private:
    void answered(Package& reply) override;
    void showOwnRank(int rank);

    SpriteSheets sheets{"rank.plist"};
    Node* window = nullptr;
    ScrollView* list = nullptr;
};
