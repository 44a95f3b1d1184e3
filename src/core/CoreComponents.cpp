#include "core/CoreComponents.h"

#include "core/DontDestroy.h"
#include "core/LifeCycleController.h"
#include "core/Main.h"

void RegisterCoreComponents()
{
    // One line for each class that a template may name.
    const engine::ComponentType* const types[] = {
        &DontDestroy::StaticType(),
        &LifeCycleController::StaticType(),
        &Main::StaticType(),
    };
    for (const engine::ComponentType* type : types)
    {
        engine::ComponentType::Register(*type);
    }
}
