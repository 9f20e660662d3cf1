#pragma once

// Where the sources are, and where the build puts what tests and benchmarks need. These places are compiled into one
// source alone, so that a new build folder finds all others in the compiler's cache.
extern const char* const SOURCES;       // this checkout
extern const char* const TABLES;        // the sample game's
extern const char* const PICTURE_SIZES; // of the sample game's pictures
extern const char* const LOCAL_SERVER;
extern const char* const MAKE_TABLES;
