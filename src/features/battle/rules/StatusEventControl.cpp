/*
 * Holds a chain of handlers for each event type and calls them in the order they were added. The
 * cache is shared with the removal actions, which therefore work even after this object is gone.
 */
#include "battle/rules/StatusEventControl.h"

RemovalAction StatusEventControl::AddEventWithStatusType(StatusEventType type, Handler handler)
{
    if (!handler)
    {
        return {};
    }
    // std::function can't be compared, so the shared pointer serves as the handler's identity for
    // removal.
    const auto added = std::make_shared<Handler>(std::move(handler));
    (*m_statusEventCache)[type].push_back(added);
    return RemovalAction([cache = m_statusEventCache, type, added] { std::erase((*cache)[type], added); });
}

void StatusEventControl::RemoveAllEventWithStatusType(StatusEventType type)
{
    m_statusEventCache->erase(type);
}

void StatusEventControl::RemoveAllEvent()
{
    m_statusEventCache->clear();
}

std::optional<float> StatusEventControl::ExecuteEventWithStatusType(StatusEventType type,
                                                                    const StatusEventArgs& arguments)
{
    const auto entry = m_statusEventCache->find(type);
    if (entry == m_statusEventCache->end())
    {
        return {};
    }
    // Each handler overwrites the answer, so an empty one from the last handler leaves the result
    // empty.
    std::optional<float> answer;
    // The copied chain also keeps its handlers alive: one that is removed during the event is
    // still called this time.
    for (const Chain chain = entry->second; const auto& handler : chain) // handlers come and go meanwhile
    {
        answer = (*handler)(arguments);
    }
    return answer;
}
