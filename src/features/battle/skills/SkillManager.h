#pragma once

#include "core/MySingleton.h"
#include "engine/render/Texture.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Quillmere
{

/// What a scene tells of one of its skills.
struct SkillData
{
    engine::Ref<engine::Texture> SkillIcon;
    std::string SkillName = "Skill Name";
    std::string Descrtiption = "Description";
    int32_t ManaCost = 0;
    int32_t m_AttackDistance = 2;
    engine::Ref<engine::SceneObject> SkillObject;
    engine::Ref<engine::SceneObject> m_SelfEffect;
};
FIELD_RECORD(SkillData, SkillIcon, SkillName, Descrtiption, ManaCost, m_AttackDistance, SkillObject, m_SelfEffect)

/// The skills that a scene brings itself, apart from those of the tables.
class SkillManager : public MySingleton<SkillManager>
{
    COMPONENT(SkillManager, MySingleton<SkillManager>)

public:
    std::vector<SkillData> Skills;

    /// None for an index that isn't there.
    const SkillData* GetSkillData(int32_t skillIndex) const;
};

} // namespace Quillmere
