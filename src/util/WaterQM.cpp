/*
 * Draws a mirrored picture of the scene just before a camera draws the water, and hands it to the
 * water's material. OnWillBeDrawn guards against nesting and keeps the global drawing state;
 * DrawMirror then sets up a second camera with a reflected view and a near plane on the water, and
 * draws it once into a texture. Each viewing camera has its own mirror camera, but one texture
 * serves them in turn. Both are made when first needed and destroyed in OnDisabled.
 */
#include "util/WaterQM.h"

#include "engine/render/Graphics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/Camera.h"

#include <fmt/format.h>

using engine::Camera;
using engine::Mat4;
using engine::MeshRenderer;
using engine::RenderTexture;
using engine::SceneObject;
using engine::SkyBox;
using engine::Vec3;
using engine::Vec4;

/// A mirror draws the scene too, with all its waters.
static bool g_isInsideRendering = false;

COMPONENT_TYPE(WaterQM)
{
    type.Field("m_DisablePixelLights", &WaterQM::m_DisablePixelLights)
        .Field("m_TextureSize", &WaterQM::m_TextureSize)
        .Field("m_ClipPlaneOffset", &WaterQM::m_ClipPlaneOffset)
        .Field("m_IsFlatMirror", &WaterQM::m_IsFlatMirror)
        .Field("materialWater", &WaterQM::materialWater)
        .Field("m_ReflectLayers", &WaterQM::m_ReflectLayers);
}

void WaterQM::OnWake()
{
    auto* renderer = Owner()->Get<MeshRenderer>();
    if (renderer && materialWater)
    {
        renderer->SetSharedMaterial(materialWater.Get());
    }
}

void WaterQM::OnWillBeDrawn(Camera& camera)
{
    const auto* renderer = Owner()->Get<MeshRenderer>();
    // The last test stops the recursion: without it, water seen while a mirror draws would start a
    // mirror of its own. It must come before Restore exists, or the inner call would clear the
    // outer one's flag.
    if (!IsRunning() || !renderer || !renderer->IsEnabled() || !renderer->SharedMaterial() || !materialWater ||
        g_isInsideRendering)
    {
        return;
    }
    // Reads the light count before it is changed and puts it back on leaving the method, also when
    // the drawing throws.
    struct Restore
    {
        int32_t pixelLights = engine::Graphics::PixelLightCount();
        ~Restore()
        {
            engine::Graphics::SetPixelLightCount(pixelLights);
            engine::Graphics::SetInvertCulling(false);
            g_isInsideRendering = false;
        }
    } restore;
    g_isInsideRendering = true;
    if (m_DisablePixelLights)
    {
        engine::Graphics::SetPixelLightCount(0);
    }
    DrawMirror(camera);
}

static void CopyCameraModes(const Camera& from, Camera& to)
{
    to.clearMode = from.clearMode;
    to.backgroundColor = from.backgroundColor;
    // Without a sky material on the source the mirror's sky box is switched off, so no sky of an
    // earlier frame stays in it.
    if (from.clearMode == engine::ClearMode::SkyBox)
    {
        const auto* sky = from.Owner()->Get<SkyBox>();
        auto* mirrored = to.Owner()->Get<SkyBox>();
        mirrored->SetEnabled(sky && sky->material);
        mirrored->material = sky ? sky->material : nullptr;
    }
    to.farPlane = from.farPlane;
    to.nearPlane = from.nearPlane;
    to.orthographic = from.orthographic;
    to.fieldOfView = from.fieldOfView;
    to.SetAspectRatio(from.AspectRatio());
    to.orthographicSize = from.orthographicSize;
    to.drawingPath = from.drawingPath;
}

void WaterQM::DrawMirror(Camera& camera)
{
    const Vec3 position = Owner()->Position();
    const Vec3 eye = camera.Owner()->Position();
    // A flat mirror uses the surface's up direction. Otherwise the normal runs from the eye to the
    // water's position, so it changes as the camera moves.
    const Vec3 normal = m_IsFlatMirror ? Owner()->Up() : engine::Normalized(position - eye);
    // The plane's last number is minus its distance along the normal. Up (0, 1, 0) at height 3
    // without an offset gives (0, 1, 0, -3).
    const Mat4 reflection = CalculateReflectionMatrix(Vec4(normal, -glm::dot(normal, position) - m_ClipPlaneOffset));

    Camera& mirror = MirrorOf(camera);
    CopyCameraModes(camera, mirror);
    // World points are reflected first and then seen by the ordinary camera. This view must be set
    // before the projection, because CameraSpacePlane reads it from the mirror.
    mirror.SetViewMatrix(camera.ViewMatrix() * reflection);
    mirror.SetProjectionMatrix(
        CalculateObliqueMatrix(camera.ProjectionMatrix(), CameraSpacePlane(mirror, position, normal)));
    // -1 sets all bits, of which the water's is then cleared.
    mirror.layerMask = static_cast<uint32_t>(m_ReflectLayers) & ~(1u << engine::Layer::Water);
    mirror.target = &MirrorTexture();

    SceneObject& object = *mirror.Owner();
    const Vec3 angles = camera.Owner()->Angles();
    object.SetPosition(engine::TransformPoint(reflection, eye));
    object.SetAngles({0, angles.y, angles.z});
    engine::Graphics::SetInvertCulling(true); // a mirrored triangle turns the other way
    mirror.DrawOnce();
    object.SetPosition(eye);

    materialWater->SetTexture("_ReflectTex", m_texture.Get());
}

