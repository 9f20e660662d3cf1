#include "battle/BattleScene.h"
#include "city/HubMenu.h"
#include "guild/DonationDialog.h"
#include "guild/GongHuiScene.h"
#include "guild/GuildMates.h"
#include "guild/GuildPages.h"
#include "guild/TechPage.h"
#include "guild/TrainingSlots.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "ui/Screens.h"

// Joins a guild and takes part in all that its members do together.
namespace
{
constexpr int FIRST_GUILD = 0;
constexpr int STRONGEST_PET = 1000006, TRAIN = 3;
constexpr int SMALL_PACKET = 3; // of diamonds, by its row in the table

void enter(int building)
{
    GongHuiScene::getInstance()->press(building);
}

void join()
{
    tapIn(HubMenu::TAG, HubButton::GUILD);
    see("公会列表");
    tapIn(FIRST_GUILD, GuildPages::JOIN);
    see("ui_gonghui_shenqingzhong.png");
    leave();
    tapIn(HubMenu::TAG, HubButton::GUILD);
    see("gonghui_build_6.png");
}

void research()
{
    enter(GongHuiScene::TECHNOLOGY);
    see("5/5");
    shoot("research");
    tap("捐献");
    shoot("donation");
    tap(DonationDialog::CARDS);
    see("4/5");
    shoot("donated");
    leave();
    tap("ui_shetuan_shiyanshiru.png");
    see("训练学");
    shoot("laboratory");
    leave();
    tap("ui_shetuan_hongbaoru.png");
    see("洗炼石红包");
    shoot("research for packets");
    tap(DONATE_TO + GuildTech::FIRST_OF_PACKETS);
    shoot("donation for packets");
    leave();
    leave();
    leave();
}

void shareOut()
{
    enter(GongHuiScene::PACKETS);
    see("ui_jinbiihb.png");
    shoot("packets of the game");
    tap("ui_jinbiihb.png");
    see("确定");
    wait(1); // behind the packet that opens
    shoot("a share");
    tap("确定");
    shoot("share taken");
    tap("ui_jinbiihb.png");
    see("手气最佳");
    shoot("shares");
    leave();

    tap("发红包");
    shoot("sending");
    tap("ui_fahongbao_zuanshihb.png");
    see("钻石小红包");
    shoot("sizes");
    tap(SMALL_PACKET);
    see("确定");
    shoot("sent");
    tap("确定");
    shoot("two left to send");

    tap("抢红包");
    see("阿栗");
    shoot("packets of members");
    tap("阿栗");
    see("确定");
    shoot("grabbed");
    tap("确定");
    shoot("one less to grab");
    leave();
}

void train()
{
    enter(GongHuiScene::TRAINING);
    see("ui_wupinyaan.png");
    shoot("training pool");
    tap("ui_wupinyaan.png");
    see("ui_biaotizi_jingllb.png");
    shoot("pets to train");
    tapIn(STRONGEST_PET, TRAIN);
    see("ui_ghxl_xunlian.png");
    tapIn(TrainingSlots::FIRST_PLACE + 1, TrainingSlots::ICON);
    shoot("another place");
    tap("确定");
    shoot("in training");
    tap("互助");
    shoot("others to help");
    tapIn(1, GuildMates::HELP);
    see("今日可帮助次数：");
    shoot("helped");
    leave();
}

void raid()
{
    enter(GongHuiScene::RAID);
    see("布阵");
    shoot("raid");
    tap("ui_gonghui_guize.png");
    shoot("rules of the raid");
    leave();
    tap("ui_gonghui_chengyuanjindu.png");
    shoot("who fought");
    leave();
    tap("巨石之门");
    see("ui_gonghui_yijib.png");
    shoot("a fallen boss");
    tap("领取");
    see("确定");
    shoot("reward of a stage");
    tap("确定");
    shoot("reward taken");
    leave();
    tap("毒叶沼泽");
    see("挑战");
    shoot("the boss");
    tap("挑战");
    see("loadingbar2.png");
    wait(10);
    BattleScene::getInstance()->skipRest();
    see("确定");
    wait(2);
    tap("确定");
    see("布阵");
    shoot("the boss is wounded");
}
}

void Routes::guildActivities()
{
    join();
    research();
    shareOut();
    train();
    raid();
}
