#pragma once

#include "battle/BattleEnums.h"
#include "battle/rules/BaseBuff.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <memory>
#include <optional>

class AnimatorControl;

// Buffs that take a unit out of the player's hands, or out of its own.

/// Breaks off what the unit does and gives it a status as long as it holds. The skill buttons learn of it.
class ControlBuff : public BaseBuff
{
protected:
    explicit ControlBuff(RoleStatusEnum status) : m_status(status) {}
    void OnEnable() override;
    void OnDisable() override;

    virtual void Interrupt();
    void ShowLabel() const;
    void AddStatus();
    void RemoveStatus() { m_removeAction.Run(); }
    void Notify(bool canReleaseSkills) const;

private:
    const RoleStatusEnum m_status;
    RemovalActions m_removeAction;
};

/// Stunned. Passive skills hear of it.
class DizzyBuff : public ControlBuff
{
public:
    DizzyBuff() : ControlBuff(RoleStatusEnum::DIZZY) {}

private:
    void OnEnable() override;
};

class SilenceBuff : public ControlBuff
{
public:
    SilenceBuff() : ControlBuff(RoleStatusEnum::SILENCE) {}
};

/// Taunted.
class LaughedBuff : public ControlBuff
{
public:
    LaughedBuff() : ControlBuff(RoleStatusEnum::LAUGHED) {}
};

/// Confused; nothing is written over it.
class PuzzleBuff : public ControlBuff
{
public:
    PuzzleBuff() : ControlBuff(RoleStatusEnum::PUZZLE) {}

private:
    void Interrupt() override;
};

/// Stunned by a hit.
class HardStraightBuff : public ControlBuff
{
public:
    HardStraightBuff() : ControlBuff(RoleStatusEnum::HARDSTRAIGHT) {}

private:
    void Interrupt() override;
};

/// Petrified: it stands still as it is.
class SolidBuff : public ControlBuff
{
public:
    SolidBuff() : ControlBuff(RoleStatusEnum::SOLID) {}

private:
    void OnEnable() override;
    void OnDisable() override;
    void Interrupt() override;

    bool m_isAIPaused = false;
    std::shared_ptr<AnimatorControl> m_pausedActions; // the unit may turn into another meanwhile
};

/// Asleep, until it has lost so much life.
class LethargyBuff : public ControlBuff
{
public:
    LethargyBuff() : ControlBuff(RoleStatusEnum::LETHARGY) {}

private:
    void OnEnable() override;
    void OnDisable() override;
    void UpdateLoopBuff() override;

    bool m_isAIPaused = false;
    int64_t m_orginLife = 0;
    std::optional<int64_t> m_value;
};

/// Breaks off whatever the unit does, once.
class InterruptBuff : public BaseBuff
{
private:
    void OnEnable() override;
};
