/*
 * Keeps handlers of different parameter types in one map by reducing each to a function over an
 * array of argument pointers. The signature stored with the event tells which types those pointers
 * must have.
 */
#include "core/TypedEvents.h"

#include <boost/core/demangle.hpp>

std::string TypedEvents::TextOf(const std::type_info& signature)
{
    return boost::core::demangle(signature.name());
}

const TypedEvents::Event* TypedEvents::Find(std::string_view name) const
{
    const auto found = m_events->find(name);
    return found == m_events->end() ? nullptr : &found->second;
}

RemovalAction TypedEvents::Add(std::string_view name, const std::type_info& signature, Handlers::Handler handler)
{
    Event& event = (*m_events)[std::string(name)];
    // The signature isn't compared here. It has to fit beforehand, because each handler casts the
    // pointers back to its own types.
    event.signature = &signature;
    return RemovalAction(
        [events = std::weak_ptr(m_events), name = std::string(name), id = event.handlers.Add(std::move(handler))]
        {
            // The weak pointer makes a removal that outlives the TypedEvents do nothing.
            const std::shared_ptr<Events> all = events.lock();
            // Looked up by name again, since RemoveIf may have erased the event meanwhile.
            const auto found = all ? all->find(name) : Events::iterator();
            if (all && found != all->end())
            {
                found->second.handlers.Remove(id);
                if (found->second.handlers.IsEmpty())
                {
                    all->erase(found);
                }
            }
        });
}
