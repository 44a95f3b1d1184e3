/*
 * Implements the states of a unit's actions: idling, running, fighting, celebrating, dying. Each
 * state has a table of the events that lead out of it, which tranfer searches for the next state.
 * Enter tells whether the unit can take the state, Execute starts its action, and Exit takes back
 * what must not outlast it. The state objects are singletons shared by all units, so what belongs
 * to one unit is kept in its Character, its AnimatorControl or the pools of its battle. Skill
 * states share the lookup, energy and cooldown helpers of SkillState.
 */
#include "battle/actions/ActionStates.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/actions/AnimatorControl.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/ai/AutoAttackAgentPool.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/rules/EnergyUtil.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/rules/TriggerDataControl.h"
#include "battle/skills/MagicMgr.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/skills/TargetControl.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterTmpDataPool.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/PlayerMgr.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <utility>

// --- what leads where

namespace
{
using On = CharacterEvent;

// StateFinish leads back to Idle, so idling starts anew when its clip is over. Hide and ForcePlay
// appear in no other table: a unit has to be idle before either can begin.
constexpr FSMTransition FromIdle[] = {
    {On::Run, To<StateRun>},
    {On::StateFinish, To<StateIdle>},
    {On::NormalAttack, To<StateNormalAttack>},
    {On::AutoSkillAttack, To<StateAutoSkill>},
    {On::UniqueSkillAttack, To<StateUniqueSkill>},
    {On::BattleStartSkill, To<StateBattleStartSkill>},
    {On::BeginBattleSkill, To<StateBeginBattleSkill>},
    {On::Magic, To<StateMagic>},
    {On::ForcePlay, To<StateForcePlay>},
    {On::Die, To<StateDie>},
    {On::Win, To<StateWin>},
    {On::Hide, To<StateHide>},
    {On::Hurt, To<StateHurt>},
};
// Running has no StateFinish row; Stop and ForceIdle lead to Idle. There is no row for Win either,
// so that event leads nowhere while the unit runs.
constexpr FSMTransition FromRun[] = {
    {On::Stop, To<StateIdle>},
    {On::Die, To<StateDie>},
    {On::Hurt, To<StateHurt>},
    {On::NormalAttack, To<StateNormalAttack>},
    {On::AutoSkillAttack, To<StateAutoSkill>},
    {On::UniqueSkillAttack, To<StateUniqueSkill>},
    {On::BattleStartSkill, To<StateBattleStartSkill>},
    {On::BeginBattleSkill, To<StateBeginBattleSkill>},
    {On::Magic, To<StateMagic>},
    {On::ForceIdle, To<StateIdle>},
};
/// Normal attacks and auto skills give way to what the player wants.
constexpr FSMTransition FromAttack[] = {
    {On::Die, To<StateDie>},     {On::StateFinish, To<StateIdle>},
    {On::Win, To<StateWin>},     {On::UniqueSkillAttack, To<StateUniqueSkill>},
    {On::Magic, To<StateMagic>}, {On::ForceIdle, To<StateIdle>},
    {On::Hurt, To<StateHurt>},
};
// Unlike FromAttack, it has no rows for UniqueSkillAttack and Magic, so one such skill doesn't cut
// another short. Death, a hit, a win and ForceIdle still do.
constexpr FSMTransition FromSkill[] = {
    {On::Die, To<StateDie>},        {On::StateFinish, To<StateIdle>}, {On::Win, To<StateWin>},
    {On::ForceIdle, To<StateIdle>}, {On::Hurt, To<StateHurt>},
};
// A further hit leads to Hurt again. Run has no row, so the unit must pass through Idle before it
// can run.
constexpr FSMTransition FromHurt[] = {
    {On::StateFinish, To<StateIdle>},
    {On::NormalAttack, To<StateNormalAttack>},
    {On::AutoSkillAttack, To<StateAutoSkill>},
    {On::UniqueSkillAttack, To<StateUniqueSkill>},
    {On::Magic, To<StateMagic>},
    {On::Die, To<StateDie>},
    {On::Hurt, To<StateHurt>},
    {On::Win, To<StateWin>},
    {On::ForceIdle, To<StateIdle>},
};
// BackToLife appears only here. Once StateFinish has led on to the state of that name, no revival
// is possible through these tables.
constexpr FSMTransition FromDie[] = {
    {On::BackToLife, To<StateIdle>},
    {On::StateFinish, To<StateFinish>},
};
// Hurt and the attacks have no rows, in keeping with SetEntering, which makes the unit
// unattackable meanwhile.
constexpr FSMTransition FromEnter[] = {
    {On::StateFinish, To<StateIdle>},
    {On::Die, To<StateDie>},
    {On::Win, To<StateWin>},
};
// A finished clip leads to Hide again, so the unit stays hidden until Enter or Die.
constexpr FSMTransition FromHide[] = {
    {On::Enter, To<StateEnter>},
    {On::StateFinish, To<StateHide>},
    {On::Die, To<StateDie>},
};
// Shared by ForcePlay and Win. Other events, Die among them, find no row here until the unit is
// idle again.
constexpr FSMTransition BackToIdle[] = {{On::StateFinish, To<StateIdle>}};
constexpr FSMTransition FromSkillEnter[] = {{On::StateFinish, To<StateFinish>}};
} // namespace

