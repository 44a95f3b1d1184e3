#pragma once

#include "battle/rules/HurtValue.h"

#include <vector>

class Character;
struct BattleRoleData;

/// What became of each unit, for the result screens and the server: one record for each, in the order of their
/// bookings.
class DamageSumMgr
{
public:
    const std::vector<battle::HurtValue>& ListHurtValue() const { return m_listHurtValue; }

    /// The first booking stands, unless the unit could still come back to life then. Summons other than runners and
    /// helpers of the story aren't booked.
    void AddCharacterDamageValue(const Character& unit, bool isDead);
    /// Somebody who takes no part.
    void AddCharacterDamageValue(const BattleRoleData& role, ePlayerCamp camp, ePlayerType type);
    void Reset() { m_listHurtValue.clear(); }

private:
    void Book(battle::HurtValue record);

    std::vector<battle::HurtValue> m_listHurtValue;
};
