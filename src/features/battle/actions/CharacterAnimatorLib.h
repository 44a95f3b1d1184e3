#pragma once

#include "engine/bt/TreeShape.h"

#include <cstdint>

/// The trees by which units act.
namespace CharacterAnimatorLib
{

enum class ActionType : int32_t
{
    Attack = 1,
    AutoSkill,
    BeginBattleSkill,
    ChantBegin,
    ChantLoop,
    ChantLoopCheck,
    ChantRelease,
    Die,
    Dismiss,
    Enter,
    ForcePlay,
    GuideBegin,
    GuideLoop,
    GuideLoopCheck,
    GuideRelease,
    Hide,
    Hurt,
    Idle,
    IsChant,
    IsGuide,
    IsNormal,
    Magic,
    NormalRelease,
    Repeat,
    Run,
    RunningCheck,
    SkillEnd,
    StartSkill,
    TransferCheck,
    UniqueSkill,
    Win,
};

/// From state to state.
extern const engine::TreeShape Actions;
/// One release of a skill, in one of three ways.
extern const engine::TreeShape Attack;
extern const engine::TreeShape Normal;
extern const engine::TreeShape Chant;
extern const engine::TreeShape Guide;

} // namespace CharacterAnimatorLib
