/*
 * Keeps callbacks in the order they were added and runs them over a copy of the list. The copy
 * shares the entries, so a mark set by Remove or Clear also reaches a run that is under way.
 */
#include "engine/ui/CallbackList.h"

#include "engine/base/Log.h"
#include "engine/scene/World.h"

#include <algorithm>

namespace engine
{

void CallbackList::Set(Call call)
{
    Clear();
    if (call)
    {
        Add(std::move(call));
    }
}

CallbackList::Id CallbackList::Add(Call call, bool once)
{
    return Add({0, std::move(call), {}, false, once});
}

CallbackList::Id CallbackList::Add(const Ref<Object>& owner, Call call, bool once)
{
    return Add({0, std::move(call), owner, true, once});
}

CallbackList::Id CallbackList::Add(Entry entry)
{
    // Counts over all lists, so an id from one list matches nothing in another; 0 is never given
    // out.
    static Id lastId = 0;
    entry.id = ++lastId;
    m_entries.push_back(std::make_shared<Entry>(std::move(entry)));
    return lastId;
}

void CallbackList::Remove(Id id)
{
    // The assignment is meant: it marks the matching entry for running copies and yields true.
    std::erase_if(m_entries, [id](const auto& entry) { return entry->id == id && (entry->removed = true); });
}

void CallbackList::Clear()
{
    for (const std::shared_ptr<Entry>& entry : m_entries)
    {
        entry->removed = true;
    }
    m_entries.clear();
}

bool CallbackList::HasLiveEntry() const
{
    return std::any_of(m_entries.begin(), m_entries.end(),
                       [](const auto& entry) { return entry->IsLive() && entry->call; });
}

// Entries added during a run wait for the next one.
void CallbackList::Run(const Component* owner, std::string_view name)
{
    // A callback may end the list itself: that takes the life of its entries, so a live one still stands in it.
    for (const std::shared_ptr<Entry>& entry : std::vector(m_entries))
    {
        if (!entry->IsLive() || !entry->call)
        {
            continue;
        }
        if (entry->once)
        {
            // Goes before the call, so that a nested run does not call it again; the copy keeps
            // the function alive.
            Remove(entry->id);
        }
        try
        {
            entry->call();
        }
        catch (...)
        {
            owner ? World::LogException(*owner, name) : Log::CurrentException(name);
        }
    }
}

} // namespace engine
