/*
 * Turns events of the battle into buffs for units. Each listener first reads its settings in
 * InitData, and HandleData then weighs each event against them and against what the listener
 * remembers, such as counters, thresholds or steps reached. When the condition holds, the buffs go
 * out through ListenerUtil or BuffUtil at the level of the skill. Reading an argument moves on to
 * the next, so the order of reads in InitData is the order of the configured values and must not
 * be changed alone.
 */
#include "battle/rules/BuffListeners.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/BuffUtil.h"
#include "battle/rules/DamageStatistics.h"
#include "battle/rules/ListenerArguments.h"
#include "battle/rules/ListenerChecker.h"
#include "battle/rules/ListenerUtil.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "core/UIEventMgr.h"
#include "util/Numbers.h"

#include <algorithm>

// --- after skills

void SkillTriggerBuffers::InitData(ListenerArguments& arguments)
{
    m_skillCount.needed = arguments.Int();
    m_skillId = arguments.Text();
    m_buffers = ReadBuffers(arguments);
}

void SkillTriggerBuffers::HandleData(const TriggerDataEvent& event)
{
    // Events of other skills stop here, so they neither advance the counter nor take buffs back.
    if (!ListenerChecker::IsMeant(m_skillId, event.skillId))
    {
        return;
    }
    Character& attacker = Need(event.attacker);
    if (event.Type == TriggerTypes().front())
    {
        // Only events of the first type count. The flag stays unset until a turn is complete, so
        // there is nothing to take back before that.
        if (m_skillCount.CountUp())
        {
            ListenerUtil::ListenerTriggerBuffs(attacker, event.target, Cfg(), m_buffers, Input().Level);
            m_isTrigger = true;
        }
    }
    else if (std::exchange(m_isTrigger, false))
    {
        // The condition has already cleared the flag, so a second event of this kind removes
        // nothing until buffs have been given again.
        ListenerUtil::ListenerTrigger(attacker, event.target, Cfg(),
                                      [this](Character& unit)
                                      {
                                          // RemoveBuffer takes one stack from an adding buff that
                                          // has several and ends any other.
                                          ListenerUtil::ForEachBuffer(
                                              unit, m_buffers, Input().Level,
                                              [](BuffMgr& buffs, const Buffer& buffer, const auto& cfg)
                                              { buffs.RemoveBuffer(buffer, cfg); });
                                      });
    }
}

// --- with time

void IntervalTimeTriggerBuffers::InitData(ListenerArguments& arguments)
{
    m_intervalTime = static_cast<float>(arguments.Int());
    m_buffers = ReadBuffers(arguments);
}

void IntervalTimeTriggerBuffers::HandleData(const TriggerDataEvent& event)
{
    m_currentIntervalTime += event.value;
    if (m_currentIntervalTime >= m_intervalTime)
    {
        // Starts again from zero and drops the excess: with an interval of 3, a sum of 3.1 gives
        // the buffs once, and the next interval starts at 0, not at 0.1. One event gives them at
        // most once, however large its value.
        m_currentIntervalTime = 0;
        ListenerUtil::ListenerTriggerBuffs(Need(event.unit), nullptr, Cfg(), m_buffers, Input().Level);
    }
}

// --- by life

void AttriChangeTriggerBuffers::InitData(ListenerArguments& arguments)
{
    m_triggerType = arguments.Value<eTriggerType>();
    // The inner Int() runs first and reads how many parameters follow; without it the buffers
    // after them couldn't be told apart.
    m_triggerParams = arguments.Ints(arguments.Int());
    m_buffers = ReadBuffers(arguments);
}

void AttriChangeTriggerBuffers::HandleData(const TriggerDataEvent& event)
{
    if (event.Type == eTriggerDataType::HP_CHANGE)
    {
        Character& changed = Need(event.unit);
        // The unit whose life changed is the grantor, but the percentages below are those of each
        // unit that the trigger passes in.
        ListenerUtil::ListenerTrigger(changed, nullptr, Cfg(), [&](Character& unit) { OnHpChange(changed, unit); });
    }
}

