/*
 * Packs the versions of five record holders of the guild dungeon into one JSON object, read afresh
 * at each call.
 */
#include "guild/dungeon/GroupCopyDataVersion.h"

#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "util/Json.h"

std::string GroupCopyDataVersion::getVersionAsJson()
{
    // The keys are part of what is sent, so they have to stay as they are even if a holder is
    // renamed. Records whose holder isn't listed here have no version in the text.
    return Json::Write({{"groupCopyLevelData", GroupCopyLevelRecordHolder::Instance().getVersion()},
                        {"groupCopyMapData", GroupCopyMapRecordHolder::Instance().getVersion()},
                        {"groupCopyRewardData", GroupCopyDistRewardLogHolder::Instance().getVersion()},
                        {"groupCopyDropApplyData", DropAndApplyRecordHolder::Instance().getVersion()},
                        {"serverCopyDamageRankData", ServerCopyDamageRecordHolder::Instance().getVersion()}});
}
