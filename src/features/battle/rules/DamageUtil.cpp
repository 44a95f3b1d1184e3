/*
 * Heals a unit directly through its life, but passes a loss on to the battle's damage mode, which
 * decides what the damage does. Both tell the hooks what to show on screen.
 */
#include "battle/rules/DamageUtil.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/rules/BaseDamageMode.h"
#include "battle/rules/DamageModeControl.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/rules/TriggerDataControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForceControl.h"

namespace DamageUtil
{

void OnRecoverHp(Character& target, int64_t value, const std::string& label)
{
    if (value <= 0 || target.IsDie())
    {
        return;
    }
    BattleHooks::Instance().showUnitHpRecover(target, value, label);
    target.fightForceControl->UpdateHp(value);
    // Sent after UpdateHp, so listeners read the new life.
    TriggerDataControl::SendHPChangeEvent(target);
}

void OnReduceHp(Character* attacker, Character& target, int64_t hurt, const std::string& label)
{
    if (target.IsDie() || !target.m_BuffMgr || target.statusControl->IsShield())
    {
        return;
    }
    const Battle& battle = target.GetBattle();
    // Until the battle has been cleared, a hook may fix the damage for this unit: if it gives 80,
    // a hurt of 500 becomes 80; if it gives 0, the 500 stays.
    const int32_t ofTheStory =
        battle.info.haveCleared ? 0 : BattleHooks::Instance().heroDamage(target.m_playerType, target.ModelId);
    hurt = ofTheStory >= 1 ? ofTheStory : hurt;
    if (BaseDamageMode* mode = hurt > 0 ? battle.damageMode.GetMode() : nullptr)
    {
        mode->OnDamage(attacker, target, static_cast<float>(hurt), false);
        BattleHooks::Instance().showUnitHpDamage(target, hurt, false, label);
    }
}

} // namespace DamageUtil
