#pragma once

#include "battle/BattleEnums.h"

class Character;
class SkillCfgWraper;

/// What hits, AI and actions ask about a unit.
namespace CharacterUtil
{
/// Whether a hit reaches the target. If not, it shows why. The hit must have been rolled; the skill may be none.
bool CanBeAttacked(Character& target, Character& attacker, const SkillCfgWraper* skill);
/// Whether the target is immune against it, which it shows.
bool CanIgnoreAttack(Character& attacker, Character& target, const SkillCfgWraper* skill);

// By itself, without the player.

bool CanAutoReleaseUniqueSkill(const Character& unit);
bool CanAutoReleaseMagic(const Character& unit);
/// Whether its buffs allow magic, unique and triggered skills; and auto skills.
bool CanReleaseProactiveSkill(const Character& unit);
bool CanReleaseAutoSkill(const Character& unit);

/// Along the battle's axis; the target may be none.
bool IsInAttackRange(const Character& unit, const Character* target);
bool IsMainPlayer(const Character& unit);
bool IsSelfMainPlayer(const Character& unit);
bool IsMonster(ePlayerType type);
/// Dead, and nothing will bring it back.
bool IsDieWithOutRivival(const Character& unit);
} // namespace CharacterUtil
