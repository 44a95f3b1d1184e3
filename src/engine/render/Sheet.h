#pragma once

#include "engine/render/Canvas.h"
#include "engine/render/Shapes.h"

#include <array>
#include <cstdint>
#include <optional>

namespace engine
{

/// One texture with all shapes and letters, so that a screen is drawn in few calls.
class Sheet
{
public:
    struct Part
    {
        Vec2 uvMin{0};
        Vec2 uvMax{0};
        Vec2 size{0};     // in pixels
        float border = 0; // this much of each side keeps its size when the part is stretched
    };

    explicit Sheet(Canvas& canvas);
    SDL_Texture* Texture() const { return m_texture; }
    const Part& Of(Shape shape) const { return m_shapes[static_cast<size_t>(shape)]; }

    /// Takes a picture in; none when there is no more room until Empty is called.
    std::optional<Part> Add(int32_t width, int32_t height, const void* rgba);
    /// Forgets all but the shapes.
    void Empty();

private:
    Canvas& m_canvas;
    SDL_Texture* m_texture;
    std::array<Part, static_cast<size_t>(Shape::Count)> m_shapes;
    // Pictures stand in rows; a row is as high as its highest one.
    int32_t m_x = 0;
    int32_t m_y = 0;
    int32_t m_rowHeight = 0;
    int32_t m_firstFreeRow = 0;
};

} // namespace engine
