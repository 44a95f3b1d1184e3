/*
 * Connects the task feature to the rest of the client through hooks, so the core needs no direct
 * knowledge of these classes. WireTasks stores the login handlers and the highlight callback,
 * passes on the script descriptions and adds the three windows.
 */
#include "welfare/tasks/TasksWiring.h"

#include "core/CoreHooks.h"
#include "engine/ui/Pictures.h"
#include "script/ScriptClass.h"
#include "ui/ViewHooks.h"
#include "welfare/tasks/DailyActivityLogic.h"
#include "welfare/tasks/NetMsg_DailyActivity.h"
#include "welfare/tasks/NetMsg_Task.h"
#include "welfare/tasks/TaskToCopyEffetController.h"
#include "welfare/tasks/TaskView.h"
#include "welfare/tasks/UIDailyGetView.h"
#include "welfare/tasks/UIDailyView.h"

static void DescribeTasks()
{
    // The strings are the names by which scripts find these functions, so a change here breaks the
    // scripts that use them.
    ScriptClass<>("Quillmere.DailyActivityLogic")
        .Static("RequestAndShow", DailyActivityLogic::RequestAndShow)
        .Static("setSpriteSize", DailyActivityLogic::setSpriteSize);
    ScriptClass<>("Quillmere.UIDailyGetView").Static("ShowInfo", UIDailyGetView::ShowInfo);
}

void WireTasks()
{
    CoreHooks& core = CoreHooks::Instance();
    // Only stored here; Init isn't called by this function.
    core.loginRegistrations.push_back({"NetMsg_DailyActivity", NetMsg_DailyActivity::Init});
    core.loginRegistrations.push_back({"NetMsg_Task", NetMsg_Task::Init});
    core.endTaskHighlight = [] { TaskToCopyEffetController::Instance().FinishEffect(); };

    ScriptTypes::Describe({DescribeTasks});

    ViewHooks& views = ViewHooks::Instance();
    views.Add<TaskView>();
    views.Add<UIDailyGetView>();
    views.Add<UIDailyView>();
}
