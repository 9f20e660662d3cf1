#pragma once

#include "ArtList.h"

#include <map>
#include <set>
#include <string>

// What an earlier run has drawn into the folder, so that only what changed is drawn again. A changed program draws all.
class Drawn
{
public:
    explicit Drawn(std::string folder);

    void keepOnly(const std::vector<Group>& groups); // removes the files of all that is drawn otherwise now
    bool has(const Group& group) const;
    void add(const Group& group);
    void save() const;

private:
    using Files = std::set<std::string>;

    const std::string folder;
    const size_t program;
    std::map<size_t, Files> groups;

    size_t signOf(const Group& group) const;
};
