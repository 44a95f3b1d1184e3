/*
 * Registers the single field zOffset. No frame group is set, unlike in TemplateEvent.
 */
#include "battle/skills/TemplateOffset.h"

COMPONENT_TYPE(TemplateOffset)
{
    type.Field("zOffset", &TemplateOffset::zOffset);
}

void TemplateOffset::OnFirstFrame() {}
