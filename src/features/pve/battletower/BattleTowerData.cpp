/*
 * Holds the latest server replies on the battle tower and keeps the views already received in step
 * with them. Each Update overload takes one kind of reply; many of them also adjust the main,
 * challenge or key view, so that the change shows without asking for that view again. Bosses may
 * arrive in three different replies and are gathered in the main view once there is one. The
 * floors of the present group are derived from the challenge view, so EnterGroup has to follow
 * each change of its group.
 */
#include "pve/battletower/BattleTowerData.h"

#include "core/GameDebug.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "pve/battletower/BossInfoMsgExt.h"
#include "tables/battleTower/BattleTowerTables.h"
#include "tables/chineseString/ChineseString.h"
#include "util/Format.h"

#include <algorithm>
#include <utility>

using namespace BattleTowerServer;
using BossInfoMsgExt::MergeBossList;
using CONFIG_battleTower::BattleTowerFloorCfg;

namespace
{

constexpr int32_t FloorsOfAGroup = 3;
constexpr int32_t AfterTheTop = -1;

template <class Reply>
IBossListContainer* BossesOf(const std::shared_ptr<Reply>& reply)
{
    // A missing reply gives null, which lets callers go through several replies in one loop.
    return reply ? reply->mutable_bossinfomsg() : nullptr;
}

template <class Reply>
void StoreIfAny(std::shared_ptr<Reply>& place, std::shared_ptr<Reply> reply)
{
    // A null reply keeps the one stored earlier.
    if (reply)
    {
        place = std::move(reply);
    }
}

} // namespace

int32_t BattleTowerData::LastFriendRankPageIndex() const
{
    // The value is 0 until a first page is stored. After that, only the page that follows this one
    // is accepted.
    return server.friendRanks ? server.friendRanks->pageindex() : 0;
}

std::string BattleTowerData::BattleTowerTip() const
{
    return CONFIG_chineseString::ChineseString::GetWithDefault("BATTLETOWERDTIP", "");
}

int32_t BattleTowerData::AllBossInfoMsgCount() const
{
    return static_cast<int32_t>(AllBossInfoMsgList().size());
}

// The pointers lead into the stored replies and last only until those are changed or replaced. A
// boss isn't listed twice after a merge, since the merged list is cleared at its source.
std::vector<IBossInfoMsg*> BattleTowerData::AllBossInfoMsgList() const
{
    std::vector<IBossInfoMsg*> all;
    for (const auto* bosses :
         {BossesOf(server.sweepStart), BossesOf(server.challengeEnd.message), BossesOf(server.mainView)})
    {
        if (bosses)
        {
            all.insert(all.end(), bosses->pointer_begin(), bosses->pointer_end());
        }
    }
    return all;
}

int32_t BattleTowerData::MaxUseKey() const
{
    // At least one key can be used, even if the view is missing or says 0; a count of 3 stays 3.
    return server.mainView ? std::max(server.mainView->usekeycount(), 1) : 1;
}

std::optional<std::string> BattleTowerData::BoxTipCfg() const
{
    if (!server.mainView || !server.mainView->has_openboxtip())
    {
        return std::nullopt;
    }
    return FormatText(server.mainView->openboxtip(), MaxUseKey());
}

bool BattleTowerData::isBreak() const
{
    // The challenge view decides as long as there is one. Without it a lost last battle counts as
    // a break, and no battle at all doesn't.
    if (server.challengeView)
    {
        return server.challengeView->isbreak();
    }
    return server.challengeEnd.message && !server.challengeEnd.isWin;
}

int32_t BattleTowerData::ServerState::LuckKeyNumber(EKeyType type) const
{
    if (!tryLuckView)
    {
        return 0;
    }
    switch (type)
    {
    case KEY_COPPER:
        return tryLuckView->copperkeynum();
    case KEY_SILVER:
        return tryLuckView->silverkeynum();
    case KEY_GOLD:
        return tryLuckView->goldkeynum();
    default:
        return 0;
    }
}

int32_t BattleTowerData::ServerState::sweepTimePerFloor() const
{
    constexpr int32_t usual = 10;
    // Ten seconds stand in for a missing setting or one that isn't positive.
    return config && config->everyfloorsweeptime() > 0 ? config->everyfloorsweeptime() : usual;
}

BattleTowerData::ClientViewState::ClientViewState()
    : battleTowerFloorSize(static_cast<int32_t>(BattleTowerFloorCfg::Values().size()))
{
}

