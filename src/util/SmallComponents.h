#pragma once

#include "engine/scene/SceneObject.h"

#include <any>
#include <string>
#include <vector>

namespace engine
{
class Label;
class ParticleSystem;
} // namespace engine

/// Lets the particles on its object run in real time, also while the game stands still.
class ParticleSystemControler : public engine::Component
{
    COMPONENT(ParticleSystemControler, engine::Component)

public:
    void OnFirstFrame() override;
    void OnFrame() override;

private:
    engine::Ref<engine::ParticleSystem> m_particles;
};

/// A line of a list of attributes, with its label at "attribute".
class AttrMono : public engine::Component
{
    COMPONENT(AttrMono, engine::Component)

public:
    void UpdateAttr(const std::string& attr);

    void OnWake() override;

private:
    engine::Ref<engine::Label> m_label;
};

/// Destroys its object after so many seconds.
class AutoDestroySelf : public engine::Component
{
    COMPONENT(AutoDestroySelf, engine::Component)

public:
    float second = 0;

    void OnFirstFrame() override;
};

/// Glides to the objects beside its own that the clips of its animator name.
class GlideToPlace : public engine::Component
{
    COMPONENT(GlideToPlace, engine::Component)

public:
    float seconds = 0.8f;

    void GlideTo(const std::string& place);
};

/// Keeps a value by which a view finds the widget again.
class ViewBindData : public engine::Component
{
    COMPONENT(ViewBindData, engine::Component)

public:
    std::any value;
};

/// On the win effect's stars: the result screen switches it on.
class ShakeCamera : public engine::Component
{
    COMPONENT(ShakeCamera, engine::Component)
};
