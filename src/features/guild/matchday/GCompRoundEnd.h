#pragma once

#include "core/RemovalAction.h"

#include <functional>

/// The fights end while the player still looks for enemies, or at his last results. Until it is removed: he is told,
/// and the meeting ground's screen follows, after `leave` has closed what is his own.
RemovalAction WhenRoundEnds(std::function<void()> leave = {});
