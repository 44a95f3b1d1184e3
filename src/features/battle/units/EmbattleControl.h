#pragma once

#include <cstdint>

/// From the start of the lineup, in steps of the grid.
struct BattleOffset
{
    float m_xp = 0;
    float m_zp = 0;
};

/// Where a unit stands in its lineup.
class EmbattleControl
{
public:
    int32_t Position = 0; // from 0 to 4 across the field
    BattleOffset PositionOffset;
};
