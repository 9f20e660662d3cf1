#include "Paths.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>

// No compiler sees row["prcie"]: a field that isn't there reads as 0. But a name that is spelt right stands somewhere
// else, too: where the field is written, where others read it, or in a table.
TEST(FieldNames, AreSpeltAsElsewhere)
{
    std::map<std::string, int> seen;
    std::map<std::string, std::string> read; // name -> where
    for (const std::string folder : {"/Classes", "/engine", "/local/tables"})
        for (const auto& file : std::filesystem::recursive_directory_iterator(SOURCES + folder))
        {
            std::vector<std::string> parts; // between the quotation marks
            std::ifstream source(file.path());
            for (std::string part; std::getline(source, part, '"');)
                parts.push_back(part);
            for (size_t i = 1; i + 1 < parts.size(); ++i)
            {
                ++seen[parts[i]];
                const std::string& behind = parts[i + 1];
                if (parts[i - 1].ends_with('[') && behind.starts_with(']') && !behind.starts_with("] ="))
                    read[parts[i]] = file.path();
            }
        }
    ASSERT_FALSE(read.empty());
    for (const auto& [name, file] : read)
        EXPECT_GT(seen[name], 1) << name << " in " << file;
}
