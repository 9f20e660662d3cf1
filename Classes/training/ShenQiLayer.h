#pragma once

#include "ui/HttpDelegate.h"

class ArtifactControls;
class ArtifactInfo;

// Artifacts make all pets stronger. One by one they are unlocked, then trained.
class ShenQiLayer : public HttpDelegate
{
public:
    static ShenQiLayer* create() { return make<ShenQiLayer>(); }
    bool init() override;
    void updataUserInfo() override;

private:
    void answered(Package& reply) override;
    void addStage(Vec2 at);
    void addList(Vec2 at);
    void showRules();
    void select(int artifact);
    void showArtifact();
    void showPanels();

    void touched(const Touch& touch);
    void pressed(Node* button);
    void unlock();
    void train(int times);

    void unlocked();
    void rolled(Package& reply);
    void saved();

    SpriteSheets sheets{"shenqiUI.plist", "kaisuoEff.plist"};
    int selected = 1;
    ValueMap roll; // what the last training would change, by place in the artifact's list of attributes, from 0
    Node* stage = nullptr;
    Node* figure = nullptr; // on the stage, with the artifact's name
    Label* stones = nullptr;
    ArtifactInfo* info = nullptr;
    ArtifactControls* controls = nullptr;
    ScrollView* list = nullptr; // an icon's tag is its artifact
};
