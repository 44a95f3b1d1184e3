/*
 * Drives a summon that carries a treasure model and flees with it. Init shows the treasure,
 * listens for the unit's death and entrance, hides the unit, builds the agent and at last issues
 * the enter command. Updates do nothing until the entrance event opens the gate; after that each
 * one ticks the agent's tree. Death hides the treasure and starts an escape run.
 */
#include "battle/ai/RunSummonAI.h"

#include "battle/actions/AnimatorControl.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/ai/RunSummonAIAgent.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/skills/TargetControl.h"
#include "battle/units/Character.h"
#include "tables/battle/BattleTables.h"
#include "ui/SceneObjectExtension.h"

COMPONENT_TYPE(RunSummonAI) {}

RunSummonAI::RunSummonAI() = default;

RunSummonAI::~RunSummonAI() = default;

void RunSummonAI::Init(Character& unit, Character& parent, float minSpeed, float maxSpeed)
{
    m_unit = &unit;
    ShowTreasure();
    // Both listeners are in place before the enter command below, so an event raised while it runs
    // isn't missed.
    m_listeners += unit.AddStatusEvent(StatusEventType::DIE,
                                       [this](const StatusEventArgs&)
                                       {
                                           OnDie();
                                           return std::nullopt;
                                       });
    m_listeners += unit.AddStatusEvent(StatusEventType::ENTER,
                                       [this](const StatusEventArgs& arguments)
                                       {
                                           // Entrance events that carry the flag are ignored; one
                                           // without it sets the unit free to run.
                                           if (!arguments.flag)
                                           {
                                               OnEntered();
                                           }
                                           return std::nullopt;
                                       });
    BehaviourCommandControl::ExecuteHideCommand(unit);
    m_summonAIAgent = std::make_unique<RunSummonAIAgent>(unit, parent, minSpeed, maxSpeed);
    BehaviourCommandControl::ExecuteEnterSkillCommand(unit);
}

// Needs m_unit, which Init sets just before. Without a table row m_treasure stays null.
void RunSummonAI::ShowTreasure()
{
    constexpr const char* Treasure = "4";
    const auto row = CONFIG_battle::Drop::GetByKey(Treasure);
    m_treasure = row ? SceneObjectExtension::FindCom(m_unit->Owner(), row->modelPath) : nullptr;
    SceneObjectExtension::FastVisible(m_treasure.Get(), true);
}

void RunSummonAI::OnUpdate(float)
{
    if (m_canTick && m_unit)
    {
        m_summonAIAgent->Tick();
    }
}

void RunSummonAI::OnDie()
{
    constexpr float EscapeSpeed = 5.5f;
    SceneObjectExtension::FastVisible(m_treasure.Get(), false);
    if (const auto animator = m_unit->animatorControl)
    {
        animator->SetRunSpeed(EscapeSpeed);
        animator->SetRunMoveType(MoveControl::MoveType::MOVE_TO_DIRECTION);
        animator->SetRunDirection(m_unit->Owner()->Forward());
        m_unit->targetControl->FaceTarget(animator->GetRunTargetPosition());
        animator->DoEscape();
    }
}

void RunSummonAI::OnEntered()
{
    // Only the height changes: a unit at (3, 2, 1) lands on (3, 0, 1).
    engine::Vec3 ground = m_unit->Owner()->LocalPosition();
    ground.y = 0;
    m_unit->Owner()->SetLocalPosition(ground);
    m_canTick = true;
}
