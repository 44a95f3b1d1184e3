#pragma once

#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"

#include <functional>

namespace engine
{

/// One slot per event of its object; setting replaces, none clears. Code may run a slot by hand.
/// All but release, drag start, drag and drag end need an enabled collider.
class EventListener : public Component
{
    COMPONENT(EventListener, Component)

public:
    /// The object's listener, added when missing.
    static EventListener& Get(SceneObject& object) { return *object.GetOrAdd<EventListener>(); }

    std::function<void(SceneObject&)> onClick;
    std::function<void(SceneObject&)> onDoubleClick;
    std::function<void(SceneObject&)> onSubmit;
    std::function<void(SceneObject&, bool)> onPress;
    std::function<void(SceneObject&, bool)> onHover;
    std::function<void(SceneObject&, bool)> onSelect;
    std::function<void(SceneObject&, bool)> onTooltip;
    std::function<void(SceneObject&, float)> onScroll;
    std::function<void(SceneObject&, KeyCode)> onKey;
    std::function<void(SceneObject&)> onDragStart;
    std::function<void(SceneObject&)> onDragEnd;
    std::function<void(SceneObject&, Vec2)> onDrag; // movement in UI units
    std::function<void(SceneObject&)> onDragOver;
    std::function<void(SceneObject&)> onDragOut;
    std::function<void(SceneObject&, SceneObject&)> onDrop; // the dropped object
};

} // namespace engine
