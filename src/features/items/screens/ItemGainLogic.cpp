/*
 * Opens the screen with the sources of an item. An item without a row is reported and leaves the
 * stored ids as they were; otherwise both are replaced together.
 */
#include "items/screens/ItemGainLogic.h"

#include "core/ErrorBox.h"
#include "core/ScriptOverride.h"
#include "items/ItemGainCfg.h"
#include "items/screens/UIItemGain.h"
#include "ui/UIManager.h"

void ItemGainLogic::Show(int32_t itemId, int32_t heroModelId)
{
    SCRIPT_OVERRIDE("ItemGainLogic", "Show", itemId, heroModelId);
    if (!ItemGainCfgHelper::GetItemGainCfg(itemId))
    {
        GameUtil::ConfigErrorLog("物品表找不到 物品id=" + std::to_string(itemId), true);
        return;
    }
    Instance().m_goodsId = itemId;
    Instance().m_heroModelId = heroModelId;
    UIManager::Instance().ShowView<UIItemGain>();
}
