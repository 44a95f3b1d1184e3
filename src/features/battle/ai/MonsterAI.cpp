/*
 * Init hides the monster, builds its agent and subscribes to the battle's start and end, which
 * switch its status. Frames reach the agent only while that status is Inbattle and the monster can
 * act.
 */
#include "battle/ai/MonsterAI.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/ai/ConditionChecker.h"
#include "battle/ai/NpcAIAgent.h"
#include "battle/units/Character.h"

using BattleEnums::eUnitBattleStatus;

COMPONENT_TYPE(MonsterAI)
{
    type.Field("aIGroupId", &MonsterAI::aIGroupId);
}

MonsterAI::MonsterAI() = default;

MonsterAI::~MonsterAI() = default;

void MonsterAI::Init(Character& unit)
{
    m_monster = &unit;
    BehaviourCommandControl::ExecuteHideCommand(unit);
    // The delay of 0 makes the agent draw one by chance.
    m_npcAIAgent = std::make_unique<NpcAIAgent>(unit, ConditionChecker::OfGroup(aIGroupId), 0.0f, true);
    WatchDeath(unit);
    if (unit.m_playerType == ePlayerType::MONSTER_LARGE_BOSS)
    {
        // A large boss doesn't wait for IN_BATTLE; its agent ticks from the first frame on which
        // it can act.
        unit.m_status = eUnitBattleStatus::Inbattle;
    }
    BattleEventRegisterControl& events = unit.GetBattle().events;
    m_listeners += events.Register(BattleEvent::IN_BATTLE, [&unit] { unit.m_status = eUnitBattleStatus::Inbattle; });
    m_listeners += events.Register(BattleEvent::OUT_BATTLE, [&unit] { unit.m_status = eUnitBattleStatus::Outbattle; });
}

void MonsterAI::Reset()
{
    // There is no agent before Init, and then there are no skills to replace.
    if (m_npcAIAgent)
    {
        m_npcAIAgent->ReplaceSkillBox();
    }
}

void MonsterAI::OnUpdate(float deltaTime)
{
    if (m_monster && m_monster->m_status == eUnitBattleStatus::Inbattle && CanAct(*m_monster))
    {
        m_npcAIAgent->Tick(deltaTime);
    }
}
