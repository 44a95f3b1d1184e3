/*
 * Load gives a null object for any unit and name, so callers must check it before they bind, as
 * the three bind calls take the object by reference.
 */
#include "battle/skills/EffectTemplateLoader.h"

namespace EffectTemplateLoader
{

engine::SceneObject* Load(Character&, int32_t, const std::string&)
{
    return {};
}

void InitBindInfo(const Character&, Character&, engine::SceneObject&, const std::string&) {}

void InitFlyBindInfo(Character&, engine::SceneObject&, const std::string&) {}

void InitLinkBindInfo(Character&, engine::SceneObject&) {}

} // namespace EffectTemplateLoader
