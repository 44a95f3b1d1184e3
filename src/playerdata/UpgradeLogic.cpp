/*
 * Puts the level-up view on the pop-up list, with the previous level as its data.
 */
#include "playerdata/UpgradeLogic.h"

#include "core/ScriptOverride.h"
#include "ui/UIManager.h"

void UpgradeLogic::Show(int32_t previousLevel)
{
    SCRIPT_OVERRIDE("UpgradeLogic", "Show", previousLevel);
    UIManager::Instance().CreateViewToPopupList(ViewID::RoleLevelUpgrade, {.data = previousLevel});
}
