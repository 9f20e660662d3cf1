#include "local/tour/Routes.h"
#include "local/tour/Visitor.h"
#include "city/HubMenu.h"
#include "login/LoginMenu.h"

namespace
{
void arrive()
{
    shoot("splash");
    see("晨曦镇");
    shoot("notice");
}
}

void Routes::newPlayer()
{
    arrive();
}
