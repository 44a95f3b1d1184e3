/*
 * Takes damage from a unit's life and carries out what follows from it. The version with an
 * attacker first calls the one without, which goes through Hurt, the story checks and, after a
 * deadly hit, Die. Only then does it book the damage for the attacker and mark the kill. OnBooked
 * follows the bookings, and the team event comes last.
 */
#include "battle/rules/DefaultDamageMode.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/rules/DamageStatistics.h"
#include "battle/rules/StatisticsData.h"
#include "battle/rules/TriggerDataControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/ShaderControl.h"
#include "util/Numbers.h"

static void CheckStory(Character& unit)
{
    const BattleHooks& hooks = BattleHooks::Instance();
    if (unit.m_playerCamp == ePlayerCamp::Enemy)
    {
        hooks.checkEnemyHeroHp(unit);
    }
    else if (unit.m_playerCamp == ePlayerCamp::Me)
    {
        hooks.checkMyHeroHp(unit);
    }
}

// The die command differs by camp; only the fall of an enemy can add drops, and only that of an
// own unit asks whether the team is dead.
static void Die(Character& unit)
{
    const BattleHooks& hooks = BattleHooks::Instance();
    if (unit.m_playerCamp == ePlayerCamp::Me)
    {
        BehaviourCommandControl::ExecuteRoleDieCommand(unit);
        hooks.checkMyTeamDie();
    }
    else if (unit.m_playerCamp == ePlayerCamp::Enemy)
    {
        BehaviourCommandControl::ExecuteMonsterDieCommand(unit);
        if (hooks.getDropItemsCount(unit.UUID) > 0)
        {
            hooks.addDrop(unit);
        }
    }
}

void DefaultDamageMode::OnDamage(Character* attacker, Character& target, float damage, bool isCritical)
{
    if (target.IsDie())
    {
        return; // it dies but once
    }
    OnDamage(target, damage, isCritical);
    const Battle& battle = target.GetBattle();
    if (attacker)
    {
        // The books take the full damage, not the life really lost: a hit of 500 on a unit with 30
        // left counts as 500.
        battle.roundData.AddUnitDamage(*attacker, damage);
        battle.campDamage.AddDamageData(*attacker, damage);
        attacker->m_DamageValue += damage;
    }
    // The unit was alive at the top, so a later hit on the dead can't mark the kill again.
    if (target.IsDie())
    {
        battle.roundData.MarkRoundKill(attacker, target, battle.info.RoundIndex());
    }
    OnBooked(target, damage, isCritical);
    if (attacker)
    {
        TriggerDataControl::SendTeamDamageChange(*attacker, target);
    }
}

void DefaultDamageMode::OnDamage(Character& unit, float damage, bool)
{
    if (damage <= 0 || unit.IsDie())
    {
        return;
    }
    const bool isDead = Hurt(unit, damage);
    // The story sees the new life before Die runs its commands.
    CheckStory(unit);
    if (isDead)
    {
        Die(unit);
    }
}

bool DefaultDamageMode::Hurt(Character& unit, float damage)
{
    // UpdateHp takes a change, so damage of 80 goes in as -80.
    unit.fightForceControl->UpdateHp(-ToInt<int64_t>(damage));
    // Asked before the skills hear of it: should one of them kill the unit, that hit sees to its death.
    const bool isDead = unit.IsDie();
    if (const auto shader = unit.m_ShaderControl)
    {
        shader->OnAttackRender(unit.GetBattle().info.IsBossMode);
    }
    unit.PlayHurtAction(damage);
    TriggerDataControl::SendHPChangeEvent(unit);
    return isDead;
}
