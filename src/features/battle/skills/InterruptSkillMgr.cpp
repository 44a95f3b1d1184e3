/*
 * Turns a buff or a heavy hit into a change of the unit's status, which goes through the battle's
 * status pool. BuffInterrupt first clears effects if asked, then looks up which skill types the
 * buff stops and compares them with the skill in progress; ForceInterrupt skips that comparison.
 */
#include "battle/skills/InterruptSkillMgr.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/skills/SkillMgr.h"
#include "battle/units/Character.h"

#include <vector>

namespace
{
using SkillTypes = std::vector<SkillType>;

/// What the unit can't go on with under such a buff; none for buffs that stop everything.
const SkillTypes* InterruptedSkills(eBuffType type)
{
    static const SkillTypes skills{SkillType::UniqueSkill, SkillType::AutoSkill, SkillType::MagicSkill,
                                   SkillType::StartSkill, SkillType::BeginBattleSkill};
    // Differs from the list above by NormalAttack alone: DIZZY asks about a normal attack, SILENCE
    // doesn't.
    static const SkillTypes allAttacks{SkillType::UniqueSkill,      SkillType::AutoSkill,  SkillType::MagicSkill,
                                       SkillType::BeginBattleSkill, SkillType::StartSkill, SkillType::NormalAttack};
    switch (type)
    {
    case eBuffType::SILENCE:
    case eBuffType::LAUGHED:
    case eBuffType::PUZZLE:
        return &skills;
    case eBuffType::HARDSTRAIGHT:
    case eBuffType::DIZZY:
    case eBuffType::LETHARGY:
        return &allAttacks;
    default:
        return nullptr;
    }
}

bool IsReleasingOneOf(const Character& unit, const SkillTypes& types)
{
    const SkillControl::Skill skill = unit.skillControl ? unit.skillControl->GetCurrent() : nullptr;
    // Without a skill control or a current skill there is nothing to break off, and BuffInterrupt
    // then leaves the status as it is.
    return skill && skill->CanInterruptSkill(types);
}
} // namespace

namespace InterruptSkillMgr
{

void BuffInterrupt(Character& unit, eBuffType type, CharacterStatus status, bool value)
{
    BuffInterrupt(unit, true, type, status, value);
}

void BuffInterrupt(Character& unit, bool isCleanEffect, eBuffType type, CharacterStatus status, bool value)
{
    const auto skills = unit.m_SkillMgr;
    if (skills && isCleanEffect)
    {
        skills->DestroySelfToTargetEffect();
    }
    // Comes after the clean-up and before the lookup, as DEFAULT would otherwise fall under the
    // types without a list and set Idle.
    if (type == eBuffType::DEFAULT)
    {
        return;
    }
    const SkillTypes* interrupted = InterruptedSkills(type);
    if (!interrupted)
    {
        // The caller's status is not used here: Idle takes its place.
        ChangeToStatus(unit, CharacterStatus::Idle, value);
    }
    else if (IsReleasingOneOf(unit, *interrupted))
    {
        ChangeToStatus(unit, status, value);
    }
}

void ForceInterrupt(Character& unit)
{
    if (const auto skills = unit.m_SkillMgr)
    {
        skills->DestroySelfToTargetEffect();
    }
    unit.GetBattle().statusPool.SetHardStraight(unit, true);
}

// Other statuses than these two change nothing.
void ChangeToStatus(Character& unit, CharacterStatus status, bool value)
{
    if (status == CharacterStatus::HardStraight)
    {
        unit.GetBattle().statusPool.SetHardStraight(unit, value);
    }
    else if (status == CharacterStatus::Idle)
    {
        unit.GetBattle().statusPool.SetIdle(unit, value);
    }
}

} // namespace InterruptSkillMgr
