/*
 * Shows the player's head, name, level, experience and facts on one panel, with buttons and
 * switches and, where the configuration opens it, a row for gift codes. init builds everything
 * with an empty name label and an empty head frame; updataUserInfo fills those two and can run
 * again after a change. What addButton and addSwitch create runs through afterTyping, so an open
 * keyboard is closed before the action starts. Dialogs and the notice lie over this layer, and
 * setEnableAllButtons(true) is what brings the two change buttons back.
 */
#include "city/MyInfo.h"

#include "city/HeadDialog.h"
#include "city/MainCity.h"
#include "city/NameDialog.h"
#include "items/Rewards.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "ui/Backdrop.h"
#include "ui/Colors.h"
#include "ui/Meter.h"
#include "ui/NoticeBoard.h"
#include "ui/Panel.h"
#include "ui/Texts.h"
#include "ui/Utils.h"

namespace
{
// The tags live under different parents: HEAD, NAME and CODE on the panel, the buttons and
// switches in the panel's menu, NOTICE_BOARD on the layer itself. A lookup has to start from the
// right one.
enum Tag
{
    CLOSE = 3,
    CHANGE_NAME_BUTTON = 4,
    CHANGE_HEAD_BUTTON = 5,
    VIP = 6,
    HEAD = 15,
    NAME = 16,
    MUSIC = 17,
    SOUND = 18,
    NOTICE = 19,
    NOTICE_BOARD = 20,
    REDEEM = 22,
    CODE = 23,
    LOG_OUT = 30
};

constexpr float WIDTH = 600;
constexpr float HEIGHT = 412;
// With codes the panel is 412 + 58 = 470 high. The code row hangs 420 below the top, which only
// the taller panel has room for.
constexpr float CODE_ROW = 58; // more where there are gift codes

constexpr float HEAD_FRAME = 91;
constexpr float HEAD_RIM = 7; // of the frame, both sides together
constexpr Size NAME_BOX{230, 44};
constexpr Size CODE_BOX{350, 45};
constexpr float CODE_MARGIN = 11;
constexpr float VALUE_GAP = 15; // from what something is called to what it is

constexpr Color GOLD{255, 208, 73};
const TextStyle NAME_STYLE{.color = {93, 189, 255}};
const TextStyle LEVEL_STYLE{.color = Colors::PLAIN};
const TextStyle VALUE_STYLE{.color = GOLD};
const TextStyle CODE_STYLE{.size = 24, .color = GOLD, .box = {CODE_BOX.width - 2 * CODE_MARGIN, CODE_BOX.height}};
}

// The panel comes first, as place() counts from its height. addPlayer has to run before
// updataUserInfo, which looks up the name label and the head frame by tag.
bool MyInfo::init()
{
    const bool hasCodes = user->getSystemConfig("KEY_CODE_OPEN") == 1;
    panel = addPanel(this, {.size = {WIDTH, hasCodes ? HEIGHT + CODE_ROW : HEIGHT},
                            .title = "ui_biaotizi_wjxx.png",
                            .titleDrop = 28,
                            .corner = {8, 8},
                            .closeTag = CLOSE,
                            .shade = 102});
    addPlayer();
    addButtons();
    if (hasCodes)
        addCodeField();
    // Touches reach the code field from here. Without gift codes there is no field and they are
    // ignored.
    takeTouches({this, [this](const Touch& touch) {
                     if (code)
                         code->tapped(touch);
                 }});
    updataUserInfo();
    return true;
}

// On the panel, counted from its upper left corner.
Vec2 MyInfo::place(float x, float drop) const
{
    // A drop of 80 gives y = 332 on the panel of 412 and y = 390 on the one of 470. The rows thus
    // keep their distance from the title, and the extra height opens at the bottom.
    return {x, panel->height() - drop};
}

