#pragma once

#include "util/RecordFields.h"

#include <cstdint>
#include <map>

namespace localserver
{

/// How far a player has come in the Taoist arts.
struct TaoistArts
{
    int32_t seed = 0;                  // of the next practices; 0 until he first asks
    std::map<int32_t, int32_t> levels; // by art; those that he never practised are missing

    int32_t LevelOf(int32_t art) const
    {
        const auto found = levels.find(art);
        return found == levels.end() ? 1 : found->second;
    }
};
RECORD_FIELDS(TaoistArts, seed, levels)

} // namespace localserver
