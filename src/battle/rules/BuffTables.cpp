/*
 * Lookups for buff rows and effect rows by number; both return a null pointer, which callers must
 * test.
 */
#include "battle/rules/BuffTables.h"

namespace BuffCfgMgr
{

std::shared_ptr<const CONFIG_battle::BufferCfg> GetBuffCfgById(int32_t, int32_t)
{
    return {};
}

std::shared_ptr<const CONFIG_battle::BufferEffect> GetBuffEffectById(int32_t)
{
    return {};
}

} // namespace BuffCfgMgr
