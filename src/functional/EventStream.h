#pragma once

#include "functional/StreamState.h"
#include "util/Values.h"

#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

// The channel through which values flow: data holders and view data publish their state on streams, views their clicks,
// and controllers subscribe to both.
//
//     FRP::EventStream<int32_t> OnSelect;                       // open from the start
//     m_removals += view.OnSelect.Subscribe([this](int32_t id) { ... });
//     OnSelect.Fire(5);
//
// A stream is a handle: copies mean the same stream. On an absent one (nullptr) every call does nothing. Streams belong
// to the main thread.

namespace FRP
{

/// A stream as its subscribers see it.
template <class T>
class IEventStream
{
public:
    IEventStream() = default;
    IEventStream(std::nullptr_t) {}

    /// Calls the handler at each value until the result is called. A handler that takes (value, isClose) also gets the
    /// latest value with true when the stream closes; one that takes the value alone, or nothing, doesn't.
    template <class F>
    RemovalAction Subscribe(F handler) const
    {
        return m_state ? m_state->Add(Erased(std::move(handler))) : RemovalAction();
    }
    /// Also calls the handler at once with the latest value.
    template <class F>
    RemovalAction SubscribeAndFire(F handler) const;

    /// The same for handlers that only want values.
    template <class F>
    RemovalAction NoCloseSubscribe(F handler) const
    {
        return Subscribe(std::move(handler));
    }
    template <class F>
    RemovalAction NoCloseSubscribeAndFire(F handler) const
    {
        return SubscribeAndFire(std::move(handler));
    }

    /// A stream of the values of both, which closes when both have closed.
    IEventStream Merge(const IEventStream& other) const;

    bool isOpen() const { return m_state && m_state->IsOpen(); }
    /// The latest value. During a firing that is still the one before: handlers read what they are given.
    T Sample() const { return m_state ? m_state->last : T{}; }
    void ClearSubscribers() const
    {
        if (m_state)
        {
            m_state->ClearHandlers();
        }
    }

    explicit operator bool() const { return m_state != nullptr; }
    bool operator==(const IEventStream&) const = default;

protected:
    struct State : StreamState
    {
        using StreamState::StreamState;

        void Fire(T value)
        {
            if (BeginFire())
            {
                CallHandlers(&value);
                last = std::move(value);
                EndFire();
            }
        }
        void FireLast() override { Fire(last); }

        T last{};
    };

    std::shared_ptr<State> m_state;

private:
    template <class F>
    static StreamState::Handlers::Handler Erased(F handler);
};

/// A stream as its owner has it. Closed by Dispose, for good, or by the end of the game.
template <class T>
class EventStream : public IEventStream<T>
{
public:
    EventStream() : EventStream(1) {}
    /// A stream may be fired again from inside its own firing up to maxLoopingCount deep; what goes deeper is dropped.
    /// afterFire runs after the subscribers of each firing, onClose once when the stream closes.
    explicit EventStream(int32_t maxLoopingCount, std::function<void()> afterFire = {},
                         std::function<void()> onClose = {})
    {
        this->m_state = std::make_shared<State>(maxLoopingCount, std::move(afterFire), std::move(onClose));
    }
    EventStream(std::nullptr_t) {}

