/*
 * Connects the arena's windows with the server requests and the shared data. A window is opened by
 * the action handed to a request, and it reads the data from the manager's stream. From the main
 * window the way leads to the choice of an enemy, then to the lineup, and from there to
 * ReqArenaFightStart. The current enemy decides whether the lineup is for a fight or only for
 * arranging, so he is dropped wherever the player turns away from one. The countdown and the
 * lineup's subscriptions outlive single calls and are kept in one singleton.
 */
#include "peakarena/PeakArenaLogic.h"

#include "arena/ArenaCfgHelper.h"
#include "arena/UIArenaRules.h"
#include "core/ScriptOverride.h"
#include "functional/TimingEventGenerator.h"
#include "navigation/RedPointManager.h"
#include "peakarena/EmbattleLogic.h"
#include "peakarena/NetMsg_PeakArena.h"
#include "peakarena/PeakArenaView.h"
#include "peakarena/PeakChoiceEnemyView.h"
#include "peakarena/PeakEnemyInfoView.h"
#include "playerdata/GameData.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "shop/store/StoreMgr.h"
#include "tables/arena/ArenaTables.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/GameUtil.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

using CONFIG_chineseString::ChineseString;
using engine::Ref;
using Teams = PeakArenaDataMgr::Teams;

namespace
{

struct PeakArenaWindows : PSingleton<PeakArenaWindows>
{
    RemovalAction timeCancel;                     // the main window's countdown
    std::shared_ptr<EmbattleLogic> embattleLogic; // opened last
    RemovalActions embattleCancel;                // what its buttons do

