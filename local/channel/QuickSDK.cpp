#include "net/QuickSDK.h"

#include "engine/base/Text.h"
#include "engine/system/Director.h"
#include "engine/system/Http.h"
#include "local/channel/ChannelService.h"
#include "net/Configuration.h"

#include <utility>

namespace
{
constexpr int CHANNEL_TYPE = 7;

struct Service
{
    InitNotifier* init = nullptr;
    LoginNotifier* login = nullptr;
    LogoutNotifier* logout = nullptr;
    SwitchAccountNotifier* switchAccount = nullptr;
    ExitNotifier* exit = nullptr;
    PayNotifier* pay = nullptr;

    std::string account = "42";
    ChannelService::Result nextLogin = ChannelService::SUCCESS;
    ChannelService::Result nextLogout = ChannelService::SUCCESS;
    ChannelService::Result nextPayment = ChannelService::SUCCESS;
    std::vector<ChannelService::RoleReport> roles;
    std::vector<OrderInfo> orders;
    std::vector<OrderInfo> undelivered;
    std::string gameServer; // empty: there is none

    std::string token() const { return "token-of-" + account; }
};
Service service;

// To whoever is registered when the result is there.
template <class Notifier, class Tell> void notifyLater(Notifier* Service::*notifier, Tell tell)
{
    Director::later([notifier, tell] {
        if (Notifier* registered = service.*notifier)
            tell(*registered);
    });
}
}

void ChannelService::nextLogin(Result result)
{
    service.nextLogin = result;
}

void ChannelService::nextLogout(Result result)
{
    service.nextLogout = result;
}

void ChannelService::nextPayment(Result result)
{
    service.nextPayment = result;
}

void ChannelService::workFor(const std::string& gameServer)
{
    service.gameServer = gameServer;
}

void ChannelService::deliver()
{
    for (const OrderInfo& order : std::exchange(service.undelivered, {}))
        if (!service.gameServer.empty())
            Http::post({.url = service.gameServer + "/payment",
                        .body = formatText("order=%s&yuan=%d", order.cpOrderID, int(order.amount))},
                       {});
}

void ChannelService::switchAccount(const std::string& userID)
{
    service.account = userID;
    notifyLater(&Service::switchAccount, [](SwitchAccountNotifier& notifier) {
        notifier.onSuccess(service.account.c_str(), "", service.token().c_str());
    });
}

const std::vector<ChannelService::RoleReport>& ChannelService::roles()
{
    return service.roles;
}

const std::vector<OrderInfo>& ChannelService::orders()
{
    return service.orders;
}

void ChannelService::reset()
{
    service = {};
}

void QuickSDK::setInitNotifier(InitNotifier* notifier)
{
    service.init = notifier;
}
void QuickSDK::setLoginNotifier(LoginNotifier* notifier)
{
    service.login = notifier;
}
void QuickSDK::setLogoutNotifier(LogoutNotifier* notifier)
{
    service.logout = notifier;
}
void QuickSDK::setSwitchAccountNotifier(SwitchAccountNotifier* notifier)
{
    service.switchAccount = notifier;
}
void QuickSDK::setExitNotifier(ExitNotifier* notifier)
{
    service.exit = notifier;
}
void QuickSDK::setPayNotifier(PayNotifier* notifier)
{
    service.pay = notifier;
}

void QuickSDK::init()
{
    service.gameServer = Configuration::gateway();
    notifyLater(&Service::init, [](InitNotifier& notifier) { notifier.onSuccess(); });
}

void QuickSDK::login()
{
    const auto result = std::exchange(service.nextLogin, ChannelService::SUCCESS);
    notifyLater(&Service::login, [result](LoginNotifier& notifier) {
        if (result == ChannelService::CANCELLED)
            notifier.onCancel();
        else if (result == ChannelService::FAILED)
            notifier.onFailed("refused", "");
        else
            notifier.onSuccess(service.account.c_str(), "", service.token().c_str());
    });
}

void QuickSDK::logout()
{
    const auto result = std::exchange(service.nextLogout, ChannelService::SUCCESS);
    notifyLater(&Service::logout, [result](LogoutNotifier& notifier) {
        if (result == ChannelService::SUCCESS)
            notifier.onSuccess();
        else
            notifier.onFailed("refused", "");
    });
}

int QuickSDK::getChannelType()
{
    return CHANNEL_TYPE;
}

void QuickSDK::updateRoleInfoWith(const GameRoleInfo& role, bool isCreate)
{
    service.roles.push_back({role, isCreate});
}

void QuickSDK::pay(const OrderInfo& order, const GameRoleInfo&)
{
    service.orders.push_back(order);
    const auto result = std::exchange(service.nextPayment, ChannelService::SUCCESS);
    const int times = result == ChannelService::TWICE ? 2 : 1;
    if (result != ChannelService::CANCELLED && result != ChannelService::FAILED)
        service.undelivered.insert(service.undelivered.end(), times, order);
    if (result != ChannelService::LATE)
        ChannelService::deliver();
    if (result == ChannelService::UNHEARD)
        return;
    const auto tell = [result, id = order.cpOrderID](PayNotifier& notifier) {
        if (result == ChannelService::CANCELLED)
            notifier.onCancel(id.c_str());
        else if (result == ChannelService::FAILED)
            notifier.onFailed(id.c_str(), "refused", "");
        else
            notifier.onSuccess(("channel-" + id).c_str(), id.c_str(), "");
    };
    for (int i = 0; i < times; ++i)
        notifyLater(&Service::pay, tell);
}

bool QuickSDK::channelHasExitDialog()
{
    return false;
}

void QuickSDK::exit()
{
    notifyLater(&Service::exit, [](ExitNotifier& notifier) { notifier.onSuccess(); });
}
