/*
 * Lists the daily tasks straight from DailyActivityMgr, keeping no copy of its own. ShowTaskList
 * redraws the empty notice, the rows and the fast-get button together, and serves both the opening
 * of the window and later changes.
 */
#include "welfare/tasks/UIDailyView.h"

#include "engine/ui/Button.h"
#include "maincity/MainViewDataMgr.h"
#include "protocol/Task/Task.pb.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "welfare/tasks/DailyActivityLogic.h"
#include "welfare/tasks/DailyActivityMgr.h"
#include "welfare/tasks/DailyTaskItem.h"
#include "welfare/tasks/NetMsg_DailyActivity.h"
#include "welfare/tasks/NetMsg_OneKeyReward.h"
#include "welfare/tasks/OneKeyButton.h"

#include <utility>

COMPONENT_TYPE(UIDailyView) {}

UIDailyView* UIDailyView::Show(UIActiveEvent recover)
{
    return UIManager::Instance().ShowView<UIDailyView>({}, std::move(recover));
}

void UIDailyView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().mutexViewList = UIMainView::MainViewDataMgr::MainSlideMutexViewIds();
}

void UIDailyView::OnBindViewElements()
{
    Find<ListView>("ListView")->Init(*this);
    OnClick("ButtonBack", DailyActivityLogic::CloseShow);
    OnClick("BtnFastGet", [this] { ClickFastGetEvent(); });
}

void UIDailyView::OnShowView()
{
    // Draws what is already held, so the window isn't blank while the request below is under way.
    ShowTaskList();
    NetMsg_DailyActivity::SendGetTaskList();
}

void UIDailyView::ShowTaskList()
{
    const DailyActivityMgr& tasks = DailyActivityMgr::Instance();
    Find("Finishied")->SetActive(tasks.AllTask().empty());
    Find<ListView>("ListView")->Refresh();
    OneKeyButton::Show(*Find<Button>("BtnFastGet"), PublicData::ONEKEYREWARD_DAILY, tasks.isRed());
}

void UIDailyView::ClickFastGetEvent()
{
    // The same isRed that sets the button's look is asked again at the click, so the tip matches
    // the tasks held now.
    if (!DailyActivityMgr::Instance().isRed())
    {
        return UIMsgTips::Show(TextKey::NoTaskRewards);
    }
    // The callback is a static function and captures no pointer to this window, which may be
    // closed before the reply.
    NetMsg_OneKeyReward::SendOneKeyRewardMsg(Task::DAILY, DailyActivityLogic::ShowTaskList);
}

uint32_t UIDailyView::CountOfRows(ListView&)
{
    return static_cast<uint32_t>(DailyActivityMgr::Instance().AllTask().size());
}

float UIDailyView::SpacingForRow(ListView&, int32_t)
{
    return DailyTaskItem::RowHeight;
}

std::shared_ptr<Cell> UIDailyView::CellForRow(ListView& list, int32_t row)
{
    return DailyTaskItem::CellFor(list, row, Id);
}
