#pragma once

#include "battle/BattleEnums.h"

#include <memory>
#include <string>
#include <vector>

class SkillCfgWraper;

/// The skills of a unit, by their slots. None is ignored where one is filed.
class SkillBox
{
public:
    using Skill = std::shared_ptr<SkillCfgWraper>;

    void AddNormal(Skill skill);
    void AddUnique(Skill skill);
    void AddStart(Skill skill);
    void AddMagic(Skill skill);
    void AddEnter(Skill skill);
    void AddDie(Skill skill);
    void AddBeginBattle(Skill skill);
    void AddAuto(Skill skill);
    void AddPassive(Skill skill);

    const Skill& GetNormal() const { return m_normal; }
    const Skill& GetUnique() const { return m_unique; }
    const Skill& GetStartSkill() const { return m_start; }
    const Skill& GetMagicSkill() const { return m_magic; }
    const Skill& GetEnterSkill() const { return m_enter; }
    const Skill& GetDieSkill() const { return m_die; }
    const Skill& GetBeginBattleSkill() const { return m_beginBattle; }
    const std::vector<Skill>& GetAutoSkillList() const { return m_autoSkillList; }
    /// The auto skill that was ready last.
    const Skill& GetAutoSkill() const { return m_currentAutoSkill; }

    /// The one that is being used, or none.
    void SetCurrent(Skill skill) { m_current = std::move(skill); }
    const Skill& GetCurrent() const { return m_current; }

    /// Of the auto skills and the normal attack; others don't wait.
    void UpdateCD(float deltaTime);
    /// Picks the auto skill that goes first.
    bool IsAutoSkillActive();
    bool IsANormalActive() const;
    void ActiveAutoSkill();
    void ActiveSkill(const std::string& skillId);
    /// "1001" finds "1001_2"; or none.
    Skill GetSkillById(const std::string& skillId) const;
    /// With or without moves of the camera.
    void ChangeAllSkillEffect(bool isWithCamera);
    /// All but entrance and death.
    void ClearAllSkill();

    // Once in every fight.

    bool CanDoStartSkill() const { return m_start && m_canDoStartSkill; }
    void SetStartSkillState(bool canDo) { m_canDoStartSkill = canDo; }
    bool CanDoBeginBattleSkill() const { return m_beginBattle && m_canDoBeginBattleSkill; }
    void SetBeginBattleSkillState(bool canDo) { m_canDoBeginBattleSkill = canDo; }

private:
    std::vector<Skill> m_autoSkillList;
    std::vector<Skill> m_passiveSkillList;
    Skill m_normal;
    Skill m_unique;
    Skill m_start;
    Skill m_magic;
    Skill m_enter;
    Skill m_die;
    Skill m_beginBattle;
    Skill m_currentAutoSkill;
    Skill m_current;
    bool m_canDoStartSkill = false;
    bool m_canDoBeginBattleSkill = false;
};
