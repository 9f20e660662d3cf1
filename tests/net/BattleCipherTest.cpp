/*
 * Holds the cipher to fixed blocks, to reading back what it wrote, and to one answer,
 * "false_false", for what it cannot read.
 */
#include "net/BattleCipher.h"

#include <gtest/gtest.h>

namespace
{
const std::string KEY = "resultkey-12";
const std::string BLOCK = "RUBx2m21pWBvUM6JUljgKQ==";
}

TEST(BattleCipher, MakesTheBlocksThatTheServerReads)
{
    EXPECT_EQ(xxtea_encrypt("a", KEY), "ldDwvHYArWY=");
    EXPECT_EQ(xxtea_encrypt("battle-7f31", KEY), BLOCK);
}

TEST(BattleCipher, ReadsBackTextsOfEveryLength)
{
    for (const std::string text = "中文token"; const char& end : text)
    {
        // Grows byte by byte from 1 to 11, so some texts end inside a Chinese character.
        const std::string plain(text.data(), &end + 1);
        EXPECT_EQ(xxtea_decrypt(xxtea_encrypt(plain, KEY), KEY), plain);
    }
}

TEST(BattleCipher, WhatDoesNotDecryptIsNoToken)
{
    EXPECT_EQ(xxtea_decrypt(BLOCK, "setupkey-of-14"), "false_false");
    EXPECT_EQ(xxtea_decrypt(BLOCK.substr(0, 8) + "\n" + BLOCK.substr(8), KEY), "false_false");
    // 21 characters hold 126 of the block's 128 bits.
    for (size_t size = 0; size < 22; ++size) // the last bits stand in the 22nd character
        EXPECT_EQ(xxtea_decrypt(BLOCK.substr(0, size), KEY), "false_false") << size << " characters";
}
