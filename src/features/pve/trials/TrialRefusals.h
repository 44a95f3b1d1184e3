#pragma once

#include <cstdint>

/// Why the player can't fight in a trial now, as toasts.
namespace TrialRefusals
{

/// The difficulty opens at that level.
void TellLevel(int32_t openLevel);
/// None are left today.
void TellNoTries();

} // namespace TrialRefusals
