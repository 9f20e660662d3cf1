/*
 * Shows an empty scene for 0.3 seconds, then replaces it with the loading scene.
 */
#include "login/TempScene.h"

#include "login/LoadScene.h"

Scene* TempScene::createScene()
{
    return Scene::create(make<TempScene>());
}

bool TempScene::init()
{
    once(0.3f, "toLoading", [](float) { Director::replaceScene(LoadScene::createScene()); });
    return true;
}
