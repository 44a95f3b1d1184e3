#pragma once

#include <cstdint>
#include <memory>
#include <vector>

namespace CONFIG_role
{
struct RoleCfg;
}

/// The battle after the opening story: everybody fights it with the same heroes.
namespace FirstBattleLogic
{
using Role = std::shared_ptr<const CONFIG_role::RoleCfg>;

/// Sets it up; the story then loads its scene. A script can take its place.
void InitData();

// Who fights on the player's side of the current battle. A role that the table lacks leaves its place empty.

void SetPlayerData(const Role& role, int32_t magicId, int32_t magicLevel);
/// They share a magic weapon.
void SetHeroData(const std::vector<Role>& roles, int32_t magicId, int32_t magicLevel);
} // namespace FirstBattleLogic
