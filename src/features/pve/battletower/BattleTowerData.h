#pragma once

#include "protocol/BattleTowerServer/BattleTowerReplies.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace BattleTowerServer
{
class ChallengeStartRspMsg;
enum EKeyType : int;
} // namespace BattleTowerServer
namespace CONFIG_battleTower
{
struct BattleTowerFloorCfg;
}

/// What the client knows of the battle tower: the latest reply of each kind, with the effects of what the player has
/// done since, and what the client adds. The windows read it as IBattleTowerData; BattleTowerDataMgr changes it.
///
/// A reply that hasn't come is none. Don't keep what these functions return: the next reply takes its place.
class BattleTowerData
{
public:
    using FloorCfg = std::shared_ptr<const CONFIG_battleTower::BattleTowerFloorCfg>;

    // --- the replies

    BattleTowerServer::IBattleTowerConfig* BattleTowerConfig_() const { return server.config.get(); }
    BattleTowerServer::IResetRspMsg* ResetRspMsg_() const { return server.reset.get(); }
    /// Highest floor, resets left, the sweep with its times (seconds, counted down here), bosses, the friend ahead.
    BattleTowerServer::IOpenMainViewRspMsg* OpenMainViewRspMsg_() const { return server.mainView.get(); }
    /// The group that comes next (below 1: the top was reached), its rewards and its level.
    BattleTowerServer::IOpenChallengeViewRspMsg* OpenChallengeViewRspMsg_() const { return server.challengeView.get(); }
    /// All pages that have come since the window opened.
    BattleTowerServer::IGetFriendBattleTowerRankInfoRspMsg* GetFriendBattleTowerRankInfoRspMsg_() const
    {
        return server.friendRanks.get();
    }
    BattleTowerServer::IGetStrategyListRspMsg* GetStrategyListRspMsg_() const { return server.strategies.get(); }
    BattleTowerServer::IOpenTryLuckViewRspMsg* OpenTryLuckViewRspMsg_() const { return server.tryLuckView.get(); }
    BattleTowerServer::ISweepStartRspMsg* SweepStartRspMsg_() const { return server.sweepStart.get(); }
    BattleTowerServer::ISweepEndRspMsg* SweepEndRspMsg_() const { return server.sweepEnd.get(); }
    // These three stand beside what was asked for; their message may be none.
    const BattleTowerServer::UseLuckyKeyReply& UseLuckyKeyRspMsg_() const { return server.useLuckyKey; }
    const BattleTowerServer::ChallengeEndReply& ChallengeEndRspMsg_() const { return server.challengeEnd; }
    const BattleTowerServer::ChallengeBossEndReply& ChallengeBossEndRspMsg_() const { return server.challengeBossEnd; }

    // --- what follows from them

    /// The last page of friends that has come; 0 before the first.
    int32_t LastFriendRankPageIndex() const;
    /// The level of the boss that was chosen for a fight.
    int32_t LastChallengeBossId() const { return client.lastChallengeBossCopyId; }
    /// Ids of the heroes who fought last for floors, and of those who fought last against a boss.
    const std::vector<std::string>& NormalEmbattleList() const { return client.NormalEmbattleList; }
    const std::vector<std::string>& BossEmbattleList() const { return client.BossEmbattleList; }
    /// How many floors the tower has.
    int32_t battleTowerFloorSize() const { return client.battleTowerFloorSize; }
    /// The rules.
    std::string BattleTowerTip() const;

    /// The floors of the present group; 0 and 0 without one.
    int32_t MinFloor() const { return client.MinFloor; }
    int32_t MaxFloor() const { return client.MaxFloor; }
    const std::vector<FloorCfg>& BattleGroup() const { return client.GroupCfgs; }

    int32_t AllBossInfoMsgCount() const;
    /// Those of the last sweep, of the last fight and of the main view, in this order.
    std::vector<BattleTowerServer::IBossInfoMsg*> AllBossInfoMsgList() const;

