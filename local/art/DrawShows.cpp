/*
 * Makes the two shows of a draw, an egg that bursts and a chest that flies open, each with a full
 * motion and a repeat whose name has 1 added. The full one builds up with sparks and its main
 * piece until OPENS, when lightsFrom supplies the burst; repeated uses the same lights from 0.1
 * on, with only the staying parts. All parts, sparks and flash included, must be in the list
 * before hideOthers and repeated read it, and a limb reaches its part through the bone name.
 */
#include "Shows.h"

#include <cmath>

// How draws begin. After two seconds the things fly out of what has opened; a repeat begins with that.
namespace
{
using Steps = std::vector<Step>;

constexpr double OPENS = 1.85;
constexpr double END = 8; // long after the last thing has come

Steps appears(double at, double seconds = 0.15)
{
    return {{0, 0}, {at, 0}, {at + seconds, 1}};
}

// Sizes of a circle that lies on the ground.
Steps flat(Steps steps)
{
    // Callers give only time and size; y is overwritten, so a size of 1.15 becomes 1.15 wide and
    // 0.368 high.
    for (Step& step : steps)
        step.y = step.x * 0.32;
    return steps;
}

// Light that stays after the opening, and breathes.
std::vector<Limb> lightsFrom(double at)
{
    // Only the width of the column changes; its height is 1 from the start, and its fade keeps it
    // hidden until at.
    Steps breath{{0, 0, 1}, {at, 0, 1}, {at + 0.15, 1.5, 1}}, turn{{0, 0}, {END, 200}};
    for (double time = at + 0.6; time < END; time += 0.6)
        breath.push_back({time, std::fmod(time - at, 1.2) > 0.7 ? 1.0 : 1.25, 1});
    // The flash starts 0.1 before at, so at must be 0.1 or more to keep its keys from falling
    // below 0; repeated passes just that 0.1.
    return {{.bone = "column", .stretch = breath, .fade = appears(at)},
            {.bone = "rays",
             .stretch = {{0, 0.2, 0.2}, {at, 0.2, 0.2}, {at + 0.3, 1.5, 1.5}},
             .turn = turn,
             .fade = appears(at)},
            {.bone = "flash",
             .stretch = {{0, 0.2, 0.2}, {at - 0.1, 0.2, 0.2}, {at + 0.2, 4, 4}},
             .fade = {{0, 0}, {at - 0.1, 0}, {at, 1}, {at + 0.35, 0}}}};
}

// Sparks rise from the ground, one after the other.
void addSparks(std::vector<ShowPart>& parts, Motion& motion, Vec ground, double width)
{
    constexpr int COUNT = 12;
    for (int i = 0; i < COUNT; ++i)
    {
        const std::string name = "spark" + std::to_string(i);
        // The fraction of i * 0.37 scatters the sparks without random numbers: at width 360, i = 1
        // gives -46.8 and i = 2 gives 86.4. Starts are 0.11 s apart, so the last one leaves at
        // 1.31 and is gone at 1.91, just after OPENS.
        const double x = width * (std::fmod(i * 0.37, 1) - 0.5), from = 0.1 + 0.11 * i;
        parts.push_back({name, "stars", {"gold"}, 34, 34, ground.x + x, ground.y});
        motion.limbs.push_back({.bone = name,
                                .move = {{0, 0, 0}, {from, 0, 0}, {from + 0.6, -x * 0.4, 240}},
                                .turn = {{0, 0}, {from, 0}, {from + 0.6, 160}},
                                .fade = {{0, 0}, {from, 0}, {from + 0.1, 1}, {from + 0.4, 1}, {from + 0.6, 0}}});
    }
}

Motion repeated(const std::string& name, const std::vector<ShowPart>& parts, const std::vector<std::string>& staying)
{
    Motion motion{name + "1", lightsFrom(0.1)};
    // What stays is fully visible from time 0. Circles need their flat size again here, as this
    // motion shares no keys with the first; the others get an empty stretch.
    for (const std::string& bone : staying)
        motion.limbs.push_back(
            {.bone = bone, .stretch = bone == "circle" || bone == "ring" ? flat({{0, 1}}) : Steps{}, .fade = {{0, 1}}});
    hideOthers(motion, parts);
    return motion;
}
}

