/*
 * Connects the activity code to the program's registries: login registrations, component types,
 * view hooks and the kinds of the activity centre. A new kind of activity needs its message
 * registration and its entry in EnterKinds.
 */
#include "activity/ActivityWiring.h"

#include "activity/centre/ActivityKinds.h"
#include "activity/centre/ActivityLeftBtn.h"
#include "activity/centre/ActivityMainView.h"
#include "activity/centre/ActivityTimeCD.h"
#include "activity/count/ActivityCountTypeItemView.h"
#include "activity/count/NetMsg_ActivityCountType.h"
#include "activity/rate/ActivityRateTypeItemView.h"
#include "activity/rate/NetMsg_ActivityRateType.h"
#include "core/CoreHooks.h"
#include "ui/ViewHooks.h"

using engine::ComponentType;

namespace
{

/// The tabs of the activity centre.
void EnterKinds(ActivityKinds& kinds)
{
    // Each kind ties a holder and an item view to one ActivityMainType value.
    kinds.Add<ActivityCountTypeItemHolder, ActivityCountTypeItemView>(ActivityMainType::COUNT_TYPE);
    kinds.AddWhileOpen<ActivityRateTypeItemHolder, ActivityRateTypeItemView>(ActivityMainType::RATE_TYPE);
}

} // namespace

void WireActivity()
{
    CoreHooks& core = CoreHooks::Instance();
    // Init is handed over as a function and not called here; the name beside it is plain text.
    core.loginRegistrations.push_back({"NetMsg_ActivityCountType", NetMsg_ActivityCountType::Init});
    core.loginRegistrations.push_back({"NetMsg_ActivityRateType", NetMsg_ActivityRateType::Init});

    ComponentType::Register(ActivityLeftBtn::StaticType());
    ComponentType::Register(ActivityTimeCD::StaticType());

    ViewHooks::Instance().Add<ActivityMainView>();

    EnterKinds(ActivityKinds::Instance());
}
