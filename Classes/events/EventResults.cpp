/*
 * Reads the results of an event in the order sent and finds the player among them.
 */
#include "events/EventResults.h"

#include "items/PlayerLabels.h"

#include <algorithm>

std::vector<EventResult> readResults(Package& reply)
{
    std::vector<EventResult> results;
    reply.getList([&] {
        const int server = reply.getInt();
        std::string name = reply.getUTF8();
        results.push_back({server, std::move(name), reply.getInt()});
    });
    return results;
}

int placeOfPlayer(const std::vector<EventResult>& results)
{
    const auto own =
        std::ranges::find_if(results, [](const EventResult& result) { return isSelf(result.name, result.server); });
    // The place is the position in the list plus one: the player at index 2 is third.
    return own == results.end() ? 0 : int(own - results.begin()) + 1;
}
