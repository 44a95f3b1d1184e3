/*
 * Sets the normal view properties and answers queries with fixed values, whatever was passed in
 * before. The refresh, motion and hot-mark calls ignore their arguments, and the functions given
 * to the two motion calls are not run.
 */
#include "hero/panel/RoleView.h"

COMPONENT_TYPE(RoleView) {}

void RoleView::InitViewProperty()
{
    SetNormalViewProperty();
}

void RoleView::Init() {}

void RoleView::SetToggle(ToggleType) {}

RoleView::ToggleType RoleView::GetToggleType() const
{
    // SetToggle stores nothing, so this is the answer after any switch.
    return ToggleType::Equip;
}

void RoleView::RefreshView(const tagRoleData&, const CONFIG_role::RoleCfg&) {}

void RoleView::RefreshFighting(int32_t) {}

RoleModel* RoleView::model() const
{
    // Callers must test for null before they use the model.
    return nullptr;
}

engine::SceneObject* RoleView::modelEvent() const
{
    return Owner();
}

void RoleView::RefreshEquipList(const std::vector<std::shared_ptr<EquipIconData>>&) {}

void RoleView::ItemEffect(int32_t) {}

PartRoleEquipPre* RoleView::equipPre() const
{
    return nullptr;
}

void RoleView::AdvancePlayMotion(std::function<void()>) {}

void RoleView::AfterUpdateMotion(std::function<void()>) {}

void RoleView::RefreshEvolution(const CONFIG_role::RoleCfg&, int32_t, int32_t) {}

void RoleView::SetEvolutionHot(bool) {}

void RoleView::SetAdvanceHot(bool) {}

void RoleView::SetFixequipHot(bool) {}
