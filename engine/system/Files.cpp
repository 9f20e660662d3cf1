/*
 * Finds and reads resources by name, and writes files so that a failure leaves the old one in
 * place. find() tries the search paths in order and remembers each answer, misses included, in
 * `files.found`. Whatever changes where names lead must therefore clear that cache, or old answers
 * stay in use. read() builds on find() and passes the bytes through the decoder if there is one,
 * while readRaw() and write() take paths as they are.
 */
#include "engine/system/Files.h"

#include "engine/base/Log.h"
#include "engine/system/Settings.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <unistd.h>
#include <unordered_map>

namespace fs = std::filesystem;

namespace
{
using Decoder = std::function<std::optional<std::string>(const std::string&)>;

// An empty path stays empty: a slash alone would mean the root of the disk.
std::string asFolder(std::string path)
{
    if (!path.empty() && path.back() != '/')
        path += '/';
    return path;
}

std::string programFolder()
{
    std::error_code error;
    // The link leads to the running program on Linux. If it can't be read the result is empty, and
    // names then count from the working folder.
    return asFolder(fs::read_symlink("/proc/self/exe", error).parent_path());
}

struct State
{
    std::string resources = programFolder();
    std::string writable;
    std::vector<std::string> paths{""};                 // the resource folder itself
    std::unordered_map<std::string, std::string> found; // by name; an empty path: there is none
    int edition = 0;
    Decoder decoder;
};
auto& files = *new State; // never destroyed: what ends after main() may still ask

bool isSafe(const std::string& name)
{
    // Two dots are refused anywhere, so even "a..b.png" isn't looked up.
    return !name.empty() && name.front() != '/' && name.find("..") == std::string::npos &&
           name.find('\\') == std::string::npos;
}

std::string lookUp(const std::string& name)
{
    for (const std::string& path : files.paths)
    {
        // With resources in "/game/", the path "res" and the name "a.png" give "/game/res/a.png";
        // a path that begins with a slash stands for itself. The first hit wins, so earlier paths
        // override later ones.
        const std::string file = (path.starts_with('/') ? "" : files.resources) + asFolder(path) + name;
        std::error_code error;
        if (fs::is_regular_file(file, error))
            return file;
    }
    return "";
}

std::optional<std::string> readWhole(const std::string& path)
{
    std::error_code error;
    const auto size = fs::file_size(path, error); // a folder is an error too
    if (error)
        return std::nullopt;
    std::string bytes(size, '\0');
    // Fails if the file has become shorter since it was measured. An empty file succeeds and gives
    // an empty string.
    if (!std::ifstream(path, std::ios::binary).read(bytes.data(), std::streamsize(size)))
        return std::nullopt;
    return bytes;
}

// On the disk itself, so that the rename that follows can't overtake it.
bool writeWhole(const std::string& path, const std::string& bytes)
{
    std::FILE* file = std::fopen(path.c_str(), "wb");
    if (!file)
        return false;
    // fflush() hands the buffered bytes to the system and fsync() sends them to the disk, so the
    // order matters.
    const bool written = std::fwrite(bytes.data(), 1, bytes.size(), file) == bytes.size() && std::fflush(file) == 0 &&
                         fsync(fileno(file)) == 0;
    // Closing comes first in the condition, so it happens after a failed write as well.
    return std::fclose(file) == 0 && written;
}

bool liesInside(const fs::path& path, const fs::path& folder)
{
    // Seen from "/d/app", "/d/app/x" is "x" and inside, the folder itself is "." and "/d/other" is
    // "../other". Only names are compared, so both paths must have been resolved before.
    const fs::path way = path.lexically_relative(folder);
    return !way.empty() && way != "." && *way.begin() != "..";
}
}

void Files::reset(const std::string& writablePath)
{
    files.writable = asFolder(writablePath);
    files.paths = {""};
    files.found.clear();
    // The resource folder and the edition outlast a reset.
    files.decoder = nullptr;
    if (!writablePath.empty() && !makeFolder(writablePath))
        logLine("Can't make the folder %s", writablePath.c_str());
    Settings::reload();
}

const std::vector<std::string>& Files::searchPaths()
{
    return files.paths;
}

void Files::setSearchPaths(std::vector<std::string> paths)
{
    files.paths = std::move(paths);
    files.found.clear();
}

void Files::setResourcePath(const std::string& path)
{
    // Made absolute, so that a later change of the working folder doesn't move it.
    files.resources = path.empty() ? programFolder() : asFolder(fs::absolute(path));
    files.found.clear();
}

void Files::forgetLookups()
{
    files.found.clear();
    // Whoever keeps something that was looked up can compare this number to notice that it may be
    // stale.
    ++files.edition;
}

int Files::edition()
{
    return files.edition;
}

std::string Files::find(const std::string& name)
{
    if (!isSafe(name))
        return "";
    // A new name starts with an empty path, which stays if lookUp() finds nothing. A file that
    // appears later is found only after the cache is cleared.
    const auto [entry, isNew] = files.found.try_emplace(name);
    if (isNew)
        entry->second = lookUp(name);
    return entry->second;
}

bool Files::exists(const std::string& name)
{
    return !find(name).empty();
}

std::string Files::readRaw(const std::string& path)
{
    return readWhole(path).value_or("");
}

std::optional<std::string> Files::read(const std::string& name)
{
    const std::string path = find(name);
    if (path.empty())
        return std::nullopt;
    std::optional<std::string> bytes = readWhole(path);
    if (!bytes)
        return std::nullopt;

    // If the decoder returns nothing, the bytes go out as they were read.
    std::optional<std::string> decoded = files.decoder ? files.decoder(*bytes) : std::nullopt;
    return decoded ? decoded : bytes;
}

bool Files::write(const std::string& path, const std::string& bytes)
{
    // Lies in the same folder, so the rename stays on one file system and replaces the old file in
    // one step.
    const std::string unfinished = path + ".new";
    if (writeWhole(unfinished, bytes) && std::rename(unfinished.c_str(), path.c_str()) == 0)
        return true;
    logLine("Can't write %s", path.c_str());
    std::remove(unfinished.c_str());
    return false;
}

std::string Files::writablePath()
{
    return files.writable;
}

bool Files::makeFolder(const std::string& path)
{
    std::error_code error;
    fs::create_directories(path, error);
    // create_directories() also returns false for a folder that was there already, so the result
    // is checked on the disk.
    return fs::is_directory(path, error);
}

std::string Files::makeTemporaryFolder(const std::string& name)
{
    std::string path = fs::temp_directory_path() / (name + "-XXXXXX");
    // mkdtemp() replaces the X's in place, so `path` holds the real name afterwards.
    return mkdtemp(path.data()) ? asFolder(path) : "";
}

bool Files::removeFolder(const std::string& path)
{
    std::error_code error;
    // Links and ".." are resolved before the comparison. The second call overwrites `error`, but a
    // failure of the first still shows as an empty path.
    const fs::path writable = fs::weakly_canonical(writablePath(), error);
    const fs::path folder = fs::weakly_canonical(path, error);
    if (error || writable.empty() || !liesInside(folder, writable))
    {
        logLine("Not removed, it lies outside the program's own folder: %s", path.c_str());
        return false;
    }
    fs::remove_all(folder, error);
    // Done after a failure too, since part of the folder may be gone.
    forgetLookups();
    return !error;
}

void Files::setDecoder(Decoder decoder)
{
    files.decoder = std::move(decoder);
}
