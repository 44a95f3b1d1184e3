#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// What the player can have back of a game mode that he has missed. The client shows the title; offers and prices are
/// in the server's record.
struct RewardsBackCfg
{
    std::string id;
    std::string title;
    int32_t Type = 0; // of the mode's levels, their first four digits
    int32_t sort = 0;
    std::string normalRewards; // "801001:5;1:2000"
    int32_t normalCostType = 0;
    std::string normalCost;
    std::string perfectRewards;
    int32_t perfectCostType = 0;
    std::string perfectCost;
    int32_t version = 0;
};
RECORD_FIELDS(RewardsBackCfg, id, title, Type, sort, normalRewards, normalCostType, normalCost, perfectRewards,
              perfectCostType, perfectCost, version)

class RewardsBackCfgHelper : public ICfgHelper<RewardsBackCfgHelper, RewardsBackCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityRetrieveRewardCfg); }
};

// The same for one of the two offers alone.

class NorRewardsListCfgHelper : public ICfgHelper<NorRewardsListCfgHelper, RewardsBackCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityRetrieveNormalCfg); }
};

class PerRewardsListCfgHelper : public ICfgHelper<PerRewardsListCfgHelper, RewardsBackCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivityRetrievePerfectCfg); }
};

/// A VIP level's normal offers and their prices, mode by mode.
struct NorRewardsListCfg
{
    std::string VIP;
    int32_t jubaoNorRewards = 0;
    int32_t jubaoNorCost = 0;
    int32_t lianqiNorRewards = 0;
    int32_t lianqiNorCost = 0;
    int32_t penglaiNorRewards = 0;
    int32_t penglaiNorCost = 0;
    int32_t kunlunNorRewards = 0;
    int32_t kunlunNorCost = 0;
    int32_t wanxianNorRewards = 0;
    int32_t wanxianNorCost = 0;
    int32_t veyrunNorRewards = 0;
    int32_t veyrunNorCost = 0;
    int32_t qiankunNorRewards = 0;
    int32_t qiankunNorCost = 0;
    int32_t xinmo1NorRewards = 0;
    int32_t xinmo1NorCost = 0;
    int32_t xinmo2NorRewards = 0;
    int32_t xinmo2NorCost = 0;
    int32_t xinmo3NorRewards = 0;
    int32_t xinmo3NorCost = 0;
    int32_t xinmo4NorRewards = 0;
    int32_t xinmo4NorCost = 0;
    int32_t xinmo5NorRewards = 0;
    int32_t xinmo5NorCost = 0;
    int32_t xinmo6NorRewards = 0;
    int32_t xinmo6NorCost = 0;
};
RECORD_FIELDS(NorRewardsListCfg, VIP, jubaoNorRewards, jubaoNorCost, lianqiNorRewards, lianqiNorCost, penglaiNorRewards,
              penglaiNorCost, kunlunNorRewards, kunlunNorCost, wanxianNorRewards, wanxianNorCost, veyrunNorRewards,
              veyrunNorCost, qiankunNorRewards, qiankunNorCost, xinmo1NorRewards, xinmo1NorCost, xinmo2NorRewards,
              xinmo2NorCost, xinmo3NorRewards, xinmo3NorCost, xinmo4NorRewards, xinmo4NorCost, xinmo5NorRewards,
              xinmo5NorCost, xinmo6NorRewards, xinmo6NorCost)
