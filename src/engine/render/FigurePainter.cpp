/*
 * Turns posed figures into small pictures on shared textures and puts those on the canvas as
 * quads. Draw projects the mesh, picks a palette, reserves a place on a sheet and queues the quad
 * at once; the pixels are computed later, when the canvas runs its preparation. Until then a
 * picture waits in m_waiting with its own corners and colours. Light is settled per vertex as a
 * level, which the palette turns into a colour. BeginFrame belongs before a frame's Draw calls, as
 * it switches the half of the sheets in use.
 */
#include "engine/render/FigurePainter.h"

#include "engine/base/Threads.h"
#include "engine/render/ModelPainter.h"

#include <SDL.h>
#include <algorithm>
#include <bit>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

namespace engine
{

namespace
{

constexpr float FineScale = 180;    // pixels a unit from which a figure deserves all its triangles
constexpr float FineSize = 400;     // the same for scenery: pixels from end to end
constexpr float SmallestHeight = 3; // pixels
constexpr int32_t LitLevels = 96;   // from shadow to light; those above lead on to the rim's colour
constexpr int32_t SheetSide = 1024;
constexpr size_t MostSheets = 4;
// What a thread paints at once.
constexpr int32_t StripPixels = 1 << 15;
// Keeps strips of wide pictures from getting too thin, since each strip goes through all triangles
// again: at a width of 4096 the pixels alone would give 8 rows.
constexpr int32_t FewestRows = 16;

// Eases from 0 to 1 with a flat start and end; the two bounds must differ, as their distance is
// divided by. Halfway gives 0.5, a quarter of the way about 0.16.
float Smooth(float from, float to, float value)
{
    const float share = std::clamp((value - from) / (to - from), 0.0f, 1.0f);
    return share * share * (3 - 2 * share);
}

/// Like paint: two tones with a soft border, and the shadows cooler than the light.
Color Painted(const FigureMesh::Look& look, float light)
{
    if (look.glows)
    {
        return Lit(look.color, 1 + 0.35f * Smooth(0.5f, 1, light));
    }
    const Color shadow = look.color * Color{0.60f, 0.55f, 0.72f, 1};
    const Color deep = Lit(shadow, 0.8f);
    const Color tone = Lerp(Lerp(deep, shadow, Smooth(0.05f, 0.3f, light)), look.color, Smooth(0.42f, 0.62f, light));
    return Lit(tone, 1 + 0.16f * Smooth(0.72f, 1, light) + 0.6f * look.gloss * Smooth(0.9f, 0.98f, light));
}

Color Tinted(const FigureMesh::Look& look, float light, const Tint& tint)
{
    // What glows skips the light of its place, but still takes the main tint and the cover.
    const Color painted = Painted(look, light) * (look.glows ? Color::White() : tint.light);
    return Lerp(painted * tint.main, tint.cover, tint.cover.a);
}

// Red goes into the lowest byte, and the half rounds to the nearest step: 0.5 becomes 128. Alpha
// is left out and set to full, as Show fades the whole quad instead.
uint32_t Packed(const Color& color)
{
    const auto byte = [](float share) { return static_cast<uint32_t>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f); };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | 0xff000000u;
}

/// How one joint's vertices come to the target and to their light.
struct Projection
{
    Vec4 x;
    Vec4 y;
    Vec4 w;
    Vec4 depth;
    Vec3 toLight;
    Vec3 toCamera;

    Projection(const View& view, const Mat4& place)
    {
        // Transposed, so that each row is a vector whose dot product with a point yields one clip
        // coordinate.
        const Mat4 clip = glm::transpose(view.toClip * place);
        x = clip[0];
        y = clip[1];
        w = clip[3];
        // A vector on the left of the matrix gives a row again. With the camera's own share taken
        // off, its dot product with a point is the distance from the camera along its view
        // direction.
        depth = Vec4(view.forward, 0) * place;
        depth.w -= glm::dot(view.forward, view.position);
        const Vec3 up = glm::cross(view.forward, view.right);
        // Built from the camera's axes, so the light moves with the camera and comes from its side
        // of the figure.
        const Vec3 light = Normalized(view.right * -0.42f + up * 0.6f - view.forward * 0.8f);
        // Takes the direction into the joint's space once, which spares turning every normal. This
        // holds for turns and even scaling, whose size the normalizing removes.
        toLight = Normalized(Vec3(Vec4(light, 0) * place));
        toCamera = Normalized(Vec3(Vec4(-view.forward, 0) * place));
    }
};

} // namespace

