#pragma once

#include <memory>
#include <vector>

class Battle;
class PorcessBase;
class PorcessModeBase;

/// Runs the phases of a battle, one at a time, and its mode.
class ProcessManager
{
public:
    explicit ProcessManager(Battle& battle);

    void Init(std::shared_ptr<PorcessModeBase> mode);
    /// Once a frame: the phases, then the mode.
    void Update();
    void Clear();

private:
    void OnRequest(PorcessBase& process);
    void Process();

    std::shared_ptr<PorcessModeBase> m_mode;
    std::vector<PorcessBase*> m_queue; // the mode owns them
    PorcessBase* m_currentProcess = nullptr;
    bool m_canUpdate = true; // until the result is being settled
};
