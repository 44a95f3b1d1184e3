/*
 * Sets up the scene objects under which views are placed. Create has to run first: it finds or
 * makes the UI root, then a child for each view type, and last the lock layer, which hangs under
 * the pop-up root and so needs that one to be there. Before that, UICamera gives null and Lock
 * does nothing.
 */
#include "ui/ViewRoots.h"

#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/ui/Panel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/Widget.h"
#include "ui/UIUtility.h"

using engine::SceneObject;

namespace
{

constexpr int32_t LockDepth = 8020; // above every view

// An object that already has this name is kept with whatever hangs on it; only a missing one is
// added.
SceneObject* FindOrCreate(SceneObject& parent, const char* name)
{
    SceneObject* child = parent.FindChild(name);
    return child ? child : UIUtility::AddChildToTarget(&parent, SceneObject::Create(name));
}

} // namespace

void ViewRoots::Create(SceneObject& host)
{
    m_uiRoot = host.FindChild("UI Root");
    if (!m_uiRoot)
    {
        m_uiRoot = engine::UIRoot::Create(&host)->Owner();
    }
    m_fixedRoot = FindOrCreate(*m_uiRoot, "UIFixedViewRoot");
    m_popUpRoot = FindOrCreate(*m_uiRoot, "UIPopUpViewRoot");
    m_normalRoot = FindOrCreate(*m_uiRoot, "UINormalViewRoot");
    CreateLockLayer();
}

void ViewRoots::CreateLockLayer()
{
    m_lockLayer = UIUtility::AddChildToTarget(m_popUpRoot.Get(), SceneObject::Create("Lock_Layer"));
    auto* panel = m_lockLayer->Add<engine::Panel>();
    panel->SetDepth(LockDepth);
    panel->SetSortingOrder(LockDepth + UIUtility::GetViewSortOrder(UIViewType::PopUp));
    UIUtility::AddScreenCollider(*m_lockLayer, UIUtility::ViewBgName);
    // Starts switched off, because its collider spans the screen and would take the clicks meant
    // for the views.
    m_lockLayer->SetActive(false);
}

engine::Camera* ViewRoots::UICamera() const
{
    return m_uiRoot ? m_uiRoot->Get<engine::Camera>("Camera") : nullptr;
}

SceneObject* ViewRoots::Of(UIViewType type) const
{
    switch (type)
    {
    case UIViewType::Normal:
        return m_normalRoot.Get();
    case UIViewType::Fixed:
        return m_fixedRoot.Get();
    case UIViewType::PopUp:
        return m_popUpRoot.Get();
    }
    // Reached only by a value outside the enum, since each type has its case above.
    return m_uiRoot.Get();
}

SceneObject* ViewRoots::UI3DLayerRoot()
{
    if (!m_3DRoot)
    {
        m_3DRoot = SceneObject::Create("UI3DLayerRoot");
    }
    return m_3DRoot.Get();
}

void ViewRoots::Lock(bool isLocked)
{
    if (m_lockLayer)
    {
        m_lockLayer->SetActive(isLocked);
    }
}
