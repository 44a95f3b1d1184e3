/*
 * Turns a figure's parts into one mesh of balls and tubes, each in the space of its joint. The
 * Builder first works out where the joints are at rest. Then Build takes each part through the
 * same steps: Begin notes where its vertices and triangles start, AddBall or AddTube appends them,
 * and Finish notes their end and moves them into the joint's space. The steps share the mesh and
 * rely on the present part being its last. Triangles have their corners in such an order that the
 * cross product of their edges points outwards, on which the normals of tubes depend.
 */
#include "engine/render/FigureMesh.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

namespace engine
{

namespace
{

/// For parts as large as a head; smaller ones get less.
struct Detail
{
    int32_t ballCells;   // along an edge of the cube that becomes the ball
    int32_t tubeSides;   // round it
    int32_t tubeSteps;   // between two points of its path
    int32_t tubeEndings; // rings that round its ends off
};
constexpr Detail Coarse{3, 9, 1, 1};
constexpr Detail Fine{9, 24, 5, 3};

// A path's fourth component is a radius, hence the doubling. Where there is a path, the size
// doesn't count.
float WidestOf(const FigurePart& part)
{
    float widest = std::max({part.size.x, part.size.y, part.size.z});
    if (!part.path.points.empty())
    {
        widest = 0;
        for (const Vec4& point : part.path.points)
        {
            widest = std::max(widest, point.w * 2);
        }
    }
    return widest;
}

// The root makes detail shrink more slowly than size. A part 0.1 wide has a share of 0.5: of the
// fine 9 cells 5 remain, of 24 sides 12, of 5 steps 3 and of 3 endings 2. Steps don't fall below
// half of the largest count, rounded down, since a thin part may still follow a strongly bent
// path.
Detail DetailFor(const FigurePart& part, const Detail& largest)
{
    constexpr float HeadSize = 0.4f;
    const float share = std::sqrt(std::min(WidestOf(part) / HeadSize, 1.0f));
    const auto reduced = [&](int32_t count, int32_t least)
    { return std::max(static_cast<int32_t>(std::lround(static_cast<float>(count) * share)), least); };
    return {reduced(largest.ballCells, 2), reduced(largest.tubeSides, 5),
            std::max(reduced(largest.tubeSteps, 1), largest.tubeSteps / 2), reduced(largest.tubeEndings, 1)};
}

// Good for one figure and one call of Build, which moves the mesh out.
class Builder
{
public:
    Builder(const Figure& figure, const Detail& largest) : m_figure(figure), m_largest(largest), m_detail(largest)
    {
        for (size_t i = 0; i < figure.Joints().size(); ++i)
        {
            const FigureJoint& joint = figure.Joints()[i];
            const Mat4 local = ComposeMatrix(joint.position, FromAngles(joint.angles), Vec3(1));
            const int32_t parent = figure.ParentOf(i);
            // A parent must come before its children in the figure's list, since its matrix is
            // read here.
            m_rest.push_back(parent < 0 ? local : m_rest[static_cast<size_t>(parent)] * local);
        }
    }

    FigureMesh Build()
    {
        float top = 0;
        for (const FigurePart& part : m_figure.Parts())
        {
            m_detail = DetailFor(part, m_largest);
            Begin(part);
            part.path.points.empty() ? AddBall(part) : AddTube(part);
            Finish(part);
            for (size_t i = m_mesh.parts.back().firstVertex; i < m_mesh.vertices.size(); ++i)
            {
                // Finish must have run, as RestOf leads from the joint's space to the figure's.
                // Height counts from 0 upwards, so what lies below adds nothing.
                top = std::max(top, TransformPoint(RestOf(part.joint), m_mesh.vertices[i].position).y);
            }
        }
        m_mesh.height = std::max(top, 0.1f);
        return std::move(m_mesh);
    }

private:
    // A name that is no joint gives the figure's own space.
    Mat4 RestOf(const std::string& joint) const
    {
        const int32_t index = m_figure.JointIndex(joint);
        return index < 0 ? Mat4(1) : m_rest[static_cast<size_t>(index)];
    }

    int32_t LookOf(const FigurePart& part)
    {
        const FigureMesh::Look look{part.color, part.gloss, part.glows};
        const auto found = std::find(m_mesh.looks.begin(), m_mesh.looks.end(), look);
        // Taken before push_back, which may make `found` invalid. If nothing was found, this is
        // the very index that the new look gets.
        const auto index = static_cast<int32_t>(found - m_mesh.looks.begin());
        if (found == m_mesh.looks.end())
        {
            m_mesh.looks.push_back(look);
        }
        return index;
    }

