/*
 * Finds or adds the listener of an object and calls the functions of scripts, after a check of the
 * collider where CallIfHit is used.
 */
#include "script/LuaUIEventListener.h"

#include "engine/scene/Collider.h"
#include "engine/scene/SceneObject.h"

COMPONENT_TYPE(LuaUIEventListener) {}

LuaUIEventListener* LuaUIEventListener::Get(engine::SceneObject* object)
{
    return object ? object->GetOrAdd<LuaUIEventListener>() : nullptr;
}

/// A copy of the function, since it may set another one.
void LuaUIEventListener::Call(Function function, const ScriptValue& value) const
{
    if (function && value.IsNothing())
    {
        function({Owner()});
    }
    else if (function)
    {
        function({Owner(), value});
    }
}

void LuaUIEventListener::CallIfHit(const Function& function, const ScriptValue& value) const
{
    const engine::Collider* collider = Owner()->Get<engine::BoxCollider>();
    // The 2D one is asked for only when there is no BoxCollider, so a disabled BoxCollider blocks
    // the call in any case.
    collider = collider ? collider : Owner()->Get<engine::BoxCollider2D>();
    if (collider && collider->IsEnabled())
    {
        Call(function, value);
    }
}
