/*
 * Raises PlayerModuleUpdate for the main role's new look, but holds it back while the fashion
 * window is showing.
 */
#include "fashion/FashionLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "fashion/FashionEvents.h"
#include "ui/UIManager.h"

void FashionLogic::NoticeToChangeMainRoleModel()
{
    SCRIPT_OVERRIDE("FashionLogic", "NoticeToChangeMainRoleModel");
    if (!UIManager::Instance().IsOnShowing(ViewID::Fashion))
    {
        UIEventMgr::Raise(PlayerModuleEvents::PlayerModuleUpdate);
    }
}