Camera& WaterQM::MirrorOf(const Camera& camera)
{
    // Looking up an unknown id adds an empty entry, which is filled below; later frames find the
    // same camera again.
    engine::Ref<Camera>& mirror = m_mirrors[camera.InstanceId()];
    if (!mirror)
    {
        SceneObject* object =
            SceneObject::Create(fmt::format("Mirror Refl Camera id{} for {}", InstanceId(), camera.InstanceId()));
        object->isHidden = true;
        object->isNotSaved = true;
        object->SetPosition(Owner()->Position());
        object->SetRotation(Owner()->Rotation());
        object->Add<SkyBox>();
        object->Add<engine::FlareLayer>();
        mirror = object->Add<Camera>();
        mirror->SetEnabled(false); // drawn by hand only
    }
    return *mirror;
}

RenderTexture& WaterQM::MirrorTexture()
{
    // The width stands for both sides, as the texture is always made square. A changed
    // m_TextureSize thus takes effect at the next drawing.
    if (m_texture && m_texture->Width() != m_TextureSize)
    {
        m_texture->DestroyAtOnce();
    }
    if (!m_texture)
    {
        m_texture = new RenderTexture(m_TextureSize, m_TextureSize, 16);
        m_texture->SetName(fmt::format("__MirrorReflection{}", InstanceId()));
        m_texture->isPowerOfTwo = true;
        m_texture->isNotSaved = true;
    }
    return *m_texture;
}

// Gives the plane as the camera sees it: a unit normal, and minus the distance of a point on the
// plane along it.
Vec4 WaterQM::CameraSpacePlane(const Camera& camera, Vec3 position, Vec3 normal) const
{
    const Mat4 view = camera.ViewMatrix();
    const Vec3 point = engine::TransformPoint(view, position + normal * m_ClipPlaneOffset);
    const Vec3 direction = engine::Normalized(engine::TransformDirection(view, normal));
    return Vec4(direction, -glm::dot(point, direction));
}

// Subtracts twice a point's signed distance along the normal, which must have length 1. For (0, 1,
// 0, -3) the height y becomes 6 - y, so 5 goes to 1. The bottom row stays untouched, so points
// remain points.
Mat4 WaterQM::CalculateReflectionMatrix(Vec4 plane)
{
    Mat4 matrix(1);
    for (int column = 0; column < 4; ++column)
    {
        for (int row = 0; row < 3; ++row)
        {
            matrix[column][row] -= 2 * plane[row] * plane[column];
        }
    }
    return matrix;
}

Mat4 WaterQM::CalculateObliqueMatrix(Mat4 projection, Vec4 clipPlane)
{
    // The corner of the view that lies furthest behind the plane stays on the far side.
    const Vec4 corner = glm::inverse(projection) * Vec4(glm::sign(clipPlane.x), glm::sign(clipPlane.y), 1, 1);
    // Scaled so that the corner yields 2. The corner has w = 1, so its new depth is 2 - 1 = 1,
    // which is just the far plane.
    const Vec4 nearPlane = clipPlane * (2 / glm::dot(clipPlane, corner));
    for (int column = 0; column < 4; ++column)
    {
        // Near clipping tests depth plus w. With w's row subtracted here, that sum is the plane
        // itself, and what lies on its negative side is cut away.
        projection[column][2] = nearPlane[column] - projection[column][3];
    }
    return projection;
}

void WaterQM::OnDisabled()
{
    if (m_texture)
    {
        m_texture->DestroyAtOnce();
    }
    for (const auto& [camera, mirror] : m_mirrors)
    {
        if (mirror)
        {
            mirror->Owner()->DestroyAtOnce();
        }
    }
    m_mirrors.clear();
}
