/*
 * Lets the main thread, a worker and the I/O side share connections through Lines, whose lock
 * guards what they share. SendConnect leaves a target there, the worker turns it into a
 * SocketClient, and the client posts events to the queue. OnFrame takes at most one event per
 * frame and passes it on as NETWORK_EVENT. A working line that gets replaced lives on until
 * CheckLastConnect hands it over for a delayed close.
 */
#include "net/NetworkManager.h"

#include "core/AppConst.h"
#include "core/AppFacade.h"
#include "core/ThreadManager.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "net/NetworkSettings.h"
#include "net/SocketClient.h"

#include <deque>
#include <mutex>
#include <optional>
#include <utility>

using GameFramework::AppFacade;
using GameFramework::ThreadEvent;
using GameFramework::ThreadManager;

/// What the main thread shares with the worker and the I/O thread.
struct NetworkManager::Lines : std::enable_shared_from_this<Lines>
{
    struct Target
    {
        std::string host;
        uint16_t port;
        bool useTls;
        std::function<void()> success;
        std::function<void()> failure;
    };

    // Takes the lock, so it mustn't be reached from within DropConnection where Replace or Close
    // calls it: they run with the lock held, and a std::mutex can't be locked twice by one thread.
    void Add(NetworkEvent event)
    {
        const std::lock_guard guard(lock);
        events.push_back(std::move(event));
    }

    /// On the worker thread.
    void CreateConnect()
    {
        std::optional<Target> target;
        std::shared_ptr<SocketClient> client;
        {
            const std::lock_guard guard(lock);
            // Taking the target empties the slot. After two quick calls of SendConnect the first
            // job takes the newer target, and the second finds none and returns.
            target = std::exchange(asked, std::nullopt);
            if (!target)
            {
                return;
            }
            // Lines owns the client, so a strong pointer in the client's callback would form a
            // cycle that keeps both alive. Events that come after the end of Lines are discarded.
            const auto post = [lines = weak_from_this()](NetworkEvent event)
            {
                if (const auto alive = lines.lock())
                {
                    alive->Add(std::move(event));
                }
            };
            client = std::make_shared<SocketClient>(post, target->useTls);
            // Done under the same lock as taking the target, so Close finds either the target or
            // the client, and no attempt slips past it.
            Replace(client);
        }
        engine::Log::Info("host: {}:{}", target->host, target->port);
        // Called without the lock, which Add needs for the outcome and the main thread for its
        // events.
        client->connectServer(target->host, target->port, std::move(target->success), std::move(target->failure));
    }

    /// The old connection, if it works, is kept until the new one has its outcome.
    void Replace(const std::shared_ptr<SocketClient>& client)
    {
        const std::shared_ptr<SocketClient> old = std::exchange(current, client);
        const bool works = old && old->Connected();
        // The caller holds the lock. If B replaces a working A, A becomes previous; if B then
        // fails and C comes, B is dropped and A stays. Had B worked, B would become previous and A
        // be dropped.
        if (const auto unneeded = works ? std::exchange(previous, old) : old)
        {
            unneeded->DropConnection();
        }
    }

    std::shared_ptr<SocketClient> Current()
    {
        const std::lock_guard guard(lock);
        return current;
    }

    /// Gives up the connection, the attempt that has not begun, and the line that waited for the outcome of one.
    void Close()
    {
        const std::lock_guard guard(lock);
        asked.reset();
        // current is dropped but stays set, so TakeEvent can ask it and skip its late outcome.
        for (const auto& client : {current, std::exchange(previous, nullptr)})
        {
            if (client)
            {
                client->DropConnection();
            }
        }
    }

    /// The oldest event that still counts, or none. Frames always do; an outcome or a loss only on the present line.
    std::shared_ptr<NetworkEvent> TakeEvent()
    {
        const std::lock_guard guard(lock);
        while (!events.empty())
        {
            const auto event = std::make_shared<NetworkEvent>(std::move(events.front()));
            events.pop_front();
            // Say B is current and the queue holds a loss of A, then a frame of A: the loss is
            // thrown away and the frame returned.
            if (event->ProtocalType == Protocal::Message || (event->Client == current && !current->Dropped()))
            {
                return event;
            }
        }
        return nullptr;
    }