FigurePainter::FigurePainter(Painter& painter) : m_painter(painter)
{
    m_painter.canvas.SetPreparation([this] { PaintWaiting(); });
}

FigurePainter::~FigurePainter()
{
    // The callback holds this painter's address, so it must not outlive it.
    m_painter.canvas.SetPreparation(nullptr);
}

void FigurePainter::BeginFrame()
{
    // The last frame was drawn without them when nothing had changed on the screen.
    std::erase_if(m_waiting, [](const Picture& picture) { return !picture.isKept; });
    // Alternates between 0 and 1, so a picture that gets the same spot on a sheet as in the frame
    // before still lands elsewhere in the texture.
    m_half = 1 - m_half;
    EmptySheets();
}

// Resets just the places for the next pictures; textures and their pixels stay. Quads not yet
// drawn would show the wrong picture if their places were given away again, hence the flush before
// it in SheetFor.
void FigurePainter::EmptySheets()
{
    for (Sheet& sheet : m_sheets)
    {
        sheet.x = sheet.y = sheet.rowHeight = 0;
    }
}

void FigurePainter::Draw(const View& view, const Mat4& world, const Figure& figure, const FigurePose::State& pose,
                         const Tint& tint)
{
    const float alpha = tint.main.a * pose.alpha;
    // Taken before the shadow is drawn, so that a figure without a picture leaves no shadow
    // either, and the shadow comes under the figure.
    if (std::optional<Picture> picture = alpha > 0 ? Take(view, world, figure, pose, tint) : std::nullopt)
    {
        if (!figure.IsScenery()) // whose shadows lie there already
        {
            DrawShadow(view, world, figure.Shadow(), alpha);
        }
        Show(std::move(*picture), alpha);
    }
}

std::optional<FigurePainter::Picture> FigurePainter::Take(const View& view, const Mat4& world, const Figure& figure,
                                                          const FigurePose::State& pose, const Tint& tint)
{
    const float size = glm::length(Vec3(world[1]));
    const float scale = size * view.ScaleAt(Vec3(world[3]));
    // Scenery may be of any size: there it counts how much of the picture it takes.
    const bool isFine = figure.IsScenery() ? scale * glm::length(figure.Extent().size) > FineSize : scale > FineScale;
    Model& model = ModelOf(figure, isFine);
    const FigureMesh& mesh = *model.mesh;
    const float height = scale * (figure.IsScenery() ? glm::length(figure.Extent().size) : mesh.height);
    if (height < SmallestHeight || height > view.area.height * 8)
    {
        return std::nullopt;
    }
    Picture picture;
    picture.corners = Project(view, world, mesh, pose, tint);
    picture.area = picture.corners.empty() ? Area() : AreaOnTarget(view, picture.corners);
    if (picture.area.width <= 0 || picture.area.height <= 0)
    {
        return std::nullopt;
    }
    // From here on corners count in samples from the picture's own top left, no longer in pixels
    // of the target.
    for (DepthPicture::Corner& corner : picture.corners)
    {
        corner.position =
            (corner.position - Vec2(picture.area.x, picture.area.y)) * static_cast<float>(DepthPicture::Samples);
    }
    // Shared, so the triangles last until painting even if ModelOf drops the model meanwhile. The
    // palette is copied for a like reason: the next tint overwrites the model's.
    picture.mesh = model.mesh;
    picture.palette = PaletteOf(model, tint);
    picture.isMirrored = glm::determinant(view.toClip * world) < 0;
    picture.inkWidth = isFine ? 2 : 1;
    // A mountain has parts as small as a hero's, but no lines on its slopes, where it is much deeper a sample further.
    picture.inkStep = figure.IsScenery() ? size * std::max(0.09f, 3 * static_cast<float>(picture.inkWidth) / scale)
                                         : 0.045f * mesh.height * size;
    return picture;
}

