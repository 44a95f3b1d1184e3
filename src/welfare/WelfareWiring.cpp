/*
 * Wires the welfare features by calling the wiring of gifts, sign-in, tasks and worship.
 */
#include "welfare/WelfareWiring.h"

#include "welfare/gift/GiftWiring.h"
#include "welfare/sign/SignWiring.h"
#include "welfare/tasks/TasksWiring.h"
#include "welfare/worship/WorshipWiring.h"

void WireWelfare()
{
    WireDailyGift();
    WireSign();
    WireTasks();
    WireWorship();
}
