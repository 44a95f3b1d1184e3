#include "engine/EngineComponents.h"

#include "engine/scene/Component.h"

namespace engine
{

void RegisterEngineComponents()
{
    // One line for each class that a template may name.
    const ComponentType* const types[] = {
        &Component::StaticType(),
    };
    for (const ComponentType* type : types)
    {
        ComponentType::Register(*type);
    }
}

} // namespace engine