    void Begin(const FigurePart& source)
    {
        FigureMesh::Part part;
        part.joint = m_figure.JointIndex(source.joint);
        part.bendJoint = m_figure.JointIndex(source.bend);
        // Leads from the joint's space to that of the bend joint, so that at rest both give a
        // vertex the same place.
        part.toBend = source.bend.empty() ? Mat4(1) : glm::inverse(RestOf(source.bend)) * RestOf(source.joint);
        part.look = LookOf(source);
        part.firstVertex = m_mesh.vertices.size();
        part.firstTriangle = m_mesh.triangles.size();
        m_mesh.parts.push_back(part);
    }

    /// Into the joint's space.
    void Finish(const FigurePart& source)
    {
        FigureMesh::Part& part = m_mesh.parts.back();
        // The ends are exclusive: one past the part's last vertex and triangle.
        part.lastVertex = m_mesh.vertices.size();
        part.lastTriangle = m_mesh.triangles.size();
        const Mat4 place = ComposeMatrix(source.position, FromAngles(source.angles), Vec3(1));
        for (size_t i = part.firstVertex; i < part.lastVertex; ++i)
        {
            FigureMesh::Vertex& vertex = m_mesh.vertices[i];
            vertex.position = TransformPoint(place, vertex.position);
            // The matrix has a scale of 1, so normals can be turned like any direction.
            vertex.normal = TransformDirection(place, vertex.normal);
        }
    }

    /// Two triangles between the rows of a grid that begins at `first`.
    void AddCell(size_t first, int32_t width, int32_t row, int32_t column)
    {
        // Here `width` counts vertices, one more than cells. With a width of 4 and `first` 0, row
        // 1 and column 2 give corner 6 and the triangles 6, 7, 11 and 6, 11, 10.
        const auto corner = static_cast<int32_t>(first) + row * width + column;
        m_mesh.triangles.push_back({{corner, corner + 1, corner + width + 1}});
        m_mesh.triangles.push_back({{corner, corner + width + 1, corner + width}});
    }

    /// Six grids, blown up from a cube; a box keeps its flat middle.
    void AddBall(const FigurePart& part)
    {
        const int32_t cells = m_detail.ballCells;
        // With nothing rounded, the core below would reach the surface and leave no direction
        // outwards.
        const float edge = std::clamp(part.round, 0.02f, 1.0f); // share that is rounded
        for (int32_t side = 0; side < 6; ++side)
        {
            const int32_t axis = side / 2;
            const float sign = side % 2 ? 1.0f : -1.0f;
            const size_t first = m_mesh.vertices.size();
            for (int32_t row = 0; row <= cells; ++row)
            {
                for (int32_t column = 0; column <= cells; ++column)
                {
                    Vec3 cube;
                    cube[axis] = sign;
                    // The sign mirrors one of two opposite sides, so that the triangles of both
                    // face outwards.
                    cube[(axis + 1) % 3] = GridPlace(row, cells, edge) * -sign;
                    cube[(axis + 2) % 3] = GridPlace(column, cells, edge);
                    // The core is a smaller box, and the surface lies `edge` away from it. With an
                    // edge of 1 it shrinks to the middle, which gives a ball. With 0.25, the
                    // cube's point (1, 0.9, 0) has its core at (0.75, 0.75, 0) and moves to about
                    // (0.96, 0.88, 0).
                    const Vec3 core = glm::clamp(cube, edge - 1, 1 - edge);
                    const Vec3 outwards = Normalized(cube - core);
                    const Vec3 half = part.size * 0.5f;
                    // Positions are multiplied by the half size and normals divided by it;
                    // otherwise they would not stand upright on a stretched ball.
                    m_mesh.vertices.push_back({(core + outwards * edge) * half, Normalized(outwards / half)});
                }
            }
            for (int32_t cell = 0; cell < cells * cells; ++cell)
            {
                AddCell(first, cells + 1, cell / cells, cell % cells);
            }
        }
    }

    /// From -1 to 1, close together where the edges are rounded.
    static float GridPlace(int32_t number, int32_t cells, float edge)
    {
        const float even = 2 * static_cast<float>(number) / static_cast<float>(cells) - 1;
        const float flat = 1 - edge;
        const float turn = std::tan(even * Tau / 8); // even steps on a ball
        const float reach = std::abs(even);
        // Half of the way goes to the flat middle and half to the two rounded edges. Four cells
        // and an edge of 0.2 give -1, -0.8, 0, 0.8 and 1.
        const float rounded = reach < 0.5f ? flat * reach * 2 : flat + edge * (reach * 2 - 1);
        // A full ball takes only the even turns; from an edge of 0.75 downwards only the rounded
        // places count, with a blend in between.
        return Lerp(turn, std::copysign(rounded, even), std::min(flat * 4, 1.0f));
    }

