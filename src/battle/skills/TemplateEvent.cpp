/*
 * Registers the base of the effect events in the Effects frame group. FindRoot gives null, so
 * derived events must check it.
 */
#include "battle/skills/TemplateEvent.h"

COMPONENT_TYPE(TemplateEvent)
{
    type.Group(engine::FrameGroup::Effects);
}

engine::SceneObject* TemplateEvent::FindRoot() const
{
    return {};
}

void TemplateEvent::OnEnabled() {}

void TemplateEvent::OnFrame() {}

void TemplateEvent::OnDisabled() {}
