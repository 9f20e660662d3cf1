#pragma once

#include <string>
#include <vector>

// Writes a tune of a music box as sound samples: whoever plays the file looks at its bytes, not at its name.
// A voice is a row of notes such as "E5 G5:2 -:1"; a note without length lasts half a beat, "-" is a rest. The
// loudness, up to 1, is that of one note. What still rings at the end is heard at the start, so that the tune can go
// round.
void writeTune(const std::string& path, int beatsPerMinute, double loudness, const std::vector<std::string>& voices);
