#pragma once

#include "engine/base/Value.h"
#include "net/Package.h"

#include <array>

class Meter;

// What the guild researches, and how far it has come: its own level first, then the subjects of the laboratory and
// those of the red packets. A table says what each level takes and gives.
class GuildTech
{
public:
    enum Subject : int
    {
        GUILD = 0,
        FIRST_OF_PACKETS = 3,
        SUBJECTS = 6
    };
    struct State
    {
        int level = 0;
        int exp = 0; // gathered on this level
    };
    static constexpr int DONATIONS = 5; // a day

    GuildTech(); // reads the table

    bool read(Package& reply); // false: cut short, nothing has changed
    int donationsLeft() const;
    void showExp(int subject, Meter* meter) const;

    // What a subject gives at a level: one number in the laboratory, two for red packets. None past the highest level.
    std::vector<int> effects(int subject, int level) const;

    std::array<State, SUBJECTS> subjects;
    int donated = 0; // today
    int icon = 1;    // the guild's sign

private:
    ValueMap levels;
};

// How a subject is called, and its sign.
std::string guildTechName(int subject);
std::string guildTechIcon(int subject);
