#pragma once

#include "Palette.h"

#include <string>
#include <vector>

// One picture to draw, as a line of the list asks for it. A line with a run in its name, such as
// "ui_wupink_{1-6}.png", gives one picture for each number.
struct Picture
{
    std::string name; // with its ending
    int width = 0, height = 0;
    std::string kind;
    std::vector<std::string> words; // what the kind wants to know: colours, a sign, a text
    std::string mark;               // the number or letter that stands for the run
    int index = 0, count = 1;       // place in the run

    std::string word(size_t place, const std::string& otherwise = {}) const;
    Colour shade(size_t place, const std::string& otherwise) const { return colour(word(place, otherwise)); }
    double phase() const { return double(index) / count; }
};

// Pictures that share a sprite sheet, or that lie beside each other as files. A tune is a line like a picture, with
// its speed and its loudness in place of the sides.
struct Group
{
    enum Kind
    {
        SHEET,
        FILES,
        CREATURES,
        BUTTONS,
        SHOWS,
        SOUNDS
    };
    Kind kind;
    std::string folder;
    std::string name; // of the sheet
    std::vector<Picture> pictures;
};

// Reads all *.txt files of the folder in the order of their names. Throws with file and line on a mistake.
//
//     sheet UI/rank
//     ui_ppb_jiangpai{1-3}.png   64x64   medal   gold|white|orange
//
//     files item
//     tili.png                   72x72   icon    🍗
//
// {digits} runs through what a number is written with. Words split by "|" change along a run, the last one stays;
// "blue*3" is the same word three times. A sheet may be continued in another place. A width such as 20n grows with the
// number. "#" opens a comment. A line that begins with a space belongs to the one before.
std::vector<Group> readArtList(const std::string& folder);
