/*
 * Remembers whose equipment is being attached to and passes changes on to the view if it is on
 * screen.
 */
#include "equipment/attach/EquipAttachLogic.h"

#include "core/ScriptOverride.h"
#include "equipment/attach/EquipAttachView.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "ui/UIManager.h"

void EquipAttachLogic::Show(const std::string& hero)
{
    SCRIPT_OVERRIDE("EquipAttachLogic", "Show", hero);
    if (OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::EQUIP_ATTACH, true))
    {
        // Set before the view opens, because the view asks for the role's id while showing itself.
        Instance().roleuuid = hero;
        UIManager::Instance().ShowView<EquipAttachView>();
    }
}

void EquipAttachLogic::UpdateData(bool isRealClick, const std::optional<std::string>& hero)
{
    SCRIPT_OVERRIDE("EquipAttachLogic", "UpdateData", isRealClick, hero);
    if (hero)
    {
        Instance().roleuuid = *hero;
    }
    auto* const view = UIManager::Instance().GetView<EquipAttachView>();
    if (view && view->IsOnShowing())
    {
        // A given hero starts the view afresh; without one it keeps the selected place and reports
        // success.
        hero ? view->ShowHero() : view->ShowAttached();
    }
}
