/*
 * Turns orders for a unit into the events that its action states understand. Each command first
 * checks what it needs and stores what the new state will read, such as run settings or a clip
 * name, and sends the event last, because SendEvent may enter the state at once. Whether the unit
 * obeys is left to the states. The death commands also do the bookkeeping around a death:
 * interface hooks, magic energy, statistics and cleaning up.
 */
#include "battle/actions/BehaviourCommandControl.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/actions/AnimatorControl.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/DamageSumMgr.h"
#include "battle/skills/MagicMgr.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/skills/TargetControl.h"
#include "battle/units/BattleUtil.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterTmpDataPool.h"
#include "battle/units/CharacterUtil.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/PlayerMgr.h"

namespace
{
/// Normal attacks and auto skills.
void AttackInTurn(Character& unit, SkillType type, CharacterEvent event)
{
    // A unit without such a skill does nothing. The cooldown starts before the event, whose answer
    // isn't looked at, so a refused attack costs the turn as well.
    if (const auto skill = unit.skillControl->GetSkillWithType(type))
    {
        unit.targetControl->FaceTarget(*skill);
        skill->ResetCD();
        unit.SendEvent(event);
    }
}

/// The skill, if the unit can use it now.
SkillControl::Skill FindProactiveSkill(Character& unit, SkillType type)
{
    // The dead and hidden are sorted out before the skill is looked up; after that the skill must
    // exist, be allowed now and have a target.
    if (unit.IsDie() || unit.IsHide)
    {
        return nullptr;
    }
    const auto skill = unit.skillControl->GetSkillWithType(type);
    const bool canDo =
        skill && unit.skillControl->CanDoSkill(*skill->GetEffectCfg()) && unit.targetControl->HasTarget();
    return canDo ? skill : nullptr;
}

void BookDeath(const Character& unit)
{
    // The flag tells a final death from one that may be undone. A unit that may rise is booked
    // with false here, and again when CompleteDeath settles it.
    unit.GetBattle().statistics.AddCharacterDamageValue(unit, CharacterUtil::IsDieWithOutRivival(unit));
}

/// Its skills can't be pressed any more.
void CloseButton(Character& unit)
{
    const BattleHooks& hooks = BattleHooks::Instance();
    // The main player and the other heroes have separate hooks, and only the hero's needs to be
    // told which unit it is.
    if (CharacterUtil::IsSelfMainPlayer(unit))
    {
        hooks.handleMainCharDeadUI();
    }
    else
    {
        hooks.handleHeroDeadUI(unit);
    }
}
} // namespace

