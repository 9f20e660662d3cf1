#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

// A show in memory for one benchmark. Its pictures are plain blocks that stand side by side in one sheet.
class BlockShow
{
public:
    struct Block
    {
        std::string frame;
        int width, height;
        Color color;
    };

    explicit BlockShow(const std::vector<Block>& blocks);
    ~BlockShow();
    BlockShow(const BlockShow&) = delete;

private:
    void writeSheet(const std::vector<Block>& blocks) const;

    const std::string folder;
    SpriteSheets sheets;
};
