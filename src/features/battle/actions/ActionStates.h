#pragma once

#include "battle/actions/IStateBase.h"
#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <memory>
#include <span>

class SkillCfgWraper;

/// A way out of a state. The states name each other, so each is made when it is first needed.
struct FSMTransition
{
    CharacterEvent battleEvent{};
    IStateBase* (*nextState)() = nullptr;
};
template <class State>
IStateBase* To()
{
    return &State::Instance();
}

/// A state with its ways out.
class ActionState : public IStateBase
{
public:
    bool Enter(AnimatorControl&) override { return true; }
    bool Exit(AnimatorControl&) override { return true; }
    IStateBase* tranfer(CharacterEvent event) final;
    CharacterEvent getState() const final { return m_state; }

protected:
    ActionState(CharacterEvent state, std::span<const FSMTransition> transitionList)
        : m_state(state), m_transitionList(transitionList)
    {
    }

private:
    const CharacterEvent m_state;
    const std::span<const FSMTransition> m_transitionList;
};

class StateIdle : public ActionState, public Singleton<StateIdle>
{
public:
    StateIdle();
    void Execute(AnimatorControl& unit) override;
    bool Exit(AnimatorControl& unit) override;
};

class StateRun : public ActionState, public Singleton<StateRun>
{
public:
    StateRun();
    bool Enter(AnimatorControl& unit) override;
    void Execute(AnimatorControl& unit) override;
    bool Exit(AnimatorControl& unit) override;
};

class StateHurt : public ActionState, public Singleton<StateHurt>
{
public:
    StateHurt();
    void Execute(AnimatorControl& unit) override;
};

/// Out of sight until its entrance.
class StateHide : public ActionState, public Singleton<StateHide>
{
public:
    StateHide();
    bool Enter(AnimatorControl& unit) override;
    void Execute(AnimatorControl& unit) override;
};

/// Its entrance, during which nobody can aim at it.
class StateEnter : public ActionState, public Singleton<StateEnter>
{
public:
    StateEnter();
    bool Enter(AnimatorControl& unit) override;
    void Execute(AnimatorControl& unit) override;
    bool Exit(AnimatorControl& unit) override;
};

/// Plays the clip that was noted for the unit.
class StateForcePlay : public ActionState, public Singleton<StateForcePlay>
{
public:
    StateForcePlay();
    bool Enter(AnimatorControl& unit) override;
    void Execute(AnimatorControl& unit) override;
};

class StateWin : public ActionState, public Singleton<StateWin>
{
public:
    StateWin();
    bool Enter(AnimatorControl& unit) override;
    void Execute(AnimatorControl& unit) override;
    bool Exit(AnimatorControl& unit) override;
};

class StateDie : public ActionState, public Singleton<StateDie>
{
public:
    StateDie();
    void Execute(AnimatorControl& unit) override;
    bool Exit(AnimatorControl& unit) override;
};

/// Dead, and taken from the field. Nothing follows.
class StateFinish : public ActionState, public Singleton<StateFinish>
{
public:
    StateFinish();
    void Execute(AnimatorControl& unit) override;
};

/// No event leads here.
class StateSkillEnter : public ActionState, public Singleton<StateSkillEnter>
{
public:
    StateSkillEnter();
    void Execute(AnimatorControl& unit) override;
};

// --- releases of skills

/// A unit can do it when it has the skill, and its model the skill's clip.
class SkillState : public ActionState
{
public:
    bool Enter(AnimatorControl& unit) override;

protected:
    SkillState(CharacterEvent state, SkillType type, std::span<const FSMTransition> transitionList)
        : ActionState(state, transitionList), m_type(type)
    {
    }

    /// May be none.
    std::shared_ptr<SkillCfgWraper> FindSkill(const AnimatorControl& unit) const;
    /// What the release gives the unit.
    void RecoverEnergy(const AnimatorControl& unit) const;
    /// Until then the unit uses no other skill by itself.
    void StartCommonCD(const AnimatorControl& unit) const;

private:
    const SkillType m_type;
};

class StateNormalAttack : public SkillState, public Singleton<StateNormalAttack>
{
public:
    StateNormalAttack();
    bool Enter(AnimatorControl& unit) override;
    void Execute(AnimatorControl& unit) override;
};

class StateAutoSkill : public SkillState, public Singleton<StateAutoSkill>
{
public:
    StateAutoSkill();
    void Execute(AnimatorControl& unit) override;
};

class StateUniqueSkill : public SkillState, public Singleton<StateUniqueSkill>
{
public:
    StateUniqueSkill();
    bool Enter(AnimatorControl& unit) override;
    void Execute(AnimatorControl& unit) override;
    bool Exit(AnimatorControl& unit) override;
};

class StateMagic : public SkillState, public Singleton<StateMagic>
{
public:
    StateMagic();
    bool Enter(AnimatorControl& unit) override;
    void Execute(AnimatorControl& unit) override;
    bool Exit(AnimatorControl& unit) override;
};

class StateBattleStartSkill : public SkillState, public Singleton<StateBattleStartSkill>
{
public:
    StateBattleStartSkill();
    bool Enter(AnimatorControl& unit) override;
    void Execute(AnimatorControl& unit) override;
    bool Exit(AnimatorControl& unit) override;

private:
    RemovalAction m_cancleAction; // for all units in this state: the first one to leave runs it
};

class StateBeginBattleSkill : public SkillState, public Singleton<StateBeginBattleSkill>
{
public:
    StateBeginBattleSkill();
    void Execute(AnimatorControl& unit) override;
};
