#include "util/UtilComponents.h"

#include "util/tagUserData.h"

void RegisterUtilComponents()
{
    // One line for each class that a template may name.
    const engine::ComponentType* const types[] = {
        &tagUserData::StaticType(),
    };
    for (const engine::ComponentType* type : types)
    {
        engine::ComponentType::Register(*type);
    }
}
