#pragma once

#include "engine/base/Math.h"

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

struct SDL_Texture;

namespace engine
{

/// A corner of a triangle: pixels from the target's upper left corner, colour 0 to 255, place in the texture 0 to 1.
struct Vertex
{
    Vec2 position{0};
    std::array<uint8_t, 4> color{255, 255, 255, 255};
    Vec2 uv{0};

    bool operator==(const Vertex&) const = default;
};

enum class Blend : uint8_t
{
    Normal,
    Additive,
    Premultiplied, // of a texture that was drawn into: colours are multiplied by alpha
    Replace,
};

/// Triangles in the order of their drawing, gathered into as few batches as that allows.
class DrawList
{
public:
    /// How and where triangles are drawn.
    struct State
    {
        SDL_Texture* target = nullptr;
        std::optional<Rect> clip; // whole pixels; nothing outside is touched
        SDL_Texture* texture = nullptr;
        Blend blend = Blend::Normal;

        bool operator==(const State&) const = default;
    };
    struct Batch
    {
        State state;
        std::span<const Vertex> vertices;
        std::span<const int32_t> indices; // three a triangle
    };

    /// Room to be filled at once: indices count from the first of these vertices' batch.
    struct Room
    {
        std::span<Vertex> vertices;
        std::span<int32_t> indices;
        int32_t first; // index of the first vertex
    };
    Room Add(const State& state, size_t vertices, size_t indices);

    size_t BatchCount() const { return m_batches.size(); }
    Batch GetBatch(size_t index) const;
    void Clear();

    /// The part of a target outside which both lists draw the same; empty when they do not differ. Differences in what
    /// is drawn elsewhere, which may be seen anywhere, give all of it.
    Rect DifferenceOn(const SDL_Texture* target, Vec2 size, const DrawList& before) const;
    /// How many batches both lists begin with that draw on a target the same from frame to frame: with nothing that is
    /// itself drawn here.
    size_t CommonBeginning(const SDL_Texture* target, const DrawList& before) const;

private:
    struct Begin
    {
        State state;
        size_t vertex;
        size_t index;
    };
    std::vector<Begin> m_batches;
    std::vector<Vertex> m_vertices;
    std::vector<int32_t> m_indices;
};

} // namespace engine
