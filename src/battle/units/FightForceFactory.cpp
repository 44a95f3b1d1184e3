/*
 * Offers creators for the FightForce of roles, monsters and summons, each of which returns a null
 * shared_ptr without reading its arguments. A caller must test the result before it dereferences
 * it.
 */
#include "battle/units/FightForceFactory.h"

namespace FightForceFactory
{

std::shared_ptr<FightForce> CreateRoleFightForce(const CONFIG_role::RoleCfg&)
{
    return {};
}

std::shared_ptr<FightForce> CreateRoleFightForce(const AttrData&, const RoleBaseInfo&, const CurAttrData*,
                                                 const CONFIG_role::RoleCfg&)
{
    return {};
}

std::shared_ptr<FightForce> CreateMonsterFightForce(const CONFIG_battle::Monster&)
{
    return {};
}

std::shared_ptr<FightForce> CreateMonsterFightForce(const AttrData&, const RoleBaseInfo&, const CurAttrData*,
                                                    const CONFIG_battle::Monster&)
{
    return {};
}

std::shared_ptr<FightForce> CreateSummonFightForce(const Character&, const CONFIG_battle::Summon&)
{
    return {};
}

// Null like the others, not a FightForce with neutral values.
std::shared_ptr<FightForce> CreateNoneFightForce()
{
    return {};
}

// The list is empty for any text, so a caller must not index into it unchecked.
std::vector<int32_t> createTransFactorList(std::string_view)
{
    return {};
}

} // namespace FightForceFactory
