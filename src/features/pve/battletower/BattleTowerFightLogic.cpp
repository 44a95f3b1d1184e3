/*
 * Opens the lineup for floors or for a boss, and reports the outcome once the fight is over. The
 * result screen waits for the server's answer, since the rewards come with it. After a win the
 * rewards are lent to the current battle while the win screen is opened, and the tower's data is
 * asked for anew. A boss's ids are kept in the client state from the choice until the report, so a
 * fight relies on ChallengeBoss having run first.
 */
#include "pve/battletower/BattleTowerFightLogic.h"

#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "campaign/CopyBattleResultLogic.h"
#include "campaign/CopyLevelDetailsLogic.h"
#include "core/CommonConst.h"
#include "core/GameDebug.h"
#include "core/ScriptOverride.h"
#include "engine/base/Log.h"
#include "maincity/MainCityOpenWindow.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "pve/battletower/BattleTowerDataMgr.h"
#include "pve/battletower/BattleTowerEmbattleLogic.h"
#include "pve/battletower/BattleTowerMainViewLogic.h"
#include "pve/battletower/NetMsg_BattleTower.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <string>
#include <vector>

using EmbattleType = BattleTowerEmbattleLogic::EmbattleType;
using namespace BattleTowerServer;
using Tower = BattleTowerDataMgr;

namespace
{

/// Once the result has been reported.
void ShowResult(bool isWin, int32_t remainTime, IRewardsContainer* rewards)
{
    if (!isWin)
    {
        CopyBattleResultLogic::ShowLoseView(remainTime);
        return;
    }
    // The rewards are taken from the reply before the requests below go out, and the win screen is
    // opened while the battle still holds them.
    BattleTowerFightLogic::AddRewardsToBattleResultView(rewards, CopyBattleResultLogic::ShowWinView);
    NetMsg_BattleTower::ReqMainViewData();
    NetMsg_BattleTower::ReqLuckViewData();
    // The next group brings a new copy id. If this fails the old reply stays, which is why the
    // failure is logged as a possible bug.
    NetMsg_BattleTower::ReqChanllengeViewData({}, BattleTowerMainViewLogic::ShowPossibleBug);
}

template <class Reply>
IRewardsContainer* RewardsOf(const Reply& reply)
{
    return reply.message ? reply.message->mutable_rewardinfomsg() : nullptr;
}

void HandleBattleLogicError(ERequestType, int32_t, const std::string& text)
{
    if (!Tower::battleTowerData().LastErrorTip.empty())
    {
        GameDebug::LogError(Tower::battleTowerData().LastErrorTip);
    }
    // The server's own words come first, and the general network text fills in when there are
    // none. The lose view then follows whatever the outcome was, as this handler serves wins and
    // losses alike.
    UIMsgTips::Show(text.empty() ? Text(GlobalDefine::GlobalMarcos::NetErrorTip) : text);
    CopyBattleResultLogic::ShowLoseView(1);
}

std::vector<RankingHeroInfoMsg> WhoFought()
{
    // The main role goes first and is added here, because the remembered list holds only the other
    // heroes. An id that no longer finds a hero is passed over.
    std::vector<RankingHeroInfoMsg> fighters = {BattleTowerDataMgr::Adapt(*GameData::MainRole())};
    for (const std::string& id : Tower::battleTowerData().NormalEmbattleList())
    {
        if (const auto hero = GameData::Instance().GetHeroByUUId(id))
        {
            fighters.push_back(BattleTowerDataMgr::Adapt(*hero));
        }
    }
    return fighters;
}

} // namespace

void BattleTowerFightLogic::ChallengeFloors()
{
    if (const auto* const challenge = Tower::battleTowerData().OpenChallengeViewRspMsg_())
    {
        BattleTowerEmbattleLogic::Show(challenge->copyid(), EmbattleType::Normal);
    }
}

void BattleTowerFightLogic::ChallengeBoss(int32_t bossCopyId, int32_t bossUUID)
{
    // Both ids must be stored before the details view opens: its enter button reads the copy id,
    // and the start and end requests read the UUID.
    Tower::battleTowerData().client.lastChallengeBossCopyId = bossCopyId;
    Tower::battleTowerData().client.lastChallengeBossUUID = bossUUID;
    CopyLevelDetailsLogic::DirectShowView(bossCopyId, false, InitCopyIntroView);
}

void BattleTowerFightLogic::InitCopyIntroView(ICopyLevelDetailsView* view)
{
    if (!view)
    {
        return engine::Log::Error("invalid boss copy id:{}", Tower::battleTowerData().LastChallengeBossId());
    }
    view->SetEnterEmbattleDelegate(
        [] { BattleTowerEmbattleLogic::Show(Tower::battleTowerData().LastChallengeBossId(), EmbattleType::Boss); });
}

void BattleTowerFightLogic::HandleBattleTowerResult(bool isWin, int32_t remainTime)
{
    SCRIPT_OVERRIDE("BattleTowerMainViewLogic", "HandleBattleTowerResult", isWin, remainTime);
    BattleTowerData& data = Tower::battleTowerData();
    // The loss is marked in the client's copy of the reply at once, without waiting for the report
    // to be answered.
    if (!isWin && data.server.challengeView)
    {
        data.server.challengeView->set_isbreak(true);
    }
    const auto& result = BattleResultLogicMgr::Instance().clearingData();
    const int32_t floor = result ? result->m_nCurRound : 0;
    // Without a main view reply the && stops before ChallengeEnd, so nothing is sent. The callback
    // looks the reply up when it runs, and so finds the rewards that belong to this report.
    const bool isSent =
        data.OpenMainViewRspMsg_() &&
        NetMsg_BattleTower::ChallengeEnd(
            WhoFought(), isWin, floor,
            [=] { ShowResult(isWin, remainTime, RewardsOf(Tower::battleTowerData().ChallengeEndRspMsg_())); },
            HandleBattleLogicError);
    if (!isSent)
    {
        MainCityOpenWindow::BackMainSceen({}); // nobody is left in a battle that is over
    }
}

void BattleTowerFightLogic::HandleBattleTowerBossResult(bool isWin, int32_t remainTime)
{
    SCRIPT_OVERRIDE("BattleTowerEmbattleLogic", "HandleBattleTowerBossResult", isWin, remainTime);
    // Unlike the report for floors, this one names neither the heroes nor a floor; the UUID tells
    // which boss was fought.
    NetMsg_BattleTower::ChallengeBossEnd(
        isWin, Tower::battleTowerData().client.lastChallengeBossUUID,
        [=] { ShowResult(isWin, remainTime, RewardsOf(Tower::battleTowerData().ChallengeBossEndRspMsg_())); },
        HandleBattleLogicError);
}

void BattleTowerFightLogic::AddRewardsToBattleResultView(IRewardsContainer* rewards,
                                                         const std::function<void()>& finishedAct)
{
    if (!rewards || rewards->empty())
    {
        finishedAct();
        return;
    }
    // Holding the battle keeps it alive through the action, and the list emptied at the end is
    // surely the one filled here, even if the current battle changes meanwhile. The action must
    // read the list before it returns.
    const auto battle = Battle::Current().shared_from_this();
    battle->info.m_ItemList = BattleTowerMainViewLogic::TakeRewards(*rewards);
    GameDebug::LogWithFormat(engine::LogKind::Information, "add reward count={0}", battle->info.m_ItemList.size());
    finishedAct();
    battle->info.m_ItemList.clear();
}
