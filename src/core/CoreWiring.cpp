/*
 * Enters the core's own parts in the engine's type registry and in the lists of CoreHooks. Nothing
 * listed runs here: the managers, commands and steps are only stored, to be used at the launch,
 * the first login and the logout. Each entry is appended, so a second call would double them all.
 */
#include "core/CoreWiring.h"

#include "core/AssetManager.h"
#include "core/CoreHooks.h"
#include "core/DontDestroy.h"
#include "core/GameController.h"
#include "core/GameMainEvent.h"
#include "core/GameManager.h"
#include "core/LifeCycleController.h"
#include "core/Main.h"
#include "core/MusicManager.h"
#include "core/PSingleton.h"
#include "core/ResourceManager.h"
#include "core/SoundComponents.h"
#include "core/SoundManager.h"
#include "core/SpeedController.h"
#include "core/StartUpCommands.h"
#include "core/ThreadManager.h"
#include "core/TimerManager.h"
#include "core/UIEventMgr.h"

using namespace GameFramework;
using engine::ComponentType;

namespace
{

// Raises the event with the Main component as its sender, looked up at the moment of the call.
void Tell(GameMainEvent event)
{
    UIEventMgr::Raise(event, engine::Ref<engine::Component>(Main::Instance()));
}

} // namespace

void WireCore()
{
    ComponentType::Register(DontDestroy::StaticType());
    ComponentType::Register(LevelMusicManager::StaticType());
    ComponentType::Register(LifeCycleController::StaticType());
    ComponentType::Register(Main::StaticType());
    ComponentType::Register(MusicManager::StaticType());
    ComponentType::Register(SoundController::StaticType());
    ComponentType::Register(SoundFadeOut::StaticType());
    ComponentType::Register(SpeedController::StaticType());

    // The manager entries keep the address of a type, not an instance; creating the managers is
    // left to whoever reads the lists.
    CoreHooks& core = CoreHooks::Instance();
    core.launchManagers.push_back({ManagerName::Sound, &SoundManager::StaticType()});
    core.launchManagers.push_back({ManagerName::Timer, &TimerManager::StaticType()});
    core.launchManagers.push_back({ManagerName::Resource, &ResourceManager::StaticType()});
    core.launchManagers.push_back({ManagerName::Thread, &ThreadManager::StaticType()});
    core.launchManagers.push_back({ManagerName::Game, &GameManager::StaticType()});
    // This manager comes in the later list. Code that runs before it can still load, since the
    // loading calls are static and go to AssetLoader.
    core.startUpManagers.push_back({ManagerName::Asset, &AssetManager::StaticType()});
    core.commands.push_back({"PauseGame", CommandClass::Of<AppPauseEventCommand>()});
    core.commands.push_back({"ShowMessage", CommandClass::Of<MessageNoticeCommand>()});

    // Steps get their place by name, so a changed text here has to be changed in
    // startup/Wiring.cpp too. Resetting makes the loader look for files afresh, which lets the
    // steps after it find what the update has downloaded.
    core.firstLogin.push_back({"resetting the assets", AssetManager::Reset});
    // The lambda fetches the controller when the step runs, so wiring doesn't create it early.
    core.firstLogin.push_back(
        {"setting up the features", [] { GameController::Instance().RunStaticInitialization(); }});
    core.firstLogin.push_back({"telling that the game is awake", [] { Tell(GameMainEvent::OnAwake); }});
    core.firstLogin.push_back({"opening the login", [] { GameController::Instance().OpenLogin(); }});
    // Unlike the static functions listed by name, Tell needs an argument, so a lambda supplies the
    // event.
    core.reset.push_back({"telling of the logout", [] { Tell(GameMainEvent::OnLogout); }});
    core.reset.push_back({"emptying the shared instances", DefaultSingletonPool::Clean});
}
