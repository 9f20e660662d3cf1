/*
 * Leads the player from the account to the loaded game. sendServerList() asks for the servers, and
 * readServerList() keeps them and goes on through checkCoreUpdate() and checkResUpdate() to
 * showLogin(). From the menu login() starts a GameLoader, which calls enterServer() on its way;
 * the reply reaches enterGame(), which lets the loader continue. Failed requests and updates end
 * in showNetErrorDialog(). The parts on the screen are found and replaced by their tags.
 */
#include "login/LoadScene.h"

#include "login/ChannelNotifiers.h"
#include "login/CommonSheets.h"
#include "login/GameLoader.h"
#include "login/LoginMenu.h"
#include "login/LoginReply.h"
#include "login/ResourceUpdate.h"
#include "login/ServerListLayer.h"
#include "net/Configuration.h"
#include "net/HttpConn.h"
#include "player/GameUser.h"
#include "ui/LoginDialog.h"
#include "ui/NoticeBoard.h"
#include "ui/Session.h"
#include "ui/Utils.h"

#include <algorithm>

namespace
{
enum Tag
{
    ERROR_DIALOG = 3,
    WIFI_QUESTION = 4,
    UPDATE = 8,
    LOGIN_MENU = 10,
    NOTICE = 13,
    LOADER = 16
};

// The constructor sets it, so the newest scene counts. Being weak it turns null when that scene is
// gone, which is how the channel notifiers know that no login is under way.
Weak<LoadScene> loadScene;

// The first time in the program the channel service has to be started, and logs in by itself.
void logInToChannel()
{
    static bool started = false;
    // exchange() gives back the old value: false the first time, which starts the service, and
    // true from then on, which only logs in.
    if (std::exchange(started, true))
        return QuickSDK::login();
    registerChannelNotifiers();
    QuickSDK::init();
}
}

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
    logLine("LoadScene::init");
    Scene* scene = Scene::create(make<LoadScene>());
    // The scene has to exist first: LoginNotifierImpl::onSuccess() drops a login when it finds no
    // LoadScene.
    logInToChannel();
    return scene;
}

Scene* LoadScene::createSceneWithSwitch(const char* userID, const char* token)
{
    logLine("LoadScene::initWithSwitch");
    auto* loading = make<LoadScene>();
    user->channelName = std::to_string(QuickSDK::getChannelType());
    user->loginName = user->channelName + userID;
    user->sdkToken = formatText("%s&uid=%s", token, userID);
    // The account is already known, so the channel login is left out and the servers are asked for
    // at once.
    loading->sendServerList();
    return Scene::create(loading);
}

bool LoadScene::init()
{
    Session::begin();
    CommonSheets::add({"common_UI.plist"});
    user->netErrorShown = false;
    initLoadUI();
    beginScene();
    return true;
}

void LoadScene::initLoadUI()
{
    AdaptationScreenScale(add(Sprite::createFromFile("splash.png"), {.at = size().center()}));
    add(Sprite::createFromFile("logo.png"), {.at = {10, height() - 10}, .anchor = TOP_LEFT});
    add(Sprite::createFromFile("banhaowenzi.png"), {.at = {width() / 2, 50}});
}

// --- Replies and failures

void LoadScene::requestFinished(Package* reply, std::string errorKey)
{
    if (reply->command == SERVER_LIST && !errorKey.empty())
        return requestFailed(SERVER_LIST); // no texts are loaded yet that would tell why
    HttpDelegate::requestFinished(reply, errorKey);
    // After a refused login the loader is still waiting. The dialog's button leads to
    // initLoginUI(), which removes it and brings back the menu.
    if (!errorKey.empty())
        showNetErrorDialog("登录失败，请稍后重试。", LOG_IN_AGAIN);
}

void LoadScene::answered(Package& reply)
{
    if (reply.command == SERVER_LIST)
        readServerList(reply);
    else if (reply.command == LOGIN_GAME)
        enterGame(reply);
}

// Also called for replies that arrived but can't be used: an empty server list, or a login that
// can't be read. Only the server list can be asked for again; otherwise the one choice is to quit.
void LoadScene::requestFailed(HttpOrder command)
{
    HttpDelegate::requestFailed(command);
    if (command == SERVER_LIST)
        showNetErrorDialog("获取服务器信息失败", RETRY);
    else
        showNetErrorDialog("连接错误请稍后再试", QUIT);
}

void LoadScene::showNetErrorDialog(const std::string& text, ErrorKind kind)
{
    // Indexed by ErrorKind, so the order must be that of the enum: QUIT is 2 and picks the third
    // entry.
    const LoginDialog::Choice ways[] = {
        {"重试", {this, &LoadScene::sendServerList}},
        {"重试", {this, &LoadScene::initLoginUI}},
        {"确定", {this, Director::quit}},
        {"更新", {this, [] { Device::current().openUrl(Configuration::packagePage()); }}},
    };
    // A new failure replaces the dialog of the one before, so they don't pile up.
    remove(ERROR_DIALOG);
    add(LoginDialog::create(text, {ways[kind]}), {.at = size().center(), .tag = ERROR_DIALOG});
}

// --- The servers

void LoadScene::sendServerList()
{
    stopLoadingAnim();
    removeChildren(); // of an account before, or what has failed
    // The background went with the other children and must be back before a dialog or the menu is
    // put on top.
    initLoadUI();
    if (!Device::current().reachable())
        return showNetErrorDialog("检查网络后重试", RETRY);
    ask([this] { make<HttpConn>()->requestLoginServerList(Configuration::gateway() + "/WebServer/Lobby/Ard", this); });
}

