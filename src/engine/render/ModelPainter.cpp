/*
 * Draws models as shaded polygons seen by a camera, or hands them on to the painters of figures
 * and scenery. Draw picks the way: an object with a figure goes to m_scenery or m_figures, and
 * anything else becomes a plane, cylinder, ball, house or box coloured by ColorOf. Flat faces are
 * put into clip space corner by corner; then Face cuts them, divides by w and gives them to the
 * Painter. No depth is compared here, so solids leave out the sides that look away from the
 * camera.
 */
#include "engine/render/ModelPainter.h"

#include "engine/render/MeshRenderer.h"
#include "engine/render/Names.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/noise.hpp>
#include <glm/matrix.hpp>
#include <glm/trigonometric.hpp>

namespace engine
{

namespace
{

constexpr float CellsToEye = 4; // a plane's cells are so much narrower than they are far away, or up to twice that

constexpr float SoftEdge = 0.06f; // of a plane

const Vec3 ToLight = glm::normalize(Vec3(-0.5f, 0.8f, -0.45f));

// Sides turned away from the light keep 0.62 of their colour, and one that faces it gets 1.04. A
// level top gets about 0.94, as the y of ToLight is about 0.77 once normalized. The normal must
// have length 1.
float LightOn(Vec3 normal)
{
    return 0.62f + 0.42f * std::max(glm::dot(normal, ToLight), 0.0f);
}

Tint TintOf(const MeshRenderer& renderer)
{
    Tint tint;
    // Main colours and alphas of all layers are multiplied, so their order does not matter, while
    // of several covers or rims the last one wins. A cover layer leaves the main colour as it is.
    for (const Ref<Material>& material : renderer.SharedMaterials())
    {
        if (!material)
        {
            continue;
        }
        const Color main = material->HasProperty("_MainColor") ? material->GetColor("_MainColor") : Color::White();
        const std::string& shader = material->GetShader() ? material->GetShader()->Name() : std::string();
        if (shader.find("ShaderFx") != std::string::npos) // a flash or tint over the whole model
        {
            tint.cover = WithAlpha(main, 0.6f);
            continue;
        }
        tint.main = tint.main * main;
        tint.main.a *= material->HasProperty("_Alpha") ? material->Float("_Alpha") : 1;
        if (const float rim = material->HasProperty("_RimPower") ? material->Float("_RimPower") : 0; rim > 0)
        {
            const Color color = material->GetColor("_RimColor");
            tint.rim = color == Color::Clear() ? Color::White() : WithAlpha(color, 1);
            tint.rimPower = rim;
        }
    }
    return tint;
}

/// Of a solid, which has one colour for all of its rim's light.
Color ColorOf(const MeshRenderer& renderer)
{
    const Tint tint = TintOf(renderer);
    const Color own = renderer.color == Color::White() ? ColorOfName(renderer.Name()) : renderer.color;
    const Color covered = Lerp(own * tint.main, tint.cover, tint.cover.a);
    // A higher rim power means a narrower rim, so less of its colour is mixed in: power 3 gives
    // 0.06, and from 0.45 downwards the share stays at 0.4. Alpha is then set anew, so that cover
    // and rim change the hue but not how opaque the solid is.
    const Color color = Lerp(covered, tint.rim, tint.rim.a * std::min(0.18f / tint.rimPower, 0.4f));
    return WithAlpha(color, own.a * tint.main.a);
}

Texture* TextureOf(const MeshRenderer& renderer, const char* property)
{
    const Material* material = renderer.SharedMaterial();
    return material ? material->GetTexture(property) : nullptr;
}

/// How far a point is inside one of five sides: in front of the camera, and not so many pictures off the middle.
float Inside(const Vec4& clip, int32_t side, float margin)
{
    // Nothing is divided by w here, so the values also hold for points behind the camera and
    // change evenly along an edge. Face relies on that to find where an edge crosses a side. With
    // margin 1 the sides are the picture's own edges, with 3 they lie three times as far from its
    // middle.
    switch (side)
    {
    case 0:
        return clip.w - NearestDistance;
    case 1:
        return margin * clip.w - clip.x;
    case 2:
        return margin * clip.w + clip.x;
    case 3:
        return margin * clip.w - clip.y;
    default:
        return margin * clip.w + clip.y;
    }
}

/// How far away the nearest point of a level plane is that can be in the picture, by the rays through its corners.
float NearestOn(const View& view, const Mat4& world, Vec3 eye, float level)
{
    // Goes from clip space straight back to the plane's own space, where the plane is level
    // however the object is turned. The eye and the level must be given in that space too.
    const Mat4 fromClip = glm::inverse(view.toClip * world);
    float steepest = 0.01f;
    for (const Vec2 corner : {Vec2(-1, -1), Vec2(1, -1), Vec2(1, 1), Vec2(-1, 1)})
    {
        const Vec4 near = fromClip * Vec4(corner, -1, 1);
        const Vec4 far = fromClip * Vec4(corner, 1, 1);
        const Vec3 ray = Normalized(Vec3(far) / far.w - Vec3(near) / near.w);
        steepest = std::max(steepest, eye.y > level ? -ray.y : ray.y);
    }
    // Height divided by the steepness of a ray is the way along it to the plane: 6 units up with a
    // steepness of 0.5 makes 12. The lower limits for both keep the result above zero, even for an
    // eye within the plane or a view along it.
    return std::max(std::abs(eye.y - level), 1.0f) / steepest;
}

/// Where a plane is cut into cells along one axis: the further from the eye, the wider, so that they look alike. They
/// lie on round numbers and keep their places when the eye moves.
std::vector<float> LinesBetween(float from, float to, float eye, float nearest, float cellsToEye)
{
    std::vector<float> lines{from};
    for (float next = from; next < to;)
    {
        // Widths are powers of two, and lines lie on multiples of them, so a moving eye adds or
        // drops lines but does not shift them. With the eye at 0, nearest 4 and cellsToEye 4, the
        // line at 6 has a distance of 7.2 and a width of 1, so 7 follows; there the distance is
        // 8.06 and the width 2, so 8 follows, then 10.
        const float width = std::exp2(std::floor(std::log2(std::hypot(next - eye, nearest) / cellsToEye)));
        const float last = next;
        next = (std::floor(next / width) + 1) * width;
        if (!(next > last)) // so far away that numbers have no room between them
        {
            break;
        }
        lines.push_back(std::min(next, to));
    }
    // Holds after an early end of the loop too: the last line is moved out to the end, so the
    // cells still reach it.
    lines.back() = to;
    return lines;
}

/// Soft hills and valleys between -1 and 1, about one unit wide. They come again after 32, which nobody sees in a sum
/// of several sizes.
float HillsAt(Vec2 place)
{
    constexpr int32_t Side = 128;
    constexpr float Steps = 4; // a unit
    // Worked out once, on the first call, as noise is too slow for each corner of each frame. The
    // noise is given a period of 32 units, which is the table's 128 steps, so its opposite edges
    // fit together.
    static const std::vector<float> heights = []
    {
        std::vector<float> all;
        for (int32_t i = 0; i < Side * Side; ++i)
        {
            all.push_back(glm::perlin(Vec2(i % Side, i / Side) / Steps, Vec2(Side / Steps)));
        }
        return all;
    }();
    const Vec2 steps = place * Steps;
    const Vec2 cell = glm::floor(steps);
    const Vec2 share = steps - cell;
    // Brings the cell into 0 to 127 before it becomes an integer. Rounding down makes this work
    // for negative places as well: cell -1 becomes -1 + 128 = 127, and its right neighbour wraps
    // round to 0.
    const Vec2 first = cell - glm::floor(cell / static_cast<float>(Side)) * static_cast<float>(Side);
    const auto at = [&](int32_t right, int32_t up)
    {
        const int32_t x = (static_cast<int32_t>(first.x) + right) % Side;
        const int32_t y = (static_cast<int32_t>(first.y) + up) % Side;
        return heights[static_cast<size_t>(y * Side + x)];
    };
    return Lerp(Lerp(at(0, 0), at(1, 0), share.x), Lerp(at(0, 1), at(1, 1), share.x), share.y);
}

/// Like a wash of paint, lighter and warmer in some patches. Small ones fade out where cells are too wide for them.
Color Washed(const Color& color, Vec2 place, float distance)
{
    float light = 0;
    for (const float patch : {19.0f, 7.0f, 2.6f})
    {
        // A patch is at full strength until the widest cells are as wide as itself and gone when
        // they are twice as wide. The one of 2.6 units begins to fade at a distance of 10.4 and
        // ends at 20.8. Without this, distant corners would pick up single hills and flicker as
        // the cells change.
        const float share = std::clamp(2 - distance / (CellsToEye * patch), 0.0f, 1.0f);
        light += share > 0 ? share * HillsAt(place / patch) : 0;
    }
    return {color.r * (1 + 0.1f * light), color.g * (1 + 0.08f * light), color.b * (1 + 0.04f * light), color.a};
}

} // namespace

float View::Distance(Vec3 point) const
{
    // Measured along the view direction and not straight to the point, so it is negative behind
    // the camera.
    return glm::dot(point - position, forward);
}

Vec2 View::ToTarget(const Vec4& clip) const
{
    // Turns -1 to 1 into 0 to 1, with y reversed because clip space counts upwards and the target
    // downwards. In an area of 800 by 600 at 0, the middle lands on (400, 300) and the upper right
    // corner on (800, 0). The caller must have made sure that w is not near zero.
    const Vec2 share = Vec2(clip.x, -clip.y) / clip.w * 0.5f + 0.5f;
    return {area.x + share.x * area.width, area.y + share.y * area.height};
}

std::optional<Vec2> View::ToTarget(Vec3 point) const
{
    const Vec4 clip = toClip * Vec4(point, 1);
    return clip.w < NearestDistance ? std::nullopt : std::optional(ToTarget(clip));
}

bool View::Sees(const Bounds& bounds) const
{
    // Seen unless all corners lie beyond the same edge.
    uint32_t beyondAll = ~0u;
    for (int32_t corner = 0; corner < 8; ++corner)
    {
        const Vec3 side(corner & 1 ? 0.5f : -0.5f, corner & 2 ? 0.5f : -0.5f, corner & 4 ? 0.5f : -0.5f);
        const Vec4 clip = toClip * Vec4(bounds.center + side * bounds.size, 1);
        // Each edge has its own bit, and a bit outlasts the loop only if all eight corners set it.
        // A large box that passes diagonally by a corner of the picture may therefore count as
        // seen without being in it, but no box that is in the picture gets lost.
        beyondAll &= (clip.x > clip.w) | (clip.x < -clip.w) << 1 | (clip.y > clip.w) << 2 | (clip.y < -clip.w) << 3 |
                     (clip.z > clip.w) << 4 | (clip.w < NearestDistance) << 5;
    }
    return beyondAll == 0;
}

float View::ScaleAt(Vec3 point) const
{
    // The second point lies to the camera's right, so both are equally far away and the length
    // between them is not foreshortened. The result is 0 where the point cannot be projected.
    const std::optional<Vec2> here = ToTarget(point);
    const std::optional<Vec2> beside = ToTarget(point + right);
    return here && beside ? glm::length(*beside - *here) : 0;
}

void ModelPainter::Face(const View& view, std::span<const Corner> corners, SDL_Texture* texture, bool isReflection,
                        Blend blend)
{
    const auto isOutside = [](int32_t side, float margin)
    { return [side, margin](const Corner& corner) { return Inside(corner.clip, side, margin) < 0; }; };
    // Cut off what lies behind the camera or far outside the picture.
    const float margin = isReflection ? 1 : 3; // pictures; SDL refuses places outside a texture
    std::vector<Corner> polygon(corners.begin(), corners.end());
    // Cuts the polygon by one side after another, each working on what the former left. The
    // corners must go round a convex polygon. Side 0 makes sure that w is at least NearestDistance
    // in all that remains, which the division further down needs.
    for (int32_t side = 0; side < 5; ++side)
    {
        // Tested against the picture's true edge even when the cut itself is wider. Whatever
        // passes has a corner within that edge, so a cut never leaves an empty polygon; one that
        // is empty from the start returns here.
        if (std::ranges::all_of(polygon, isOutside(side, 1)))
        {
            return;
        }
        if (std::ranges::none_of(polygon, isOutside(side, margin)))
        {
            continue;
        }
        std::vector<Corner> kept;
        for (size_t i = 0; i < polygon.size(); ++i)
        {
            const Corner& from = polygon[i];
            const Corner& to = polygon[(i + 1) % polygon.size()];
            const float inFrom = Inside(from.clip, side, margin);
            const float inTo = Inside(to.clip, side, margin);
            if (inFrom >= 0)
            {
                kept.push_back(from);
            }
            if ((inFrom >= 0) != (inTo >= 0))
            {
                // How far along the edge the crossing lies: from 1 inside to 3 outside gives 1 /
                // (1 + 3), a quarter of the way. The signs differ, so the divisor is not zero.
                const float share = inFrom / (inFrom - inTo);
                kept.push_back({from.clip + (to.clip - from.clip) * share, Lerp(from.color, to.color, share),
                                from.uv + (to.uv - from.uv) * share});
            }
        }
        polygon = std::move(kept);
    }
    std::vector<Painter::Corner> points;
    for (const Corner& corner : polygon)
    {
        const Vec2 onScreen = Vec2(corner.clip.x, -corner.clip.y) / corner.clip.w * 0.5f + 0.5f;
        points.push_back({view.ToTarget(corner.clip), corner.color, isReflection ? onScreen : corner.uv});
    }
    m_painter.Polygon(points, texture, blend);
}

void ModelPainter::Box(const View& view, const Mat4& world, const Bounds& box, const Color& color, SDL_Texture* texture)
{
    struct Side
    {
        Vec3 normal;
        Vec3 across; // to the right of whoever looks at it, so that pictures stand upright
    };
    static const Side sides[] = {{{0, 1, 0}, {1, 0, 0}},   {{0, -1, 0}, {1, 0, 0}}, {{1, 0, 0}, {0, 0, 1}},
                                 {{-1, 0, 0}, {0, 0, -1}}, {{0, 0, 1}, {-1, 0, 0}}, {{0, 0, -1}, {1, 0, 0}}};
    const Vec3 half = box.size * 0.5f;
    for (const Side& side : sides)
    {
        // With the across directions from the table, this points up for all four upright sides,
        // which gives the upper edge of a picture the v of 0.
        const Vec3 upward = glm::cross(side.across, side.normal);
        const Vec3 middle = TransformPoint(world, box.center + side.normal * half);
        const Vec3 normal = Normalized(TransformDirection(world, side.normal));
        // A box is convex, so the sides that remain cannot cover each other and may be drawn in
        // the order of the table.
        if (glm::dot(normal, view.position - middle) <= 0)
        {
            continue;
        }
        const Color lit = Lit(color, LightOn(normal));
        const Color low = Lit(lit, 0.86f);
        const auto corner = [&](float x, float y) -> Corner
        {
            const Vec3 point = TransformPoint(world, box.center + (side.normal + side.across * x + upward * y) * half);
            // Only upright sides darken towards the ground. The side is judged in the box's own
            // space, but its low corners by their height in the world.
            const bool isLow = side.normal.y == 0 && point.y < middle.y;
            return {view.toClip * Vec4(point, 1), isLow ? low : lit, {(x + 1) * 0.5f, (1 - y) * 0.5f}};
        };
        const Corner corners[] = {corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1)};
        Face(view, corners, texture);
    }
}

