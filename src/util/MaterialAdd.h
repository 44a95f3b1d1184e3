#pragma once

#include "engine/base/Math.h"
#include "engine/render/Texture.h"
#include "engine/scene/Component.h"
#include "util/UtilHooks.h"

#include <cstdint>
#include <vector>

namespace Quillmere
{
enum class eMaterialAdd : int32_t
{
    Additive,
    Blend,
};
ENUM_NAMES(eMaterialAdd, Additive, Blend)
} // namespace Quillmere

/// Lays a colour over the battle unit that its object belongs to, from the second frame on for as long as it is
/// enabled. Of two on one unit only the later one is seen; when either ends, both do.
class MaterialAdd : public engine::Component
{
    COMPONENT(MaterialAdd, engine::Component)

public:
    // The field is named "type" in templates.
    Quillmere::eMaterialAdd kind = Quillmere::eMaterialAdd::Additive;
    engine::Ref<engine::Texture> texture;
    engine::Color mixColor;

    /// Lays it on anew, two frames from now.
    void DoEffect() { m_isDue = true; }

    void OnEnabled() override { DoEffect(); }
    void OnFrame() override;
    void OnDisabled() override;

private:
    void Effect();

    std::vector<UtilHooks::UnitRenderer> m_unit;
    bool m_isDue = false;
    int32_t m_frames = 0; // since it became due
};
