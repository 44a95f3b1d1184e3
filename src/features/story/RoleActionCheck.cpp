/*
 * Watches a plot's actor for two goals, a place to reach and an action to finish, and puts him
 * back into the idle state when either is met. The setters arm a goal; OnFrame tests both and
 * drops one once it is met, so that idle starts only once for it. Nothing here moves him.
 */
#include "story/RoleActionCheck.h"

#include "engine/anim/Animator.h"
#include "story/PlotPlayMgr.h"

using engine::Animator;

COMPONENT_TYPE(RoleActionCheck) {}

namespace
{
constexpr const char* Idle = "idle";
}

void RoleActionCheck::SetMoveDesPosition(engine::Vec3 place, eDirection side)
{
    m_desPosition = place;
    modelDictionary = side;
}

void RoleActionCheck::SetPlayAction(const std::string& action, bool isWatched)
{
    m_curActionName = isWatched ? action : std::string();
    if (auto* const animator = Owner()->GetInSubtree<Animator>())
    {
        animator->Play(action);
    }
}

void RoleActionCheck::OnFrame()
{
    CheckPlace();
    CheckAction();
}

void RoleActionCheck::CheckPlace()
{
    constexpr float CloseEnough = 0.1f;
    if (!m_desPosition || glm::distance(Owner()->Position(), *m_desPosition) >= CloseEnough)
    {
        return;
    }
    m_desPosition.reset();
    if (auto* const animator = Owner()->GetInSubtree<Animator>())
    {
        constexpr float ShareOfState = 0.2f;
        animator->CrossFadeByShare(Idle, ShareOfState);
    }
    PlotPlayMgr::RotateRoleFace(*Owner(), modelDictionary == eDirection::Right ? -90 : 90);
}

void RoleActionCheck::CheckAction()
{
    if (m_curActionName.empty())
    {
        return;
    }
    if (m_curActionName == Idle || m_curActionName == "run")
    {
        m_curActionName.clear(); // these have no end
        return;
    }
    auto* const animator = Owner()->GetInSubtree<Animator>();
    const engine::AnimatorState state = animator ? animator->Current() : engine::AnimatorState();
    // Until the animator has switched to the action, the name doesn't match and the watch goes on.
    // normalizedTime counts lengths of the clip, so 1 is its end.
    if (state.Is(m_curActionName) && !state.loop && state.normalizedTime > 1)
    {
        animator->Play(Idle);
        m_curActionName.clear();
    }
}
