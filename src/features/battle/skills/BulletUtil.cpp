/*
 * Leads each hit from a projectile or a timed effect to the handler of its type. HitResult goes
 * through a list of targets and checks once at the end whether the battle is decided; HitUnit
 * rolls and then acts for a single target. The roll stays in the battle's calculator until the
 * handler reads it, so nothing may roll in between.
 */
#include "battle/skills/BulletUtil.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/flow/BattleProperty.h"
#include "battle/flow/StageEffectMgr.h"
#include "battle/rules/BattleCalculator.h"
#include "battle/rules/BuffLogicControl.h"
#include "battle/skills/BulletEventAssit.h"
#include "battle/skills/BulletEventAttack.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/PlayerMgr.h"

using SkillEffectEnum::eBulletType;

static eBulletType TypeOf(const SkillCfgWraper& skill)
{
    return static_cast<eBulletType>(skill.GetEffectCfg()->HitType);
}

/// Misses and critical hits. Buffs of the attacker have their say in them.
static void Roll(Character& attacker, Character& target, eBulletType type)
{
    BattleCalculator& calculator = attacker.GetBattle().calculator;
    // Assisting skills roll with the plain sheets and leave the buffs out.
    if (type == eBulletType::ASSIST)
    {
        calculator.CalculateRoundTableProbability(type, attacker.Force(), target.Force());
        return;
    }
    FightForce& attackerSheet = attacker.fightForceControl->DeplicaData();
    FightForce& targetSheet = target.fightForceControl->DeplicaData();
    BuffLogicControl::OnBuffAddonBeforeAttackCalculate(attacker, attackerSheet, targetSheet);
    // Any type but ASSIST is rolled as an attack, which matches the choice in GetEventHandler.
    calculator.CalculateRoundTableProbability(eBulletType::ATTACK, attackerSheet, targetSheet);
}

namespace BulletUtil
{

void HitResult(Character* attacker, const std::shared_ptr<SkillCfgWraper>& skill, const UnitRefs& targets)
{
    if (!attacker)
    {
        return;
    }
    for (const engine::Ref<Character>& target : targets)
    {
        // The list was made when the shot left; by now a unit may be gone, hidden or too far away.
        if (target && !target->IsHide && IsInReach(*attacker, *target))
        {
            HitUnit(*attacker, *target, skill);
        }
    }
    // After the loop, so that the last enemy's death counts whichever place he had in the list.
    ExecuteEvent(attacker->GetBattle(), TypeOf(*skill));
}

void HitUnit(Character& attacker, Character& target, const std::shared_ptr<SkillCfgWraper>& skill)
{
    const eBulletType type = TypeOf(*skill);
    Roll(attacker, target, type);
    GetEventHandler(type).DoEvent(attacker, target, skill);
}

bool IsInReach(const Character& attacker, const Character& target)
{
    // Measured along the battle's x direction only; exactly the field's length is already out of
    // reach.
    return BattlePositionHelper::DotBattleXDirection(target.Position() - attacker.Position()) <
           BattleProperty::BattleFieldLength;
}

IBulletEvent& GetEventHandler(eBulletType type)
{
    if (type == eBulletType::ASSIST)
    {
        return BulletEventAssit::Instance();
    }
    return BulletEventAttack::Instance();
}

void ExecuteEvent(Battle& battle, eBulletType type)
{
    // The last blow is marked only when no enemy is alive and neither a further wave nor another
    // enemy team is to come.
    if (type == eBulletType::ATTACK && battle.units.IsAllianceAllDie(ePlayerCamp::Enemy) &&
        !battle.waves.HasNextRound() && !battle.teams.HasNextRoundByEnemyTeam())
    {
        battle.stageEffects.AddLastStrawEffect();
        BattleHooks::Instance().setCanRotateCamera(false);
    }
}

} // namespace BulletUtil
