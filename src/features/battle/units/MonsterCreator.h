#pragma once

#include "battle/BattleEnums.h"

#include <memory>

namespace CONFIG_battle
{
struct Monster;
}
class Battle;
class Character;
struct BattleMonsterData;
struct BattleRoleData;
struct FightForce;

/// Makes monsters. Whoever asks puts them on the field. None for one without life, model or row.
namespace MonsterCreator
{
/// Of the battle table.
Character* CreateMonster(Battle& battle, const BattleMonsterData& monster);
/// The same, but it fights like a player's unit and drops nothing.
Character* CreatePVPMonster(Battle& battle, const BattleMonsterData& monster);
/// That the server sends: attributes, life and place are its own, the rest is that of its row.
Character* CreateMonster(Battle& battle, const BattleRoleData& monster);

/// Without a sheet it gets that of the row.
Character* create(Battle& battle, const CONFIG_battle::Monster& row, ePlayerCamp camp,
                  std::shared_ptr<FightForce> sheet);
/// On the enemies' grid.
void positionAndScale(Character& unit, const CONFIG_battle::Monster& row, float x, float z);
void addSkill(Character& unit, const CONFIG_battle::Monster& row);
/// The ring on the ground that shows who is the boss.
void addBossEffect(Character& unit);
void setShaderAttribute(Character& unit, const CONFIG_battle::Monster& row);
} // namespace MonsterCreator
