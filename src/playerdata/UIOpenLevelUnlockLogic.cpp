/*
 * Picks the unlock rows of one level and queues their window when there are some.
 */
#include "playerdata/UIOpenLevelUnlockLogic.h"

#include "core/ScriptOverride.h"
#include "playerdata/GameData.h"
#include "playerdata/UIOpenLevelUnlockView.h"
#include "playerdata/tagPlayerData.h"
#include "tables/openLevelLimit/OpenLevelTables.h"
#include "ui/UIManager.h"

#include <algorithm>

using CONFIG_openLevelLimit::openLevelUnlock;

void UIOpenLevelUnlockLogic::Show()
{
    SCRIPT_OVERRIDE("UIOpenLevelUnlockLogic", "Show");
    // The view calls GetCfgList again when it fills itself, so it lists the level that the role
    // has then.
    if (!GetCfgList(GameData::MainRole()->Level()).empty())
    {
        UIManager::Instance().CreateViewToPopupList<UIOpenLevelUnlockView>();
    }
}

std::vector<std::shared_ptr<const openLevelUnlock>> UIOpenLevelUnlockLogic::GetCfgList(int32_t level)
{
    std::vector<std::shared_ptr<const openLevelUnlock>> rows;
    // Only an exact match counts: a jump from level 9 to 11 leaves out the rows of 10.
    std::ranges::copy_if(openLevelUnlock::Values(), std::back_inserter(rows),
                         [level](const auto& row) { return row->level == level; });
    return rows;
}
