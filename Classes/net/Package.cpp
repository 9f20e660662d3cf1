/*
 * Builds and reads packets in one byte vector with one cursor, which writing and reading share; a
 * packet just written needs reset() before it can be read. Writing goes through write, which lets
 * the buffer grow, and reading asks checkSize first, which remembers a failure until reset(). For
 * a request, doBufferSize must come after the last field, because it records the size reached so
 * far.
 */
#include "net/Package.h"

#include "engine/base/Log.h"
#include "player/GameUser.h"

#include <algorithm>
#include <string_view>
#include <utility>

namespace
{
constexpr int HEAD_SIZE = 10;
constexpr size_t LONGEST_TEXT = 32767;

// A text that is too long ends with its last whole character.
std::string_view fitting(std::string_view text)
{
    if (text.size() <= LONGEST_TEXT)
        return text;
    size_t end = LONGEST_TEXT;
    // A byte of the form 10xxxxxx continues a character, so the cut moves back to where that
    // character starts. If three bytes begin at 32,765, the byte at 32,767 is their last, and
    // 32,765 bytes are kept.
    while (end > 0 && (uint8_t(text[end]) & 0xC0) == 0x80)
        --end;
    return text.substr(0, end);
}
}

Package::Package(HttpOrder order)
{
    doHead(order);
}

Package::Package(HttpOrder order, const std::string& bytes) : command(order), buffer(bytes.begin(), bytes.end()) {}

// --- Writing

void Package::write(uint64_t value, int width)
{
    if (position + width > getSize())
        buffer.resize(position + width);
    for (int shift = 8 * (width - 1); shift >= 0; shift -= 8)
        buffer[position++] = uint8_t(value >> shift);
}

void Package::putByte(uint8_t value)
{
    write(value, 1);
}

void Package::putShort(uint16_t value)
{
    write(value, 2);
}

void Package::putInt(uint32_t value)
{
    write(value, 4);
}

void Package::putLong(uint64_t value)
{
    write(value, 8);
}

void Package::putBytes(const uint8_t* data, int size)
{
    for (int i = 0; i < size; ++i)
        putByte(data[i]);
}

void Package::putUTF8(const std::string& text)
{
    const std::string_view sent = fitting(text.c_str());
    putShort(uint16_t(sent.size()));
    putBytes(reinterpret_cast<const uint8_t*>(sent.data()), int(sent.size()));
}

void Package::doHead(HttpOrder order)
{
    command = order;
    // Holds the place of the size until doBufferSize overwrites it. The head is 4 + 4 + 2 = 10
    // bytes long.
    putInt(HEAD_SIZE);
    putInt(order);
    putShort(VERSION);
}

void Package::makeUserInfo()
{
    putLong(user->playerID);
    putUTF8(user->serverUniqueID);
}

void Package::doBufferSize()
{
    // Writes over the first four bytes, so the buffer doesn't grow, and then puts the cursor back.
    // Left at 4, it would make getBuf return just those four bytes.
    const int end = std::exchange(position, 0);
    putInt(getSize());
    position = end;
}

// --- Reading

bool Package::checkSize(int width)
{
    // Compares with what is left instead of adding to the position, so a huge width can't
    // overflow; a negative one fails too.
    const bool enough = width >= 0 && width <= getSize() - position;
    ranShort = ranShort || !enough;
    return enough;
}

uint64_t Package::read(int width)
{
    if (!checkSize(width))
        return 0;
    uint64_t value = 0;
    for (int i = 0; i < width; ++i)
        value = value << 8 | buffer[position++];
    return value;
}

int Package::getByte()
{
    return int(read(1));
}

int Package::getShort()
{
    return int(read(2));
}

int Package::getInt()
{
    return int(read(4));
}

uint64_t Package::getLong()
{
    return read(8);
}

bool Package::getBytes(uint8_t* to, int size)
{
    if (!checkSize(size))
        return false;
    std::copy_n(buffer.begin() + position, size, to);
    position += size;
    return true;
}

std::string Package::getUTF8()
{
    const int size = int16_t(getShort()); // a length that no text can have counts as a short read
    if (!checkSize(size))
        return "";
    const auto start = buffer.begin() + position;
    position += size;
    return std::string(start, start + size);
}

std::vector<int> Package::getInts()
{
    std::vector<int> numbers;
    getList([&] { numbers.push_back(getInt()); });
    return numbers;
}

// --- The whole

void Package::reset()
{
    position = 0;
    ranShort = false;
}

std::string Package::getBuf() const
{
    return std::string(buffer.begin(), buffer.begin() + position);
}

void Package::showBuf() const
{
    for (int i = 0; i < getSize(); ++i)
        logLine("[%i]=%i", i, buffer[i]);
}
