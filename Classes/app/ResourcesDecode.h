#pragma once

#include <optional>
#include <string>

// Resource files may be encrypted: a sign at the front, then an XXTEA body. Files are decoded as they are read, so that
// plain and encrypted ones mix.
class ResourcesDecode
{
public:
    static ResourcesDecode* sharedDecode();

    // Without a complete key and sign every file counts as plain.
    void setXXTeaKey(const char* key, int keyLength, const char* sign, int signLength);
    void cleanupXXTEAKeyAndSign();
    bool checkXXTEA(const std::string& bytes) const;
    std::optional<std::string> decodeData(const std::string& bytes) const; // none when the body does not decrypt

    // For Files::setDecoder: none for a plain file, which stays as it is, and nothing at all of one that is broken.
    std::optional<std::string> decodeFile(const std::string& bytes) const;

private:
    std::string key;
    std::string sign;
};
