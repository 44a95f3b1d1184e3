#include "pve/battletower/BattleTowerMainViewLogic.h"

#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "campaign/CopyBattleResultLogic.h"
#include "campaign/CopyLevelDetailsLogic.h"
#include "core/GameDebug.h"
#include "core/PSingleton.h"
#include "core/ScriptOverride.h"
#include "functional/AsynUITask.h"
#include "functional/RealTimeCounter.h"
#include "items/rewards/ShowRewardLogic.h"
#include "maincity/MainCityOpenWindow.h"
#include "navigation/RedPointManager.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/PrivilegeHelperExt.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "pve/battletower/BattleTowerDataMgr.h"
#include "pve/battletower/BattleTowerEmbattleLogic.h"
#include "pve/battletower/BattleTowerModule.h"
#include "pve/battletower/BossInfoMsgExt.h"
#include "pve/battletower/NetMsg_BattleTower.h"
#include "pve/battletower/UIBattleTowerChestDescView.h"
#include "pve/battletower/UIBattleTowerChestView.h"
#include "pve/battletower/UIBattleTowerFriendView.h"
#include "pve/battletower/UIBattleTowerMainIntoView.h"
#include "pve/battletower/UIBattleTowerMainView.h"
#include "pve/battletower/UIBattleTowerStrategyView.h"
#include "pve/battletower/UIBattleTowerTipView.h"
#include "pve/hub/PVEEntryLogic.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/Numbers.h"

#include <algorithm>
#include <memory>
#include <optional>
#include <utility>

using namespace BattleTowerServer;
using CONFIG_chineseString::ChineseString;
using EmbattleType = BattleTowerEmbattleLogic::EmbattleType;
using Logic = BattleTowerMainViewLogic;
using MultiTasks::RealTimeCounter;

