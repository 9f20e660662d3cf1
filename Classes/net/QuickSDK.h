/*
 * Declares the border between the game and the channel service: abstract notifiers for what comes
 * back, and static calls for what the game asks. The game derives a class from a notifier and
 * hands an object to the matching setter. Starting, login, logout, payment and exit return
 * nothing, so their outcome can reach the game only through a notifier, which therefore has to be
 * set before the call.
 */
#pragma once

#include "net/GameRoleInfo.h"
#include "net/OrderInfo.h"

#include <memory>

// What the channel service tells the game. The texts are valid during the call; it comes on the game's thread.
class InitNotifier
{
public:
    virtual ~InitNotifier() = default;
    virtual void onSuccess() = 0;
    virtual void onFailed() = 0;
};

class LoginNotifier
{
public:
    virtual ~LoginNotifier() = default;
    virtual void onSuccess(const char* userID, const char* userName, const char* token) = 0;
    virtual void onCancel() = 0;
    virtual void onFailed(const char* text, const char* trace) = 0;
};

class SwitchAccountNotifier
{
public:
    virtual ~SwitchAccountNotifier() = default;
    virtual void onSuccess(const char* userID, const char* userName, const char* token) = 0;
    virtual void onCancel() = 0;
    virtual void onFailed(const char* text, const char* trace) = 0;
};

class LogoutNotifier
{
public:
    virtual ~LogoutNotifier() = default;
    virtual void onSuccess() = 0;
    virtual void onFailed(const char* text, const char* trace) = 0;
};

class PayNotifier
{
public:
    virtual ~PayNotifier() = default;
    // The channel's order comes first here and the game's second, while onCancel and onFailed
    // begin with the order. All are plain C strings, so a mix-up compiles.
    virtual void onSuccess(const char* channelOrder, const char* order, const char* extra) = 0;
    virtual void onCancel(const char* order) = 0;
    virtual void onFailed(const char* order, const char* text, const char* trace) = 0;
};

class ExitNotifier
{
public:
    virtual ~ExitNotifier() = default;
    virtual void onSuccess() = 0;
    virtual void onFailed(const char* text, const char* trace) = 0;
};

// The channel service: accounts and payments. Each notifier stays for the rest of the process.
class QuickSDK
{
public:
    // Takes a bare pointer, so the type says nothing about ownership; an object on the stack of a
    // function that returns would leave it dangling.
    static void setInitNotifier(InitNotifier* notifier);
    static void setLoginNotifier(LoginNotifier* notifier);
    static void setLogoutNotifier(LogoutNotifier* notifier);
    static void setSwitchAccountNotifier(SwitchAccountNotifier* notifier);
    static void setExitNotifier(ExitNotifier* notifier);
    static void setPayNotifier(PayNotifier* notifier);

    static void init();
    static void login();
    static void logout();
    static int getChannelType();
    static void updateRoleInfoWith(const GameRoleInfo& role, bool isCreate);
    static void pay(const OrderInfo& order, const GameRoleInfo& role);
    static bool channelHasExitDialog();
    static void exit();
};
