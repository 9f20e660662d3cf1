/*
 * Passes typed reads and writes straight on to Settings, and makes up a random ID text on request.
 */
#include "player/UDIDHelpertql.h"

#include "engine/base/Random.h"
#include "engine/system/Settings.h"

void UDIDHelpertql::saveData(const char* key, const std::string& value)
{
    Settings::set(key, value);
}

std::string UDIDHelpertql::getData(const char* key)
{
    return Settings::text(key);
}

void UDIDHelpertql::saveDataForBool(const char* key, bool value)
{
    Settings::set(key, value);
}

bool UDIDHelpertql::getDataForBool(const char* key)
{
    return Settings::flag(key);
}

void UDIDHelpertql::saveDataForInt(const char* key, int value)
{
    Settings::set(key, value);
}

int UDIDHelpertql::getDataForInt(const char* key)
{
    return Settings::number(key, 1);
}

std::string UDIDHelpertql::getUDID()
{
    // The remainder of 9000 is at most 8999, so the sum ends at 9999 and keeps to four digits.
    return "TS" + std::to_string(1000 + Random::next() % 9000);
}
