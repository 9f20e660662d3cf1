#pragma once

#include "net/HttpOrder.h"

#include <cstdint>
#include <string>
#include <vector>

// One packet of the game protocol: written field by field for a request, read field by field from a reply. Numbers are
// big-endian, texts UTF-8 behind a length of 16 bits.
//
// A read past the end gives 0 or "" and is remembered: read everything, ask complete(), then apply.
class Package
{
public:
    static constexpr int VERSION = 2; // of the protocol

    Package() = default;
    explicit Package(HttpOrder order);                  // a request: its head is written
    Package(HttpOrder order, const std::string& bytes); // a reply's fields, from their start

    HttpOrder command = HttpOrder(0);

    void putByte(uint8_t value);
    void putShort(uint16_t value);
    void putInt(uint32_t value);
    void putLong(uint64_t value);
    void putBytes(const uint8_t* data, int size);
    void putUTF8(const std::string& text); // up to its first NUL; at most 32,767 bytes, cut between characters
    void doHead(HttpOrder order);
    void makeUserInfo(); // who asks: the player's id and the server's mark
    void doBufferSize(); // writes the packet's size into its head

    int getByte();
    int getShort();
    int getInt();
    uint64_t getLong();
    bool getBytes(uint8_t* to, int size);
    std::string getUTF8();
    // Reads a list's count and as many entries, but none past the end: a count from the network may be anything.
    template <class ReadEntry> void getList(ReadEntry readEntry) { getEntries(getShort(), readEntry); }
    template <class ReadEntry> void getEntries(int count, ReadEntry readEntry)
    {
        for (; count > 0 && complete(); --count)
            readEntry();
    }
    std::vector<int> getInts();                 // a count, then as many
    bool complete() const { return !ranShort; } // no read went past the end

    int postion() const { return position; }
    void reset();
    int getSize() const { return int(buffer.size()); }
    std::string getBuf() const; // what has been written so far
    void showBuf() const;       // every byte to the log

private:
    bool checkSize(int width);
    void write(uint64_t value, int width);
    uint64_t read(int width);

    std::vector<uint8_t> buffer;
    int position = 0;
    bool ranShort = false;
};
