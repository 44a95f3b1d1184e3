#pragma once

#include "battle/units/FightForce.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <memory>

class Battle;
struct AttributeCfg;

/// Owns a unit's attributes: life, energy and the magic gauge change here alone, and stay within their bounds.
class FightForceControl
{
public:
    explicit FightForceControl(Battle& battle);

    FightForce& Data() const { return *m_data; }
    /// Shared with the unit's description.
    void SetData(std::shared_ptr<FightForce> data) { m_data = std::move(data); }
    /// A copy to calculate with, good until the next call.
    FightForce& DeplicaData();

    /// Every second in the fight some energy and some of the gauge.
    void Update(float delta);

    void UpdateSp(int32_t change);
    void SetSp(int32_t value);
    void UpdateHp(int64_t change);
    void SetHp(int64_t value);
    /// A share of the gauge, and points of it.
    void UpdateMagic(float share);
    void UpdateMagic(int32_t points);
    /// After a unique skill, and after the magic weapon's release.
    void ResetSp();
    void ResetMagicPercent();
    /// Nothing is left: it died.
    void Clean();

    /// What a unit that takes this damage gains, before its energyTrans.
    int32_t GetDamagePercent(int64_t damage) const;

    /// Adds up in a new sheet; whoever holds the old one keeps it as it is.
    void PlusFightForce(const AttributeCfg& row);
    void PlusFightForce(const FightForce& other);

private:
    void ChangeSp(int64_t value);
    template <class Row>
    void Plus(const Row& row);

    std::shared_ptr<FightForce> m_data = std::make_shared<FightForce>();
    FightForce m_copy;
    float m_time = 0;
    bool m_isInBattle = false;
    RemovalActions m_listeners;
};
