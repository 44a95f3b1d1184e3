/*
 * Builds the text key of a buff's row from its number and level and looks it up in the loaded
 * tables.
 */
#include "battle/rules/BuffTables.h"

namespace BuffCfgMgr
{

std::shared_ptr<const CONFIG_battle::BufferCfg> GetBuffCfgById(int32_t buffId, int32_t level)
{
    if (buffId == 0)
    {
        return nullptr;
    }
    const std::string id = std::to_string(buffId);
    // Buff 1002 at level 3 asks for "1002_3" first and falls back to "1002".
    const auto row = BufferCfgHelper::Instance().GetCfg(id + "_" + std::to_string(level));
    return row ? row : BufferCfgHelper::Instance().GetCfg(id);
}

std::shared_ptr<const CONFIG_battle::BufferEffect> GetBuffEffectById(int32_t buffId)
{
    return buffId == 0 ? nullptr : BufferEffectHelper::Instance().GetCfg(std::to_string(buffId));
}

} // namespace BuffCfgMgr
