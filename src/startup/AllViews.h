#pragma once

#include "util/ViewID.h"

#include <map>

namespace engine
{
class ComponentType;
}

/// The class of each view. Whoever writes a view adds its line.
std::map<ViewID, const engine::ComponentType*> AllViews();
