#pragma once

#include "battle/units/FightForce.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string_view>
#include <vector>

namespace CONFIG_battle
{
struct Monster;
struct Summon;
} // namespace CONFIG_battle
namespace CONFIG_role
{
struct RoleCfg;
}
class Character;
struct AttrData;
struct CurAttrData;
struct RoleBaseInfo;

/// Makes the sheets of new units.
namespace FightForceFactory
{
/// From the role table alone.
std::shared_ptr<FightForce> CreateRoleFightForce(const CONFIG_role::RoleCfg& role);
/// A fighter of an army; what he brings from an earlier fight may be missing.
std::shared_ptr<FightForce> CreateRoleFightForce(const AttrData& attributes, const RoleBaseInfo& base,
                                                 const CurAttrData* state, const CONFIG_role::RoleCfg& role);
std::shared_ptr<FightForce> CreateMonsterFightForce(const CONFIG_battle::Monster& monster);
std::shared_ptr<FightForce> CreateMonsterFightForce(const AttrData& attributes, const RoleBaseInfo& base,
                                                    const CurAttrData* state, const CONFIG_battle::Monster& monster);
std::shared_ptr<FightForce> CreateSummonFightForce(const Character& grantor, const CONFIG_battle::Summon& summon);
std::shared_ptr<FightForce> CreateNoneFightForce();

/// "0|30|2|30|101|1" as numbers.
std::vector<int32_t> createTransFactorList(std::string_view text);
} // namespace FightForceFactory
