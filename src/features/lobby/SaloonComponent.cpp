/*
 * Turns a press on the scene's ground into a walk of the player, and ties the end of the lobby to
 * the end of its scene.
 */
#include "lobby/SaloonComponent.h"

#include "engine/scene/Camera.h"
#include "engine/ui/EventListener.h"
#include "lobby/SaloonMgr.h"
#include "lobby/SaloonPressHelper.h"
#include "ui/SceneObjectExtension.h"

using engine::SceneObject;

COMPONENT_TYPE(SaloonComponent) {}

void SaloonComponent::OnWake()
{
    m_saloon = SaloonMgr::Current();
}

void SaloonComponent::OnFirstFrame()
{
    SceneObject* const ground = SceneObject::Find("PlaneCollider");
    const SceneObject* const cameraObject = SceneObject::Find("MainCamera");
    const engine::Ref camera = cameraObject ? cameraObject->Get<engine::Camera>() : nullptr;
    if (!ground || !camera)
    {
        return;
    }
    SceneObjectExtension::AddUICamera(camera.Get());
    engine::EventListener::Get(*ground).onPress = [camera](SceneObject&, bool isPressed)
    {
        // The release of a press arrives here too and is passed over.
        if (isPressed && camera)
        {
            SaloonMgr::MoveByClick(SaloonPressHelper::GetPos(*camera));
        }
    };
}

void SaloonComponent::OnDestroyed()
{
    // A newer lobby may have taken the place of the one kept since OnWake; leaving then would end
    // the new one.
    if (m_saloon && m_saloon == SaloonMgr::Current())
    {
        SaloonMgr::Leave();
    }
    m_saloon = nullptr;
}
