/*
 * Writes files for tests and lists what a folder holds.
 */
#pragma once

#include <filesystem>
#include <fstream>
#include <set>
#include <string>

// Makes the folders on the way too.
inline void putFile(const std::string& path, const std::string& text)
{
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    std::ofstream(path, std::ios::binary) << text;
}

// By name, at any depth: "json/skills.json pet/1.png"
inline std::string filesIn(const std::string& folder)
{
    // The iterator's order is unspecified; the set sorts the names, so a test can compare the list
    // with a fixed text. Folders themselves are left out, and empty ones leave no trace.
    std::set<std::string> names;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (!entry.is_directory())
            names.insert(entry.path().lexically_relative(folder));
    std::string list;
    for (const std::string& name : names)
        list += (list.empty() ? "" : " ") + name;
    return list;
}
