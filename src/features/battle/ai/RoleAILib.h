#pragma once

#include "engine/bt/TreeShape.h"

#include <cstdint>

/// The trees by which units decide.
namespace RoleAILib
{

enum class ActionType : int32_t
{
    AddCDCount = 1,
    AutoAttack,
    AutoMagic,
    AutoUniqueSkill,
    BattleFinish,
    Check,
    CheckCommonCD,
    CheckEnemyCount,
    CheckHold,
    CheckLife,
    CheckTime,
    ConditionPassed,
    DoBeginBattleSkill,
    DoHold,
    DoStartSkill,
    Enter,
    EnterFinish,
    EventTrigger,
    FindInviewTarget,
    Finish,
    Hide,
    InAttackRange,
    InBattle,
    IsDie,
    NormalAttack,
    OutOfBattle,
    ResetCommonCD,
    Retarget,
    RunforBattle,
    RunForTarget,
    SkillAttack,
    UniqueSkill,
};

// Parts of the others: when to attack, and a monster's own conditions.
extern const engine::TreeShape AutoAttack;
extern const engine::TreeShape EventTrigger;

extern const engine::TreeShape Npc;
extern const engine::TreeShape Player;
extern const engine::TreeShape PVP;
extern const engine::TreeShape RunSummon;

} // namespace RoleAILib
