#pragma once

#include "engine/scene/Component.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <vector>

namespace engine
{
class ParticleSystem;
}

/// Lets an effect's particles, also those below, run in real time while the battle is slow or stands still.
class UnscaledTimeParticleControl : public engine::Component
{
    COMPONENT(UnscaledTimeParticleControl, engine::Component)

public:
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    std::vector<engine::Ref<engine::ParticleSystem>> m_particles;
};

enum class ParticleScaleOriginMode : int32_t
{
    one, // size, speed and rotation of the particles as well
    two,
};
ENUM_NAMES(ParticleScaleOriginMode, one, two)

/// Takes back the scale of what an effect was attached to, on its first frame.
class ParticleScaleOrigin : public engine::Component
{
    COMPONENT(ParticleScaleOrigin, engine::Component)

public:
    ParticleScaleOriginMode mode = ParticleScaleOriginMode::one;

    void OnFirstFrame() override;
};