void ModelPainter::House(const View& view, const Mat4& world, const Bounds& box, const Color& color)
{
    constexpr float WallShare = 0.58f;
    const float ground = box.Min().y;
    // The roof begins where the walls end. A box 10 high and 10 wide gets walls 5.8 high and 8.4
    // wide, and its roof juts out by 0.8 on each side, because the eaves use the full width of the
    // box.
    const float eaves = ground + box.size.y * WallShare;
    const Vec3 wallSize = box.size * Vec3(0.84f, WallShare, 0.84f);
    const Vec3 wallCenter(box.center.x, ground + wallSize.y * 0.5f, box.center.z);
    Box(view, world, {wallCenter, wallSize}, Lit(color, 1.35f));

    // The door is a little in front of the wall that looks back along z.
    const Vec3 doorSize(wallSize.x * 0.22f, wallSize.y * 0.62f, 0.02f * box.size.z);
    const Vec3 doorCenter(box.center.x, ground + doorSize.y * 0.5f, wallCenter.z - wallSize.z * 0.5f);
    Box(view, world, {doorCenter, doorSize}, Lit(color, 0.4f));

    const Vec3 top = TransformPoint(world, {box.center.x, box.Max().y, box.center.z});
    const Vec2 out = Vec2(box.size.x, box.size.z) * 0.5f;
    const Vec2 corners[] = {{-1, -1}, {-1, 1}, {1, 1}, {1, -1}};
    for (size_t side = 0; side < 4; ++side)
    {
        const auto corner = [&](Vec2 at) {
            return TransformPoint(world, {box.center.x + at.x * out.x, eaves, box.center.z + at.y * out.y});
        };
        const Vec3 left = corner(corners[side]);
        const Vec3 right = corner(corners[(side + 1) % 4]);
        const Vec3 normal = Normalized(glm::cross(right - left, top - left));
        // The order of the corners and a mirrored world matrix both decide which way the cross
        // product points. A slope of the roof looks upwards, so one that points down is turned
        // round.
        const Vec3 outward = normal.y < 0 ? -normal : normal;
        if (glm::dot(outward, view.position - left) <= 0)
        {
            continue;
        }
        const Color lit = Lit(color, LightOn(outward) * 0.85f);
        const Corner face[] = {{view.toClip * Vec4(left, 1), Lit(lit, 0.85f)},
                               {view.toClip * Vec4(top, 1), lit},
                               {view.toClip * Vec4(right, 1), Lit(lit, 0.85f)}};
        Face(view, face);
    }
}

