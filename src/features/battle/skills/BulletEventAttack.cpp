/*
 * Carries out the hit of an attacking skill. DoEvent checks the target, lets buffs change both
 * sheets and asks the calculator for the damage; doDamage takes that number through buffs and
 * story, pays out energy and life, and hands it to the damage mode. Only then can the target be
 * found dead and the kill be rewarded. The calculator must already have rolled for this pair,
 * which HitUnit does just before, because IsCritical is read here and not rolled.
 */
#include "battle/skills/BulletEventAttack.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/rules/BaseDamageMode.h"
#include "battle/rules/BattleCalculator.h"
#include "battle/rules/BuffLogicControl.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/DamageModeControl.h"
#include "battle/rules/DamageUtil.h"
#include "battle/rules/EnergyUtil.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/rules/TriggerDataControl.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillMgr.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterUtil.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/UnitLabels.h"
#include "core/SoundManager.h"
#include "util/Numbers.h"

namespace
{
/// A hit is heard as long as its target is there, and stands still with it.
void PlayHitSound(const std::string& sound, Character& target)
{
    if (sound.empty())
    {
        return;
    }
    SoundManager::Instance().PlayProtoSound(
        sound,
        [unit = engine::Ref<Character>(&target)]() -> int32_t {
            // The sound manager gets -1 when the target is gone, 0 while it is paused and 1
            // otherwise.
            return !unit ? -1 : unit->GetBattle().statusPool.GetStatus(*unit, CharacterStatus::Paused) ? 0 : 1;
        });
}

/// In levels that were never won the story may have its own number.
float AsTheStoryWants(const Character& target, float damage)
{
    // The hook is asked only in levels not yet cleared. If it says 100, a damage of 350 becomes
    // 100; if it says 0, the 350 stays.
    const int32_t told = target.GetBattle().info.haveCleared
                             ? 0
                             : BattleHooks::Instance().heroDamage(target.m_playerType, target.ModelId);
    return told >= 1 ? static_cast<float>(told) : damage;
}
} // namespace

BulletEventAttack& BulletEventAttack::Instance()
{
    static BulletEventAttack event;
    return event;
}

void BulletEventAttack::DoEvent(Character& attacker, Character& target, const Skill& skill)
{
    // Invisible NPCs can be hit without passing the check.
    if (target.m_playerType != ePlayerType::INVISIBLE_NPC &&
        !CharacterUtil::CanBeAttacked(target, attacker, skill.get()))
    {
        return;
    }
    TriggerDataControl::SendSkillHitEvent(attacker, target, skill);
    // Sent before the formula, so the target hears of the attack even when the damage turns out to
    // be 0.
    target.NotifyStatusEvent(StatusEventType::ATTACKED, {.attacker = &attacker});

    FightForce& attackerSheet = attacker.fightForceControl->DeplicaData();
    FightForce& targetSheet = target.fightForceControl->DeplicaData();
    // Must come before CalculateAttack, which reads the sheets that the buffs may have changed
    // here.
    BuffLogicControl::OnBuffAddonBeforeAttackCalculate(attacker, attackerSheet, targetSheet);
    const BattleCalculator& calculator = attacker.GetBattle().calculator;
    const float damage =
        calculator.CalculateAttack(attackerSheet, attacker.m_playerType, targetSheet, target.m_playerType, *skill);
    if (damage != 0)
    {
        doDamage(attacker, target, skill, damage, calculator.IsCritical());
    }
}

