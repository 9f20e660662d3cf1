/*
 * Builds the hub and ties its parts together. init() builds it through refreshUI(), which can
 * later be called again to rebuild it from nothing, and entered() starts the clock and the regular
 * sync with the server. Taps go from touched() to the part they hit; menu buttons pass through
 * clickButton() to HubFeatures, which opens the feature by the button's tag. Replies arrive in
 * answered(), which hands them to the marquee or to the guild. Menu and pets share one set of red
 * tips, cleared at each rebuild.
 */
#include "city/MainCity.h"

#include "city/Advertising.h"
#include "city/HubFeatures.h"
#include "city/HubMenu.h"
#include "city/HubPets.h"
#include "city/Marquee.h"
#include "city/NewUser.h"
#include "city/PlayerPanel.h"
#include "city/TalkLayer.h"
#include "guide/Tutorial.h"
#include "items/TopLayer.h"
#include "player/Formation.h"
#include "player/GameUser.h"
#include "ui/Dialog.h"
#include "ui/Screens.h"
#include "ui/Utils.h"

#include <utility>

namespace
{
constexpr const char* CLOCK = "clock";
constexpr const char* SYNC = "sync";
constexpr const char* HINT = "hint";
constexpr float MINUTE = 60;
constexpr int NEWS_Z = 4; // above what opens with it

constexpr int LAST_HINTED_LEVEL = 18;
constexpr int FIRST_REMINDED_LEVEL = 10;

// Set by the constructor, so the hub made last is the one that getInstance() gives.
Weak<MainCity> liveCity;
}

// --- As a scene

Scene* MainCity::createScene()
{
    return Scene::create(create());
}

Scene* MainCity::createScene(int code)
{
    MainCity* city = create();
    HubFeatures::reopen(city, code);
    return Scene::create(city);
}

MainCity* MainCity::getInstance()
{
    return liveCity;
}

MainCity::MainCity()
{
    liveCity = this;
}

bool MainCity::init()
{
    setTag(TAG);
    takeTouches({this, &MainCity::touched});
    beginScene();
    refreshUI();
    user->playMusic("main.mp3");
    return true;
}

void MainCity::entered()
{
    // Sent once here as well, so that the server need not wait for the timer's first turn.
    message->sendSyncData();
    every(MINUTE, SYNC, [](float) { message->sendSyncData(); });
    every(1, CLOCK, [this](float) { panel->showTime(); });
    HubFeatures::prepare();
}

// --- What it shows

void MainCity::refreshUI()
{
    // From here until initUI() has run, panel, menu, pets and marquee still point at the removed
    // nodes. So initUI() has to come before setEnableAllButtons(), which uses the menu.
    removeChildren();
    redTips.clear();
    user->checkPowerTime();
    initUI();
    setEnableAllButtons(true);
    if (user->headImage == 0)
        openPopup(NewUser::create());
    else
        checkTutorial();
    autoOpenSignLayer();
    autoOpenAdvertising();
}

void MainCity::initUI()
{
    const Size window = size();
    AdaptationScreenScale(add(Sprite::createFromFile("bg_maincity.png"), {.at = window.center()}));
    add(NineSlice::create("ui_zhujm_icondi.png", {window.width, 31}), {.anchor = BOTTOM_LEFT});

    menu = add(HubMenu::create(), {.tag = HubMenu::TAG});
    // Started before initMenuUI(), whose check stops it again at once for players above the hinted
    // levels.
    every(MINUTE, HINT, [this](float elapsed) { checkTuitionTipsAnim(elapsed); });
    initMenuUI();
    panel = add(PlayerPanel::create(),
                {.at = {5, window.height - 5}, .anchor = TOP_LEFT, .tag = PlayerPanel::TAG, .scale = 1.1f});
    pets = add(HubPets::create(), {.tag = HubPets::TAG});
    updataPetInfo();

    TopLayer::AddToLayer(this, {window.width - 570, window.height - 10});
    child<TopLayer>(TOP_LAYER_TAG)->staminaInfoEnabled = true;
    add(TalkLayer::createTalk(), {.tag = TalkLayer::TAG});
    marquee = add(Marquee::create(this), {.at = {100, window.height - 180}, .tag = Marquee::TAG, .z = 5});
}

void MainCity::initMenuUI()
{
    menu->build(redTips);
    checkTuitionTipsAnim(0);
}

