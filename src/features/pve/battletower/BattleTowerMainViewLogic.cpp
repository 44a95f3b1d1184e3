/*
 * Steers the tower's windows and connects their buttons. Most clicks send a request first, and the
 * window or message follows in its callback, when the data already holds the reply. The windows
 * draw from one shared stream. Rewards that arrive inside replies are taken out as they are shown,
 * so that no window shows them again. The resets that the privileges allow are compared with the
 * number last noted, and a rise fetches the main data anew. That number and the subscriptions that
 * outlast a call live in ControllerState.
 */
#include "pve/battletower/BattleTowerMainViewLogic.h"

#include "core/GameDebug.h"
#include "core/GameMainEvent.h"
#include "core/PSingleton.h"
#include "core/UIEventMgr.h"
#include "functional/AsynUITask.h"
#include "items/rewards/ShowRewardLogic.h"
#include "navigation/RedPointManager.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "pve/battletower/BattleTowerDataMgr.h"
#include "pve/battletower/BattleTowerFightLogic.h"
#include "pve/battletower/BattleTowerModule.h"
#include "pve/battletower/BattleTowerSweepLogic.h"
#include "pve/battletower/NetMsg_BattleTower.h"
#include "pve/battletower/UIBattleTowerChestDescView.h"
#include "pve/battletower/UIBattleTowerChestView.h"
#include "pve/battletower/UIBattleTowerFriendView.h"
#include "pve/battletower/UIBattleTowerMainIntoView.h"
#include "pve/battletower/UIBattleTowerMainView.h"
#include "pve/battletower/UIBattleTowerStrategyView.h"
#include "pve/battletower/UIBattleTowerTipView.h"
#include "pve/hub/PVEEntryLogic.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <algorithm>
#include <memory>
#include <utility>

using namespace BattleTowerServer;
using CONFIG_chineseString::ChineseString;
using Logic = BattleTowerMainViewLogic;
using Tower = BattleTowerDataMgr;

namespace
{

// A failure stays silent, because no click of the player led to this request.
void AskForResets()
{
    NetMsg_BattleTower::ReqMainViewData({}, [](ERequestType, int32_t, const std::string&) {});
}

void RefreshForNewDay();

/// What the controller itself has to remember, until the logout.
struct ControllerState
{
    ControllerState() { untilLogout += UIEventMgr::Register(GameMainEvent::NewDay, RefreshForNewDay); }

    RemovalActions untilLogout;
    RemovalActions cancelTimeOut;    // of a page of friends
    RemovalActions cancelPrivileges; // while the main window is shown
    int32_t mostResets = 0;          // that his privileges allowed when the server was last asked today
};

// Made on first use, so the change of day is listened for from the first call on, not from the
// login.
ControllerState& State()
{
    return DefaultSingletonPool::Get<ControllerState>();
}

/// Otherwise the player is told how he could.
bool MayReset()
{
    const auto* const mainView = Tower::battleTowerData().OpenMainViewRspMsg_();
    int32_t most = 0;
    // Without a main view reply the player counts as having no resets left.
    return PrivilegeDataMgr::CheckCntByLeftCnt(Privilege::maxResetCount, mainView ? mainView->leftresettimes() : 0,
                                               most);
}

void ShowRewards(const ShowRewardLogic::List& items)
{
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::battleTower, items, {.isButtonShow = true});
}

template <class View>
void ShowHotPointOfChests(View& view)
{
    RedPointManager::Instance().AddRedPointEvent(RedPointType::BATTLE_TOWER_WINDOW_OPEN_CHEST, &view,
                                                 [view = engine::Ref<View>(&view)](const RedPointNode& node)
                                                 { view->UpdateHotPoint(node.IsShow()); });
}

int32_t MostResets()
{
    bool isEnabled = false;
    return PrivilegeDataMgr::GetIntVal(Privilege::maxResetCount, isEnabled);
}

/// The VIP level may have brought more, also behind another screen.
void RefreshIfResetsGrew()
{
    const int32_t most = MostResets();
    // The new number is stored even when it fell. With 1 noted and 3 allowed now, 3 is stored and
    // one request goes out; the next call compares 3 with 3 and stays quiet.
    if (std::exchange(State().mostResets, most) < most)
    {
        AskForResets();
    }
}

