/*
 * Ties script tables to scene objects. Add makes an instance, stores it in a new component and
 * starts it; from then on engine callbacks reach the table through CallScript until OnDestroyed
 * lets go of it. Get and Destroy search the object's components by that stored table.
 */
#include "script/LuaComponent.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>

COMPONENT_TYPE(LuaComponent) {}

namespace
{
template <class Is>
LuaComponent* FindOn(engine::SceneObject* object, Is is)
{
    // A missing object counts as one without components, so callers needn't check.
    const std::vector<LuaComponent*> all = object ? object->GetAll<LuaComponent>() : std::vector<LuaComponent*>();
    const auto found = std::find_if(all.begin(), all.end(), is);
    return found != all.end() ? *found : nullptr;
}
} // namespace

LuaComponent::Table LuaComponent::NewInstance(const Table& luaClass)
{
    // The class is passed as the first argument, as Class:New() would do in Lua.
    const auto results = luaClass ? luaClass->Call("New", {luaClass}) : std::nullopt;
    // No result or two results count as failure.
    return results && results->size() == 1 ? results->front().As<Table>() : nullptr;
}

LuaComponent::Table LuaComponent::Add(engine::SceneObject* object, const Table& luaClass)
{
    const Table instance = object ? NewInstance(luaClass) : nullptr;
    if (!instance)
    {
        return nullptr;
    }
    const engine::Ref<LuaComponent> component = object->Add<LuaComponent>();
    // Set before Awake, so that Get already finds the instance from there. Until this line
    // CallScript does nothing, hence the OnEnable called by hand below.
    component->table = instance;
    component->luaTableName = luaClass->Get("name").As<std::string>();
    instance->Call("Awake", {instance, component});
    instance->Call("OnEnable", {instance});
    return instance;
}

LuaComponent::Table LuaComponent::Get(engine::SceneObject* object, const Table& luaClass)
{
    const LuaComponent* const found =
        luaClass ? FindOn(object, [&](const LuaComponent* component)
                          { return component->table && component->table->HasMetatable(*luaClass); })
                 : nullptr;
    return found ? found->table : nullptr;
}

bool LuaComponent::Destroy(engine::SceneObject* object, const Table& instance)
{
    LuaComponent* const found = instance ? FindOn(object, [&](const LuaComponent* component)
                                                  { return component->table && component->table->IsSame(*instance); })
                                         : nullptr;
    if (found)
    {
        found->Remove();
    }
    return found;
}

void LuaComponent::CallScript(std::string_view function) const
{
    // The local copy keeps the table alive if the called function destroys this component and so
    // clears the member.
    if (const Table kept = table)
    {
        kept->Call(function, {kept});
    }
}

void LuaComponent::OnDestroyed()
{
    // The script hears of the end while the table is still held; afterwards Get and Destroy pass
    // this component over.
    CallScript("OnDestroy");
    table = nullptr;
}
