/*
 * Turns the answers of the channel service into steps of the game. A finished start leads to the
 * login, and a login fills the account in user and has LoadScene ask for the servers. A log-out or
 * a change of account goes through Session::dropTo() to a new scene, and payment results go to
 * PayingScreen. registerChannelNotifiers() has to run before QuickSDK::init(), whose success sets
 * off the first login.
 */
#include "login/ChannelNotifiers.h"

#include "events/PayingScreen.h"
#include "login/LoadScene.h"
#include "login/TempScene.h"
#include "player/GameUser.h"
#include "ui/Session.h"

void InitNotifierImpl::onSuccess()
{
    QuickSDK::login();
}

void LoginNotifierImpl::onSuccess(const char* userID, const char*, const char* token)
{
    LoadScene* loading = LoadScene::getInstance();
    if (!loading) // the game goes on with whoever plays it
        return;
    Session::renew();
    user->channelName = std::to_string(QuickSDK::getChannelType());
    user->loginName = user->channelName + "_" + userID;
    // The user's ID travels behind the token: "t1" and "7" give "t1&uid=7".
    user->sdkToken = std::string(token) + "&uid=" + userID;
    logLine("channelName:%s loginName:%s", user->channelName.c_str(), user->loginName.c_str());
    loading->sendServerList();
}

void LoginNotifierImpl::onCancel()
{
    QuickSDK::login();
}

void LoginNotifierImpl::onFailed(const char*, const char*)
{
    QuickSDK::login();
}

void SwitchAccountNotifierImpl::onSuccess(const char* userID, const char*, const char* token)
{
    Session::dropTo([&] { return LoadScene::createSceneWithSwitch(userID, token); });
}

void LogoutNotifierImpl::onSuccess()
{
    Session::dropTo(LoadScene::getInstance() ? TempScene::createScene : LoadScene::createScene);
}

// The login screen has waited for it, and goes on with the old account.
void LogoutNotifierImpl::onFailed(const char*, const char*)
{
    // LoadScene::logOut() has switched the buttons off until an answer comes.
    if (LoadScene* loading = LoadScene::getInstance())
        loading->setEnableAllButtons(true);
}

void PayNotifierImpl::onSuccess(const char*, const char* order, const char*)
{
    PayingScreen::reportPaid(order);
}

void PayNotifierImpl::onCancel(const char* order)
{
    PayingScreen::reportNotPaid(order, "取消充值");
}

void PayNotifierImpl::onFailed(const char* order, const char*, const char*)
{
    PayingScreen::reportNotPaid(order, "充值失败");
}

void registerChannelNotifiers()
{
    // The service gets bare addresses, so the objects have to outlive this call.
    static InitNotifierImpl init;
    static LoginNotifierImpl login;
    static LogoutNotifierImpl logout;
    static SwitchAccountNotifierImpl switchAccount;
    static ExitNotifierImpl exit;
    static PayNotifierImpl pay;
    QuickSDK::setInitNotifier(&init);
    QuickSDK::setLoginNotifier(&login);
    QuickSDK::setLogoutNotifier(&logout);
    QuickSDK::setSwitchAccountNotifier(&switchAccount);
    QuickSDK::setExitNotifier(&exit);
    QuickSDK::setPayNotifier(&pay);
}
