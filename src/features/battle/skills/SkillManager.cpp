/*
 * Exposes a scene's skill list as a field and looks entries up by index.
 */
#include "battle/skills/SkillManager.h"

#include "engine/scene/SceneObject.h"

namespace Quillmere
{

COMPONENT_TYPE(SkillManager)
{
    type.Field("Skills", &SkillManager::Skills);
}

const SkillData* SkillManager::GetSkillData(int32_t skillIndex) const
{
    // A negative index becomes huge here and fails the size check.
    const auto index = static_cast<size_t>(skillIndex);
    return index < Skills.size() ? &Skills[index] : nullptr;
}

} // namespace Quillmere
