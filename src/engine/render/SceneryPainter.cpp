/*
 * Draws a figure as a flat quad that shows a picture taken from nearly the same direction,
 * distance and enlargement. Draw brings the eye into the figure's space and rounds it to a
 * Standpoint; PictureOf looks that up or has the figure painted, fits a plane to it and keeps the
 * result; Place finds it room on a sheet. The kept pictures and the sheets depend on each other:
 * when a sheet is used again, what waits on the canvas goes out first and the sheet's pictures are
 * forgotten. Figures that are near, covered or rimmed go directly to the figure painter.
 */
#include "engine/render/SceneryPainter.h"

#include "engine/render/ModelPainter.h"

#include <algorithm>
#include <cmath>
#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>
#include <glm/mat2x2.hpp>
#include <glm/matrix.hpp>

namespace engine
{

namespace
{

constexpr int32_t SheetSide = 2048; // what every graphics card takes
constexpr size_t MostSheets = 5;
constexpr float LargestPicture = 900; // pixels; what is nearer is enlarged
constexpr float NearestEye = 2.2f;    // radii; what is nearer is painted in each frame, as heroes are
constexpr float Steps = 4;            // of distance and lens until they double
// Radians. Seen from straight above, the cross product with the upward axis in PictureOf would
// have no direction, so the rise is held short of that before it is rounded.
constexpr float SteepestRise = 1.4f;

// Undoes the logarithm that Draw takes: step 4 is 2, step 6 is 2.83, and negative steps are below
// 1.
float Size(int32_t step)
{
    return std::exp2(static_cast<float>(step) / Steps);
}

// Half the diagonal of the extent reaches its corners from every side. The radius has a lower
// bound because it is divided by.
struct Circle
{
    Vec3 middle;
    float radius;

