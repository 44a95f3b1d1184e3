/*
 * Passes synced records on to the rank list and raises the event whether or not they were applied.
 */
#include "guild/matchday/GCompMixRank.h"

#include "core/UIEventMgr.h"

bool GCompMixRankHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = m_ranks.Syn(record);
    UIEventMgr::Raise("PreprareSceneMixRankDataCome");
    return isApplied;
}
