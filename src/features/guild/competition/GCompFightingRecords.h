#pragma once

#include "core/PSingleton.h"
#include "guild/competition/GCompTypes.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace DataSyn
{
class MsgDataSyn;
}

/// A fight in a report.
struct GCompPersonalFightingRecord
{
    std::string offendName;
    std::string defendName;
    int32_t continueWin = 0;
    int32_t personalScore = 0;
    int32_t groupScore = 0;
    GCompBattleResult battleResult{}; // for the attacker
};
RECORD_FIELDS(GCompPersonalFightingRecord, offendName, defendName, continueWin, personalScore, groupScore, battleResult)

/// A report of a match: one fight, or up to three of two teams.
struct GCompFightingRecord
{
    std::string id;
    int32_t matchId = 0;
    int64_t time = 0; // milliseconds since 1970
    std::vector<std::shared_ptr<GCompPersonalFightingRecord>> personalFightingRecords;
};
RECORD_FIELDS(GCompFightingRecord, id, matchId, time, personalFightingRecords)

/// The reports of all matches that the player has watched, the last one received first.
class GCompFightingRecordHolder : public PSingleton<GCompFightingRecordHolder>
{
public:
    using List = std::vector<std::shared_ptr<GCompFightingRecord>>;

    /// Adds all reports, or none when one can't be read. Always true; raises LiveMsgChange.
    bool Syn(const DataSyn::MsgDataSyn& record);
    void SynToSelfDefineDict(const List& reports);

    /// Of the report that came last; 0 without one.
    int64_t GetLastMsgDate(int32_t matchId) const;
    /// The live list; take a copy to keep it.
    const List& GetMatchMsg(int32_t matchId);

private:
    std::map<int32_t, List> matchMsgDict;
};
