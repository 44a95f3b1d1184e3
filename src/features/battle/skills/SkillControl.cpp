/*
 * Sorts a unit's skills into its SkillBox by type, hands them out again by type, and tells whether
 * an effect has an opponent in reach. When the battle starts, an event makes the once-a-fight
 * skills usable and readies the normal attack. The box is shared and can be exchanged, so the
 * methods go through m_skillBox each time instead of keeping a skill or a slot.
 */
#include "battle/skills/SkillControl.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/TargetSelectorUtil.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"

#include <algorithm>

namespace
{
/// The skills of once a fight can be used again, and the normal attack is ready.
void GetReadyForFight(SkillBox& skills)
{
    skills.SetStartSkillState(true);
    skills.SetBeginBattleSkillState(true);
    if (const SkillBox::Skill& normal = skills.GetNormal())
    {
        // The count is set to the original cooldown, while readiness compares it with the time
        // after speed. With a cooldown of 2 and speed 2 the time is 1, so the attack is ready at
        // once; at speed 1 it needs one more update.
        normal->SetCDCount(normal->GetOriginalCDTime());
    }
}

bool IsAliveAndSeen(const Character& unit)
{
    return !unit.IsDie() && !unit.IsHide;
}
} // namespace

SkillControl::SkillControl(Character& unit) : m_unit(unit), m_skillBox(std::make_shared<SkillBox>())
{
    // The box is looked up when the event comes, so one given by SetSkillBox in the meantime is
    // the one made ready. The callback holds this object, so its registration must not outlive it.
    m_listeners += unit.GetBattle().events.Register(BattleEvent::IN_BATTLE, [this] { GetReadyForFight(*m_skillBox); });
}

void SkillControl::AddSkill(SkillType type, Skill skill)
{
    // Checked before the switch because the normal attack is dereferenced there, ahead of the
    // box's own check.
    if (!skill)
    {
        return;
    }
    switch (type)
    {
    case SkillType::NormalAttack:
        // Only the normal attack takes its speed from the unit's force; the speed shortens or
        // lengthens its cooldown too.
        skill->SetSkillSpeed(m_unit.Force().NormalAttackSpeedFactor);
        return m_skillBox->AddNormal(std::move(skill));
    case SkillType::UniqueSkill:
        return m_skillBox->AddUnique(std::move(skill));
    case SkillType::AutoSkill:
        return m_skillBox->AddAuto(std::move(skill));
    case SkillType::MagicSkill:
        return m_skillBox->AddMagic(std::move(skill));
    case SkillType::EnterSkill:
        return m_skillBox->AddEnter(std::move(skill));
    case SkillType::DieSkill:
        return m_skillBox->AddDie(std::move(skill));
    case SkillType::PassiveSkill:
        return m_skillBox->AddPassive(std::move(skill));
    case SkillType::StartSkill:
        return m_skillBox->AddStart(std::move(skill));
    case SkillType::BeginBattleSkill:
        return m_skillBox->AddBeginBattle(std::move(skill));
    }
}

SkillControl::Skill SkillControl::GetSkillWithType(SkillType type) const
{
    switch (type)
    {
    case SkillType::NormalAttack:
        return m_skillBox->GetNormal();
    case SkillType::UniqueSkill:
        return m_skillBox->GetUnique();
    case SkillType::AutoSkill:
        // This is the last pick of IsAutoSkillActive, and null until there has been one.
        return m_skillBox->GetAutoSkill();
    case SkillType::MagicSkill:
        return m_skillBox->GetMagicSkill();
    case SkillType::EnterSkill:
        return m_skillBox->GetEnterSkill();
    case SkillType::DieSkill:
        return m_skillBox->GetDieSkill();
    case SkillType::StartSkill:
        return m_skillBox->GetStartSkill();
    case SkillType::BeginBattleSkill:
        return m_skillBox->GetBeginBattleSkill();
    case SkillType::PassiveSkill:
        break;
    }
    return nullptr;
}

std::vector<SkillControl::Skill> SkillControl::GetSkillsWithType(SkillType type) const
{
    return type == SkillType::AutoSkill ? m_skillBox->GetAutoSkillList() : std::vector<Skill>();
}

bool SkillControl::CanDoSkill(const CONFIG_battle::skillEffect& effect) const
{
    const auto type = static_cast<SkillType>(effect.Type);
    if (type == SkillType::EnterSkill || type == SkillType::DieSkill)
    {
        return true;
    }
    const Battle& battle = m_unit.GetBattle();
    const UnitList opponents = battle.units.GetOpposeUnitList(m_unit, true, IsAliveAndSeen);
    // One opponent is enough, and none at all gives false. The distance must be smaller than the
    // limit: at a limit of 5, a unit exactly 5 away is out of reach.
    return std::ranges::any_of(opponents,
                               [&](const Character* opponent)
                               {
                                   return TargetSelectorUtil::GetDistance(m_unit, *opponent) <
                                              effect.FindTargetDistance &&
                                          battle.statusPool.IsAttackable(*opponent);
                               });
}
