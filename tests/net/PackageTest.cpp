/*
 * Checks the bytes a package writes and how it reads them back, above all when they run out. A
 * failed read gives zero and marks the package for good, so a reader can fetch its fields in a row
 * and ask complete() once at the end.
 */
#include "net/Package.h"
#include "engine/base/Text.h"

#include <gtest/gtest.h>

namespace
{
std::string hex(const std::string& bytes)
{
    std::string text;
    // Without the cast a byte from 80 up would be widened as a negative number and print as
    // FFFFFF80.
    for (const char byte : bytes)
        text += formatText(text.empty() ? "%02X" : " %02X", uint8_t(byte));
    return text;
}

Package received(const std::string& bytes)
{
    return Package(RANK_LIST, bytes);
}
}

TEST(Package, WritesBigEndianNumbersAndTextsBehindTheirLength)
{
    Package packet(SYNC_DATA);
    packet.putByte(255);
    packet.putShort(0x1234);
    packet.putInt(uint32_t(-2));
    packet.putLong(0x0102030405060708);
    packet.putUTF8("abc");
    packet.putUTF8(std::string("d\0e", 3));
    packet.putUTF8("");
    // Must come after the last field, because it enters the total length: 10 bytes of head and 25
    // of content make 35, or 0x23. The text with a zero byte is cut there and goes out as "d".
    packet.doBufferSize();
    EXPECT_EQ(hex(packet.getBuf()), "00 00 00 23 00 00 00 65 00 02 "
                                    "FF 12 34 FF FF FF FE 01 02 03 04 05 06 07 08 00 03 61 62 63 00 01 64 00 00");
}

TEST(Package, AShortReadGivesNothingAndIsRemembered)
{
    struct Case
    {
        std::string bytes;
        uint64_t (*read)(Package& reply);
        // Numbers that don't fit leave the position alone; a text has used up its two length bytes
        // before it fails. The length 0x8000 is refused even though 40000 bytes follow.
        int position; // afterwards
    };
    const Case cases[] = {
        {"", [](Package& reply) -> uint64_t { return reply.getByte(); }, 0},
        {"a", [](Package& reply) -> uint64_t { return reply.getShort(); }, 0},
        {"abc", [](Package& reply) -> uint64_t { return reply.getInt(); }, 0},
        {"abcdefg", [](Package& reply) { return reply.getLong(); }, 0},
        {std::string("\0\5ab", 4), [](Package& reply) { return reply.getUTF8().size(); }, 2},
        {std::string("\x80\0", 2) + std::string(40000, 'a'), [](Package& reply) { return reply.getUTF8().size(); }, 2},
        {"abc", [](Package& reply) -> uint64_t { return reply.getBytes(nullptr, 4); }, 0},
        {"abc", [](Package& reply) -> uint64_t { return reply.getBytes(nullptr, -1); }, 0},
    };
    for (const Case& c : cases)
    {
        SCOPED_TRACE(hex(c.bytes.substr(0, 8)));
        Package reply = received(c.bytes);
        EXPECT_EQ(c.read(reply), 0);
        EXPECT_EQ(reply.postion(), c.position);
        reply.getBytes(nullptr, 0); // a good read doesn't make up for it
        EXPECT_FALSE(reply.complete());
    }
}

TEST(Package, CutsALongTextBetweenCharacters)
{
    std::string text;
    for (int i = 0; i < 11000; ++i)
        text += "宠";
    Package packet;
    packet.putUTF8(text);
    packet.putByte(7);

    packet.reset();
    // 11000 characters of 3 bytes are 33000, more than a length up to 32767 can tell. 10922 whole
    // characters fit, 32766 bytes. The byte behind them shows that the length written matches the
    // text.
    EXPECT_EQ(packet.getUTF8(), text.substr(0, 32766));
    EXPECT_EQ(packet.getByte(), 7);
    EXPECT_TRUE(packet.complete());
}
