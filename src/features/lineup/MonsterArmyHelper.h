#pragma once

#include "lineup/ArmyInfo.h"

#include <cstdint>
#include <memory>
#include <string>

namespace CONFIG_battle
{
struct Monster;
}

/// Makes fighters of monsters.
namespace MonsterArmyHelper
{
/// None, and a box that says so, for an unknown one. His own row tells the level that he belongs to, whatever is given.
std::shared_ptr<ArmyHero> buildMonster(const std::string& monsterId, int32_t levelId);

std::shared_ptr<AttrData> getAttrData(const CONFIG_battle::Monster& monster);
std::shared_ptr<RoleBaseInfo> getRoleBaseInfo(const CONFIG_battle::Monster& monster);
/// His place on the enemies' grid, by his level's battle row.
std::shared_ptr<ArmyVector3> getPosition(const CONFIG_battle::Monster& monster, int32_t levelId);
} // namespace MonsterArmyHelper
