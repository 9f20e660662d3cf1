/*
 * Builds a calm and a lively animation from the same three parts: rays, a closed chest and an open
 * one. Each motion names the parts it drives, hideOthers gets the full part list for the rest, and
 * compose joins both motions into the show.
 */
#include "Shows.h"

// A chest that waits to be opened and, when it is, rattles until the lid flies up. It stands on the ground: "load" and
// "open".
Show drawChest(const Picture& line)
{
    constexpr double OPENS = 1.4, END = 3;
    const std::string wood = line.word(0, "wood");
    const double middle = line.height / 2.0;
    const std::vector<ShowPart> parts = {{"rays", "rays", {"gold"}, 420, 420, 0, middle},
                                         {"closed", "chest", {"-", wood}, line.width, line.height, 0, middle},
                                         {"open", "chest", {"open", wood}, line.width, line.height, 0, middle}};
    Motion waiting{
        "load",
        {{.bone = "closed", .stretch = {{0, 1, 1}, {0.8, 1.02, 0.98}, {1.6, 1, 1}}, .fade = {{0, 1}, {1.6, 1}}}}};
    hideOthers(waiting, parts);

    // The closed chest fades out from 1.38 to 1.4 s, just while the open one appears, so that one
    // replaces the other in place.
    Limb closed{.bone = "closed", .turn = {{0, 0}}, .fade = {{0, 1}, {OPENS - 0.02, 1}, {OPENS, 0}}};
    // The swings change side and grow by 15 percent each: 2, -2.3, 2.65 and so on, up to about
    // 10.7 at 1.3 s.
    for (double time = 0.1, lean = 2; time < OPENS; time += 0.1, lean *= -1.15)
        closed.turn.push_back({time, lean});
    Motion opening{"open",
                   {closed,
                    {.bone = "open",
                     .stretch = {{0, 1, 1}, {OPENS, 1.2, 1.2}, {OPENS + 0.2, 0.96, 0.96}, {OPENS + 0.3, 1, 1}},
                     .fade = {{0, 0}, {OPENS - 0.02, 0}, {OPENS, 1}, {END, 1}}},
                    {.bone = "rays",
                     .stretch = {{0, 0.2, 0.2}, {OPENS, 0.2, 0.2}, {OPENS + 0.3, 1.2, 1.2}},
                     .turn = {{0, 0}, {END, 90}},
                     .fade = {{0, 0}, {OPENS, 0}, {OPENS + 0.2, 1}, {END, 1}}}}};
    hideOthers(opening, parts);
    return compose(parts, {waiting, opening});
}
