/*
 * Registers two particle components, of which only ParticleScaleOrigin exposes a field, mode.
 * Their frame hooks do nothing.
 */
#include "battle/units/EffectParticles.h"

COMPONENT_TYPE(ParticleScaleOrigin)
{
    type.Field("mode", &ParticleScaleOrigin::mode);
}

void ParticleScaleOrigin::OnFirstFrame() {}

COMPONENT_TYPE(UnscaledTimeParticleControl) {}

void UnscaledTimeParticleControl::OnFirstFrame() {}

void UnscaledTimeParticleControl::OnFrame() {}
