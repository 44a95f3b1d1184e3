#pragma once

#include "protocol/BattleTowerServer/BattleTowerReplies.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace BattleTowerServer
{
class BattleTowerCommonReqMsg;
enum EKeyType : int;
enum ERequestType : int;
} // namespace BattleTowerServer

/// What the client asks of the battle tower's server. Its replies go into BattleTowerDataMgr before the caller hears of
/// them. Both callbacks may be left out: then a failure is shown to the player.
class NetMsg_BattleTower
{
public:
    using RequestType = BattleTowerServer::ERequestType;
    using Success = std::function<void()>;
    /// The code is -1 and the text the server's when it refuses, or empty.
    using Failure = std::function<void(RequestType type, int32_t code, const std::string& text)>;

    static void ReqMainViewData(Success success = {}, Failure onFailed = {});
    static void ReqChanllengeViewData(Success success = {}, Failure onFailed = {});
    static void GetFriendRankInfo(int32_t pageIndex, Success success = {}, Failure onFailed = {});
    static void GetStrategyList(int32_t floor, Success success = {}, Failure onFailed = {});
    static void ReqLuckViewData(Success success = {}, Failure onFailed = {});
    static void UseLuckKey(BattleTowerServer::EKeyType type, int32_t useNum, Success success = {},
                           Failure onFailed = {});
    static void SweepStart(int32_t floor, Success success = {}, Failure onFailed = {});
    static void SweepEnd(Success success = {}, Failure onFailed = {});
    static void Reset(Success success = {}, Failure onFailed = {});

    static void ChallengeStart(int32_t floor, std::optional<int32_t> copyId, Success success = {},
                               Failure onFailed = {});
    /// Only after the server has let the fight begin, and once; else false, and nothing is sent.
    static bool ChallengeEnd(const std::vector<BattleTowerServer::RankingHeroInfoMsg>& heroes, bool isWin,
                             int32_t floor, Success success = {}, Failure onFailed = {});
    static void ChallengeBossStart(int32_t bossId, Success success = {}, Failure onFailed = {});
    static void ChallengeBossEnd(bool isWin, int32_t bossId, Success success = {}, Failure onFailed = {});

    /// Shows the text, or that of key 80.
    static void HandleError(RequestType type, int32_t code, const std::string& text);
};
