#pragma once

#include <initializer_list>
#include <string>
#include <vector>

class Picture;

// The sprite sheets that one screen uses: held as long as this object lives. Two screens may hold the same
// sheet; a sprite keeps showing its picture when the last of them goes.
//
//     SpriteSheets sheets{"rank.plist", "bag.plist"};
class SpriteSheets
{
public:
    SpriteSheets() = default;
    SpriteSheets(std::initializer_list<const char*> plists);
    SpriteSheets(const SpriteSheets&) = delete;
    SpriteSheets& operator=(const SpriteSheets&) = delete;
    ~SpriteSheets();

    bool add(const std::string& plist);            // once, however often it is called; false: it can't be read
    void remove(const std::string& plist);         // what was never added here is no error
    static bool isWhole(const std::string& plist); // one that is held now; unpacks its picture at once

    static bool hasFrame(const std::string& frame) { return SpriteSheets::frame(frame) != nullptr; }
    static const Picture* frame(const std::string& frame); // in any sheet that is held now; null when there is none

private:
    std::vector<std::string> held;
};
