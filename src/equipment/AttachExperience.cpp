/*
 * Follows preId down from a piece's present level and adds the needExp of the levels it finds to
 * the piece's own experience.
 */
#include "equipment/AttachExperience.h"

#include "playerdata/EquipDataHolder.h"
#include "tables/role/RoleTables.h"

int32_t AttachExperience(const EquipItem& piece, const TableRows<CONFIG_role::EquipAttachCfg>& levels)
{
    int32_t experience = piece.exp;
    auto level = levels.Find(piece.level);
    for (size_t i = 0; level && i < levels.size(); ++i) // no further, should the table go in a circle
    {
        // Steps down before adding, so the present level's needExp is not counted.
        level = levels.Find(level->preId);
        experience += level ? level->needExp : 0;
    }
    return experience;
}