    std::mutex lock;
    std::optional<Target> asked; // what the worker thread has not taken yet
    // The newest client, which may still be connecting or be dropped already.
    std::shared_ptr<SocketClient> current;
    std::shared_ptr<SocketClient> previous;
    std::deque<NetworkEvent> events;
};

COMPONENT_TYPE(NetworkManager) {}

NetworkManager* NetworkManager::Instance()
{
    static engine::Ref<NetworkManager> instance;
    if (!instance)
    {
        instance = AppFacade::Instance().GetManager<NetworkManager>(GameFramework::ManagerName::Network);
    }
    return instance.Get();
}

void NetworkManager::OnWake()
{
    m_lines = std::make_shared<Lines>();
    m_connectJob = std::make_shared<ThreadEvent>();
    // The job shares ownership of Lines, so the worker can still run it after the manager has
    // gone.
    m_connectJob->actionEvent = [lines = m_lines](const auto&, const auto&) { lines->CreateConnect(); };
}

void NetworkManager::SendConnect(std::function<void()> success, std::function<void()> failure)
{
    {
        const std::lock_guard guard(m_lines->lock);
        // Overwrites a target that the worker hasn't taken; the callbacks of that one don't run.
        m_lines->asked = {AppConst::SocketAddress, static_cast<uint16_t>(AppConst::SocketPort),
                          NetworkSettings::Instance().useTls, std::move(success), std::move(failure)};
    }
    ThreadManager::Instance()->AddEvent(m_connectJob);
}

void NetworkManager::CheckLastConnect()
{
    const std::lock_guard guard(m_lines->lock);
    // The list belongs to the manager alone, and Close doesn't reach the line there.
    if (const auto previous = std::exchange(m_lines->previous, nullptr))
    {
        m_CloseingClients.push_back(previous);
    }
}

bool NetworkManager::SendMessage(std::string frame)
{
    // The shared pointer keeps the client alive during the write, even if the worker replaces it
    // meanwhile.
    const std::shared_ptr<SocketClient> client = m_lines->Current();
    return client && client->WriteMessage(std::move(frame));
}

void NetworkManager::CloseConnnect()
{
    m_lines->Close();
}

bool NetworkManager::IsConnect() const
{
    const std::shared_ptr<SocketClient> client = m_lines->Current();
    return client && client->Connected();
}

void NetworkManager::Reset()
{
    // Must come before the guard, as Close takes the same lock. The queue is emptied too, since
    // frames count even from a dropped line.
    CloseConnnect();
    const std::lock_guard guard(m_lines->lock);
    m_lines->events.clear();
}

void NetworkManager::OnFrame()
{
    CloseWaiting();
    if (const auto event = m_lines->TakeEvent())
    {
        // Set before the command goes out, so that its receiver can tell a late frame of an old
        // line from one of the present line.
        m_isHearingOldLine = event->Client != m_lines->Current();
        AppFacade::Instance().SendMessageCommand(GameFramework::FrameworkNoticeConst::NETWORK_EVENT, event);
    }
}

/// One at a time, so that the last answers of an old line still arrive.
void NetworkManager::CloseWaiting()
{
    constexpr float CloseInterval = 0.4f;
    if (m_CloseingClients.empty())
    {
        return;
    }
    m_closeCount += engine::Clock::FrameTime();
    // With frame times of 0.15 the sum passes 0.4 on the third frame; a second client waits three
    // more, as the count restarts at 0.
    if (m_closeCount > CloseInterval)
    {
        m_closeCount = 0;
        m_CloseingClients.front()->DropConnection();
        m_CloseingClients.erase(m_CloseingClients.begin());
    }
}

void NetworkManager::OnDestroyed()
{
    // Reaches only current and previous; the clients in the closing list have to be dropped one by
    // one.
    CloseConnnect();
    for (const std::shared_ptr<SocketClient>& client : m_CloseingClients)
    {
        client->DropConnection();
    }
    m_CloseingClients.clear();
    engine::Log::Info("~NetworkManager was destroy");
}
