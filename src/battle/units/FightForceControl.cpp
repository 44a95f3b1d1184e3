/*
 * Takes changes of hp, sp and magic without recording them, and reports a damage percentage of 0
 * for any amount. The battle given at construction is not kept.
 */
#include "battle/units/FightForceControl.h"

FightForceControl::FightForceControl(Battle&) {}

FightForce& FightForceControl::DeplicaData()
{
    // One object shared by every control, built on the first call and alive until the program
    // ends. A write through the returned reference is seen by all other callers.
    static FightForce none;
    return none;
}

void FightForceControl::Update(float) {}

void FightForceControl::UpdateSp(int32_t) {}

void FightForceControl::SetSp(int32_t) {}

void FightForceControl::UpdateHp(int64_t) {}

void FightForceControl::SetHp(int64_t) {}

void FightForceControl::UpdateMagic(float) {}

void FightForceControl::UpdateMagic(int32_t) {}

void FightForceControl::ResetSp() {}

void FightForceControl::ResetMagicPercent() {}

void FightForceControl::Clean() {}

int32_t FightForceControl::GetDamagePercent(int64_t) const
{
    return {};
}

void FightForceControl::PlusFightForce(const AttributeCfg&) {}

void FightForceControl::PlusFightForce(const FightForce&) {}
