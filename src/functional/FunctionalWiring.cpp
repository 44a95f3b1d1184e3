/*
 * Enters the initializers of four services in the core's list for static initialization, each
 * under a name, with UIThreadEventMgr ahead of the others. None of them runs here.
 */
#include "functional/FunctionalWiring.h"

#include "core/CoreHooks.h"
#include "core/UIThreadEventMgr.h"
#include "functional/RealTimeCounter.h"
#include "functional/SpecialEvent.h"
#include "functional/UnScaleUIThreadTimer.h"

using namespace MultiTasks;

void WireFunctional()
{
    CoreHooks& core = CoreHooks::Instance();
    core.staticInitialization.push_back({"UIThreadEventMgr", UIThreadEventMgr::StaticInit});
    core.staticInitialization.push_back({"SpecialEvent", [] { SpecialEvent::Init(); }});
    core.staticInitialization.push_back({"RealTimeCounter", RealTimeCounter::Init});
    core.staticInitialization.push_back({"UnScaleUIThreadTimer", [] { UnScaleUIThreadTimer::Init(); }});
}
