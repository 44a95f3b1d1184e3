#pragma once

#include "engine/base/Object.h"

#include <string>
#include <unordered_map>

namespace engine
{
class SceneObject;
}
class BaseCharacter;

/// The bones of a unit's model to which others bind effects, bars and drops.
class UnitInfo
{
public:
    static constexpr const char* TopName = "upper";
    static constexpr const char* RootName = "bind_root";
    static constexpr const char* HpName = "bind_hp";
    static constexpr const char* Fx01Name = "fx_01";
    static constexpr const char* Fx02Name = "fx_02";
    static constexpr const char* Fx03Name = "fx_03";
    static constexpr const char* Fx04Name = "fx_04";
    static constexpr const char* HitName = "hit";
    static constexpr const char* LeftHandName = "fx_lefthand";
    static constexpr const char* RightHandName = "fx_righthand";

    explicit UnitInfo(const BaseCharacter& unit);

    /// None for an empty name; the log says when the model lacks the bone.
    engine::SceneObject* FindBoneByName(const std::string& name) const;
    /// Effects that still hang on the root go back to the pool.
    void Clean();

private:
    int32_t m_modelId = 0;
    std::unordered_map<std::string, engine::Ref<engine::SceneObject>> m_boneMap;
};
