#include "battle/skills/TemplateEvent.h"

#include "battle/units/Character.h"
#include "engine/time/Clock.h"

using engine::Clock;

COMPONENT_TYPE(TemplateEvent)
{
    type.Group(engine::FrameGroup::Effects).Method("OnDestoryed", &TemplateEvent::OnDestoryed);
}

engine::SceneObject* TemplateEvent::FindRoot() const
{
    const auto* const unit = Owner()->GetAbove<Character>();
    return unit ? unit->Owner() : Owner()->Root();
}

void TemplateEvent::OnEnabled()
{
    m_active = true;
    m_resumedIn = Clock::FrameCount();
    OnResume();
}

void TemplateEvent::OnFrame()
{
    // An object that was given back and taken again in this frame may be called at once, a new one can't be: the fight
    // must not depend on which of them the pool had.
    if (m_active && m_resumedIn != Clock::FrameCount())
    {
        OnUpdate(Clock::FrameTime());
    }
}

void TemplateEvent::OnDisabled()
{
    OnPause();
    m_active = false;
}
