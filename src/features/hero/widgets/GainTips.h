#pragma once

#include "tables/items/ItemCfg.h"

#include <string>

namespace engine
{
class SceneObject;
}

/// What a role has gained, in green words that rise from a place on the hero panel.
namespace GainTips
{

/// Nothing for an empty text.
void Show(const std::string& text, engine::SceneObject* from);
/// One after another; those that players know by no name are passed over.
void Show(const AttributeSums& gains, engine::SceneObject* from);

} // namespace GainTips
