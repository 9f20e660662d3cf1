/*
 * Unpacks an archive with libzip after checking it as a whole. First the names in its directory
 * are compared with those in front of the files, then each entry's name, kind and size is checked.
 * Nothing is written before both are passed, so a refused archive leaves no folder behind. Then
 * the entries are unpacked in their order, and the first that fails ends it with a message; an
 * empty string means success.
 */
#include "engine/system/Unzip.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <memory>
#include <sys/stat.h>
#include <vector>
#include <zip.h>

namespace fs = std::filesystem;

namespace
{
constexpr uint64_t GREATEST_CONTENT = uint64_t(2) << 30;
constexpr size_t CHUNK = 64 << 10;

struct Close
{
    void operator()(zip_t* zip) const { zip_discard(zip); }
    void operator()(zip_file_t* file) const { zip_fclose(file); }
};

struct Entry
{
    std::string name;
    uint64_t size;
};

// Compares whole parts of the path: "a/../b" is refused, "a..b" is not.
bool staysInside(const std::string& name)
{
    const fs::path path(name);
    return !name.empty() && path.is_relative() && name.find('\\') == std::string::npos &&
           std::find(path.begin(), path.end(), "..") == path.end();
}

bool isFileOrFolder(zip_t* zip, uint64_t index)
{
    uint32_t attributes = 0;
    zip_file_get_external_attributes(zip, index, 0, nullptr, &attributes);
    // Archives packed on Unix hold the file mode in the upper 16 bits. A symbolic link, mode
    // 0120777, gives the kind 0120000 and is refused, since a later entry could be written through
    // it to another place.
    const uint32_t kind = attributes >> 16 & S_IFMT; // none when packed on other systems
    return kind == 0 || S_ISREG(kind) || S_ISDIR(kind);
}

std::string readEntries(zip_t* zip, std::vector<Entry>& entries)
{
    uint64_t content = 0;
    for (int64_t i = 0; i < zip_get_num_entries(zip, 0); ++i)
    {
        zip_stat_t stat;
        if (zip_stat_index(zip, i, ZIP_FL_ENC_RAW, &stat) != 0)
            return "an entry can't be read";
        if (!staysInside(stat.name) || !isFileOrFolder(zip, i))
            return std::string("not allowed: ") + stat.name;
        // Compares with what is left, so the sum can't overflow: after 1.5 GiB an entry may have
        // 0.5 GiB at most.
        if (stat.size > GREATEST_CONTENT - content)
            return "too large";
        content += stat.size;
        // Each entry is added or ends the check, so the place in the list is also the index in the
        // archive.
        entries.push_back({stat.name, stat.size});
    }
    return "";
}

// Lowest byte first, as zip stores numbers: the bytes 34 12 (hex) give 0x1234. Bytes past the end
// count as 0.
uint32_t number(const std::string& bytes, size_t at, int length)
{
    uint32_t value = 0;
    for (int i = length - 1; i >= 0; --i)
        value = value << 8 | (at + i < bytes.size() ? uint8_t(bytes[at + i]) : 0);
    return value;
}

// An archive names each file twice, in the directory at its end and before the file itself. Nothing else tells when a
// name is damaged: ZIP_CHECKCONS would, but refuses sound archives too, such as those of cmake and bsdtar.
bool namesAgree(const std::string& zipPath)
{
    constexpr uint32_t ELSEWHERE = 0xFFFFFFFF; // in the records of very large archives
    // The end record has 22 bytes and a comment of up to 65535 behind it, so its mark lies within
    // this distance of the end.
    constexpr size_t LONGEST_END = 22 + 0xFFFF;
    std::ifstream file(zipPath, std::ios::binary);
    const auto read = [&](uint64_t at, size_t length) {
        std::string bytes(length, '\0');
        // A read past the end leaves the stream failed, and without this all later ones would fail
        // too. The missing bytes stay zero.
        file.clear();
        file.seekg(int64_t(at));
        file.read(bytes.data(), int64_t(length));
        return bytes;
    };

    std::error_code error;
    const uint64_t size = fs::file_size(zipPath, error);
    const size_t endLength = std::min<uint64_t>(size, LONGEST_END);
    const std::string end = read(size - endLength, endLength);
    const size_t mark = end.rfind("PK\5\6");
    uint64_t at = number(end, mark + 16, 4);
    for (uint32_t left = at == ELSEWHERE ? 0 : number(end, mark + 10, 2); left > 0; --left)
    {
        const std::string entry = read(at, 46);
        const uint32_t length = number(entry, 28, 2), place = number(entry, 42, 4);
        const std::string name = read(at + 46, length);
        // The header before the file has 30 fixed bytes, with the length of the name at 26 and the
        // name right behind them.
        if (place != ELSEWHERE && (number(read(place, 30), 26, 2) != length || read(place + 30, length) != name))
            return false;
        // On to the next record, past name, extra field and comment: a name of 9 bytes and an
        // extra field of 24 make 46 + 9 + 24 = 79.
        at += 46 + length + number(entry, 30, 2) + number(entry, 32, 2);
    }
    return true;
}

bool unpack(zip_t* zip, uint64_t index, uint64_t size, const fs::path& path, const std::atomic<bool>& cancelled)
{
    const std::unique_ptr<zip_file_t, Close> packed(zip_fopen_index(zip, index, 0));
    std::ofstream file(path, std::ios::binary);
    if (!packed || !file)
        return false;

    std::vector<char> chunk(CHUNK);
    uint64_t written = 0;
    int64_t got = 0;
    // Stops as soon as more comes than the directory has promised, so a false size can't fill the
    // disk. A file of 100000 bytes comes as 65536 and 34464, then 0 marks its end; a negative
    // number is an error.
    while (!cancelled && written <= size && (got = zip_fread(packed.get(), chunk.data(), CHUNK)) > 0)
    {
        file.write(chunk.data(), got);
        written += uint64_t(got);
    }
    // A wrong CRC shows as an error in place of the end.
    return !cancelled && got == 0 && written == size && file.flush();
}
}

std::string unzip(const std::string& zipPath, const std::string& folder, const std::atomic<bool>& cancelled)
{
    const std::unique_ptr<zip_t, Close> zip(zip_open(zipPath.c_str(), ZIP_RDONLY, nullptr));
    if (!zip)
        return "not a zip file";
    if (!namesAgree(zipPath))
        return "the names of its files are damaged";
    std::vector<Entry> entries;
    if (std::string problem = readEntries(zip.get(), entries); !problem.empty())
        return problem;

    std::error_code error; // what can't be made shows when the file is written
    fs::create_directories(folder, error);
    for (size_t i = 0; i < entries.size(); ++i)
    {
        const fs::path path = fs::path(folder) / entries[i].name;
        // Archives need not list their folders. For an entry "a/b/" the parent path is "a/b", so
        // this makes the folder itself, and without a file name there is nothing to unpack.
        fs::create_directories(path.parent_path(), error);
        if (path.has_filename() && !unpack(zip.get(), i, entries[i].size, path, cancelled))
            return "can't unpack " + entries[i].name;
    }
    return "";
}
