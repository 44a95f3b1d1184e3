/*
 * Turns the factor of a tween into a property of the object that carries it. The number tweens
 * blend in TweenNumber::Apply() and pass the result to their own Set(), which looks up the target
 * component each time. TweenTransform blends position, rotation and scale together and reads its
 * goal anew at each step, so it can follow a moving object.
 */
#include "engine/ui/PropertyTweens.h"

#include "engine/audio/Audio.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Widget.h"

namespace engine
{

COMPONENT_TYPE(TweenNumber)
{
    type.Field("from", &TweenNumber::from).Field("to", &TweenNumber::to);
}

COMPONENT_TYPE(TweenFOV) {}

void TweenFOV::Set(float value)
{
    if (auto* const camera = Owner()->Get<Camera>())
    {
        camera->fieldOfView = value;
    }
}

COMPONENT_TYPE(TweenOrthoSize) {}

void TweenOrthoSize::Set(float value)
{
    if (auto* const camera = Owner()->Get<Camera>())
    {
        camera->orthographicSize = value;
    }
}

COMPONENT_TYPE(TweenWidth) {}

void TweenWidth::Set(float value)
{
    if (auto* const widget = Owner()->Get<Widget>())
    {
        widget->SetWidth(value);
    }
}

COMPONENT_TYPE(TweenHeight) {}

void TweenHeight::Set(float value)
{
    if (auto* const widget = Owner()->Get<Widget>())
    {
        widget->SetHeight(value);
    }
}

COMPONENT_TYPE(TweenVolume) {}

void TweenVolume::Set(float value)
{
    if (auto* const source = Owner()->Get<AudioSource>())
    {
        source->SetVolume(value);
    }
}

COMPONENT_TYPE(TweenTransform)
{
    type.Field("from", &TweenTransform::from).Field("to", &TweenTransform::to);
}

TweenTransform::Place::Place(const SceneObject& object)
    : position(object.Position()), rotation(object.Rotation()), scale(object.LocalScale())
{
}

void TweenTransform::Apply(float factor)
{
    if (!to)
    {
        return;
    }
    // Recorded once and then kept, so a tween that runs again without a from object starts from
    // the same place as before.
    if (!m_start)
    {
        m_start.emplace(*Owner());
    }
    // At factor 0.25 the object has gone a quarter of the way between the two places as they are
    // now.
    const Place start = from ? Place(*from) : *m_start;
    const Place end(*to);
    Owner()->SetPosition(glm::mix(start.position, end.position, factor));
    Owner()->SetRotation(glm::slerp(start.rotation, end.rotation, factor));
    Owner()->SetLocalScale(glm::mix(start.scale, end.scale, factor));
}

} // namespace engine
