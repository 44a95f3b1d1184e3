#pragma once

#include "engine/base/Math.h"

#include <cstdint>
#include <string>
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

// Debug drawing, seen until the end of the frame, in developer builds only.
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

/// A window without a title that lies over everything and takes no input: a row of names, one of them chosen, and
/// below it lines of text.
struct DebugWindow
{
    Rect area; // pixels from the screen's upper left corner
    std::vector<std::string> names;
    int32_t chosen = 0;
    std::vector<std::string> lines;
    float scroll = 0; // pixels; never beyond the last line
};
void ShowDebugWindow(DebugWindow window);

struct DebugDrawings
{
    std::vector<DebugShape> shapes;
    std::vector<DebugWindow> windows;
};
/// Used by the renderer: those of this frame.
DebugDrawings TakeDebugDrawings();
} // namespace Graphics

} // namespace engine
