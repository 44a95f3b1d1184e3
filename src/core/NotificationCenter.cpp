/*
 * Keeps a list of handlers for each notification, made at first use, and posts to a snapshot of
 * that list. A handler that throws is logged and the rest still run.
 */
#include "core/NotificationCenter.h"

#include "core/HandlerList.h"
#include "engine/base/Log.h"

#include <map>

namespace
{

using Observers = HandlerList<const ScriptValue::List&>;

std::map<eNotification, Observers>& TheObservers()
{
    static auto* observers = new std::map<eNotification, Observers>;
    return *observers;
}

} // namespace

RemovalAction NotificationCenter::Add(eNotification notification, Observer observer)
{
    Observers& observers = TheObservers()[notification];
    // The reference stays good: a std::map doesn't move its elements when others are added, and
    // nothing here erases one.
    return RemovalAction([&observers, id = observers.Add(std::move(observer))] { observers.Remove(id); });
}

void NotificationCenter::PostObserver(eNotification notification, const ScriptValue::List& arguments)
{
    const auto observers = TheObservers()[notification].Snapshot();
    if (!observers)
    {
        return;
    }
    for (const Observers::Entry& entry : *observers)
    {
        try
        {
            entry.handler(arguments);
        }
        catch (...)
        {
            engine::Log::CurrentException("posting the notification " + EnumName(notification));
        }
    }
}