void ModelPainter::Cylinder(const View& view, const MeshRenderer& renderer, const Color& color)
{
    constexpr int32_t Sides = 16;
    const Mat4& world = renderer.Owner()->WorldMatrix();
    const Bounds box = renderer.LocalBounds();
    const auto rim = [&](int32_t side, float height)
    {
        const float angle = Tau * static_cast<float>(side) / Sides;
        // Sine, height and cosine run from -1 to 1 and are scaled by half the size, so the
        // cylinder fills its bounds and is oval if width and depth differ.
        return TransformPoint(world, box.center + Vec3(std::sin(angle), height, std::cos(angle)) * box.size * 0.5f);
    };
    std::vector<Corner> lid;
    const Vec3 axis = Normalized(TransformDirection(world, {0, 1, 0}));
    for (int32_t side = 0; side < Sides; ++side)
    {
        const Vec3 points[] = {rim(side, -1), rim(side, 1), rim(side + 1, 1), rim(side + 1, -1)};
        const Vec3 middle = (points[0] + points[2]) * 0.5f;
        const Vec3 normal = Normalized(glm::cross(axis, points[3] - points[0])) * -1.0f;
        // Compared with the way from the center to the side, so that it points outwards whatever
        // the world matrix does.
        const Vec3 outward = glm::dot(normal, middle - TransformPoint(world, box.center)) < 0 ? -normal : normal;
        // Must come before the test below: the lid needs a corner from each of the sixteen sides,
        // also from those that are not drawn.
        lid.push_back({view.toClip * Vec4(points[1], 1), Lit(color, LightOn(axis))});
        if (glm::dot(outward, view.position - middle) <= 0)
        {
            continue;
        }
        Corner corners[4];
        for (int32_t i = 0; i < 4; ++i)
        {
            corners[i] = {view.toClip * Vec4(points[i], 1), Lit(color, LightOn(outward))};
        }
        Face(view, corners);
    }
    // Any point of the upper rim will do here, since the whole lid lies in one plane.
    if (glm::dot(axis, view.position - rim(0, 1)) > 0)
    {
        Face(view, lid);
    }
}

