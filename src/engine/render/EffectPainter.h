#pragma once

#include "engine/render/Painter.h"

namespace engine
{

class ParticleSystem;
class SceneObject;
class Trail;
struct View;

/// Draws particles and the ribbons behind what moves. Their light adds to what lies behind, if the material of the
/// renderer beside them says so.
class EffectPainter
{
public:
    explicit EffectPainter(Painter& painter) : m_painter(painter) {}
    void Draw(const View& view, const ParticleSystem& particles);
    void Draw(const View& view, const Trail& trail);

private:
    void DrawParticle(const View& view, const ParticleSystem& system, int64_t number, const Color& tint, Blend blend);

    Painter& m_painter;
};

} // namespace engine
