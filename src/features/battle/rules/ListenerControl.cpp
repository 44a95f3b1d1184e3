/*
 * Keeps a unit's listeners and passes events and time on to them; those that have become invalid
 * are dropped at the next Update.
 */
#include "battle/rules/ListenerControl.h"

#include "battle/rules/BaseListener.h"

#include <algorithm>

ListenerControl::ListenerControl() = default;

ListenerControl::~ListenerControl() = default;

void ListenerControl::AddListener(std::shared_ptr<BaseListener> listener)
{
    if (listener)
    {
        m_listeners.push_back(std::move(listener));
    }
}

void ListenerControl::Handler(const TriggerDataEvent& event)
{
    for (size_t i = 0; i < m_listeners.size(); ++i)
    {
        // A listener may add others while it handles the event, which can move the vector's
        // storage; hence the index and the copied pointer.
        const auto listener = m_listeners[i];
        listener->HandleTriggerDataEvent(event);
    }
}

void ListenerControl::Update(float seconds)
{
    std::erase_if(m_listeners, [](const auto& listener) { return listener->IsInvalid(); });
    for (const auto& listener : m_listeners)
    {
        listener->Update(seconds);
    }
}
