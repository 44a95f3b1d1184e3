#pragma once

#include "battle/flow/PorcessBase.h"
#include "battle/units/UnitList.h"
#include "engine/base/Object.h"

#include <memory>

class Battle;
class Character;
class IRunForBattleChecker;
namespace BattleEnums
{
enum class eBattleStatus : int32_t;
}

// The phases that modes are made of.

/// The player's team comes to life, then the enemies.
class ProcessBeginBattle : public PorcessBase
{
public:
    explicit ProcessBeginBattle(Battle& battle);
    void Begin() override;

private:
    Battle& m_battle;
};

/// In the prologue nobody enters: all stand there when the curtain rises.
class ProcessPrologreBeginBattle : public PorcessBase
{
public:
    explicit ProcessPrologreBeginBattle(Battle& battle);
    void Begin() override;
    void End() override;
    bool ProcessWhenRequest() const override { return true; }

private:
    Battle& m_battle;
};

/// While a boss makes his entrance, the player's units are away.
class ProcessBossEnter : public PorcessBase
{
public:
    explicit ProcessBossEnter(Battle& battle);
    void Begin() override;
    void Running() override;

private:
    Battle& m_battle;
    engine::Ref<Character> m_boss;
    bool m_areUnitsHidden = false; // since before he came
    bool m_hasActed = false;
};

/// The player's units appear.
class ProcessEnterRoles : public PorcessBase
{
public:
    explicit ProcessEnterRoles(Battle& battle);
    void Begin() override;
    void End() override;

private:
    Battle& m_battle;
};

/// The units fight. It stays until the battle is left, and whatever comes between two fights goes before it.
class ProcessFight : public PorcessBase
{
public:
    explicit ProcessFight(Battle& battle);
    void Begin() override;
    void Running() override;
    void Pause() override;
    void Resume() override;

private:
    Battle& m_battle;
    bool m_isOver = false; // one side had nobody left in the last frame
};

/// The player's units run up to their enemies, before each round.
class ProcessRunForBattle : public PorcessBase
{
public:
    explicit ProcessRunForBattle(Battle& battle);
    ~ProcessRunForBattle() override;
    void Begin() override;
    void Running() override;

private:
    /// The player's units, or some of them.
    void SendForth(const Condition& condition = {}) const;

    Battle& m_battle;
    const std::unique_ptr<IRunForBattleChecker> m_runForBattleChecker;
};

/// Hands the result over, once.
class ProcessSettle : public PorcessBase
{
public:
    explicit ProcessSettle(Battle& battle);
    void Begin() override;
    void Running() override;
    bool ProcessWhenRequest() const override { return true; }

private:
    void Settle(BattleEnums::eBattleStatus status, bool isImmediate);

    Battle& m_battle;
    BattleEnums::eBattleStatus m_settleStatus{};
    bool m_isImmedSettle = false;
    bool m_isSettle = false; // it has been done
};
