/*
 * Turns battle events into the effects of passive skills. InitData reads a listener's settings
 * from its arguments, one after the other, so the order of the reads is the layout of the row.
 * HandleData then drops events that are not meant, counts or adds up where the listener needs it,
 * and lets ListenerUtil find the units and give buffs or run an action on them. Counters, damage
 * totals and a replaced skill's id live in the listener from one event to the next. The two
 * listeners that work with eAttriOperation share Operate for the change of life or energy.
 */
#include "battle/rules/OperationListeners.h"

#include "battle/BattleHooks.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/DamageUtil.h"
#include "battle/rules/EnergyUtil.h"
#include "battle/rules/ListenerArguments.h"
#include "battle/rules/ListenerChecker.h"
#include "battle/rules/ListenerUtil.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/UnitLabels.h"
#include "tables/role/SkillCfg.h"
#include "util/Numbers.h"

#include <algorithm>
#include <utility>

// The dealer and the label matter only for REDUCE_HP; the other operations know just the unit and
// the amount. Energy is narrowed with ToInt, as its functions are not given the 64 bits that life
// gets.
static void Operate(eAttriOperation operation, Character& dealer, Character& unit, int64_t amount,
                    const std::string& damageLabel = {})
{
    switch (operation)
    {
    case eAttriOperation::REDUCE_HP:
        DamageUtil::OnReduceHp(&dealer, unit, amount, damageLabel);
        break;
    case eAttriOperation::RECOVER_HP:
        DamageUtil::OnRecoverHp(unit, amount);
        break;
    case eAttriOperation::REDUCE_SP:
        EnergyUtil::OnReduceSp(unit, ToInt(static_cast<double>(amount)));
        break;
    case eAttriOperation::RECOVER_SP:
        EnergyUtil::OnRecoverSp(unit, ToInt(static_cast<double>(amount)), false);
        break;
    }
}

static int64_t PercentOf(float value, int32_t percent)
{
    // The percent becomes a float before the division, since 20 / 100 in whole numbers would be 0.
    // A value of 250 with 20 percent gives 50.
    return ToInt<int64_t>(value * (static_cast<float>(percent) / 100));
}

// --- when hit

void AttackedTriggerOperation::InitData(ListenerArguments& arguments)
{
    m_attackedCount.needed = arguments.Int();
    m_operationType = arguments.Value<eOperationType>();
    // Takes all that is left, so it has to be read last: ids of buffs for NEW_BUFFERS, the percent
    // for PERCENT_TURN_THE_BLADE.
    m_operationParams = arguments.OtherInts();
    ListenerChecker::CheckBufferCount(Cfg(),
                                      m_operationType == eOperationType::NEW_BUFFERS && m_operationParams.empty());
}

void AttackedTriggerOperation::HandleData(const TriggerDataEvent& event)
{
    if (!m_attackedCount.CountUp())
    {
        return;
    }
    // The roles turn round from here on: the unit that was hit acts as the attacker, and the one
    // that hit it is the target from which the row's choice starts.
    Character& attacked = Need(event.target);
    if (m_operationType == eOperationType::NEW_BUFFERS)
    {
        ListenerUtil::ListenerTriggerBuffs(attacked, event.attacker, Cfg(), m_operationParams, Input().Level);
    }
    else if (m_operationType == eOperationType::PERCENT_TURN_THE_BLADE)
    {
        // Worked out once, so every chosen unit takes the same: a hit of 500 with 30 percent gives
        // back 150. Without a percent in the row, at() throws.
        const int64_t reflected = PercentOf(event.value, m_operationParams.at(0));
        ListenerUtil::ListenerTrigger(
            attacked, event.attacker, Cfg(),
            [&](Character& unit) { DamageUtil::OnReduceHp(&attacked, unit, reflected, UnitLabels::DamageReflect()); });
    }
}

// --- another skill

