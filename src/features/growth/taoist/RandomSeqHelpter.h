#pragma once

#include "growth/taoist/RandomSeqGenerator.h"

#include <cstdint>
#include <utility>

/// What each practice of a Taoist art brings.
namespace RandomSeqHelpter
{

inline constexpr int32_t SeedRange = 101;

/// The level after a practice: 0 and 1 of a plan are an ordinary one, more are so many levels at once, and below 0 the
/// sequence is over.
int32_t LevelAfter(int32_t number, int32_t level, int32_t highest);

// --- by the client's own tables

/// That of the main role, or the last one of the art.
int32_t HighestLevel(int32_t taoistID);
RandomSeqGenerator CreateRandomSeqGenerator(int32_t seed, int32_t taoistID, int32_t level);
/// The number drawn, below 0 at the end of the sequence, and the level after it.
std::pair<int32_t, int32_t> GetRandomCriticalResult(RandomSeqGenerator& generator, int32_t taoistID, int32_t level);

} // namespace RandomSeqHelpter
