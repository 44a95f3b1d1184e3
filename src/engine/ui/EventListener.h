#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/UIEvents.h"

#include <functional>

namespace engine
{

/// One slot per event of its object; setting replaces, none clears. Code may run a slot by hand.
/// All but release, drag start, drag and drag end need an enabled collider: the 3D one, or the 2D one where there is no
/// other.
class EventListener : public Component, public UIEventReceiver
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

    /// The object lies around a window, which a click on it closes: so does the Escape key.
    bool leadsBack = false;

protected:
    void OnClick() override;

private:
    void OnDoubleClick() override;
    void OnSubmit() override;
    void OnPress(bool pressed) override;
    void OnHover(bool over) override;
    void OnSelect(bool selected) override;
    void OnTooltip(bool shown) override;
    void OnScroll(float movement) override;
    void OnKey(KeyCode key) override;
    void OnDragStart() override;
    void OnDragEnd() override;
    void OnDrag(Vec2 movement) override;
    void OnDragOver() override;
    void OnDragOut() override;
    void OnDrop(SceneObject& dropped) override;
};

} // namespace engine
