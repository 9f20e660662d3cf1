#include "Sounds.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace
{
constexpr int RATE = 22050;

double pitch(const std::string& note)
{
    const std::string steps = "C D EF G A B";
    const size_t step = steps.find(note.at(0));
    if (step == std::string::npos || note.size() < 2)
        throw std::runtime_error("no such note: " + note);
    const int sharp = note[1] == '#';
    const int octave = note.at(1 + sharp) - '0';
    return 440 * std::pow(2, (int(step) + sharp - 9) / 12.0 + octave - 4);
}

// A plucked tone: overtones die away faster than the note itself.
double ring(double hertz, double seconds)
{
    const double turn = 2 * M_PI * hertz * seconds, start = std::min(1.0, seconds * 200);
    return start * (std::sin(turn) * std::exp(-3.2 * seconds) + 0.35 * std::sin(2 * turn) * std::exp(-6 * seconds) +
                    0.18 * std::sin(4 * turn) * std::exp(-11 * seconds));
}

struct Note
{
    double start, hertz; // in beats
};

double readVoice(const std::string& voice, std::vector<Note>& notes)
{
    double beat = 0;
    std::istringstream words(voice);
    for (std::string word; words >> word;)
    {
        const size_t colon = word.find(':');
        const std::string name = word.substr(0, colon);
        if (name != "-")
            notes.push_back({beat, pitch(name)});
        beat += colon == std::string::npos ? 0.5 : std::stod(word.substr(colon + 1));
    }
    return beat;
}

void put(std::ostream& file, uint32_t number, int bytes)
{
    for (int i = 0; i < bytes; ++i)
        file.put(char(number >> 8 * i));
}
}

void writeTune(const std::string& path, int beatsPerMinute, double loudness, const std::vector<std::string>& voices)
{
    std::vector<Note> notes;
    double beats = 0;
    for (const std::string& voice : voices)
        beats = std::max(beats, readVoice(voice, notes));

    const double beat = 60.0 / beatsPerMinute;
    std::vector<double> samples(size_t(beats * beat * RATE));
    for (const Note& note : notes)
        for (int i = 0; i < 2 * RATE; ++i)
            samples[(size_t(note.start * beat * RATE) + i) % samples.size()] +=
                loudness * ring(note.hertz, i / double(RATE));

    std::ofstream file(path, std::ios::binary);
    const uint32_t size = uint32_t(samples.size() * 2);
    file << "RIFF";
    put(file, 36 + size, 4);
    file << "WAVEfmt ";
    put(file, 16, 4);
    put(file, 1, 2); // plain samples
    put(file, 1, 2); // one channel
    put(file, RATE, 4);
    put(file, RATE * 2, 4);
    put(file, 2, 2);
    put(file, 16, 2);
    file << "data";
    put(file, size, 4);
    for (const double sample : samples)
        put(file, uint16_t(int16_t(std::clamp(sample, -1.0, 1.0) * 32000)), 2);
    if (!file.flush())
        throw std::runtime_error("can't write " + path);
}
