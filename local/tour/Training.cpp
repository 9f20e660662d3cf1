/*
 * Unlocks and trains an artifact, then has a pet reborn, with pictures of both. The first part
 * happens inside the training hub, which Routes::training opens and closes; the second opens its
 * screen directly through MainCity. Short effects are taken with snap after a measured wait,
 * finished screens with shoot.
 */
#include "city/HubMenu.h"
#include "city/MainCity.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "training/ArtifactControls.h"
#include "ui/Screens.h"

// The training hub with the artifacts, and the rebirth of a pet.
namespace
{
constexpr const char* BEAR = "1000004";

void trainArtifacts()
{
    tap("ui_xunlian_2.png");
    see("解锁");
    shoot("artifacts");
    tap("解锁");
    see("kaisuo_3.png");
    snap("an artifact is unlocked");
    wait(0.5f);
    shoot("the artifact's values");
    tap("ui_shenqi_gaoji.png");
    tap("洗炼十次");
    see("保存");
    shoot("a training");
    tap("保存");
    // Long enough for the effect to begin, short enough that it hasn't gone. The wait after the
    // snap lets it end.
    wait(0.4f);
    snap("it is saved");
    wait(1);
    shoot("stronger");
    // The second training is cancelled, so both answers to the question are walked.
    tap("洗炼一次");
    see("保存");
    tap("取消");
    tap("shenqi_4.png");
    shoot("the last artifact");
    tap("ui_tanhao.png");
    shoot("rules of artifacts");
    leave();
    leave();
}

// Stops at the question, so that the caller can either confirm it, as for the first kind, or leave
// it, as for the second.
void takeBack(const char* side, const char* kind)
{
    tap(side);
    wait(0.3f);
    shoot(std::string(kind) + ", kinds");
    tap(kind);
    shoot(std::string(kind) + ", a part");
    tap("ui_jinglingchongsheng_gouxuankuang.png");
    shoot(std::string(kind) + ", all");
    tap("确定");
    shoot(std::string(kind) + ", question");
}

void rebear()
{
    MainCity::getInstance()->openScreen(Screens::rebirth(BEAR));
    wait(1);
    shoot("rebirth");
    tap("ui_jinglingchongsheng_guize.png");
    shoot("rules of rebirth");
    leave();
    takeBack("ui_jinglingchongsheng_jlcs.png", "进化");
    tap("确定");
    see("chongshengtexiao_4.png");
    snap("reborn");
    see("确定");
    // The button is there before everything that came back is shown.
    wait(2);
    shoot("what came back");
    tap("确定");
    takeBack("ui_jinglingchongsheng_zbcs.png", "强化");
    // Nothing is confirmed this time: the question is left first, then what lies below it.
    leave();
    leave();
    leave();
}
}

void Routes::training()
{
    tapIn(HubMenu::TAG, HubButton::TRAINING);
    wait(0.5f);
    shoot("training");
    trainArtifacts();
    tap("ui_xunlian_1.png");
    see("B 级");
    leave();
    leave();
    rebear();
}
