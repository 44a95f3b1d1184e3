/*
 * Keeps one listener and the last action; NotifyChange stores the action before it fires, so the
 * listener can already read it through Action.
 */
#include "equipment/fix/FixEquipMainData.h"

#include "hero/RoleMgr.h"

void FixEquipMainData::Reload()
{
    m_AllRoleDataList = RoleMgr::AllActivateRoleDataList();
}

void FixEquipMainData::Register(std::function<void(FixEquipMainData&)> update)
{
    m_Monitor = {};
    m_Monitor.regAction([update = std::move(update)] { update(Instance()); });
}

void FixEquipMainData::NotifyChange(FixEquipActionType action)
{
    m_CurrentAction = action;
    m_Monitor.fireUpdate();
}
