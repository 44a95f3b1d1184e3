/*
 * Adjusts the particle systems of an effect. One component rescales them once on the first frame;
 * the other collects the topmost ones on the first frame and advances them on every frame by
 * unscaled time. Systems added later aren't picked up by either.
 */
#include "battle/units/EffectParticles.h"

#include "engine/anim/ParticleSystem.h"
#include "engine/time/Clock.h"

using engine::ParticleSystem;
using engine::Vec3;

namespace
{
/// Flat axes stay as they are.
Vec3 Quotient(Vec3 value, Vec3 divisor)
{
    const auto divide = [](float a, float b) { return b == 0 ? a : a / b; };
    return {divide(value.x, divisor.x), divide(value.y, divisor.y), divide(value.z, divisor.z)};
}

/// Then that one moves it on.
bool HasSystemAbove(const ParticleSystem& particles, const engine::SceneObject& root)
{
    // The walk includes root itself but not the system's own object; a system on root gives false
    // at once.
    for (const engine::SceneObject* object = particles.Owner(); object != &root;)
    {
        object = object->Parent();
        if (object->Get<ParticleSystem>())
        {
            return true;
        }
    }
    return false;
}
} // namespace

COMPONENT_TYPE(ParticleScaleOrigin)
{
    type.Field("mode", &ParticleScaleOrigin::mode);
}

void ParticleScaleOrigin::OnFirstFrame()
{
    const engine::SceneObject* parent = Owner()->Parent();
    // A world scale of 6 under a parent with local scale 2 gives 3.
    const Vec3 scale = Quotient(Owner()->WorldScale(), parent ? parent->LocalScale() : Vec3(1));
    for (ParticleSystem* particles : Owner()->GetAllInSubtree<ParticleSystem>(true))
    {
        if (mode == ParticleScaleOriginMode::one)
        {
            particles->startSize *= scale.x;
            particles->startSpeed *= scale.x;
            particles->startRotation *= scale.x;
        }
        particles->Owner()->SetLocalScale(particles->Owner()->LocalScale() * scale.x);
    }
    // The world scale is read again, because the loop has already rescaled this object if it
    // carries a particle system itself.
    Owner()->SetLocalScale(Quotient(Owner()->WorldScale(), parent ? parent->LocalScale() : Vec3(1)));
}

COMPONENT_TYPE(UnscaledTimeParticleControl) {}

void UnscaledTimeParticleControl::OnFirstFrame()
{
    for (ParticleSystem* particles : Owner()->GetAllInSubtree<ParticleSystem>(true))
    {
        // Advancing a nested system as well would move it twice per frame.
        if (!HasSystemAbove(*particles, *Owner()))
        {
            m_particles.emplace_back(particles);
        }
    }
}

void UnscaledTimeParticleControl::OnFrame()
{
    for (const engine::Ref<ParticleSystem>& particles : m_particles)
    {
        if (particles)
        {
            particles->AdvanceBy(engine::Clock::UnscaledFrameTime());
        }
    }
}
