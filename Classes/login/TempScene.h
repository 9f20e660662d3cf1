#pragma once

#include "ui/BaseLayer.h"

// A moment of nothing between a log-out and a fresh loading scene.
class TempScene : public BaseLayer
{
public:
    static Scene* createScene();
    bool init() override;
};