void AttriChangeTriggerBuffers::OnHpChange(Character& changed, Character& unit)
{
    const FightForce& sheet = unit.Force();
    switch (m_triggerType)
    {
    case eTriggerType::RISE_AND_FALL:
    {
        // The first parameter is the percentage of life per stack. With life 500 and 400 left,
        // lost is 100 * 100 / 500 = 20, so a step of 10 asks for two stacks; healed to 450, it
        // asks for one. A step of 0 asks for none instead of dividing by zero, and a row without
        // parameters throws here.
        const int32_t step = m_triggerParams.at(0);
        // In whole numbers: as a float, the loss at 80 % falls short of 20.
        const int64_t lost = (sheet.life - sheet.curLife) * 100 / std::max<int64_t>(sheet.life, 1);
        ListenerUtil::AdjustBufferCount(step == 0 ? 0 : static_cast<int32_t>(lost / step), changed, unit, m_buffers,
                                        Input().Level);
        break;
    }
    case eTriggerType::EVERYTIME:
        // Forgets the thresholds that life has climbed back over, so they can give again. With
        // threshold 50, falling to 40 gives, rising to 60 forgets, and falling to 45 gives once
        // more. ONE_TIME skips this, so there a threshold gives once in the listener's lifetime.
        std::erase_if(m_recordData,
                      [percent = ToInt(sheet.HpPercent * 100)](int32_t threshold) { return percent >= threshold; });
        CheckThresholds(changed, unit);
        break;
    case eTriggerType::ONE_TIME:
        CheckThresholds(changed, unit);
        break;
    }
}

void AttriChangeTriggerBuffers::CheckThresholds(Character& changed, Character& unit)
{
    const int32_t percent = ToInt(unit.Force().HpPercent * 100);
    for (const int32_t threshold : m_triggerParams)
    {
        // One fall may pass several thresholds, and each gives the full set: with 80 and 50, a
        // drop from 90 to 40 adds the buffs twice.
        if (threshold >= percent && std::ranges::count(m_recordData, threshold) == 0)
        {
            // Recorded before the buffs go out, so that a change of life on the way would find the
            // threshold already used.
            m_recordData.push_back(threshold);
            BuffUtil::AddBuffsToTarget(&changed, unit, m_buffers, Input().Level);
        }
    }
}

// --- against a status

void AttackCertainStatusTriggerBuffers::InitData(ListenerArguments& arguments)
{
    m_skillCount.needed = arguments.Int();
    m_skillId = arguments.Text();
    m_statusType = arguments.Value<RoleStatusEnum>();
    m_statusParam = arguments.Text();
    m_buffers = ReadBuffers(arguments);
}

bool AttackCertainStatusTriggerBuffers::CountSkill(const TriggerDataEvent& event)
{
    // The skill is checked first, so that other skills don't advance the counter.
    return ListenerChecker::IsMeant(m_skillId, event.skillId) && m_skillCount.CountUp();
}

int32_t AttackCertainStatusTriggerBuffers::GetStatusCount(const Character* target) const
{
    return ListenerUtil::GetStatusCount(target, m_statusType, m_statusParam);
}

void AttackCertainStatusTriggerBuffers::HandleData(const TriggerDataEvent& event)
{
    // The count comes before the status, so a turn that falls on a target without the status is
    // spent and gives nothing.
    if (CountSkill(event) && GetStatusCount(event.target) > 0)
    {
        ListenerUtil::ListenerTriggerBuffs(Need(event.attacker), event.target, Cfg(), m_buffers, Input().Level);
    }
}

void AttackCertainStatusTriggerLimitedBuffers::HandleData(const TriggerDataEvent& event)
{
    const int32_t count = CountSkill(event) ? GetStatusCount(event.target) : 0;
    if (count == 0)
    {
        return;
    }
    Character& attacker = Need(event.attacker);
    ListenerUtil::ListenerTrigger(attacker, event.target, Cfg(),
                                  [&](Character& unit)
                                  {
                                      // The hit sets the stacks and the damage result takes as
                                      // many off again, so they last for that hit: a target with
                                      // the status twice means two stacks on, then two off.
                                      if (event.Type == eTriggerDataType::SKILL_HIT)
                                      {
                                          ListenerUtil::AdjustBufferCount(count, attacker, unit, Buffers(),
                                                                          Input().Level);
                                      }
                                      else if (event.Type == eTriggerDataType::SKILL_DAMAGE_RESULT)
                                      {
                                          ListenerUtil::RemoveStacks(count, unit, Buffers(), Input().Level);
                                      }
                                  });
}

// --- at the start

