/*
 * Shows a picture on white for 1.5 seconds and then replaces itself with the loading scene. The
 * weak pointer lets getInstance find the layer without keeping it alive.
 */
#include "app/SplashScene.h"

#include "login/LoadScene.h"

namespace
{
constexpr float SECONDS = 1.5f;
Weak<SplashScene> splash;
}

SplashScene::SplashScene()
{
    splash = this;
}

SplashScene* SplashScene::getInstance()
{
    return splash;
}

Scene* SplashScene::createScene()
{
    return Scene::create(create());
}

bool SplashScene::init()
{
    add(ColorLayer::create(WHITE));
    add(Sprite::createFromFile("jiankanggonggao.png"), {.at = size().center()});
    once(SECONDS, "toLoading", [this](float elapsed) { toLoading(elapsed); });
    return true;
}

void SplashScene::toLoading(float)
{
    Director::replaceScene(LoadScene::createScene());
}
