#pragma once

#include "core/HandlerList.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <functional>
#include <list>
#include <memory>

namespace FRP
{

/// What all event streams share, whatever their values are. See EventStream.h.
class StreamState : public std::enable_shared_from_this<StreamState>
{
public:
    using Handlers = HandlerList<const void*, bool>;

    StreamState(int32_t maxLoopingCount, std::function<void()> afterFire, std::function<void()> onClose);
    virtual ~StreamState();

    bool IsOpen() const { return !m_isClose; }
    bool IsFiring() const { return m_fireCounting > 0; }

    /// Nothing, and a line in the log, once the stream is closed.
    RemovalAction Add(Handlers::Handler handler);
    void ClearHandlers() { m_handlers.Clear(); }
    void Dispose();

    /// False when the stream is being fired as deeply as it allows. EndFire follows each true one.
    bool BeginFire() { return m_fireCounting < m_maxLoopingCount && ++m_fireCounting; }
    void CallHandlers(const void* value);
    void EndFire() { --m_fireCounting; }

    void ReportClosed() const;

protected:
    /// Fires the latest value again.
    virtual void FireLast() = 0;

private:
    std::function<void()> m_afterFire;
    std::function<void()> m_onClose;
    Handlers m_handlers;
    std::list<StreamState*>::iterator m_place; // among the open streams
    bool m_isClose = false;
    const int32_t m_maxLoopingCount;
    int32_t m_fireCounting = 0;
};

} // namespace FRP
