/*
 * Answers yes-or-no questions about a unit from its type, camp, status, buffs and gauges.
 * CanBeAttacked goes from the target's type over immunity and death to the rolled miss, and the
 * first obstacle ends the check, so at most one label is shown per hit. The two checks for
 * automatic release ask first whether the player decides himself, and last whether the gauge is
 * full.
 */
#include "battle/units/CharacterUtil.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/rules/BattleCalculator.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/skills/EffectHelper.h"
#include "battle/skills/MagicMgr.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/UnitLabels.h"
#include "tables/items/ItemCfg.h"

#include <cmath>
#include <optional>

namespace
{
constexpr int32_t NeverMissed = 1; // hit rate of a skill

EAttackType AttackTypeOf(const FightForce& attacker, const SkillCfgWraper* skill)
{
    // A magic skill strikes with the attack type of the magic weapon; any other skill, no skill at
    // all, or a missing weapon row leaves the unit's own type.
    const bool isMagic = skill && skill->m_SkillType == SkillType::MagicSkill && attacker.FightForceMagicCfg;
    return isMagic ? static_cast<EAttackType>(attacker.FightForceMagicCfg->attackType) : attacker.AttackType();
}

/// What the target shows when it is immune.
std::optional<std::string> ImmunityOf(const Character& target, EAttackType attack)
{
    const RoleStatusControl& status = *target.statusControl;
    // Invincibility comes first because it covers every attack type. An attack of type ALL matches
    // neither of the checks below it, so nothing else stops it here.
    if (status.IsInvincible())
    {
        return UnitLabels::Immune();
    }
    if (status.IsImmunepa() && attack == EAttackType::Physical)
    {
        return UnitLabels::ImmunePa();
    }
    if (status.IsImmunema() && attack == EAttackType::Magic)
    {
        return UnitLabels::ImmuneMa();
    }
    return {};
}
} // namespace

namespace CharacterUtil
{

bool CanBeAttacked(Character& target, Character& attacker, const SkillCfgWraper* skill)
{
    // CanIgnoreAttack takes the attacker first, the reverse of this method, and shows the immunity
    // label itself, so nothing is shown here.
    if (target.m_playerType == ePlayerType::INVISIBLE_NPC ||
        (target.m_BuffMgr && CanIgnoreAttack(attacker, target, skill)))
    {
        return false;
    }
    const Battle& battle = target.GetBattle();
    if (battle.units.OpposeAllDie(target) || target.IsDie())
    {
        return false;
    }
    // Without a skill, or with a hit rate of 1, the roll isn't asked, so such a hit can't be
    // avoided.
    if (skill && skill->HitRate != NeverMissed && battle.calculator.IsVoid())
    {
        BattleHooks::Instance().showUnitSpecial(target, UnitLabels::Avoid());
        return false;
    }
    return true;
}

bool CanIgnoreAttack(Character& attacker, Character& target, const SkillCfgWraper* skill)
{
    const std::optional<std::string> immunity = ImmunityOf(target, AttackTypeOf(attacker.Force(), skill));
    if (immunity)
    {
        BattleHooks::Instance().showUnitSpecial(target, *immunity);
    }
    return immunity.has_value();
}

bool CanAutoReleaseUniqueSkill(const Character& unit)
{
    const Battle& battle = unit.GetBattle();
    // A HIRE_ASSIST unit in the player's camp releases by itself even without auto battle;
    // CanAutoReleaseMagic makes no such exception.
    const bool isPlayersChoice = unit.m_playerCamp == ePlayerCamp::Me &&
                                 unit.m_playerType != ePlayerType::HIRE_ASSIST && !battle.info.IsAutoBattle();
    return !isPlayersChoice && !battle.skillMask.IsInScreenChange() &&
           unit.skillControl->GetSkillWithType(SkillType::UniqueSkill) && !(unit.Force().SpPercent < 1);
}

bool CanAutoReleaseMagic(const Character& unit)
{
    const Battle& battle = unit.GetBattle();
    const bool isPlayersChoice = unit.m_playerCamp == ePlayerCamp::Me && !battle.info.IsAutoBattle();
    return !isPlayersChoice && !battle.magic.IsMagicDoing(unit) && !battle.skillMask.IsInScreenChange() &&
           unit.skillControl->GetSkillWithType(SkillType::MagicSkill) && !(unit.Force().MagicPercent < 1);
}

bool CanReleaseProactiveSkill(const Character& unit)
{
    return CanReleaseAutoSkill(unit) && !unit.statusControl->IsPuzzle();
}

bool CanReleaseAutoSkill(const Character& unit)
{
    const RoleStatusControl& status = *unit.statusControl;
    return !status.IsDizzy() && !status.IsSilence() && !status.IsLaughed() && !status.IsHardStraight() &&
           !status.IsSolid();
}

bool IsInAttackRange(const Character& unit, const Character* target)
{
    if (!target)
    {
        return false;
    }
    // The gap must be strictly smaller: with a range of 2 and a unit distance of 1, a gap of 2.9
    // is in range and 3 is not.
    return std::abs(unit.Position().x - target->Position().x) <
           unit.Force().NormalAttackRange + EffectHelper::GetUnitDistance(unit, *target);
}

bool IsMainPlayer(const Character& unit)
{
    return unit.m_playerType == ePlayerType::MAINPLAYER;
}

bool IsSelfMainPlayer(const Character& unit)
{
    return IsMainPlayer(unit) && unit.m_playerCamp == ePlayerCamp::Me;
}

bool IsMonster(ePlayerType type)
{
    return type == ePlayerType::MONSTER || type == ePlayerType::MONSTER_TINY_BOSS ||
           type == ePlayerType::MONSTER_LARGE_BOSS;
}

bool IsDieWithOutRivival(const Character& unit)
{
    const auto buffs = unit.m_BuffMgr;
    bool isFinal = !buffs || unit.IsDie();
    if (buffs)
    {
        // The answer of the RIVIVAL calculation replaces the plain death check; 0 means not final.
        // If none comes, the value from above stands.
        buffs->CalculateControl().Execute(eBuffType::RIVIVAL, [&](double answer) { isFinal = answer != 0; });
    }
    return isFinal;
}

} // namespace CharacterUtil
