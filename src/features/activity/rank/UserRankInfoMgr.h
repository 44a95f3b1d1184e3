#pragma once

#include "core/PSingleton.h"

#include <functional>
#include <memory>

namespace RankService
{
class BaseRankInfo;
}

/// The player's own places in the rankings, as the server has told them last.
class UserRankInfoMgr : public PSingleton<UserRankInfoMgr>
{
public:
    UserRankInfoMgr();

    /// Calls back with the answer, unless the server refuses it; also when none comes in time, and then once more when
    /// it comes after all. There is one request at a time: whoever asks meanwhile is called in place of whoever asked
    /// before. So a window may ask again at each change of the player's records, which come with the answer too.
    void RequestUserRankInfo(std::function<void()> succCallback);

    std::shared_ptr<const RankService::BaseRankInfo> rankInfo; // never none

private:
    void Tell() const;

    bool m_isAsking = false;
    std::function<void()> m_succCallback;
};