    int32_t LuckKeyNumber(BattleTowerServer::EKeyType type) const { return server.LuckKeyNumber(type); }
    /// How many keys one try may use, at least 1.
    int32_t MaxUseKey() const;
    /// What the chest window says about that; nothing when the server doesn't say.
    std::optional<std::string> BoxTipCfg() const;

    /// The last fight for floors was lost.
    bool isBreak() const;
    /// The last fight for floors was won, and the challenge window hasn't shown so yet: see
    /// BattleTowerDataMgr::WinShown.
    bool isLastFightWin() const { return client.hasWonGroup; }

    // --- for the tower's own classes

    struct ServerState
    {
        std::shared_ptr<BattleTowerServer::BattleTowerConfig> config;
        std::shared_ptr<BattleTowerServer::ResetRspMsg> reset;
        std::shared_ptr<BattleTowerServer::OpenMainViewRspMsg> mainView;
        std::shared_ptr<BattleTowerServer::OpenChallengeViewRspMsg> challengeView;
        std::shared_ptr<BattleTowerServer::GetFriendBattleTowerRankInfoRspMsg> friendRanks;
        std::shared_ptr<BattleTowerServer::GetStrategyListRspMsg> strategies;
        std::shared_ptr<BattleTowerServer::OpenTryLuckViewRspMsg> tryLuckView;
        std::shared_ptr<BattleTowerServer::SweepStartRspMsg> sweepStart;
        std::shared_ptr<BattleTowerServer::SweepEndRspMsg> sweepEnd;
        BattleTowerServer::UseLuckyKeyReply useLuckyKey;
        BattleTowerServer::ChallengeEndReply challengeEnd;
        BattleTowerServer::ChallengeBossEndReply challengeBossEnd;

        int32_t LuckKeyNumber(BattleTowerServer::EKeyType type) const;
        /// Seconds.
        int32_t sweepTimePerFloor() const;
    };

    struct ClientViewState
    {
        ClientViewState();

        bool isRequestingFriend = false; // a page of friends is on its way
        int32_t lastChallengeBossCopyId = 0;
        int32_t lastChallengeBossUUID = 0;
        int32_t battleTowerFloorSize = 0;
        std::vector<std::string> NormalEmbattleList;
        std::vector<std::string> BossEmbattleList;
        int32_t MinFloor = 0;
        int32_t MaxFloor = 0;
        std::vector<FloorCfg> GroupCfgs;
        bool hasWonGroup = false;
    };

    ServerState server;
    ClientViewState client;
    bool isStartChallenage = false; // the server has let a fight for floors begin, and its end hasn't been reported
    std::string LastErrorTip;       // of the last refusal that said why

    // What a reply changes. Without one nothing changes, but for the first two: their servers may grant without a word.

    void Update(std::shared_ptr<BattleTowerServer::ResetRspMsg> reply);
    void Update(const std::shared_ptr<BattleTowerServer::ChallengeStartRspMsg>& reply);
    void Update(std::shared_ptr<BattleTowerServer::OpenMainViewRspMsg> reply);
    void Update(std::shared_ptr<BattleTowerServer::OpenChallengeViewRspMsg> reply);
    void Update(std::shared_ptr<BattleTowerServer::GetFriendBattleTowerRankInfoRspMsg> reply);
    void Update(std::shared_ptr<BattleTowerServer::GetStrategyListRspMsg> reply);
    void Update(std::shared_ptr<BattleTowerServer::OpenTryLuckViewRspMsg> reply);
    void Update(std::shared_ptr<BattleTowerServer::SweepStartRspMsg> reply);
    void Update(std::shared_ptr<BattleTowerServer::SweepEndRspMsg> reply);
    void Update(BattleTowerServer::UseLuckyKeyReply reply);
    void Update(BattleTowerServer::ChallengeEndReply reply);
    void Update(BattleTowerServer::ChallengeBossEndReply reply);

    /// Takes a boss out of all three lists.
    void DeleteBoss(int32_t bossId);

private:
    void EnterGroup();
};

/// The same for those who only read.
using IBattleTowerData = const BattleTowerData;