void BattleTowerData::Update(std::shared_ptr<ResetRspMsg> reply)
{
    if (server.mainView)
    {
        // The count is lowered here, from 2 to 1 for instance, and the sweep starts from the
        // bottom again. A null reply only leaves server.reset alone; the views are adjusted all
        // the same.
        server.mainView->set_leftresettimes(server.mainView->leftresettimes() - 1);
        server.mainView->set_sweepfloor(0);
    }
    if (server.challengeView)
    {
        server.challengeView->set_isbreak(false);
        server.challengeView->set_groupid(1);
        // Called after the group is set to 1, as it reads the group from the view.
        EnterGroup();
    }
    StoreIfAny(server.reset, std::move(reply));
}

void BattleTowerData::Update(const std::shared_ptr<ChallengeStartRspMsg>& reply)
{
    // A copy id of 0 means no correction; any other replaces the one in the challenge view. The
    // start is noted below in either case.
    if (reply && reply->copyid() != 0)
    {
        GameDebug::LogError("server signal to fix copyID!");
        if (server.challengeView)
        {
            server.challengeView->set_copyid(reply->copyid());
        }
    }
    isStartChallenage = true;
}

void BattleTowerData::Update(std::shared_ptr<OpenMainViewRspMsg> reply)
{
    if (reply)
    {
        if (server.mainView) // a sweep may have ended while nobody could see what it brought
        {
            // Merged before the assignment below, which lets go of the old view and its rewards.
            reply->mutable_rewardinfomsg()->MergeFrom(server.mainView->rewardinfomsg());
        }
        server.mainView = std::move(reply);
        // What they brought is in the main view now.
        server.sweepStart = nullptr;
        server.challengeEnd = {};
    }
}

void BattleTowerData::Update(std::shared_ptr<OpenChallengeViewRspMsg> reply)
{
    if (!reply)
    {
        return;
    }
    // Compared before the move replaces the old view. If the group is the same, its floors are
    // kept and the table isn't searched again.
    const bool isSameGroup = server.challengeView && server.challengeView->groupid() == reply->groupid();
    server.challengeView = std::move(reply);
    if (!isSameGroup)
    {
        EnterGroup();
    }
}

void BattleTowerData::Update(std::shared_ptr<GetFriendBattleTowerRankInfoRspMsg> reply)
{
    if (!reply)
    {
        return;
    }
    if (server.friendRanks)
    {
        // With page 2 stored only page 3 is taken, so a repeated or skipped page can't double or
        // misplace rows. The first page is taken whatever its index.
        if (reply->pageindex() != server.friendRanks->pageindex() + 1)
        {
            return;
        }
        // The old rows come first and the new ones are appended. The swap puts the joined list
        // into the new reply, which is then stored with its own, higher page index.
        auto rows = std::move(*server.friendRanks->mutable_rankingroleinfomsg());
        rows.MergeFrom(reply->rankingroleinfomsg());
        reply->mutable_rankingroleinfomsg()->Swap(&rows);
    }
    server.friendRanks = std::move(reply);
}

void BattleTowerData::Update(std::shared_ptr<GetStrategyListRspMsg> reply)
{
    StoreIfAny(server.strategies, std::move(reply));
}

void BattleTowerData::Update(std::shared_ptr<OpenTryLuckViewRspMsg> reply)
{
    StoreIfAny(server.tryLuckView, std::move(reply));
}

void BattleTowerData::Update(std::shared_ptr<SweepStartRspMsg> reply)
{
    if (!reply)
    {
        return;
    }
    server.sweepStart = std::move(reply);
    // Without a main view the bosses stay in the sweep's reply, where AllBossInfoMsgList still
    // finds them.
    if (!server.mainView)
    {
        return;
    }
    OpenMainViewRspMsg& view = *server.mainView;
    MergeBossList(view.mutable_bossinfomsg(), server.sweepStart->mutable_bossinfomsg());
    server.sweepStart->clear_bossinfomsg();

    // With floor 4 swept, floor 10 the highest and 10 seconds a floor, the sweep goes on at floor
    // 5 and takes (10 - 5 + 1) * 10 = 60 seconds. A negative swept floor counts as 0.
    const int32_t first = std::max(view.sweepfloor(), 0) + 1;
    view.set_sweeplefttotaltime((view.highestfloor() - first + 1) * server.sweepTimePerFloor());
    view.set_sweepfloorlefttime(server.sweepTimePerFloor());
    view.set_sweepfloor(first);
}

