/*
 * Keeps the drawing settings and the debug drawings that game code asks for, in one shared state.
 * Settings stay until they are changed. Debug shapes and windows pile up until TakeDebugDrawings
 * hands them over, and Blit goes straight on to Display.
 */
#include "engine/render/Graphics.h"

#include "engine/render/Display.h"

#include <map>
#include <string>
#include <utility>

namespace engine
{

namespace
{

struct State
{
    std::map<std::string, Color, std::less<>> globalColors;
    int32_t pixelLights = 4;
    bool invertedCulling = false;
    Color debugColor = Color::White();
    Graphics::DebugDrawings debug;
};
State g_state;

// With NDEBUG the shape is dropped, so the parameter goes unused there. Debug windows don't pass
// through here and are kept in every build.
void AddDebugShape([[maybe_unused]] const Graphics::DebugShape& shape)
{
#ifndef NDEBUG // players don't see them
    g_state.debug.shapes.push_back(shape);
#endif
}

} // namespace

void Graphics::SetGlobalColor(std::string_view property, const Color& color)
{
    g_state.globalColors.insert_or_assign(std::string(property), color);
}

Color Graphics::GlobalColor(std::string_view property)
{
    const auto found = g_state.globalColors.find(property);
    // A colour that was never set reads as Color::Clear().
    return found == g_state.globalColors.end() ? Color::Clear() : found->second;
}

void Graphics::Blit(Texture* source, RenderTexture* destination, Material* material)
{
    if (source)
    {
        Display::Blit(*source, destination, material);
    }
}

int32_t Graphics::PixelLightCount()
{
    return g_state.pixelLights;
}

void Graphics::SetPixelLightCount(int32_t count)
{
    g_state.pixelLights = count;
}

bool Graphics::InvertCulling()
{
    return g_state.invertedCulling;
}

void Graphics::SetInvertCulling(bool inverted)
{
    g_state.invertedCulling = inverted;
}

void Graphics::DebugColor(const Color& color)
{
    g_state.debugColor = color;
}

void Graphics::DebugLine(Vec3 from, Vec3 to)
{
    // The radius of 0 is what tells a line from a ball when the shapes are drawn.
    AddDebugShape({from, to, 0, g_state.debugColor});
}

void Graphics::DebugBall(Vec3 center, float radius)
{
    AddDebugShape({center, center, radius, g_state.debugColor});
}

void Graphics::ShowDebugWindow(DebugWindow window)
{
    g_state.debug.windows.push_back(std::move(window));
}

Graphics::DebugDrawings Graphics::TakeDebugDrawings()
{
    // Leaves an empty collection behind, so each drawing is handed out once.
    return std::exchange(g_state.debug, {});
}

} // namespace engine
