#pragma once

#include <string>

// The game's stored settings, on disk after each write. A missing text is "", a missing bool false, a missing int 1.
class UDIDHelpertql
{
public:
    static void saveData(const char* key, const std::string& value);
    static std::string getData(const char* key);
    static void saveDataForBool(const char* key, bool value);
    static bool getDataForBool(const char* key);
    static void saveDataForInt(const char* key, int value);
    static int getDataForInt(const char* key);
    static std::string getUDID(); // "TS" and four digits, new each time
};
