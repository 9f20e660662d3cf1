/*
 * Recognises encrypted resource files by the sign at their front and decrypts what follows with
 * the key. One shared decoder holds both, so they must be set before such files are read.
 */
#include "app/ResourcesDecode.h"

#include "engine/base/Log.h"
#include "net/Xxtea.h"

ResourcesDecode* ResourcesDecode::sharedDecode()
{
    static ResourcesDecode decoder;
    return &decoder;
}

void ResourcesDecode::setXXTeaKey(const char* key, int keyLength, const char* sign, int signLength)
{
    // The old pair goes first, so that an incomplete new one leaves none at all.
    cleanupXXTEAKeyAndSign();
    if (!key || keyLength <= 0 || !sign || signLength <= 0)
        return;
    this->key.assign(key, keyLength);
    this->sign.assign(sign, signLength);
}

void ResourcesDecode::cleanupXXTEAKeyAndSign()
{
    key.clear();
    sign.clear();
}

bool ResourcesDecode::checkXXTEA(const std::string& bytes) const
{
    // Every string starts with an empty one: without the first test, plain files would count as
    // encrypted while no sign is set.
    return !sign.empty() && bytes.starts_with(sign);
}

std::optional<std::string> ResourcesDecode::decodeData(const std::string& bytes) const
{
    if (bytes.size() < sign.size())
        return std::nullopt;
    return Xxtea::decrypt(std::string_view(bytes).substr(sign.size()), key);
}

std::optional<std::string> ResourcesDecode::decodeFile(const std::string& bytes) const
{
    if (!checkXXTEA(bytes))
        return std::nullopt;
    std::optional<std::string> plain = decodeData(bytes);
    if (!plain)
        logLine("An encrypted resource file does not decrypt");
    return plain.value_or("");
}
