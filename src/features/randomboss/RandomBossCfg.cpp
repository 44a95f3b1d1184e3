/*
 * Loads the table of random bosses, looks up its rows by id and cuts reward strings into items.
 */
#include "randomboss/RandomBossCfg.h"

#include "engine/base/Log.h"
#include "playerdata/RewardText.h"
#include "tables/ConfigMgr.h"

void RandomBossCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_RandomBossCfg);
}

RandomBossCfgHelper::Pointer RandomBossCfgHelper::GetCfgByKey(const std::string& id)
{
    Pointer row = Instance().GetCfg(id);
    if (!row)
    {
        engine::Log::Warning("RandomBossCfg没有ID为{}的配置信息。。。", id);
    }
    return row;
}

std::vector<TagItemInfo> RandomBossCfgHelper::GetRewards(const std::string& rewards)
{
    return ParseRewards(rewards, ',', '_');
}

std::vector<TagItemInfo> RandomBossCfgHelper::GetFindRewards(const std::string& rewards)
{
    // The finder's rewards differ only in the mark before the number: "801001~2" here, "801001_2"
    // in GetRewards.
    return ParseRewards(rewards, ',', '~');
}
