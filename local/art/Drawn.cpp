/*
 * Remembers between runs which groups of art are already drawn. A hash, the sign, stands for all
 * that shapes a group, and a text file lists the files under each sign. The constructor loads this
 * list, has and add ask and extend it, and save writes it back. keepOnly must run before anything
 * is drawn: a changed group can keep its file names, and new files would be deleted with the old.
 */
#include "Drawn.h"

#include <filesystem>
#include <fstream>
#include <iterator>
#include <sstream>

namespace
{
constexpr const char* NOTES = "/drawn.txt"; // a line for each group: its sign, then its files

size_t readProgram()
{
    std::ifstream program("/proc/self/exe", std::ios::binary);
    return std::hash<std::string>{}({std::istreambuf_iterator<char>(program), {}});
}

std::set<std::string> filesOf(const Group& group)
{
    std::set<std::string> files;
    const auto add = [&](const std::string& name) { files.insert(group.folder + "/" + name); };
    if (group.kind == Group::SHEET)
        add(group.name + ".png"), add(group.name + ".plist");
    else
        for (const Picture& picture : group.pictures)
            if (group.kind == Group::FILES || group.kind == Group::SOUNDS)
                add(picture.name);
            else
                for (const char* ending : {".png", ".json", ".atlas"})
                    add(picture.name + ending);
    return files;
}
}

Drawn::Drawn(std::string folder) : folder(std::move(folder)), program(readProgram())
{
    // The parameter of the same name has been moved from, so only the member still holds the path.
    std::ifstream notes(this->folder + NOTES);
    for (std::string text; std::getline(notes, text);)
    {
        std::istringstream line(text);
        size_t sign = 0;
        line >> sign;
        std::string file;
        // Only a tab ends a name, so a name may contain spaces. After the last tab nothing is
        // left, and the loop ends without an empty name.
        while (std::getline(line >> std::ws, file, '\t'))
            groups[sign].insert(file);
    }
}

size_t Drawn::signOf(const Group& group) const
{
    std::ostringstream text;
    text << program << group.kind << group.folder << '\n' << group.name;
    for (const Picture& picture : group.pictures)
    {
        text << '\n'
             << picture.name << ' ' << picture.width << ' ' << picture.height << ' ' << picture.kind << ' '
             << picture.mark << ' ' << picture.index << ' ' << picture.count;
        // The tab before each word keeps the words "a", "b" apart from the single word "ab".
        for (const std::string& word : picture.words)
            text << '\t' << word;
    }
    return std::hash<std::string>{}(text.str());
}

void Drawn::keepOnly(const std::vector<Group>& wanted)
{
    std::set<size_t> signs;
    for (const Group& group : wanted)
        signs.insert(signOf(group));
    std::erase_if(groups, [&](const auto& group) {
        if (signs.contains(group.first))
            return false;
        for (const std::string& file : group.second)
            std::filesystem::remove(folder + "/" + file);
        return true;
    });
    // Saved at once, so that the notes don't list removed files if the run stops early.
    save();
}

bool Drawn::has(const Group& group) const
{
    return groups.contains(signOf(group));
}

void Drawn::add(const Group& group)
{
    groups[signOf(group)] = filesOf(group);
}

void Drawn::save() const
{
    std::filesystem::create_directories(folder);
    std::ofstream notes(folder + NOTES);
    for (const auto& [sign, files] : groups)
    {
        notes << sign << ' ';
        for (const std::string& file : files)
            notes << file << '\t';
        notes << '\n';
    }
}
