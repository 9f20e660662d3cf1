#pragma once

#include "ui/BaseLayer.h"

// The health notice with which the game opens.
class SplashScene : public BaseLayer
{
public:
    static Scene* createScene();
    static SplashScene* create() { return make<SplashScene>(); }
    static SplashScene* getInstance(); // null once it is over
    SplashScene();
    bool init() override;
    void toLoading(float elapsed);
};
