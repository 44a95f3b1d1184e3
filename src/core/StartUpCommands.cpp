/*
 * Carries the client's start from one facade message to the next. The launch checks the
 * environment and reports success or failure; success registers the commands, adds further
 * managers and ends with the update check. What is added and asked comes from the lists and
 * functions in CoreHooks, which must be filled in before the messages arrive. The last two
 * commands serve the running client and act on the message's body.
 */
#include "core/StartUpCommands.h"

#include "core/AppFacade.h"
#include "core/CoreHooks.h"
#include "core/LocalDataMgr.h"
#include "core/UIThreadEventMgr.h"

using namespace GameFramework;

namespace
{

void AddManagers(const std::vector<CoreHooks::ManagerEntry>& managers)
{
    for (const CoreHooks::ManagerEntry& manager : managers)
    {
        AppFacade::Instance().AddManager(manager.name, *manager.type);
    }
}

// Success and failure both call this, so whichever comes first takes away the handlers of both.
void RemoveStartUpCommands()
{
    AppFacade::Instance().RemoveCommand(FrameworkNoticeConst::APP_START_UP_SUCCESS);
    AppFacade::Instance().RemoveCommand(FrameworkNoticeConst::APP_START_UP_FAIL);
}

} // namespace

void LaunchCommand::Execute(const Message&)
{
    if (!CoreHooks::Instance().isEnvironmentComplete())
    {
        // Leaves before any manager is added.
        AppFacade::Instance().SendMessageCommand(FrameworkNoticeConst::APP_START_UP_FAIL);
        return;
    }
    // Must come before the success message, whose handler builds on these managers.
    AddManagers(CoreHooks::Instance().launchManagers);
    AppFacade::Instance().SendMessageCommand(FrameworkNoticeConst::APP_START_UP_SUCCESS);
}

void StartUpSuccessCommand::Execute(const Message&)
{
    const CoreHooks& hooks = CoreHooks::Instance();
    for (const CoreHooks::CommandEntry& entry : hooks.commands)
    {
        AppFacade::Instance().RegisterCommand(entry.name, entry.command);
    }
    RemoveStartUpCommands();
    AddManagers(hooks.startUpManagers);
    LocalDataMgr::CheckVersion();
    hooks.readDeviceInfo();
    MultiTasks::UIThreadEventMgr::InitInUIThread();
    // Comes last, when commands, managers and the queue for the main thread have been set up.
    hooks.checkForUpdate();
}

void StartUpFailCommand::Execute(const Message&)
{
    RemoveStartUpCommands();
}

void AppPauseEventCommand::Execute(const Message& message)
{
    const CoreHooks& hooks = CoreHooks::Instance();
    const bool isPaused = message.Body.As<bool>();
    // Pausing itself does nothing; coming back matters just to a player who is logged in but no
    // longer connected.
    if (!isPaused && hooks.isLoggedIn() && !hooks.isConnected())
    {
        hooks.reconnect();
    }
}

void MessageNoticeCommand::Execute(const Message& message)
{
    CoreHooks::Instance().showBox(message.Body.As<std::string>(), {});
}
