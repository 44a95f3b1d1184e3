/*
 * Keeps the requested phases in a queue by priority and advances only its head, then updates the
 * mode. Phases enter through the request action that Init hands them, and Process begins, resumes,
 * runs or removes the head according to the state it reports. A more urgent phase pauses the
 * current one, which resumes once it is at the head again.
 */
#include "battle/flow/ProcessManager.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/flow/PorcessBase.h"
#include "battle/flow/PorcessModeBase.h"

#include <algorithm>
#include <utility>

ProcessManager::ProcessManager(Battle& battle)
{
    battle.events.Register(BattleEvent::FINISH, [this] { m_canUpdate = false; });
}

void ProcessManager::Init(std::shared_ptr<PorcessModeBase> mode)
{
    Clear();
    m_mode = std::move(mode);
    for (const std::unique_ptr<PorcessBase>& process : m_mode->GetProcesses())
    {
        process->SetRequestAction([this](PorcessBase& requested) { OnRequest(requested); });
    }
}

void ProcessManager::Update()
{
    Process();
    // The battle may be left in any of these steps.
    if (const auto mode = m_mode; mode && m_canUpdate)
    {
        mode->Update();
    }
    if (const auto mode = m_mode)
    {
        mode->AlwaysUpdate();
    }
}

void ProcessManager::Clear()
{
    m_mode = nullptr;
    m_queue.clear();
    m_currentProcess = nullptr;
    m_canUpdate = true;
}

void ProcessManager::OnRequest(PorcessBase& process)
{
    if (std::ranges::count(m_queue, &process) > 0)
    {
        return;
    }
    // Goes before the first phase of lower priority, so equals keep their order of arrival: with 5
    // and 3 queued, a 4 lands between them and another 3 at the end.
    const auto place = std::ranges::find_if(m_queue, [&](const PorcessBase* queued)
                                            { return queued->GetProcessPriority() < process.GetProcessPriority(); });
    m_queue.insert(place, &process);
    if (process.ProcessWhenRequest())
    {
        Process();
    }
}

void ProcessManager::Process()
{
    // One step of the head ends the call; only a phase that has ended lets the loop go on to the
    // next.
    while (!m_queue.empty())
    {
        PorcessBase* head = m_queue.front();
        if (!m_currentProcess)
        {
            m_currentProcess = head;
        }
        if (m_currentProcess != head)
        {
            m_currentProcess->Pause();
            m_currentProcess = head;
        }
        switch (head->GetProcessState())
        {
        case EnumProcessState::ready:
            return head->Begin();
        case EnumProcessState::pause:
            return head->Resume();
        case EnumProcessState::running:
            return head->Running();
        case EnumProcessState::end:
            head->End();
            std::erase(m_queue, head);
            m_currentProcess = nullptr;
        }
    }
}