// Builds a mesh on first use, up to two per figure. The sweep for dead figures runs after the new
// entry is in the map, so the figure passed here must itself be live. References to other entries
// survive both steps, as map nodes don't move.
FigurePainter::Model& FigurePainter::ModelOf(const Figure& figure, bool isFine)
{
    const auto [entry, isNew] = m_models.try_emplace({figure.InstanceId(), isFine});
    if (isNew)
    {
        std::erase_if(m_models, [](const auto& each) { return !Asset::IsLive(each.first.first); });
        entry->second.mesh = std::make_shared<FigureMesh>(MakeFigureMesh(figure, isFine));
    }
    return entry->second;
}

void FigurePainter::DrawShadow(const View& view, const Mat4& world, float radius, float alpha)
{
    const Vec3 origin(world[3]);
    const std::optional<Vec2> center = view.ToTarget(origin);
    const std::optional<Vec2> right = view.ToTarget(origin + Vec3(world[0]) * radius);
    const std::optional<Vec2> ahead = view.ToTarget(origin + Vec3(world[2]) * radius);
    // A point that can't be projected drops the whole shadow. The three points span a slanted
    // square on the target, which stretches the glow to 1.2 times the radius on each side.
    if (radius > 0 && center && right && ahead)
    {
        m_painter.Stretch(m_painter.sheet.Of(Shape::Glow), {*center, *right - *center, *ahead - *center},
                          {-1.2f, -1.2f, 2.4f, 2.4f}, Color{0.05f, 0.04f, 0.12f, 0.75f * alpha});
    }
}

std::vector<DepthPicture::Corner> FigurePainter::Project(const View& view, const Mat4& world, const FigureMesh& mesh,
                                                         const FigurePose::State& pose, const Tint& tint)
{
    std::vector<DepthPicture::Corner> corners(mesh.vertices.size());
    const auto placeOf = [&](int32_t joint)
    { return joint < 0 ? world : world * pose.joints[static_cast<size_t>(joint)]; };
    const Vec2 half = Vec2(view.area.width, view.area.height) * 0.5f;
    const Vec2 middle = Vec2(view.area.x, view.area.y) + half;
    for (const FigureMesh::Part& part : mesh.parts)
    {
        const Projection own(view, placeOf(part.joint));
        // With toBend applied first, both projections accept the same vertex position, given in
        // the space of the part's own joint.
        const Projection other(view, placeOf(part.bendJoint) * part.toBend);
        for (size_t i = part.firstVertex; i < part.lastVertex; ++i)
        {
            const FigureMesh::Vertex& vertex = mesh.vertices[i];
            const Vec4 point(vertex.position, 1);
            // Blends before the division by w, which equals blending the two placed points
            // themselves. A bend of 0.25 takes three quarters from the own joint.
            const auto at = [&](const Vec4& mine, const Vec4& others)
            {
                const float value = glm::dot(mine, point);
                return vertex.bend > 0 ? Lerp(value, glm::dot(others, point), vertex.bend) : value;
            };
            const float w = at(own.w, other.w);
            // One vertex too near gives up the whole figure: triangles aren't clipped here, and
            // dividing by a w near or below zero would throw corners far off.
            if (w < NearestDistance)
            {
                return {};
            }
            const float light =
                vertex.bend > 0.5f ? glm::dot(other.toLight, vertex.normal) : glm::dot(own.toLight, vertex.normal);
            DepthPicture::Corner& corner = corners[i];
            // Clip coordinates grow upwards and target rows downwards, hence the minus on y.
            corner.position = middle + half * Vec2(at(own.x, other.x), -at(own.y, other.y)) / w;
            corner.depth = at(own.depth, other.depth);
            // Light from -1 to 1 becomes 0.5 to 95.5, with 48 for a normal square to the light;
            // the half puts it in the middle of a level.
            corner.level = (light * 0.5f + 0.5f) * (LitLevels - 1) + 0.5f;
            if (tint.rim.a > 0)
            {
                // 0 where the surface faces the camera, 1 at its outline. At 0.5 with a rimPower
                // of 2, the power is 0.25 and Smooth moves the level about 0.22 of the way to the
                // last one.
                const float away = 1 - std::abs(glm::dot(own.toCamera, vertex.normal));
                corner.level =
                    Lerp(corner.level, DepthPicture::Levels - 0.5f, Smooth(0.1f, 0.6f, std::pow(away, tint.rimPower)));
            }
        }
    }
    return corners;
}