namespace BehaviourCommandControl
{

void ExecuteRunCommand(Character& unit, engine::Vec3 target)
{
    if (const auto animator = unit.animatorControl)
    {
        // The settings come before the event, because DoRun starts the movement as the state is
        // entered and would otherwise use those of the last run.
        animator->SetRunSpeed(unit.Force().moveSpeed);
        animator->SetRunMoveType(MoveControl::MoveType::MOVE_TO_POSITION);
        animator->SetRunTargetPosition(BattleUtil::GetXAxisDistance(unit.Position(), target));
        unit.SendEvent(CharacterEvent::Run);
    }
}

void ExecuteSummmonRunCommand(Character& unit, engine::Vec3 direction, float speed)
{
    if (const auto animator = unit.animatorControl)
    {
        animator->SetRunSpeed(speed);
        // A direction instead of a position, so this run has no point at which it arrives.
        animator->SetRunMoveType(MoveControl::MoveType::MOVE_TO_DIRECTION);
        animator->SetRunDirection(direction);
        unit.SendEvent(CharacterEvent::Run);
    }
}

void ExecuteStopCommand(Character& unit)
{
    unit.SendEvent(CharacterEvent::Stop);
}

void ExecuteNormalAttackCommand(Character& unit)
{
    AttackInTurn(unit, SkillType::NormalAttack, CharacterEvent::NormalAttack);
}

void ExecuteAutoSkillCommand(Character& unit)
{
    AttackInTurn(unit, SkillType::AutoSkill, CharacterEvent::AutoSkillAttack);
}

void ExecuteUniqueSkillCommand(Character& unit)
{
    if (const auto skill = FindProactiveSkill(unit, SkillType::UniqueSkill))
    {
        unit.targetControl->FaceTarget(*skill);
        unit.SendEvent(CharacterEvent::UniqueSkillAttack);
    }
}

void ExecuteMagicSkillCommand(Character& unit)
{
    if (FindProactiveSkill(unit, SkillType::MagicSkill))
    {
        // Magic is cast forward, not at the target, although FindProactiveSkill demands one. The
        // result of turning is not asked for here, unlike in the two start skills below.
        unit.targetControl->FaceForward();
        unit.SendEvent(CharacterEvent::Magic);
    }
}

void ExecuteStartSkillCommand(Character& unit)
{
    // No event goes out unless the turn forward succeeds.
    if (unit.targetControl->FaceForward())
    {
        unit.SendEvent(CharacterEvent::BattleStartSkill);
    }
}

void ExecuteBeginBattleSkillCommand(Character& unit)
{
    if (unit.targetControl->FaceForward())
    {
        unit.SendEvent(CharacterEvent::BeginBattleSkill);
    }
}

void ExecuteEnterSkillCommand(Character& unit)
{
    unit.SendEvent(CharacterEvent::Enter);
}

void ExecuteHideCommand(Character& unit)
{
    unit.SendEvent(CharacterEvent::Hide);
}

void ExecuteHurtCommand(Character& unit)
{
    unit.SendEvent(CharacterEvent::Hurt);
}

void ExecuteIdleCommand(Character& unit)
{
    unit.SendEvent(CharacterEvent::ForceIdle);
}

void ExecuteForcePlayCommand(Character& unit, const std::string& clip)
{
    // Checked here because Play passes over a clip that the model lacks, and the unit would enter
    // the state with nothing to show.
    if (unit.animatorControl && unit.animatorControl->containsClip(clip))
    {
        unit.GetBattle().tmpData.SetForcePlayClip(unit, clip);
        unit.SendEvent(CharacterEvent::ForcePlay);
    }
}

void ExecuteWinCommand(Character& unit)
{
    // Buffs are switched off before the event, so they no longer act when the win state begins.
    if (const auto buffs = unit.m_BuffMgr)
    {
        buffs->DisableAllBuffers();
    }
    unit.SendEvent(CharacterEvent::Win);
}

void ExecuteMonsterDieCommand(Character& unit)
{
    const BattleHooks& hooks = BattleHooks::Instance();
    Battle& battle = unit.GetBattle();
    // A death while magic is under way yields no energy, nor does one when no magic is equipped.
    if (hooks.isEquipMagic() && !battle.magic.IsInMagic())
    {
        hooks.spurtMagicEnergy(unit);
    }
    if (battle.units.IsAllianceAllDie(unit.m_playerCamp))
    {
        hooks.deactivedAllIconButton();
    }
    // The manager and the statistics learn of the death before the unit enters its death state.
    battle.units.SendDeathEventToMgr(unit);
    BookDeath(unit);
    unit.SendEvent(CharacterEvent::Die);
}

void ExecuteRoleDieCommand(Character& unit)
{
    // True for a unit that is dead but not for good. Its buttons then stay, and CompleteDeath
    // closes them if it doesn't rise after all.
    const bool mayRise = unit.IsDie() && !CharacterUtil::IsDieWithOutRivival(unit);
    if (!mayRise)
    {
        CloseButton(unit);
    }
    if (const Character* enemy = unit.GetBattle().units.GetMainPlayWithCamp(ePlayerCamp::Enemy))
    {
        // The gain is the enemy main player's own MagicReceiveValue, not a value of the fallen
        // unit.
        enemy->fightForceControl->UpdateMagic(enemy->Force().MagicReceiveValue);
    }
    BookDeath(unit);
    unit.SendEvent(CharacterEvent::Die);
}

void CompleteDeath(Character& unit)
{
    // This serves units of either camp, but only the player's side has buttons to close.
    if (unit.m_playerCamp == ePlayerCamp::Me)
    {
        CloseButton(unit);
    }
    BookDeath(unit);
    unit.Clean();
}

void ExecuteSummonDieCommand(Character& unit)
{
    // Cleaned before the event, and without BookDeath: a summon's death doesn't enter the
    // statistics.
    unit.Clean();
    unit.SendEvent(CharacterEvent::Die);
}

void ExecuteRunSummonDieCommand(Character& unit)
{
    ExecuteSummonDieCommand(unit);
}

} // namespace BehaviourCommandControl
