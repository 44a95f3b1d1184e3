#pragma once

#include "battle/flow/PorcessBase.h"
#include "core/RemovalAction.h"
#include "engine/base/Object.h"

namespace engine
{
class Animator;
}
class Battle;

/// Between two fights the screen is covered, and the next opponents take their places behind it.
class TurnRoundProcess : public PorcessBase
{
protected:
    explicit TurnRoundProcess(Battle& battle);

    /// In so many seconds.
    void TurnAfter(float seconds);
    void FinishTurn();

    virtual void OnTurn() {}
    virtual void OnCovered() = 0;
    virtual void OnUncovered() = 0;

    Battle& m_battle;

private:
    RemovalAction m_cancel;
};

/// The way up to the next floor of the tower.
class ProcessTurnRoundTowerMode : public TurnRoundProcess
{
public:
    explicit ProcessTurnRoundTowerMode(Battle& battle);
    void Begin() override;

protected:
    void OnTurn() override;
    void OnCovered() override;
    void OnUncovered() override;

private:
    void Play(const char* state) const;

    engine::Ref<engine::Animator> m_roundEndAnimator; // of the tower
};

/// The next pairing of two sides with several teams.
class PorcessTurnRoundThreeTeam : public TurnRoundProcess
{
public:
    explicit PorcessTurnRoundThreeTeam(Battle& battle) : TurnRoundProcess(battle) {}
    void Begin() override;

protected:
    void OnCovered() override;
    void OnUncovered() override;

private:
    bool HasNextRound() const;
};
