#include "core/LifeCycleController.h"

#include "core/Pools.h"
#include "engine/time/Clock.h"

COMPONENT_TYPE(LifeCycleController)
{
    type.Group(engine::FrameGroup::Effects).Field("LifeCycleDuration", &LifeCycleController::LifeCycleDuration);
}

void LifeCycleController::OnFrame()
{
    m_timeDelta += engine::Clock::FrameTime();
    if (m_timeDelta >= LifeCycleDuration)
    {
        Pools::DeleteFromBattlePool(Owner());
    }
}
