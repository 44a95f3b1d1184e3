#pragma once

#include "engine/render/DrawList.h"

#include <vector>

namespace engine
{

/// A batch as SDL's software renderer can draw it. To find a pixel's place in the texture it multiplies the triangle's
/// area by that place in 32 bits, and would read beyond the texture in large triangles. They are cut into smaller ones.
/// Upright rectangles of one colour stay whole, since it copies them.
class SmallTriangles
{
public:
    explicit SmallTriangles(const DrawList::Batch& batch);

    const std::vector<Vertex>& Vertices() const { return m_vertices; }
    const std::vector<int32_t>& Indices() const { return m_indices; }

private:
    void Add(int32_t a, int32_t b, int32_t c, int32_t cuts);
    int32_t AddBetween(int32_t a, int32_t b);

    float m_largest; // twice a triangle's area
    std::vector<Vertex> m_vertices;
    std::vector<int32_t> m_indices;
};

} // namespace engine
