#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_fightup
{

/// How fast the shown fighting power counts up, by how much it has risen. The last row that fits counts.
struct fightup : GeneratedTable<fightup>
{
    static constexpr TableInfo Info{.path = "Assets/Config/fightup/fightup.csv", .capacity = 67, .remarks = "remarks"};
    int32_t fightingmin = 0; // both included
    int32_t fightingmax = 0;
    int32_t speed = 0; // added per tick
};
RECORD_FIELDS(fightup, fightingmin, fightingmax, speed)

} // namespace CONFIG_fightup
