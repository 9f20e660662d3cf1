/*
 * Tidies the names that players type, shows names together with their server where that is needed,
 * and keeps a stock of name ideas from the server.
 */
#include "player/PlayerNames.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "net/Package.h"
#include "player/GameUser.h"
#include "player/Numbers.h"

namespace
{
constexpr int LONGEST = 8;
}

std::string cleanName(const std::string& typed)
{
    return trim(cutEmoji(typed));
}

std::string shortName(const std::string& typed)
{
    // The cut can leave a blank at the new end, so the result is cleaned again: "abcdefg hij" is
    // cut to "abcdefg " and ends as "abcdefg".
    return cleanName(utf8::cut(cleanName(typed), LONGEST));
}

// On merged servers names are only unique together with the server that they come from.
std::string GameUser::getShowPlayerName(const std::string& name, int serverID) const
{
    // "Ash" from server 12 is shown as "Ash#12".
    return isMergedServer ? formatText("%s#%d", name, serverID) : name;
}

bool NameIdeas::read(Package& reply)
{
    const int count = reply.getShort();
    logLine("数量:%i", count);
    std::vector<std::string> read;
    reply.getEntries(count, [&] { logLine("随机名:%s", read.emplace_back(reply.getUTF8()).c_str()); });
    // The names gather in a local list until the reply proves complete, so a broken one leaves the
    // old ideas in place.
    if (!reply.complete())
        return false;
    names = std::move(read);
    return true;
}

std::string NameIdeas::next()
{
    // Ask empty() first: back() and pop_back() have no defined result on an empty list.
    const std::string name = names.back();
    names.pop_back();
    return name;
}
