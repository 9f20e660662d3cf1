#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

// Files by name on the search paths; the first path that has one wins. A name that holds "..", a leading "/" or a
// backslash finds nothing: names come from tables and from the server.
namespace Files
{
// Back to one search path, the resource folder itself, with no decoder and nothing remembered. Makes the writable
// folder; an empty path leaves the program without one, so that nothing is written.
void reset(const std::string& writablePath);

const std::vector<std::string>& searchPaths();
void setSearchPaths(std::vector<std::string> paths); // one that is not absolute lies in the resource folder
void setResourcePath(const std::string& path);       // empty, as at first: the program's own folder
void forgetLookups();                                // after an update has brought new files
int edition();                                       // another one after each forgetLookups(): read anew what you keep

std::string find(const std::string& name); // the whole path; empty when there is none
bool exists(const std::string& name);
std::string readRaw(const std::string& path); // an absolute path, byte for byte; empty when it can't be read
std::optional<std::string> read(const std::string& name);      // decoded: texts, pictures, sheets, atlases, skeletons
bool write(const std::string& path, const std::string& bytes); // whole or not at all

std::string writablePath(); // ends in "/"
bool makeFolder(const std::string& path);
std::string makeTemporaryFolder(const std::string& name); // another one each time; ends in "/", empty when it can't
bool removeFolder(const std::string& path);               // only below the writable path

// Looks at every file that read() gives and may put its own bytes in its place.
void setDecoder(std::function<std::optional<std::string>(const std::string& bytes)> decoder);
}
