#pragma once

#include "core/PSingleton.h"
#include "net/SynDataListHolder.h"
#include "util/TimeUtil.h"

#include <cstdint>
#include <string>

/// Something that has happened in the guild.
struct GroupLogData
{
    int64_t time = 0; // milliseconds since 1970
    std::string name; // whom it concerns
    int32_t post = 0; // a groupproto::GroupPost, or 0
    int32_t groupLevel = 0;
    std::string skillName;
    int32_t skillLevel = 0;
    int32_t logType = 0; // a groupproto::GroupLogType
    std::string opName;  // who did it

    /// The server sends the whole log or adds to it: nothing goes by an id.
    std::string Id() const { return {}; }
    int32_t getLogDistanceTime() const { return static_cast<int32_t>((TimeUtil::GetServerTime() - time) / 1000); }
};
RECORD_FIELDS(GroupLogData, time, name, post, groupLevel, skillName, skillLevel, logType, opName)

/// The log of the player's guild.
class GroupLogDataHolder : public PSingleton<GroupLogDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record) { return m_log.Syn(record); }
    /// The list itself; take a copy to keep it.
    const SynDataListHolder<GroupLogData>::List& getList() { return m_log.getItemList(); }

private:
    SynDataListHolder<GroupLogData> m_log;
};
