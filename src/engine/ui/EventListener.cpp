/*
 * Hands every UI event that reaches an object to the matching std::function slot on its listener.
 * Each handler goes through Run, which puts the owner first and the event's own arguments after
 * it, so one slot function can serve many objects.
 */
#include "engine/ui/EventListener.h"

namespace engine
{

COMPONENT_TYPE(EventListener) {}

namespace
{

/// A copy of the slot runs, since a handler may set another one or none.
template <class... Slot, class... Args>
void Run(std::function<void(SceneObject&, Slot...)> slot, const Component& listener, Args&&... args)
{
    // An event whose slot was left empty ends here, since calling an empty std::function throws.
    if (slot)
    {
        // The owner is looked up before the slot starts, and nothing of the listener is touched
        // once the handler has returned.
        slot(*listener.Owner(), std::forward<Args>(args)...);
    }
}

} // namespace

void EventListener::OnClick()
{
    Run(onClick, *this);
}

void EventListener::OnDoubleClick()
{
    Run(onDoubleClick, *this);
}

void EventListener::OnSubmit()
{
    Run(onSubmit, *this);
}

void EventListener::OnPress(bool pressed)
{
    Run(onPress, *this, pressed);
}

void EventListener::OnHover(bool over)
{
    Run(onHover, *this, over);
}

void EventListener::OnSelect(bool selected)
{
    Run(onSelect, *this, selected);
}

void EventListener::OnTooltip(bool shown)
{
    Run(onTooltip, *this, shown);
}

void EventListener::OnScroll(float movement)
{
    Run(onScroll, *this, movement);
}

void EventListener::OnKey(KeyCode key)
{
    Run(onKey, *this, key);
}

void EventListener::OnDragStart()
{
    Run(onDragStart, *this);
}

void EventListener::OnDragEnd()
{
    Run(onDragEnd, *this);
}

void EventListener::OnDrag(Vec2 movement)
{
    Run(onDrag, *this, movement);
}

void EventListener::OnDragOver()
{
    Run(onDragOver, *this);
}

void EventListener::OnDragOut()
{
    Run(onDragOut, *this);
}

void EventListener::OnDrop(SceneObject& dropped)
{
    Run(onDrop, *this, dropped);
}

} // namespace engine