/// Narrow cells keep pictures, patches and fog true to the perspective. Around them lies the rim, where it fades out.
struct ModelPainter::Cells
{
    std::vector<float> columns; // lines between them
    std::vector<float> rows;
    std::vector<Corner> corners; // row by row

    int32_t Width() const { return static_cast<int32_t>(columns.size()) - 1; }
    int32_t Depth() const { return static_cast<int32_t>(rows.size()) - 1; }
    std::array<Corner, 4> At(int32_t row, int32_t column) const
    {
        // The four corners go round the cell, as Face needs them. With 5 column lines, row 2 and
        // column 1 give the corners 11, 16, 17 and 12.
        const size_t first = static_cast<size_t>(row) * columns.size() + static_cast<size_t>(column);
        const size_t next = first + columns.size();
        return {corners[first], corners[next], corners[next + 1], corners[first + 1]};
    }
    /// Whether a line is the first or last one, of the plane itself or of its rim: -1, 1 or 0.
    static float Side(size_t line, size_t count) { return line < 2 ? -1.0f : line + 2 < count ? 0.0f : 1.0f; }
};

// Works out all corners of a plane in its own space, with eye and distances brought there first,
// and only then moves them into the world and to clip space. Neighbouring cells share corners, so
// no gaps open between them.
ModelPainter::Cells ModelPainter::CellsOf(const View& view, const MeshRenderer& renderer, const Color& color,
                                          bool isPlain)
{
    const Mat4& world = renderer.Owner()->WorldMatrix();
    const Bounds box = renderer.LocalBounds();
    const Vec3 eye = TransformPoint(glm::inverse(world), view.position);
    const float nearest = NearestOn(view, world, eye, box.center.y);
    const float cellsToEye = isPlain ? CellsToEye : 2 * CellsToEye; // lines in a picture would bend
    Cells cells{LinesBetween(box.Min().x, box.Max().x, eye.x, nearest, cellsToEye),
                LinesBetween(box.Min().z, box.Max().z, eye.z, nearest, cellsToEye)};
    // Doubles the first and last line. Of each pair the outer line becomes the outside of the rim
    // and the inner one the edge of the plane. Six lines then have the sides -1, -1, 0, 0, 1, 1,
    // so both lines of a pair move the same way.
    for (std::vector<float>* lines : {&cells.columns, &cells.rows})
    {
        lines->insert(lines->begin(), lines->front());
        lines->push_back(lines->back());
    }
    for (size_t row = 0; row < cells.rows.size(); ++row)
    {
        for (size_t column = 0; column < cells.columns.size(); ++column)
        {
            const Vec2 at(cells.columns[column], cells.rows[row]);
            const Vec2 outwards(Cells::Side(column, cells.columns.size()), Cells::Side(row, cells.rows.size()));
            const bool isRim =
                row == 0 || column == 0 || row + 1 == cells.rows.size() || column + 1 == cells.columns.size();
            // Hills from -1 to 1 become a way of 0 to the full edge: with an edge of 2, a height
            // of 0.5 moves the line out by 1.5. Both lines of a pair ask at the same place, so the
            // rim keeps its width along a wandering edge. Inner lines have no outward direction
            // and stay where they are.
            const float wander = renderer.edge > 0 ? renderer.edge * (0.5f + 0.5f * HillsAt(at / 1.7f)) : 0;
            const Vec2 place = at + outwards * (wander + (isRim ? SoftEdge : 0));
            const Vec3 point = TransformPoint(world, {place.x, box.center.y, place.y});
            const float distance = view.Distance(point);
            Color paint = isPlain ? Washed(color, at, distance) : color;
            if (isPlain && view.fogTo > 0) // pictures have a haze of their own
            {
                paint = Lerp(paint, view.fog, (distance - view.fogFrom) / (view.fogTo - view.fogFrom));
            }
            const Vec2 share = (at - Vec2(box.Min().x, box.Min().z)) / Vec2(box.size.x, box.size.z);
            // The rim's outer corners are fully transparent and the inner ones are not, so the
            // colour fades out between them.
            cells.corners.push_back(
                {view.toClip * Vec4(point, 1), WithAlpha(paint, isRim ? 0 : color.a), {share.x, 1 - share.y}});
        }
    }
    return cells;
}

