#include "Palette.h"

#include <map>
#include <stdexcept>

namespace
{
const std::map<std::string, unsigned> PALETTE = {
    // The world of the panels: walnut, honey-coloured wood, old gold, parchment.
    {"ink", 0x2e1a16},
    // Texts of every colour lie on well and walnut, down to dark red and purple: lighter grounds would swallow them.
    {"well", 0x231513},
    {"walnut", 0x3a2419},
    {"wood", 0x8d5b35},
    {"honey", 0xd99a4e},
    {"gold", 0xffc94a},
    {"cream", 0xfff3d2},
    {"parchment", 0xeed9a8},
    {"wine", 0x7c2f35},
    // Jewels: qualities, buttons, badges.
    {"white", 0xe9e4da},
    {"grey", 0x8d8a93},
    {"green", 0x56bd4a},
    {"blue", 0x3b9fe8},
    {"purple", 0xa961e0},
    {"orange", 0xf79226},
    {"red", 0xe64b3c},
    {"pink", 0xf78fb3},
    {"teal", 0x2fb8a6},
    // Nature.
    {"sky", 0x7fd0f2},
    {"dusk", 0x5a5fb0},
    {"night", 0x2b2f63},
    {"grass", 0x8ccf5a},
    {"leaf", 0x58ad4c},
    {"sand", 0xf0d391},
    {"stone", 0xa39a94},
    {"earth", 0xa8764a},
    {"water", 0x4fb6dd},
    {"ice", 0xbfeaf5},
    {"flame", 0xf2683c},
    {"lava", 0xd8402a},
    {"bolt", 0xffd83d},
    {"black", 0x1d1718},
    {"snow", 0xffffff},
};
}

Colour Colour::mix(const Colour& other, double share) const
{
    const auto between = [share](double from, double to) { return from + (to - from) * share; };
    return {between(r, other.r), between(g, other.g), between(b, other.b), between(a, other.a)};
}

Colour colour(const std::string& name)
{
    const auto found = PALETTE.find(name);
    if (found == PALETTE.end())
        throw std::runtime_error("no such colour: " + name);
    const unsigned rgb = found->second;
    return {(rgb >> 16 & 255) / 255.0, (rgb >> 8 & 255) / 255.0, (rgb & 255) / 255.0, 1};
}
