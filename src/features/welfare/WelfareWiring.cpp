/*
 * Starts the wiring of each welfare feature in turn, so that start-up needs only this one call.
 */
#include "welfare/fresher/FresherWiring.h"
#include "welfare/gift/GiftWiring.h"
#include "welfare/growth/FightUpWiring.h"
#include "welfare/sign/SignWiring.h"
#include "welfare/tasks/TasksWiring.h"
#include "welfare/worship/WorshipWiring.h"

void WireWelfare()
{
    WireDailyGift();
    WireSign();
    WireFightUp();
    WireFresher();
    WireTasks();
    WireWorship();
}
