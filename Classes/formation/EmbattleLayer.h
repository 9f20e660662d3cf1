#pragma once

#include "ui/HttpDelegate.h"

// Where the pets of a formation are moved about, beside the combos that they make. What has changed goes to the server
// when the player leaves.
class EmbattleLayer : public HttpDelegate
{
public:
    // The screen below hears of a change that the server has taken, before it is shown again.
    static EmbattleLayer* create(const std::string& formation, Callback<void()> saved);
    EmbattleLayer(const std::string& formation, Callback<void()> saved) : formation(formation), saved(std::move(saved))
    {
    }
    bool init() override;

    void close() override;

private:
    void answered(Package& reply) override;
    void initUI();

    SpriteSheets sheets{"embattleUI.plist"};
    const std::string formation;
    const Callback<void()> saved;
    bool changed = false;
};
