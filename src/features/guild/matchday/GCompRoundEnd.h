#pragma once

#include "core/RemovalAction.h"

/// The fights of this round, or of the day, have ended.
bool IsRoundOver();

/// The fights end while the player still looks for enemies, or at his last results. Until it is removed: he is told,
/// and the meeting ground's screen takes the place of all others.
RemovalAction WhenRoundEnds();
