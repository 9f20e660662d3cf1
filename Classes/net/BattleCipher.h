#pragma once

#include <string>

// The blocks by which the server recognises a battle it has started: XXTEA, then Base64.
std::string xxtea_encrypt(const std::string& plain, const std::string& key);
std::string xxtea_decrypt(const std::string& block, const std::string& key); // "false_false" when it does not decrypt

std::string base64_encode(const std::string& bytes);
std::string base64_decode(const std::string& text);
