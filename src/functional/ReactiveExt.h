#pragma once

#include "engine/base/Log.h"
#include "engine/ui/Controls.h"
#include "engine/ui/EventListener.h"
#include "functional/EventStream.h"

/// Streams of what a player does to a widget.
namespace ReactiveExt
{

/// A stream that fires the component at each click on its object or, if it is a toggle, each time it goes on. It takes
/// the place of whoever heard of that before. Absent, with a line in the log, without a component.
template <class T>
FRP::EventStream<engine::Ref<T>> GetClickEvt(T* component)
{
    if (!component || !component->Owner())
    {
        engine::Log::Error("can not create event stream for null component!");
        return nullptr;
    }
    const FRP::EventStream<engine::Ref<T>> clicks;
    if (auto* toggle = dynamic_cast<engine::Toggle*>(component))
    {
        toggle->onChanged.Set(
            [clicks, component, toggle]
            {
                if (toggle->Value())
                {
                    clicks.Fire(component);
                }
            });
    }
    else
    {
        engine::EventListener::Get(*component->Owner()).onClick =
            [clicks, ref = engine::Ref<T>(component)](engine::SceneObject&) { clicks.Fire(ref); };
    }
    return clicks;
}

} // namespace ReactiveExt