void AttackTriggerModifSkill::InitData(ListenerArguments& arguments)
{
    m_skillCount = arguments.Int();
    m_targetSkillId = arguments.Text();
    m_modifType = arguments.Value<eModifType>();
    m_modifSkillType = arguments.Value<SkillType>();
    // The row names the skill without its level, while the table is asked for both: "1203" at
    // level 2 becomes "1203_2". m_oldSkillId comes from the skill itself and is used as it is.
    m_replaceSkillId = arguments.Text() + "_" + std::to_string(Input().Level);
}

void AttackTriggerModifSkill::HandleData(const TriggerDataEvent& event)
{
    if (event.Type == eTriggerDataType::SKILL_BEGAN_RELEASE)
    {
        // Adds 1 for the skill that is counted and 0 for others. Uses count when they begin, but
        // the exchange waits for the end of a release.
        m_currentSkillCount += ListenerChecker::IsMeant(m_targetSkillId, event.skillId);
    }
    else if (event.Type == eTriggerDataType::SKILL_ENDED_RELEASE)
    {
        OnSkillEnded(Need(event.attacker), event.skillId);
    }
}

// An empty m_oldSkillId means that the unit still has its own skill. With a count of 3 and ONE,
// the third use begins and makes the count 3, the next end of a skill puts the replacement in, and
// the end of the replacement brings the former skill back. With FOREVER the second branch is never
// taken, so the first exchange stays. Uses that begin while the skill is replaced still count
// towards the next exchange.
void AttackTriggerModifSkill::OnSkillEnded(Character& unit, const std::string& skillId)
{
    const bool isReplaced = !m_oldSkillId.empty();
    if (!isReplaced && m_currentSkillCount >= m_skillCount)
    {
        m_currentSkillCount = 0;
        // Set only when Replace returns; if it throws, the listener still counts the skill as not
        // replaced and begins again from 0.
        m_oldSkillId = Replace(unit, m_replaceSkillId);
    }
    else if (isReplaced && m_modifType == eModifType::ONE && ListenerChecker::IsMeant(m_replaceSkillId, skillId))
    {
        Replace(unit, std::exchange(m_oldSkillId, {}));
    }
}

// Changes the skill of type m_modifSkillType in place and returns the id it had, which the caller
// needs for the way back. Both throws come before the first change, so a bad row leaves the skill
// whole.
std::string AttackTriggerModifSkill::Replace(Character& unit, const std::string& skillId) const
{
    const auto skill = unit.skillControl ? unit.skillControl->GetSkillWithType(m_modifSkillType) : nullptr;
    if (!skill)
    {
        throw std::invalid_argument("no skill to replace: " + EnumName(m_modifSkillType));
    }
    // A copy, because the id is still needed after the skill has got its new row.
    std::string former = skill->SkillId;
    const auto row = SkillCfgHelper::Instance().GetCfg(skillId);
    if (!row)
    {
        throw std::invalid_argument("no such skill: " + skillId);
    }
    const bool isOurs = unit.m_playerCamp == ePlayerCamp::Me;
    const auto effect =
        SkillEffectCfgMgr::GetById(row->GetSkillEffectId(isOurs, BattleHooks::Instance().areCameraEffectsOn()));
    if (effect)
    {
        // It stays filed where it is: an auto skill that is filed twice would be ready twice as fast.
        skill->SetSkillEffect(effect);
        skill->SetSkillCfg(row.get());
        if (m_modifSkillType == SkillType::NormalAttack)
        {
            // A normal attack goes by the unit's own speed factor, so that is applied again after
            // the new row is set.
            skill->SetSkillSpeed(unit.Force().NormalAttackSpeedFactor);
        }
    }
    return former;
}

// --- at deaths

void RoleDeadTriggerOperation::InitData(ListenerArguments& arguments)
{
    m_camp = arguments.Value<eCampType>();
    // Only ONE has a model id in its arguments. Reading one for the other camps would swallow the
    // operation that follows.
    m_modelId = m_camp == eCampType::ONE ? arguments.Int() : 0;
    m_type = arguments.Value<eOperationType>();
    m_buffers = ReadBuffers(arguments);
}

