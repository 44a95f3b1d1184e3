#pragma once

#include "engine/render/FigurePainter.h"

#include <array>
#include <compare>
#include <cstdint>
#include <map>
#include <vector>

namespace engine
{

/// Draws figures without joints, of which a scene has hundreds. Each is painted once from about where the camera stands
/// and then shown as a flat picture, which all that look alike share. A picture follows from the view alone, never from
/// what was drawn before.
class SceneryPainter
{
public:
    SceneryPainter(Painter& painter, FigurePainter& figures) : m_painter(painter), m_figures(figures) {}
    void Draw(const View& view, const Mat4& world, const Figure& figure, const Tint& tint);

private:
    /// Where a picture is taken from, in steps too small to be seen.
    struct Standpoint
    {
        int32_t turn = 0;     // round the figure
        int32_t rise = 0;     // above it
        int32_t distance = 0; // from its middle
        int32_t lens = 0;     // how much it enlarges
        auto operator<=>(const Standpoint&) const = default;
    };
    struct Key
    {
        uint64_t figure = 0;
        std::array<uint8_t, 4> light{};
        Standpoint from;
        auto operator<=>(const Key&) const = default;
    };
    struct Picture
    {
        size_t sheet = 0;
        std::array<Vec3, 4> corners; // in the figure's space, on the plane that fits best what is seen
        std::array<Vec2, 4> uv;
    };
    struct Sheet
    {
        SDL_Texture* texture = nullptr;
        int32_t x = 0;
        int32_t y = 0;
        int32_t rowHeight = 0;
    };

    /// None for what has no picture from there.
    const Picture* PictureOf(const Figure& figure, const Tint& tint, const Standpoint& from);
    /// A place on a sheet. When all are full, the oldest one begins anew.
    void Place(FigurePainter::Picture& picture);

    Painter& m_painter;
    FigurePainter& m_figures;
    std::map<Key, Picture> m_pictures;
    std::vector<Sheet> m_sheets;
    size_t m_sheet = 0; // that takes in the next one
};

} // namespace engine
