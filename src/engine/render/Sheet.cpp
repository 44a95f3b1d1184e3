/*
 * Packs pictures into one square texture, in rows from its top left. The constructor puts the
 * shapes in first and notes the row below them, so that Empty can give back the rest while the
 * shapes stay. Parts that Add returned before an Empty then lie where later pictures are written,
 * so whoever keeps such parts must drop them along with it.
 */
#include "engine/render/Sheet.h"

#include <algorithm>

namespace engine
{

namespace
{
constexpr int32_t SheetSize = 2048;
constexpr int32_t Gap = 1; // keeps neighbours apart when they are drawn enlarged
} // namespace

Sheet::Sheet(Canvas& canvas) : m_canvas(canvas), m_texture(canvas.MakeTexture(SheetSize, SheetSize))
{
    for (size_t i = 0; i < m_shapes.size(); ++i)
    {
        const ShapePicture picture = PaintShape(static_cast<Shape>(i));
        m_shapes[i] = Add(picture.size, picture.size, picture.rgba.data()).value();
        m_shapes[i].border = static_cast<float>(picture.border);
    }
    // A stretched solid area must not touch its edges.
    Part& solid = m_shapes[static_cast<size_t>(Shape::Solid)];
    solid.uvMin = solid.uvMax = (solid.uvMin + solid.uvMax) * 0.5f;
    m_firstFreeRow = m_y + m_rowHeight;
    Empty();
}

std::optional<Sheet::Part> Sheet::Add(int32_t width, int32_t height, const void* rgba)
{
    // The gap counts too: at x = 1947 a picture 100 wide still fits, as 1947 + 100 + 1 is 2048; at
    // 1948 it opens a new row.
    if (m_x + width + Gap > SheetSize)
    {
        m_x = 0;
        m_y += m_rowHeight;
        m_rowHeight = 0;
    }
    if (m_y + height + Gap > SheetSize || width + Gap > SheetSize)
    {
        return std::nullopt;
    }
    m_canvas.UpdateTexture(*m_texture, m_x, m_y, width, height, rgba);
    Part part;
    part.uvMin = Vec2(m_x, m_y) / static_cast<float>(SheetSize);
    part.uvMax = Vec2(m_x + width, m_y + height) / static_cast<float>(SheetSize);
    part.size = Vec2(width, height);
    m_x += width + Gap;
    m_rowHeight = std::max(m_rowHeight, height + Gap);
    return part;
}

void Sheet::Empty()
{
    m_canvas.Flush(); // what is waiting was meant for the old pixels
    m_x = 0;
    m_y = m_firstFreeRow;
    m_rowHeight = 0;
}

} // namespace engine
