#pragma once

#include "net/HttpDelegate.h"

#include <algorithm>

// A screen that is still to come: its name, and the way back to where it was opened.
class StandInScreen : public HttpDelegate
{
public:
    static constexpr int BACK = 10;
    static StandInScreen* create(const std::string& name);

    // The same on a screen that has a class of its own already.
    static void furnish(BaseLayer* screen, const std::string& name);
};

// For a table of functions that create screens: standIn<"邮件"> stands there until Mail::create can.
template <size_t size> struct ScreenName
{
    constexpr ScreenName(const char (&name)[size]) { std::copy_n(name, size, text); }
    char text[size] = {};
};
template <ScreenName name> BaseLayer* standIn()
{
    return StandInScreen::create(name.text);
}
