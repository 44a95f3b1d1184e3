/*
 * Keeps the fixed layer in step with the normal screen on top. An activated view leads to one
 * Check at the end of the frame, which finds the screen and schedules Apply, and that updates the
 * layer from the screen's table row. m_lastViewID is the screen last dealt with, and
 * m_cancelScheduling belongs to the one pending Apply. Login starts the watching, and logout stops
 * it.
 */
#include "maincity/FixLayerMgr.h"

#include "chat/MainChatLogic.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "functional/AsynUITask.h"
#include "guide/AllPlayData.h"
#include "guide/GuideSupporter.h"
#include "maincity/FixLayerView.h"
#include "ui/TemplateMap.h"
#include "ui/UIManager.h"

#include <algorithm>

using MultiTasks::AsynUITask;

namespace FixLayer
{

namespace
{

/// These come and go over the screens.
bool IsSkipped(ViewID view)
{
    constexpr ViewID SkipTable[] = {ViewID::FixLayerView, ViewID::GuidanceView, ViewID::NewUIWaiting, ViewID::UIWaiting,
                                    ViewID::UI_loading,   ViewID::UIGambleMask, ViewID::FloatTips};
    return std::ranges::find(SkipTable, view) != std::end(SkipTable);
}

} // namespace

FixLayerMgr::FixLayerMgr()
{
    m_cancel += UIEventMgr::Register(GameMainEvent::OnLogin, [this] { StartCheckUI(); });
    m_cancel += UIEventMgr::Register(GameMainEvent::OnLogout, [this] { WhenLoggedOut(); });
}

void FixLayerMgr::StartCheckUI()
{
    // Ends an earlier subscription, so that a repeated login doesn't leave two.
    m_cancelSubscribe();
    m_cancelSubscribe = View::OnActiveEventStream.SubscribeAndFire([this](ViewID view) { WhenActive(view); });
}

void FixLayerMgr::WhenLoggedOut()
{
    m_cancelSubscribe();
    m_cancelScheduling();
    // Forgotten so that the next login sets up the layer even if it begins on the same screen.
    m_lastViewID = ViewID::Invaild;
    m_lastShowOrActiveView = ViewID::Invaild;
}

void FixLayerMgr::WhenActive(ViewID view)
{
    constexpr int32_t Priority = 8;
    // Static, so each activation passes the same task and several views in one frame share a
    // single Check.
    static const MultiTasks::EndFrameTask CheckOnce([] { Instance().Check(); });
    if (IsSkipped(view))
    {
        return;
    }
    // A popup still asks for a Check but neither stops the pending work nor becomes the fallback
    // screen.
    if (UIManager::Instance().IsNormalView(view))
    {
        m_lastShowOrActiveView = view;
        m_cancelScheduling(); // what was put off for the screen before
    }
    AsynUITask::ScheduleOnceEndFrame(CheckOnce, Priority);
}

/// Once a frame, for the screen that is on top by then.
void FixLayerMgr::Check()
{
    ViewID screen = GuideSupporter::Instance().GetCurrentTopNormalViewID();
    if (IsSkipped(screen))
    {
        return;
    }
    // No top screen is known, so the last normal view that became active stands in.
    if (screen == ViewID::Invaild)
    {
        screen = m_lastShowOrActiveView;
    }
    if (!UIManager::Instance().IsNormalView(screen))
    {
        return;
    }
    m_cancelScheduling(); // of a screen that is no longer on top
    // Loading a scene ends the fixed layer too.
    if (screen != m_lastViewID || !UIManager::Instance().IsOnShowing(FixLayerView::Id))
    {
        m_cancelScheduling = AsynUITask::Run([this, screen] { Apply(screen); });
    }
}

void FixLayerMgr::Apply(ViewID screen)
{
    const auto row = TemplateMapHelper::Instance().GetCfg(screen);
    // A screen without a row leaves the layer as it is, but is still recorded below as dealt with.
    if (row && !FixLayerView::UpdateWithCfg(*row))
    {
        if (UIManager::Instance().IsOnShowing(ViewID::UI_loading))
        {
            // Tries again while a scene loads. The retry takes the place of the old task in
            // m_cancelScheduling, so a newer screen or a logout can stop it.
            m_cancelScheduling = AsynUITask::Run([this, screen] { Apply(screen); });
        }
        return;
    }
    // Not reached after a failed update, so a later Check for the same screen tries again.
    m_lastViewID = screen;
    if (row)
    {
        MainChatLogic::FireEvt(static_cast<OprationType>(row->isShowChatView));
        AllPlayData::UpdateNextFrame();
    }
}

} // namespace FixLayer
