/*
 * Carries out the hit of an assisting skill: it checks the target, shows the hit effect, tells the
 * triggers and then heals. The handler has no state, so one instance serves all battles.
 */
#include "battle/skills/BulletEventAssit.h"

#include "battle/Battle.h"
#include "battle/rules/BattleCalculator.h"
#include "battle/rules/DamageUtil.h"
#include "battle/rules/TriggerDataControl.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillMgr.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterUtil.h"

BulletEventAssit& BulletEventAssit::Instance()
{
    static BulletEventAssit event;
    return event;
}

void BulletEventAssit::DoEvent(Character& attacker, Character& target, const std::shared_ptr<SkillCfgWraper>& skill)
{
    // Invisible NPCs skip the check and are always accepted.
    if (target.m_playerType != ePlayerType::INVISIBLE_NPC &&
        !CharacterUtil::CanBeAttacked(target, attacker, skill.get()))
    {
        return;
    }
    if (const auto effects = target.m_SkillMgr)
    {
        effects->AddEffectHit(attacker, target, skill->GetEffectCfg());
    }
    TriggerDataControl::SendSkillHitEvent(attacker, target, skill);
    // Reads both sheets through Force, without the buff step that attacks go through.
    DamageUtil::OnRecoverHp(
        target, attacker.GetBattle().calculator.CalculateHpRecover(attacker.Force(), target.Force(), *skill));
}
