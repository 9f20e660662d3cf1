/*
 * Reads JSON tables, collects their mistakes and writes the output folder only when there are
 * none. Names of pictures, texts and rows gather in known, and the words in rows that might mean
 * one gather in used with their places. The two are compared once all files are read, since a
 * table may name rows of a later one. At last the tables are copied as they are and the texts are
 * joined into Language.json.
 */
#include <rapidjson/document.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <set>
#include <vector>

// Lays the game's tables out in one folder, unless their authors have made a mistake:
// make_tables <the folder "local"> <list of pictures> <output folder>
namespace
{
using Json = rapidjson::Value;

// Parsing overwrites words, so text keeps the original for messages, line numbers and join(). Rows
// point into words and a Place points to its Table, so a table mustn't be moved once it is read.
struct Table
{
    std::filesystem::path path;
    std::string text;
    std::string words = text; // the JSON reader leaves each where it stands in the text
    rapidjson::Document rows = {};
};

struct Place
{
    const Table* table;
    size_t byte;

    Place(const Table& table, size_t byte) : table(&table), byte(byte) {}
    // The address of a parsed word less the start of words is its offset, and the same in text,
    // because decoding in place doesn't shift where a word begins.
    Place(const Table& table, const Json& word) : Place(table, word.GetString() - table.words.data()) {}
    int line() const { return 1 + int(std::count(table->text.begin(), table->text.begin() + byte, '\n')); }
};
using Places = std::map<std::string, Place>;

std::set<std::string> known; // names of pictures, texts and rows
bool allIsRead = true;
std::vector<std::pair<Place, std::string>> used;
// A set, so that messages come out by file and line, and the same one only once.
std::set<std::tuple<std::string, int, std::string>> mistakes;

void tell(const Place& place, const std::string& mistake)
{
    mistakes.emplace(place.table->path, place.line(), mistake);
}

std::vector<Table> filesIn(const std::filesystem::path& folder)
{
    std::vector<Table> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == ".json")
        {
            std::ifstream file(entry.path(), std::ios::binary);
            files.push_back({entry.path(), {std::istreambuf_iterator<char>(file), {}}});
        }
    // Directories list their files in no fixed order; sorting keeps the messages and the joined
    // texts the same from run to run.
    std::ranges::sort(files, {}, &Table::path);
    return files;
}

// --- What can't be read

// A row that isn't closed swallows those below it, and the JSON reader only wonders at the end of the file.
size_t findSwallowedRow(const std::string& text)
{
    // Before a row's key, indented by four blanks, only the outer bracket may be open. If row "1"
    // isn't closed, two are open and none is closed at "2", and 2 > 1 + 0. The result is the line
    // break before that key, so line() gives the line above, where the bracket belongs.
    for (size_t row = 0; (row = text.find("\n    \"", row)) != text.npos; ++row)
        if (std::count(text.begin(), text.begin() + row, '{') > 1 + std::count(text.begin(), text.begin() + row, '}'))
            return row;
    return text.npos;
}

void explain(const Table& table)
{
    std::string read = table.text.substr(0, table.rows.GetErrorOffset());
    if (const size_t row = findSwallowedRow(read); row != read.npos)
        return tell({table, row}, "a bracket is missing at the end of this row");
    // Blanks go first, so that a comma forgotten at the end of one row is told there and not in
    // the next, where the reader stumbles.
    read.erase(read.find_last_not_of(" \r\n") + 1);
    const size_t line = std::min(read.find_first_not_of(' ', read.rfind('\n') + 1), read.size());
    tell({table, read.size()}, "a comma, quote or bracket is missing or too many after " + read.substr(line));
}

void readKey(const Table& table, const Json& key, Places& others)
{
    // The map decides how far a key must be unique: one serves all texts, while each table and
    // each inner object has its own.
    const auto [first, isNew] = others.try_emplace(key.GetString(), table, key);
    const Place& place = first->second;
    if (!isNew)
        tell({table, key},
             first->first + " stands in " + place.table->path.string() + ":" + std::to_string(place.line()) + ", too");
}

void read(Table& table, Places& keys)
{
    table.rows.ParseInsitu<rapidjson::kParseNumbersAsStringsFlag>(table.words.data());
    if (!table.rows.IsObject())
    {
        explain(table);
        allIsRead = false;
        // An empty object lets the loops here and in check() run on without rows.
        table.rows.SetObject();
    }
    for (const auto& [key, row] : table.rows.GetObject())
    {
        readKey(table, key, keys);
        known.insert(key.GetString());
    }
}

// --- What isn't there

bool isNumber(const std::string& text)
{
    return std::ranges::all_of(text, [](char c) { return c >= '0' && c <= '9'; });
}

// An amount as large as the number of a row is round, or begins like none.
bool isRow(const std::string& number)
{
    const std::string kind = number.substr(0, 4);
    // As known is sorted, the first name not below these four digits begins with them if any does.
    // With 1111001 known, 1111999 counts as a row and 1250000 as an amount.
    const auto next = known.lower_bound(kind);
    return number.size() == 7 && !number.ends_with("00") && next != known.end() && next->starts_with(kind);
}