// Level, experience and facts are written once, as they are when the panel opens. Only the name
// and the head are filled in later.
void MyInfo::addPlayer()
{
    addField(panel, {13, 13, WIDTH - 26, panel->height() - 70});
    panel->add(NineSlice::create("ui_neidi_jiasen.png", {WIDTH - 60, 83}),
               {.at = place(30, 331), .anchor = BOTTOM_LEFT});

    Sprite* frame = Sprite::create("ui_wupink_3.png");
    panel->add(frame, {.at = place(98, 131), .tag = HEAD, .scale = scaleToWidth(frame, HEAD_FRAME)});
    panel->add(NineSlice::create("ui_shurukuang.png", NAME_BOX), {.at = place(182, 126), .anchor = MIDDLE_LEFT});
    panel->add(Label::create("", NAME_STYLE), {.at = place(198, 126), .anchor = MIDDLE_LEFT, .tag = NAME});
    const Sprite* level =
        panel->add(Sprite::create("ui_dengjiicon.png"), {.at = place(188, 180), .anchor = MIDDLE_LEFT});
    // Placed by the width of the icon before it: if that is 40 wide, the number starts at 188 + 40
    // + 15 = 243.
    panel->add(Label::create(IntToStr(user->level), LEVEL_STYLE),
               {.at = place(188 + level->width() + VALUE_GAP, 182), .anchor = MIDDLE_LEFT});
    addExperience();

    const auto addValue = [this](const char* caption, const std::string& value, Vec2 at) {
        addFact(panel, lang(caption), {}, value, VALUE_STYLE, at, VALUE_GAP);
    };
    addValue("wjxx005", IntToStr(user->vipLevel), place(50, 273));
    addValue("wjxx006", IntToStr(user->getPetTotalPower(Formation::MAIN)), place(333, 273));
    addValue("wjxx010", std::to_string(user->playerID), place(50, 304));
}

// The experience table is asked only below the level limit. At the limit or beyond it the meter is
// full and carries a text instead of numbers.
void MyInfo::addExperience()
{
    panel->add(Sprite::create("ui_jingyanicon.png"), {.at = place(188, 215), .anchor = MIDDLE_LEFT});
    Meter* meter = panel->add(Meter::create({}), {.at = place(360, 219)});
    if (user->level < user->getBaseSystemMap()["user_lv_limit"].asInt())
        meter->show(user->exp, user->getBaseTrainerExpMap()[IntToStr(user->level)]["exp"].asInt());
    else
        meter->showFull(lang("yimanji"));
}

void MyInfo::addButtons()
{
    // The dialog keeps a reference to nameIdeas, so this layer must outlive it.
    addButton(CHANGE_NAME_BUTTON, "wjxx004", place(483, 80), [this] { changePlayer(NameDialog::create(nameIdeas)); });
    addButton(CHANGE_HEAD_BUTTON, "wjxx003", place(101, 212), [this] { changePlayer(HeadDialog::create()); });
    addButton(VIP, "xlsjm012", place(483, 130), [this] { toVip(); });
    addButton(NOTICE, "xlsjm019", place(483, 180), [this] { openNotice(); });
    addButton(LOG_OUT, "tuichuyouxi", place(500, 363), [this] { clickNetError(); });
    addSwitch(MUSIC, "游戏音乐", user->getMusic(), place(30, 363), [this] { switchMusic(); });
    addSwitch(SOUND, "游戏音效", user->getSound(), place(233, 363), [this] { switchSound(); });
}

void MyInfo::addButton(int tag, const char* captionKey, Vec2 at, std::function<void()> pressed)
{
    panel->menu()->add(createTextButton(captionKey, SMALL_GREEN_BUTTON, afterTyping(std::move(pressed))),
                       {.at = at, .tag = tag});
}

// The switch starts from the stored setting and sits 15 to the right of its caption, however long
// the translation is. switchMusic and switchSound find it again by its tag.
void MyInfo::addSwitch(int tag, const char* captionKey, bool on, Vec2 at, std::function<void()> pressed)
{
    const Label* caption = panel->add(Label::create(lang(captionKey)), {.at = at, .anchor = MIDDLE_LEFT});
    MenuItem* item = MenuItem::create(Sprite::create("ui_shez_kaiqi.png"), Sprite::create("ui_shez_guanbi.png"),
                                      afterTyping(std::move(pressed)));
    item->setSelected(on);
    panel->menu()->add(item, {.at = at + Vec2{caption->width() + VALUE_GAP, 0}, .anchor = MIDDLE_LEFT, .tag = tag});
}

