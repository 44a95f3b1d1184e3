#include "welfare/WelfareWiring.h"

#include "core/CoreHooks.h"
#include "welfare/gift/GiftWiring.h"
#include "welfare/sign/SignWiring.h"
#include "welfare/tasks/NetMsg_Task.h"
#include "welfare/tasks/TaskToCopyEffetController.h"
#include "welfare/worship/WorshipWiring.h"

namespace
{

void WireTasks()
{
    CoreHooks& core = CoreHooks::Instance();
    core.loginRegistrations.push_back({"NetMsg_Task", NetMsg_Task::Init});
    core.endTaskHighlight = [] { TaskToCopyEffetController::Instance().FinishEffect(); };
}

} // namespace

void WireWelfare()
{
    WireDailyGift();
    WireSign();
    WireTasks();
    WireWorship();
}
