/*
 * Routes messages by name and keeps managers by name. A message ends up in ExecuteCommand,
 * directly on the UI thread or later through that thread's queue or a timer. There a registered
 * command takes it alone; only without one do the subscribed views get it. The tables have no
 * lock, which is why they belong to the main thread. Views, managers and the host are held by Ref
 * and tested before they are called, because the objects can end while they are still listed.
 */
#include "core/AppFacade.h"

#include "core/AppConst.h"
#include "core/Manager.h"
#include "core/TimerManager.h"
#include "core/UIThreadEventMgr.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <utility>

namespace GameFramework
{

AppFacade& AppFacade::Instance()
{
    static AppFacade* facade = new AppFacade; // views take their messages back up to the very end
    return *facade;
}

void AppFacade::Launch()
{
    SendMessageCommand(FrameworkNoticeConst::LAUNCH);
    // This relies on the command having run inside the send, as it does on the UI thread. From
    // another thread the message would only be queued, and the removal could come first.
    RemoveCommand(FrameworkNoticeConst::LAUNCH);
}

void AppFacade::SendMessageCommand(std::string_view name, ScriptValue body)
{
    Message message{std::string(name), std::move(body), {}};
    if (MultiTasks::UIThreadEventMgr::isInUIThread())
    {
        ExecuteCommand(message);
        return;
    }
    // The message owns copies of the name and body, because the caller's string_view may be dead
    // by the time this runs.
    MultiTasks::UIThreadEventMgr::SignalUIThread([this, message = std::move(message)] { ExecuteCommand(message); });
}

std::shared_ptr<TimerTask> AppFacade::SendDelayMessageCommand(std::string_view name, float seconds, ScriptValue body)
{
    TimerManager* timers = TimerManager::Instance();
    // The receiver is looked up when the timer fires, not now, so commands and views registered in
    // the meantime count.
    return timers ? timers->CallDelay(seconds, [this, message = Message{std::string(name), std::move(body), {}}]
                                      { ExecuteCommand(message); })
                  : nullptr;
}

void AppFacade::SendMessageCommandAtNextFrame(std::string_view name, ScriptValue body)
{
    // Without a timer manager the message is dropped, and the caller isn't told.
    if (TimerManager* timers = TimerManager::Instance())
    {
        timers->CallAtNextFrame([this, message = Message{std::string(name), std::move(body), {}}]
                                { ExecuteCommand(message); });
    }
}

void AppFacade::ExecuteCommand(const Message& message)
{
    if (message.Name.empty())
    {
        engine::Log::Error("[Controller] ExecuteCommand Error, message id is null or empty!");
        return;
    }
    const auto command = m_commands.find(message.Name);
    if (command != m_commands.end())
    {
        command->second.make()->Execute(message);
        return;
    }
    std::vector<engine::Ref<Base>> views; // they may come and go while it is delivered
    for (const Subscriber& subscriber : m_subscribers)
    {
        if (std::find(subscriber.names.begin(), subscriber.names.end(), message.Name) != subscriber.names.end())
        {
            views.push_back(subscriber.view);
        }
    }
    for (const engine::Ref<Base>& view : views)
    {
        // An earlier receiver may have ended this view during the same delivery. A view that
        // subscribes meanwhile isn't in the list and waits for the next message.
        if (view)
        {
            view->OnMessage(message);
        }
    }
}

void AppFacade::RegisterCommand(std::string_view name, CommandClass command)
{
    m_commands.insert_or_assign(std::string(name), std::move(command));
}

void AppFacade::RemoveCommand(std::string_view name)
{
    const auto found = m_commands.find(name);
    if (found != m_commands.end())
    {
        m_commands.erase(found);
    }
}

bool AppFacade::HasCommand(std::string_view name) const
{
    return m_commands.contains(name);
}

void AppFacade::RegisterMultiCommand(const CommandClass& command, const std::vector<std::string>& names)
{
    for (const std::string& name : names)
    {
        RegisterCommand(name, command);
    }
}

void AppFacade::RemoveMultiCommand(const std::vector<std::string>& names)
{
    for (const std::string& name : names)
    {
        RemoveCommand(name);
    }
}

void AppFacade::RegisterViewCommand(Base& view, std::string_view name)
{
    if (name.empty())
    {
        return;
    }
    // Views that ended without unsubscribing are swept out here. It has to come before the search,
    // since erasing invalidates iterators.
    std::erase_if(m_subscribers, [](const Subscriber& subscriber) { return !subscriber.view; });
    auto subscriber = std::find_if(m_subscribers.begin(), m_subscribers.end(),
                                   [&](const Subscriber& known) { return known.view == &view; });
    if (subscriber == m_subscribers.end())
    {
        // Adding at the end keeps the order of first subscription. The returned iterator must be
        // used from here on, as the vector may have moved its contents.
        subscriber = m_subscribers.insert(subscriber, {&view, {}});
    }
    if (std::find(subscriber->names.begin(), subscriber->names.end(), name) == subscriber->names.end())
    {
        subscriber->names.emplace_back(name);
    }
}

void AppFacade::RemoveViewCommand(Base& view, std::string_view name)
{
    for (Subscriber& subscriber : m_subscribers)
    {
        if (subscriber.view == &view)
        {
            // The entry stays even when its last name goes, so a view that subscribes again keeps
            // its old place in the order.
            std::erase(subscriber.names, name);
        }
    }
}

engine::Component* AppFacade::AddManager(std::string_view name, const engine::ComponentType& type)
{
    if (const auto found = m_managers.find(name); found != m_managers.end() && found->second)
    {
        // Goes through the checked lookup, so a name held by another class gives none instead of a
        // wrongly cast pointer.
        return GetManager(name, type);
    }
    engine::SceneObject* host = AppGameManager();
    if (!host)
    {
        engine::Log::Error("The manager {} has no object \"{}\" to sit on", name, AppConst::AppRootName);
        return nullptr;
    }
    engine::Component* manager = host->Add(type);
    if (manager)
    {
        AddManager(name, *manager);
    }
    return manager;
}

void AppFacade::AddManager(std::string_view name, engine::Component& manager)
{
    engine::Ref<engine::Component>& place = m_managers[std::string(name)];
    // An entry whose component has ended counts as free and is filled again.
    if (!place)
    {
        place = &manager;
    }
}

engine::Component* AppFacade::GetManager(std::string_view name, const engine::ComponentType& type) const
{
    const auto found = m_managers.find(name);
    if (found == m_managers.end() || !found->second)
    {
        return nullptr;
    }
    // The templates in the header static_cast the result, so a component of another class has to
    // be turned away here.
    if (!found->second->Type().IsA(type))
    {
        engine::Log::Error("The manager {} is a {}, not a {}", name, found->second->Type().name, type.name);
        return nullptr;
    }
    return found->second.Get();
}

void AppFacade::RemoveManager(std::string_view name)
{
    const auto found = m_managers.find(name);
    if (found == m_managers.end())
    {
        return;
    }
    // A component that has already ended only loses its entry.
    if (found->second)
    {
        found->second->Remove();
    }
    m_managers.erase(found);
}

engine::SceneObject* AppFacade::AppGameManager()
{
    // The search is repeated until the object exists, and again if it ends; otherwise the found
    // one is reused.
    if (!m_host)
    {
        m_host = engine::SceneObject::Find(AppConst::AppRootName);
    }
    return m_host.Get();
}

} // namespace GameFramework
