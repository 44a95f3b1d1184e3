/*
 * Decides by a behaviour tree when a fleeing summon runs, dies or disappears. Tick runs the tree,
 * which calls back into TickAction for each step. The speed and the area that counts as visible
 * are fixed at construction and stay the same for the whole run.
 */
#include "battle/ai/RunSummonAIAgent.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/ai/RoleAILib.h"
#include "battle/units/BattleUtil.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "engine/base/Device.h"
#include "engine/scene/Camera.h"

using engine::TreeResult;
using RoleAILib::ActionType;

/// A little more than the screen: it comes from the right, and may jump.
static engine::Rect SeenArea()
{
    // On a screen 1000 pixels wide the area reaches from 0 to 1200, so a unit at 1100 still counts
    // as seen, while one past the left edge, at -1, does not. The huge height keeps a jump from
    // counting as an exit.
    constexpr float Width = 1.2f;
    constexpr float Height = 2147483648.0f;
    return {0, 0, static_cast<float>(engine::Device::ScreenWidth()) * Width, Height};
}

RunSummonAIAgent::RunSummonAIAgent(Character& unit, Character& parent, float minSpeed, float maxSpeed)
    : m_unit(unit), m_parent(&parent), m_tree(RoleAILib::RunSummon, *this), m_screenRect(SeenArea()),
      m_speed(BattleUtil::Random(minSpeed, maxSpeed))
{
}

TreeResult RunSummonAIAgent::Tick()
{
    return m_tree.Tick();
}

TreeResult RunSummonAIAgent::TickAction(int32_t action, engine::Tree& tree)
{
    switch (static_cast<ActionType>(action))
    {
    case ActionType::Check:
        return Check();
    case ActionType::IsDie:
        return m_unit.IsDie() ? TreeResult::Success : TreeResult::Failure;
    case ActionType::RunForTarget:
        BehaviourCommandControl::ExecuteSummmonRunCommand(m_unit, {-1, 0, 0}, m_speed);
        return TreeResult::Success;
    case ActionType::Finish:
        // The step succeeds only when the unit is out of view.
        return IsOnScreen() ? TreeResult::Failure : TreeResult::Success;
    case ActionType::Hide:
        m_unit.DestroyUnit();
        m_unit.GetBattle().units.RemoveUnit(m_unit);
        return TreeResult::Success;
    default:
        return TreeActor::TickAction(action, tree);
    }
}

TreeResult RunSummonAIAgent::Check()
{
    // An empty reference to the summoner counts like a dead one.
    if (m_parent && !m_parent->IsDie())
    {
        return TreeResult::Success;
    }
    BehaviourCommandControl::ExecuteRunSummonDieCommand(m_unit);
    return TreeResult::Failure;
}

bool RunSummonAIAgent::IsOnScreen() const
{
    const engine::Camera* camera = BattleHooks::Instance().mainCamera();
    return camera && m_screenRect.Contains(engine::Vec2(camera->WorldToScreen(m_unit.Position())));
}
