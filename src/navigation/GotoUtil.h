#pragma once

#include "tables/GotoWay/GoToType.h"

#include <functional>

/// The ways into the features that tables, tasks and activities name. Each feature's wiring enters its own.
namespace GotoUtil
{

void Add(GoToType target, std::function<void()> open);
/// Opens the feature, or tells the player that it is closed. NONE and TO_CONSUME lead nowhere.
void GoToView(GoToType target);
/// Forgets all ways.
void Clear();

} // namespace GotoUtil
