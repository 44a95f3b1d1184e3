/*
 * Picks a camera once, then turns the object every frame; without any camera the component removes
 * itself.
 */
#include "util/IzBillboard.h"

using engine::Vec3;

COMPONENT_TYPE(IzBillboard)
{
    type.Field("_BillboardType", &IzBillboard::_BillboardType).Field("_MainCamera", &IzBillboard::mainCamera);
}

void IzBillboard::OnFirstFrame()
{
    if (!mainCamera)
    {
        mainCamera = engine::Camera::Main();
    }
    if (!mainCamera)
    {
        Remove();
    }
}

void IzBillboard::OnFrame()
{
    if (!mainCamera)
    {
        return;
    }
    // The types come in four groups, each with its four axes.
    const int32_t group = static_cast<int32_t>(_BillboardType) / 4;
    // The remainder 0 means no axis and gives -1. INV_FACE_EYE_Y is 14: group 3, axis 1, so y is
    // cleared and the direction reversed.
    const int32_t axis = static_cast<int32_t>(_BillboardType) % 4 - 1;
    const engine::SceneObject& camera = *mainCamera->Owner();
    Vec3 direction = group < 2 ? -camera.Forward() : camera.Position() - Owner()->Position();
    if (axis >= 0)
    {
        direction[axis] = 0;
    }
    Owner()->SetForward(group % 2 == 0 ? direction : -direction);
}
