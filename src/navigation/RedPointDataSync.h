#pragma once

#include "core/PSingleton.h"
#include "navigation/RedPointManager.h"

#include <string_view>

namespace RedPoint
{
class DisplayRedPoint;
class RedPointModification;
} // namespace RedPoint

/// Takes the red points that the server pushes, and keeps them, so that new screens can show them all again.
class RedPointDataSync : public PSingleton<RedPointDataSync>
{
public:
    /// Once per login: listens to the server.
    static void initNetMessageMonitor();

    void AutoSync(int32_t command, std::string_view message);
    /// All red points at once.
    void SyncTotalRecord(const RedPoint::DisplayRedPoint& record);
    /// Those that light up and those that go out.
    void SyncModificationRecord(const RedPoint::RedPointModification& record);

    /// Draws all red points anew.
    void ManualSyncTotalRecord();
    /// Has everybody who shows this type look at it again.
    void ManualSyncWithType(RedPointType type);

    /// Of the last record that was applied. Every request tells the server; 0 asks it for all.
    int32_t Version = 0;

private:
    void Forget(const RedPointRecords& records);

    RedPointRecords m_RedPointCache; // an id stands here as often as it was lit, as the tree counts it
};
