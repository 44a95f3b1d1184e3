/*
 * Takes in what the server tells about random bosses and keeps it for the windows. A sync changes
 * the list first; the logged count and the button's event are read from it afterwards, so both
 * tell the new state.
 */
#include "randomboss/RandomBossData.h"

#include "core/UIEventMgr.h"
#include "engine/base/Log.h"

bool RandomBossDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = m_bosses.Syn(record);
    engine::Log::Info("boss数量变化，变化后为 {}...", getList().size());
    UIEventMgr::Raise(RandomBossShowEvent::RandomBossShow, GetIconShowState());
    return isApplied;
}

void RBModulesData::SetModuleBossId(std::string modelId, std::string bossId, int64_t blood)
{
    m_bossModelId = std::move(modelId);
    m_bossServerId = std::move(bossId);
    m_bossRemainBlood = blood;
}

void RBModuleFindBossData::SetChallengeCount(int32_t total, int32_t used)
{
    m_totalCount = total;
    m_remainCount = used;
}
