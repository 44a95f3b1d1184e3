/*
 * Turns a camera's settings and its object's place into view and projection matrices, and from
 * these converts points between world, viewport and screen. The screen conversions go through the
 * viewport ones, which build both matrices anew for each call, so a moved object counts at once.
 * Cameras stand in a shared list from waking to destruction, and the look-ups choose from it.
 * Drawing is left to one shared function, and the camera being drawn is noted while that runs.
 */
#include "engine/scene/Camera.h"

#include "engine/App.h"
#include "engine/render/Material.h"
#include "engine/render/Texture.h"

#include <algorithm>
#include <glm/ext/matrix_clip_space.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/matrix.hpp>
#include <glm/trigonometric.hpp>

namespace engine
{

namespace
{

std::vector<Camera*> g_cameras; // that have woken, in order of creation
Camera* g_current = nullptr;
std::function<void(Camera&)> g_drawer;

} // namespace

COMPONENT_TYPE(Camera)
{
    // Layers pass through their getter and setter, so templates see names or numbers instead of
    // bits. The pixel rectangle and aspect ratio are bound as raw fields, where empty or 0 still
    // means unset.
    type.Field("depth", &Camera::depth)
        .Field("clearMode", &Camera::clearMode)
        .Field("backgroundColor", &Camera::backgroundColor)
        .Field("layers", &Camera::Layers, &Camera::SetLayers)
        .Field("fieldOfView", &Camera::fieldOfView)
        .Field("orthographic", &Camera::orthographic)
        .Field("orthographicSize", &Camera::orthographicSize)
        .Field("nearPlane", &Camera::nearPlane)
        .Field("farPlane", &Camera::farPlane)
        .Field("drawingPath", &Camera::drawingPath)
        .Field("isMain", &Camera::isMain)
        .Field("target", &Camera::target)
        .Field("pixelRect", &Camera::m_pixelRect)
        .Field("aspectRatio", &Camera::m_aspectRatio);
}

COMPONENT_TYPE(SkyBox)
{
    type.Field("material", &SkyBox::material);
}

COMPONENT_TYPE(FlareLayer) {}
COMPONENT_TYPE(ImageStep) {}

std::vector<std::string> Camera::Layers() const
{
    std::vector<std::string> numbers;
    for (int32_t layer = 0; layer < 32; ++layer)
    {
        if (DrawsLayer(layer))
        {
            numbers.push_back(std::to_string(layer));
        }
    }
    return numbers;
}

void Camera::SetLayers(const std::vector<std::string>& namesOrNumbers)
{
    // The list replaces the mask instead of adding to it, so an empty list draws no layer. Layers
    // 0 and 5, for example, give 1 + 32 = 33.
    layerMask = 0;
    for (const std::string& name : namesOrNumbers)
    {
        const int32_t layer = Layer::ByName(name);
        if (layer < 0)
        {
            detail::ThrowBadValue(name, "layer");
        }
        layerMask |= 1u << layer;
    }
}

// --- what it draws on

Vec2 Camera::TargetSize() const
{
    return target ? Vec2(target->Width(), target->Height()) : Vec2(App::Settings().width, App::Settings().height);
}

Rect Camera::PixelRect() const
{
    const Vec2 size = TargetSize();
    // Both sides must be above 0; a rectangle with only a width counts as unset.
    return m_pixelRect.width > 0 && m_pixelRect.height > 0 ? m_pixelRect : Rect{0, 0, size.x, size.y};
}

void Camera::SetPixelRect(const Rect& rect)
{
    m_pixelRect = rect;
}

float Camera::AspectRatio() const
{
    const Rect rect = PixelRect();
    // The height is taken as at least one pixel, so a target without height does not divide by
    // zero.
    return m_aspectRatio > 0 ? m_aspectRatio : rect.width / std::max(rect.height, 1.0f);
}

void Camera::SetAspectRatio(float ratio)
{
    m_aspectRatio = ratio;
}

// --- matrices

Mat4 Camera::ViewMatrix() const
{
    // A matrix that was set wins over the object's place; a bare camera without either gets the
    // identity.
    if (m_viewMatrix || !Owner())
    {
        return m_viewMatrix.value_or(Mat4(1));
    }
    // The object's scale does not count.
    const Quat back = glm::inverse(Owner()->Rotation());
    return ComposeMatrix(back * -Owner()->Position(), back, Vec3(1));
}

void Camera::SetViewMatrix(const Mat4& matrix)
{
    m_viewMatrix = matrix;
}

Mat4 Camera::ProjectionMatrix() const
{
    if (m_projectionMatrix)
    {
        return *m_projectionMatrix;
    }
    const float aspect = AspectRatio();
    const float width = orthographicSize * aspect;
    Mat4 projection = orthographic
                          ? glm::orthoLH_NO(-width, width, -orthographicSize, orthographicSize, nearPlane, farPlane)
                          : glm::perspectiveLH_NO(glm::radians(fieldOfView), aspect, nearPlane, farPlane);
    // On a narrow screen all is smaller, so that it still fits between the sides.
    const float size = target ? 1 : std::min(aspect / DesignRatio, 1.0f);
    // Scaling x and y alike keeps proportions and leaves depth alone. With orthographic size 5 on
    // a 4:3 screen the factor is about 0.75: half the width shown grows from 6.67 to 8.89, as on
    // the design screen, and half the height from 5 to 6.67.
    projection[0][0] *= size;
    projection[1][1] *= size;
    return projection;
}

void Camera::SetProjectionMatrix(const Mat4& matrix)
{
    m_projectionMatrix = matrix;
}

void Camera::ResetProjectionMatrix()
{
    m_projectionMatrix.reset();
}

// --- projections

Vec3 Camera::WorldToViewport(Vec3 point) const
{
    const Vec4 seen = ViewMatrix() * Vec4(point, 1);
    const Vec4 clip = ProjectionMatrix() * seen;
    const float w = clip.w == 0 ? 1e-6f : clip.w;
    // The third value is taken before projection, so it is a distance in world units and
    // ViewportToWorld can take it back.
    return {clip.x / w * 0.5f + 0.5f, clip.y / w * 0.5f + 0.5f, seen.z};
}

Vec3 Camera::ViewportToWorld(Vec3 point) const
{
    const Mat4 projection = ProjectionMatrix();
    // Projects a point straight ahead at the wanted distance to learn its clip depth, which the
    // inverse matrix needs in place of a distance. This serves perspective and orthographic alike.
    const Vec4 onAxis = projection * Vec4(0, 0, point.z, 1);
    const Vec4 clip(Vec2(point) * 2.0f - 1.0f, onAxis.z / (onAxis.w == 0 ? 1e-6f : onAxis.w), 1);
    const Vec4 world = glm::inverse(projection * ViewMatrix()) * clip;
    // The inverse of a perspective projection leaves w other than 1, so the division is needed to
    // get the point itself.
    return Vec3(world) / world.w;
}

Vec3 Camera::WorldToScreen(Vec3 point) const
{
    const Rect rect = PixelRect();
    const Vec3 viewport = WorldToViewport(point);
    return {rect.x + viewport.x * rect.width, rect.y + viewport.y * rect.height, viewport.z};
}

Vec3 Camera::ScreenToWorld(Vec3 point) const
{
    const Rect rect = PixelRect();
    return ViewportToWorld({(point.x - rect.x) / rect.width, (point.y - rect.y) / rect.height, point.z});
}

Ray Camera::ScreenRay(Vec2 point) const
{
    // Taking one point on each plane also suits orthographic cameras, whose rays start side by
    // side and run parallel.
    const Vec3 from = ScreenToWorld({point, nearPlane});
    return {from, Normalized(ScreenToWorld({point, farPlane}) - from)};
}

// --- drawing

void Camera::DrawOnce()
{
    // Without a drawer the call does nothing.
    if (g_drawer)
    {
        DrawWith(g_drawer);
    }
}

void Camera::DrawWith(const std::function<void(Camera&)>& drawer)
{
    struct Restore
    {
        Camera* before;
        // Runs on leaving the scope, also when the drawer throws, so the outer camera becomes
        // current again after a nested drawing.
        ~Restore() { g_current = before; }
    } restore{std::exchange(g_current, this)}; // a mirror draws inside the drawing of its water
    drawer(*this);
}

void Camera::SetDrawer(std::function<void(Camera&)> drawer)
{
    g_drawer = std::move(drawer);
}

Camera* Camera::Current()
{
    return g_current;
}

// --- look-ups

void Camera::OnWake()
{
    // Inserts before the first camera with a higher id, as cameras may wake in another order than
    // they were created. Ids 3 and 9 with 5 waking give 3, 5, 9.
    const auto younger = std::find_if(g_cameras.begin(), g_cameras.end(),
                                      [&](const Camera* other) { return other->InstanceId() > InstanceId(); });
    g_cameras.insert(younger, this);
}

void Camera::OnDestroyed()
{
    std::erase(g_cameras, this);
}

std::vector<Camera*> Camera::All()
{
    // Returns a copy, so a caller may go on with its list while cameras wake or are destroyed; the
    // pointers in it are not kept alive.
    std::vector<Camera*> cameras;
    std::copy_if(g_cameras.begin(), g_cameras.end(), std::back_inserter(cameras),
                 [](const Camera* camera) { return camera->Owner()->IsActiveInHierarchy(); });
    return cameras;
}

Camera* Camera::Main()
{
    const std::vector<Camera*> cameras = All();
    const auto found =
        std::find_if(cameras.begin(), cameras.end(), [](const Camera* c) { return c->isMain && c->IsRunning(); });
    return found == cameras.end() ? nullptr : *found;
}

Camera* Camera::OfLayer(int32_t layer)
{
    Camera* best = nullptr;
    int32_t bestRank = 0;
    for (Camera* camera : All())
    {
        if (!camera->IsRunning() || !camera->DrawsLayer(layer))
        {
            continue;
        }
        const int32_t rank = camera->Owner()->GetByClassName("EventCamera") ? 3 : camera->isMain ? 2 : 1;
        // Only a higher rank replaces the best, so among equals the one created first stays. An
        // event camera that draws the layer, rank 3, beats the main one, rank 2, wherever they
        // stand in the list.
        if (rank > bestRank)
        {
            best = camera;
            bestRank = rank;
        }
    }
    return best;
}

} // namespace engine
