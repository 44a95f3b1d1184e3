/*
 * Holds the part of an event stream that doesn't depend on its value type: its handlers, its
 * nesting limit and its closing. An open stream stands in one shared list from its constructor
 * until Dispose or its destructor, so that the end of the game can close it. Exceptions from
 * handlers and callbacks are logged and don't stop the others.
 */
#include "functional/StreamState.h"

#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <utility>
#include <vector>

namespace FRP
{

namespace
{

/// Every stream that is still open when the game ends is closed then.
struct OpenStreams
{
    std::list<StreamState*> streams;

    OpenStreams()
    {
        UIEventMgr::Register(GameMainEvent::OnDestroy, [this] { CloseAll(); });
    }

    void CloseAll()
    {
        // Dispose erases from the list and handlers may release other streams, so all are held by
        // shared pointers before the first is closed.
        std::vector<std::shared_ptr<StreamState>> open;
        for (StreamState* stream : streams)
        {
            open.push_back(stream->shared_from_this());
        }
        for (const std::shared_ptr<StreamState>& stream : open)
        {
            stream->Dispose();
        }
    }
};

OpenStreams& TheOpenStreams()
{
    static OpenStreams* streams = new OpenStreams; // streams in statics end later than this would
    return *streams;
}

void CallGuarded(const auto& call)
{
    try
    {
        call();
    }
    catch (...)
    {
        engine::Log::CurrentException("handling the value of an event stream");
    }
}

} // namespace

// A limit below 1 would make BeginFire refuse every value, so it is raised to 1.
StreamState::StreamState(int32_t maxLoopingCount, std::function<void()> afterFire, std::function<void()> onClose)
    : m_afterFire(std::move(afterFire)), m_onClose(std::move(onClose)), m_maxLoopingCount(std::max(maxLoopingCount, 1))
{
    std::list<StreamState*>& open = TheOpenStreams().streams;
    m_place = open.insert(open.end(), this);
}

StreamState::~StreamState()
{
    // After Dispose m_place is no longer valid and must not be erased again.
    if (!m_isClose)
    {
        TheOpenStreams().streams.erase(m_place);
    }
}

RemovalAction StreamState::Add(Handlers::Handler handler)
{
    if (m_isClose)
    {
        ReportClosed();
        return {};
    }
    // Holds the stream weakly: a kept removal action neither prolongs its life nor fails after its
    // end.
    return RemovalAction(
        [state = weak_from_this(), id = m_handlers.Add(std::move(handler))]
        {
            if (const std::shared_ptr<StreamState> stream = state.lock())
            {
                stream->m_handlers.Remove(id);
            }
        });
}

void StreamState::CallHandlers(const void* value)
{
    // Read once, so all handlers of a round get the same flag even if one of them closes the
    // stream.
    const bool isClose = m_isClose;
    if (const auto handlers = m_handlers.Snapshot())
    {
        for (const Handlers::Entry& entry : *handlers)
        {
            CallGuarded([&] { entry.handler(value, isClose); });
        }
    }
    if (m_afterFire)
    {
        // Calls a copy, as Dispose may clear m_afterFire while it runs.
        CallGuarded([afterFire = m_afterFire] { afterFire(); });
    }
}

void StreamState::Dispose()
{
    if (m_isClose)
    {
        return;
    }
    // Set first, so a Dispose from within a handler returns at once and Add takes nothing new. The
    // handlers are cleared only after FireLast, which still needs them.
    m_isClose = true;
    TheOpenStreams().streams.erase(m_place);
    FireLast();
    if (const std::function<void()> onClose = std::exchange(m_onClose, nullptr))
    {
        CallGuarded(onClose);
    }
    m_handlers.Clear();
    m_afterFire = nullptr;
}

void StreamState::ReportClosed() const
{
    engine::Log::Error("the event stream is close");
}

} // namespace FRP
