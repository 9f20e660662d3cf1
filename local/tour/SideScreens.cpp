/*
 * Opens the smaller screens around the city one after another: sign-in, weekly gift, player, mail,
 * rankings and chat. Each function starts from the city and closes what it has opened, so that the
 * next finds its button within reach. A see after a tap makes sure that the answer is on the
 * screen before the picture is taken.
 */
#include "city/HubMenu.h"
#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "ui/Screens.h"

namespace
{
void signIn()
{
    tapIn(HubMenu::TAG, HubButton::SIGN_IN);
    see("本月已签到");
    shoot("sign-in");
    tap("5000");
    see("金币");
    shoot("signed in");
    tap("确定");
    tap("8000");
    see("拥有");
    shoot("a reward to come");
    leave();
}

void takeWeeklyGift()
{
    tapIn(HubMenu::TAG, HubButton::FIRST_WEEK);
    see("已领取2份");
    shoot("first week");
    // A name that ends with ".png" is compared with the pictures of sprites, not with texts. The
    // count then has to go from 2 to 3.
    tap("ui_kelingqu_icon.png");
    see("已领取3份");
    shoot("weekly gift");
    tap("确定");
    leave();
}

void openPlayer()
{
    tap("小满");
    see("玩家ID");
    shoot("player");

    tap("更换头像");
    see("ui_xbiaoti_genghtoux.png");
    shoot("portraits");
    leave();

    tap("修改名字");
    see("ui_xbiaoti_genghxic.png");
    shoot("new name");
    leave();

    tap("游戏公告");
    see("欢迎来到风铃镇");
    shoot("notice in the game");
    tap("确定");

    // The tap comes first because type() sends its text to the field that was tapped.
    tap("请输入礼包码");
    type("HELLO");
    see("HELLO");
    shoot("typing a gift code");
    tap("兑换");
    see("钻石");
    shoot("gifts of the code");
    tap("确定");
    leave();
}

void readMail()
{
    tapIn(HubMenu::TAG, HubButton::MAIL);
    see("发件人：镇长");
    shoot("mail");
    tap("小镇的感谢");
    see("多亏了你");
    shoot("letter");
    tap("领取");
    see("清泉糖");
    tap("确定");
    tap("一键领取");
    see("红苹果");
    shoot("all gifts of the mail");
    tap("确定");
    leave();
}

void compare()
{
    tapIn(HubMenu::TAG, HubButton::RANKINGS);
    see("阿栗");
    shoot("ranking by power");
    tap("冒险星数");
    see("星数");
    shoot("ranking by stars");
    tap("试炼层数");
    see("层数");
    shoot("ranking by floors");
    tap("糖豆");
    see("汽水同盟");
    shoot("another player");
    // The first closes the other player's screen, the second the rankings.
    leave();
    leave();
}

void chat()
{
    tap("ui_liaot_pindaoshijie.png");
    see("点击输入聊天内容");
    shoot("chat");
    tap("点击输入聊天内容");
    type("大家好！");
    tap("发送");
    see("大家好！");
    shoot("own words");
    tap("系统");
    see("系统频道不能发言");
    shoot("system messages");
    tap("喇叭");
    see("没有小喇叭时");
    shoot("loudspeaker");
    leave();
    // This picture isn't one of the WAYS_OUT, so leave() wouldn't find it and the chat is closed
    // by name.
    tap("ui_liaot_shenzhan.png");
}
}

void Routes::side()
{
    signIn();
    takeWeeklyGift();
    openPlayer();
    readMail();
    compare();
    chat();
}
