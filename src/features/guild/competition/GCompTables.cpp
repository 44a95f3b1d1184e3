/*
 * Loads the competition's tables and turns their cells into what the windows use. Each helper's
 * ReLoad hands its own ConfigMgr entry to the shared loader. Reward rows keep their goods as text
 * and convert them when RewardList is called, and the score, win and kill tables pass through one
 * filter by match type.
 */
#include "guild/competition/GCompTables.h"

#include "activity/ActivityUtil.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"

namespace
{

constexpr int32_t MatchType = 1; // the others are for matches to come

// Works on its own list of pointers, so the table keeps all its rows, and those left keep their
// order. With match types 1, 2, 1 the first and the third row remain.
template <class THelper>
std::vector<typename THelper::Pointer> RowsShown(const THelper& table)
{
    auto rows = table.GetAllCfg();
    std::erase_if(rows, [](const auto& row) { return row->matchType != MatchType; });
    return rows;
}

} // namespace

void GCompTimeCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GCompTimeCfg);
}

std::vector<std::string> GCompGeneralCfg::BetAmountList() const
{
    // A cell of "100,500" gives "100" and "500"; the amounts stay text.
    const auto amounts = SplitCell(betAmount, ',');
    return {amounts.begin(), amounts.end()};
}

void GCompGeneralCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GCompGeneralCfg);
}

GCompGeneralCfgHelper::Pointer GCompGeneralCfgHelper::GetGeneralCfg() const
{
    const auto rows = GetAllCfg();
    // Without a row a new one with default values is handed out, so that callers such as
    // GCompRuleLogic::Text need no null check. Rows after the first are ignored.
    return rows.empty() ? std::make_shared<const GCompGeneralCfg>() : rows.front();
}

std::vector<ActivityCfgGoods> GCompRankReward::RewardList() const
{
    return GCompUtil::CfgRewardToGoods(giftId);
}

std::vector<ActivityCfgGoods> GCompChampionRewardCfg::RewardList() const
{
    return GCompUtil::CfgRewardToGoods(rewardId);
}

void GCompChampionRewardCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GCompChampionRewardCfg);
}

void GCompGroupRewardCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GCompGroupRewardCfg);
}

void GCompScoreRewardCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GCompScoreRewardCfg);
}

std::vector<GCompScoreRewardCfgHelper::Pointer> GCompScoreRewardCfgHelper::GetOneTypeCfgs() const
{
    return RowsShown(*this);
}

void GCompWinRewardCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GCompWinRewardCfg);
}

std::vector<GCompWinRewardCfgHelper::Pointer> GCompWinRewardCfgHelper::GetOneTypeCfgs() const
{
    return RowsShown(*this);
}

void GCompKillRewardCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GCompKillRewardCfg);
}

std::vector<GCompKillRewardCfgHelper::Pointer> GCompKillRewardCfgHelper::GetOneTypeCfgs() const
{
    return RowsShown(*this);
}

void GCompGroupScoreCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GCompGroupScoreCfg);
}

void GCompPersonalScoreCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GCompPersonalScoreCfg);
}
