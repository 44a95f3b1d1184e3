#pragma once

#include "battle/flow/PorcessBase.h"

class Battle;
enum class eBattleProcessing : int32_t;

/// The battle stands still for a plot. It asks the story at every point where one may be due.
class ProcessPlayPlot : public PorcessBase
{
public:
    explicit ProcessPlayPlot(Battle& battle);
    void Begin() override;
    void End() override;
    void Resume() override;

private:
    /// The plot of this point, if any, begins. Whether the battle waits for it.
    bool PlayPoint(int32_t point);
    /// Whether the battle waits for a plot of this kind.
    bool WaitFor(eBattleProcessing plot);
    void StopFight();

    Battle& m_battle;
};
