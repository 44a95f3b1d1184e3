#pragma once

#include "battle/BattleEnums.h"

#include <cstdint>
#include <memory>
#include <vector>

class Battle;
class IBattleStatusChecker;
class IBattleTimeUpChecker;
class PorcessBase;
struct CopyCfg;

/// How a kind of battle runs: its phases, who judges it, what happens with each round. One for each battle.
class PorcessModeBase
{
public:
    virtual ~PorcessModeBase();

    /// On the battle's first frame.
    void Start();
    /// Every frame until the result is being settled.
    void Update();
    /// And after that.
    virtual void AlwaysUpdate();
    /// The battle is left.
    void OnEnd();

    const std::vector<std::unique_ptr<PorcessBase>>& GetProcesses() const { return m_listProcess; }

protected:
    explicit PorcessModeBase(Battle& battle);

    /// These phases. They hear events in this order.
    template <class... Processes>
    void AddProcesses()
    {
        (AddProcess(std::make_unique<Processes>(m_battle)), ...);
    }
    void AddProcess(std::unique_ptr<PorcessBase> process);
    void SetCheckers(std::unique_ptr<IBattleStatusChecker> status, std::unique_ptr<IBattleTimeUpChecker> timeUp);

    /// Says how hits count and what the battle yields.
    virtual void OnStart();
    virtual void InitConfig(int32_t round);
    virtual void InitExtModule();
    virtual void InitBeginData();
    /// At the end of all that a new round needs.
    virtual void OnRoundBegin() {}

    Battle& m_battle;
    std::shared_ptr<const CopyCfg> m_CopyCfg;

private:
    void BeginBattle();
    void RoundBegin();
    void OutBattle();
    void TimesUp();
    void DirectlyWin();
    void CheckEnd();
    /// Won or lost, though the time may run on.
    bool IsDecided() const;

    std::vector<std::unique_ptr<PorcessBase>> m_listProcess;
    std::unique_ptr<IBattleStatusChecker> m_statusChecker;
    std::unique_ptr<IBattleTimeUpChecker> m_timeUpChecker;
    BattleEnums::eBattleStatus m_battleStatus = BattleEnums::eBattleStatus::None;
    float m_outBattleHoldTimeCount = 0; // real seconds since it was decided
    bool m_haveCheckEnd = false;
};