IStateBase* ActionState::tranfer(CharacterEvent event)
{
    // The first matching row counts, so a second row for the same event would never be reached. An
    // event without a row gives null: Hurt during Enter, for instance, runs to the end of
    // FromEnter. The next state's singleton is only made when nextState is called.
    const auto found = std::ranges::find(m_transitionList, event, &FSMTransition::battleEvent);
    return found == m_transitionList.end() ? nullptr : found->nextState();
}

// Events double as the names of states, and this one reports Stop, since there is no event called
// Idle in use here.
StateIdle::StateIdle() : ActionState(On::Stop, FromIdle) {}
StateRun::StateRun() : ActionState(On::Run, FromRun) {}
StateHurt::StateHurt() : ActionState(On::Hurt, FromHurt) {}
StateHide::StateHide() : ActionState(On::Hide, FromHide) {}
StateEnter::StateEnter() : ActionState(On::Enter, FromEnter) {}
StateForcePlay::StateForcePlay() : ActionState(On::ForcePlay, BackToIdle) {}
StateWin::StateWin() : ActionState(On::Win, BackToIdle) {}
StateDie::StateDie() : ActionState(On::Die, FromDie) {}
// The empty table makes tranfer return null for every event. StateSkillEnter reports None as well,
// so getState can't tell the two apart.
StateFinish::StateFinish() : ActionState(On::None, {}) {}
StateSkillEnter::StateSkillEnter() : ActionState(On::None, FromSkillEnter) {}
StateNormalAttack::StateNormalAttack() : SkillState(On::NormalAttack, SkillType::NormalAttack, FromAttack) {}
StateAutoSkill::StateAutoSkill() : SkillState(On::AutoSkillAttack, SkillType::AutoSkill, FromAttack) {}
StateUniqueSkill::StateUniqueSkill() : SkillState(On::UniqueSkillAttack, SkillType::UniqueSkill, FromSkill) {}
StateMagic::StateMagic() : SkillState(On::Magic, SkillType::MagicSkill, FromSkill) {}
StateBattleStartSkill::StateBattleStartSkill() : SkillState(On::BattleStartSkill, SkillType::StartSkill, FromSkill) {}
StateBeginBattleSkill::StateBeginBattleSkill()
    : SkillState(On::BeginBattleSkill, SkillType::BeginBattleSkill, FromSkill)
{
}

// --- what they do

static CharacterStatusPool& StatusesOf(const AnimatorControl& unit)
{
    return unit.GetParent().GetBattle().statusPool;
}