// Needs at least one corner. Corners from 10.3 to 20.6 give 9 to 22, a width of 13. For a figure
// wholly outside the view, the cut leaves a width or height of zero or less, which Take turns
// away.
FigurePainter::Area FigurePainter::AreaOnTarget(const View& view, const std::vector<DepthPicture::Corner>& corners)
{
    Vec2 low(corners.front().position);
    Vec2 high = low;
    for (const DepthPicture::Corner& corner : corners)
    {
        low = glm::min(low, corner.position);
        high = glm::max(high, corner.position);
    }
    low = glm::max(glm::floor(low) - 1.0f, Vec2(view.area.x, view.area.y));
    high = glm::min(glm::ceil(high) + 1.0f, Vec2(view.area.x + view.area.width, view.area.y + view.area.height));
    return {static_cast<int32_t>(low.x), static_cast<int32_t>(low.y), static_cast<int32_t>(high.x - low.x),
            static_cast<int32_t>(high.y - low.y)};
}

// The first half holds the painted colours, the second the ink for the same entries, each at look
// * Levels + level. Rebuilt when the tint differs from the last, so the result is good until the
// model's next call.
const std::vector<uint32_t>& FigurePainter::PaletteOf(Model& model, const Tint& tint)
{
    const std::vector<FigureMesh::Look>& looks = model.mesh->looks;
    const size_t half = looks.size() * DepthPicture::Levels;
    if (model.palette.size() == half * 2 && model.tint == tint)
    {
        return model.palette;
    }
    model.tint = tint;
    model.palette.resize(half * 2);
    for (size_t i = 0; i < half; ++i)
    {
        const FigureMesh::Look& look = looks[i / DepthPicture::Levels];
        const auto level = static_cast<float>(i % DepthPicture::Levels);
        const Color lit = Tinted(look, std::min(level / (LitLevels - 1), 1.0f), tint);
        const Color ink = look.glows ? lit : lit * Color{0.36f, 0.30f, 0.42f, 1};
        // Zero up to level 95, then rising to the full rim alpha at the last level. This needs
        // Levels to be greater than LitLevels.
        const float rim = std::max(level - (LitLevels - 1), 0.0f) / (DepthPicture::Levels - LitLevels) * tint.rim.a;
        model.palette[i] = Packed(Lerp(lit, tint.rim, rim));
        model.palette[half + i] = Packed(Lerp(ink, tint.rim, rim * 0.6f));
    }
    return model.palette;
}

FigurePainter::Sheet& FigurePainter::SheetFor(const Area& area)
{
    // Fills rows from left to right. Asking already changes the sheet: at x 1000 of 1024, a width
    // of 100 starts a new row below the tallest picture of the old one, even if that row then
    // proves too low on the sheet.
    const auto hasRoom = [&](Sheet& sheet)
    {
        if (sheet.x + area.width > sheet.side)
        {
            sheet.x = 0;
            sheet.y += std::exchange(sheet.rowHeight, 0);
        }
        return sheet.x + area.width <= sheet.side && sheet.y + area.height <= sheet.side;
    };
    const auto found = std::find_if(m_sheets.begin(), m_sheets.end(), hasRoom);
    if (found != m_sheets.end())
    {
        return *found;
    }
    if (m_sheets.size() >= MostSheets)
    {
        m_painter.canvas.Flush(); // nothing waits any more: begin anew
        EmptySheets();
        if (const auto freed = std::find_if(m_sheets.begin(), m_sheets.end(), hasRoom); freed != m_sheets.end())
        {
            return *freed;
        }
    }
    // Reached while sheets are few, or when the picture is too big for those there are; then their
    // number may pass MostSheets. A picture 1500 wide gets a side of 2048 and a texture 4096 high,
    // for both halves.
    const auto side =
        static_cast<int32_t>(std::bit_ceil(static_cast<uint32_t>(std::max({area.width, area.height, SheetSide}))));
    SDL_Texture* const texture = m_painter.canvas.MakeTexture(side, side * 2);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeNearest); // its pictures are never stretched
    return m_sheets.emplace_back(Sheet{texture, side});
}