    explicit Circle(const Figure& figure)
        : middle(figure.Extent().center), radius(std::max(glm::length(figure.Extent().size) * 0.5f, 0.01f))
    {
    }
};

/// Pixels a unit.
float ScaleFor(const Circle& circle, int32_t distance, int32_t lens)
{
    // Steps are logarithms, so their difference is a quotient: lens 37 and distance 13 give 2 to
    // the power of 6, or 64 pixels. The second term keeps the circle's diameter within
    // LargestPicture.
    return std::min(Size(lens - distance), LargestPicture / circle.radius * 0.5f);
}

/// Radians after which a figure is seen from elsewhere: its parts have moved by two or three pixels on its picture.
float AngleStep(const Circle& circle, float scale)
{
    // A radius of 1 at 100 pixels a unit gives steps of 0.18; small pictures stop at 0.4.
    return std::min(18 / (circle.radius * scale), 0.4f);
}

/// The plane that comes closest to all that is seen of a figure: there its picture moves as the figure would. As depth
/// on the view's axis, and how it grows to the right and upwards.
Vec3 PlaneThrough(const FigurePainter::Picture& picture, float focus, Vec2 center)
{
    float weight = 0;
    Vec3 sum(0);
    glm::mat3 products(0);
    const auto add = [&](const FigureMesh::Triangle& triangle)
    {
        const auto at = [&](int32_t corner) -> const DepthPicture::Corner&
        { return picture.corners[static_cast<size_t>(triangle.corners[corner])]; };
        // Twice the triangle's area on the picture, with its sign. It serves as the weight, so
        // that large visible triangles count for more than many tiny ones.
        const Vec2 ab = at(1).position - at(0).position;
        const Vec2 ac = at(2).position - at(0).position;
        const float area = ab.x * ac.y - ab.y * ac.x;
        if (area <= 0) // it looks away
        {
            return;
        }
        const float depth = (at(0).depth + at(1).depth + at(2).depth) / 3;
        // The mean of the three corners, brought from samples to pixels and counted from the
        // middle of the view instead of the picture's own corner.
        const Vec2 pixels = (at(0).position + at(1).position + at(2).position) / (3.0f * DepthPicture::Samples) +
                            Vec2(picture.area.x, picture.area.y) - center;
        // Back from the picture into space: what lies some pixels off the axis is that many times
        // depth / focus away from it. Pixels count downwards, hence the minus.
        const Vec3 point(pixels.x * depth / focus, -pixels.y * depth / focus, depth);
        weight += area;
        sum += point * area;
        products += glm::outerProduct(point, point) * area;
    };
    std::ranges::for_each(picture.mesh->triangles, add);
    const Vec3 mean = sum / std::max(weight, 1e-6f);
    // How the points scatter about their mean. The slope below is the weighted least squares fit
    // of depth over right and up.
    const glm::mat3 spread = products / std::max(weight, 1e-6f) - glm::outerProduct(mean, mean);
    const float thin = 0.02f * (spread[0][0] + spread[1][1]) + 1e-6f; // a line doesn't tell how the plane lies about it
    const Vec2 slope = glm::inverse(glm::mat2(spread[0][0] + thin, spread[0][1], spread[1][0], spread[1][1] + thin)) *
                       Vec2(spread[0][2], spread[1][2]);
    // The depth where the plane meets the axis: a mean depth of 10 at 2 to the right with a slope
    // of 0.5 gives 9.
    return {mean.z - glm::dot(slope, Vec2(mean)), slope};
}

} // namespace

void SceneryPainter::Draw(const View& view, const Mat4& world, const Figure& figure, const Tint& tint)
{
    const Circle circle(figure);
    const Mat4 toFigure = glm::inverse(world);
    // The row of the matrix that makes clip y; glm puts the column first. Its length times half
    // the height is the pixels a unit takes at distance 1: 540 for a right angle of view on 1080
    // pixels.
    const Vec3 axis(view.toClip[0][1], view.toClip[1][1], view.toClip[2][1]);
    float lens = glm::length(axis) * view.area.height * 0.5f;
    Vec3 eye = TransformPoint(toFigure, view.position) - circle.middle;
    if (view.IsFlat())
    {
        // A flat view has no eye point, so one is put 64 radii away, where rays are almost
        // parallel. The lens is multiplied by the same distance, which cancels when the scale
        // divides by it again.
        eye = Normalized(TransformDirection(toFigure, -view.forward)) * circle.radius * 64.0f;
        lens *= glm::length(Vec3(world[1])) * glm::length(eye);
    }
    const float distance = glm::length(eye);
    // Cover and rim are not part of the key, so no kept picture could show them. The negated
    // comparison also sends a distance that is not a number this way.
    if (!(distance > circle.radius * NearestEye) || tint.cover.a > 0 || tint.rim.a > 0)
    {
        m_figures.Draw(view, world, figure, {}, tint);
        return;
    }
    Standpoint from;
    // Distance is rounded down and lens up, so that below the cap a picture is not coarser than
    // needed: distance 10 and lens 540 become steps 13 and 37, or 64 pixels a unit where 54 would
    // do.
    from.distance = static_cast<int32_t>(std::floor(std::log2(distance) * Steps));
    from.lens = static_cast<int32_t>(std::ceil(std::log2(lens) * Steps));
    // Worked out from the rounded steps, because PictureOf knows only these and must arrive at the
    // same angles.
    const float step = AngleStep(circle, ScaleFor(circle, from.distance, from.lens));
    from.turn = static_cast<int32_t>(std::lround(std::atan2(eye.x, eye.z) / step));
    from.rise =
        static_cast<int32_t>(std::lround(std::clamp(std::asin(eye.y / distance), -SteepestRise, SteepestRise) / step));
    const Picture* const picture = PictureOf(figure, tint, from);
    if (!picture)
    {
        return;
    }
    std::array<Vertex, 4> corners;
    for (size_t i = 0; i < corners.size(); ++i)
    {
        const Vec4 clip = view.toClip * (world * Vec4(picture->corners[i], 1));
        // A point beside or behind the eye can't be projected; one such corner gives up the whole
        // quad.
        if (clip.w < NearestDistance)
        {
            return;
        }
        // The main tint is applied here, so figures that differ only in it share a picture.
        corners[i] = {view.ToTarget(clip), Bytes(tint.main), picture->uv[i]};
    }
    m_painter.canvas.AddQuad(m_sheets[picture->sheet].texture, corners);
}

// The result points into the map and holds until its entry is erased, which a later call may do
// when it needs the sheet.
const SceneryPainter::Picture* SceneryPainter::PictureOf(const Figure& figure, const Tint& tint, const Standpoint& from)
{
    const Key key{figure.InstanceId(), Bytes(tint.light), from};
    if (const auto found = m_pictures.find(key); found != m_pictures.end())
    {
        return &found->second;
    }
    const Circle circle(figure);
    const float scale = ScaleFor(circle, from.distance, from.lens);
    const float step = AngleStep(circle, scale);
    const float turn = static_cast<float>(from.turn) * step;
    const float rise = static_cast<float>(from.rise) * step;
    // The middle of the step by ratio: step 13 reaches from 9.51 to 11.31, and the picture is
    // taken from 10.37.
    const float distance = Size(from.distance) * std::exp2(0.5f / Steps);
    const float focus = scale * distance;
    // Twice the circle's width, as perspective makes near parts larger than at the middle's depth.
    // With the cap of ScaleFor this stays near 1804 pixels, within SheetSide.
    const float side = std::ceil(4 * circle.radius * scale) + 4;

    View view;
    view.forward = -Vec3(std::cos(rise) * std::sin(turn), std::sin(rise), std::cos(rise) * std::cos(turn));
    view.position = circle.middle - view.forward * distance;
    view.right = Normalized(glm::cross(Vec3(0, 1, 0), view.forward));
    view.area = {0, 0, side, side};
    view.toClip = glm::perspectiveLH_NO(2 * std::atan(side * 0.5f / focus), 1.0f, distance * 0.1f, distance * 10) *
                  glm::lookAtLH(view.position, circle.middle, Vec3(0, 1, 0));
    // Painted in its own space, without the world matrix, so that it serves wherever the figure
    // stands.
    std::optional<FigurePainter::Picture> taken = m_figures.Take(view, Mat4(1), figure, {}, Tint{.light = tint.light});
    if (!taken)
    {
        return nullptr;
    }
    Picture picture;
    const Vec3 plane = PlaneThrough(*taken, focus, Vec2(side * 0.5f));
    const Vec3 up = glm::cross(view.forward, view.right);
    const FigurePainter::Area area = taken->area;
    // Before the lines below: it sets the place that the texture coordinates need, and may move on
    // to another sheet. It also comes before the new entry is kept, as it can erase entries.
    Place(*taken);
    picture.sheet = m_sheet;
    const Vec2 corners[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    for (size_t i = 0; i < 4; ++i)
    {
        // To the middle of the outermost pixels, which are empty: whatever lies beside them on the sheet stays there.
        const Vec2 pixels = 0.5f + corners[i] * (Vec2(area.width, area.height) - 1.0f);
        const Vec2 ray = (Vec2(area.x, area.y) + pixels - side * 0.5f) * Vec2(1, -1) / focus;
        // Where the ray meets the plane: depth 10 on the axis, slope 0.5 and a ray going 0.2 to
        // the right give 10 / 0.9 = 11.1. The lower bound is for rays that run along the plane or
        // away from it, and the clamp then keeps the corner by the figure.
        const float away = plane.x / std::max(1 - plane.y * ray.x - plane.z * ray.y, 0.01f);
        const float depth = std::clamp(away, distance - circle.radius, distance + circle.radius);
        picture.corners[i] = view.position + (view.forward + view.right * ray.x + up * ray.y) * depth;
        picture.uv[i] = (Vec2(taken->place.x, taken->place.y) + pixels) / static_cast<float>(SheetSide);
    }
    // Last, as it moves away the picture that the loop reads.
    m_figures.PaintLater(std::move(*taken));
    return &m_pictures.emplace(key, picture).first->second;
}

void SceneryPainter::Place(FigurePainter::Picture& picture)
{
    const auto [left, top, width, height] = picture.area;
    if (m_sheets.empty())
    {
        m_sheets.push_back({m_painter.canvas.MakeTexture(SheetSide, SheetSide)});
    }
    // The row is full: the next one starts below its tallest picture, whose height is cleared for
    // the new row.
    if (m_sheets[m_sheet].x + width > SheetSide)
    {
        m_sheets[m_sheet].x = 0;
        m_sheets[m_sheet].y += std::exchange(m_sheets[m_sheet].rowHeight, 0);
    }
    if (m_sheets[m_sheet].y + height > SheetSide)
    {
        // Round all sheets in turn; the index equals their number only while there are fewer than
        // MostSheets.
        m_sheet = (m_sheet + 1) % MostSheets;
        if (m_sheet == m_sheets.size())
        {
            m_sheets.push_back({m_painter.canvas.MakeTexture(SheetSide, SheetSide)});
        }
        m_painter.canvas.Flush(); // what waits was meant for the old pictures
        std::erase_if(m_pictures, [this](const auto& each) { return each.second.sheet == m_sheet; });
        m_sheets[m_sheet] = {m_sheets[m_sheet].texture};
    }
    // Taken only now, since adding a sheet may move those in the vector.
    Sheet& sheet = m_sheets[m_sheet];
    picture.texture = sheet.texture;
    picture.place = {sheet.x, sheet.y, width, height};
    picture.isKept = true;
    sheet.x += width;
    sheet.rowHeight = std::max(sheet.rowHeight, height);
}

} // namespace engine