void StateIdle::Execute(AnimatorControl& unit)
{
    // Paired with the false in Exit; a way out that skipped Exit would leave the unit marked as
    // idle.
    StatusesOf(unit).SetStatus(unit.GetParent(), CharacterStatus::Idle, true);
    unit.DoIdle();
    unit.GetParent().PlayFashionIdle();
}

bool StateIdle::Exit(AnimatorControl& unit)
{
    StatusesOf(unit).SetStatus(unit.GetParent(), CharacterStatus::Idle, false);
    return true;
}

bool StateRun::Enter(AnimatorControl& unit)
{
    return unit.containsClip("run");
}

void StateRun::Execute(AnimatorControl& unit)
{
    unit.GetParent().targetControl->FaceTarget(unit.GetRunTargetPosition());
    unit.DoRun();
    unit.GetParent().PlayFashionRun();
}

bool StateRun::Exit(AnimatorControl& unit)
{
    unit.StopRun();
    return true;
}

void StateHurt::Execute(AnimatorControl& unit)
{
    unit.DoHurt();
}

bool StateHide::Enter(AnimatorControl& unit)
{
    return unit.containsClip("hide");
}

void StateHide::Execute(AnimatorControl& unit)
{
    unit.DoHide();
}

bool StateEnter::Enter(AnimatorControl& unit)
{
    const auto skill = unit.GetParent().skillControl->GetSkillWithType(SkillType::EnterSkill);
    // The skill is checked first, so a unit without an entrance skill is refused before its
    // configuration is read.
    return skill && unit.containsClip(skill->GetEffectCfg()->ModelActionName);
}

static void SetEntering(const AnimatorControl& unit, bool isEntering)
{
    // Called with true by Execute and with false by Exit. Attackable takes the opposite value: an
    // entering unit has entering true and attackable false, and leaving turns both round.
    unit.GetParent().NotifyStatusEvent(StatusEventType::ENTER, {.flag = isEntering});
    StatusesOf(unit).SetEntering(unit.GetParent(), isEntering);
    StatusesOf(unit).SetAttackable(unit.GetParent(), !isEntering);
}

void StateEnter::Execute(AnimatorControl& unit)
{
    SetEntering(unit, true);
    unit.DoEnter();
}

bool StateEnter::Exit(AnimatorControl& unit)
{
    SetEntering(unit, false);
    return true;
}

bool StateForcePlay::Enter(AnimatorControl& unit)
{
    // The clip is looked up by unit, because the state object is shared and can't hold it. It must
    // have been noted before the state is asked for.
    return unit.containsClip(unit.GetParent().GetBattle().tmpData.GetForcePlayClip(unit.GetParent()));
}

void StateForcePlay::Execute(AnimatorControl& unit)
{
    unit.DoForcePlay();
}

bool StateWin::Enter(AnimatorControl& unit)
{
    const bool canCelebrate = unit.containsClip("win");
    // A unit without the clip is counted at once, because the count in Exit is for units that did
    // celebrate. Without this, the count would miss it.
    if (!canCelebrate)
    {
        StatusesOf(unit).addExistWinCount();
    }
    return canCelebrate;
}

void StateWin::Execute(AnimatorControl& unit)
{
    unit.DoWin();
}

bool StateWin::Exit(AnimatorControl& unit)
{
    StatusesOf(unit).addExistWinCount();
    return true;
}

void StateDie::Execute(AnimatorControl& unit)
{
    Character& dying = unit.GetParent();
    Battle& battle = dying.GetBattle();
    // The death is reported while the unit is still in battle.units and not yet cleaned.
    BattleEventControl::MemberDead(dying);
    TriggerDataControl::SendRoleDeadEvent(dying);
    battle.statusPool.AddDieCount();
    // Comes before the questions about the camps, so that they are asked of a field without the
    // dying unit.
    battle.units.RemoveUnit(dying);
    // The own camp is asked first: if it has fallen, all magic goes, even if the enemies are dead
    // too. Otherwise, once the enemies have fallen, only the main player's magic is dismissed, and
    // nothing happens if there is no main player.
    if (battle.units.IsAllianceAllDie(ePlayerCamp::Me))
    {
        battle.magic.DismissAllMagic();
    }
    else if (Character* player = battle.units.GetMainPlayer();
             player && battle.units.IsAllianceAllDie(ePlayerCamp::Enemy))
    {
        battle.magic.DismissMagic(*player);
    }
    dying.Clean();
    dying.HideMagicObj(); // it hovers beside his model, which lies on the ground for a while
    unit.DoDie();
}

