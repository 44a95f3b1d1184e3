/*
 * Looks up monster rows by id and reports a missing one before returning null, so callers must
 * still test the result.
 */
#include "battle/units/MonsterTables.h"

#include "ui/GameUtil.h"

namespace MonsterCfgMgr
{

std::shared_ptr<const CONFIG_battle::Monster> GetById(const std::string& id)
{
    auto row = MonsterHelper::Instance().GetCfg(id);
    if (!row)
    {
        GameUtil::ConfigErrorLog(
            "ID ERROR:  can not get  MonsterCfg in Assets/Config/battle/monster.json ,  monsterId = " + id, true);
    }
    return row;
}

std::shared_ptr<const CONFIG_battle::Monster> GetByModelId(const std::string& modelId)
{
    // Model "301001" is looked up as "m_301001".
    return GetById("m_" + modelId);
}

} // namespace MonsterCfgMgr
