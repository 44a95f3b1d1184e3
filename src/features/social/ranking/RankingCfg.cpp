/*
 * Loads the table of the rankings' menu and tells whether a ranking is in it, using the enum's
 * number as a text key.
 */
#include "social/ranking/RankingCfg.h"

#include "tables/ConfigMgr.h"

void RankingCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_RankingCfg);
}

bool RankingCfgHelper::Contains(eRankingType ranking)
{
    return ContainsKey(std::to_string(static_cast<int32_t>(ranking)));
}
