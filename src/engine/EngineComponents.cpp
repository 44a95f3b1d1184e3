#include "engine/EngineComponents.h"

#include "engine/anim/Animator.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/audio/Audio.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"

namespace engine
{

void RegisterEngineComponents()
{
    // One line for each class that a template may name.
    const ComponentType* const types[] = {
        &Camera::StaticType(),      &SkyBox::StaticType(),        &FlareLayer::StaticType(),
        &BoxCollider::StaticType(), &BoxCollider2D::StaticType(), &RigidBody::StaticType(),
        &Animator::StaticType(),    &ClipPlayer::StaticType(),    &ParticleSystem::StaticType(),
        &AudioSource::StaticType(), &AudioListener::StaticType(),
    };
    for (const ComponentType* type : types)
    {
        ComponentType::Register(*type);
    }
}

} // namespace engine
