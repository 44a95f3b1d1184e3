/*
 * Answers questions about a component class by walking its chain of base pointers, and keeps one
 * table of classes by name for the whole process. Field and method lookups start at the class
 * itself, so the nearest entry hides one of the same name further up, while copying starts at the
 * root. The table holds bare pointers, so a registered type has to outlive every lookup.
 */
#include "engine/scene/ComponentType.h"

#include "engine/base/Log.h"
#include "engine/scene/Component.h"

#include <algorithm>
#include <map>

namespace engine
{

namespace
{

std::map<std::string, const ComponentType*, std::less<>>& Registry()
{
    // Built on first use, so Register also works while other statics are still being initialised.
    static std::map<std::string, const ComponentType*, std::less<>> registry;
    return registry;
}

} // namespace

bool ComponentType::IsA(const ComponentType& other) const
{
    for (const ComponentType* type = this; type; type = type->base)
    {
        if (type == &other)
        {
            return true;
        }
    }
    return false;
}

const ComponentField* ComponentType::FindField(std::string_view field) const
{
    for (const ComponentType* type = this; type; type = type->base)
    {
        const auto found =
            std::find_if(type->fields.begin(), type->fields.end(), [&](const auto& own) { return own.name == field; });
        if (found != type->fields.end())
        {
            return &*found;
        }
    }
    return nullptr;
}

const ComponentMethod* ComponentType::FindMethod(std::string_view method) const
{
    // The method map is keyed by std::string and has no lookup by view, so the key is made once
    // before the walk.
    const std::string name(method);
    for (const ComponentType* type = this; type; type = type->base)
    {
        if (const auto found = type->methods.find(name); found != type->methods.end())
        {
            return &found->second;
        }
    }
    return nullptr;
}

void ComponentType::CopyFields(const Component& from, Component& to, const CopyMap& map) const
{
    if (base)
    {
        base->CopyFields(from, to, map);
    }
    for (const ComponentField& field : fields)
    {
        field.copy(from, to, map);
    }
}

void ComponentType::Register(const ComponentType& type)
{
    // An existing entry stays: registering the same type again is silent, a different one of that
    // name is only logged.
    const auto [place, added] = Registry().emplace(type.name, &type);
    if (!added && place->second != &type)
    {
        Log::Error("Two component classes are called {}", type.name);
    }
}

const ComponentType* ComponentType::Find(std::string_view className)
{
    const auto found = Registry().find(className);
    return found == Registry().end() ? nullptr : found->second;
}

} // namespace engine
