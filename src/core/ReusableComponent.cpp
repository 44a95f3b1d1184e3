/*
 * Recycling hands the owner object to the common pool, which calls OnGC on it.
 */
#include "core/ReusableComponent.h"

#include "core/Pools.h"

COMPONENT_TYPE(ReusableComponent) {}
COMPONENT_TYPE(RecycleComponent) {}

void RecycleComponent::Recycle()
{
    Pools::DeleteFromCommonPool(Owner());
}