void BulletEventAttack::doDamage(Character& attacker, Character& target, const Skill& skill, float damage,
                                 bool isCritical)
{
    // Listeners get the formula's number, before buffs and story have changed it.
    TriggerDataControl::SendAttackedEvent(attacker, target, skill, damage, isCritical);
    damage = BuffLogicControl::OnBuffAddonAfterAttackCalculate(attacker, target, damage);
    // Has to come before the damage mode, since a target that is already dead gets no effect.
    playAttackEffect(attacker, target, *skill);
    PlayHitSound(skill->GetEffectCfg()->HitSound, target);
    // Comes after the buffs, so the story's number replaces theirs and is not changed by them.
    damage = AsTheStoryWants(target, damage);
    // Both steps use the final number but run before the damage mode gets it, so energy and life
    // are paid out even for a blow that kills.
    HandleAttackBeforeEvent(attacker, target, *skill, damage);
    HandleBuffEvent(attacker, damage);
    // Without a mode no damage is passed on, though the number is still shown and the events are
    // still sent.
    if (BaseDamageMode* const mode = attacker.GetBattle().damageMode.GetMode())
    {
        mode->OnDamage(&attacker, target, damage, isCritical);
    }
    BattleHooks::Instance().showUnitHpDamage(target, ToInt<int64_t>(damage), isCritical, {});
    SendTriggerDataEvent(attacker, target, skill, damage, isCritical);
    if (target.IsDie())
    {
        HandleAttackAfterEvent(attacker, *skill);
    }
}

void BulletEventAttack::playAttackEffect(Character& attacker, Character& target, const SkillCfgWraper& skill)
{
    const auto effects = target.m_SkillMgr;
    // Low settings drop the effect only; the sound is played by the caller all the same.
    if (effects && !target.GetBattle().info.LowSetting && !target.IsDie())
    {
        effects->AddEffectHit(attacker, target, skill.GetEffectCfg());
    }
}

void BulletEventAttack::HandleAttackBeforeEvent(Character& attacker, Character& target, const SkillCfgWraper& skill,
                                                float damage)
{
    const FightForce& sheet = attacker.Force();
    // A unique skill brings its user no energy for the attack; the target gets its share either
    // way.
    if (skill.m_SkillType != SkillType::UniqueSkill)
    {
        EnergyUtil::OnRecoverSp(attacker, sheet.attackEnergy, false);
    }
    EnergyUtil::OnRecoverSp(target, sheet.beatenEnergy, false);
    if (skill.GetEffectCfg()->Vampire == 1 && sheet.attackVampire >= 1)
    {
        DamageUtil::OnRecoverHp(attacker, sheet.attackVampire, UnitLabels::Vampire());
    }
    // Energy by the share of life that the blow takes: 10 percent with an energyTrans of 2 gives
    // 20. Below 1 percent there is none.
    const int64_t percent = target.fightForceControl->GetDamagePercent(ToInt<int64_t>(damage));
    if (percent >= 1)
    {
        EnergyUtil::OnRecoverSp(target, ToInt(static_cast<double>(percent * target.Force().energyTrans)), false);
    }
}

void BulletEventAttack::HandleBuffEvent(Character& attacker, float damage)
{
    const auto buffs = attacker.m_BuffMgr;
    // Both vampire buffs work from the same damage, and only while the attacker has the vampire
    // status.
    if (buffs && attacker.statusControl->IsVampire())
    {
        buffs->CalculateControl().Execute(eBuffType::VampireHpValue, damage);
        buffs->CalculateControl().Execute(eBuffType::VampireDamagePercent, damage);
    }
}

void BulletEventAttack::SendTriggerDataEvent(Character& attacker, Character& target, const Skill& skill, float damage,
                                             bool isCritical)
{
    TriggerDataControl::SendSkillDamageResultEvent(attacker, target, skill, damage, isCritical);
    // The kill is told after the damage that caused it.
    if (target.IsDie())
    {
        TriggerDataControl::SendSkillKillTargetEvent(attacker, target, skill);
    }
}

void BulletEventAttack::HandleAttackAfterEvent(Character& attacker, const SkillCfgWraper& skill)
{
    const CONFIG_battle::skillEffect& row = *skill.GetEffectCfg();
    EnergyUtil::OnRecoverSp(attacker, attacker.Force().struckEnergy, true);
    EnergyUtil::OnRecoverSp(attacker, row.EnergyRecovery, true);
    // The magic energy goes to the main player of the attacker's camp, whoever struck the blow; a
    // camp may have none.
    if (Character* const main = attacker.GetBattle().units.GetMainPlayWithCamp(attacker.m_playerCamp))
    {
        main->fightForceControl->UpdateMagic(row.MagicEnergyRecovery);
    }
}