void LoadScene::readServerList(Package& reply)
{
    const auto list = ServerList::read(reply);
    if (!list)
        return;
    // Without servers there is none to preselect, so an empty list counts as a failed request and
    // offers another try.
    if (list->servers.empty())
        return requestFailed(SERVER_LIST);
    serverList = *list;
    currServerMap = serverList.defaultServer();
    checkCoreUpdate();
}

// --- Updates

void LoadScene::checkCoreUpdate()
{
    // A program that is too old gets no further than this: the dialog leads to the package page,
    // and no files are updated. A version equal to the minimum passes.
    if (user->coreVersion < serverList.minCoreVersion)
        return showNetErrorDialog("请下载最新的游戏包", GET_PACKAGE);
    checkResUpdate();
}

void LoadScene::checkResUpdate()
{
    updateResVec = ResourceUpdate::outdatedFolders(serverList.folderVersions);
    // The base data goes as soon as this folder is found outdated, before the download and before
    // the player is asked about it.
    if (std::ranges::find(updateResVec, "json") != updateResVec.end())
        user->clearBaseData();

    if (updateResVec.empty())
        showLogin();
    else if (Device::current().onWifi())
        initResUpdate();
    else
        showWiFiTipsDialog();
}

// Away from Wi-Fi the player must agree to the download or quit; there is no way on with the old
// files.
void LoadScene::showWiFiTipsDialog()
{
    remove(WIFI_QUESTION);
    add(LoginDialog::create("检查到更新，是否在非WIFI环境下进行？",
                            {{"更新", {this, &LoadScene::initResUpdate}}, {"退出", {this, Director::quit}}}),
        {.at = size().center(), .tag = WIFI_QUESTION});
}

void LoadScene::initResUpdate()
{
    // The question is there only if the player was asked; on Wi-Fi this is called directly.
    remove(WIFI_QUESTION);
    remove(UPDATE);
    add(ResourceUpdate::create(updateResVec, {this, &LoadScene::resUpdateEnded}), {.tag = UPDATE});
}

void LoadScene::resUpdateEnded(UpdateError error)
{
    if (error == UpdateError::NONE)
        showLogin();
    else if (error == UpdateError::NETWORK)
        showNetErrorDialog("网络连接失败，请稍后重试。", QUIT);
    else
        showNetErrorDialog("更新失败，请稍后重试。", QUIT);
}

// --- The login screen

void LoadScene::showLogin()
{
    remove(UPDATE);
    // The order matters: initLoginUI() switches the buttons on, and showNoticeUI() switches them
    // off again if there is a notice. The other way round the menu would answer behind the notice.
    initLoginUI();
    showNoticeUI();
}

void LoadScene::initLoginUI()
{
    // Reached after the updates, after the choice of a server and after a refused login, so
    // whatever any of these left on the screen goes first.
    remove(ERROR_DIALOG);
    remove(LOADER);
    remove(LOGIN_MENU);
    add(LoginMenu::create(currServerMap, {.chooseServer = button(this, &LoadScene::openServerList),
                                          .enter = button(this, &LoadScene::login),
                                          .logOut = button(this, &LoadScene::logOut)}),
        {.tag = LOGIN_MENU});
    setEnableAllButtons(true);
}

void LoadScene::showNoticeUI()
{
    remove(NOTICE);
    if (serverList.notice.empty())
        return;
    user->noticeText = serverList.notice;
    setEnableAllButtons(false);
    add(NoticeBoard::create(serverList.notice, {this, &LoadScene::closeNotice}),
        {.at = size().center(), .tag = NOTICE});
}

void LoadScene::closeNotice()
{
    remove(NOTICE);
    setEnableAllButtons(true);
}

void LoadScene::openServerList()
{
    // The menu is built for one server, so a new choice replaces the whole menu.
    openScreen(ServerListLayer::create(serverList, {this, [this](const ValueMap& server) {
                                                        currServerMap = server;
                                                        initLoginUI();
                                                    }}));
}

// The channel service answers, and the way begins anew.
void LoadScene::logOut()
{
    // The buttons stay off until the service answers: success leaves this scene, and failure
    // switches them on again through LogoutNotifierImpl.
    setEnableAllButtons(false);
    QuickSDK::logout();
}

// --- Into the game

void LoadScene::login()
{
    // A closed server leaves the menu as it is, and the choice isn't remembered.
    if (currServerMap["KEY_SERVER_STATE"].asInt() == ServerList::CLOSED)
        return showTips("服务器维护中");
    ServerList::rememberServer(currServerMap);
    remove(LOGIN_MENU);
    add(GameLoader::create({this, &LoadScene::enterServer}), {.tag = LOADER});
}

// The loader calls this at 61%, when its frames for reading tables are over; a table still missing
// now won't come, so the player isn't logged in. The server's IDs are set first because the
// request reads the server from user.
void LoadScene::enterServer()
{
    if (!user->tablesComplete())
        return showNetErrorDialog("游戏数据读取失败，请稍后重试。", QUIT);
    user->serverID = currServerMap["KEY_SERVER_ID"].asInt();
    user->serverGroupID = currServerMap["KEY_SERVER_GROUP_ID"].asInt();
    user->initLocationData();
    ask([] { message->sendLoginGame(user->serverID, user->channelName, user->loginName); });
}

void LoadScene::enterGame(Package& reply)
{
    if (!readLoginReply(reply))
        return requestFailed(LOGIN_GAME);
    // The loader that login() added is still waiting under this tag, and goes on at 62%.
    child<GameLoader>(LOADER)->loggedIn();
}
