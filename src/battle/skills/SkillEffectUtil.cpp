/*
 * Gives null for the effect's unit and leaves the string, taken by reference, unchanged.
 */
#include "battle/skills/SkillEffectUtil.h"

namespace SkillEffectUtil
{

Character* GetEffectOwer(Character*, Character*, std::string&, Character*)
{
    return {};
}

} // namespace SkillEffectUtil
