#include "city/HubMenu.h"
#include "guild/GongHuiScene.h"
#include "guild/GuildFounding.h"
#include "guild/GuildMates.h"
#include "guild/GuildPages.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "ui/Screens.h"

// Founds a guild, leads it, gives it away and joins another one.
namespace
{
constexpr const char* SIGN = "ui_gonghui_6.png";
constexpr const char* HALL = "gonghui_build_4.png";

void openList()
{
    tapIn(HubMenu::TAG, HubButton::GUILD);
    see("公会列表");
}

void found()
{
    openList();
    shoot("all guilds");
    tap("创建公会");
    tap(GuildFounding::ICON);
    shoot("signs");
    tap(SIGN);
    tap(GuildFounding::NAME);
    type("满天星");
    shoot("founding");
    tap(GuildFounding::FOUND);
    see(HALL);
    shoot("grounds");
}

void answerRequests()
{
    tap("申请列表");
    see("同意");
    shoot("requests");
    tap("同意");
    tap("加入设置");
    shoot("who may join");
    tap("确定");
}

void giveOffices()
{
    tap("公会信息");
    tap("会员");
    see("任命精英");
    shoot("a member");
    tap("任命精英");
    see("1/3");
    shoot("an elite");
    tap("精英");
    tap("转让会长");
    see("2/15");
}

void lead()
{
    tap(HALL);
    see("会长：");
    shoot("alone in the guild");
    answerRequests();
    giveOffices();
}

void quit()
{
    tap("退出公会");
    shoot("really");
    tap("确定");
}

void enter(int building)
{
    GongHuiScene::getInstance()->press(building);
}

void visitWelfare()
{
    enter(GongHuiScene::WELFARE);
    see("公会币");
    shoot("welfare");
    tap("确定");
    enter(GongHuiScene::WELFARE);
    see("已领取");
    shoot("welfare is taken");
    leave();
}

void writeNotice()
{
    enter(GongHuiScene::NOTICE);
    tap("ui_gonggaoxiugai_icon.png");
    type("星星亮起来的时候，大家一起去打副本。白天记得来领福利，也别忘了给朋友送一份体力！");
    shoot("notice");
    leave();
}

void helpOthers()
{
    enter(GongHuiScene::STAMINA);
    see("今日可赠送：");
    shoot("stamina");
    tapIn(1, GuildMates::STAR);
    see("1/2");
    tapIn(1, GuildMates::HELP);
    see("体力已送出");
    wait(2.5f);
    shoot("stamina is sent");
    leave();
}
}

void Routes::joinGuild()
{
    openList();
    tapIn(1, GuildPages::JOIN);
    see(HALL);
}

void Routes::guild()
{
    found();
    writeNotice();
    lead();
    quit();
    joinGuild();
    visitWelfare();
    helpOthers();
    tap(HALL);
    shoot("another guild");
}
