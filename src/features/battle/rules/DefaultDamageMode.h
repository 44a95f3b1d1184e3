#pragma once

#include "battle/rules/BaseDamageMode.h"

class DefaultDamageMode : public BaseDamageMode
{
public:
    static constexpr const char* MODE = "DEFAULT";

    void OnDamage(Character* attacker, Character& target, float damage, bool isCritical) override;
    void OnDamage(Character& unit, float damage, bool isCritical) override;
    std::string GetMode() const override { return MODE; }

protected:
    /// Between statistics and triggers.
    virtual void OnBooked(Character&, float, bool) {}
    /// Takes the life, shows the hit and tells the unit's skills. Whether the unit died of it.
    static bool Hurt(Character& unit, float damage);
};
