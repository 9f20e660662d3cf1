/*
 * Keeps an ordered list of fighters in a fixed array, without allocating and without owning them.
 * Adding, taking and iterating all go by the count, and slots beyond it must not be read because
 * they are never initialised.
 */
#pragma once

#include <array>

class Fighter;

// Fighters in the order in which something happens to them.
class Targets
{
public:
    // Enough for both sides of six. Arrays that run parallel to a target list take their size from
    // it.
    static constexpr int MOST = 12;

    Targets() = default;
    explicit Targets(Fighter* only) { push(only); }

    void push(Fighter* fighter)
    {
        // A null or a thirteenth fighter is silently ignored.
        if (fighter && count < MOST)
            fighters[count++] = fighter;
    }
    Fighter* take(int index) // the others close up
    {
        // The index must be below size(). Taking index 1 from A, B, C returns B and leaves A, C in
        // order.
        Fighter* taken = fighters[index];
        for (--count; index < count; ++index)
            fighters[index] = fighters[index + 1];
        return taken;
    }

    int size() const { return count; }
    bool empty() const { return count == 0; }
    Fighter* front() const { return empty() ? nullptr : fighters[0]; }
    Fighter* operator[](int index) const { return fighters[index]; }
    Fighter* const* begin() const { return fighters.data(); }
    Fighter* const* end() const { return fighters.data() + count; }
    bool has(const Fighter* fighter) const
    {
        for (const Fighter* each : *this)
            if (each == fighter)
                return true;
        return false;
    }

private:
    std::array<Fighter*, MOST> fighters; // only the first ones are set
    int count = 0;
};
