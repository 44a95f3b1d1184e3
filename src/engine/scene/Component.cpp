#include "engine/scene/Component.h"

#include "engine/scene/World.h"

namespace engine
{

const ComponentType& Component::StaticType()
{
    static const ComponentType type = []
    {
        ComponentType plain;
        plain.name = "Component";
        return plain;
    }();
    return type;
}

const std::string& Component::Name() const
{
    return m_owner ? m_owner->Name() : Object::Name();
}

void Component::SetName(std::string name)
{
    m_owner ? m_owner->SetName(std::move(name)) : Object::SetName(std::move(name));
}

void Component::SetEnabled(bool enabled)
{
    if (enabled != m_enabled)
    {
        m_enabled = enabled;
        World::The().RefreshRunning(*this);
    }
}

bool Component::IsRunning() const
{
    return m_running && !m_removed;
}

void Component::Remove()
{
    if (m_owner && !m_removed)
    {
        m_removed = true;
        World::The().m_destroyQueue.push_back({{}, this});
    }
}

void Component::RemoveAtOnce()
{
    World::The().RemoveNow(*this);
}

bool Component::Call(std::string_view method, const MethodArgument& argument)
{
    const ComponentMethod* found = Type().FindMethod(method);
    if (found)
    {
        World::Guard(*this, method, [&] { (*found)(*this, argument); });
    }
    return found;
}

} // namespace engine
