/*
 * Lets components find objects below them by bare name. Both FindTransform methods go through
 * FindIn, which maps the whole subtree once and keeps the result, so objects added or renamed
 * later aren't found under their new names.
 */
#include "ui/UIBaseModel.h"

#include "engine/base/Log.h"

using engine::SceneObject;

namespace
{

/// The first question makes the list.
SceneObject* FindIn(std::optional<NamedObjects>& objects, const engine::Component& component, const std::string& name)
{
    if (!objects)
    {
        objects.emplace(*component.Owner());
    }
    return objects->Find(name);
}

} // namespace

NamedObjects::NamedObjects(SceneObject& root)
{
    for (SceneObject* object : root.Subtree())
    {
        // emplace leaves an existing key alone, which is what makes the first of equal names
        // count.
        m_objects.emplace(object->Name(), object);
    }
}

SceneObject* NamedObjects::Find(const std::string& name) const
{
    const auto found = m_objects.find(name);
    if (found == m_objects.end())
    {
        return nullptr;
    }
    // The entry stays after its object is gone, so each further question logs again.
    if (!found->second)
    {
        engine::Log::Error("name transform not found {}", name);
    }
    return found->second.Get();
}

COMPONENT_TYPE(UIBaseModel) {}

SceneObject* UIBaseModel::FindTransform(const std::string& name) const
{
    return FindIn(m_objects, *this, name);
}

COMPONENT_TYPE(UIBaseModeFramework) {}

SceneObject* UIBaseModeFramework::FindTransform(const std::string& name) const
{
    return FindIn(m_objects, *this, name);
}
