#pragma once

#include <optional>
#include <string>
#include <string_view>

// The cipher of resource files and battle blocks: corrected block TEA over a whole text, whose length goes with it as a
// last word. A key of less than 16 bytes is filled up with zeros.
namespace Xxtea
{
std::string encrypt(std::string_view plain, std::string_view key);
std::optional<std::string> decrypt(std::string_view cipher, std::string_view key); // none when the length can't be
}