void ModelPainter::Plane(const View& view, const MeshRenderer& renderer, const Color& color)
{
    // A reflection goes before a picture. If neither yields a texture, the plane is painted plain,
    // with patches, fog and a soft rim.
    Texture* mirror = TextureOf(renderer, "_ReflectTex");
    Texture* picture = mirror ? mirror : TextureOf(renderer, "_MainTex");
    SDL_Texture* texture = picture ? m_painter.canvas.Of(*picture) : nullptr;
    const bool isOpaque = texture && picture->IsOpaque() && color.a >= 1; // what hides all below is drawn in less time
    const Cells cells = CellsOf(view, renderer, color, !texture);
    // Leaves out the first and last row and column, which are the rim.
    for (int32_t row = 1; row + 1 < cells.Depth(); ++row)
    {
        for (int32_t column = 1; column + 1 < cells.Width(); ++column)
        {
            Face(view, cells.At(row, column), texture, mirror && texture, isOpaque ? Blend::Replace : Blend::Normal);
        }
    }
    for (int32_t row = 0; !texture && row < cells.Depth(); ++row)
    {
        const bool isWhole = row == 0 || row + 1 == cells.Depth();
        // The first and last row are drawn whole, of the others only both ends. With 5 columns and
        // 4 rows, rows 0 and 3 draw five cells each and rows 1 and 2 draw columns 0 and 4. A
        // textured plane skips all this and ends sharply.
        for (int32_t column = 0; column < cells.Width(); column += isWhole ? 1 : cells.Width() - 1)
        {
            Face(view, cells.At(row, column));
        }
    }
}

