#pragma once

#include <string>

class Character;

/// How a battle books damage.
class BaseDamageMode
{
public:
    virtual ~BaseDamageMode() = default;

    /// Everything that follows from damage, statistics and triggers included. The attacker may have left the battle.
    virtual void OnDamage(Character* attacker, Character& target, float damage, bool isCritical) = 0;
    /// What it does to the unit itself.
    virtual void OnDamage(Character& unit, float damage, bool isCritical) = 0;
    virtual std::string GetMode() const = 0;
};