bool isTextOrPicture(const std::string& word)
{
    const bool isSmall = word.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789_.") == word.npos;
    // The first letter rules out decimals such as 0.5, which consist of permitted characters, too.
    return word.ends_with(".png") || (isSmall && word[0] >= 'a');
}

void findNames(const Table& table, const Json& value)
{
    Places keys;
    // The length is needed: a number read as a string has no closing zero in words, only what
    // follows it in the file.
    if (value.IsString())
        used.emplace_back(Place(table, value), std::string(value.GetString(), value.GetStringLength()));
    else if (value.IsArray())
        for (const Json& part : value.GetArray())
            findNames(table, part);
    else if (value.IsObject())
        for (const auto& [key, part] : value.GetObject())
        {
            readKey(table, key, keys);
            if (std::isdigit(*key.GetString()))
                findNames(table, key);
            findNames(table, part);
        }
}

void findLostNames()
{
    for (const auto& [place, name] : used)
    {
        const bool isInTable = place.table->path.parent_path().filename() == "tables"; // people are called anything
        const bool isName = isNumber(name) ? isRow(name) : isInTable && isTextOrPicture(name);
        // A picture may be named without its ending, or a series of them without _1.png.
        if (isName && !known.contains(name) && !known.contains(name + ".png") && !known.contains(name + "_1.png"))
            tell(place, "there is no " + name);
    }
}

constexpr int MANY = 10;

// Nearly all rows may have it, or repeat their own number there.
void compareColumn(const Table& table, const Json& column)
{
    std::vector<const Json*> without, withOther;
    for (const auto& [key, row] : table.rows.GetObject())
    {
        const auto found = row.FindMember(column);
        if (found == row.MemberEnd())
            without.push_back(&key);
        else if (found->value != key)
            withOther.push_back(&key);
    }
    const std::string name = column.GetString();
    if (without.size() == 1)
        tell({table, *without[0]}, "only this row has no " + name);
    // Of 50 rows up to 5 may deviate, and those with another number are told; with 6 the column is
    // taken to mean something else.
    if ((without.size() + withOther.size()) * MANY <= table.rows.MemberCount())
        for (const Json* key : withOther)
            tell({table, *key}, name + " isn't the row's own number");
}

void compareRows(const Table& table)
{
    const auto rows = table.rows.GetObject();
    if (rows.MemberCount() < MANY || !std::ranges::all_of(rows, [](const auto& row) { return row.value.IsObject(); }))
        return;
    // Columns are taken from the first row alone, so one that it lacks isn't compared.
    for (const auto& [column, value] : rows.begin()->value.GetObject())
        compareColumn(table, column);
}

void check(std::vector<Table>& tables)
{
    for (Table& table : tables)
    {
        Places keys;
        read(table, keys);
        for (const auto& [key, row] : table.rows.GetObject())
            findNames(table, row);
        compareRows(table);
    }
}

// ---

// Texts stand in a file for each part of the game; the game reads them as one table.
std::string join(const std::vector<Table>& texts)
{
    std::string all;
    for (const Table& file : texts)
    {
        // For an empty {} begin and end are both 1, so nothing is added, not even a comma.
        const size_t begin = file.text.find_first_not_of(" \r\n", file.text.find('{') + 1);
        const size_t end = file.text.find_last_not_of(" \r\n", file.text.rfind('}') - 1) + 1;
        if (begin < end)
            all += (all.empty() ? "" : ",\n    ") + file.text.substr(begin, end - begin);
    }
    return "{\n    " + all + "\n}\n";
}
}

int main(int count, char** words)
try
{
    if (count != 4)
        throw std::runtime_error("which folders?");
    const std::filesystem::path local = words[1], output = words[3];
    std::ifstream pictures(words[2]);
    // Each line holds width, height and name; getline keeps blanks within a name.
    for (std::string width, height, name; std::getline(pictures >> width >> height >> std::ws, name);)
        known.insert(name);
    std::vector<Table> texts = filesIn(local / "tables/texts"), tables = filesIn(local / "tables"),
                       samples = filesIn(local / "server"); // which name rows, too

    Places keysOfTexts;
    for (Table& file : texts)
        read(file, keysOfTexts);
    check(tables);
    check(samples);
    if (allIsRead) // else what is missing may stand there
        findLostNames();
    for (const auto& [path, line, mistake] : mistakes)
        std::cerr << path << ":" << line << ": " << mistake << "\n";
    if (!mistakes.empty())
        return 1;

    // Deletes the former output, so it must stay behind the return above.
    std::filesystem::remove_all(output);
    std::filesystem::create_directories(output);
    for (const Table& table : tables)
        std::filesystem::copy_file(table.path, output / table.path.filename());
    // The flush makes a failed write show before the stream is tested.
    if (!(std::ofstream(output / "Language.json", std::ios::binary) << join(texts) << std::flush))
        throw std::runtime_error("there is no room for the tables");
}
catch (const std::exception& mistake)
{
    std::cerr << "make_tables: " << mistake.what() << "\n";
    return 1;
}
