#pragma once

#include "engine/Engine.h"

class GuildTech;

// The two pages of the guild's research.
enum TechPage : int
{
    LABORATORY = 2,
    RED_PACKETS = 3
};

// A page with its three subjects: how far each is, what it gives now and on the next level, and a button for donations.
// The button's tag is this and the subject, or no more than this for a subject that is still to come.
constexpr int DONATE_TO = 30;
Node* createTechPage(const GuildTech& tech, TechPage page, const MenuItem::Pressed& donate);
