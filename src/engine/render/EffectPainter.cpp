/*
 * Draws particles and trails as textured quads in the target's coordinates. No state is kept for a
 * single particle: its number and the system's age give its place, size and colour anew in each
 * frame. Draw therefore only finds out which numbers are alive, and DrawParticle does the rest. A
 * trail does have points, and they become a ribbon, two vertices for each. Both take their tint
 * and blending from the material of the renderer on the same object.
 */
#include "engine/render/EffectPainter.h"

#include "engine/anim/ParticleSystem.h"
#include "engine/anim/Trail.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/ModelPainter.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

namespace engine
{

namespace
{

constexpr int64_t MostParticles = 200; // of one system at a time

struct Look
{
    Color tint;
    Blend blend = Blend::Normal;
};

// White and normal blending stand in where there is no renderer, material or shader; white leaves
// the particle's own colour as it is.
Look LookOf(const SceneObject& object)
{
    const MeshRenderer* const renderer = object.Get<MeshRenderer>();
    const Material* const material = renderer ? renderer->SharedMaterial() : nullptr;
    const Shader* const shader = material ? material->GetShader() : nullptr;
    const bool shines = shader && shader->Name().find("Additive") != std::string::npos;
    const Color tint =
        material && material->HasProperty("_TintColor") ? material->GetColor("_TintColor") : Color::White();
    return {tint, shines ? Blend::Additive : Blend::Normal};
}

Shape PictureOf(ParticleShape shape)
{
    switch (shape)
    {
    case ParticleShape::Disc:
        return Shape::Disc;
    case ParticleShape::Smoke:
        return Shape::Smoke;
    case ParticleShape::Star:
        return Shape::Spark;
    case ParticleShape::Petal:
        return Shape::Petal;
    case ParticleShape::Streak:
        return Shape::Streak;
    case ParticleShape::Slash:
        return Shape::Slash;
    case ParticleShape::Ring:
        return Shape::SoftRing;
    case ParticleShape::Circle:
        return Shape::MagicCircle;
    default:
        return Shape::Glow;
    }
}

/// The same for a particle in every frame, between 0 and 1.
float Chance(int64_t number, double step)
{
    // In double, since a float would have few digits left behind the point once the numbers grow
    // large. Number 3 with a step of 0.381966 gives 1.145898, and so 0.145898.
    const double turns = static_cast<double>(number) * step;
    return static_cast<float>(turns - std::floor(turns));
}

/// Every particle has a way of its own out of the middle.
Vec3 OutwardsOf(int64_t number)
{
    const float turn = 6.2831853f * Chance(number, 0.381966);
    // An even choice of height together with an even choice of turn spreads the directions evenly
    // over a ball. Number 0 goes straight up; number 1 has a rise of about -0.236 and a flat share
    // of 0.972.
    const float rise = 1 - 2 * Chance(number, 0.618034);
    const float flat = std::sqrt(std::max(1 - rise * rise, 0.0f));
    return {flat * std::cos(turn), rise, flat * std::sin(turn)};
}

// A spread of 0 sends all particles along the direction, and 1 sends them all ways, as does a
// system without a direction.
Vec3 FlightOf(const ParticleSystem& system, Vec3 outwards)
{
    if (system.direction == Vec3(0))
    {
        return outwards;
    }
    return Normalized(Lerp(Normalized(system.direction), outwards, system.spread));
}

// An end colour of Clear means that the colour stays. Alpha falls slowly at first: at half the
// lifetime three quarters are left, at its end nothing.
Color ColorAt(const ParticleSystem& system, float passed)
{
    const bool changes = system.endColor != Color::Clear();
    const Color color = changes ? Lerp(system.startColor, system.endColor, passed) : system.startColor;
    return WithAlpha(color, color.a * (1 - passed * passed));
}

} // namespace

void EffectPainter::Draw(const View& view, const ParticleSystem& particles)
{
    const auto [tint, blend] = LookOf(*particles.Owner());
    // Births are told in the system's age. What was born at `oldest` or before has used up its
    // lifetime, and nothing is born after `latest`.
    const float latest = std::min(particles.Age(), particles.LastBirth());
    const float oldest = particles.Age() - std::max(particles.startLifetime, 0.01f);
    const float rate = std::max(particles.rate, 0.0f);
    const auto bornUntil = [&](float age)
    { return static_cast<int64_t>(std::max<double>(age - particles.startDelay, 0) * rate) + particles.burst; };
    // These bounds are one wider than the count on either side, and BirthOf decides in the loop.
    // With a rate of 10, a burst of 5, no delay, a lifetime of 1 and an age of 3, births still
    // going on, the numbers run from 24 to 36. The count includes the whole burst from the outset,
    // so the loop starts at 0 while the burst may still be alive.
    const int64_t last = bornUntil(latest) + 1;
    const int64_t first = oldest <= particles.startDelay ? 0 : std::max<int64_t>(bornUntil(oldest) - 1, 0);
    // If too many are alive, the earliest numbers are left out.
    for (int64_t number = std::max(first, last - MostParticles); number <= last; ++number)
    {
        const float born = particles.BirthOf(number);
        if (born > oldest && born <= latest)
        {
            DrawParticle(view, particles, number, tint, blend);
        }
    }
}

void EffectPainter::DrawParticle(const View& view, const ParticleSystem& system, int64_t number, const Color& tint,
                                 Blend blend)
{
    const SceneObject& source = *system.Owner();
    const float time = system.Age() - system.BirthOf(number);
    const float passed = std::clamp(time / std::max(system.startLifetime, 0.01f), 0.0f, 1.0f);
    // One share for both speed and size: with a variety of 0.5 it lies between a half and 1.
    const float share = 1 - system.variety * Chance(number, 0.754878);
    const float scale = source.WorldScale().y;
    const Vec3 outwards = OutwardsOf(number);
    // The source's present matrix is used, not the one at birth, so the whole cloud moves and
    // turns along with it.
    const Vec3 flight =
        TransformDirection(source.WorldMatrix(), FlightOf(system, outwards)) * system.startSpeed * share;
    const Vec3 born = source.Position() + TransformDirection(source.WorldMatrix(), outwards) * system.radius;
    // The speed that gravity has added by now. Half of it times the time is the way fallen: 19.6
    // after two seconds, with gravity and scale 1.
    const Vec3 fall(0, 9.8f * system.gravity * scale * time, 0);
    const Vec3 position = born + (flight - fall * 0.5f) * time;
    const std::optional<Vec2> center = view.ToTarget(position);
    if (!center)
    {
        return;
    }

    const float size = system.startSize * 0.5f * share * Lerp(1, system.growth, passed);
    const float turn = glm::radians(system.startRotation + system.spin * time);
    Place place{*center};
    if (system.isFlat)
    {
        // Each axis is projected on its own, so the picture tilts with the source. An axis whose
        // end has no place on the target shrinks to nothing.
        const Vec3 right = TransformDirection(source.WorldMatrix(), {std::cos(turn), std::sin(turn), 0}) * size;
        const Vec3 up = TransformDirection(source.WorldMatrix(), {-std::sin(turn), std::cos(turn), 0}) * size;
        place.right = view.ToTarget(position + right).value_or(*center) - *center;
        place.up = view.ToTarget(position + up).value_or(*center) - *center;
    }
    else
    {
        // At least 1, so that distant particles don't vanish.
        const float radius = std::max(size * scale * view.ScaleAt(position), 1.0f);
        Vec2 along(std::cos(turn), -std::sin(turn));
        if (system.stretch != 1)
        {
            // A stretched picture points where the particle is heading, found from its place 0.05
            // seconds later at its present speed. If that hardly moves on the target, there is no
            // direction to take and the turn stays.
            const Vec2 ahead = view.ToTarget(position + (flight - fall) * 0.05f).value_or(*center) - *center;
            along = glm::length(ahead) > 0.01f ? glm::normalize(ahead) : along;
        }
        place.right = along * radius * system.stretch;
        place.up = Vec2(along.y, -along.x) * radius;
    }
    m_painter.Stretch(m_painter.sheet.Of(PictureOf(system.shape)), place, {-1, -1, 2, 2},
                      ColorAt(system, passed) * tint, blend);
}

void EffectPainter::Draw(const View& view, const Trail& trail)
{
    const auto [tint, blend] = LookOf(*trail.Owner());
    const std::deque<Trail::Point>& points = trail.Points();
    const Sheet::Part& streak = m_painter.sheet.Of(Shape::Streak);
    // The ribbon takes only the middle column of the streak's picture, from one long side to the
    // other. Its fading along the way comes from the strength, which narrows it and lowers its
    // alpha.
    const float middle = (streak.uvMin.x + streak.uvMax.x) * 0.5f;
    const float scale = trail.Owner()->WorldScale().y;
    std::vector<Vertex> edge; // left and right of each point
    for (size_t i = 0; i < points.size(); ++i)
    {
        const std::optional<Vec2> center = view.ToTarget(points[i].position);
        const std::optional<Vec2> before = view.ToTarget(points[i > 0 ? i - 1 : 0].position);
        const std::optional<Vec2> after = view.ToTarget(points[std::min(i + 1, points.size() - 1)].position);
        // Without some distance between its neighbours a point has no direction. It is left out,
        // and the ribbon goes straight from the point before to the next. A single point is its
        // own neighbour and draws nothing.
        if (!center || !before || !after || glm::length(*after - *before) < 0.1f)
        {
            continue;
        }
        const float strength = trail.Strength(points[i]);
        const Vec2 along = glm::normalize(*after - *before);
        const float half = trail.width * 0.5f * strength * scale * view.ScaleAt(points[i].position);
        const Color color = trail.color * tint * Color{1, 1, 1, strength};
        const Vec2 across = Vec2(-along.y, along.x) * half;
        edge.push_back({*center + across, Bytes(color), {middle, streak.uvMin.y}});
        edge.push_back({*center - across, Bytes(color), {middle, streak.uvMax.y}});
    }
    for (size_t i = 0; i + 3 < edge.size(); i += 2)
    {
        // The corners go round the quad; in the order of the list its sides would cross. Three
        // points give six vertices and two quads.
        m_painter.canvas.AddQuad(m_painter.sheet.Texture(), {edge[i], edge[i + 2], edge[i + 3], edge[i + 1]}, blend);
    }
}

} // namespace engine
