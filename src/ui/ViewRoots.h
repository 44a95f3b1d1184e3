#pragma once

#include "engine/scene/SceneObject.h"
#include "ui/ViewTypes.h"

namespace engine
{
class Camera;
}

/// The objects that hold the views: "UI Root" with its camera, below it one for each type of view, and the layer that
/// takes all clicks.
class ViewRoots
{
public:
    /// Makes what the host object lacks.
    void Create(engine::SceneObject& host);
    explicit operator bool() const { return static_cast<bool>(m_uiRoot); }

    engine::SceneObject* UIRoot() const { return m_uiRoot.Get(); }
    engine::Camera* UICamera() const;
    engine::SceneObject* Of(UIViewType type) const;
    /// Holds the views' 3D models. It goes with its scene and is made anew.
    engine::SceneObject* UI3DLayerRoot();

    /// Whether no click reaches anything.
    void Lock(bool isLocked);

private:
    void CreateLockLayer();

    engine::Ref<engine::SceneObject> m_uiRoot;
    engine::Ref<engine::SceneObject> m_normalRoot;
    engine::Ref<engine::SceneObject> m_popUpRoot;
    engine::Ref<engine::SceneObject> m_fixedRoot;
    engine::Ref<engine::SceneObject> m_3DRoot;
    engine::Ref<engine::SceneObject> m_lockLayer;
};
