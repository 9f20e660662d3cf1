#pragma once

#include <atomic>
#include <string>

// Unpacks a zip file from outside into a new folder: first every name, kind and size is checked, then each file's
// length and CRC. Says what is wrong, or nothing when all of it is there. Runs on any thread until cancelled.
std::string unzip(const std::string& zipPath, const std::string& folder, const std::atomic<bool>& cancelled);
