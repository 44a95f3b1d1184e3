/*
 * Gathers triangles into one list of vertices and one of indices, and notes for each batch only
 * its state and where it begins in them. Add appends to the end, and GetBatch cuts a batch out
 * again by looking where the next one begins. DifferenceOn and CommonBeginning set this list
 * against an earlier one, batch by batch at the same place, so one batch more near the front makes
 * those behind it count as different.
 */
#include "engine/render/DrawList.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>

namespace engine
{

// The spans point into the vectors, which the next Add may move, so they must be filled before it.
// Indices written there have to be counted from `first`: if the batch has 4 vertices already,
// `first` is 4, wherever the batch itself begins.
DrawList::Room DrawList::Add(const State& state, size_t vertices, size_t indices)
{
    if (m_batches.empty() || m_batches.back().state != state)
    {
        m_batches.push_back({state, m_vertices.size(), m_indices.size()});
    }
    const size_t firstVertex = m_vertices.size();
    const size_t firstIndex = m_indices.size();
    m_vertices.resize(firstVertex + vertices);
    m_indices.resize(firstIndex + indices);
    return {std::span(m_vertices).subspan(firstVertex), std::span(m_indices).subspan(firstIndex),
            static_cast<int32_t>(firstVertex - m_batches.back().vertex)};
}

DrawList::Batch DrawList::GetBatch(size_t index) const
{
    const Begin& begin = m_batches[index];
    const bool isLast = index + 1 == m_batches.size();
    const size_t vertexEnd = isLast ? m_vertices.size() : m_batches[index + 1].vertex;
    const size_t indexEnd = isLast ? m_indices.size() : m_batches[index + 1].index;
    return {begin.state, std::span(m_vertices).subspan(begin.vertex, vertexEnd - begin.vertex),
            std::span(m_indices).subspan(begin.index, indexEnd - begin.index)};
}

void DrawList::Clear()
{
    m_batches.clear();
    m_vertices.clear();
    m_indices.clear();
}

Rect DrawList::DifferenceOn(const SDL_Texture* target, Vec2 size, const DrawList& before) const
{
    const Rect all{0, 0, size.x, size.y};
    if (m_batches.size() != before.m_batches.size())
    {
        return all;
    }
    // The box starts inside out, so that it stays empty if no batch adds a vertex to it.
    Vec2 low = size;
    Vec2 high(0);
    for (size_t i = 0; i < m_batches.size(); ++i)
    {
        const Batch now = GetBatch(i);
        const Batch then = before.GetBatch(i);
        if (now.state != then.state)
        {
            return all;
        }
        const auto [from, fromThen] =
            std::mismatch(now.vertices.begin(), now.vertices.end(), then.vertices.begin(), then.vertices.end());
        if (from == now.vertices.end() && fromThen == then.vertices.end() &&
            std::equal(now.indices.begin(), now.indices.end(), then.indices.begin(), then.indices.end()))
        {
            continue;
        }
        if (now.state.target != target)
        {
            return all;
        }
        // What lies between the common beginning and the common end, here and there. Some more on either side, since a
        // triangle with a changed corner has others.
        const auto [end, endThen] = std::mismatch(now.vertices.rbegin(), std::make_reverse_iterator(from),
                                                  then.vertices.rbegin(), std::make_reverse_iterator(fromThen));
        const auto include = [&](std::span<const Vertex> vertices, size_t first, size_t last)
        {
            // If vertices 40 to 43 of 100 changed, `first` is 40 and `last` 44, which widens to 24
            // and 60. The minimum keeps the unsigned number from falling below zero.
            constexpr size_t Neighbours = 16; // the most that one form has
            first -= std::min(first, Neighbours);
            last = std::min(last + Neighbours, vertices.size());
            for (const Vertex& vertex : vertices.subspan(first, last - first))
            {
                low = glm::min(low, vertex.position);
                high = glm::max(high, vertex.position);
            }
        };
        // The search from the back stopped at `from`, so the end cannot come before the beginning,
        // even where equal forms follow each other.
        include(now.vertices, from - now.vertices.begin(), end.base() - now.vertices.begin());
        include(then.vertices, fromThen - then.vertices.begin(), endThen.base() - then.vertices.begin());
    }
    // Rounded outwards, since a pixel that is touched only in part changes too.
    low = glm::max(glm::floor(low), Vec2(0));
    high = glm::min(glm::ceil(high), size);
    return low.x < high.x && low.y < high.y ? Rect{low.x, low.y, high.x - low.x, high.y - low.y} : Rect{};
}

size_t DrawList::CommonBeginning(const SDL_Texture* target, const DrawList& before) const
{
    // Without the test for null, a batch without a texture would match one whose target is null.
    const auto isDrawnHere = [this](const SDL_Texture* texture)
    { return texture && std::ranges::any_of(m_batches, [&](auto& each) { return each.state.target == texture; }); };
    size_t count = 0;
    for (; count < std::min(m_batches.size(), before.m_batches.size()); ++count)
    {
        const Batch now = GetBatch(count);
        const Batch then = before.GetBatch(count);
        if (now.state != then.state || now.state.target != target || isDrawnHere(now.state.texture) ||
            !std::ranges::equal(now.vertices, then.vertices) || !std::ranges::equal(now.indices, then.indices))
        {
            break;
        }
    }
    return count;
}

} // namespace engine
