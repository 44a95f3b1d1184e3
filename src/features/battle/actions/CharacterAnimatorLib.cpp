/*
 * Describes, as constants, the behaviour trees that units run. Each tree pairs a nest of nodes
 * with a flat list of the actions they use, and a TreeShape binds the two under a name. The nodes
 * hold only action numbers, so the work is done by whichever TreeActor answers TickAction. Attack
 * is put together from the Normal, Chant and Guide shapes, which can also be used alone.
 */
#include "battle/actions/CharacterAnimatorLib.h"

using namespace engine::TreeNodes;

namespace CharacterAnimatorLib
{
namespace
{
// The casts give all elements one type, so std::array can deduce both type and length. With no
// argument there is nothing to deduce from, and it doesn't compile.
template <class... Actions>
constexpr auto Numbers(Actions... actions)
{
    return std::array{static_cast<int32_t>(actions)...};
}

// Holds each action of the nodes below once, though in another order than the tree. An action
// added to the nodes belongs here too.
constexpr auto ActionsActions =
    Numbers(ActionType::Run, ActionType::UniqueSkill, ActionType::AutoSkill, ActionType::Idle, ActionType::Die,
            ActionType::Hide, ActionType::Enter, ActionType::TransferCheck, ActionType::Repeat, ActionType::Hurt,
            ActionType::Win, ActionType::Magic, ActionType::Dismiss, ActionType::Attack, ActionType::StartSkill,
            ActionType::ForcePlay, ActionType::BeginBattleSkill);
// Not turns the answer of TransferCheck round, so the guard lets the selector run while that check
// fails. The leading numbers differ within one tree, here 0 to 20, but come again in other trees.
constexpr auto ActionsNodes =
    Repeat(10,
           Guard(12, Not(9, ActionType::TransferCheck),
                 Selector(8, Action(19, ActionType::ForcePlay), Action(5, ActionType::Hide),
                          Action(6, ActionType::Enter), Action(0, ActionType::Run), Action(3, ActionType::Idle),
                          Action(4, ActionType::Die), Action(16, ActionType::Dismiss),
                          Selector(7, Action(17, ActionType::Attack), Action(1, ActionType::UniqueSkill),
                                   Action(2, ActionType::AutoSkill), Action(15, ActionType::Magic),
                                   Action(18, ActionType::StartSkill), Action(20, ActionType::BeginBattleSkill)),
                          Action(13, ActionType::Hurt), Action(14, ActionType::Win))),
           Action(11, ActionType::Repeat));

constexpr auto NormalActions =
    Numbers(ActionType::RunningCheck, ActionType::SkillEnd, ActionType::IsNormal, ActionType::NormalRelease);
// IsNormal stands first so that another kind of skill fails the sequence before anything is
// released.
constexpr auto NormalNodes = Sequence(0, Action(1, ActionType::IsNormal), Action(2, ActionType::NormalRelease),
                                      Action(3, ActionType::RunningCheck), Action(4, ActionType::SkillEnd));

constexpr auto ChantActions =
    Numbers(ActionType::IsChant, ActionType::ChantBegin, ActionType::RunningCheck, ActionType::ChantLoop,
            ActionType::ChantLoopCheck, ActionType::ChantRelease, ActionType::SkillEnd);
// Three phases in a row: begin, loop, release. The first and last are each followed by
// RunningCheck, the loop by a check of its own.
constexpr auto ChantNodes =
    Sequence(0, Action(1, ActionType::IsChant),
             Sequence(2, Action(3, ActionType::ChantBegin), Action(4, ActionType::RunningCheck)),
             Sequence(5, Action(6, ActionType::ChantLoop), Action(7, ActionType::ChantLoopCheck)),
             Sequence(8, Action(9, ActionType::ChantRelease), Action(10, ActionType::RunningCheck),
                      Action(11, ActionType::SkillEnd)));

constexpr auto GuideActions =
    Numbers(ActionType::RunningCheck, ActionType::SkillEnd, ActionType::IsGuide, ActionType::GuideBegin,
            ActionType::GuideLoop, ActionType::GuideLoopCheck, ActionType::GuideRelease);
constexpr auto GuideNodes =
    Sequence(0, Action(1, ActionType::IsGuide),
             Sequence(2, Action(3, ActionType::GuideBegin), Action(4, ActionType::RunningCheck)),
             Sequence(5, Action(6, ActionType::GuideLoop), Action(7, ActionType::GuideLoopCheck)),
             Sequence(8, Action(9, ActionType::GuideRelease), Action(10, ActionType::RunningCheck),
                      Action(11, ActionType::SkillEnd)));

// The union of the three lists above, as the nodes of Attack only refer to those trees.
// RunningCheck and SkillEnd are shared, so 4, 7 and 7 actions make 14.
constexpr auto AttackActions =
    Numbers(ActionType::IsChant, ActionType::ChantBegin, ActionType::RunningCheck, ActionType::ChantLoop,
            ActionType::ChantLoopCheck, ActionType::ChantRelease, ActionType::SkillEnd, ActionType::IsNormal,
            ActionType::NormalRelease, ActionType::IsGuide, ActionType::GuideBegin, ActionType::GuideLoop,
            ActionType::GuideLoopCheck, ActionType::GuideRelease);
} // namespace

// The header's extern declarations give these constants external linkage; a constexpr variable
// without one would be visible in this file alone.
constexpr engine::TreeShape Actions{"Actions", ActionsNodes, ActionsActions};
constexpr engine::TreeShape Normal{"Normal", NormalNodes, NormalActions};
constexpr engine::TreeShape Chant{"Chant", ChantNodes, ChantActions};
constexpr engine::TreeShape Guide{"Guide", GuideNodes, GuideActions};

namespace
{
// Each referred tree begins with its own Is check, so a skill of another kind falls through to the
// next reference.
constexpr auto AttackNodes = Selector(0, Reference(2, Normal), Reference(1, Chant), Reference(3, Guide));
}
constexpr engine::TreeShape Attack{"Attack", AttackNodes, AttackActions};

} // namespace CharacterAnimatorLib
