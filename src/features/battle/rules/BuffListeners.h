#pragma once

#include "battle/BattleEnums.h"
#include "battle/rules/BaseListener.h"
#include "battle/units/UnitList.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <string>
#include <vector>

// Passive skills that give buffs.

/// Every so many times that a skill tells of the first type of the row. Any other type takes the buffs back.
class SkillTriggerBuffers : public BaseListener
{
private:
    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;

    ListenerCounter m_skillCount;
    std::string m_skillId;
    std::vector<int32_t> m_buffers;
    bool m_isTrigger = false; // they have been given
};

/// Every so many seconds.
class IntervalTimeTriggerBuffers : public BaseListener
{
private:
    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;

    float m_intervalTime = 0;
    float m_currentIntervalTime = 0;
    std::vector<int32_t> m_buffers;
};

/// By the life that the unit has left.
class AttriChangeTriggerBuffers : public BaseListener
{
public:
    enum class eTriggerType : int32_t
    {
        RISE_AND_FALL, // a stack for each step of life that is gone
        ONE_TIME,      // at each threshold
        EVERYTIME,     // the same, again once its life has been above
    };

private:
    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;
    void OnHpChange(Character& changed, Character& unit);
    void CheckThresholds(Character& changed, Character& unit);

    eTriggerType m_triggerType = eTriggerType::RISE_AND_FALL;
    std::vector<int32_t> m_triggerParams; // percent
    std::vector<int32_t> m_recordData;    // thresholds that have had their buffs, of whatever unit
    std::vector<int32_t> m_buffers;
};
ENUM_NAMES(AttriChangeTriggerBuffers::eTriggerType, RISE_AND_FALL, ONE_TIME, EVERYTIME)

/// For skills that act on a unit with a status.
class AttackCertainStatusTriggerBuffers : public BaseListener
{
protected:
    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;

    /// Whether it is this skill, and its turn.
    bool CountSkill(const TriggerDataEvent& event);
    /// How often the target has the status.
    int32_t GetStatusCount(const Character* target) const;
    const std::vector<int32_t>& Buffers() const { return m_buffers; }

private:
    ListenerCounter m_skillCount;
    std::string m_skillId;
    RoleStatusEnum m_statusType = RoleStatusEnum::DIZZY;
    std::string m_statusParam;
    std::vector<int32_t> m_buffers;
};

/// For the hit alone, as many stacks as the target has the status.
class AttackCertainStatusTriggerLimitedBuffers : public AttackCertainStatusTriggerBuffers
{
private:
    void HandleData(const TriggerDataEvent& event) override;
};

/// From the start of the fight on.
class StartFightTriggerBuffers : public BaseListener
{
public:
    enum class eLifeCircleType : int32_t
    {
        UNFOLLOW_OWNER,
        FOLLOW_OWNER, // until the owner dies
    };

private:
    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;
    void OnStartFight();
    void OnOwnerDead();

    eLifeCircleType m_lifeType = eLifeCircleType::UNFOLLOW_OWNER;
    std::vector<int32_t> m_buffers;
    UnitRefs m_followTargets;
};
ENUM_NAMES(StartFightTriggerBuffers::eLifeCircleType, UNFOLLOW_OWNER, FOLLOW_OWNER)

/// As soon as the unit has the skill, for whoever is there by then.
class ImmediatelyTriggerBuffers : public BaseListener
{
private:
    void InitData(ListenerArguments& arguments) override;
};

/// One buff at each amount of damage that a side has dealt. Screens hear how far it is, see eTeamTotalDamageEvent.
class TeamTotalDamageTriggerBuffers : public BaseListener
{
private:
    struct Step
    {
        int64_t damage;
        int32_t buffer;
    };
    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;
    int64_t GetTotalDamage() const;

    ePlayerCamp m_camp = ePlayerCamp::Me;
    std::vector<Step> m_steps;
    size_t m_index = 0; // steps that it has reached
};
