/*
 * Gives null for any role data, so callers must check before they pass a unit to InitSkills.
 */
#include "battle/units/BaseUnitCreator.h"

namespace BaseUnitCreator
{

Character* create(Battle&, const BattleRoleData&, bool)
{
    return {};
}

void InitSkills(Character&, const BattleRoleData::SkillList&, bool) {}

} // namespace BaseUnitCreator
