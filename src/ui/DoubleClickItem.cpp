/*
 * Turns pointer events into calls of handlers that may be unset, each given the last pointer
 * position. The derived class lets the base judge a click for the double click first and then
 * reports the click itself, so a double click reaches both handlers.
 */
#include "ui/DoubleClickItem.h"

#include "engine/scene/Camera.h"
#include "engine/time/Clock.h"

using engine::Vec3;

COMPONENT_TYPE(DoubleClickItem)
{
    type.Field("timeDoubleClick", &DoubleClickItem::timeDoubleClick);
}

void DoubleClickItem::Run(const Handler& handler)
{
    if (const Handler kept = handler) // it may set another one, or end the object
    {
        kept(engine::UIEvents::LastPosition());
    }
}

void DoubleClickItem::OnClick()
{
    const float now = engine::Clock::RealTime();
    if (m_firstClick && now - *m_firstClick <= timeDoubleClick)
    {
        // Ends the pair, so a third quick click starts a new one: clicks at 0, 0.3 and 0.6 s make
        // one double click.
        m_firstClick.reset();
        Run(ActionDoubleClick);
    }
    else
    {
        m_firstClick = now;
    }
}

COMPONENT_TYPE(DragAndDoubleClickItem)
{
    type.Field("cameraUI", &DragAndDoubleClickItem::cameraUI);
}

void DragAndDoubleClickItem::OnClick()
{
    // The double click's handler may end this object, and then its members must not be touched.
    const engine::Ref<DragAndDoubleClickItem> self(this);
    Super::OnClick();
    if (self)
    {
        Run(ActionOnPointerClick);
    }
}

void DragAndDoubleClickItem::OnDragStart()
{
    isOnDrag = true;
    Run(ActionOnBeginDrag);
}

void DragAndDoubleClickItem::OnDrag(engine::Vec2)
{
    if (cameraUI)
    {
        const Vec3 place = cameraUI->ScreenToWorld(Vec3(engine::UIEvents::LastPosition(), 0));
        Owner()->SetPosition({place.x, place.y, 0});
    }
    Run(ActionOnDrag);
}

void DragAndDoubleClickItem::OnDragEnd()
{
    isOnDrag = false;
    Run(ActionOnEndDrag);
}

void DragAndDoubleClickItem::OnDrop(engine::SceneObject&)
{
    isOnDrag = false;
    Run(ActionOnDrop);
}