    ~PeakArenaWindows() { timeCancel(); }
};

// --- the main window

void UpdateTimingEventGenerator(Ref<PeakArenaView> view)
{
    constexpr float countDownDuration = 1;
    RemovalAction& timeCancel = PeakArenaWindows::Instance().timeCancel;
    // At most one countdown runs for the window. The first time there is none yet, and the empty
    // action is called.
    timeCancel();
    const auto tick = [view](const MultiTasks::TimingController&)
    {
        // The seconds come from the shared data, which the data manager's own timer lowers; this
        // timer only brings them to the window.
        const int32_t seconds = PeakArenaDataMgr::Data().cdTime;
        if (view)
        {
            view->UpdateCDTime(seconds);
        }
        // Once the waiting is over, the event lets the windows draw themselves anew, since the
        // button now means Challenge instead of ResetCD if challenges remain.
        if (seconds < 1)
        {
            PeakArenaDataMgr::FireData();
        }
    };
    // Without a cooldown nothing is scheduled, and the earlier countdown stays ended.
    if (const int32_t seconds = PeakArenaDataMgr::Data().cdTime; seconds >= 1)
    {
        timeCancel = MultiTasks::TimingEventGenerator::Schedule(static_cast<float>(seconds), countDownDuration, tick,
                                                                true, false);
    }
}

void ResetCD(const Ref<PeakArenaView>& view)
{
    const int32_t cost = PeakArenaDataMgr::Data().resetCost;
    // A reset that costs nothing skips the look at the player's gold. As in BuyMoreTimes, a true
    // answer from checkEnoughByType ends the matter here.
    if (!PrivilegeDataMgr::CheckIsEnable(Privilege::isAllowResetPeak) ||
        (cost > 0 && GameUtil::checkEnoughByType(eSpecialItemId::Gold, cost)))
    {
        return;
    }
    // After the reset the countdown is set up again from the cdTime that then stands in the data;
    // at 0 it just ends.
    UIMsgBox::Ask(FormatText(Text(TextKey::AskToResetPeakArena), cost),
                  [view] { NetMsg_PeakArena::ResetCDTime([view] { UpdateTimingEventGenerator(view); }); });
}

void BuyMoreTimes()
{
    const PeakArenaData& data = PeakArenaDataMgr::Data();
    const int32_t cost = data.currentBuyCost;
    int32_t limit = 0;
    if (!PrivilegeDataMgr::CheckCnt(Privilege::peakMaxCount, data.buyCount, limit) ||
        GameUtil::checkEnoughByType(eSpecialItemId::Gold, cost))
    {
        return;
    }
    // Only a purchase with a price needs the player's consent: a cost of 50 asks first, a cost of
    // 0 sends the request at once.
    if (cost >= 1)
    {
        const std::string question =
            ChineseString::GetWithDefault("PEAK_ARENA_BUY_CHALLENGE_TIP", Text(TextKey::AskToBuyPeakFight));
        UIMsgBox::Ask(FormatText(question, cost), NetMsg_PeakArena::ReqBuyMoreTimes);
    }
    else
    {
        NetMsg_PeakArena::ReqBuyMoreTimes();
    }
}

void ShowRules()
{
    const auto info = ArenaCfgHelper::GetPeakArenaInfoConfig();
    const PeakArenaData& data = PeakArenaDataMgr::Data();
    // Without a table row the rules still open, with an empty description.
    UIArenaRules::ShowByRuleInfo(data.Place(), data.MaxPlace(), info ? info->describe : "",
                                 ArenaCfgHelper::Instance().GetPeakArenaRuleCfgList());
}

void AddRedPointListener(PeakArenaView& view)
{
    // The listener refers to the window itself and not through a Ref, so it may run only as long
    // as the window exists.
    RedPointManager::Instance().AddRedPointEvent(
        CONFIG_RedPoint::RedPointMap::RedPointType::PEAK_ARENA_SCORE_REWARD, &view,
        [&view](const RedPointNode& node) { view.SetRedPointState(node.IsShowWithId("default")); });
}

void InitPeakArenaView(PeakArenaView& window)
{
    // Callbacks that may come after the window is gone keep this Ref and test it before use.
    const Ref<PeakArenaView> view = &window;
    // It also hides for a battle, after which it comes back: then the enemy is still needed.
    window.OnHide.Subscribe([] { PeakArenaWindows::Instance().timeCancel(); });
    window.OnClose.Subscribe(PeakArenaDataMgr::Clear);
    window.OnadjustBtnClick.Subscribe(
        []
        {
            PeakArenaDataMgr::Data().SetCurEnemy(nullptr); // whom he has only looked at
            PeakArenaLogic::ShowEmbattleView();
        });
    window.OnfuncBtnClick.Subscribe(
        [view]
        {
            const PeakArenaData& data = PeakArenaDataMgr::Data();
            // The state is worked out at the click, because the cooldown may have run out since
            // the window was drawn.
            switch (PeakArenaHelper::GetOperateState(data.cdTime, data.RemainCount()))
            {
            case PeakArenaOperateState::Challenge:
                return PeakArenaLogic::ShowPeakChoiceEnemyView();
            case PeakArenaOperateState::ResetCD:
                return ResetCD(view);
            case PeakArenaOperateState::BuyMoreTimes:
                return BuyMoreTimes();
            }
        });
    window.SetSwitchBtnEvent([view] { view->ShowTeamSwitchBtn(); });
    window.OnTeamSwitchEvt.Subscribe(
        [view](const std::pair<int32_t, int32_t>& places)
        {
            // The window is told only after the server has accepted the new order, and by then it
            // may be closed.
            const auto switched = [view]
            {
                if (view)
                {
                    view->SignalTeamSwitchSuccess();
                }
            };
            NetMsg_PeakArena::ReqSwitchTeamOrder(places.first, places.second, switched);
        });
    window.OnstoreBtnClick.Subscribe([] { StoreMgr::ShowStoreView(eStoreType::PeakStore, true); });
    window.OnrecordBtnClick.Subscribe(NetMsg_PeakArena::ReqBattleRecord);
    window.OnruleBtnClick.Subscribe(ShowRules);
    window.BattleResultTipEvt.Subscribe(
        []
        {
            // The results go first, so that whoever hears the event finds none of them left.
            PeakArenaDataMgr::ClearBattleResult();
            PeakArenaDataMgr::FireData();
        });
    // A cooldown may already be running when the window opens, so its countdown begins here and
    // not only after a reset.
    UpdateTimingEventGenerator(view);
    AddRedPointListener(window);
}

// --- enemies

void InitPeakChoiceEnemyView(PeakChoiceEnemyView& view)
{
    SCRIPT_OVERRIDE("PeakArenaLogic", "InitPeakChoiceEnemyView", &view);
    view.OnChangeBtnClick.Subscribe([] { NetMsg_PeakArena::ReqChangeEnemys(); });
    view.OnEnemyItemClick.Subscribe(
        [](const PeakChoiceEnemyView::Enemy& enemy) {
            // The list entry gives only the user id for this; the info window opens as the
            // follow-up of the request, when the data can be read from the stream.
            NetMsg_PeakArena::ReqEnemyInfo(enemy->userid(),
                                           [] { PeakEnemyInfoView::Show(PeakArenaDataMgr::DataUpdator()); });
        });
    // The lineup is likewise the follow-up, because ShowEmbattleView looks up the current enemy at
    // the moment it is called.
    view.ChallengeEnemyEvt.Subscribe(
        [](const PeakChoiceEnemyView::Enemy& enemy)
        { NetMsg_PeakArena::ReqChallenge(enemy->userid(), PeakArenaLogic::ShowEmbattleView); });
}

// --- the lineup

bool AreSaved(const Teams& edited)
{
    const Teams& saved = PeakArenaDataMgr::Data().peakArenaInfo.teams;
    // The order counts, because it decides which teams meet: A, B against saved B, A is a
    // difference, and so is another number of teams. The records are compared by Compare and not
    // by their pointers.
    return std::ranges::equal(edited, saved,
                              [](const auto& one, const auto& other)
                              { return PeakArenaService::TeamRecord::Compare(one.get(), other.get()); });
}

void WhenLineupClosed(const Teams& edited)
{
    // The tip is for changes that were not saved. If the text table has none, nothing is shown.
    const std::string tip = AreSaved(edited) ? "" : ChineseString::GetWithDefault("PEAK_TEAM_NOT_CHANGE", "");
    if (!tip.empty())
    {
        UIMsgTips::Show(tip);
    }
    // Closing the lineup gives up the challenge. Otherwise the enemy would still be there when the
    // lineup is next opened.
    PeakArenaDataMgr::Data().SetCurEnemy(nullptr);
    PeakArenaDataMgr::FireData();
    // This removes the subscription through which the function itself was called, so it stays the
    // last step.
    PeakArenaWindows::Instance().embattleCancel.Run();
}

} // namespace

