/*
 * Gives an empty bullet target list for any effect row and units.
 */
#include "battle/skills/SkillBulletTargetSelector.h"

namespace SkillBulletTargetSelector
{

UnitList FindBulletTargetList(const CONFIG_battle::skillEffect&, Character&, Character*)
{
    return {};
}

} // namespace SkillBulletTargetSelector
