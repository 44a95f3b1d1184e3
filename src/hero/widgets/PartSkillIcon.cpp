/*
 * Attaches the icon component to an object. SetData and PlayEffect have empty bodies.
 */
#include "hero/widgets/PartSkillIcon.h"

#include "engine/scene/SceneObject.h"

COMPONENT_TYPE(PartSkillIcon) {}

PartSkillIcon* PartSkillIcon::Create(engine::SceneObject& parent)
{
    // A second call for the same object returns the icon it already has.
    return parent.GetOrAdd<PartSkillIcon>();
}

void PartSkillIcon::SetData(const std::shared_ptr<SkillItem>&, const Options&) {}

void PartSkillIcon::PlayEffect() {}
