#pragma once

#include "Stage.h"
#include "local/channel/ChannelService.h"
#include "local/replies/Session.h"
#include "login/ChannelNotifiers.h"
#include "ui/Session.h"

// The game has just been started, the channel service has logged its player in, and the servers have been asked for.
class LoginStage : public Stage
{
public:
    LoginStage()
    {
        ChannelService::reset();
        registerChannelNotifiers();
        restart();
    }
    ~LoginStage() { ChannelService::reset(); }

    void restart()
    {
        forgetSent();
        Session::drop();
        tick(4);
    }

    // The command of the oldest request that has not been read yet.
    std::string asked()
    {
        const std::string request = sent();
        return request.substr(0, request.find(':'));
    }
};
