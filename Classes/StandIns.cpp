// The smallest bodies of screens that are still to come: they can be created, found and left. Each goes from here when
// the screen gets a source of its own.
#include "city/MainCity.h"
#include "events/Recharge.h"
#include "events/RechargeGiftLayer.h"
#include "items/DialogBuyRes.h"
#include "login/LoadScene.h"
#include "login/TempScene.h"
#include "login/Tutorial.h"

namespace
{
// The one that was created last, null once it is gone.
Weak<LoadScene> loadScene;
Weak<MainCity> mainCity;
Weak<Recharge> recharge;
Weak<RechargeGiftLayer> rechargeGifts;
}

// --- login

LoadScene::LoadScene()
{
    loadScene = this;
}
LoadScene::~LoadScene() = default;
LoadScene* LoadScene::getInstance()
{
    return loadScene;
}
Scene* LoadScene::createScene()
{
    return Scene::create(make<LoadScene>());
}
Scene* LoadScene::createSceneWithSwitch(const char*, const char*)
{
    return createScene();
}
void LoadScene::sendServerList() {}

Scene* TempScene::createScene()
{
    return Scene::create(make<TempScene>());
}

bool Tutorial::isActiveByTag(int) const
{
    return false;
}
void Tutorial::activity(BaseLayer*) {}
bool Tutorial::checkTutorialByUserLv(int)
{
    return false;
}

// --- city

MainCity::MainCity()
{
    mainCity = this;
}
MainCity::~MainCity() = default;
MainCity* MainCity::getInstance()
{
    return mainCity;
}
Scene* MainCity::createScene()
{
    return Scene::create(make<MainCity>());
}
Scene* MainCity::createScene(int)
{
    return createScene();
}
void MainCity::updateSync() {}
void MainCity::initMenuUI() {}
void MainCity::refreshUI() {}
void MainCity::updataUserInfo() {}
void MainCity::checkTuitionTipsAnim(float) {}

// --- items, events

void DialogBuyRes::CreateByType(BaseLayer*, BuyResType, bool) {}

Recharge::Recharge()
{
    recharge = this;
}
Recharge::~Recharge() = default;
Recharge* Recharge::getInstance()
{
    return recharge;
}
bool Recharge::init()
{
    return HttpDelegate::init();
}
void Recharge::initUI(RechargeType) {}
void Recharge::updataResult(float) {}

RechargeGiftLayer::RechargeGiftLayer()
{
    rechargeGifts = this;
}
RechargeGiftLayer::~RechargeGiftLayer() = default;
RechargeGiftLayer* RechargeGiftLayer::getInstance()
{
    return rechargeGifts;
}
void RechargeGiftLayer::updataResult(float) {}
