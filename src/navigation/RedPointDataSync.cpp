/*
 * Turns the server's red point messages into records by type, keeps them in a cache and passes
 * them to RedPointManager, which counts and shows them. A message carries a full state, a
 * modification or both, and each is applied only if its version differs from the last one applied.
 * The cache must change in step with the manager's counts, because a manual sync rebuilds all
 * counts from it.
 */
#include "navigation/RedPointDataSync.h"

#include "net/MessageMonitor.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/RedPoint/RedPoint.pb.h"

#include <algorithm>

using CONFIG_RedPoint::RedPointMap;

namespace
{

/// Records of one type add up. What the table doesn't know is left out.
RedPointRecords Collect(const google::protobuf::RepeatedPtrField<RedPoint::RedPoint>& redPoints)
{
    RedPointRecords records;
    for (const RedPoint::RedPoint& redPoint : redPoints)
    {
        // A negative result marks a number that the table lacks.
        const int32_t type = RedPointMap::GetRedPointTypeById(redPoint.type());
        if (type < 0)
        {
            continue;
        }
        // Reuses the entry if the type came up before: records with ids a and then b for one type
        // give the list a, b.
        auto& ids = records[static_cast<RedPointType>(type)];
        ids.insert(ids.end(), redPoint.functionidlist().begin(), redPoint.functionidlist().end());
        // A record without ids concerns the type as a whole and gets the default id, so no list in
        // the result is empty.
        if (redPoint.functionidlist().empty())
        {
            ids.push_back(RedPointNode::Default);
        }
    }
    return records;
}

} // namespace

void RedPointDataSync::initNetMessageMonitor()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_RED_POINT, [](int32_t command, std::string_view message)
                                    { Instance().AutoSync(command, message); });
}

void RedPointDataSync::AutoSync(int32_t, std::string_view message)
{
    // A message that can't be read gives an empty result, and both steps below are skipped.
    const auto push = ProtobufHelper::DeSerialize<RedPoint::RedPointPushMsg>(message);
    // The full state goes first. It sets Version, so a modification with the same version in this
    // message is then passed over.
    if (push && push->has_allredpoints())
    {
        SyncTotalRecord(push->allredpoints());
    }
    if (push && push->has_modification())
    {
        SyncModificationRecord(push->modification());
    }
}

void RedPointDataSync::SyncTotalRecord(const RedPoint::DisplayRedPoint& record)
{
    if (record.version() == Version)
    {
        return;
    }
    Version = record.version();
    m_RedPointCache = Collect(record.redpoints());
    RedPointManager::Instance().ExecuteAllEvent(m_RedPointCache);
}

void RedPointDataSync::SyncModificationRecord(const RedPoint::RedPointModification& record)
{
    // A modification that changes nothing is left out entirely, and Version keeps its old value.
    if (record.version() == Version || (record.newlyaddedredpoints().empty() && record.deletedredpoints().empty()))
    {
        return;
    }
    Version = record.version();

    const RedPointRecords added = Collect(record.newlyaddedredpoints());
    for (const auto& [type, ids] : added)
    {
        // Duplicates are kept on purpose of the count: if a is cached and lit again, the list
        // holds a, a, and one deletion leaves one a.
        auto& lit = m_RedPointCache[type];
        lit.insert(lit.end(), ids.begin(), ids.end());
    }
    // Additions must come before deletions. For an unlit id in both lists the count goes 0, 1, 0;
    // the other way round the deletion would stop at 0 and the addition would leave it lit.
    RedPointManager::Instance().ExecutePortionEvent(added, RedPointDataSyncType::ADD);

    const RedPointRecords deleted = Collect(record.deletedredpoints());
    Forget(deleted);
    RedPointManager::Instance().ExecutePortionEvent(deleted, RedPointDataSyncType::DEL);
}

void RedPointDataSync::Forget(const RedPointRecords& records)
{
    for (const auto& [type, ids] : records)
    {
        auto cached = m_RedPointCache.find(type);
        if (cached == m_RedPointCache.end())
        {
            continue;
        }
        // Iterators of this map give only read access to the value through the pair; value() is
        // the way to change it.
        auto& lit = cached.value();
        for (const std::string& id : ids)
        {
            // Removes one occurrence for each deleted id, and passes over an id that isn't cached.
            if (const auto found = std::ranges::find(lit, id); found != lit.end())
            {
                lit.erase(found);
            }
        }
        if (lit.empty())
        {
            m_RedPointCache.erase(cached); // no ids would mean the type as a whole
        }
    }
}

void RedPointDataSync::ManualSyncTotalRecord()
{
    // With nothing cached, no listener is called.
    if (!m_RedPointCache.empty())
    {
        RedPointManager::Instance().ExecuteAllEvent(m_RedPointCache);
    }
}

void RedPointDataSync::ManualSyncWithType(RedPointType type)
{
    RedPointManager::Instance().DirectExecuteEventWithType(type);
}
