#pragma once

#include "battle/rules/BaseBuff.h"
#include "battle/units/FightForce.h"
#include "core/RemovalAction.h"

#include <cstdint>

struct StatusEventArgs;

// Buffs that change the hits which their unit takes or deals.

/// Takes damage in the unit's place, "Physical|500", until it is used up.
class ShieldBuff : public BaseBuff
{
private:
    void OnEnable() override;
    void OnDisable() override { m_removeAction.Run(); }
    /// What breaks through.
    float ShieldDamage(const StatusEventArgs& hit);

    EAttackType m_attackType = EAttackType::Physical;
    float m_shieldValue = 0;
    RemovalActions m_removeAction;
};

/// Takes some percent off the damage. Stacks don't count.
class PerHurtCutBuff : public BaseBuff
{
private:
    void OnEnable() override;
    void OnDisable() override { m_removeAction.Run(); }

    RemovalActions m_removeAction;
};

/// Takes as much off each hit.
class ReduceAttackBuff : public BaseBuff
{
private:
    void OnEnable() override;
    void OnDisable() override { m_removeAction.Run(); }

    RemovalActions m_removeAction;
};

/// The unit's hits heal it: by some life, or by a share of their damage in ten-thousandths.
class VampireBuff : public BaseBuff
{
private:
    void OnEnable() override;
    void OnDisable() override { m_removeAction.Run(); }
    void Vampire(double damage);

    int32_t m_buffValue = 0;
    RemovalActions m_removeAction;
};

/// Changes the sheets of the unit's hits, see BuffLogicControl: so much for each stack.
class HitSheetBuff : public BaseBuff
{
private:
    void OnEnable() override;
    void OnDisable() override { m_removeAction.Run(); }

    RemovalActions m_removeAction;
};

/// More damage, in ten-thousandths.
class ExternDamageBuff : public HitSheetBuff
{
};

/// This critical rating, and no toughness against it.
class CriticalBuff : public HitSheetBuff
{
};

/// Less physical or magic defence, by a share.
class PerCutDefenseBuff : public HitSheetBuff
{
};