bool RoleDeadTriggerOperation::IsMeant(const Character& dead) const
{
    switch (m_camp)
    {
    case eCampType::ANY:
        return true;
    case eCampType::ME:
        return dead.m_playerCamp == ePlayerCamp::Me;
    case eCampType::ENEMY:
        return dead.m_playerCamp == ePlayerCamp::Enemy;
    case eCampType::ONE:
        return dead.ModelId == m_modelId;
    }
    return false;
}

void RoleDeadTriggerOperation::HandleData(const TriggerDataEvent& event)
{
    Character& dead = Need(event.unit);
    if (!IsMeant(dead))
    {
        return;
    }
    const BaseListener::InputData& input = Input();
    if (m_type == eOperationType::NEW_BUFFERS)
    {
        // The listener's owner gives the buffs, whoever did the killing; the dead unit only serves
        // as the target for the row's choice.
        ListenerUtil::ListenerTriggerBuffs(input.Owner, &dead, Cfg(), m_buffers, input.Level);
    }
    else if (m_type == eOperationType::RESET_BUFFERS_TIME)
    {
        // Gives nothing new: of the listed buffs, only those that a chosen unit already has at
        // this level are reset.
        ListenerUtil::ListenerTrigger(input.Owner, &dead, Cfg(),
                                      [&](Character& unit)
                                      {
                                          ListenerUtil::ForEachBuffer(unit, m_buffers, input.Level,
                                                                      [](BuffMgr& buffs, const Buffer& buffer,
                                                                         const auto&) { buffs.ResetBuffer(buffer); });
                                      });
    }
}

// --- by life and energy

void SkillTriggerAppendAttriOperation::InitData(ListenerArguments& arguments)
{
    m_skillCount.needed = arguments.Int();
    m_skillId = arguments.Text();
    m_operationType = arguments.Value<eOperationType>();
    m_appendTarget = arguments.Value<eAppendTarget>();
    m_appendAttriType = arguments.Value<eAppendAttriType>();
    m_appendAttriParam = arguments.Float();
    m_appendAttriMax = arguments.Int();
}

// The factor is a plain multiplier, so 0.1 stands for ten percent, and m_appendAttriMax caps the
// result. With 400 of 1000 life left and a factor of 0.1, REDUCE_HP_PERCENT gives 60 and
// REMAIN_HP_PERCENT 40; a maximum of 50 turns the 60 into 50. A maximum of 0 leaves nothing.
int64_t SkillTriggerAppendAttriOperation::GetAmount(const Character& source) const
{
    const FightForce& sheet = source.Force();
    int64_t value = 0;
    switch (m_appendAttriType)
    {
    case eAppendAttriType::REDUCE_HP_PERCENT:
        value = sheet.life - sheet.curLife;
        break;
    case eAppendAttriType::REDUCE_ENERGY_PERCENT:
        value = sheet.energy - sheet.curEnergy;
        break;
    case eAppendAttriType::REMAIN_HP_PERCENT:
        value = sheet.curLife;
        break;
    case eAppendAttriType::REMAIN_ENERGY_PERCENT:
        value = sheet.curEnergy;
        break;
    }
    return std::min<int64_t>(ToInt<int64_t>(m_appendAttriParam * static_cast<float>(value)), m_appendAttriMax);
}

void SkillTriggerAppendAttriOperation::HandleData(const TriggerDataEvent& event)
{
    // The skill is tested first, so that uses of other skills do not move the counter.
    if (!ListenerChecker::IsMeant(m_skillId, event.skillId) || !m_skillCount.CountUp())
    {
        return;
    }
    Character& attacker = Need(event.attacker);
    const Character* source = m_appendTarget == eAppendTarget::ME ? &attacker : event.target;
    if (!source)
    {
        return; // the skill has no target
    }
    // The amount is worked out anew for each unit. If the source is itself among them, those after
    // it go by the life or energy it has by then.
    ListenerUtil::ListenerTrigger(
        attacker, event.target, Cfg(),
        [&](Character& unit)
        { Operate(m_operationType, attacker, unit, GetAmount(*source), UnitLabels::AppendDamage()); });
}

