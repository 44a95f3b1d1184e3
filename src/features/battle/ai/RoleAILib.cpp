/*
 * Describes the decision trees as constant data; the agents run them and answer each action in
 * TickAction. A sequence goes on while its children succeed, and a selector stops at the first
 * child that does, so the order of children is the order of preference. Each tree comes with a
 * list of the actions it uses.
 */
#include "battle/ai/RoleAILib.h"

using namespace engine::TreeNodes;

namespace RoleAILib
{
namespace
{
using A = ActionType;

template <class... Actions>
constexpr auto Numbers(Actions... actions)
{
    // The array takes its size from the arguments, so a list needs at least one action.
    return std::array{static_cast<int32_t>(actions)...};
}

constexpr auto AutoAttackActions =
    Numbers(A::SkillAttack, A::NormalAttack, A::AddCDCount, A::CheckCommonCD, A::ResetCommonCD, A::EventTrigger,
            A::CheckHold, A::DoHold, A::Retarget, A::AutoUniqueSkill, A::AutoMagic);
// Holding and the common cooldown are settled before a target is chosen again. Then the first
// attack that succeeds ends the selector: magic, unique skill, event, skill, normal attack.
// ResetCommonCD comes last, so a pass without an attack doesn't start the cooldown anew.
constexpr auto AutoAttackNodes =
    Sequence(5, Selector(13, Action(8, A::CheckHold), Action(9, A::DoHold)), Action(3, A::AddCDCount),
             Action(4, A::CheckCommonCD), Action(10, A::Retarget),
             Selector(2, Action(12, A::AutoMagic), Action(11, A::AutoUniqueSkill), Action(7, A::EventTrigger),
                      Action(0, A::SkillAttack), Action(1, A::NormalAttack)),
             Action(6, A::ResetCommonCD));

constexpr auto EventTriggerActions =
    Numbers(A::CheckLife, A::CheckEnemyCount, A::CheckTime, A::ConditionPassed, A::UniqueSkill);
// The three checks have to report success even when their condition doesn't hold, or
// ConditionPassed would not be reached. Their outcome travels in the rows' passed flags.
constexpr auto EventTriggerNodes =
    Sequence(5, Sequence(0, Action(1, A::CheckLife), Action(2, A::CheckEnemyCount), Action(3, A::CheckTime)),
             Sequence(4, Action(6, A::ConditionPassed), Single(7, Action(8, A::UniqueSkill))));

constexpr auto NpcActions =
    Numbers(A::FindInviewTarget, A::InAttackRange, A::RunForTarget, A::AutoAttack, A::Enter, A::EnterFinish, A::Hide,
            A::OutOfBattle, A::BattleFinish, A::DoStartSkill, A::DoBeginBattleSkill);
// A monster in battle satisfies the first selector at once; another has to complete the entrance.
// InAttackRange stands in both last branches: out of range the first one runs, in range its
// negation fails and the second asks again before attacking.
constexpr auto NpcNodes = Sequence(
    17,
    Selector(16, Not(12, A::OutOfBattle),
             Sequence(9, Action(11, A::Hide), Action(0, A::FindInviewTarget), Action(8, A::Enter),
                      Action(10, A::EnterFinish), Action(18, A::DoStartSkill), Action(19, A::DoBeginBattleSkill))),
    Sequence(15, Not(13, A::BattleFinish), Action(14, A::FindInviewTarget),
             Selector(1, Sequence(2, Not(4, A::InAttackRange), Action(5, A::RunForTarget)),
                      Sequence(3, Action(6, A::InAttackRange), Action(7, A::AutoAttack)))));

constexpr auto PlayerActions = Numbers(A::FindInviewTarget, A::InAttackRange, A::RunForTarget, A::AutoAttack,
                                       A::DoStartSkill, A::DoBeginBattleSkill, A::RunforBattle, A::InBattle);
// RunforBattle guards the rest, so no target is looked for on the way. The target is found before
// the two opening skills because they aim at it.
constexpr auto PlayerNodes =
    Sequence(7, Action(3, A::RunforBattle),
             Sequence(5, Action(4, A::InBattle), Action(8, A::FindInviewTarget), Action(12, A::DoStartSkill),
                      Action(13, A::DoBeginBattleSkill),
                      Selector(6, Sequence(9, Not(10, A::InAttackRange), Action(2, A::RunForTarget)),
                               Sequence(0, Action(1, A::InAttackRange), Action(11, A::AutoAttack)))));

constexpr auto PVPActions = Numbers(A::FindInviewTarget, A::InAttackRange, A::RunForTarget, A::AutoAttack,
                                    A::DoStartSkill, A::DoBeginBattleSkill);
// The fighting part of the player's tree without its status checks, so units look for a target
// from the first pass.
constexpr auto PVPNodes =
    Sequence(6, Action(0, A::FindInviewTarget), Action(9, A::DoStartSkill), Action(10, A::DoBeginBattleSkill),
             Selector(5, Sequence(7, Not(1, A::InAttackRange), Action(2, A::RunForTarget)),
                      Sequence(8, Action(3, A::InAttackRange), Action(4, A::AutoAttack))));

constexpr auto RunSummonActions = Numbers(A::RunForTarget, A::Hide, A::Finish, A::Check, A::IsDie);
// When IsDie succeeds, the run is skipped and Finish and Hide follow; otherwise RunForTarget has
// to succeed first.
constexpr auto RunSummonNodes =
    Sequence(0, Action(5, A::Check), Selector(7, Action(6, A::IsDie), Action(1, A::RunForTarget)),
             Sequence(3, Action(2, A::Finish), Action(4, A::Hide)));
} // namespace

// These constants would be local to this file but for their extern declarations in the header,
// which therefore has to stay included.
constexpr engine::TreeShape AutoAttack{"AutoAttack", AutoAttackNodes, AutoAttackActions};
constexpr engine::TreeShape EventTrigger{"EventTrigger", EventTriggerNodes, EventTriggerActions};
constexpr engine::TreeShape Npc{"Npc", NpcNodes, NpcActions};
constexpr engine::TreeShape Player{"Player", PlayerNodes, PlayerActions};
constexpr engine::TreeShape PVP{"PVP", PVPNodes, PVPActions};
constexpr engine::TreeShape RunSummon{"RunSummon", RunSummonNodes, RunSummonActions};

} // namespace RoleAILib
