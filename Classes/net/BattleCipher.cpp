/*
 * Wraps XXTEA in Base64 so that encrypted bytes can travel as text, and undoes both in reverse
 * order. A block that can't be decrypted gives a fixed text instead of an error, which callers
 * have to compare against.
 */
#include "net/BattleCipher.h"

#include "net/Xxtea.h"

#include <cstdint>
#include <string_view>

namespace
{
constexpr std::string_view DIGITS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
}

std::string xxtea_encrypt(const std::string& plain, const std::string& key)
{
    return base64_encode(Xxtea::encrypt(plain, key));
}

std::string xxtea_decrypt(const std::string& block, const std::string& key)
{
    const auto plain = Xxtea::decrypt(base64_decode(block), key);
    return plain ? plain->c_str() : UNREADABLE_BLOCK; // up to the first NUL
}

std::string base64_encode(const std::string& bytes)
{
    std::string text;
    for (size_t at = 0; at < bytes.size(); at += 3)
    {
        const std::string_view three = std::string_view(bytes).substr(at, 3);
        uint32_t bits = 0;
        for (size_t i = 0; i < 3; ++i)
            bits = bits << 8 | (i < three.size() ? uint8_t(three[i]) : 0);
        // n bytes fill n + 1 digits and "=" fills the rest: the single byte "A" becomes "QQ==".
        for (size_t i = 0; i < 4; ++i)
            text += i <= three.size() ? DIGITS[bits >> (18 - 6 * i) & 63] : '=';
    }
    return text;
}

// Ends at the first character that is no digit: "=", a line break, a blank.
std::string base64_decode(const std::string& text)
{
    std::string bytes;
    uint32_t bits = 0;
    int waiting = 0;
    for (const char letter : text)
    {
        const size_t digit = DIGITS.find(letter);
        if (digit == std::string_view::npos)
            break;
        // Old bits may run out at the top, since at most 12 are ever waiting. For "QQ" the value
        // is 16 * 64 + 16 = 1040, and without its 4 spare bits 65, "A".
        bits = bits << 6 | uint32_t(digit);
        waiting += 6;
        if (waiting < 8)
            continue;
        waiting -= 8;
        bytes += char(bits >> waiting);
    }
    return bytes;
}
