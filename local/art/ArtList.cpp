/*
 * Turns a folder of text lists into groups of pictures to draw. readArtList joins continued lines
 * and hands each to readLine, which opens a group or lets addPictures unfold the line into one
 * Picture for each mark of its run. The vector of groups is all that lasts between lines: its last
 * element is the open group, even from one file to the next. Heads come at the very end, when all
 * creatures are known.
 */
#include "ArtList.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>

namespace
{
const std::vector<std::string> DIGITS = {"0", "1", "2",   "3",  "4",     "5",    "6",    "7",
                                         "8", "9", "fen", "fu", "fu-12", "dian", "aifen"};
constexpr int HEAD = 94; // the pictures of heads are square
const std::map<std::string, Group::Kind> GROUPS = {{"sheet", Group::SHEET},         {"files", Group::FILES},
                                                   {"creatures", Group::CREATURES}, {"buttons", Group::BUTTONS},
                                                   {"shows", Group::SHOWS},         {"sounds", Group::SOUNDS}};

// Empty parts in the middle are kept, a last empty one is not: "a,,b" gives three parts, "a,b,"
// two and an empty text none.
std::vector<std::string> split(const std::string& text, char separator)
{
    std::vector<std::string> parts;
    std::istringstream stream(text);
    for (std::string part; std::getline(stream, part, separator);)
        parts.push_back(part);
    return parts;
}

// Words are split by spaces; what stands in quotes is one word.
std::vector<std::string> wordsOf(const std::string& line)
{
    std::vector<std::string> words;
    std::string word;
    // started tells an empty word in quotes, which counts as a word, from a mere row of spaces,
    // which gives none.
    bool quoted = false, started = false;
    const auto finish = [&] {
        if (started)
            words.push_back(word);
        word.clear();
        started = false;
    };
    for (const char c : line)
    {
        if (c == '#' && !quoted)
            break;
        if (c == '"')
        {
            quoted = !quoted;
            started = true;
        }
        else if ((c == ' ' || c == '\t') && !quoted)
            finish();
        else
        {
            word += c;
            started = true;
        }
    }
    finish();
    return words;
}

// "1-3" and "00-12" count, "digits" runs through the signs of a number, "a,b" lists.
std::vector<std::string> marksOf(const std::string& run)
{
    if (run == "digits")
        return DIGITS;
    const size_t dash = run.find('-');
    // A comma wins over a dash: "1-3,7" gives the two marks "1-3" and "7" and doesn't count.
    if (run.find(',') != std::string::npos || dash == std::string::npos)
        return split(run, ',');

    std::vector<std::string> marks;
    for (int i = std::stoi(run.substr(0, dash)); i <= std::stoi(run.substr(dash + 1)); ++i)
    {
        // A leading zero asks for the width of the first number: in "08-10" dash is 2, so 8
        // becomes "08" and 10 stays as it is.
        const std::string number = std::to_string(i);
        marks.push_back(run[0] == '0' && dash > number.size() ? std::string(dash - number.size(), '0') + number
                                                              : number);
    }
    return marks;
}

// Picks the word for one place in a run. "blue*3|red" unfolds to blue, blue, blue, red, so index 2
// gives blue and 3 or more gives red. Without a bar the word comes back unchanged, star included.
std::string choose(const std::string& word, int index)
{
    if (word.find('|') == std::string::npos)
        return word;
    std::vector<std::string> choices;
    for (const std::string& choice : split(word, '|'))
    {
        const size_t times = choice.find('*');
        const int repeat = times == std::string::npos ? 1 : std::stoi(choice.substr(times + 1));
        choices.insert(choices.end(), repeat, choice.substr(0, times));
    }
    return choices[std::min<size_t>(index, choices.size() - 1)];
}

// The picture's mark has to be set before the call, because a width that ends in n is multiplied
// by it: "20nx30" with mark "3" is 60 wide. With a mark that doesn't start with a number, stoi
// throws.
void readSize(Picture& picture, const std::string& text)
{
    const std::vector<std::string> sides = split(text, 'x');
    if (sides.size() != 2)
        throw std::runtime_error("a size looks like 60x40, not " + text);
    picture.width = std::stoi(sides[0]);
    picture.height = std::stoi(sides[1]);
    if (sides[0].back() == 'n')
        picture.width *= std::stoi(picture.mark);
}

void addPictures(Group& group, const std::vector<std::string>& line)
{
    if (line.size() < 3)
        throw std::runtime_error("a picture has a name, a size and a kind");
    const size_t open = line[0].find('{'), close = line[0].find('}');
    const bool run = open != std::string::npos && close != std::string::npos;
    // A name without braces is treated as a run of one with an empty mark, so the loop serves
    // both.
    const std::vector<std::string> marks =
        run ? marksOf(line[0].substr(open + 1, close - open - 1)) : std::vector<std::string>{""};

    for (int i = 0; i < int(marks.size()); ++i)
    {
        Picture picture;
        picture.mark = marks[i];
        picture.index = i;
        picture.count = int(marks.size());
        picture.name = run ? line[0].substr(0, open) + marks[i] + line[0].substr(close + 1) : line[0];
        picture.kind = choose(line[2], i);
        readSize(picture, choose(line[1], i));
        for (size_t word = 3; word < line.size(); ++word)
            picture.words.push_back(choose(line[word], i));
        group.pictures.push_back(std::move(picture));
    }
}

void readLine(std::vector<Group>& groups, const std::string& text)
{
    const std::vector<std::string> line = wordsOf(text);
    if (line.empty())
        return;
    const auto opening = GROUPS.find(line[0]);
    if (opening == GROUPS.end())
    {
        if (groups.empty())
            throw std::runtime_error("a picture stands below the sheet or folder that it belongs to");
        return addPictures(groups.back(), line);
    }
    if (line.size() != 2)
        throw std::runtime_error("which " + line[0] + "?");
    const std::filesystem::path place = line[1];
    Group group{opening->second, place, {}, {}};
    // A sheet takes its name from the last part of the path: "UI/rank" becomes folder "UI" and
    // name "rank". Other groups keep the whole path as their folder and have no name.
    if (group.kind == Group::SHEET)
        group = {Group::SHEET, place.parent_path(), place.filename(), {}};

    // A sheet may be continued; the group that lines are added to is the last one.
    const auto known = std::find_if(groups.begin(), groups.end(), [&](const Group& other) {
        return other.kind == Group::SHEET && other.folder == group.folder && other.name == group.name;
    });
    // A known sheet moves to the end and the others close up: A, B, C with A continued becomes B,
    // C, A.
    if (known == groups.end())
        groups.push_back(std::move(group));
    else
        std::rotate(known, known + 1, groups.end());
}

// The head of every creature is a frame of the sheet of heads.
void addHeads(std::vector<Group>& groups)
{
    const auto heads =
        std::find_if(groups.begin(), groups.end(), [](const Group& group) { return group.name == "petHeadUI"; });
    if (heads == groups.end())
        return;
    // The target has a name, so it is a sheet, while pictures are appended only during the walk
    // through a group of creatures. So the vector that is being walked never grows. Each head is a
    // copy and leaves its creature unchanged.
    for (const Group& group : groups)
        for (Picture head : group.pictures)
        {
            if (group.kind != Group::CREATURES || head.kind != "pet")
                continue;
            head.name += "_head.png";
            head.kind = "pet-head";
            head.width = head.height = HEAD;
            heads->pictures.push_back(head);
        }
}
}

// A lone "-" holds the place of a word left to its default, so that later words can still be
// given. An empty word in quotes counts as given and comes back empty.
std::string Picture::word(size_t place, const std::string& otherwise) const
{
    return place < words.size() && words[place] != "-" ? words[place] : otherwise;
}

std::vector<Group> readArtList(const std::string& folder)
{
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == ".txt")
            files.push_back(entry.path());
    std::sort(files.begin(), files.end());

    std::vector<Group> groups;
    for (const std::filesystem::path& path : files)
    {
        std::ifstream file(path);
        int number = 0;
        for (std::string line; std::getline(file, line);)
        {
            ++number;
            // The added text keeps its leading space, which parts the words. The count ends at the
            // last line joined, so a mistake is reported with that number.
            for (std::string more; file.peek() == ' ' && std::getline(file, more); ++number)
                line += more;
            try
            {
                readLine(groups, line);
            }
            catch (const std::exception& mistake)
            {
                throw std::runtime_error(path.filename().string() + ":" + std::to_string(number) + ": " +
                                         mistake.what());
            }
        }
    }
    addHeads(groups);
    return groups;
}
