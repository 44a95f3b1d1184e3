#pragma once

#include "core/PSingleton.h"
#include "net/SynDataListHolder.h"

#include <cstdint>
#include <string>

/// How somebody of either guild has fared on this match day.
struct GCompMixRankSyn
{
    std::string userId;
    std::string userName;
    int32_t score = 0;
    int32_t kill = 0;
    int32_t continueWin = 0;
    int32_t rank = 0; // the client's own: see GroupPrepareViewData

    const std::string& Id() const { return userId; }
};
RECORD_FIELDS(GCompMixRankSyn, userId, userName, score, kill, continueWin, rank)

/// All of them. Tells of each record with PreprareSceneMixRankDataCome.
class GCompMixRankHolder : public PSingleton<GCompMixRankHolder>
{
public:
    using List = SynDataListHolder<GCompMixRankSyn>::List;

    bool Syn(const DataSyn::MsgDataSyn& record);
    /// The list itself.
    List& GetMixRankList() { return m_ranks.getItemList(); }

private:
    SynDataListHolder<GCompMixRankSyn> m_ranks;
};
