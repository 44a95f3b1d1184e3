/*
 * Both lookups return null for any key, so a caller must be ready for a monster that is not found.
 */
#include "battle/units/MonsterTables.h"

namespace MonsterCfgMgr
{

std::shared_ptr<const CONFIG_battle::Monster> GetById(const std::string&)
{
    return {};
}

std::shared_ptr<const CONFIG_battle::Monster> GetByModelId(const std::string&)
{
    return {};
}

} // namespace MonsterCfgMgr
