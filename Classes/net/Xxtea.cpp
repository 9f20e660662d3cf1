/*
 * Encrypts and decrypts a text as a row of 32-bit words. encrypt appends the length as a last word
 * and scrambles the whole row; decrypt undoes the rounds in reverse and accepts the result only if
 * that length fits.
 */
#include "net/Xxtea.h"

#include <algorithm>
#include <bit>
#include <cstdint>
#include <cstring>
#include <vector>

static_assert(std::endian::native == std::endian::little, "The words of the cipher are little-endian");

namespace
{
using Words = std::vector<uint32_t>;

constexpr uint32_t DELTA = 0x9E3779B9;
constexpr size_t KEY_WORDS = 4;

size_t wordsFor(std::string_view bytes)
{
    return (bytes.size() + 3) / 4;
}

Words pack(std::string_view bytes, size_t count)
{
    // The words start as zeros, so bytes missing at the end count as 0; a key beyond 16 bytes is
    // cut.
    Words words(count);
    std::memcpy(words.data(), bytes.data(), std::min(bytes.size(), count * 4));
    return words;
}

uint32_t roundsFor(const Words& words)
{
    // Short texts get more rounds: 2 words give 6 + 26 = 32, and from 53 words on it is 6.
    return uint32_t(6 + 52 / words.size());
}

// What is added to the word at `at` in one round, from the words before and after it.
uint32_t mix(uint32_t before, uint32_t after, uint32_t sum, size_t at, const Words& key)
{
    const uint32_t neighbours = ((before >> 5) ^ (after << 2)) + ((after >> 3) ^ (before << 4));
    return neighbours ^ ((sum ^ after) + (key[(at ^ (sum >> 2)) & 3] ^ before));
}

void scramble(Words& words, const Words& key)
{
    const size_t last = words.size() - 1;
    uint32_t before = words[last];
    uint32_t sum = 0;
    for (uint32_t rounds = roundsFor(words); rounds > 0; --rounds)
    {
        sum += DELTA;
        for (size_t at = 0; at <= last; ++at)
            before = words[at] += mix(before, words[at < last ? at + 1 : 0], sum, at, key);
    }
}

void unscramble(Words& words, const Words& key)
{
    const size_t last = words.size() - 1;
    uint32_t after = words[0];
    // Runs scramble backwards: the sum falls from its final value to 0, and the words go from last
    // to first, so that each mix sees the same neighbours as before.
    for (uint32_t sum = roundsFor(words) * DELTA; sum != 0; sum -= DELTA)
        for (size_t at = last + 1; at-- > 0;)
            after = words[at] -= mix(words[at > 0 ? at - 1 : last], after, sum, at, key);
}
}

std::string Xxtea::encrypt(std::string_view plain, std::string_view key)
{
    Words words = pack(plain, wordsFor(plain) + 1);
    words.back() = uint32_t(plain.size());
    if (words.size() > 1)
        scramble(words, pack(key, KEY_WORDS));
    return std::string(reinterpret_cast<const char*>(words.data()), words.size() * 4);
}

std::optional<std::string> Xxtea::decrypt(std::string_view cipher, std::string_view key)
{
    if (wordsFor(cipher) < 2)
        return std::nullopt;
    Words words = pack(cipher, wordsFor(cipher));
    unscramble(words, pack(key, KEY_WORDS));

    const size_t size = words.back();
    const size_t room = (words.size() - 1) * 4;
    // The length must end within the last word of text. With room for 8 bytes, 5 to 8 pass, while
    // 4 and 9 are refused.
    if (size > room || size + 3 < room)
        return std::nullopt;
    return std::string(reinterpret_cast<const char*>(words.data()), size);
}
