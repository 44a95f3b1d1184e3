/*
 * Appends a message's rows to the list without copying them. Clearing an older ranking first is up
 * to the caller.
 */
#include "social/ranking/RankingDataMgr.h"

#include "protocol/RankService/RankService.pb.h"

void RankingDataMgr::UpdateRankingList(const std::shared_ptr<const RankService::MsgRankResponse>& part)
{
    for (const RankService::RankInfo& row : part->ranklist())
    {
        m_rankingList.emplace_back(part, &row); // lives as long as the message
    }
}
