#include "local/tour/Routes.h"

#include "local/channel/ChannelService.h"
#include "local/tour/Visitor.h"
#include "login/LoginMenu.h"

namespace
{
constexpr const char* ADVERTISEMENT = "xinfu_qingdian.png";

constexpr Route ROUTES[] = {
    {"start", nullptr, Routes::start},
    {"hub", "veteran", Routes::hub},
    {"shops", "veteran", Routes::shops},
    {"side", "veteran", Routes::side},
    {"growth", "veteran", Routes::growth},
    {"formation", "veteran", Routes::formation},
    {"battle", "veteran", Routes::battle},
    {"results", "veteran", Routes::results},
    {"connection", "veteran", Routes::badConnections},
};
}

std::span<const Route> Routes::all()
{
    return ROUTES;
}

void Routes::enter(const char* account)
{
    ChannelService::switchAccount(account);
    returnToHub();
}

void Routes::logIn()
{
    tap("知道了");
    tap(LoginMenu::ENTER);
    see(ADVERTISEMENT);
}

void Routes::returnToHub()
{
    logIn();
    leave();
}