void PeakArenaLogic::ShowPeakArenaView()
{
    SCRIPT_OVERRIDE("PeakArenaLogic", "ShowPeakArenaView");
    if (!OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::PEAK_ARENA, true))
    {
        return;
    }
    if (GameData::MainRole()->Career() == eCareerType::None)
    {
        UIMsgBox::Show(Text(TextKey::ChooseCareerForPeakArena));
        return;
    }
    // The checks above need no server. The window waits for the data, so that it doesn't open with
    // those of an earlier visit.
    NetMsg_PeakArena::SendMsgGetPeakArenaData(
        [] { PeakArenaView::Show(PeakArenaDataMgr::DataUpdator(), InitPeakArenaView); });
}

void PeakArenaLogic::ShowPeakChoiceEnemyView()
{
    SCRIPT_OVERRIDE("PeakArenaLogic", "ShowPeakChoiceEnemyView");
    NetMsg_PeakArena::ReqChangeEnemys(
        []
        {
            // This is tested after the request for new enemies, as the list from before says
            // nothing about who can be challenged now.
            if (PeakArenaDataMgr::Data().enemyList.empty())
            {
                UIMsgTips::Show(ChineseString::GetWithDefault("PEAK_NO_ENEMY", ""));
                return;
            }
            PeakChoiceEnemyView::Show(PeakArenaDataMgr::DataUpdator(), InitPeakChoiceEnemyView);
        });
}

void PeakArenaLogic::ShowEmbattleView()
{
    PeakArenaWindows& windows = PeakArenaWindows::Instance();
    const PeakArenaData& data = PeakArenaDataMgr::Data();
    // Create gets the teams of both sides; an empty second list stands for no enemy.
    windows.embattleLogic =
        EmbattleLogic::Create(data.peakArenaInfo.teams, data.curEnemy() ? data.curEnemy()->teams : Teams());
    // If no lineup could be made, the events are empty ones and the subscriptions below have
    // nothing to react to.
    const EmbattleEvent lineup = windows.embattleLogic ? windows.embattleLogic->ShowEmbattleView() : EmbattleEvent();

    // Builds a click handler that first sends the edited teams and goes on with the next step only
    // as the follow-up of that request.
    const auto saveThen = [](std::function<void()> next)
    {
        return [next = std::move(next)](const Teams& edited)
        {
            NetMsg_PeakArena::ReqChangeEmbattle(edited,
                                                [next]
                                                {
                                                    // The subscriptions end before the next step closes
                                                    // the lineup. Otherwise its closing could reach
                                                    // WhenLineupClosed, which drops the enemy whom
                                                    // ReqArenaFightStart needs.
                                                    PeakArenaWindows::Instance().embattleCancel.Run();
                                                    next();
                                                });
        };
    };
    // The buttons of an earlier lineup must let go first, or one click could be handled twice.
    windows.embattleCancel.Run();
    // CloseView is not called here but handed on, so the lineup stays open until the fight start
    // has been answered.
    windows.embattleCancel +=
        lineup.OnChallengeBtnClick.Subscribe(saveThen([] { ReqArenaFightStart(EmbattleLogic::CloseView); }));
    windows.embattleCancel += lineup.OnConfirmBtnClick.Subscribe(saveThen(EmbattleLogic::CloseView));
    windows.embattleCancel += lineup.OnCloseBtnClick.Subscribe(WhenLineupClosed);
}

void PeakArenaLogic::ClearEmbattleData()
{
    PeakArenaWindows::Instance().embattleLogic.reset();
    PeakArenaWindows::Instance().embattleCancel.Run();
}

bool PeakArenaLogic::ISCDTimeCounting()
{
    // True when timeCancel holds no action; UpdateTimingEventGenerator puts one there only for a
    // cooldown of at least 1 second.
    return !PeakArenaWindows::Instance().timeCancel;
}