void StartFightTriggerBuffers::InitData(ListenerArguments& arguments)
{
    m_lifeType = arguments.Value<eLifeCircleType>();
    m_buffers = ReadBuffers(arguments);
}

void StartFightTriggerBuffers::HandleData(const TriggerDataEvent& event)
{
    // The death of any other unit is ignored; only the owner's ends the buffs.
    if (event.Type == eTriggerDataType::START_FIGHT)
    {
        OnStartFight();
    }
    else if (event.Type == eTriggerDataType::ROLE_DEAD && event.unit == &Input().Owner)
    {
        OnOwnerDead();
    }
}

void StartFightTriggerBuffers::OnStartFight()
{
    Character& owner = Input().Owner;
    ListenerUtil::ListenerTrigger(owner, nullptr, Cfg(),
                                  [&](Character& unit)
                                  {
                                      BuffUtil::AddBuffsToTarget(&owner, unit, m_buffers, Input().Level);
                                      // Only with FOLLOW_OWNER are the units remembered. Otherwise
                                      // the list stays empty and the owner's death changes
                                      // nothing.
                                      if (m_lifeType == eLifeCircleType::FOLLOW_OWNER)
                                      {
                                          m_followTargets.emplace_back(&unit);
                                      }
                                  });
}

void StartFightTriggerBuffers::OnOwnerDead()
{
    for (const engine::Ref<Character>& unit : m_followTargets)
    {
        // A unit may be gone before the owner dies, so each reference is tested first.
        // DisableBuffer then ends the buff whatever its stacks, where RemoveBuffer could leave
        // some.
        if (unit)
        {
            ListenerUtil::ForEachBuffer(*unit, m_buffers, Input().Level,
                                        [](BuffMgr& buffs, const Buffer& buffer, const auto&)
                                        { buffs.DisableBuffer(buffer); });
        }
    }
}

void ImmediatelyTriggerBuffers::InitData(ListenerArguments& arguments)
{
    // Gives the buffs while the settings are being read; nothing is kept, and no event is needed.
    ListenerUtil::ListenerTriggerBuffs(Input().Owner, nullptr, Cfg(), ReadBuffers(arguments), Input().Level);
}

// --- by the damage of a side

void TeamTotalDamageTriggerBuffers::InitData(ListenerArguments& arguments)
{
    m_camp = arguments.Value<ePlayerCamp>();
    // The rest of the row is pairs of damage and buffer. HandleData only walks forward and stops
    // at the first step not reached, so the amounts must ascend: a large one in front would hold
    // back those behind it.
    while (!arguments.IsAtEnd())
    {
        const int64_t damage = arguments.Long();
        m_steps.push_back({damage, arguments.Int()});
    }
    ListenerChecker::CheckBufferCount(Cfg(), m_steps.empty());
}

void TeamTotalDamageTriggerBuffers::HandleData(const TriggerDataEvent& event)
{
    if (event.Type != eTriggerDataType::TEAM_DAMAGE_CHANGE || Need(event.attacker).m_playerCamp != m_camp)
    {
        return;
    }
    // Raised before the next check, so that screens hear of the side Other too.
    UIEventMgr::Raise(eTeamTotalDamageEvent::UPDATE_VALUE);
    if (m_camp == ePlayerCamp::Other)
    {
        return; // its damage isn't counted
    }
    const int64_t total = GetTotalDamage();
    // One hit may pass several steps. With steps at 100, 200 and 500, a total that jumps from 50
    // to 250 gives two buffs and leaves m_index at 2.
    while (m_index < m_steps.size() && total >= m_steps[m_index].damage)
    {
        // The index moves on before the buff goes out, so that further damage caused by it
        // couldn't give the same step twice.
        const int32_t buffer = m_steps[m_index++].buffer;
        // The roles are swapped: the unit that was hit comes first, and the attacker stands as its
        // target.
        ListenerUtil::ListenerTriggerBuffs(Need(event.target), event.attacker, Cfg(), {buffer}, Input().Level);
        UIEventMgr::Raise(eTeamTotalDamageEvent::UPDATE_COUNT, static_cast<int32_t>(m_index));
    }
}

int64_t TeamTotalDamageTriggerBuffers::GetTotalDamage() const
{
    const DamageStatistics& damage = Input().Owner.GetBattle().campDamage;
    return m_camp == ePlayerCamp::Enemy ? damage.GetEnemyTeamTotalDamage() : damage.GetOutTeamTotalDamage();
}