/// Whoever fights has no window: it asks when it comes back.
void RefreshForNewDay()
{
    // Makes the whole allowance count as growth: with 2 allowed, 0 is less than 2, so an open
    // window asks although the allowance is the same as yesterday.
    State().mostResets = 0;
    if (UIManager::Instance().GetView<UIBattleTowerMainView>())
    {
        RefreshIfResetsGrew();
    }
}

void RefreshWhenResetsGrow(UIBattleTowerMainView& view)
{
    RefreshIfResetsGrew();
    RemovalActions& cancel = State().cancelPrivileges;
    // Ends the subscription of an earlier showing first, so that one change of privileges isn't
    // handled twice.
    cancel.Run();
    cancel += PrivilegeDataMgr::pveData().Subscribe([](const PrivilegeDataMgr::Property&) { RefreshIfResetsGrew(); });
    view.OnHide.Subscribe([] { State().cancelPrivileges.Run(); });
}

} // namespace

// --- the main window

bool Logic::CheckOpen()
{
    return OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::BATTLETOWER, false);
}

void Logic::ShowBattleTowerMainView()
{
    if (!CheckOpen())
    {
        const int32_t level = OpenLevelLimitHelper::GetMinOpenLevel(eOpenLevelType::BATTLETOWER);
        UIMsgTips::Show(Text(TextKey::WhenMainRoleReaches) + std::to_string(level) +
                        Text(TextKey::LevelOpensBattleTower));
        return;
    }
    NetMsg_BattleTower::ReqMainViewData(
        []
        {
            BattleTowerSweepLogic::FollowData();
            // Noted before the window is shown, because InitMainView compares the allowance with
            // it. Left at 0, it would send the request that has just been answered a second time.
            State().mostResets = MostResets();
            UIBattleTowerMainView::Show(Tower::Instance().DataStream(), InitMainView);
            RefreshLuckData();
        });
}

void Logic::InitMainView(UIBattleTowerMainView& view)
{
    view.OnchallengeClick.Subscribe(
        [] { NetMsg_BattleTower::ReqChanllengeViewData(ShowChallengeView, HandleLogicError); });
    view.OnsweepBtnClick.Subscribe(BattleTowerSweepLogic::RaidLogic);
    view.OnresetClick.Subscribe([] { ResetLogic(true); });
    view.OnchestClick.Subscribe(OpenChestLogic);
    view.OnruleClick.Subscribe(ShowRules);
    view.OnfriendClick.Subscribe(ShowFriends);
    view.OncloseClick.Subscribe(PVEEntryLogic::PVEBackSend);
    view.SetFightBtnHandler([](const UIBattleTowerMainView::FightBossReq& boss)
                            { BattleTowerFightLogic::ChallengeBoss(boss.bossCopyId, boss.bossUUID); });
    view.SetCountdownTiming(BattleTowerSweepLogic::countdownEvt());
    RefreshWhenResetsGrow(view);
    ShowHotPointOfChests(view);
    CheckAllRewards();
}

// Turns the player away while a sweep runs, when he has no reset left, or when he has passed no
// floor yet. The box can be skipped by a caller that has already asked him.
void Logic::ResetLogic(bool showConfirmBox)
{
    if (BattleTowerSweepLogic::isSweepStart())
    {
        return UIMsgTips::Show(TextKey::CantResetDuringSweep);
    }
    if (!MayReset())
    {
        return;
    }
    const auto* const mainView = Tower::battleTowerData().OpenMainViewRspMsg_();
    if (!mainView || mainView->highestfloor() < 1)
    {
        return UIMsgTips::Show(TextKey::NoFloorPassedToReset);
    }
    if (!showConfirmBox)
    {
        return ResetAndRefresh();
    }
    UIMsgBox::Ask(ChineseString::GetWithDefault("BATTLETOWERDREST_TIP", ""), ResetAndRefresh);
}

