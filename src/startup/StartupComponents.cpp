#include "startup/StartupComponents.h"

#include "startup/CreateRole.h"
#include "startup/CreateRoleViewRoleControl.h"

void RegisterStartupComponents()
{
    // One line for each class that a template may name.
    const engine::ComponentType* const types[] = {
        &CreateRole::StaticType(),
        &CreateRoleViewRoleControl::StaticType(),
        &CreateRoloAnimationHandler::StaticType(),
    };
    for (const engine::ComponentType* type : types)
    {
        engine::ComponentType::Register(*type);
    }
}
