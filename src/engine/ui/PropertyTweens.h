#pragma once

#include "engine/ui/Tween.h"

#include <optional>

namespace engine
{

/// Of one number of another component on the object; nothing happens without that.
class TweenNumber : public Tween
{
    COMPONENT(TweenNumber, Tween)

public:
    float from = 0;
    float to = 0;

protected:
    void Apply(float factor) override { Set(from * (1 - factor) + to * factor); }
    virtual void Set(float value) = 0;
};

/// Of a camera, in degrees.
class TweenFOV : public TweenNumber
{
    COMPONENT(TweenFOV, TweenNumber)

protected:
    void Set(float value) override;
};

/// Half the height that an orthographic camera sees.
class TweenOrthoSize : public TweenNumber
{
    COMPONENT(TweenOrthoSize, TweenNumber)

protected:
    void Set(float value) override;
};

class TweenWidth : public TweenNumber
{
    COMPONENT(TweenWidth, TweenNumber)

protected:
    void Set(float value) override;
};

class TweenHeight : public TweenNumber
{
    COMPONENT(TweenHeight, TweenNumber)

protected:
    void Set(float value) override;
};

/// Of a sound source.
class TweenVolume : public TweenNumber
{
    COMPONENT(TweenVolume, TweenNumber)

protected:
    void Set(float value) override;
};

/// Takes the place, the rotation and the scale of another object, which may move meanwhile.
class TweenTransform : public Tween
{
    COMPONENT(TweenTransform, Tween)

public:
    Ref<SceneObject> from; // else from where it stands when it first moves
    Ref<SceneObject> to;

protected:
    void Apply(float factor) override;

private:
    struct Place
    {
        explicit Place(const SceneObject& object);
        Vec3 position;
        Quat rotation;
        Vec3 scale;
    };
    std::optional<Place> m_start;
};

} // namespace engine
