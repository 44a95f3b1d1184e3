#pragma once

#include "core/PSingleton.h"

#include <memory>
#include <vector>

namespace RankService
{
class MsgRankResponse;
class RankInfo;
} // namespace RankService

/// The rows of the ranking that the server has sent last. They come in parts, before the answer that shows them.
class RankingDataMgr : public PSingleton<RankingDataMgr>
{
public:
    using Row = std::shared_ptr<const RankService::RankInfo>;
    using List = std::vector<Row>;

    void InitRankingList() { m_rankingList.clear(); }
    /// Adds the message's rows.
    void UpdateRankingList(const std::shared_ptr<const RankService::MsgRankResponse>& part);
    const List& rankingList() const { return m_rankingList; }

private:
    List m_rankingList;
};
