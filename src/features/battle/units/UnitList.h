#pragma once

#include "engine/base/Object.h"

#include <functional>
#include <vector>

class Character;

/// Units for now: good until the frame ends.
using UnitList = std::vector<Character*>;
/// Units to be kept; each may end meanwhile.
using UnitRefs = std::vector<engine::Ref<Character>>;

/// Which units count.
using Condition = std::function<bool(const Character& unit)>;
/// Whether a comes before b; equal ones keep their order.
using UnitOrder = std::function<bool(const Character& a, const Character& b)>;