// --- by the damage of a skill

void ColletSkillDataTriggerOperation::InitData(ListenerArguments& arguments)
{
    m_skillId = arguments.Text();
    m_colletDataType = arguments.Value<eColletDataType>();
    m_operationType = arguments.Value<eOperationType>();
    m_operationParams = arguments.OtherInts();
}

// Adds up the damage of the skill until its release ends, then acts once with a percentage of the
// sum: hits of 300, 300 and 200 with 25 percent give 200. Each chosen unit gets that whole amount,
// not a share of it.
void ColletSkillDataTriggerOperation::HandleData(const TriggerDataEvent& event)
{
    if (!ListenerChecker::IsMeant(m_skillId, event.skillId))
    {
        return;
    }
    if (event.Type == eTriggerDataType::SKILL_DAMAGE_RESULT)
    {
        m_colletDataTotal += event.value;
    }
    else if (event.Type == eTriggerDataType::SKILL_ENDED_RELEASE)
    {
        // Emptied first: what it does to others may end up here again.
        const int64_t amount = PercentOf(std::exchange(m_colletDataTotal, 0.f), m_operationParams.at(0));
        Character& attacker = Need(event.attacker);
        ListenerUtil::ListenerTrigger(attacker, event.target, Cfg(),
                                      [&](Character& unit) { Operate(m_operationType, attacker, unit, amount); });
    }
}

// --- by stuns

void ColletRoleStatusDataTriggerOperation::InitData(ListenerArguments& arguments)
{
    m_statusDataType = arguments.Value<eStatusDataType>();
    m_count.needed = arguments.Int();
    m_operationType = arguments.Value<eOperationType>();
    m_operationParams = ReadBuffers(arguments);
}

void ColletRoleStatusDataTriggerOperation::HandleData(const TriggerDataEvent& event)
{
    Character& owner = Input().Owner;
    const bool isByOwner = m_statusDataType == eStatusDataType::STUN_TARGET_COUNT;
    // The owner is looked for on the side that the setting names, as the one who stuns or the one
    // who is stunned. Only then does the counter move, so stuns among others leave it alone.
    if ((isByOwner ? event.attacker : event.target) != &owner || !m_count.CountUp())
    {
        return;
    }
    Character* other = isByOwner ? event.target : event.attacker;
    if (m_operationType == eOperationType::NEW_BUFFERS)
    {
        ListenerUtil::ListenerTriggerBuffs(owner, other, Cfg(), m_operationParams, Input().Level);
    }
    else if (m_operationType == eOperationType::RELEASE_SKILL)
    {
        ListenerUtil::ListenerTrigger(owner, other, Cfg(),
                                      [this](Character& unit)
                                      {
                                          for (const int32_t skill : m_operationParams)
                                          {
                                              if (unit.skillControl) // none for invisible ones
                                              {
                                                  unit.skillControl->ActiveSkill(std::to_string(skill));
                                              }
                                          }
                                      });
    }
}

// --- at kills

void SkillKillTargetTriggerOperation::InitData(ListenerArguments& arguments)
{
    // The number of ids stands before the ids themselves: a 2 means that the next two texts are
    // skills and the operation comes after them.
    m_skillIdList = arguments.Texts(arguments.Int());
    m_operaionType = arguments.Value<eOperationType>();
    m_buffers = ReadBuffers(arguments);
}

void SkillKillTargetTriggerOperation::HandleData(const TriggerDataEvent& event)
{
    if (ListenerChecker::CheckSkillCondition(m_skillIdList, event.skillId) &&
        m_operaionType == eOperationType::NEW_BUFFERS)
    {
        ListenerUtil::ListenerTriggerBuffs(Need(event.attacker), event.target, Cfg(), m_buffers, Input().Level);
    }
}