void FigurePainter::Show(Picture picture, float alpha)
{
    const Area area = picture.area;
    Sheet& sheet = SheetFor(area); // may draw what waits
    picture.texture = sheet.texture;
    // The sheet's y counts within a half: 100 in the second half of a 1024 sheet is row 1124 of
    // the texture.
    picture.place = {sheet.x, sheet.y + m_half * sheet.side, area.width, area.height};
    const Vec2 from(picture.place.x, picture.place.y);
    const Vec2 size(area.width, area.height);
    const auto corner = [&](float x, float y)
    {
        return Vertex{Vec2(area.x, area.y) + Vec2(x, y) * size,
                      {255, 255, 255, static_cast<uint8_t>(std::clamp(alpha, 0.0f, 1.0f) * 255)},
                      (from + Vec2(x, y) * size) / Vec2(sheet.side, sheet.side * 2)};
    };
    m_painter.canvas.AddQuad(sheet.texture, {corner(0, 0), corner(1, 0), corner(1, 1), corner(0, 1)});
    sheet.x += area.width;
    sheet.rowHeight = std::max(sheet.rowHeight, area.height);
    PaintLater(std::move(picture));
}

// Cuts the pictures into strips, paints them on the pool, then uploads from the calling thread.
// Strips point into m_waiting, so nothing may be added to it before they are done.
void FigurePainter::PaintWaiting()
{
    struct Strip
    {
        Picture* picture;
        DepthPicture::Rows rows;
    };
    std::vector<Strip> strips;
    for (Picture& picture : m_waiting)
    {
        const auto [x, y, width, height] = picture.place;
        picture.pixels = std::make_unique_for_overwrite<uint32_t[]>(static_cast<size_t>(width) * height);
        // A width of 400 gives 81 rows a strip, so a height of 200 is cut at 81 and 162. The width
        // must not be zero, which Take sees to.
        const int32_t most = std::max(StripPixels / width, FewestRows);
        for (int32_t row = 0; row < height; row += most)
        {
            strips.push_back({&picture, {row, std::min(row + most, height)}});
        }
    }
    ThreadPool::ForEach(strips.size(), [&](size_t i) { strips[i].picture->Paint(strips[i].rows); });
    for (const Picture& picture : m_waiting)
    {
        const auto& [x, y, width, height] = picture.place;
        m_painter.canvas.UpdateTexture(*picture.texture, x, y, width, height, picture.pixels.get());
    }
    m_waiting.clear();
}

// Runs on several threads at once for one picture, so it may change nothing but the pixels of its
// own rows. Ink comes after all triangles, as its lines depend on the finished depths.
void FigurePainter::Picture::Paint(DepthPicture::Rows rows)
{
    thread_local DepthPicture depths; // its memory serves the next one
    depths.Begin(place.width, place.height, rows);
    for (const FigureMesh::Part& part : mesh->parts)
    {
        for (size_t i = part.firstTriangle; i < part.lastTriangle; ++i)
        {
            const auto& triangle = mesh->triangles[i].corners;
            const auto at = [&](size_t corner) -> const DepthPicture::Corner&
            { return corners[static_cast<size_t>(triangle[corner])]; };
            // Mirroring turns the corners' order round on the target; swapping two of them
            // restores it, so outsides still count as outsides.
            depths.Triangle(at(0), at(isMirrored ? 2 : 1), at(isMirrored ? 1 : 2), part.look);
        }
    }
    depths.Ink(inkStep, inkWidth);
    depths.Resolve(palette, pixels.get());
}

} // namespace engine
