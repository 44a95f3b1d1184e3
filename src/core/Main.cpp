/*
 * Boots the client and passes the engine's callbacks on to the facade, the game controller and the
 * hooks. The start-up commands are registered on waking, so that they are in place when the first
 * frame launches the facade. From then on each frame updates the game controller.
 */
#include "core/Main.h"

#include "core/AppFacade.h"
#include "core/CoreHooks.h"
#include "core/GameController.h"
#include "core/InstallStatistics.h"
#include "core/StartUpCommands.h"
#include "engine/input/Input.h"
#include "engine/scene/Camera.h"

using namespace GameFramework;

namespace
{

// A Ref and no bare pointer: nothing here resets it, yet Instance() must give null once the
// component is gone.
engine::Ref<Main> g_instance;

/// Before it nothing has drawn the parts of the screen that no other camera fills.
void AddBackgroundCamera(engine::SceneObject& parent)
{
    engine::SceneObject* object = engine::SceneObject::Create("cameraBG", &parent);
    object->SetPosition({1'000'000, 0, 0}); // where there is nothing to see
    auto* camera = object->Add<engine::Camera>();
    camera->depth = -1000;
    camera->clearMode = engine::ClearMode::SolidColor;
    camera->backgroundColor = {0, 0, 0, 1};
}

} // namespace

COMPONENT_TYPE(Main)
{
    type.Group(engine::FrameGroup::Services);
}

Main* Main::Instance()
{
    return g_instance.Get();
}

void Main::OnWake()
{
    g_instance = this;
    // Without this the next scene load would take the object away, and with it the frame updates
    // and the components hosted here.
    Owner()->SurviveSceneLoads();
    AppFacade& facade = AppFacade::Instance();
    facade.RegisterCommand<LaunchCommand>(FrameworkNoticeConst::LAUNCH);
    facade.RegisterCommand<StartUpSuccessCommand>(FrameworkNoticeConst::APP_START_UP_SUCCESS);
    facade.RegisterCommand<StartUpFailCommand>(FrameworkNoticeConst::APP_START_UP_FAIL);
    AddBackgroundCamera(*Owner());
}

void Main::OnFirstFrame()
{
    AppFacade::Instance().Launch();
    // These come after the launch and sit on the same object, so they outlive scene loads as well.
    for (const engine::ComponentType* type : CoreHooks::Instance().bootComponents)
    {
        Owner()->Add(*type);
    }
    StartRoutine(InstallStatistics::Send());
}

void Main::OnFrame()
{
    GameController::Instance().Update();
    // Waits for the release, so holding the key down asks only once.
    if (engine::Input::KeyReleased(engine::Key::Escape))
    {
        CoreHooks::Instance().askToExit();
    }
}

void Main::OnApplicationPaused(bool paused)
{
    AppFacade::Instance().SendMessageCommand("PauseGame", paused);
}

void Main::OnApplicationQuitting()
{
    GameController::Instance().QuitGame();
}

void Main::OnDestroyed()
{
    GameController::Instance().OnDestory();
}
