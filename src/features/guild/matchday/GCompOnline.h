#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <map>
#include <string>

/// Until when the members whom the player has invited can't be invited again, in milliseconds of the server's time.
class GCompOnlineTimeMgr : public PSingleton<GCompOnlineTimeMgr>
{
public:
    void AddTimeRecord(const std::string& userId, int64_t time) { m_timeDict[userId] = time; }
    /// 0 for whoever hasn't been invited.
    int64_t GetTimeRecord(const std::string& userId) const
    {
        const auto found = m_timeDict.find(userId);
        return found == m_timeDict.end() ? 0 : found->second;
    }

private:
    std::map<std::string, int64_t> m_timeDict; // by user
};

struct GCompOnlineInfo
{
    std::string userId;
    std::string userName;
    int64_t power = 0;
};
