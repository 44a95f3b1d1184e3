#pragma once

#include "battle/BattleEnums.h"
#include "battle/skills/SkillBox.h"
#include "core/RemovalAction.h"

#include <memory>
#include <string>
#include <vector>

namespace CONFIG_battle
{
struct skillEffect;
}
class Character;

/// Files a unit's skills and hands them out.
class SkillControl
{
public:
    using Skill = SkillBox::Skill;

    explicit SkillControl(Character& unit);

    void AddSkill(SkillType type, Skill skill);
    /// None for passive skills, which have no slot of their own.
    Skill GetSkillWithType(SkillType type) const;
    /// All auto skills; nothing for other types.
    std::vector<Skill> GetSkillsWithType(SkillType type) const;

    const std::shared_ptr<SkillBox>& GetSkillBox() const { return m_skillBox; }
    /// For a unit that turns into another.
    void SetSkillBox(std::shared_ptr<SkillBox> box) { m_skillBox = std::move(box); }

    void SetCurrent(Skill skill) { m_skillBox->SetCurrent(std::move(skill)); }
    const Skill& GetCurrent() const { return m_skillBox->GetCurrent(); }
    void CleanAllSkill() { m_skillBox->ClearAllSkill(); }
    void ActiveSkill(const std::string& skillId) { m_skillBox->ActiveSkill(skillId); }
    /// Whether it reaches an enemy. Entrances and deaths need none.
    bool CanDoSkill(const CONFIG_battle::skillEffect& effect) const;

private:
    Character& m_unit;
    std::shared_ptr<SkillBox> m_skillBox;
    RemovalActions m_listeners;
};
