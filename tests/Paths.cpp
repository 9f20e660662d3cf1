/*
 * Turns the build's macros into constants that the tests link against.
 */
#include "Paths.h"

const char* const SOURCES = CHECKOUT;
const char* const TABLES = BUILT_TABLES;
const char* const PICTURE_SIZES = BUILT_PICTURE_SIZES;
const char* const LOCAL_SERVER = BUILT_LOCAL_SERVER;
const char* const MAKE_TABLES = BUILT_MAKE_TABLES;
