/*
 * Opens a pop-up for one daily task, passing its id as view data, from which InitData fills the
 * title and the reward table.
 */
#include "welfare/tasks/UIDailyGetView.h"

#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"
#include "welfare/tasks/DailyActivityCfg.h"
#include "welfare/tasks/DailyActivityLogic.h"

COMPONENT_TYPE(UIDailyGetView) {}

void UIDailyGetView::ShowInfo(int32_t taskId)
{
    UIManager::Instance().ShowView<UIDailyGetView>({.data = taskId});
}

void UIDailyGetView::OnBindViewElements()
{
    OnClick("Button", [this] { Close(); });
}

void UIDailyGetView::InitData(const ViewData& data)
{
    // An id without a row leaves the title and table untouched.
    if (const auto task = DailyActivityCfgHelper::GetTaskCfgById(Read<Data>(data)))
    {
        UIUtility::SetText(*Owner(), "Sprite/Label_Title", Text(TextKey::Task) + task->title);
        DailyActivityLogic::ShowReward(task, *Find("table"));
    }
}