// The elements gather in an egg over a circle of light, until it bursts.
Show drawSummoning(const Picture& line)
{
    // Parts are placed at these points and limbs move relative to them, which is why the orbits
    // below circle around 0.
    constexpr Vec GROUND{0, -215}, EGG{0, -105};
    std::vector<ShowPart> parts = {{"dusk", "glow", {"purple"}, 620, 420, 0, -90},
                                   {"rays", "rays", {"gold"}, 560, 560, 0, -60},
                                   {"column", "beam-up", {"gold"}, 240, 560, 0, 60},
                                   {"circle", "halo", {"teal"}, 520, 520, GROUND.x, GROUND.y},
                                   {"ring", "halo", {"gold"}, 360, 360, GROUND.x, GROUND.y},
                                   {"shine", "glow", {"gold"}, 330, 330, EGG.x, EGG.y},
                                   {"egg", "egg", {"purple"}, 170, 210, EGG.x, EGG.y}};
    Motion motion{line.name, lightsFrom(OPENS)};
    motion.limbs.push_back({.bone = "dusk", .stretch = {{0, 1, 1}, {OPENS, 1.6, 1.4}}, .fade = appears(0, 0.4)});
    motion.limbs.push_back({.bone = "circle", .stretch = flat({{0, 0}, {0.35, 1.15}, {0.5, 1}})});
    motion.limbs.push_back({.bone = "ring", .stretch = flat({{0, 0}, {0.5, 1}, {1, 1.35}, {1.5, 1}, {OPENS, 1.7}})});
    motion.limbs.push_back({.bone = "shine",
                            .stretch = {{0, 0.3, 0.3}, {0.9, 0.5, 0.5}, {1.4, 1, 1}, {OPENS, 1.7, 1.7}},
                            .fade = {{0, 0}, {0.6, 0.2}, {1.5, 1}, {OPENS, 1}, {OPENS + 0.1, 0}}});
    // The egg shakes from 1 s on, from 6 up to 13 to either side, shrinks at 1.7 and swells until
    // OPENS. It fades from 0.05 before that moment to 0.05 after it, while the flash is at its
    // brightest.
    motion.limbs.push_back(
        {.bone = "egg",
         .move = {{0, 0, -40}, {0.4, 0, 14}, {0.8, 0, 0}, {1.2, 0, 14}, {OPENS, 0, 26}},
         .stretch = {{0, 0, 0}, {0.35, 1.1, 1.1}, {0.45, 1, 1}, {1.55, 1, 1}, {1.7, 0.9, 0.9}, {OPENS, 1.35, 1.35}},
         .turn = {{0, 0},
                  {0.9, 0},
                  {1, 6},
                  {1.1, -6},
                  {1.2, 8},
                  {1.3, -8},
                  {1.4, 11},
                  {1.5, -11},
                  {1.6, 13},
                  {1.7, -13},
                  {1.8, 0}},
         .fade = {{0, 1}, {OPENS - 0.05, 1}, {OPENS + 0.05, 0}}});

    const std::vector<std::pair<const char*, const char*>> elements = {
        {"gold", "✨"},       {"leaf", "🍃"},   {"water", "💧"}, {"flame", "🔥"},
        {"earth", "⛰️"}, {"purple", "⚡"}, {"teal", "💨"}};
    for (size_t i = 0; i < elements.size(); ++i)
    {
        const std::string name = "element" + std::to_string(i);
        // The seven elements start evenly around the circle, about 51 degrees apart.
        const double start = 2 * M_PI * double(i) / double(elements.size());
        Limb orbit{.bone = name, .fade = {{0, 0}, {0.25, 0}, {0.45, 1}, {1.45, 1}, {1.6, 0}}};
        for (double time = 0; time <= 1.6; time += 0.1)
        {
            // The square makes the turning faster: 1.2 radians per second at first, 6 at 1.5 s.
            // away holds the radius until 0.9 and then shrinks it, to about 0.14 of its size at
            // 1.5.
            const double turned = start + 1.2 * time + 1.6 * time * time, away = time < 0.9 ? 1 : (1.6 - time) / 0.7;
            orbit.move.push_back({time, 250 * away * std::cos(turned), 95 * away * std::sin(turned)});
        }
        parts.push_back({name, "element", {elements[i].first, elements[i].second}, 58, 58, EGG.x, EGG.y});
        motion.limbs.push_back(orbit);
    }
    addSparks(parts, motion, GROUND, 360);
    parts.push_back({"flash", "glow", {"snow"}, 420, 420, EGG.x, EGG.y});
    hideOthers(motion, parts);
    return compose(parts, {motion, repeated(line.name, parts, {"dusk", "circle", "ring"})});
}

