#pragma once

#include "battle/BattleEnums.h"
#include "battle/rules/BaseListener.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <string>
#include <vector>

// Passive skills that do more than give buffs.

/// What a passive skill does to life and energy.
enum class eAttriOperation : int32_t
{
    REDUCE_HP,
    RECOVER_HP,
    REDUCE_SP,
    RECOVER_SP,
};
ENUM_NAMES(eAttriOperation, REDUCE_HP, RECOVER_HP, REDUCE_SP, RECOVER_SP)

/// Every so many hits that the unit takes.
class AttackedTriggerOperation : public BaseListener
{
public:
    enum class eOperationType : int32_t
    {
        NEW_BUFFERS,
        PERCENT_TURN_THE_BLADE, // gives some of the damage back
    };

private:
    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;

    ListenerCounter m_attackedCount;
    eOperationType m_operationType = eOperationType::NEW_BUFFERS;
    std::vector<int32_t> m_operationParams;
};
ENUM_NAMES(AttackedTriggerOperation::eOperationType, NEW_BUFFERS, PERCENT_TURN_THE_BLADE)

/// Puts another skill in the place of one, once a third one has been used so many times.
class AttackTriggerModifSkill : public BaseListener
{
public:
    enum class eModifType : int32_t
    {
        ONE, // until it has been used
        FOREVER,
    };

private:
    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;
    void OnSkillEnded(Character& unit, const std::string& skillId);
    /// The one that was there.
    std::string Replace(Character& unit, const std::string& skillId) const;

    int32_t m_skillCount = 0;
    int32_t m_currentSkillCount = 0;
    std::string m_targetSkillId;
    eModifType m_modifType = eModifType::ONE;
    SkillType m_modifSkillType = SkillType::NormalAttack;
    std::string m_replaceSkillId;
    std::string m_oldSkillId; // while it is replaced
};
ENUM_NAMES(AttackTriggerModifSkill::eModifType, ONE, FOREVER)

/// At deaths.
class RoleDeadTriggerOperation : public BaseListener
{
public:
    /// Whose, as the player sees it.
    enum class eCampType : int32_t
    {
        ANY,
        ME,
        ENEMY,
        ONE, // of this model
    };
    enum class eOperationType : int32_t
    {
        RESET_BUFFERS_TIME,
        NEW_BUFFERS,
    };

private:
    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;
    bool IsMeant(const Character& dead) const;

    eCampType m_camp = eCampType::ANY;
    int32_t m_modelId = 0;
    eOperationType m_type = eOperationType::RESET_BUFFERS_TIME;
    std::vector<int32_t> m_buffers;
};
ENUM_NAMES(RoleDeadTriggerOperation::eCampType, ANY, ME, ENEMY, ONE)
ENUM_NAMES(RoleDeadTriggerOperation::eOperationType, RESET_BUFFERS_TIME, NEW_BUFFERS)

/// Every so many uses of a skill, by the life or energy that a unit has or lacks.
class SkillTriggerAppendAttriOperation : public BaseListener
{
public:
    using eOperationType = eAttriOperation;
    /// Whose life or energy.
    enum class eAppendTarget : int32_t
    {
        ME,
        ENEMY,
    };
    enum class eAppendAttriType : int32_t
    {
        REDUCE_HP_PERCENT, // what it lacks
        REDUCE_ENERGY_PERCENT,
        REMAIN_HP_PERCENT,
        REMAIN_ENERGY_PERCENT,
    };

private:
    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;
    int64_t GetAmount(const Character& source) const;

    ListenerCounter m_skillCount;
    std::string m_skillId;
    eOperationType m_operationType = eOperationType::REDUCE_HP;
    eAppendTarget m_appendTarget = eAppendTarget::ME;
    eAppendAttriType m_appendAttriType = eAppendAttriType::REDUCE_HP_PERCENT;
    float m_appendAttriParam = 0; // factor
    int32_t m_appendAttriMax = 0;
};
ENUM_NAMES(SkillTriggerAppendAttriOperation::eAppendTarget, ME, ENEMY)
ENUM_NAMES(SkillTriggerAppendAttriOperation::eAppendAttriType, REDUCE_HP_PERCENT, REDUCE_ENERGY_PERCENT,
           REMAIN_HP_PERCENT, REMAIN_ENERGY_PERCENT)

/// When a skill ends, by the damage that it has dealt.
class ColletSkillDataTriggerOperation : public BaseListener
{
public:
    using eOperationType = eAttriOperation;
    enum class eColletDataType : int32_t
    {
        TOTAL_DAMAGE,
    };

private:
    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;

    std::string m_skillId;
    eColletDataType m_colletDataType = eColletDataType::TOTAL_DAMAGE;
    eOperationType m_operationType = eOperationType::REDUCE_HP;
    std::vector<int32_t> m_operationParams; // percent
    float m_colletDataTotal = 0;
};
ENUM_NAMES(ColletSkillDataTriggerOperation::eColletDataType, TOTAL_DAMAGE)

/// Every so many stuns.
class ColletRoleStatusDataTriggerOperation : public BaseListener
{
public:
    enum class eStatusDataType : int32_t
    {
        STUN_TARGET_COUNT, // by the owner
        BE_DIZZY_COUNT,    // of the owner
    };
    enum class eOperationType : int32_t
    {
        NEW_BUFFERS,
        RELEASE_SKILL, // skills are ready at once
    };

private:
    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;

    eStatusDataType m_statusDataType = eStatusDataType::STUN_TARGET_COUNT;
    ListenerCounter m_count;
    eOperationType m_operationType = eOperationType::NEW_BUFFERS;
    std::vector<int32_t> m_operationParams; // ids of buffs or skills
};
ENUM_NAMES(ColletRoleStatusDataTriggerOperation::eStatusDataType, STUN_TARGET_COUNT, BE_DIZZY_COUNT)
ENUM_NAMES(ColletRoleStatusDataTriggerOperation::eOperationType, NEW_BUFFERS, RELEASE_SKILL)

/// When one of the skills kills; without skills at every kill.
class SkillKillTargetTriggerOperation : public BaseListener
{
public:
    enum class eOperationType : int32_t
    {
        NEW_BUFFERS,
    };

private:
    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;

    std::vector<std::string> m_skillIdList;
    eOperationType m_operaionType = eOperationType::NEW_BUFFERS;
    std::vector<int32_t> m_buffers;
};
ENUM_NAMES(SkillKillTargetTriggerOperation::eOperationType, NEW_BUFFERS)
