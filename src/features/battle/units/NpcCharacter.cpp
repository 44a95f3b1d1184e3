/*
 * Runs an unseen unit from a fresh start through its frames to its end. InitData must come first,
 * since OnUpdate and DestroyUnit use the managers it makes without checking them. It also enters
 * the unit in the battle's status pool, and DestroyUnit takes it out again.
 */
#include "battle/units/NpcCharacter.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/ListenerControl.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/skills/SkillMgr.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/ShaderControl.h"

COMPONENT_TYPE(NpcCharacter)
{
    type.Group(engine::FrameGroup::Units);
}

void NpcCharacter::InitData(Battle& battle)
{
    Join(battle);
    UUID = Id;
    TemplateId.clear();
    m_playerType = ePlayerType::INVISIBLE_NPC;
    m_status = BattleEnums::eUnitBattleStatus::Inbattle;
    m_liveTimeCount = 0; // its object may have served before
    // Both managers are made anew, so skills and buffs from an earlier use of this object don't
    // carry over.
    m_SkillMgr = std::make_shared<SkillMgr>(*this);
    m_BuffMgr = std::make_shared<BuffMgr>(*this);
    listenerControl = std::make_unique<ListenerControl>();
    fightForceControl = std::make_unique<FightForceControl>(battle);
    statusControl = std::make_unique<RoleStatusControl>(battle);
    m_ShaderControl = std::make_shared<ShaderControl>(nullptr);
    battle.statusPool.Add(*this);
}

void NpcCharacter::OnUpdate(float frameTime)
{
    m_liveTimeCount += frameTime;
    m_SkillMgr->OnUpdate();
    m_BuffMgr->OnUpdate();
    listenerControl->Update(frameTime);
}

void NpcCharacter::DestroyUnit()
{
    m_BuffMgr->DisableAllBuffers();
    m_SkillMgr->DestroyAllEffect();
    GetBattle().statusPool.Remove(*this);
}

bool NpcCharacter::IsExpired() const
{
    // A new unit is empty too, so without the minimum age it would expire before a skill could use
    // it. With 10, one that is empty at 10.0 still stays, and at 10.1 it may go. One in use for 15
    // expires as soon as its last skill and buff are gone.
    return !m_SkillMgr || !m_BuffMgr ||
           (m_liveTimeCount > minAliveTime && m_SkillMgr->IsEmpty() && m_BuffMgr->IsEmpty());
}
