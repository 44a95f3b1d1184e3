/*
 * Keeps a unit's skills, one in each named slot and any number in the lists of auto and passive
 * skills, and stamps each with the type under which it is filed. UpdateCD advances the cooldowns
 * frame by frame; after it, IsAutoSkillActive picks the ready auto skill and remembers it for
 * GetAutoSkill. The skills are shared pointers, so a change made through the box is seen by
 * everyone who holds the same skill.
 */
#include "battle/skills/SkillBox.h"

#include "battle/skills/SkillCfgWraper.h"
#include "tables/role/SkillCfg.h"
#include "util/StringUtils.h"

#include <algorithm>

namespace
{
using Skill = SkillBox::Skill;

// A null skill leaves the slot as it is, so filing can replace a skill but not empty the slot. The
// type is written into the shared object itself.
void FileInSlot(Skill& slot, Skill skill, SkillType type)
{
    if (skill)
    {
        skill->m_SkillType = type;
        slot = std::move(skill);
    }
}

void FileInList(std::vector<Skill>& list, Skill skill, SkillType type)
{
    if (skill)
    {
        skill->m_SkillType = type;
        list.push_back(std::move(skill));
    }
}

// The id is cut at each underscore and its pieces are compared whole, so "1001" finds "1001_2" but
// "100" does not.
bool HasId(const Skill& skill, const std::string& skillId)
{
    return skill && !skill->SkillId.empty() && std::ranges::count(StringUtils::Split(skill->SkillId, '_'), skillId) > 0;
}

/// The same skill, performed in another way.
void ChangeSkillEffect(const Skill& skill, bool isWithCamera)
{
    const auto row = skill ? SkillCfgHelper::Instance().GetCfg(skill->SkillId) : nullptr;
    if (row)
    {
        // A missing effect row is ignored by SetSkillEffect; a found one also resets cooldown and
        // priority to the values of that row.
        skill->SetSkillEffect(SkillEffectCfgMgr::GetById(isWithCamera ? row->skillEffectId : row->skillEffectId2));
    }
}
} // namespace

void SkillBox::AddNormal(Skill skill)
{
    FileInSlot(m_normal, std::move(skill), SkillType::NormalAttack);
}

void SkillBox::AddUnique(Skill skill)
{
    FileInSlot(m_unique, std::move(skill), SkillType::UniqueSkill);
}

void SkillBox::AddStart(Skill skill)
{
    FileInSlot(m_start, std::move(skill), SkillType::StartSkill);
}

void SkillBox::AddMagic(Skill skill)
{
    FileInSlot(m_magic, std::move(skill), SkillType::MagicSkill);
}

void SkillBox::AddEnter(Skill skill)
{
    FileInSlot(m_enter, std::move(skill), SkillType::EnterSkill);
}

void SkillBox::AddDie(Skill skill)
{
    FileInSlot(m_die, std::move(skill), SkillType::DieSkill);
}

void SkillBox::AddBeginBattle(Skill skill)
{
    FileInSlot(m_beginBattle, std::move(skill), SkillType::BeginBattleSkill);
}

void SkillBox::AddAuto(Skill skill)
{
    FileInList(m_autoSkillList, std::move(skill), SkillType::AutoSkill);
}

void SkillBox::AddPassive(Skill skill)
{
    FileInList(m_passiveSkillList, std::move(skill), SkillType::PassiveSkill);
}

void SkillBox::UpdateCD(float deltaTime)
{
    for (const Skill& skill : m_autoSkillList)
    {
        // No null check is needed here, since FileInList keeps null out of the list.
        skill->OnUpdate(deltaTime);
    }
    if (m_normal)
    {
        m_normal->OnUpdate(deltaTime);
    }
}

bool SkillBox::IsAutoSkillActive()
{
    const Skill* first = nullptr;
    for (const Skill& skill : m_autoSkillList)
    {
        // The strict comparison lets the skill filed earlier win a tie: with priorities 3, 1, 1
        // and all ready, the second is picked.
        if (skill->IsSkillActive() && (!first || skill->getPriority() < (*first)->getPriority()))
        {
            first = &skill;
        }
    }
    // When none is ready the earlier pick stays, so the result must be checked before GetAutoSkill
    // is taken as ready.
    if (first)
    {
        m_currentAutoSkill = *first;
    }
    return first != nullptr;
}

bool SkillBox::IsANormalActive() const
{
    return m_normal && m_normal->IsSkillActive();
}

void SkillBox::ActiveAutoSkill()
{
    for (const Skill& skill : m_autoSkillList)
    {
        skill->active();
    }
}

void SkillBox::ActiveSkill(const std::string& skillId)
{
    if (const Skill skill = GetSkillById(skillId))
    {
        skill->active();
    }
}

SkillBox::Skill SkillBox::GetSkillById(const std::string& skillId) const
{
    std::vector<Skill> skills = m_autoSkillList;
    skills.insert(skills.end(), m_passiveSkillList.begin(), m_passiveSkillList.end());
    // Empty slots go into the list as null, which HasId rejects. The order decides between several
    // matches: auto skills first, then passive ones, then the slots.
    skills.insert(skills.end(), {m_normal, m_unique, m_start, m_magic, m_enter, m_die, m_beginBattle});
    const auto found = std::ranges::find_if(skills, [&](const Skill& skill) { return HasId(skill, skillId); });
    return found == skills.end() ? nullptr : *found;
}

void SkillBox::ChangeAllSkillEffect(bool isWithCamera)
{
    for (const Skill& skill : {m_unique, m_start, m_enter, m_magic, m_beginBattle})
    {
        ChangeSkillEffect(skill, isWithCamera);
    }
    for (const Skill& skill : m_autoSkillList)
    {
        ChangeSkillEffect(skill, isWithCamera);
    }
}

void SkillBox::ClearAllSkill()
{
    m_canDoStartSkill = false;
    m_canDoBeginBattleSkill = false;
    m_normal = m_unique = m_start = m_magic = m_beginBattle = nullptr;
    m_autoSkillList.clear();
    m_passiveSkillList.clear();
}
