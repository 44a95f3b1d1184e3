#pragma once

#include <cstdint>

class Battle;

/// The scene of a level's round, which goes from 1.
namespace StageControl
{
void ChangeStageConfig(Battle& battle, int32_t levelId, int32_t round);
/// And music.
void ChangeStageCamera(int32_t levelId, int32_t round);
} // namespace StageControl
