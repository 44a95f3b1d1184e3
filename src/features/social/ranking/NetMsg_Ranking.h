#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace RankService
{
enum ERankRequestType : int;
class MsgRankResponse;
} // namespace RankService

/// The ranking service's messages. Answers and what the server sends unasked do the same: a ranking goes to its window,
/// a player's details open theirs.
class NetMsg_Ranking
{
public:
    using Callback = std::function<void(const std::shared_ptr<RankService::MsgRankResponse>&)>;

    /// Once per login.
    static void Init();

    /// A ranking by its eRankingType, or how a player stands in it.
    static void sendMainMsg(RankService::ERankRequestType requestType, int32_t rankingType,
                            const std::string& userId = {});
    /// For who takes the answer himself.
    static void sendMainMsg(RankService::ERankRequestType requestType, int32_t rankingType, const std::string& userId,
                            Callback onSuccess);
};
