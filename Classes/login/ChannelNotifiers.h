#pragma once

#include "net/QuickSDK.h"

// What the game does with the results of the channel service: a login leads to the servers, a log-out or another
// account leaves the session, a payment is looked for on the game server.

class InitNotifierImpl : public InitNotifier
{
public:
    void onSuccess() override;
    void onFailed() override {}
};

// Asks again until the player logs in.
class LoginNotifierImpl : public LoginNotifier
{
public:
    void onSuccess(const char* userID, const char* userName, const char* token) override;
    void onCancel() override;
    void onFailed(const char* text, const char* trace) override;
};

class SwitchAccountNotifierImpl : public SwitchAccountNotifier
{
public:
    void onSuccess(const char* userID, const char* userName, const char* token) override;
    void onCancel() override {}
    void onFailed(const char*, const char*) override {}
};

class LogoutNotifierImpl : public LogoutNotifier
{
public:
    void onSuccess() override;
    void onFailed(const char* text, const char* trace) override;
};

// Tells the screen from which the player pays.
class PayNotifierImpl : public PayNotifier
{
public:
    void onSuccess(const char* channelOrder, const char* order, const char* extra) override;
    void onCancel(const char* order) override;
    void onFailed(const char* order, const char* text, const char* trace) override;
};

class ExitNotifierImpl : public ExitNotifier
{
public:
    void onSuccess() override {}
    void onFailed(const char*, const char*) override {}
};

// One of each, for the rest of the process.
void registerChannelNotifiers();
