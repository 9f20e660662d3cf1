#include "local/server/Journal.h"

#include "engine/base/Clock.h"
#include "engine/base/Random.h"

#include <filesystem>
#include <fstream>

namespace
{
// Stands before each event.
struct Head
{
    int64_t time; // ms
    uint32_t luck;
    uint32_t size;
};

bool read(std::ifstream& input, Head& head, std::string& event)
{
    if (!input.read(reinterpret_cast<char*>(&head), sizeof head))
        return false;
    event.resize(head.size);
    return bool(input.read(event.data(), head.size));
}
}

void Journal::open(const std::string& path, const Happen& happen)
{
    std::ifstream input(path, std::ios::binary);
    std::streamoff end = 0;
    Head head;
    for (std::string event; input && read(input, head, event); end = input.tellg())
    {
        Clock::drive(head.time);
        Random::seed(head.luck);
        happen(event);
    }
    if (std::filesystem::exists(path))
        std::filesystem::resize_file(path, end); // the last one may have been cut short
    file = path;
}

void Journal::note(const std::string& event)
{
    if (file.empty())
        return;
    const Head head{Clock::now(), Random::next(), uint32_t(event.size())};
    Random::seed(head.luck);
    std::ofstream output(file, std::ios::binary | std::ios::app);
    output.write(reinterpret_cast<const char*>(&head), sizeof head).write(event.data(), head.size);
}
