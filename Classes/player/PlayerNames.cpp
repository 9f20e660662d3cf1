#include "player/PlayerNames.h"

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "net/Package.h"
#include "shell/Utils.h"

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
    return cleanName(utf8::cut(cleanName(typed), LONGEST));
}

bool NameIdeas::read(Package& reply)
{
    std::vector<std::string> read;
    for (int i = reply.getShort(); i > 0 && reply.complete(); --i)
        read.push_back(reply.getUTF8());
    if (!reply.complete())
        return false;
    logLine("数量:%zu", read.size());
    names = std::move(read);
    return true;
}

std::string NameIdeas::next()
{
    const std::string name = names.back();
    names.pop_back();
    return name;
}
