#pragma once

#include "engine/base/Math.h"

#include <string_view>
#include <vector>

namespace engine
{

class Material;
class Texture;
class RenderTexture;

/// Values and operations for the whole renderer.
namespace Graphics
{
void SetGlobalColor(std::string_view property, const Color& color);
Color GlobalColor(std::string_view property);
/// Draws a full-screen picture through a material, or copies it without one.
void Blit(Texture* source, RenderTexture* destination, Material* material = nullptr);
int32_t PixelLightCount();
void SetPixelLightCount(int32_t count);
bool InvertCulling();
void SetInvertCulling(bool inverted);

// Debug drawing, seen in developer builds only, until the end of the frame.
void DebugColor(const Color& color);
void DebugLine(Vec3 from, Vec3 to);
void DebugBall(Vec3 center, float radius);

struct DebugShape
{
    Vec3 from{0};
    Vec3 to{0};
    float radius = 0; // a ball at `from`; 0: a line
    Color color;
};
/// Used by the renderer: those of this frame.
std::vector<DebugShape> TakeDebugShapes();
} // namespace Graphics

} // namespace engine