    /// The path with the points of a curve between its own, and with round ends.
    std::vector<Vec4> CurveOf(const FigurePart& part) const
    {
        const std::vector<Vec4>& points = part.path.points;
        if (!part.smooth || points.size() < 2)
        {
            return points;
        }
        std::vector<Vec4> curve;
        // Beyond either end the last point repeats, so that the first and last stretch have slopes
        // too.
        const auto at = [&](int32_t index)
        { return points[static_cast<size_t>(std::clamp<int32_t>(index, 0, static_cast<int32_t>(points.size()) - 1))]; };
        for (int32_t i = 0; i + 1 < static_cast<int32_t>(points.size()); ++i)
        {
            for (int32_t step = 0; step < m_detail.tubeSteps; ++step)
            {
                const float t = static_cast<float>(step) / static_cast<float>(m_detail.tubeSteps);
                // A cubic curve through all points, whose slope at each is half the way between
                // its neighbours. The radius in `w` follows the same curve.
                const Vec4 slopeFrom = (at(i + 1) - at(i - 1)) * 0.5f;
                const Vec4 slopeTo = (at(i + 2) - at(i)) * 0.5f;
                const float t2 = t * t;
                const float t3 = t2 * t;
                Vec4 point = at(i) * (2 * t3 - 3 * t2 + 1) + at(i + 1) * (3 * t2 - 2 * t3) +
                             slopeFrom * (t3 - 2 * t2 + t) + slopeTo * (t3 - t2);
                // The curve may swing past its points, and a radius must not fall below zero.
                point.w = std::max(point.w, 0.0f);
                curve.push_back(point);
            }
        }
        // Each stretch leaves out its end, since the next begins with it; the last has no next.
        // Three points with 5 steps give 11.
        curve.push_back(points.back());
        return curve;
    }

    void AddTube(const FigurePart& part)
    {
        const std::vector<Vec4> curve = CurveOf(part);
        const size_t first = m_mesh.vertices.size();
        // A given number of sides means a prism: it keeps that number whatever the detail, has no
        // round ends, and gets hard edges later.
        const int32_t sides = part.sides > 0 ? part.sides : m_detail.tubeSides;
        const auto count = static_cast<int32_t>(curve.size());
        const int32_t endings = part.blunt || part.sides > 0 ? 0 : m_detail.tubeEndings;
        for (int32_t ring = 0; ring < count; ++ring)
        {
            const Vec3 before(curve[static_cast<size_t>(std::max(ring - 1, 0))]);
            const Vec3 after(curve[static_cast<size_t>(std::min(ring + 1, count - 1))]);
            const Vec3 along = Normalized(after - before);
            const Vec4& point = curve[static_cast<size_t>(ring)];
            const float share = static_cast<float>(ring) / static_cast<float>(std::max(count - 1, 1));
            // Rings must follow each other along the tube, since AddTubeSides joins neighbours. So
            // the outermost comes first here, and last at the other end. The minus sends these
            // rings backwards; AddRing ignores it for the width.
            for (int32_t ending = ring == 0 ? endings : 0; ending > 0; --ending)
            {
                AddRing(part, point, along, sides, share, -RoundEnd(ending, endings));
            }
            AddRing(part, point, along, sides, share, Vec2(0, 1));
            for (int32_t ending = 1; ring == count - 1 && ending <= endings; ++ending)
            {
                AddRing(part, point, along, sides, share, RoundEnd(ending, endings));
            }
        }
        AddTubeSides(part, first, sides);
    }

    /// How far beyond the end a ring lies, and how wide it still is, in radii.
    static Vec2 RoundEnd(int32_t number, int32_t count)
    {
        // One more than the count, so that the last ring still has some width and a flat cap can
        // close it. A single ring lies at an eighth of a turn: 0.49 radii out and 0.71 wide.
        const float turn = static_cast<float>(number) / static_cast<float>(count + 1) * Tau / 4;
        return {0.7f * std::sin(turn), std::cos(turn)};
    }

