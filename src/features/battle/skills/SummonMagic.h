#pragma once

#include "battle/BattleEnums.h"
#include "battle/skills/MagicMgr.h"

/// Clears the field for a creature that fights for the caster while its life drains away.
class SummonMagic : public IMagic
{
public:
    explicit SummonMagic(Battle& battle) : m_battle(battle) {}

    bool Execute(Character& caster, Character* target, const std::shared_ptr<SkillCfgWraper>& skill,
                 std::shared_ptr<const CONFIG_battle::magicCfg> cfg) override;
    void OnUpdate(float deltaTime) override;
    void Dismiss() override;
    void Exit() override;

private:
    ePlayerCamp Opponents() const { return m_camp == ePlayerCamp::Me ? ePlayerCamp::Enemy : ePlayerCamp::Me; }
    void ClearStage(const Character& caster);
    void DoSummon();
    void HideCaster();
    void StartSummon();
    void DrainLife(float deltaTime);
    void ResumeOpponents();
    void ShowAllies();

    Battle& m_battle;
    engine::Ref<Character> m_owner;
    ePlayerCamp m_camp = ePlayerCamp::Me;
    int32_t m_level = 0;
    std::shared_ptr<const CONFIG_battle::magicCfg> m_magicConfig;
    engine::Ref<Character> m_summonUnit;
    bool m_isSummoned = false; // and not dismissed
    bool m_isActive = false;
    bool m_isPauseAllEnemy = false;
    float m_timeCount = 0; // since its life was drained last
};
