#pragma once

#include <string>
#include <vector>

// What the new player's guide settles where else chance decides. By default: nothing.
class Guidance
{
public:
    enum Charge
    {
        BY_CHANCE,
        NEVER,
        ALWAYS
    };

    virtual ~Guidance() = default;
    virtual bool isActive() { return false; } // then no extra tile comes

    // Element types; 0 is drawn as ever. Empty: all are, as many as usual.
    virtual std::vector<int> firstTiles() { return {}; }
    virtual std::vector<int> nextTiles() { return {}; }

    virtual Charge chargeOf(const std::string& /*petId*/) { return BY_CHANCE; }
    virtual bool hitsSurely(const std::string& /*subSkillId*/) { return false; } // a part of a combo
};
