/*
 * Drives the battle's process manager with phases that write down each call, and compares the
 * calls of single frames. Phases are added to a mode, the mode is given to the manager by Init,
 * and after that a phase is requested or given a new state from outside. Such a change usually
 * takes effect in the next Update; only a phase that is processed when requested acts at once. All
 * phases of a mode write into one list, which shows their order.
 */
#include "battle/flow/ProcessManager.h"

#include "battle/flow/PorcessBase.h"
#include "battle/flow/PorcessModeBase.h"
#include "support/BattleTest.h"

#include <string>
#include <vector>

namespace
{
/// Writes down what is asked of it.
class Phase : public PorcessBase
{
public:
    Phase(ProcessPriority priority, std::string name, std::vector<std::string>& calls, bool isImmediate)
        : PorcessBase(priority), m_name(std::move(name)), m_calls(calls), m_isImmediate(isImmediate)
    {
    }

    void Begin() override
    {
        Note("begin");
        // Begin doesn't call the base class, so it has to set the state itself. From the next
        // frame on the phase is run.
        SetProcessState(EnumProcessState::running);
    }
    void Running() override { Note("run"); }
    void End() override
    {
        Note("end");
        PorcessBase::End();
    }
    void Pause() override
    {
        Note("pause");
        PorcessBase::Pause();
    }
    void Resume() override
    {
        Note("resume");
        PorcessBase::Resume();
    }
    // True lets the phase begin within Request instead of waiting for the next Update.
    bool ProcessWhenRequest() const override { return m_isImmediate; }

private:
    void Note(const char* call) { m_calls.push_back(m_name + ' ' + call); }

    const std::string m_name;
    std::vector<std::string>& m_calls;
    const bool m_isImmediate;
};

// Owns its phases and the list they write into.
class Mode : public PorcessModeBase
{
public:
    explicit Mode(Battle& battle) : PorcessModeBase(battle) {}

    Phase& Add(ProcessPriority priority, std::string name, bool isImmediate = false)
    {
        auto phase = std::make_unique<Phase>(priority, std::move(name), calls, isImmediate);
        // The reference is taken before the pointer is moved away. It stays good, because the
        // phase itself doesn't move.
        Phase& added = *phase;
        AddProcess(std::move(phase));
        return added;
    }

    std::vector<std::string> calls;
};
} // namespace

class ProcessManagerTest : public BattleTest
{
protected:
    using Calls = std::vector<std::string>;

    void Init() { battle.processes.Init(mode); }
    /// What one frame brings.
    Calls Frame()
    {
        // Without this the calls of earlier frames would be returned again.
        mode->calls.clear();
        battle.processes.Update();
        return mode->calls;
    }

    const std::shared_ptr<Mode> mode = std::make_shared<Mode>(battle);
};

TEST_F(ProcessManagerTest, TheHighestRunsAndOthersWait)
{
    Phase& fight = mode->Add(ProcessPriority::fight, "fight");
    Phase& run = mode->Add(ProcessPriority::runForBattle, "run");
    Phase& second = mode->Add(ProcessPriority::runForBattle, "second");
    Init();

    fight.Request();
    EXPECT_EQ(Frame(), Calls{"fight begin"});
    EXPECT_EQ(Frame(), Calls{"fight run"});
    run.Request();
    second.Request();
    // A second request while waiting adds nothing: after run comes second, and after that fight
    // goes on, with no other run between.
    run.Request(); // it waits already
    EXPECT_EQ(Frame(), (Calls{"fight pause", "run begin"}));
    // The state alone calls nothing. The next Update ends the phase and begins or resumes another
    // in the same frame.
    run.SetProcessState(EnumProcessState::end);
    EXPECT_EQ(Frame(), (Calls{"run end", "second begin"}));
    second.SetProcessState(EnumProcessState::end);
    EXPECT_EQ(Frame(), (Calls{"second end", "fight resume"}));
    run.Request();
    EXPECT_EQ(Frame(), (Calls{"fight pause", "run begin"})) << "it can run again";

    // Both are over, one running and one paused. The paused one is ended without being resumed
    // first.
    fight.SetProcessState(EnumProcessState::end);
    run.SetProcessState(EnumProcessState::end);
    EXPECT_EQ(Frame(), (Calls{"run end", "fight end"})) << "over while it waited";
    EXPECT_EQ(Frame(), Calls());
}

TEST_F(ProcessManagerTest, AnImmediateOneBeginsInsideItsRequest)
{
    Phase& fight = mode->Add(ProcessPriority::fight, "fight");
    Phase& settle = mode->Add(ProcessPriority::settle, "settle", true);
    Phase& plot = mode->Add(ProcessPriority::playPlot, "plot");
    Init();
    fight.Request();
    Frame();

    mode->calls.clear();
    settle.Request();
    EXPECT_EQ(mode->calls, (Calls{"fight pause", "settle begin"}));

    settle.SetProcessState(EnumProcessState::end);
    // Ends settle and resumes fight, which is why fight is paused once more below.
    Frame();
    plot.Request();
    mode->calls.clear();
    // The waiting plot goes before settle. The request therefore begins the plot at once, and
    // settle has to wait although it is an immediate one.
    settle.Request();
    EXPECT_EQ(mode->calls, (Calls{"fight pause", "plot begin"})) << "what goes before it comes first";
}
