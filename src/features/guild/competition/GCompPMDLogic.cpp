/*
 * Keeps the message strip open exactly while one of the competition's windows is showing. A timer
 * checks this again and again, so the windows needn't report their opening or closing. New
 * messages make the same check at once and are then raised as an event, which the strip listens
 * to.
 */
#include "guild/competition/GCompPMDLogic.h"

#include "core/ScriptOverride.h"
#include "core/TimerManager.h"
#include "core/UIEventMgr.h"
#include "guild/competition/GCompPMDView.h"
#include "guild/competition/GCompTypes.h"
#include "protocol/MainMsg/MainMsg.pb.h"
#include "ui/UIManager.h"

#include <algorithm>

namespace
{

// The windows that call for the strip. The strip's own id must stay out of this list, or it would
// keep itself open for good.
constexpr ViewID modelViewIDs[] = {
    ViewID::GCompAudition,      ViewID::GCompBattle,
    ViewID::GCompMatchGuess,    ViewID::GCompMatchGuessCreate,
    ViewID::GCompCreateTeam,    ViewID::GCompGroupRank,
    ViewID::GCompPersonalRank,  ViewID::GCompMain,
    ViewID::GCompReward,        ViewID::GCompRule,
    ViewID::GCompGroupMatching, ViewID::GCompLivePlayback,
    ViewID::GCompPrepareView,   ViewID::GCompPersonalMatching,
    ViewID::GCompBattleResult,  ViewID::GCompGroupInfo,
};

void OpenOrCloseStrip()
{
    UIManager& views = UIManager::Instance();
    const bool isWanted = GCompPMDLogic::IsInGCompView();
    // Acts on a change alone, so the frequent calls from the timer don't show or close the strip
    // over and over.
    if (isWanted == views.IsOnShowing(GCompPMDView::Id))
    {
        return;
    }
    if (isWanted)
    {
        views.ShowView<GCompPMDView>();
    }
    else
    {
        views.CloseViewOnly(GCompPMDView::Id);
    }
}

} // namespace

GCompPMDLogic::GCompPMDLogic()
{
    SCRIPT_OVERRIDE("GCompPMDLogic", "GCompPMDLogic");
    constexpr float Interval = 0.2f;
    timerInfo = std::make_shared<GameFramework::TimerInfo>([this] { TimerUpdate(); }, Interval);
    // Without a timer manager nothing is registered, and just the arrival of a message updates the
    // strip.
    if (auto* const timers = GameFramework::TimerManager::Instance())
    {
        m_registration += timers->AddTimerEvent(timerInfo);
    }
}

void GCompPMDLogic::AddInfo(const std::shared_ptr<const MainMsg::MainMsgResponse>& message)
{
    SCRIPT_OVERRIDE("GCompPMDLogic", "AddInfo", message);
    // Opening comes before the event, because the strip registers for it in OnShowView. The other
    // way round, the message that opens the strip would find no listener.
    OpenOrCloseStrip();
    UIEventMgr::Raise(GCompEvent::GCompPMDCome, message);
}

void GCompPMDLogic::TimerUpdate()
{
    SCRIPT_OVERRIDE("GCompPMDLogic", "TimerUpdate");
    OpenOrCloseStrip();
}

bool GCompPMDLogic::IsInGCompView()
{
    return std::ranges::any_of(modelViewIDs, [](ViewID view) { return UIManager::Instance().IsOnShowing(view); });
}
