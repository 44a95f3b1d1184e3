/*
 * Places the hole of a mask texture over an object by giving the layer's material the hole's size
 * and corner as shares of the screen.
 */
#include "guide/CutoutTexcoord.h"

#include "engine/render/Material.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/UIRoot.h"
#include "ui/SceneObjectExtension.h"

using engine::Vec2;

COMPONENT_TYPE(CutoutTexcoord) {}

void CutoutTexcoord::SignalUpdatePosition(const engine::SceneObject* hand) const
{
    const engine::Camera* camera = SceneObjectExtension::findCam(Owner(), true);
    const engine::Picture* layer = Owner()->Get<engine::Picture>();
    engine::Material* material = layer ? layer->GetMaterial() : nullptr;
    const engine::Texture* mask = material ? material->GetTexture("_Mask") : nullptr;
    // Without a camera, picture, material or mask the hole stays as it was.
    if (!camera || !mask)
    {
        return;
    }
    // The layer covers just the screen, so that shares of the one are shares of the other.
    const Vec2 size = hand ? Vec2(mask->Width(), mask->Height()) / engine::UIRoot::ScreenSize() : Vec2(0);
    // The object's position is the hole's centre, so half the size is taken off: a width share of
    // 0.2 around 0.5 gives an offset of 0.4.
    const Vec2 corner = hand ? Vec2(camera->WorldToViewport(hand->Position())) - size * 0.5f : Vec2(0);
    material->SetFloat("_WidthScale", size.x);
    material->SetFloat("_HeightScale", size.y);
    material->SetFloat("_XOffset", corner.x);
    material->SetFloat("_YOffset", corner.y);
}
