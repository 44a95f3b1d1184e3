#pragma once

#include "battle/rules/BaseBuff.h"

#include <cstdint>

// Buffs that take something from their unit.

/// Life or energy at every tick, for each stack.
class DamageBuff : public BaseBuff
{
private:
    void OnTriggerInLoop() override;
};

/// Buffs of some groups, at every tick.
class PureBuff : public BaseBuff
{
private:
    void OnTriggerInLoop() override;
};

/// Gold that the battle has yielded, once: "0.1|0.3" a share between these, "5|8" as many pieces.
class VampireGoldBuff : public BaseBuff
{
private:
    void OnEnable() override;
};

/// Its life, if little is left when the buff takes hold: "1000|20", at most 1000 and at most 20 percent.
class CullingBladeBuff : public BaseBuff
{
private:
    void OnEnable() override;
    void killRole();
};