void MainCity::checkTuitionTipsAnim(float)
{
    // Level 18 still gets the hint; at 19 it is hidden and the timer ends, until a rebuild starts
    // it again. A running guide hides the hint too, except at the step for the campaign button,
    // but the timer goes on, so the hint can return when the guide is over.
    const bool isBeginner = user->level <= LAST_HINTED_LEVEL;
    const bool isGuided =
        tutorial->isActive() && !tutorial->isActiveByTag(HubButton::CAMPAIGN); // there it waits for them
    menu->showHint(isBeginner && !isGuided);
    if (!isBeginner)
        stopTimer(HINT);
}

void MainCity::updataUserInfo()
{
    panel->showPlayer();
    child<TopLayer>(TOP_LAYER_TAG)->updataUserInfo();
    updataPetInfo();
    user->updatePetTipsForItem();
}

void MainCity::updataUserHead()
{
    panel->showHead();
}

void MainCity::updataPetInfo()
{
    pets->show(redTips);
}

void MainCity::updataPetInfo(int petID)
{
    // The hub shows the pets of the main formation, so a change to another pet needs no redraw.
    if (user->checkPetInEmBattle(Formation::MAIN, IntToStr(petID)))
        updataPetInfo();
}

// Announcements are seen on every screen.
void MainCity::setCurrVisit(bool visible)
{
    HttpDelegate::setCurrVisit(visible);
    marquee->setCovered(false);
}

// What was done on other screens shows as soon as the player is back.
void MainCity::setEnableAllButtons(bool enabled)
{
    HttpDelegate::setEnableAllButtons(enabled);
    if (!enabled)
        return;
    menu->hideBoughtOffer();
    updateSync();
}

void MainCity::updateSync()
{
    // The flag is cleared as it is read, so one change is sent once, however often the buttons are
    // enabled.
    if (std::exchange(user->embattleSyncPending, false))
        message->sendEmbattleSync({user->initPvpInfoMap(Formation::MAIN), user->initPvpInfoMap(Formation::RIVALS)});
}

// --- What opens by itself

void MainCity::autoOpenSignLayer()
{
    const bool isDue = user->getSystemConfig("KEY_LOAD_ISFIRSTLOGIN") == 1 && user->level >= FIRST_REMINDED_LEVEL;
    if (!isDue || user->signAutoOpened || tutorial->isActive())
        return;
    // Noted with the player and not in the hub, so that a rebuilt hub does not open it again.
    user->signAutoOpened = true;
    HubFeatures::open(this, HubButton::SIGN_IN);
}

void MainCity::autoOpenAdvertising()
{
    if (user->adList.empty() || tutorial->isActive())
        return;
    // The list is taken from the player and left empty, so a later refreshUI() does not show the
    // same news twice.
    Advertising* news = Advertising::createWithMap(std::exchange(user->adList, {}));
    news->setZ(NEWS_Z);
    openPopup(news);
    news->initUI();
}

// --- Where it leads

void MainCity::touched(const Touch& touch)
{
    // The talk window is asked first, then the pets, and whichever takes the touch ends the
    // search. During a guide the talk window is passed over.
    if (!tutorial->isActive() && child<TalkLayer>(TalkLayer::TAG)->touchSmallWindow(touch))
        return;
    if (pets->touched(touch, this))
        return;
    if (Node* button = menu->buttonAt(touch))
        clickButton(button);
    if (isTouchInNode(touch, panel))
        press(HubButton::PORTRAIT);
}

void MainCity::clickButton(Node* sender)
{
    if (buttonsEnabled && sender->tag() != 0)
        HubFeatures::open(this, sender->tag());
}

void MainCity::toPetList()
{
    HubFeatures::open(this, HubButton::PETS);
}

void MainCity::toRecharge()
{
    HubFeatures::open(this, HubButton::RECHARGE);
}

void MainCity::toVip()
{
    toVip(user->vipLevel);
}

void MainCity::toVip(int level)
{
    openScreen(Screens::vip(level));
}

void MainCity::toRaid()
{
    openScreen(Screens::lastCampaign());
}

void MainCity::toRaid(int levelID)
{
    openScreen(Screens::campaignLevel(levelID));
}

// --- Replies

void MainCity::enterGuild()
{
    // The guild itself opens in answered(), when GUILD_INTO comes back.
    ask([] { message->sendGHInto(); });
}

void MainCity::answered(Package& reply)
{
    if (reply.command == MARQUEE)
        marquee->receive(reply);
    else if (reply.command == GUILD_INTO)
        HubFeatures::enterGuild(this, reply);
}

void MainCity::clickConfim(Dialog* dialog)
{
    dialog->removeFromParent();
}
