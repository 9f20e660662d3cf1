#pragma once

#include <optional>
#include <string>

// Resource files may be encrypted: a sign at the front, then an XXTEA body. Files are decoded as they are read, so that
// plain and encrypted ones mix.
class ResourcesDecode
{
public:
    static ResourcesDecode* sharedDecode();

    void setXXTeaKey(const char* key, int keyLength, const char* sign, int signLength);
    void cleanupXXTEAKeyAndSign();
    bool checkXXTEA(const std::string& bytes) const;
    std::optional<std::string> decodeData(const std::string& bytes) const; // none when the body does not decrypt

private:
    bool enabled = false;
    std::string key;
    std::string sign;
};
