/*
 * Opens the attribute view for the hero panel's current role and redraws it on request; only the
 * role's UUID is handed over, and without a current role nothing opens.
 */
#include "hero/panel/HeroAttrLogic.h"

#include "core/ScriptOverride.h"
#include "hero/panel/HeroAttrView.h"
#include "hero/panel/RoleLogic.h"
#include "playerdata/tagRoleData.h"
#include "ui/UIManager.h"

void HeroAttrLogic::Show()
{
    SCRIPT_OVERRIDE("HeroAttrLogic", "Show");
    if (const auto role = RoleLogic::GetCurRoleData())
    {
        UIManager::Instance().ShowView<HeroAttrView>({.data = role->UUID()});
    }
}

void HeroAttrLogic::FireData()
{
    SCRIPT_OVERRIDE("HeroAttrLogic", "FireData");
    UIManager& views = UIManager::Instance();
    if (views.IsOnShowing(HeroAttrView::Id))
    {
        views.GetView<HeroAttrView>()->UpdateView();
    }
}