void BattleTowerData::Update(std::shared_ptr<SweepEndRspMsg> reply)
{
    StoreIfAny(server.sweepEnd, std::move(reply));
}

void BattleTowerData::Update(UseLuckyKeyReply reply)
{
    if (!reply.message)
    {
        return;
    }
    server.useLuckyKey = std::move(reply);
    if (!server.tryLuckView)
    {
        return;
    }
    OpenTryLuckViewRspMsg& keys = *server.tryLuckView;
    // Read from the stored reply, because the parameter has been moved from. Five copper keys less
    // two used leave three.
    const int32_t used = server.useLuckyKey.useNum;
    switch (server.useLuckyKey.type)
    {
    case KEY_COPPER:
        return keys.set_copperkeynum(keys.copperkeynum() - used);
    case KEY_SILVER:
        return keys.set_silverkeynum(keys.silverkeynum() - used);
    case KEY_GOLD:
        return keys.set_goldkeynum(keys.goldkeynum() - used);
    }
}

void BattleTowerData::Update(ChallengeEndReply reply)
{
    if (!reply.message)
    {
        return;
    }
    server.challengeEnd = std::move(reply);
    const ChallengeEndReply& end = server.challengeEnd;
    if (server.mainView)
    {
        // The main view takes over the bosses, and the source is cleared so that they aren't
        // counted twice.
        MergeBossList(server.mainView->mutable_bossinfomsg(), end.message->mutable_bossinfomsg());
        end.message->clear_bossinfomsg();
    }
    // Noted for a defeat too, which then leaves the group and the floors as they are.
    client.hasWonGroup = end.isWin;
    if (!end.isWin)
    {
        return;
    }
    if (server.challengeView)
    {
        OpenChallengeViewRspMsg& next = *server.challengeView;
        // With a copy id of 0 the view keeps the one it has.
        if (end.message->copyid() != 0)
        {
            next.set_copyid(end.message->copyid());
        }
        const int32_t group = next.groupid() + 1;
        // A group has three floors. In a tower of 30, group 9 leads to 10, since 10 * 3 isn't
        // above 30; group 10 would lead to 11, whose 33 is, so the group becomes -1.
        next.set_groupid(group * FloorsOfAGroup > client.battleTowerFloorSize ? AfterTheTop : group);
        EnterGroup();
    }
    if (server.mainView)
    {
        server.mainView->set_sweepfloor(end.floor);
        // The highest floor never falls: after winning floor 9 with 12 as the highest, the sweep
        // stands at 9 and the highest stays 12.
        server.mainView->set_highestfloor(std::max(server.mainView->highestfloor(), end.floor));
    }
}

void BattleTowerData::Update(ChallengeBossEndReply reply)
{
    if (!reply.message)
    {
        return;
    }
    server.challengeBossEnd = std::move(reply);
    if (server.challengeBossEnd.isWin)
    {
        DeleteBoss(server.challengeBossEnd.bossUUID);
    }
}

void BattleTowerData::DeleteBoss(int32_t bossId)
{
    // The boss is removed from all three places, as he may still lie in a reply that wasn't
    // merged.
    for (auto* bosses : {BossesOf(server.mainView), BossesOf(server.sweepStart), BossesOf(server.challengeEnd.message)})
    {
        BossInfoMsgExt::DeleteBoss(bosses, bossId);
    }
}

/// Finds the floors of the group that comes next.
void BattleTowerData::EnterGroup()
{
    // The caller must have made sure that there is a challenge view. The table keeps the group as
    // text, hence the conversion.
    const std::string group = std::to_string(server.challengeView->groupid());
    client.GroupCfgs.clear();
    for (const auto& [key, floor] : BattleTowerFloorCfg::Get([&](const std::string&, const BattleTowerFloorCfg& row)
                                                             { return row.groupId == group; }))
    {
        client.GroupCfgs.push_back(floor);
    }
    // For floors 4, 5 and 6 this gives 4 and 6. A group without floors yields end iterators, which
    // mustn't be dereferenced, so both limits become 0.
    const auto [lowest, highest] = std::ranges::minmax_element(client.GroupCfgs, {}, &BattleTowerFloorCfg::floor);
    const bool isEmpty = client.GroupCfgs.empty();
    client.MinFloor = isEmpty ? 0 : (*lowest)->floor;
    client.MaxFloor = isEmpty ? 0 : (*highest)->floor;
}
