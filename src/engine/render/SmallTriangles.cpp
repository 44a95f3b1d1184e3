/*
 * Copies a batch's vertices and builds a new index list in which no triangle is too large for the
 * renderer's 32 bit sums. The constructor walks through the indices, passes upright rectangles on
 * as they are and gives other triangles to Add, which cuts them in four until they are small
 * enough. New corners go to the end of the vertices, so the old indices stay right.
 */
#include "engine/render/SmallTriangles.h"

#include <SDL_render.h>
#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <limits>

namespace engine
{

namespace
{

/// Whether a batch's next two triangles are such a rectangle.
bool IsUprightRectangle(std::span<const Vertex> vertices, std::span<const int32_t> next)
{
    // The six indices must read a, b, c, a, c, d: two triangles on the diagonal from a to c.
    if (next.size() < 6 || next[3] != next[0] || next[4] != next[2])
    {
        return false;
    }
    const Vertex& a = vertices[next[0]];
    const Vertex& b = vertices[next[1]];
    const Vertex& c = vertices[next[2]];
    const Vertex& d = vertices[next[5]];
    const auto isWalk = [&](int32_t first, int32_t second)
    {
        return a.position[first] == b.position[first] && b.position[second] == c.position[second] &&
               c.position[first] == d.position[first] && d.position[second] == a.position[second];
    };
    return a.color == b.color && a.color == c.color && a.color == d.color && (isWalk(0, 1) || isWalk(1, 0));
}

} // namespace

SmallTriangles::SmallTriangles(const DrawList::Batch& batch) : m_vertices(batch.vertices.begin(), batch.vertices.end())
{
    int width = 0;
    int height = 0;
    SDL_QueryTexture(batch.state.texture, nullptr, nullptr, &width, &height);
    // SDL counts in half pixels, so that an area has four times as many.
    m_largest = static_cast<float>(std::numeric_limits<int32_t>::max() / 4 / std::max({width, height, 1}));
    constexpr int32_t MostCuts = 5; // what is larger still is far larger than any screen
    for (size_t i = 0; i < batch.indices.size(); i += 3)
    {
        const std::span<const int32_t> next = batch.indices.subspan(i);
        if (IsUprightRectangle(batch.vertices, next))
        {
            m_indices.insert(m_indices.end(), next.begin(), next.begin() + 6);
            // With the loop's own step this passes six indices.
            i += 3;
            continue;
        }
        Add(next[0], next[1], next[2], MostCuts);
    }
}

void SmallTriangles::Add(int32_t a, int32_t b, int32_t c, int32_t cuts)
{
    const Vec2 toB = m_vertices[b].position - m_vertices[a].position;
    const Vec2 toC = m_vertices[c].position - m_vertices[a].position;
    // For a texture 2048 wide the limit is 262143. Legs of 512 by 512 give 262144, so they are cut
    // once, into four pieces of 65536 each.
    if (std::abs(toB.x * toC.y - toB.y * toC.x) < m_largest)
    {
        m_indices.insert(m_indices.end(), {a, b, c});
        return;
    }
    if (cuts == 0)
    {
        // Five cuts leave 1/1024 of the area; a piece that is still too large is not drawn.
        return;
    }
    const int32_t ab = AddBetween(a, b);
    const int32_t bc = AddBetween(b, c);
    const int32_t ca = AddBetween(c, a);
    Add(a, ab, ca, cuts - 1);
    Add(ab, b, bc, cuts - 1);
    Add(ca, bc, c, cuts - 1);
    Add(ab, bc, ca, cuts - 1);
}

int32_t SmallTriangles::AddBetween(int32_t a, int32_t b)
{
    // Both refer into the vector that push_back may move, so the middle is finished before it is
    // added.
    const Vertex& from = m_vertices[a];
    const Vertex& to = m_vertices[b];
    Vertex middle{(from.position + to.position) * 0.5f, {}, (from.uv + to.uv) * 0.5f};
    std::ranges::transform(from.color, to.color, middle.color.begin(),
                           [](int32_t one, int32_t other) { return static_cast<uint8_t>((one + other) / 2); });
    m_vertices.push_back(middle);
    return static_cast<int32_t>(m_vertices.size()) - 1;
}

} // namespace engine