    /// Calls all subscribers, in the order in which they came. One that fails is logged and the others still run.
    void Fire(T value) const
    {
        if (const auto state = this->m_state) // the owner may end inside
        {
            state->Fire(std::move(value));
        }
    }
    /// The latest value again.
    void Fire() const { Fire(this->Sample()); }
    /// Sets the latest value and tells nobody.
    void Hold(T value) const
    {
        if (this->isOpen())
        {
            this->m_state->last = std::move(value);
        }
        else if (this->m_state)
        {
            this->m_state->ReportClosed();
        }
    }
    void Dispose() const
    {
        if (const auto state = this->m_state)
        {
            state->Dispose();
        }
    }
    bool isFiring() const { return this->m_state && this->m_state->IsFiring(); }

private:
    using typename IEventStream<T>::State;
};

template <class T>
using EventStreamPower = EventStream<T>;

/// Closes the stream and forgets it.
template <class T>
void CloseOnceNull(EventStream<T>& stream)
{
    std::exchange(stream, nullptr).Dispose();
}

/// Closes the stream and puts a new one in its place.
template <class T>
void CloseAndReCreate(EventStream<T>& stream)
{
    std::exchange(stream, EventStream<T>()).Dispose();
}

/// A stream of the function's results, for as long as the source is open.
template <class T, class F>
auto Map(const IEventStream<T>& source, F function) -> EventStream<std::decay_t<std::invoke_result_t<F&, const T&>>>
{
    using Result = std::decay_t<std::invoke_result_t<F&, const T&>>;
    if (!source)
    {
        return nullptr;
    }
    EventStream<Result> result;
    source.Subscribe(
        [result, function = std::move(function)](const T& value, bool isClose) mutable
        {
            if (isClose)
            {
                CloseOnceNull(result);
            }
            else if (result)
            {
                result.Fire(function(value));
            }
        });
    return result;
}

/// A signal that the source fired, whatever its values are.
template <class T>
EventStream<FP::Dummy> AdhereStream(const IEventStream<T>& source)
{
    return Map(source, [](const T&) { return FP::Dummy(); });
}

template <class T>
template <class F>
StreamState::Handlers::Handler IEventStream<T>::Erased(F handler)
{
    if constexpr (std::is_invocable_v<F&, const T&, bool>)
    {
        return [handler = std::move(handler)](const void* value, bool isClose) mutable
        { handler(*static_cast<const T*>(value), isClose); };
    }
    else
    {
        return [handler = std::move(handler)](const void* value, bool isClose) mutable
        {
            if (isClose)
            {
                return;
            }
            if constexpr (std::is_invocable_v<F&, const T&>)
            {
                handler(*static_cast<const T*>(value));
            }
            else
            {
                handler();
            }
        };
    }
}

template <class T>
template <class F>
RemovalAction IEventStream<T>::SubscribeAndFire(F handler) const
{
    if (!m_state)
    {
        return {};
    }
    // Both callers share the one handler with what it remembers.
    const auto shared = std::make_shared<StreamState::Handlers::Handler>(Erased(std::move(handler)));
    RemovalAction removal = m_state->Add([shared](const void* value, bool isClose) { (*shared)(value, isClose); });
    if (removal)
    {
        const T value = m_state->last;
        (*shared)(&value, false);
    }
    return removal;
}

template <class T>
IEventStream<T> IEventStream<T>::Merge(const IEventStream& other) const
{
    if (!m_state || !other.m_state)
    {
        return nullptr;
    }
    if (!isOpen() || !other.isOpen())
    {
        m_state->ReportClosed();
        return nullptr;
    }
    const auto removals = std::make_shared<RemovalAction>();
    const auto openSources = std::make_shared<int32_t>(2);
    EventStream<T> result(1, {}, [removals] { (*removals)(); });
    const auto pass = [result, openSources](const T& value, bool isClose)
    {
        if (!isClose)
        {
            result.Fire(value);
        }
        else if (--*openSources == 0)
        {
            result.Dispose();
        }
    };
    *removals += other.Subscribe(pass);
    *removals += Subscribe(pass);
    return result;
}

/// Base of an object whose end others want to hear of.
class DestroyObservable
{
public:
    DestroyObservable() = default;
    DestroyObservable(const DestroyObservable&) = delete;
    DestroyObservable& operator=(const DestroyObservable&) = delete;
    virtual ~DestroyObservable() { m_dest.Dispose(); }

    /// Fires nothing; it closes when the object ends.
    IEventStream<FP::Dummy> destObs() const { return m_dest; }

private:
    EventStream<FP::Dummy> m_dest;
};

} // namespace FRP