// A chest can hardly hold what is in it.
Show drawTreasure(const Picture& line)
{
    constexpr Vec CHEST{0, -40};
    std::vector<ShowPart> parts = {{"dusk", "glow", {"orange"}, 620, 420, 0, 0},
                                   {"rays", "rays", {"gold"}, 560, 560, 0, 40},
                                   {"column", "beam-up", {"gold"}, 300, 520, 0, 200},
                                   {"ring", "halo", {"gold"}, 520, 520, 0, -125},
                                   {"closed", "chest", {"-"}, 270, 240, CHEST.x, CHEST.y},
                                   {"open", "chest", {"open"}, 270, 240, CHEST.x, CHEST.y}};
    Motion motion{line.name, lightsFrom(OPENS)};
    motion.limbs.push_back({.bone = "dusk", .stretch = {{0, 0.6, 0.6}, {OPENS, 1.6, 1.4}}, .fade = appears(0, 0.4)});
    motion.limbs.push_back({.bone = "ring", .stretch = flat({{0, 0}, {0.5, 1}, {1.2, 1.2}, {OPENS, 1.6}})});

    // It falls down, hops higher and higher, and bursts open.
    Limb closed{.bone = "closed",
                .move = {{0, 0, 420}, {0.3, 0, 0}},
                .stretch = {{0, 1, 1}, {0.3, 1.15, 0.85}, {0.4, 1, 1}},
                .turn = {{0, 0}, {0.6, 0}},
                .fade = {{0, 1}, {OPENS - 0.03, 1}, {OPENS, 0}}};
    // Hops start at 0.65, 0.95, 1.25 and 1.55 and rise to 16, 30, 44 and 58. The last lands at
    // 1.79, before OPENS; a fifth would run past it. The keys are appended, so they have to be
    // later than those set above.
    for (int hop = 0; hop < 4; ++hop)
    {
        const double start = 0.65 + 0.3 * hop, high = 16 + 14 * hop;
        closed.move.insert(closed.move.end(), {{start, 0, 0}, {start + 0.12, 0, high}, {start + 0.24, 0, 0}});
        closed.stretch.insert(closed.stretch.end(),
                              {{start, 1.06, 0.94}, {start + 0.12, 0.96, 1.06}, {start + 0.24, 1.08, 0.92}});
        // The lean changes side with each hop and grows: -5, 6, -7, 8.
        closed.turn.insert(closed.turn.end(),
                           {{start, 0}, {start + 0.12, hop % 2 ? 5.0 + hop : -5.0 - hop}, {start + 0.24, 0}});
    }
    motion.limbs.push_back(closed);
    motion.limbs.push_back({.bone = "open",
                            .stretch = {{0, 1, 1}, {OPENS, 1.25, 1.25}, {OPENS + 0.2, 0.95, 0.95}, {OPENS + 0.3, 1, 1}},
                            .fade = {{0, 0}, {OPENS - 0.03, 0}, {OPENS, 1}}});
    addSparks(parts, motion, {0, -110}, 320);
    parts.push_back({"flash", "glow", {"snow"}, 420, 420, CHEST.x, CHEST.y});
    hideOthers(motion, parts);
    // The repeat shows the open chest at once; the closed one gets no limb there and is left to
    // hideOthers.
    return compose(parts, {motion, repeated(line.name, parts, {"dusk", "ring", "open"})});
}
