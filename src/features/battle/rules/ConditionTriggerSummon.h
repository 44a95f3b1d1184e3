#pragma once

#include "battle/BattleEnums.h"
#include "battle/rules/BaseListener.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// Summons units when a skill is used or somebody dies.
class ConditionTriggerSummon : public BaseListener
{
public:
    enum class eConditionType : int32_t
    {
        SKILL_BEGAN_OR_HIT,
        ENEMY_ROLE_DEAD_AND_STATUS, // an enemy died with a status
        OUR_ROLE_DEAD,
    };
    enum class eSummonMode : int32_t
    {
        SINGLE, // new ones take the place of the old ones
        MULTI,
    };
    enum class eSummonAssociationType : int32_t
    {
        NOT_ASSOCIATION_GRANTOR,
        ASSOCIATION_GRANTOR, // they go when the owner dies
    };

    ConditionTriggerSummon();
    ~ConditionTriggerSummon() override;

private:
    class Summons;

    void InitData(ListenerArguments& arguments) override;
    void HandleData(const TriggerDataEvent& event) override;
    void OnSkill(const TriggerDataEvent& event);
    void OnRoleDead(Character& dead);
    void Summon(Character& attacker, Character* target);

    eConditionType m_conditionType = eConditionType::SKILL_BEGAN_OR_HIT;
    std::string m_skillId;                               // that of the condition
    RoleStatusEnum m_statusType = RoleStatusEnum::DIZZY; // the same
    std::string m_statusParam;
    std::string m_summonId;
    int32_t m_summonCount = 0; // for each unit that the row means
    eSummonMode m_summonMode = eSummonMode::SINGLE;
    eSummonAssociationType m_associationType = eSummonAssociationType::NOT_ASSOCIATION_GRANTOR;
    std::vector<std::string> m_positionParams;
    std::shared_ptr<Summons> m_summons;
};
ENUM_NAMES(ConditionTriggerSummon::eConditionType, SKILL_BEGAN_OR_HIT, ENEMY_ROLE_DEAD_AND_STATUS, OUR_ROLE_DEAD)
ENUM_NAMES(ConditionTriggerSummon::eSummonMode, SINGLE, MULTI)
ENUM_NAMES(ConditionTriggerSummon::eSummonAssociationType, NOT_ASSOCIATION_GRANTOR, ASSOCIATION_GRANTOR)
