#pragma once

#include <cstdint>
#include <memory>

namespace google::protobuf
{
template <typename Element>
class RepeatedPtrField;
}

namespace BattleTowerServer
{

class BattleTowerCommonRspMsg;
class BattleTowerConfig;
class BossInfoMsg;
class ChallengeBossEndRspMsg;
class ChallengeEndRspMsg;
class GetFriendBattleTowerRankInfoRspMsg;
class GetStrategyListRspMsg;
class OpenChallengeViewRspMsg;
class OpenMainViewRspMsg;
class OpenTryLuckViewRspMsg;
class OverFriendInfoMsg;
class RankingHeroInfoMsg;
class RankingRoleInfoMsg;
class ResetRspMsg;
class RewardInfoMsg;
class SweepEndRspMsg;
class SweepStartRspMsg;
class UseLuckyKeyRspMsg;

// The windows only read: they get the replies and their records under these names.
using IBattleTowerCommonRspMsg = const BattleTowerCommonRspMsg;
using IBattleTowerConfig = const BattleTowerConfig;
using IBossInfoMsg = const BossInfoMsg;
using IChallengeBossEndRspMsg = const ChallengeBossEndRspMsg;
using IChallengeEndRspMsg = const ChallengeEndRspMsg;
using IGetFriendBattleTowerRankInfoRspMsg = const GetFriendBattleTowerRankInfoRspMsg;
using IGetStrategyListRspMsg = const GetStrategyListRspMsg;
using IOpenChallengeViewRspMsg = const OpenChallengeViewRspMsg;
using IOpenMainViewRspMsg = const OpenMainViewRspMsg;
using IOpenTryLuckViewRspMsg = const OpenTryLuckViewRspMsg;
using IOverFriendInfoMsg = const OverFriendInfoMsg;
using IRankingHeroInfoMsg = const RankingHeroInfoMsg;
using IRankingRoleInfoMsg = const RankingRoleInfoMsg;
using IResetRspMsg = const ResetRspMsg;
using IRewardInfoMsg = const RewardInfoMsg;
using ISweepEndRspMsg = const SweepEndRspMsg;
using ISweepStartRspMsg = const SweepStartRspMsg;
using IUseLuckyKeyRspMsg = const UseLuckyKeyRspMsg;

// A reply's live list, which the tower merges, trims and empties in place: `reply.mutable_bossinfomsg()`.
using IBossListContainer = google::protobuf::RepeatedPtrField<BossInfoMsg>;
using IRewardsContainer = google::protobuf::RepeatedPtrField<RewardInfoMsg>;

// Three replies are of no use without what was asked for, which the server doesn't repeat: they are kept together.

struct UseLuckyKeyReply
{
    std::shared_ptr<UseLuckyKeyRspMsg> message;
    int32_t type = 0; // EKeyType
    int32_t useNum = 0;
};

struct ChallengeEndReply
{
    std::shared_ptr<ChallengeEndRspMsg> message;
    bool isWin = false;
    int32_t floor = 0;
};

struct ChallengeBossEndReply
{
    std::shared_ptr<ChallengeBossEndRspMsg> message;
    bool isWin = false;
    int32_t bossUUID = 0;
};

/// Empties the picture names of other players' lineups that would lead out of the picture folder. Every list of ranked
/// players passes here before anything shows it.
void ClearUnsafePictures(google::protobuf::RepeatedPtrField<RankingRoleInfoMsg>& roles);

} // namespace BattleTowerServer
