#pragma once

#include "engine/anim/Figure.h"

#include <cstdint>
#include <numbers>
#include <vector>

namespace engine
{

inline constexpr float Tau = 2 * std::numbers::pi_v<float>;

/// A figure's parts as triangles.
struct FigureMesh
{
    struct Vertex
    {
        Vec3 position{0}; // in the space of its part's joint
        Vec3 normal{0};
        float bend = 0; // share of the other joint
    };
    struct Triangle
    {
        int32_t corners[3]; // seen from outside they go round like the hands of a clock
    };
    struct Part
    {
        int32_t joint = -1;
        int32_t bendJoint = -1;
        Mat4 toBend{1}; // at rest, from the one joint's space to the other's
        int32_t look = 0;
        size_t firstVertex = 0;
        size_t lastVertex = 0;
        size_t firstTriangle = 0;
        size_t lastTriangle = 0;
    };
    /// What parts are painted with.
    struct Look
    {
        Color color;
        float gloss = 0;
        bool glows = false;
        bool operator==(const Look&) const = default;
    };

    std::vector<Vertex> vertices;
    std::vector<Triangle> triangles;
    std::vector<Part> parts;
    std::vector<Look> looks;
    float height = 1; // of the figure at rest
};

/// Fine for those who stand close to the camera; else with a third of the triangles.
FigureMesh MakeFigureMesh(const Figure& figure, bool isFine);

} // namespace engine
