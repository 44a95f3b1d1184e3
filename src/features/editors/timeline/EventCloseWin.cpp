/*
 * Gives the close button and a backdrop among its siblings the same click handler, which switches
 * the window off if one is set.
 */
#include "editors/timeline/EventCloseWin.h"

#include "engine/ui/EventListener.h"

using engine::SceneObject;

COMPONENT_TYPE(EventCloseWin)
{
    type.Field("window", &EventCloseWin::m_WindowObject);
}

void EventCloseWin::OnFirstFrame()
{
    SceneObject* const parent = Owner()->Parent();
    // Without a parent or a backdrop the entry is null and skipped.
    for (SceneObject* const object : {Owner(), parent ? parent->FindChild("BlackBackgroudSprite") : nullptr})
    {
        if (object)
        {
            engine::EventListener::Get(*object).onClick = [this](SceneObject&) { OnClickCloseWinBt(); };
        }
    }
}

void EventCloseWin::OnClickCloseWinBt() const
{
    if (m_WindowObject)
    {
        m_WindowObject->SetActive(false);
    }
}
