#pragma once

#include <string>

// The blocks by which the server recognises a battle it has started: XXTEA, then Base64.
constexpr const char* UNREADABLE_BLOCK = "false_false";
std::string xxtea_encrypt(const std::string& plain, const std::string& key);
std::string xxtea_decrypt(const std::string& block, const std::string& key); // or UNREADABLE_BLOCK

std::string base64_encode(const std::string& bytes);
std::string base64_decode(const std::string& text);