namespace
{

/// What the controller itself has to remember, until the logout.
struct ControllerState
{
    FRP::EventStream<FP::Dummy> countdownEvt; // after each second
    RemovalActions cancelTimeCnt;             // the loop that counts them
    bool isCounting = false;
    bool isSweepStart = false; // a sweep was counted, and its end hasn't been reported yet
    RemovalActions cancelSweepEnd;
    RemovalActions cancelTimeOut; // of a page of friends
    RemovalActions cancelCheckCountDown;
    RemovalActions cancelPrivileges; // while the main window is shown
};

ControllerState& State()
{
    return DefaultSingletonPool::Get<ControllerState>();
}

BattleTowerDataMgr& Manager()
{
    return BattleTowerDataMgr::Instance();
}

BattleTowerData& Data()
{
    return Manager().battleTowerData();
}

int32_t LeftResetTimes()
{
    const auto* const mainView = Data().OpenMainViewRspMsg_();
    return mainView ? mainView->leftresettimes() : 0;
}

bool MayReset()
{
    int32_t most = 0;
    return PrivilegeDataMgr::CheckCntByLeftCnt(Privilege::maxResetCount, LeftResetTimes(), most);
}

void LogOldLevel(ERequestType, int32_t, const std::string& text)
{
    const auto* const challenge = Data().OpenChallengeViewRspMsg_();
    GameDebug::LogWithFormat(
        engine::LogKind::Error, "update ChanllengeViewData failed:{1}, it might force to use old copy ID:{0}",
        challenge ? challenge->copyid() : -1, text.empty() ? CodeChineseHelper::Text("1166") : text);
}

// --- rewards

/// Takes the rewards out of the list.
ShowRewardLogic::List TakeRewards(IRewardsContainer& rewards)
{
    ShowRewardLogic::List items;
    for (const RewardInfoMsg& reward : rewards)
    {
        items.push_back(ShowRewardLogic::Convert(reward));
    }
    rewards.Clear();
    return items;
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

// --- the countdown

/// One second less for the sweep; true when none runs.
bool IsSweepOver()
{
    OpenMainViewRspMsg* const view = Data().server.mainView.get();
    if (!view)
    {
        return false;
    }
    ControllerState& state = State();
    if (view->sweeplefttotaltime() < 1)
    {
        if (std::exchange(state.isSweepStart, false))
        {
            Logic::SignalSweepEnd();
        }
        return true;
    }
    state.isSweepStart = true;
    view->set_sweeplefttotaltime(view->sweeplefttotaltime() - 1);
    if (view->sweepfloorlefttime() > 0)
    {
        view->set_sweepfloorlefttime(view->sweepfloorlefttime() - 1);
    }
    if (view->sweepfloorlefttime() == 0 && view->sweeplefttotaltime() > 0)
    {
        view->set_sweepfloor(view->sweepfloor() + 1);
        view->set_sweepfloorlefttime(Data().server.sweepTimePerFloor());
    }
    return false;
}

void StopCounting()
{
    ControllerState& state = State();
    state.isCounting = false;
    state.cancelTimeCnt.Run();
}

void ReportSweepEnd()
{
    const auto isShown = [] { return UIManager::Instance().IsOnShowing(ViewID::BattleTowerMainView); };
    NetMsg_BattleTower::SweepEnd(
        [isShown]
        {
            State().isSweepStart = false;
            if (isShown())
            {
                Logic::CheckAllRewards();
            }
            NetMsg_BattleTower::ReqMainViewData();
            NetMsg_BattleTower::ReqLuckViewData();
        },
        [isShown](ERequestType type, int32_t code, const std::string& text)
        {
            if (isShown())
            {
                Logic::HandleLogicError(type, code, text);
            }
        });
}

// --- the end of a fight

void RefreshAfterFight()
{
    NetMsg_BattleTower::ReqMainViewData();
    NetMsg_BattleTower::ReqLuckViewData();
    NetMsg_BattleTower::ReqChanllengeViewData({}, LogOldLevel);
}

/// The result has been reported, and the reply is in the data.
template <class Reply>
void ShowResult(const Reply& end, int32_t remainTime)
{
    if (!end.isWin)
    {
        CopyBattleResultLogic::ShowLoseView(remainTime);
        return;
    }
    Logic::AddRewardsToBattleResultView(end.message ? end.message->mutable_rewardinfomsg() : nullptr,
                                        CopyBattleResultLogic::ShowWinView);
    RefreshAfterFight();
}

void HandleBattleLogicError(ERequestType, int32_t, const std::string& text)
{
    if (!Data().LastErrorTip.empty())
    {
        GameDebug::LogError(Data().LastErrorTip);
    }
    UIMsgTips::Show(text.empty() ? CodeChineseHelper::Text("80") : text);
    CopyBattleResultLogic::ShowLoseView(1);
}

std::vector<RankingHeroInfoMsg> WhoFought()
{
    std::vector<RankingHeroInfoMsg> fighters = {BattleTowerDataMgr::Adapt(*GameData::MainRole())};
    for (const std::string& id : Data().NormalEmbattleList())
    {
        if (const auto hero = GameData::Instance().GetHeroByUUId(id))
        {
            fighters.push_back(BattleTowerDataMgr::Adapt(*hero));
        }
    }
    return fighters;
}

/// The VIP level may have brought more resets.
void RefreshWhenResetsGrow(UIBattleTowerMainView& view)
{
    const auto countIn = [](const PrivilegeDataMgr::Property& record) -> std::optional<int32_t>
    {
        const auto* const value = PrivilegeHelperExt::GetPrivilegeValue(record.get(), Privilege::maxResetCount);
        return value ? std::optional(ParseInt(value->value())) : std::nullopt;
    };
    RemovalActions& cancel = State().cancelPrivileges;
    cancel.Run();
    cancel += PrivilegeDataMgr::pveData().Subscribe(
        [countIn](const PrivilegeDataMgr::Property& record)
        {
            const PrivilegeDataMgr::Property before = PrivilegeDataMgr::pveData().Sample();
            const auto most = countIn(record);
            const bool isMore = most && *most > std::max(countIn(before).value_or(0), 0);
            if (record && (!before || isMore))
            {
                NetMsg_BattleTower::ReqMainViewData({}, [](ERequestType, int32_t, const std::string&) {});
            }
        });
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
        UIMsgTips::Show(CodeChineseHelper::Text("361") + std::to_string(level) + CodeChineseHelper::Text("362"));
        return;
    }
    NetMsg_BattleTower::ReqMainViewData(
        []
        {
            State().cancelCheckCountDown.Run();
            State().cancelCheckCountDown += Manager().DataStream().SubscribeAndFire(CheckCountDown);
            UIBattleTowerMainView::Show(Manager().DataStream(), InitMainView);
            RefreshLuckData();
        });
}

void Logic::InitMainView(UIBattleTowerMainView& view)
{
    view.OnchallengeClick.Subscribe(
        [] { NetMsg_BattleTower::ReqChanllengeViewData(ShowChallengeView, HandleLogicError); });
    view.OnsweepBtnClick.Subscribe(RaidLogic);
    view.OnresetClick.Subscribe([] { ResetLogic(true); });
    view.OnchestClick.Subscribe(OpenChestLogic);
    view.OnruleClick.Subscribe(ShowRules);
    view.OnfriendClick.Subscribe(ShowFriends);
    view.OncloseClick.Subscribe(PVEEntryLogic::PVEBackSend);
    view.SetFightBtnHandler([](const UIBattleTowerMainView::FightBossReq& boss)
                            { ChallengeBoss(boss.bossCopyId, boss.bossUUID); });
    view.SetCountdownTiming(State().countdownEvt);
    RefreshWhenResetsGrow(view);
    ShowHotPointOfChests(view);
    CheckAllRewards();
}

void Logic::ResetLogic(bool showConfirmBox)
{
    if (State().isSweepStart)
    {
        return UIMsgTips::ShowByKey("368");
    }
    if (!MayReset())
    {
        return;
    }
    const auto* const mainView = Data().OpenMainViewRspMsg_();
    if (!mainView || mainView->highestfloor() < 1)
    {
        return UIMsgTips::ShowByKey("369");
    }
    if (!showConfirmBox)
    {
        return ResetAndRefresh();
    }
    UIMsgBox::Show(ChineseString::GetWithDefault("BATTLETOWERDREST_TIP", ""), "", eMsgBoxType::MB_YESNO,
                   [](eMsgBoxType answer)
                   {
                       if (answer == eMsgBoxType::MB_YES)
                       {
                           ResetAndRefresh();
                       }
                   });
}

void Logic::ResetAndRefresh()
{
    const auto tell = []
    {
        const auto* const challenge = Data().OpenChallengeViewRspMsg_();
        if (challenge && challenge->groupid() < 1)
        {
            UIMsgTips::Show(BattleTowerModule::ChallengeTopLevel());
            return;
        }
        UIMsgTips::ShowByKey("370");
        UIBattleTowerMainIntoView::Close();
    };
    NetMsg_BattleTower::Reset([tell] { NetMsg_BattleTower::ReqChanllengeViewData(tell, LogOldLevel); },
                              HandleLogicError);
}

void Logic::CheckAllRewards()
{
    BattleTowerData::ServerState& server = Data().server;
    ShowRewardLogic::List items;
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

void Logic::RefreshLuckData()
{
    NetMsg_BattleTower::ReqLuckViewData();
}

void Logic::HandleLogicError(RequestType, int32_t, const std::string& text)
{
    UIMsgTips::Show(text.empty() ? CodeChineseHelper::Text("1166") : text);
}

// --- sweeps, and the time that bosses have left

void Logic::RaidLogic()
{
    const auto* const view = Data().OpenMainViewRspMsg_();
    if (!view || view->highestfloor() == 0)
    {
        return UIMsgTips::ShowByKey("364");
    }
    if (view->sweeplefttotaltime() > 0)
    {
        return UIMsgTips::ShowByKey("365");
    }
    const int32_t floor = std::max(view->sweepfloor() + 1, 1);
    if (view->highestfloor() < floor)
    {
        return UIMsgTips::ShowByKey(view->leftresettimes() < 1 ? "366" : "367");
    }
    const auto onFailed = [floor](ERequestType type, int32_t code, const std::string& text)
    {
        const auto* const mainView = Data().OpenMainViewRspMsg_();
        GameDebug::LogWithFormat(engine::LogKind::Error, "start Floor={0},current floor={1}", floor,
                                 mainView ? mainView->sweepfloor() : 0);
        HandleLogicError(type, code, text);
        NetMsg_BattleTower::ReqMainViewData();
    };
    NetMsg_BattleTower::SweepStart(floor, {}, onFailed);
}

void Logic::CheckCountDown()
{
    ControllerState& state = State();
    const auto* const view = Data().OpenMainViewRspMsg_();
    const bool isSweeping = view && view->sweeplefttotaltime() > 0;
    if (!isSweeping && std::exchange(state.isSweepStart, false))
    {
        SignalSweepEnd();
    }
    if (!view || (!isSweeping && Data().AllBossInfoMsgCount() < 1))
    {
        GameDebug::Log("CheckCountDown cancel!");
        StopCounting();
    }
    else if (!state.isCounting)
    {
        constexpr int32_t second = 1000;
        state.isCounting = true;
        state.cancelTimeCnt += RealTimeCounter::Subscribe(CountdownLoopFun, second);
        GameDebug::Log("CheckCountDown start CountdownLoopFun");
    }
}

void Logic::CountdownLoopFun()
{
    const bool isSweepOver = IsSweepOver();
    BattleTowerData::ServerState& server = Data().server;
    const int32_t bosses = Data().AllBossInfoMsgCount();
    const auto isDone = [](const auto& reply)
    { return BossInfoMsgExt::UpdateBossListRemainTime(reply ? reply->mutable_bossinfomsg() : nullptr); };
    const bool isMainDone = isDone(server.mainView);
    const bool isFightDone = isDone(server.challengeEnd.message);
    const bool isSweepDone = isDone(server.sweepStart);
    if (Data().AllBossInfoMsgCount() < bosses)
    {
        Manager().FireData();
    }
    if (isSweepOver && isMainDone && isFightDone && isSweepDone)
    {
        StopCounting();
    }
    State().countdownEvt.Fire({});
}

void Logic::SignalSweepEnd()
{
    constexpr float moment = 0.3f;
    if (Data().OpenMainViewRspMsg_())
    {
        State().cancelSweepEnd += RealTimeCounter::Schedule(ReportSweepEnd, moment);
    }
}

void Logic::BackgroudCheckSweep()
{
    if (!Data().OpenMainViewRspMsg_())
    {
        NetMsg_BattleTower::ReqMainViewData(CheckCountDown);
    }
}

// --- fights

void Logic::ShowChallengeView()
{
    const auto* const challenge = Data().OpenChallengeViewRspMsg_();
    if (challenge && challenge->groupid() > 0)
    {
        UIBattleTowerMainIntoView::Show(Manager().DataStream(), InitIntoView);
        return;
    }
    if (!MayReset())
    {
        return;
    }
    auto* const box = UIMsgBox::Show(BattleTowerModule::ChallengeTopLevelReset(), "", eMsgBoxType::MB_YESNO,
                                     [](eMsgBoxType answer)
                                     {
                                         if (answer == eMsgBoxType::MB_YES)
                                         {
                                             ResetLogic(false);
                                         }
                                     });
    if (box)
    {
        box->SetRightText(CodeChineseHelper::Text("363"));
    }
}

void Logic::InitIntoView(UIBattleTowerMainIntoView& view)
{
    view.OnbattleBtnClick.Subscribe(ChallengeFloors);
    view.OnresetBtnClick.Subscribe([] { ResetLogic(true); });
    view.OnchestBtnClick.Subscribe(OpenChestLogic);
    view.OnstrategyBtnClick.Subscribe(ShowStrategies);
    CheckAllRewards();
    ShowHotPointOfChests(view);
}

void Logic::ChallengeFloors()
{
    if (const auto* const challenge = Data().OpenChallengeViewRspMsg_())
    {
        BattleTowerEmbattleLogic::Show(challenge->copyid(), EmbattleType::Normal);
    }
}

void Logic::ChallengeBoss(int32_t bossCopyId, int32_t bossUUID)
{
    Data().client.lastChallengeBossCopyId = bossCopyId;
    Data().client.lastChallengeBossUUID = bossUUID;
    CopyLevelDetailsLogic::DirectShowView(bossCopyId, false, InitCopyIntroView);
}

void Logic::InitCopyIntroView(ICopyLevelDetailsView& view)
{
    view.SetEnterEmbattleDelegate(
        [] { BattleTowerEmbattleLogic::Show(Data().LastChallengeBossId(), EmbattleType::Boss); });
}

void Logic::HandleBattleTowerResult(bool isWin, int32_t remainTime)
{
    SCRIPT_OVERRIDE("BattleTowerMainViewLogic", "HandleBattleTowerResult", isWin, remainTime);
    BattleTowerData& data = Data();
    if (!isWin && data.server.challengeView)
    {
        data.server.challengeView->set_isbreak(true);
    }
    const auto& result = BattleResultLogicMgr::Instance().clearingData();
    const int32_t floor = result ? result->m_nCurRound : 0;
    const bool isSent =
        data.OpenMainViewRspMsg_() &&
        NetMsg_BattleTower::ChallengeEnd(
            WhoFought(), isWin, floor, [remainTime] { ShowResult(Data().ChallengeEndRspMsg_(), remainTime); },
            HandleBattleLogicError);
    if (!isSent)
    {
        MainCityOpenWindow::BackMainSceen({}); // nobody is left in a battle that is over
    }
}

void Logic::HandleBattleTowerBossResult(bool isWin, int32_t remainTime)
{
    SCRIPT_OVERRIDE("BattleTowerEmbattleLogic", "HandleBattleTowerBossResult", isWin, remainTime);
    NetMsg_BattleTower::ChallengeBossEnd(
        isWin, Data().client.lastChallengeBossUUID,
        [remainTime] { ShowResult(Data().ChallengeBossEndRspMsg_(), remainTime); }, HandleBattleLogicError);
}

void Logic::AddRewardsToBattleResultView(IRewardsContainer* rewards, const std::function<void()>& finishedAct)
{
    if (!rewards || rewards->empty())
    {
        finishedAct();
        return;
    }
    const auto battle = Battle::Current().shared_from_this();
    battle->info.m_ItemList = TakeRewards(*rewards);
    GameDebug::LogWithFormat(engine::LogKind::Information, "add reward count={0}", battle->info.m_ItemList.size());
    finishedAct();
    battle->info.m_ItemList.clear();
}

// --- chests

void Logic::OpenChestLogic()
{
    NetMsg_BattleTower::ReqLuckViewData([] { UIBattleTowerChestView::Show(Manager().DataStream(), InitChestView); },
                                        HandleLogicError);
}

void Logic::InitChestView(UIBattleTowerChestView& view)
{
    view.OntipBtnClick.Subscribe([] { UIBattleTowerChestDescView::Show(Manager().DataStream()); });
    view.OnUseLuck.Subscribe([](const UIBattleTowerChestView::UseLuckReq& keys) { UseLuckKey(keys.ty, keys.number); });
}

void Logic::UseLuckKey(EKeyType type, int32_t number)
{
    if (Data().LuckKeyNumber(type) < 1)
    {
        return UIMsgTips::ShowByKey("346");
    }
    const auto showRewards = []
    {
        const auto& reply = Data().UseLuckyKeyRspMsg_().message;
        const ShowRewardLogic::List items =
            reply ? TakeRewards(*reply->mutable_rewardinfomsg()) : ShowRewardLogic::List();
        items.empty() ? UIMsgTips::ShowByKey("347") : ShowRewards(items);
    };
    NetMsg_BattleTower::UseLuckKey(type, number, showRewards, HandleLogicError);
}

// --- friends

void Logic::ShowFriends()
{
    NetMsg_BattleTower::GetFriendRankInfo(
        std::max(Data().LastFriendRankPageIndex(), 1),
        [] { UIBattleTowerFriendView::Show(Manager().DataStream(), InitFriendView); }, HandleLogicError);
}

void Logic::InitFriendView(UIBattleTowerFriendView& view)
{
    view.RequestFriend.Subscribe(RequestFriends);
    view.OnClose.Subscribe(
        []
        {
            if (const auto& pages = Data().server.friendRanks)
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
    if (pageIndex != Data().LastFriendRankPageIndex() + 1 || std::exchange(Data().client.isRequestingFriend, true))
    {
        return;
    }
    NetMsg_BattleTower::GetFriendRankInfo(pageIndex, RestoreFriendRequestState,
                                          [](ERequestType, int32_t, const std::string&)
                                          { RestoreFriendRequestState(); });
    State().cancelTimeOut += MultiTasks::AsynUITask::Run(longest, RestoreFriendRequestState);
}

void Logic::RestoreFriendRequestState()
{
    State().cancelTimeOut.Run();
    Data().client.isRequestingFriend = false;
}

// --- strategies, rules

void Logic::ShowStrategies()
{
    NetMsg_BattleTower::GetStrategyList(
        Data().MinFloor(), [] { UIBattleTowerStrategyView::Show(Manager().DataStream()); }, HandleLogicError);
}

void Logic::ShowRules()
{
    UIBattleTowerTipView::Show(Manager().DataStream());
}
