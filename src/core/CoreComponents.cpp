/*
 * Registers a fixed list of component classes with the engine, which has to happen before a
 * template that names one of them is loaded.
 */
#include "core/CoreComponents.h"

#include "core/DontDestroy.h"
#include "core/LifeCycleController.h"
#include "core/Main.h"
#include "core/MusicManager.h"

void RegisterCoreComponents()
{
    // One line for each class that a template may name.
    const engine::ComponentType* const types[] = {
        &DontDestroy::StaticType(), &LevelMusicManager::StaticType(), &LifeCycleController::StaticType(),
        &Main::StaticType(),        &MusicManager::StaticType(),
    };
    // The array holds addresses, so the types themselves are registered, not copies.
    for (const engine::ComponentType* type : types)
    {
        engine::ComponentType::Register(*type);
    }
}