void Logic::ResetAndRefresh()
{
    // Runs after the second of two requests, the reset and then the challenge view, because the
    // message depends on the group that comes next. With a group below 1 the text about the top
    // level appears and the challenge window isn't closed.
    const auto tell = []
    {
        const auto* const challenge = Tower::battleTowerData().OpenChallengeViewRspMsg_();
        if (challenge && challenge->groupid() < 1)
        {
            UIMsgTips::Show(BattleTowerModule::ChallengeTopLevel());
            return;
        }
        UIMsgTips::Show(TextKey::BattleTowerWasReset);
        UIBattleTowerMainIntoView::Close();
    };
    NetMsg_BattleTower::Reset([tell] { NetMsg_BattleTower::ReqChanllengeViewData(tell, ShowPossibleBug); },
                              HandleLogicError);
}

// Gathers the rewards that four replies still hold into one list, in the order of the calls below.
// Both the main and the challenge window call this when they open; whichever is first empties the
// replies.
void Logic::CheckAllRewards()
{
    BattleTowerData::ServerState& server = Tower::battleTowerData().server;
    ShowRewardLogic::List items;
    // Generic because the replies have different types. One that hasn't come is passed over.
    const auto take = [&](const auto& reply)
    {
        if (reply)
        {
            const ShowRewardLogic::List rewards = TakeRewards(*reply->mutable_rewardinfomsg());
            items.insert(items.end(), rewards.begin(), rewards.end());
        }
    };
    take(server.sweepEnd);
    take(server.challengeEnd.message);
    take(server.mainView);
    take(server.challengeBossEnd.message);
    ShowRewards(items);
}

std::vector<TagItemInfo> Logic::TakeRewards(IRewardsContainer& rewards)
{
    ShowRewardLogic::List items;
    for (const RewardInfoMsg& reward : rewards)
    {
        items.push_back(ShowRewardLogic::Convert(reward));
    }
    // The data keeps the reply after this, so without the clearing CheckAllRewards would find the
    // same rewards again. From here on the returned list is the only one that has them.
    rewards.Clear();
    return items;
}

void Logic::RefreshLuckData()
{
    NetMsg_BattleTower::ReqLuckViewData();
}

// The reason given with the failure is shown if there is one, otherwise the advice to check the
// network.
void Logic::HandleLogicError(RequestType, int32_t, const std::string& text)
{
    UIMsgTips::Show(text.empty() ? Text(TextKey::CheckNetwork) : text);
}

// For refreshes of the challenge view that follow a fight or a reset. The failure goes to the log
// only; the old reply stays in the data, and its copy id would be used for the next fight. An id
// of -1 means there is no reply at all.
void Logic::ShowPossibleBug(RequestType, int32_t, const std::string& text)
{
    const auto* const challenge = Tower::battleTowerData().OpenChallengeViewRspMsg_();
    GameDebug::LogWithFormat(engine::LogKind::Error,
                             "update ChanllengeViewData failed:{1}, it might force to use old copy ID:{0}",
                             challenge ? challenge->copyid() : -1, text.empty() ? Text(TextKey::CheckNetwork) : text);
}

// --- the challenge window

void Logic::ShowChallengeView()
{
    const auto* const challenge = Tower::battleTowerData().OpenChallengeViewRspMsg_();
    // A group below 1 means that the top was reached, so there is nothing to fight and a reset is
    // offered instead. A missing reply is treated the same way.
    if (challenge && challenge->groupid() > 0)
    {
        UIBattleTowerMainIntoView::Show(Tower::Instance().DataStream(), InitIntoView);
        return;
    }
    if (!MayReset())
    {
        return;
    }
    // The player confirms in this box, so ResetLogic is told not to ask again. It still repeats
    // its checks, since things may have changed while the box was open.
    auto* const box = UIMsgBox::Ask(BattleTowerModule::ChallengeTopLevelReset(), [] { ResetLogic(false); });
    if (box)
    {
        box->SetRightText(Text(TextKey::ResetBattleTower));
    }
}

void Logic::InitIntoView(UIBattleTowerMainIntoView& view)
{
    view.OnbattleBtnClick.Subscribe(BattleTowerFightLogic::ChallengeFloors);
    view.OnresetBtnClick.Subscribe([] { ResetLogic(true); });
    view.OnchestBtnClick.Subscribe(OpenChestLogic);
    view.OnstrategyBtnClick.Subscribe(ShowStrategies);
    // The subscription to the privileges lasts only while the main window is shown; this single
    // comparison catches a rise that came without it.
    RefreshIfResetsGrew();
    CheckAllRewards();
    ShowHotPointOfChests(view);
}

