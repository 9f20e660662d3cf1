#pragma once

#include "engine/scene/SkeletonData.h"

// Reads a JSON skeleton with its atlas. Null, with one line in the log, when it is missing or broken; of the things in
// it that are never played, each kind is one line.
std::shared_ptr<const SkeletonData> readSkeleton(const std::string& jsonFile, const std::string& atlasFile);
