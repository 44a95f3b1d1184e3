#pragma once

#include "battle/rules/BaseBuff.h"

#include <cstdint>
#include <vector>

struct FightForce;

/// Life or energy at every tick.
class RecoverBuff : public BaseBuff
{
public:
    /// By the attack of whoever gave the buff.
    static int64_t CalculateBuffHpRecover(const FightForce& attacker, const FightForce& target, float rate,
                                          float value);

private:
    void OnEnable() override;
    void OnTriggerInLoop() override;
    void applyRecover();

    std::vector<float> m_values;
};