// --- chests

void Logic::OpenChestLogic()
{
    NetMsg_BattleTower::ReqLuckViewData(
        [] { UIBattleTowerChestView::Show(Tower::Instance().DataStream(), InitChestView); }, HandleLogicError);
}

void Logic::InitChestView(UIBattleTowerChestView& view)
{
    view.OntipBtnClick.Subscribe([] { UIBattleTowerChestDescView::Show(Tower::Instance().DataStream()); });
    view.OnUseLuck.Subscribe([](const UIBattleTowerChestView::UseLuckReq& keys) { UseLuckKey(keys.ty, keys.number); });
}

void Logic::UseLuckKey(EKeyType type, int32_t number)
{
    if (Tower::battleTowerData().LuckKeyNumber(type) < 1)
    {
        return UIMsgTips::Show(TextKey::NotEnoughKeys);
    }
    const auto showRewards = []
    {
        // The reply may stand without a message. That gives an empty list, and the player is told
        // that he gained nothing.
        const auto& reply = Tower::battleTowerData().UseLuckyKeyRspMsg_().message;
        const ShowRewardLogic::List items =
            reply ? TakeRewards(*reply->mutable_rewardinfomsg()) : ShowRewardLogic::List();
        items.empty() ? UIMsgTips::Show(TextKey::NoRewardGained) : ShowRewards(items);
    };
    NetMsg_BattleTower::UseLuckKey(type, number, showRewards, HandleLogicError);
}

// --- friends

void Logic::ShowFriends()
{
    // Before the first page the last index is 0, so page 1 is asked for. If pages are still held,
    // the last of them is asked for again.
    NetMsg_BattleTower::GetFriendRankInfo(
        std::max(Tower::battleTowerData().LastFriendRankPageIndex(), 1),
        [] { UIBattleTowerFriendView::Show(Tower::Instance().DataStream(), InitFriendView); }, HandleLogicError);
}

void Logic::InitFriendView(UIBattleTowerFriendView& view)
{
    view.RequestFriend.Subscribe(RequestFriends);
    view.OnClose.Subscribe(
        []
        {
            // Closing forgets the pages in place. With the index back at 0 the next opening starts
            // from page 1, and its pages don't join those of this time.
            if (const auto& pages = Tower::battleTowerData().server.friendRanks)
            {
                pages->set_pageindex(0);
                pages->clear_rankingroleinfomsg();
            }
            NetMsg_BattleTower::ReqMainViewData();
        });
}

void Logic::RequestFriends(int32_t pageIndex)
{
    constexpr float longest = 10;
    // Pages are taken strictly in order: after page 2 only page 3 passes. The exchange tests and
    // sets the flag in one step, and a wrong page stops before it, so such a call can't leave the
    // flag set.
    if (pageIndex != Tower::battleTowerData().LastFriendRankPageIndex() + 1 ||
        std::exchange(Tower::battleTowerData().client.isRequestingFriend, true))
    {
        return;
    }
    NetMsg_BattleTower::GetFriendRankInfo(pageIndex, RestoreFriendRequestState,
                                          [](ERequestType, int32_t, const std::string&)
                                          { RestoreFriendRequestState(); });
    // If no answer has come by then, the flag is released anyway; otherwise the list could load no
    // further page.
    State().cancelTimeOut += MultiTasks::AsynUITask::Run(longest, RestoreFriendRequestState);
}

void Logic::RestoreFriendRequestState()
{
    // The reply, the failure and the timer all end here. Stopping the timer keeps one started for
    // this page from releasing the flag while a later page is on its way.
    State().cancelTimeOut.Run();
    Tower::battleTowerData().client.isRequestingFriend = false;
}

// --- strategies, rules

void Logic::ShowStrategies()
{
    // Strategies are asked for by the lowest floor of the present group, which is 0 when there is
    // none.
    NetMsg_BattleTower::GetStrategyList(
        Tower::battleTowerData().MinFloor(), [] { UIBattleTowerStrategyView::Show(Tower::Instance().DataStream()); },
        HandleLogicError);
}

void Logic::ShowRules()
{
    // Needs no request first, as the stream holds the data from the start.
    UIBattleTowerTipView::Show(Tower::Instance().DataStream());
}
