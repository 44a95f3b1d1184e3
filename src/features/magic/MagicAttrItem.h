#pragma once

#include "engine/scene/Component.h"

#include <string>

struct SkillCfg;

/// A skill of a weapon in the bag's screens: what it is and what it gives.
class MagicAttrItem : public engine::Component
{
    COMPONENT(MagicAttrItem, engine::Component)

public:
    /// With the skill's own note, or with the quality that unlocks it.
    void UpdateItem(const SkillCfg& skill, const std::string& quality, bool isLock) const;
};