bool StateDie::Exit(AnimatorControl& unit)
{
    // Set on leaving the state, not in Execute, so the flag isn't raised at the moment the boss
    // starts to fall.
    if (unit.GetParent().m_playerType == ePlayerType::MONSTER_LARGE_BOSS)
    {
        unit.GetParent().GetBattle().info.IsBossDead = true;
    }
    // FromDie has two ways out, and IsDie tells them apart: a unit brought back to life gets back
    // the magic object that Execute hid, while a dead one goes on to StateFinish.
    if (!unit.GetParent().IsDie())
    {
        StatusesOf(unit).AddDismissCount(); // it rises again; nobody will take it from the field
        unit.GetParent().ShowMagicObj();
    }
    return true;
}

void StateFinish::Execute(AnimatorControl& unit)
{
    // The DIE status event goes out here, after the dying is over; StateDie sends the reports of
    // the death itself.
    unit.GetParent().NotifyStatusEvent(StatusEventType::DIE, {});
}

void StateSkillEnter::Execute(AnimatorControl& unit)
{
    unit.DoDie();
}

// --- releases of skills

std::shared_ptr<SkillCfgWraper> SkillState::FindSkill(const AnimatorControl& unit) const
{
    // Looked up anew each time, since one state object serves many units.
    return unit.GetParent().skillControl->GetSkillWithType(m_type);
}

bool SkillState::Enter(AnimatorControl& unit)
{
    const auto skill = FindSkill(unit);
    return skill && unit.containsClip(skill->GetEffectCfg()->ModelActionName);
}

void SkillState::RecoverEnergy(const AnimatorControl& unit) const
{
    // The check matters for normal attacks, whose Enter asks only for the clip: without a skill,
    // the unit attacks but recovers nothing.
    if (const auto skill = FindSkill(unit))
    {
        EnergyUtil::OnRecoverSp(unit.GetParent(), skill->SkillEnergyRecover, false);
    }
}

void SkillState::StartCommonCD(const AnimatorControl& unit) const
{
    const Character& parent = unit.GetParent();
    // FindSkill's result is used unchecked, so call this only after SkillState::Enter has
    // succeeded, as both callers do. The cooldown covers the skill and the reaction after it: a
    // reactionTime of 1 and a TotalTime of 2 give 3.
    parent.GetBattle().autoAttacks.ReSetCommonCD(parent, parent.Force().reactionTime +
                                                             FindSkill(unit)->GetEffectCfg()->TotalTime);
}

bool StateNormalAttack::Enter(AnimatorControl& unit)
{
    return unit.containsClip("attack");
}

void StateNormalAttack::Execute(AnimatorControl& unit)
{
    RecoverEnergy(unit);
    unit.DoAttack();
}

void StateAutoSkill::Execute(AnimatorControl& unit)
{
    RecoverEnergy(unit);
    unit.DoAutoSkill();
}

bool StateUniqueSkill::Enter(AnimatorControl& unit)
{
    // Checked before the cooldown starts, so a refused skill costs the unit no waiting time.
    if (!SkillState::Enter(unit))
    {
        return false;
    }
    StartCommonCD(unit);
    return true;
}

void StateUniqueSkill::Execute(AnimatorControl& unit)
{
    // The reset comes before RecoverEnergy; the other way round, it would wipe out what the
    // release has just given.
    unit.GetParent().fightForceControl->ResetSp();
    unit.GetParent().NotifyStatusEvent(StatusEventType::CAN_RELEASE_MAGIC_SKILL, {.flag = false});
    RecoverEnergy(unit);
    unit.DoUniqueSkill();
}

