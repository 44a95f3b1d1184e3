#pragma once

#include "battle/BattleEnums.h"

class Battle;

/// Judges a fight in which one side has fallen.
class IBattleStatusChecker
{
public:
    virtual ~IBattleStatusChecker() = default;
    /// Makes the first enemies, where that is its business.
    virtual void StartEventCheck() = 0;
    virtual BattleEnums::eBattleStatus OutBattleEventCheck() = 0;
    /// Whether more enemies are to come.
    virtual bool HasNextRound() const { return false; }
};

/// Says what it means that the time is up.
class IBattleTimeUpChecker
{
public:
    virtual ~IBattleTimeUpChecker() = default;
    virtual BattleEnums::eBattleStatus Check() = 0;
};

/// Says when the units have run up.
class IRunForBattleChecker
{
public:
    virtual ~IRunForBattleChecker() = default;
    virtual BattleEnums::eBattleStatus Check() = 0;
};

// --- who has won

/// Wave after wave, wherever they come from.
class PVEStatusChecker : public IBattleStatusChecker
{
public:
    explicit PVEStatusChecker(Battle& battle) : m_battle(battle) {}

    void StartEventCheck() final { CreateEnemy(); }
    BattleEnums::eBattleStatus OutBattleEventCheck() final;
    bool HasNextRound() const override;

protected:
    virtual void CreateEnemy();

    Battle& m_battle;

private:
    /// A boss brings his gauge, his camera and his music.
    void ApplyNextStage();
};

/// The waves are always those of the battle table.
class PVETestStatusChecker : public PVEStatusChecker
{
public:
    using PVEStatusChecker::PVEStatusChecker;
    bool HasNextRound() const override;

protected:
    void CreateEnemy() override;
};

class MagicPreviewStatusChecker : public PVETestStatusChecker
{
public:
    using PVETestStatusChecker::PVETestStatusChecker;
};

class PVPStatusChecker : public IBattleStatusChecker
{
public:
    explicit PVPStatusChecker(Battle& battle) : m_battle(battle) {}

    void StartEventCheck() override {}
    BattleEnums::eBattleStatus OutBattleEventCheck() override;

private:
    Battle& m_battle;
};

/// Each floor is a wave; the way up makes it.
class TowerStatusChecker : public IBattleStatusChecker
{
public:
    explicit TowerStatusChecker(Battle& battle) : m_battle(battle) {}

    void StartEventCheck() override;
    BattleEnums::eBattleStatus OutBattleEventCheck() override;
    bool HasNextRound() const override;

private:
    Battle& m_battle;
};

/// Both sides have teams that replace the beaten one.
class ThreeTeamPKChecker : public IBattleStatusChecker
{
public:
    explicit ThreeTeamPKChecker(Battle& battle) : m_battle(battle) {}

    void StartEventCheck() override {}
    BattleEnums::eBattleStatus OutBattleEventCheck() override;
    bool HasNextRound() const override;

private:
    Battle& m_battle;
};

// --- the time is up

class DefaultTimeUpChecker : public IBattleTimeUpChecker
{
public:
    explicit DefaultTimeUpChecker(Battle& battle) : m_battle(battle) {}
    BattleEnums::eBattleStatus Check() override;

private:
    Battle& m_battle;
};

/// Everybody dies, which decides the fight.
class KilledAllTimeUpChecker : public IBattleTimeUpChecker
{
public:
    explicit KilledAllTimeUpChecker(Battle& battle) : m_battle(battle) {}
    BattleEnums::eBattleStatus Check() override;

private:
    Battle& m_battle;
};

/// The player's team has lost; his next one may come.
class ThreeTeamTimeUpChecker : public IBattleTimeUpChecker
{
public:
    explicit ThreeTeamTimeUpChecker(Battle& battle) : m_battle(battle) {}
    BattleEnums::eBattleStatus Check() override;

private:
    Battle& m_battle;
};

/// Nobody loses here.
class MagicPreviewTimeUpChecker : public IBattleTimeUpChecker
{
public:
    explicit MagicPreviewTimeUpChecker(Battle& battle) : m_battle(battle) {}
    BattleEnums::eBattleStatus Check() override;

private:
    Battle& m_battle;
};

// --- the units have run up

/// Once all of the player's units have stood in position for a moment.
class PVERunForBattleChecker : public IRunForBattleChecker
{
public:
    explicit PVERunForBattleChecker(Battle& battle) : m_battle(battle) {}
    BattleEnums::eBattleStatus Check() override;

private:
    Battle& m_battle;
    float m_inbattleHoldTimeCount = 0;
};

/// At once: armies meet as they come.
class PVPRunForBattleChecker : public IRunForBattleChecker
{
public:
    explicit PVPRunForBattleChecker(Battle& battle) : m_battle(battle) {}
    BattleEnums::eBattleStatus Check() override;

private:
    Battle& m_battle;
};
