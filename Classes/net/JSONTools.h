#pragma once

#include "engine/base/Object.h"
#include "engine/base/Value.h"

#include <rapidjson/document.h>

// Reads the game's JSON tables into values. Tables hold texts, numbers, lists and maps by name; everything else in a
// file is left out without a trace: true, false and null, whole numbers beyond 32 bits, and maps inside lists.
class JSONTools : public Object
{
public:
    using Json = rapidjson::Value;

    static JSONTools* getInstance();
    bool init() { return true; }

    // Empty when there is nothing to read. A list at the top is read as a map by position: "0", "1", ...
    ValueMap readJsonFromFile(const std::string& file) const;
    bool readTable(const std::string& file, ValueMap& rows) const; // false: missing or broken; the rows stay

    // --- Kept for code that knows them by these names. The game itself uses those above
    static void destroyInstance();
    ValueMap readJsonFromString(std::string text) const;
    ValueMap splite(const Json& value) const;
    ValueVector spliteVec(const Json& list) const;

    // One value of a parsed document, by name, by place or by both; the default where there is none of that kind.
    const Json& getSubDictionary_json(const Json& value, const char* name) const;
    const Json& getSubDictionary_json(const Json& value, int index) const;
    const Json& getSubDictionary_json(const Json& value, const char* name, int index) const;
    const Json& getDictionaryFromArray_json(const Json& value, const char* name, int index) const;
    int getIntValue_json(const Json& value, const char* name, int missing = 0) const;
    float getFloatValue_json(const Json& value, const char* name, float missing = 0) const;
    bool getBooleanValue_json(const Json& value, const char* name, bool missing = false) const;
    std::string getStringValue_json(const Json& value, const char* name, const std::string& missing = "") const;
    int getArrayCount_json(const Json& value, const char* name, int missing = 0) const;
    int getIntValueFromArray_json(const Json& value, const char* name, int index, int missing = 0) const;
    float getFloatValueFromArray_json(const Json& value, const char* name, int index, float missing = 0) const;
    bool getBoolValueFromArray_json(const Json& value, const char* name, int index, bool missing = false) const;
    std::string getStringValueFromArray_json(const Json& value, const char* name, int index,
                                             const std::string& missing = "") const;
    bool checkObjectExist_json(const Json& value) const;
    bool checkObjectExist_json(const Json& value, const char* name) const;
    bool checkObjectExist_json(const Json& value, int index) const;

    void ShowMapTree(const ValueMap& map) const; // to the log
    void ShowMapTree(const ValueVector& list) const;
    std::string ValueMapToJSON(const ValueMap& map) const;
    std::string ValueVectorToJSON(const ValueVector& list) const;
};
