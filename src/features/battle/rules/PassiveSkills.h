#pragma once

#include "engine/base/Object.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <memory>
#include <utility>
#include <vector>

class Character;
class SkillCfgWraper;

// Passive skills that somebody triggers by hand. Those that hear of the battle by themselves are listeners.

enum class ePassiveTriggerEvent : int32_t
{
    Die = 1,
    HpChange = 2,
};
ENUM_NAMES(ePassiveTriggerEvent, Die, HpChange)

class BasePassiveSkill
{
public:
    BasePassiveSkill(Character& owner, ePassiveTriggerEvent triggerEvent);
    virtual ~BasePassiveSkill();

    void Init(std::shared_ptr<SkillCfgWraper> skill) { m_skillCfgWraper = std::move(skill); }
    ePassiveTriggerEvent GetTriigerType() const { return m_triggerEvent; }
    virtual void Trigger(Character&) {}

protected:
    engine::Ref<Character> m_owner;
    std::shared_ptr<SkillCfgWraper> m_skillCfgWraper;

private:
    const ePassiveTriggerEvent m_triggerEvent;
};

/// Twice the attack for its owner.
class DoubleDamagePSkill : public BasePassiveSkill
{
public:
    using BasePassiveSkill::BasePassiveSkill;
    void Trigger(Character& unit) override;
};

/// Its buffs are those of the skill's listeners.
class TriggerBuffPSkill : public BasePassiveSkill
{
public:
    using BasePassiveSkill::BasePassiveSkill;
};

/// Those of one unit.
class PassiveSkillMgr
{
public:
    std::vector<std::shared_ptr<BasePassiveSkill>> passiveSkillList;

    void Trigger(Character& unit, ePassiveTriggerEvent event) const;
};

/// Those of all units; they go with their unit.
class PassiveSkillPool
{
public:
    using Manager = std::shared_ptr<PassiveSkillMgr>;

    static PassiveSkillPool& Instance();

    void Add(Character& unit, Manager manager);
    void Remove(Character& unit);
    /// None for a unit without.
    Manager get(const Character& unit) const;
    void TriggerOne(Character& unit, ePassiveTriggerEvent event) const;
    /// Every unit's, each for this one.
    void TriggerAll(Character& unit, ePassiveTriggerEvent event) const;

private:
    std::vector<std::pair<engine::Ref<Character>, Manager>> m_PassiveSkillMgrPool;
};