bool StateUniqueSkill::Exit(AnimatorControl& unit)
{
    // Runs on every way out, a hit included; otherwise magic would stay locked after an
    // interrupted skill.
    unit.GetParent().NotifyStatusEvent(StatusEventType::CAN_RELEASE_MAGIC_SKILL, {.flag = true});
    return true;
}

bool StateMagic::Enter(AnimatorControl& unit)
{
    // Looked up here as well as in SkillState::Enter, to tell two refusals apart: a missing skill
    // is ordinary and stays silent, a missing clip is logged as an error.
    const auto skill = FindSkill(unit);
    if (!skill)
    {
        return false;
    }
    if (!SkillState::Enter(unit))
    {
        engine::Log::Error("[角色动作不存在！角色ID: {}, 动作名称：{}]", unit.GetParent().ModelId,
                           skill->GetEffectCfg()->ModelActionName);
        return false;
    }
    StartCommonCD(unit);
    return true;
}

static void RaiseForOwnSide(const Character& unit, eEnumBattleDownView event)
{
    // Casts of other camps raise nothing, so they neither open nor close the view.
    if (unit.m_playerCamp == ePlayerCamp::Me)
    {
        UIEventMgr::Raise(event);
    }
}

void StateMagic::Execute(AnimatorControl& unit)
{
    Character& caster = unit.GetParent();
    // Mirrors StateUniqueSkill: the charge is reset before energy is recovered, and the other kind
    // of skill is locked until Exit.
    caster.fightForceControl->ResetMagicPercent();
    caster.NotifyStatusEvent(StatusEventType::CAN_RELEASE_UNIQUE_SKILL, {.flag = false});
    RecoverEnergy(unit);
    caster.HideWeapon();
    caster.DoMagicShowAnim();
    unit.DoMagic();
    RaiseForOwnSide(caster, eEnumBattleDownView::showMagic);
}

bool StateMagic::Exit(AnimatorControl& unit)
{
    Character& caster = unit.GetParent();
    // Undoes Execute step by step: weapon, magic animation, lock and view. Anything new that
    // Execute changes for the cast needs its counterpart here.
    caster.ShowWeapon();
    caster.DoMagicIdle();
    caster.NotifyStatusEvent(StatusEventType::CAN_RELEASE_UNIQUE_SKILL, {.flag = true});
    RaiseForOwnSide(caster, eEnumBattleDownView::closeMagic);
    return true;
}

bool StateBattleStartSkill::Enter(AnimatorControl& unit)
{
    if (!FindSkill(unit))
    {
        return false;
    }
    // += keeps the removals already gathered for other units; a plain assignment would lose them.
    m_cancleAction += unit.GetParent().statusControl->AddStatus(RoleStatusEnum::RELEASE_START_SKILL);
    // Raised after the status is set, so that whoever looks for targets anew finds it in place.
    // Exit keeps the same order with the removal.
    UIEventMgr::Raise(eAIEvent::ANEW_FIND_VIEW_TARGET);
    return SkillState::Enter(unit);
}

void StateBattleStartSkill::Execute(AnimatorControl& unit)
{
    RecoverEnergy(unit);
    unit.DoSkill(SkillType::StartSkill);
}

bool StateBattleStartSkill::Exit(AnimatorControl&)
{
    // The member is emptied before the action runs, so the same removals aren't run again by the
    // next unit that leaves.
    std::exchange(m_cancleAction, {})();
    UIEventMgr::Raise(eAIEvent::ANEW_FIND_VIEW_TARGET);
    return true;
}

void StateBeginBattleSkill::Execute(AnimatorControl& unit)
{
    // Enter is inherited from SkillState and no cooldown is started, unlike for unique skills and
    // magic.
    RecoverEnergy(unit);
    unit.DoSkill(SkillType::BeginBattleSkill);
}
