/*
 * Puts a Main on the scene's object if there is none, then makes the call from a routine one frame
 * later, after the static initialization.
 */
#include "core/StartClientFor.h"

#include "core/CoreHooks.h"
#include "core/GameController.h"
#include "core/Main.h"
#include "engine/scene/SceneObject.h"

#include <utility>

namespace
{

engine::Routine StartClient(std::function<void()> call)
{
    co_await engine::NextFrame();
    GameController::Instance().RunStaticInitialization();
    call();
}

} // namespace

void StartClientFor(engine::Component& scene, std::function<void()> call)
{
    if (!Main::Instance())
    {
        // StartUpSuccessCommand ends with this hook, so the empty function must be in place before
        // Main is added.
        CoreHooks::Instance().checkForUpdate = [] {};
        scene.Owner()->Add<Main>();
    }
    scene.StartRoutine(StartClient(std::move(call)));
}