void ModelPainter::Draw(const View& view, const MeshRenderer& renderer)
{
    // A figure takes precedence over the shape. The renderer must have an owner, which is used
    // without a test from here on.
    const FigurePose* const pose = renderer.Owner()->Get<FigurePose>();
    if (pose && pose->GetFigure())
    {
        const Figure& figure = *pose->GetFigure();
        const Mat4& world = renderer.Owner()->WorldMatrix();
        Tint tint = TintOf(renderer);
        if (figure.IsScenery())
        {
            tint.light = renderer.color;
            m_scenery.Draw(view, world, figure, tint);
            return;
        }
        // The renderer's colour covers three quarters of the figure's own. A cover that came from
        // a material stays, so a flash still shows on a coloured figure.
        if (renderer.color != Color::White() && tint.cover.a == 0) // a statue
        {
            tint.cover = WithAlpha(renderer.color, 0.75f);
        }
        m_figures.Draw(view, world, figure, pose->Now(), tint);
        return;
    }
    const Color color = ColorOf(renderer);
    if (color.a <= 0)
    {
        return;
    }
    if (renderer.shape == "Plane")
    {
        Plane(view, renderer, color);
    }
    else if (renderer.shape == "Cylinder")
    {
        Cylinder(view, renderer, color);
    }
    else if (renderer.shape == "Ball")
    {
        const Bounds bounds = renderer.WorldBounds();
        if (const std::optional<Vec2> center = view.ToTarget(bounds.center))
        {
            // A ball is a flat disc as high as the world bounds: 2 units at 50 pixels a unit give
            // a radius of 50. If its center is too near or behind the camera, nothing is drawn.
            m_painter.Disc(*center, bounds.size.y * 0.5f * view.ScaleAt(bounds.center), color, Shape::Ball);
        }
    }
    else if (renderer.shape == "House")
    {
        House(view, renderer.Owner()->WorldMatrix(), renderer.LocalBounds(), color);
    }
    else
    {
        // Also reached by any shape name that is not listed above.
        Texture* picture = TextureOf(renderer, "_MainTex");
        Box(view, renderer.Owner()->WorldMatrix(), renderer.LocalBounds(), color,
            picture ? m_painter.canvas.Of(*picture) : nullptr);
    }
}

void ModelPainter::DrawShadow(const View& view, const MeshRenderer& renderer)
{
    // Call it only for an object that has a pose with a figure, as neither is tested. The shadow
    // takes its alpha from the materials, so it fades together with the model.
    const float radius = renderer.Owner()->Get<FigurePose>()->GetFigure()->Shadow();
    m_figures.DrawShadow(view, renderer.Owner()->WorldMatrix(), radius, TintOf(renderer).main.a);
}

void ModelPainter::DebugLine(const View& view, Vec3 from, Vec3 to, const Color& color)
{
    const std::optional<Vec2> start = view.ToTarget(from);
    const std::optional<Vec2> end = view.ToTarget(to);
    // A line with one end behind the camera is left out whole and not cut.
    if (start && end)
    {
        m_painter.Line(*start, *end, 1.5f, color);
    }
}

} // namespace engine
