/*
 * Shows a won battle and leaves the way onward to m_next, which runs the countdown and tells when
 * to close. InitReactiveEvents starts it, each data sample redraws the heroes and the standing and
 * tells it whether the series is over, and BeforeHideView stops it.
 */
#include "peakarena/UIPeakResultWin.h"

#include "engine/ui/Layout.h"
#include "functional/AsynUITask.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "peakarena/PeakArenaHelper.h"
#include "playerdata/tagRoleData.h"
#include "ui/UITableExtension.h"

COMPONENT_TYPE(UIPeakResultWin) {}

void UIPeakResultWin::InitViewProperty()
{
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::WithBg;
    // A press on the background counts as not wanting to wait for the countdown.
    Property().colliderEvent = [this] { m_next.HideResultView(); };
}

void UIPeakResultWin::InitReactiveEvents()
{
    constexpr int32_t DefaultTime = 5;
    m_next.Begin(*Find("offset/Win"), DefaultTime);
    OnClose = m_next.CloseWhenHide();
    OndetailBtnClick = Clicks("offset/hurtValuButton");
    OnnextBtnClick = Clicks("offset/Win/ToIndex");
}

void UIPeakResultWin::UpdateDataAndUI(const PeakArenaDataMgr::DataPointer& data)
{
    UITableExtension::UpdateContainer<PartRoleHeadIcon>(
        Find<Grid>("offset/Win/Heroes"), data->ResultTeamInfo(),
        [](SceneObject& parent, const auto&) { return PartRoleHeadIcon::CreateHeadIcon(&parent); },
        [](const auto& hero, PartRoleHeadIcon& head) { head.SetData(*hero); });
    PeakArenaHelper::UpdateSpriteGrid(Find("offset/Win/WinTimes"), data->resultList);
    m_next.Update(data->IsFinal());
}

void UIPeakResultWin::AfterShowView()
{
    constexpr float Entrance = 3; // seconds in which the title stands alone
    Find("offset/Win")->SetActive(false);
    // The timer is held in untilHidden because its callback uses the window, which may be hidden
    // within the three seconds.
    untilHidden += MultiTasks::AsynUITask::Run(Entrance, [this] { Find("offset/Win")->SetActive(true); });
}