// Wraps an action so that the keyboard closes first, which lets the field's ended handler run. The
// action is moved into the returned handler because that outlives this call.
MenuItem::Pressed MyInfo::afterTyping(std::function<void()> pressed)
{
    return button(this, [this, pressed = std::move(pressed)] {
        if (code)
            code->closeKeyboard();
        pressed();
    });
}

// The panel makes room for the keyboard while a code is typed.
void MyInfo::addCodeField()
{
    // On a layer 600 high the panel rests at 300 and rises to 300 + 200 + 10 = 510. The handlers
    // copy both numbers, as they run long after this method has returned.
    const float middle = height() / 2;
    const float raised = middle + height() / 3 + 10;
    panel->add(NineSlice::create("ui_shurukuang.png", CODE_BOX), {.at = place(225, 420)});
    code = panel->add(TextField::create(lang("jhmjm02"), CODE_STYLE,
                                        {.began = {this, [this, raised] { panel->setY(raised); }},
                                         .ended = {this, [this, middle] { panel->setY(middle); }}}),
                      {.at = place(225, 420), .tag = CODE});
    addButton(REDEEM, "jhmjm01", place(500, 420), [this] { redeemCode(); });
}

// Runs at the end of init and again when a dialog has changed the player. The old head is removed
// first, or the new one would be laid over it.
void MyInfo::updataUserInfo()
{
    HttpDelegate::updataUserInfo();
    SetLabelText(panel, NAME, user->nickName);

    Node* frame = panel->child(HEAD);
    frame->removeChildren();
    Sprite* head = user->getUserHead(user->headImage);
    // Sized in the frame's own units, 7 less than its width. The frame's scale then shrinks or
    // enlarges both alike.
    frame->add(head, {.at = frame->size().center(), .scale = scaleToWidth(head, frame->width() - HEAD_RIM)});
}

// --- What the player does

// What the dialog changes can't be changed beneath it.
void MyInfo::changePlayer(BaseLayer* dialog)
{
    // They stay hidden until setEnableAllButtons(true).
    showChangeButtons(false);
    openPopup(dialog);
}

void MyInfo::showChangeButtons(bool shown)
{
    for (const int button : {CHANGE_NAME_BUTTON, CHANGE_HEAD_BUTTON})
        panel->menu()->child(button)->setVisible(shown);
}

// Enabling also shows the change buttons again. Disabling leaves them visible, so they don't
// vanish while the notice is open.
void MyInfo::setEnableAllButtons(bool enabled)
{
    HttpDelegate::setEnableAllButtons(enabled);
    if (enabled)
        showChangeButtons(true);
}

void MyInfo::toVip()
{
    MainCity* city = MainCity::getInstance();
    close(); // first: it shows the hub, which the next screen hides
    if (city)
        city->toVip();
}

void MyInfo::openNotice()
{
    if (user->noticeText.empty())
        return showTips(lang("xlsjm020"));
    // Paired with closeNotice, which enables the buttons again. An empty notice has returned
    // before this with a tip and locks nothing.
    setEnableAllButtons(false);
    // The tag is on the backdrop and the board is its child, so closeNotice removes both at once.
    add(Backdrop::create(), {.tag = NOTICE_BOARD})
        ->add(NoticeBoard::create(user->noticeText, {this, &MyInfo::closeNotice}, lang("queding")),
              {.at = size().center()});
}

void MyInfo::closeNotice()
{
    remove(NOTICE_BOARD);
    setEnableAllButtons(true);
}

void MyInfo::switchMusic()
{
    user->setMusic(!user->getMusic());
    user->playMusic("main.mp3");
    // Set from what the user object now reports, so the switch can't differ from the stored
    // setting.
    panel->menu()->child<MenuItem>(MUSIC)->setSelected(user->getMusic());
}

void MyInfo::switchSound()
{
    user->setSound(!user->getSound());
    panel->menu()->child<MenuItem>(SOUND)->setSelected(user->getSound());
}

// An empty field sends nothing. The keyboard is already closed here, since the button went through
// afterTyping.
void MyInfo::redeemCode()
{
    if (!code->text().empty())
        ask([this] { message->sendGiftCode(code->text()); });
}

// The gift code is the one request this class sends, and its button exists only together with the
// field, so code isn't null in the handler.
void MyInfo::answered(Package& reply)
{
    receiveRewards(
        this, reply, [this] { code->setText(""); }, Packs::KEPT);
}