    void AddRing(const FigurePart& part, const Vec4& point, Vec3 along, int32_t sides, float share, Vec2 ending)
    {
        // Any axis will do that is not nearly parallel to the path: taking away its share along
        // the path must leave enough to give a direction.
        const Vec3 reference = std::abs(along.x) > 0.9f ? Vec3(0, 0, 1) : Vec3(1, 0, 0);
        const Vec3 across = Normalized(reference - along * glm::dot(reference, along));
        const Vec3 third = glm::cross(along, across);
        const Vec3 center = Vec3(point) + along * (ending.x * point.w * std::min(part.flat.x, part.flat.y));
        const float radius = point.w * std::abs(ending.y);
        for (int32_t side = 0; side < sides; ++side)
        {
            const float turn = Tau * static_cast<float>(side) / static_cast<float>(sides);
            const Vec3 outwards = across * (std::cos(turn) * part.flat.x) + third * (std::sin(turn) * part.flat.y);
            // The normal stays zero until the triangles are known, as Smoothen adds to it. The
            // share, from 0 at the path's start to 1 at its end, counts only for a part with a
            // bend joint.
            m_mesh.vertices.push_back({center + outwards * radius, Vec3(0), part.bend.empty() ? 0 : share});
        }
    }

    void AddTubeSides(const FigurePart& part, size_t first, int32_t sides)
    {
        // Counted from the vertices, which includes the rings of the round ends. No other vertices
        // may have been added since `first`.
        const auto rings = static_cast<int32_t>(m_mesh.vertices.size() - first) / sides;
        // The side after the last is the first again, which closes the tube.
        const auto vertex = [&](int32_t ring, int32_t side)
        { return static_cast<int32_t>(first) + ring * sides + (side + sides) % sides; };
        const size_t firstTriangle = m_mesh.triangles.size();
        for (int32_t ring = 0; ring + 1 < rings; ++ring)
        {
            for (int32_t side = 0; side < sides; ++side)
            {
                m_mesh.triangles.push_back({{vertex(ring, side), vertex(ring, side + 1), vertex(ring + 1, side + 1)}});
                m_mesh.triangles.push_back({{vertex(ring, side), vertex(ring + 1, side + 1), vertex(ring + 1, side)}});
            }
        }
        // Flat caps, each a fan from corner 0 with two triangles fewer than sides. The first goes
        // round the other way, since it faces backwards.
        for (int32_t side = 1; side + 1 < sides; ++side)
        {
            m_mesh.triangles.push_back({{vertex(0, 0), vertex(0, side + 1), vertex(0, side)}});
            m_mesh.triangles.push_back({{vertex(rings - 1, 0), vertex(rings - 1, side), vertex(rings - 1, side + 1)}});
        }
        part.sides > 0 ? GiveEdges(firstTriangle) : Smoothen(firstTriangle, first);
    }

    // Not normalized: its length is twice the triangle's area.
    Vec3 NormalOf(const FigureMesh::Triangle& triangle) const
    {
        const auto at = [&](int32_t corner) { return m_mesh.vertices[static_cast<size_t>(corner)].position; };
        return glm::cross(at(triangle.corners[1]) - at(triangle.corners[0]),
                          at(triangle.corners[2]) - at(triangle.corners[0]));
    }

    void Smoothen(size_t firstTriangle, size_t firstVertex)
    {
        for (size_t i = firstTriangle; i < m_mesh.triangles.size(); ++i)
        {
            const Vec3 normal = NormalOf(m_mesh.triangles[i]);
            for (const int32_t corner : m_mesh.triangles[i].corners)
            {
                // Large triangles weigh more in the sum, and those without area add nothing.
                m_mesh.vertices[static_cast<size_t>(corner)].normal += normal;
            }
        }
        for (size_t i = firstVertex; i < m_mesh.vertices.size(); ++i)
        {
            m_mesh.vertices[i].normal = Normalized(m_mesh.vertices[i].normal);
        }
    }

    /// Every triangle gets corners of its own.
    void GiveEdges(size_t firstTriangle)
    {
        for (size_t i = firstTriangle; i < m_mesh.triangles.size(); ++i)
        {
            const Vec3 normal = Normalized(NormalOf(m_mesh.triangles[i]));
            for (int32_t& corner : m_mesh.triangles[i].corners)
            {
                // A copy, since push_back may move the vertices. The reference to the corner
                // holds, because no triangle is added meanwhile.
                FigureMesh::Vertex own = m_mesh.vertices[static_cast<size_t>(corner)];
                own.normal = normal;
                corner = static_cast<int32_t>(m_mesh.vertices.size());
                m_mesh.vertices.push_back(own);
            }
        }
    }

    const Figure& m_figure;
    // Refers to one of the constants above, which outlive the builder.
    const Detail& m_largest;
    Detail m_detail; // of the present part
    // From each joint's space to the figure's, in the order of the figure's joints.
    std::vector<Mat4> m_rest;
    FigureMesh m_mesh;
};

} // namespace

FigureMesh MakeFigureMesh(const Figure& figure, bool isFine)
{
    return Builder(figure, isFine ? Fine : Coarse).Build();
}

} // namespace engine
