/*
 * Provides the one Device that the game talks to, made on first use and replaceable through use().
 * The desktop version opens web pages in a separate process and asks in a message box before it
 * tells the Director to quit.
 */
#include "engine/system/Device.h"

#include "engine/base/Log.h"
#include "engine/draw/Window.h"
#include "engine/system/Director.h"

#include <SDL.h>

#include <cstring>
#include <spawn.h>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace
{
std::unique_ptr<Device> device;

// Where the question can't be shown the game goes on: its window can still be closed.
bool wantsToLeave()
{
    enum
    {
        STAY,
        LEAVE
    };
    const SDL_MessageBoxButtonData buttons[] = {{SDL_MESSAGEBOX_BUTTON_ESCAPEKEY_DEFAULT, STAY, "取消"},
                                                {SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT, LEAVE, "退出"}};
    const SDL_MessageBoxData question{
        SDL_MESSAGEBOX_INFORMATION, SDL_GL_GetCurrentWindow(), "退出游戏", "确定要退出游戏吗？", 2, buttons, nullptr};
    int answer = STAY;
    const bool answered = SDL_ShowMessageBox(&question, &answer) == 0;

    // The game stood still: what was pressed on it meanwhile isn't for the screen that goes on.
    SDL_PumpEvents();
    // Flushing drops only what has reached SDL's queue, which is why the pump comes first.
    SDL_FlushEvent(SDL_KEYUP);
    SDL_FlushEvent(SDL_MOUSEBUTTONDOWN);
    return answered && answer == LEAVE;
}
}

Device& Device::current()
{
    if (!device)
        device = std::make_unique<Device>();
    return *device;
}

void Device::use(std::unique_ptr<Device> other)
{
    // The former device is destroyed here, so a reference from current() must not be kept across
    // this call.
    device = std::move(other);
}

void Device::openUrl(const std::string& url)
{
    if (!url.starts_with("http://") && !url.starts_with("https://"))
        return logLine("Not a web address: %s", url.c_str());

    // The url travels as one argument, with no shell to split it on the way.
    char* const arguments[] = {const_cast<char*>("xdg-open"), const_cast<char*>(url.c_str()), nullptr};
    pid_t browser = 0;
    if (const int error = posix_spawnp(&browser, arguments[0], nullptr, nullptr, arguments, environ))
        return logLine("No browser: %s", strerror(error));
    // A finished child stays in the process table until someone waits for it; a thread does so,
    // and the game needn't stand still.
    std::thread([browser] { waitpid(browser, nullptr, 0); }).detach();
}

void Device::showExitDialog()
{
    if (!Window::hasDisplay() || wantsToLeave())
        Director::quit();
}
