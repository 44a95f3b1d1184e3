/*
 * Files incoming match reports under their match id and tells listeners that something changed. A
 * failure while reading them is logged and goes no further, and the event is raised even then.
 */
#include "guild/competition/GCompFightingRecords.h"

#include "core/UIEventMgr.h"
#include "engine/base/Log.h"
#include "net/DataSynHelper.h"

#include <exception>

bool GCompFightingRecordHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    try
    {
        SynToSelfDefineDict(DataSynHelper::ItemsOf<GCompFightingRecord>(record));
    }
    catch (const std::exception& fault)
    {
        engine::Log::Error("GCompFightingRecord[SynT] error, ex:{}", fault.what());
    }
    UIEventMgr::Raise(GCompEvent::LiveMsgChange);
    return true;
}

void GCompFightingRecordHolder::SynToSelfDefineDict(const List& reports)
{
    for (const auto& report : reports)
    {
        List& known = matchMsgDict[report->matchId];
        // Inserting at the front turns a batch round: reports 1, 2 end up as 2, 1. GetLastMsgDate
        // relies on this when it reads the front.
        known.insert(known.begin(), report);
    }
}

int64_t GCompFightingRecordHolder::GetLastMsgDate(int32_t matchId) const
{
    const auto match = matchMsgDict.find(matchId);
    return match == matchMsgDict.end() || match->second.empty() ? 0 : match->second.front()->time;
}

const GCompFightingRecordHolder::List& GCompFightingRecordHolder::GetMatchMsg(int32_t matchId)
{
    // An unknown id gets an empty list here, so the reference is always valid.
    return matchMsgDict[matchId];
}
