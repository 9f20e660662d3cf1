#pragma once

#include "engine/base/Value.h"

// How strong a pet is, in one number: by its record and the weights in the table SystemData.
int powerOf(const Value& pet, const ValueMap& weights);
