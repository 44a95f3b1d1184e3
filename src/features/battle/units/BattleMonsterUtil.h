#pragma once

namespace CONFIG_battle
{
struct Monster;
}
class Character;

namespace BattleMonsterUtil
{
/// Entrance, death and the six skills of its row; nothing without one.
void InitSkill(Character& unit, const CONFIG_battle::Monster* row);
} // namespace BattleMonsterUtil
