#pragma once

#include "util/EnumNames.h"

#include <cstdint>
#include <functional>

enum class EnumProcessState : int32_t
{
    ready,
    running,
    pause, // one that goes before runs
    end,
};
ENUM_NAMES(EnumProcessState, ready, running, pause, end)

/// The highest runs first.
enum class ProcessPriority : int32_t
{
    empty = 0,
    fight = 10,
    runForBattle = 20,
    enterRoles = 30,
    turnRound = 40,
    settle = 50,
    bossEnter = 60,
    beginBattle = 70,
    playPlot = 80,
};
ENUM_NAMES(ProcessPriority, empty, fight, runForBattle, enterRoles, turnRound, settle, bossEnter, beginBattle, playPlot)

/// A phase of a battle. It asks to run when its moment has come, and says itself when it is over; then it can ask
/// again.
class PorcessBase
{
public:
    virtual ~PorcessBase() = default;

    void SetRequestAction(std::function<void(PorcessBase&)> action) { m_actionRequest = std::move(action); }
    void Request();

    virtual void Begin() {}
    /// Once a frame.
    virtual void Running() {}
    virtual void End() { m_state = EnumProcessState::ready; }
    virtual void Pause();
    virtual void Resume();
    /// It begins inside its request, if nothing goes before.
    virtual bool ProcessWhenRequest() const { return false; }

    ProcessPriority GetProcessPriority() const { return m_priority; }
    EnumProcessState GetProcessState() const { return m_state; }
    void SetProcessState(EnumProcessState state) { m_state = state; }

protected:
    explicit PorcessBase(ProcessPriority priority) : m_priority(priority) {}

private:
    const ProcessPriority m_priority;
    EnumProcessState m_state = EnumProcessState::ready;
    std::function<void(PorcessBase&)> m_actionRequest;
};
